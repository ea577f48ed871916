using System.Globalization;
using System.Text;

namespace Kiban;

/// <summary>What players call themselves and their decks. The window and the server take the same names.</summary>
public static class GivenName
{
    /// <summary>In characters, however many bytes each of them takes.</summary>
    public const int Longest = 12;

    public static int LengthOf(string text) => text.EnumerateRunes().Count();

    /// <summary>The name in a text, without line breaks, signs that nobody sees and blanks around it. Null when nothing is left or too much.</summary>
    public static string? Of(string text)
    {
        var name = string.Concat(text.EnumerateRunes().Where(IsSeen)).Trim();
        return LengthOf(name) <= Longest && !name.EnumerateRunes().All(IsAccent) ? name : null;
    }

    /// <summary>Letters and signs that are drawn as nothing at all.</summary>
    private static readonly int[] Empty = [0x115f, 0x1160, 0x2800, 0x3164, 0xffa0];

    /// <summary>Signs that only change the one before them.</summary>
    private static bool IsAccent(Rune sign) => Rune.GetUnicodeCategory(sign) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;

    private static bool IsSeen(Rune sign) => Rune.GetUnicodeCategory(sign) is not
        (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned)
        && !Empty.Contains(sign.Value);
}
