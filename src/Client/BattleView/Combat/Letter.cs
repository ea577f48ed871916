using Model;

namespace Battle.View;

/// <summary>What a messenger leaves beside the numbers that he has changed: his picture and what he did. The lower it is, the smaller it is written.</summary>
internal sealed class Letter : Node
{
    public const float Tallest = 86;
    private const float Breadth = 270, Strip = 20, FontSize = 27;

    private readonly MgCard _messenger;
    private readonly Sprite _paper, _face = new(66, 66) { Cover = true };
    private readonly Text _words;

    public Letter(MgCard messenger, bool isMine)
    {
        _messenger = messenger;
        _paper = Add(new Sprite(isMine ? "combat_slip_blue" : "combat_slip_red"));
        Add(_face);
        _words = Add(new Text(Lines(new CardInfoItems(messenger).DescriptionSimple), FontSize, Palette.Ink));
    }

    public void Fold(float height)
    {
        var face = height - 20;
        Size = _paper.Size = new(Breadth, height);
        _face.At(Strip, 10).Sized(face, face);
        _words.FontSize = Math.Min(FontSize, height / 2.9f);
        _words.Fit = Breadth - Strip - face - 28;
        _words.At(Strip + face + 10, height / 2, 0, 0.5f);
    }

    protected override void Entered() => _ = _face.Show(_messenger.GetSprite(Stage!.Textures));

    /// <summary>Longer words in two lines, broken behind a particle or before a bracket near the middle.</summary>
    private static string Lines(string text)
    {
        if (text.Length < 7 || text.Contains('\n')) return text;
        var at = Enumerable.Range(2, text.Length - 3).Where(IsGood).Append((text.Length + 1) / 2).MinBy(i => Math.Abs(2 * i - text.Length) - (IsGood(i) ? 8 : 0));
        return $"{text[..at].TrimEnd('、')}\n{text[at..]}";

        bool IsGood(int i) => text[i] == '（' || "の、をにでがはばもと".Contains(text[i - 1]);
    }
}
