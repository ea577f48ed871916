namespace Cards;

/// <summary>The card under the cursor beside the others: large, with its values and what it does in a few words.</summary>
public sealed class ToldCard : Node
{
    private const float Edge = 22;

    private readonly Sprite _picture = new(397, 372) { Cover = true, Keep = new(0.5f, 0.06f), Blank = Palette.Ink }, _slip = new("slip", 405, 190);
    private readonly Node _plate = new(), _text = new(), _notes = new();
    private readonly CardMedals _medals = new(92, new(0, 112));
    private readonly Sprite _icon = new(78, 78);
    private CardInfoItems? _info;

    public ToldCard()
    {
        Size = new(405, 576);
        Add(new Box(405, 380, Palette.Gold));
        Add(_picture).At(4, 4);
        Add(_medals).At(56, 68);
        Add(_plate).At(328, 12);
        Add(_icon).Centre(357, 332);
        Add(_slip).At(0, 386);
        _slip.Add(_text);
        _slip.Add(_notes);
    }

    /// <param name="notes">How many there are of what; without a word it is koban.</param>
    public void Show(CardInfoItems? info, params IEnumerable<(string Word, int Number)> notes)
    {
        Visible = info is not null;
        if (info is null) return;
        var left = Write(notes);
        if (_info is { } old && (old.Card, old.IsTaisyo) == (info.Card, info.IsTaisyo)) return;
        _info = info;
        var card = info.Card;
        _ = _picture.Show(card.GetViewerTexture(Stage!.Textures));
        _medals.SetCard(info);
        _plate.Clear();
        _plate.Add(new NamePlate(card) { Pivot = default }).Scaled(0.8f);
        _icon.Name = card.type == Config.CardType.DENREI ? "card-icon_denrei" : info.Icon;
        _text.Clear();
        _text.Add(new Text(info.Heading, 30, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink, Fit = left - Edge - 12 }).At(Edge, 32, 0, 0.5f);
        _text.Add(new Box(405 - 2 * Edge, 1, Palette.Note)).At(Edge, 56);
        _text.Add(new Text(info.DescriptionSimple.ReplaceLineEndings(""), 28, Palette.Ink) { Wrap = 405 - 2 * Edge }).At(Edge, 64).Shrink(116);
    }

    /// <summary>From the right; tells how much room is left.</summary>
    private float Write(IEnumerable<(string Word, int Number)> notes)
    {
        _notes.Clear();
        var right = 405 - Edge;
        foreach (var (word, number) in notes.Reverse())
        {
            right -= _notes.Add(new Text(Commons.ToCommaNumber(number), 30, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink }).At(right, 31, 1, 0.5f).Width + 6;
            right -= word == ""
                ? _notes.Add(new Sprite("koban", 24, 32)).At(right, 31, 1, 0.5f).Width + 12
                : _notes.Add(new Text(word, 22, Palette.Note)).At(right, 33, 1, 0.5f).Width + 12;
        }
        return right;
    }
}
