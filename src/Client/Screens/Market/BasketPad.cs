/*
 * Joins a Basket to a table of cards worked with keys, for screens that buy or sell. A subclass
 * calls Build once its data is there; Build makes the desk with one tab for the picked cards and
 * one for each kind, and lays out the tray and the receipt. From then on the desk's Changed event
 * leads to Update, which redraws everything that depends on the basket. The basket's Renewed event
 * shows the current tab again after a trade.
 */
using Model;

namespace Screens.Market;

/// <summary>Buying and selling cards with keys: what is picked hangs below, with its price beside it.</summary>
public abstract class BasketPad : WideScreen, ISpotlight
{
    private readonly Purse _purse = Purse.Wide();
    private readonly KindCounts _kinds = new(isDeck: false);
    private readonly ToldCard _told = new();
    private readonly PlateTray _tray = new(1273);
    private readonly Text _hint = new("", 26, Palette.Faded) { Align = 1 };
    private readonly Receipt _receipt = new();
    /// <summary>
    /// These three stay null until Build has run; keys and the question about leaving rely on them.
    /// </summary>
    private CardTable? _table;
    private CardDesk? _desk;
    private Basket? _basket;

    /// <summary>What a question is about: the koban, and mostly the cards.</summary>
    public IEnumerable<Node> Lit => IsAboutBasket ? [_purse, _tray, _receipt] : [_purse];

    protected virtual bool IsAboutBasket => true;

    public override bool TakeKey(Key key) => _table!.TakeKey(key);

    public override Task<bool> MayLeave() => _basket!.MayLeave();

    /// <param name="empty">Told where there is no card of a kind.</param>
    /// <param name="menu">From top to bottom.</param>
    protected void Build(Basket basket, string title, string pick, string hint, string empty, params IReadOnlyList<DeskItem> menu)
    {
        var lists = basket.Lists;
        _basket = basket;
        // The picked cards are tab 0 and the kinds follow, so pool i belongs to tab i + 1. The
        // tabs take functions instead of lists, so that they read what the lists hold at that
        // moment.
        _desk = new(this, lists,
        [
            new(pick, () => lists.Copies, IsPick: true) { Hint = $"{CardLists.Kinds[0]}・{CardLists.Kinds[1]}・{CardLists.Kinds[2]}からカードを選ぶと\nここに並びます" },
            .. CardLists.Kinds.Select((kind, i) => new CardTab(kind, () => lists.Pools[i].ListCards) { Hint = empty }),
        ])
        { Menu = menu };
        Lay(title);
        Add(_table = new(_desk));
        Add(_kinds).At(166, 566);
        Add(_purse);
        Add(_told).At(1485, 120);
        Add(_tray).At(152, 708);
        _hint.Value = hint;
        _tray.Add(_hint).At(1245, 226, 1, 1);
        Add(_receipt).At(1485, 708);
        // Set directly, so that the first Update finds no difference and doesn't count up from
        // nothing.
        _purse.Koban = basket.Koban;
        // Attached before the first tab is shown, so that a change announced by that Show reaches
        // Update.
        _desk.Changed += Update;
        basket.Renewed += () => _desk.Show(_desk.Tab);
        _desk.Show(0);
        _desk.OpenMenu(0);
    }

    /// <summary>What is told of a card beside its price.</summary>
    protected abstract (string Word, int Number) Note(MgCard card);

    private void Update()
    {
        var card = _desk!.Current?.Card;
        MgCard[] picked = [.. _basket!.Cards];
        _kinds.Show(picked);
        // Without a current card, as on an empty tab, there is no note or price to ask for, and
        // the told card is emptied.
        if (card is null) _told.Show(null);
        else _told.Show(_desk.Told, Note(card), ("", _basket.PriceOf(card)));
        _tray.Show(_basket.Lists.Copies, card);
        // The hint lies inside the tray and gives way from the sixteenth picked card on.
        _hint.Visible = picked.Length < 16;
        _receipt.Show(_basket);
        // The koban shown are compared with those saved, so the purse counts after a trade and
        // rests while cards are merely picked.
        if (_purse.Koban != _basket.Koban) _ = _purse.CountTo(_basket.Koban);
    }
}

/// <summary>What the basket costs or brings, and how that comes about where there is a discount.</summary>
internal sealed class Receipt : Sprite
{
    private const float Edge = 28;

    private readonly Node _discount = new();
    private readonly Sprite _koban = new("koban_big", 56, 80);
    private readonly Text _full = new("", 30), _percent = new("", 30), _total = new("", 72) { StrokeWidth = 1, Fit = 270 };

    public Receipt() : base("deck_tray", 405, 250)
    {
        Add(_discount);
        _discount.Add(new Text("定価", 28)).At(Edge, 42, 0, 0.5f);
        _discount.Add(_full).At(Width - Edge, 42, 1, 0.5f);
        _discount.Add(new Text("町発展", 28)).At(Edge, 88, 0, 0.5f);
        _discount.Add(_percent).At(Width - Edge, 88, 1, 0.5f);
        _discount.Add(new Box(Width - 2 * Edge, 2, Palette.Gold)).At(Edge, 120);
        Add(_koban);
        Add(_total);
    }

    /// <summary>
    /// The total sits at 182 below the discount lines, or at 124 when there is no discount and they
    /// are hidden. The discount itself is rounded down: 333 koban at 10% lose 33 and leave 300.
    /// </summary>
    public void Show(Basket basket)
    {
        _discount.Visible = basket.Discount > 0;
        var middle = _discount.Visible ? 182 : 124;
        _koban.Centre(62, middle);
        _total.At(Width - Edge, middle - 2, 1, 0.5f);
        _full.Value = Commons.ToCommaNumber(basket.FullPrice);
        _percent.Value = $"{basket.Discount}%引";
        _total.Value = Commons.ToCommaNumber(basket.PointTotal);
        _total.Color = _total.StrokeColor = basket.IsTooDear ? Palette.TooDear : Palette.PaleGold;
    }
}
