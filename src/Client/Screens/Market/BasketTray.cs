/*
 * Draws the picked cards of a basket, their counts by kind and the price at the foot. It has two
 * layouts: five whole cards on marked places, or upper parts of cards in rows of eight. Show
 * redraws it from the card lists and the basket; the colour of the price is set apart from that,
 * through IsTooDear.
 */
namespace Screens.Market;

/// <summary>The cards that are about to be traded, and their price at the foot.</summary>
internal sealed class BasketTray : CardTray
{
    private const float Top = 60;

    private readonly Basket _basket;
    private readonly bool _isCut;
    private readonly KindCounts _kinds = new(isDeck: false, isLine: true);
    private readonly CardGrid _cards;
    private readonly Pager _pager;
    private readonly Sprite _koban = new("koban");
    private readonly Text _empty = new("売るカードをここに集めます", 30, Palette.Faded);
    private readonly Text _hint, _discount = new("", 24), _price = new("", 46);

    /// <param name="isCut">For many cards: only their upper parts, eight in a row.</param>
    public BasketTray(Basket basket, float height, bool isCut, string hint = "") : base(688, height)
    {
        (_basket, _isCut) = (basket, isCut);
        Add(_kinds).At(20, 30);
        // The hint and the pager share this line, and Show hides the hint as soon as there are two
        // pages.
        var below = isCut ? height - 46 : height - 78;
        _hint = Add(new Text(hint, 22, Palette.Faded)).At(20, below, 0, 0.5f);
        _pager = Add(new Pager(by => basket.Lists.Turn(basket.Lists.Pick, by))).At(14, below, 0, 0.5f);
        // The loop doesn't run in the cut layout, which has no marked places and shows a text
        // while it is empty.
        for (var i = 0; i < 5 && !isCut; i++) Add(new Sprite("card_place")).Centre(Place(i).X, Place(i).Y);
        if (isCut) Add(_empty).Centre(Width / 2, height / 2);
        _cards = Add(new CardGrid(() => Make(isCut ? 92 : CardSlot.SlotWidth, isCut)));
        Add(_discount).At(20, height - 36, 0, 0.5f);
        Add(_koban).At(0, height - 46, 1, 0.5f);
        Add(_price).At(Width - 24, height - 46, 1, 0.5f);
        _price.StrokeWidth = 1;
    }

    internal override IEnumerable<CardSlot> Slots => _cards.Slots;

    /// <summary>The player can't pay it.</summary>
    public bool IsTooDear { set => _price.Color = _price.StrokeColor = value ? Palette.TooDear : Palette.PaleGold; }

    protected internal override void Show(CardLists lists, int turn)
    {
        _cards.Show(lists.Pick.Shown, entry => lists.Mark(entry, true), Place, _isCut ? 0.86f : 1, turn);
        _pager.Show(lists.Pick);
        _hint.Visible = lists.Pick.MaxPage < 2;
        // The text is added to the tray only in the cut layout, so this has no visible effect in
        // the other.
        _empty.Visible = !_basket.Cards.Any();
        _kinds.Show([.. _basket.Cards]);
        _price.Value = Commons.ToCommaNumber(_basket.PointTotal);
        // The price is aligned to the right and grows to the left, so the coin is placed by its
        // width; this must come after the new price is set.
        _koban.Position = new(Width - 36 - _price.Width, _koban.Position.Y);
        _discount.Value = _basket.Discount > 0 && _basket.FullPrice > 0 ? $"定価 {Commons.ToCommaNumber(_basket.FullPrice)}　町発展 {_basket.Discount}%引" : "";
    }

    /// <summary>
    /// The middle of card i. Cut, card 9 is in column 1 of row 1: x = 14 + 1.5 * 82.5 = 137.75 and
    /// y = 60 + 1.5 * 88 = 192. Uncut, there is one row, and card 4 is at x = 72 + 4 * 136 = 616.
    /// </summary>
    private Vector2 Place(int i) => _isCut
        ? new(14 + (i % 8 + 0.5f) * 82.5f, Top + (i / 8 + 0.5f) * 88)
        : new(72 + i * 136, Top + 93);
}
