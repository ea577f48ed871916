using Model;

namespace Battle.View;

/// <summary>What a messenger leaves beside the numbers that he has changed: his picture and what he did. The lower it is, the smaller it is written.</summary>
internal sealed class Letter : Node
{
    public const float Tallest = 86;
    private const float Breadth = 270, Strip = 20, FontSize = 27, SmallSize = 21;

    private readonly MgCard _messenger;
    private readonly string _deed;
    private readonly Sprite _paper, _face = new(66, 66) { Cover = true };
    private readonly Text _words = new("", FontSize, Palette.Ink);

    public Letter(MgCard messenger, bool isMine)
    {
        (_messenger, _deed) = (messenger, new CardInfoItems(messenger).DescriptionSimple);
        _paper = Add(new Sprite(isMine ? "combat_slip_blue" : "combat_slip_red"));
        Add(_face);
        Add(_words);
    }

    public void Fold(float height)
    {
        float inner = height * 0.86f, face = inner - 8, room = Breadth - Strip - face - 24;
        Size = _paper.Size = new(Breadth, height);
        _face.At(Strip, 4 + height * 0.03f).Sized(face, face);
        _words.Value = new[] { Lines(_deed), _deed }.MaxBy(Readable)!;
        _words.FontSize = Readable(_words.Value);
        _words.Fit = room;
        _words.At(Strip + face + 10, height * 0.49f, 0, 0.5f);

        // A low letter has room for one line, but for a large one.
        float Readable(string words)
        {
            var lines = words.Split('\n');
            return new[] { height < Tallest ? SmallSize : FontSize, inner / lines.Length / 1.25f, room / lines.Max(line => line.Length) }.Min();
        }
    }

    protected override void Entered() => _ = _face.Show(_messenger.GetSprite(Stage!.Textures));

    /// <summary>Longer words in two lines, broken behind a particle or before a bracket near the middle.</summary>
    private static string Lines(string text)
    {
        if (text.Length < 7) return text;
        var at = Enumerable.Range(2, text.Length - 3).Where(IsGood).Append((text.Length + 1) / 2).MinBy(i => Math.Abs(2 * i - text.Length) - (IsGood(i) ? 8 : 0));
        return $"{text[..at].TrimEnd('、')}\n{text[at..]}";

        bool IsGood(int i) => text[i] == '（' || "の、をにでがはばもと".Contains(text[i - 1]);
    }
}
