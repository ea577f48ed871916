using Model;

namespace Screens.Decks;

/// <summary>Who is on a card. Beside a large picture also what the card does.</summary>
internal sealed class ViewerDetail : Sprite
{
    private const float Edge = 24, SmallHeight = 128, LargeHeight = 236;

    private readonly Node _text = new();
    private MgCard? _card;

    public ViewerDetail() : base("slip", 672, SmallHeight)
    {
        Add(_text);
        _text.Add(new Text("カードを選ぶと、絵と来歴を見られます", 26, Palette.Note)).Centre(Width / 2, SmallHeight / 2 - 2);
    }

    /// <summary>Grows or shrinks around its middle.</summary>
    public bool IsLarge
    {
        get;
        set
        {
            field = value;
            var from = Height;
            _ = this.Animate(nameof(IsLarge), 0.5, t => Size = new(Width, from + ((value ? LargeHeight : SmallHeight) - from) * t));
            Write();
        }
    }

    public void SetCard(MgCard card)
    {
        _card = card;
        Write();
    }

    private void Write()
    {
        _text.Clear();
        if (_card is null) return;
        var info = new CardInfoItems(_card);
        if (!IsLarge)
        {
            Heading(_card.name, _card.name_illustrator == "" ? "" : $"絵 {_card.name_illustrator}");
            Lines(_card.profile != "" ? _card.profile : info.Description, 50, 70, 24);
            return;
        }
        Heading(info.Heading, "");
        var top = 52 + Lines(info.Description, 52, _card.profile == "" ? 170 : 88, 26).Height;
        if (_card.profile == "") return;
        _text.Add(new Box(Width - 2 * Edge, 1, Palette.Note)).At(Edge, Math.Max(top + 6, 146));
        Lines(_card.profile, Math.Max(top + 12, 152), 76, 22).Color = Palette.Note;
    }

    private void Heading(string name, string note)
    {
        _text.Add(new Text(name, 30, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink, Fit = 400 }).At(Edge, 32, 0, 0.5f);
        _text.Add(new Text(note, 22, Palette.Note)).At(Width - Edge, 33, 1, 0.5f);
    }

    private Text Lines(string value, float top, float room, float size) =>
        _text.Add(new Text(value, size, Palette.Ink) { Wrap = Width - 2 * Edge }).At(Edge, top).Shrink(room);
}
