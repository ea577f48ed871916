/*
 * Lays out four texts and a price tag once, then refills them whenever SetCard is called. Until
 * the first call the slip shows only the hint, which borrows the description's text node at half
 * height. The price function decides whether the tag is seen and how much width the words may
 * take.
 */
using Model;

namespace Cards;

/// <summary>A slip of paper that tells in a line or two what the card that was touched last can do, and its price where cards have one.</summary>
public sealed class CardSlip : Node
{
    private const float Edge = 24, PriceRoom = 166;

    private readonly Func<MgCard, int>? _price;
    private readonly Text _name = new("", 30, Palette.Ink) { StrokeWidth = 0.7f, StrokeColor = Palette.Ink }, _skill = new("", 24, Palette.Note);
    private readonly Text _text = new("", 26, Palette.Ink), _koban = new("", 30, Palette.Ink);
    private readonly Node _tag = new();

    public CardSlip(string hint, Func<MgCard, int>? price = null)
    {
        _price = price;
        Size = new(672, 96);
        Add(new Sprite("slip", Width, Height));
        Add(_name).At(Edge, 31, 0, 0.5f);
        Add(_skill).At(Edge, 33, 0, 0.5f);
        Add(_text).At(Edge, 67, 0, 0.5f);
        Add(_tag).At(Width - PriceRoom, 0).Hidden();
        _tag.Add(new Box(1, 64, Palette.Note)).At(0, 14);
        _tag.Add(new Sprite("koban", 30, 40)).Centre(34, 46);
        _tag.Add(_koban).At(PriceRoom - 24, 46, 1, 0.5f);
        (_text.Value, _text.Color, _text.Position) = (hint, Palette.Note, new(Edge, 46));
    }

    public void SetCard(MgCard card)
    {
        var info = new CardInfoItems(card);
        // Both edges go off, and the tag's room if there is a price: 672 - 48 = 624 without, 458
        // with one.
        var room = Width - 2 * Edge - (_price is null ? 0 : PriceRoom);
        (_name.Value, _name.Fit, _skill.Value) = (card.name, room * 0.6f, info.Skill);
        // Name and fit must be set before this, because the skill starts where the name ends. With
        // a room of 458 and a name 200 wide, the skill starts at 244 and may take 238.
        _skill.Position = new(Edge + _name.Width + 20, _skill.Position.Y);
        _skill.Fit = room - _name.Width - 20;
        (_text.Value, _text.Fit, _text.Color, _text.Position) = (info.DescriptionSimple.ReplaceLineEndings(""), room, Palette.Ink, new(Edge, 67));
        _tag.Visible = _price is not null;
        if (_price is not null) _koban.Value = Commons.ToCommaNumber(_price(card));
    }
}
