using System.Text.RegularExpressions;
using Model;
using Server.Master;

namespace Battle.Tests.Lines;

/// <summary>Above each card's class stands whose it is and what the card does, as the short text on it says. ACCEPT=1 ./test --filter Lines writes the right lines.</summary>
public partial class CardCommentTests
{
    private static readonly MasterData Master = MasterData.Load(new DateOnly(2025, 1, 1));

    [Fact]
    public void Each_class_tells_its_card()
    {
        var folder = Path.Combine(CardLineTests.Folder(), "..", "..", "..", "src", "Battle", "Cards");
        foreach (var path in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories))
        {
            var (lines, right) = (File.ReadAllLines(path), new List<string>());
            foreach (var line in lines)
            {
                if (CardClass().Match(line) is { Success: true } found) Tell(right, Line(Master.CardOfNumber($"{found.Groups[1]}-{found.Groups[2]}")!));
                right.Add(line);
            }
            if (Environment.GetEnvironmentVariable("ACCEPT") == "1" && !right.SequenceEqual(lines)) File.WriteAllLines(path, right);
            else Assert.True(right.SequenceEqual(lines), $"{Path.GetFileName(path)} should say:\n{string.Join("\n", right.Except(lines))}\nACCEPT=1 ./test --filter Lines writes it.");
        }
    }

    /// <summary>Puts the line above what the code itself explains, in place of an old one.</summary>
    private static void Tell(List<string> lines, string line)
    {
        var at = lines.Count;
        while (lines[at - 1].StartsWith("///", StringComparison.Ordinal)) at--;
        if (lines[at - 1].StartsWith("// ", StringComparison.Ordinal)) lines[at - 1] = line;
        else lines.Insert(at, line);
    }

    private static string Line(MgCard card) =>
        $"// {card.name}：{card.mg_card_warload1?.description_simple ?? card.mg_card_tactics1?.description_simple ?? card.mg_card_orderly1?.description_simple}";

    [GeneratedRegex(@"^sealed class ([GMS][WURGBYC])(\d\d)\b")]
    private static partial Regex CardClass();
}
