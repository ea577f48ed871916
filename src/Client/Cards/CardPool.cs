using Model;

namespace Cards;

/// <summary>Ten of the cards that a screen offers, with the tabs, the order and the arrows that lead to the others.</summary>
public sealed class CardPool : Node
{
    private const float CellWidth = 136, CellHeight = 194;

    private readonly CardLists _lists;
    private readonly CardGrid _grid;
    private readonly Pager _pager;
    private MgCard? _selected;

    /// <param name="make">Makes a card that knows what a touch does.</param>
    public CardPool(CardLists lists, Func<CardSlot> make)
    {
        _lists = lists;
        Size = new(672, 464);
        Add(new ToggleSet(CardLists.Kinds, lists.OnTapTab, 352) { Cue = Config.SE.ADD });
        Add(new Box(Width - 350, 6, Palette.Paper)).At(350, 63);
        Add(new DeckSortSP(128, 56)).At(360, 2).Sorted += lists.Sort;
        _pager = Add(new Pager(by => lists.Turn(lists.Pool, by))).At(500, 0);
        _grid = Add(new CardGrid(make)).At(0, 80);
        Touch = new() { Wheel = turns => lists.Turn(lists.Pool, -Math.Sign(turns)) };
        lists.Changed += () => Show();
        lists.Turned += (list, by) => { if (list == lists.Pool) Show(by); };
    }

    internal IEnumerable<CardSlot> Slots => _grid.Slots;

    /// <summary>The card that stands out.</summary>
    public MgCard? Selected
    {
        set
        {
            _selected = value;
            Mark();
        }
    }

    protected override void Entered() => Show();

    private void Show(int turn = 0)
    {
        if (Stage is null) return;
        _grid.Show(_lists.Pool.Shown, entry => _lists.Mark(entry, false), i => new(64 + i % 5 * CellWidth, 93 + i / 5 * CellHeight), turn: turn);
        _pager.Show(_lists.Pool);
        Mark();
    }

    private void Mark()
    {
        foreach (var slot in Slots) slot.IsSelected = slot.Entry!.Card == _selected;
    }
}

/// <summary>Two arrows and the page's number, as far as there is a page to turn.</summary>
public sealed class Pager : Node
{
    private readonly Text _page = new("", 28) { Fit = 76 };
    private readonly CustomButton _back, _on;

    public Pager(Action<int> turn)
    {
        Size = new(172, 60);
        _back = Add(CustomButton.Picture("arrow_left", () => turn(-1))).Centre(24, 30).Scaled(0.7f);
        _on = Add(CustomButton.Picture("arrow_right", () => turn(1))).Centre(148, 30).Scaled(0.7f);
        Add(_page).Centre(86, 30);
    }

    public void Show(CardList list)
    {
        (_back.Visible, _on.Visible, _page.Visible) = (list.Page > 1, list.Page < list.MaxPage, list.MaxPage > 1);
        _page.Value = $"{list.Page}/{list.MaxPage}";
    }
}
