using Model;

namespace Cards;

/// <summary>
/// Two lists between which the player moves cards: the pool below, in a tab for each kind, and the pick above.
/// A card is dragged over or tapped twice; a touch tells what it does, a long one shows it whole.
/// </summary>
public sealed class CardListUI : Node
{
    public enum DisplayTab { BUSYO, DENREI, KEIRYAKU }
    public enum Status { INIT, ACTIVE, DETAIL, SORT }
    public enum ListType { NONE, POOL, PICK }

    private const int PoolPage = 10, PickPage = 30;
    private const float HeaderHeight = 52, InfoHeight = 132, TabHeight = 62, PoolHeight = 410;
    private static readonly TimeSpan DoubleTapTime = TimeSpan.FromSeconds(0.5);
    private static readonly string[] Kinds = ["武将", "伝令", "計略"];

    private readonly CardList[] _pools = [new(PoolPage), new(PoolPage), new(PoolPage)];
    private readonly CardList _pick = new(PickPage);
    private readonly CardGrid _poolGrid, _pickGrid;
    private readonly Sprite _pickArea;
    private readonly Pager _poolPager, _pickPager;
    private readonly CardInfoPanel _info;
    private readonly ToggleSet _tabs;
    private readonly DeckSortSP _sort = new(146, TabHeight - 8);
    private readonly Text[] _counts;
    private CardSlot? _selected, _lastTapped;
    private TimeSpan _lastTap;
    private CardInfo? _clone;

    /// <param name="pickHeight">The room for the cards that are picked.</param>
    public CardListUI(float pickHeight = 420)
    {
        const float width = Config.SCREEN_WIDTH;
        var infoTop = HeaderHeight + pickHeight + 8;
        var tabTop = infoTop + InfoHeight + 4;
        Size = new(width, tabTop + TabHeight + PoolHeight);

        _pickArea = Add(new Sprite("panel_dark", width - 8, infoTop - 4)).At(4, 0);
        _counts = [.. Kinds.Select((kind, i) =>
        {
            Add(new Text(kind, 24, Palette.Paper)).At(40 + i * 136, 18);
            return Add(new Text("00", 28, Palette.Gold)).At(98 + i * 136, 15);
        })];
        _pickPager = Add(new Pager(() => Turn(ListType.PICK, -1), () => Turn(ListType.PICK, 1))).At(width - 28, 8, 1, 0);
        _pickGrid = Add(new CardGrid(width - 44, pickHeight - 14, 10, () => MakeSlot(ListType.PICK))).At(22, HeaderHeight + 8);
        _info = Add(new CardInfoPanel(width - 8, InfoHeight, "押すと説明　長押しで詳細　二度押しか引いて出し入れ")).At(4, infoTop);
        _tabs = Add(new ToggleSet(Kinds, OnTapTab, 330, TabHeight) { Cue = Config.SE.ADD }).At(8, tabTop);
        Add(_sort).At(342, tabTop + 2);
        _poolPager = Add(new Pager(() => Turn(ListType.POOL, -1), () => Turn(ListType.POOL, 1))).At(width - 12, tabTop + 2, 1, 0);
        _poolGrid = Add(new CardGrid(width, PoolHeight, PoolPage, () => MakeSlot(ListType.POOL))).At(0, tabTop + TabHeight);
        _sort.OnOpen += SortStart;
        _sort.OnClose += SortEnd;
        Touch = new() { Wheel = Wheel };
    }

    /// <summary>Whether a card may go into or out of the pick. Moves that are part of the screen's own work may do without asking.</summary>
    public Func<MgCard, bool>? ValidAddPick { get; set; }
    public Func<MgCard, bool>? ValidSubPick { get; set; }
    public bool NeedValidateAdd { get; set; } = true;
    public bool NeedValidateSub { get; set; } = true;

    public event Action<IReadOnlyList<MgCard>>? OnAddPick, OnSubPick;
    /// <summary>A page has been drawn; its slots may get marks of the screen's own.</summary>
    public event Action<CardList, IReadOnlyList<CardSlot>>? OnUpdatePick, OnUpdatePool;
    public event Action<MgCard, ListType>? OnTapCard;
    public event Action? OnSortStart, OnSortEnd;

    public Status State { get; private set; }
    public DisplayTab CurrentDisplayTab { get; private set; }

    /// <summary>Off while the screen has something else to ask.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            UpdateButtons();
        }
    } = true;

    public bool EnableDrag { get; set; } = true;

    /// <summary>The number of the card that stays first in the pick: the deck's leader.</summary>
    public string? FirstCardNumber { get; set; }

    public CardList PickCardList => _pick;
    public CardList PoolCardList => _pools[(int)CurrentDisplayTab];

    private bool IsActive => State == Status.ACTIVE && IsEnable;

    public void Init(IEnumerable<MgCard> poolCards, IEnumerable<MgCard> pickCards)
    {
        SetState(Status.INIT);
        _info.Reset();
        SetPoolList(poolCards);
        SetPick(pickCards);
        SetState(Status.ACTIVE);
    }

    /// <summary>Fills the pool; the pick stays.</summary>
    public void SetPoolList(IEnumerable<MgCard> poolCards)
    {
        foreach (var pool in _pools) pool.Clear();
        foreach (var card in poolCards) GetPoolList(card).Add(card);
        ShowTab();
    }

    /// <summary>Gives all picked cards back and picks others.</summary>
    public void SetPickList(IEnumerable<MgCard> pickCards)
    {
        foreach (var card in _pick.Cards) GetPoolList(card).CheckDeckCard(card.card_number)?.Add(1);
        SetPick(pickCards);
        UpdateCardList(PoolCardList);
    }

    /// <summary>Moves cards into the pick: all of them or, when one is refused, none.</summary>
    public bool AddPickList(IReadOnlyList<MgCard> cards)
    {
        if (NeedValidateAdd && ValidAddPick is { } valid && !cards.All(valid))
        {
            Play(Config.SE.BEEP);
            return false;
        }
        Play(Config.SE.ADD);
        foreach (var card in cards)
        {
            _pick.Add(card);
            GetPoolList(card).CheckDeckCard(card.card_number)?.Sub(1);
        }
        UpdateCardList(PoolCardList);
        OnAddPick?.Invoke(cards);
        UpdatePick();
        return true;
    }

    public bool SubPickList(MgCard card)
    {
        if (NeedValidateSub && ValidSubPick?.Invoke(card) == false)
        {
            Play(Config.SE.BEEP);
            return false;
        }
        Play(Config.SE.REMOVE);
        if (_pick.CheckDeckCard(card.card_number) is not { } entry) return false;
        _pick.Remove(entry);
        GetPoolList(card).CheckDeckCard(card.card_number)?.Add(1);
        UpdateCardList(PoolCardList);
        OnSubPick?.Invoke([card]);
        UpdatePick();
        return true;
    }

    public CardList GetPoolList(MgCard card) => _pools[card.type switch
    {
        Config.CardType.BUSYO => (int)DisplayTab.BUSYO,
        Config.CardType.KEIRYAKU => (int)DisplayTab.KEIRYAKU,
        _ => (int)DisplayTab.DENREI,
    }];

    /// <summary>Copies of a card in both lists.</summary>
    public int TotalNum(MgCard card) =>
        (GetPoolList(card).CheckDeckCard(card.card_number)?.Number ?? 0) + (_pick.CheckDeckCard(card.card_number)?.Number ?? 0);

    /// <summary>Draws the present page of one of the lists, if it is to be seen.</summary>
    public void UpdateCardList(CardList list) => UpdateCardList(list, 0);

    private void SetPick(IEnumerable<MgCard> pickCards)
    {
        _pick.Clear();
        AddPickList([.. pickCards]);
        UpdatePick();
    }

    private void UpdatePick()
    {
        ApplySort(_pick);
        UpdateCardList(_pick);
        foreach (var (i, count) in _counts.Index()) count.Value = $"{_pick.Cards.Count(card => GetPoolList(card) == _pools[i]):00}";
    }

    private void UpdateCardList(CardList list, int turn)
    {
        var isPick = list == _pick;
        if (!isPick && list != PoolCardList) return;
        var grid = isPick ? _pickGrid : _poolGrid;
        grid.Show([.. list.Shown], turn);
        (isPick ? _pickPager : _poolPager).Show(list.Page, list.MaxPage);
        (isPick ? OnUpdatePick : OnUpdatePool)?.Invoke(list, grid.Slots);
    }

    private void ApplySort(CardList list)
    {
        var vars = Stage!.Session.StaticVars;
        list.Sort(vars.sortCondition, vars.sortOrder == 1, list == _pick ? FirstCardNumber : null);
    }

    private void OnTapTab(int tab)
    {
        CurrentDisplayTab = (DisplayTab)tab;
        ShowTab();
    }

    private void ShowTab()
    {
        ApplySort(PoolCardList);
        UpdateCardList(PoolCardList);
    }

    private void Turn(ListType type, int by)
    {
        if (!IsActive) return;
        var list = type == ListType.PICK ? _pick : PoolCardList;
        var page = list.Page + by;
        if (page < 1 || page > list.MaxPage)
        {
            Play(Config.SE.BEEP);
            return;
        }
        Play(Config.SE.PAGE);
        list.Page = page;
        UpdateCardList(list, by);
    }

    private bool Wheel(float turns)
    {
        var isPick = _pickArea.Area.Contains(Stage!.Input.Pointer(Scene!));
        Turn(isPick ? ListType.PICK : ListType.POOL, -Math.Sign(turns));
        return true;
    }

    private void SortStart()
    {
        SetState(Status.SORT);
        OnSortStart?.Invoke();
    }

    private void SortEnd()
    {
        ShowTab();
        UpdatePick();
        SetState(Status.ACTIVE);
        OnSortEnd?.Invoke();
    }

    private void SetState(Status state)
    {
        State = state;
        UpdateButtons();
    }

    private void UpdateButtons()
    {
        _tabs.IsEnable = _sort.IsEnable = IsActive;
        if (!IsActive) DropClone();
    }

    private void Play(string sound)
    {
        if (State == Status.ACTIVE) Stage!.Sound.PlaySE(sound);
    }

    private CardSlot MakeSlot(ListType list)
    {
        var slot = new CardSlot();
        slot.Touch = new()
        {
            Press = down => { if (down && IsActive) Select(slot); },
            Tap = Touches.Async(() => Tap(slot, list)),
            Hold = () => ShowCardDetail(slot.Entry!.Card, list),
            DragStart = _ => IsActive && EnableDrag && slot.Entry != null,
            Drag = drag => Drag(slot, list, drag),
            DragEnd = (drag, _) => Drop(slot, list, drag),
        };
        return slot;
    }

    private void Select(CardSlot slot)
    {
        _selected?.IsSelected = false;
        _selected = slot;
        slot.IsSelected = true;
        _info.SetCard(new(slot.Entry!.Card));
    }

    private void Tap(CardSlot slot, ListType list)
    {
        if (!IsActive || slot.Entry is not { Card: var card }) return;
        if (_selected != slot) Select(slot);
        var isSecond = _lastTapped == slot && Stage!.Now - _lastTap <= DoubleTapTime;
        (_lastTapped, _lastTap) = (slot, Stage!.Now);
        if (isSecond) _ = Move(card, list);
        OnTapCard?.Invoke(card, list);
    }

    private bool Move(MgCard card, ListType from) => from == ListType.POOL ? AddPickList([card]) : SubPickList(card);

    private void Drag(CardSlot slot, ListType list, Drag drag)
    {
        if (!IsActive) return;
        if (_clone == null)
        {
            _clone = Scene!.Add(new CardInfo(CardSlot.SlotWidth * 1.15f) { Layer = 50, Alpha = 0.85f });
            _clone.SetCard(new(slot.Entry!.Card, isThumbNail: true));
        }
        _clone.At(drag.Position.X, drag.Position.Y, 0.5f, 0.7f);
        _clone.Rotation = Math.Clamp(_clone.Rotation * 0.8f + drag.Step.X * 0.25f, -10, 10);
        _pickArea.Color = list == ListType.POOL && IsOverPick(drag) ? new(255, 235, 170) : Color.White;
    }

    private void Drop(CardSlot slot, ListType list, Drag drag)
    {
        if (_clone is not { } clone || slot.Entry is not { Card: var card }) return;
        _clone = null;
        _pickArea.Color = Color.White;
        var moved = IsOverPick(drag) == (list == ListType.POOL) && Move(card, list);
        var target = moved == (list == ListType.POOL) ? _pickGrid : _poolGrid;
        _ = Stage!.Run(() => Land(clone, target.Slots.FirstOrDefault(place => place.Entry!.Card == card) ?? slot));
    }

    /// <summary>The dragged card flies to where it lies now.</summary>
    private static async Task Land(CardInfo clone, CardSlot slot)
    {
        const double time = 0.15;
        var area = slot.Area;
        _ = clone.ScaleTo(area.Width / clone.Width, time);
        _ = clone.RotateTo(0, time);
        await clone.MoveTo(area.Centre.X, area.Centre.Y + clone.Height * 0.2f, time);
        clone.Remove();
    }

    private bool IsOverPick(Drag drag) => _pickArea.Area.Contains(drag.Position);

    private void DropClone()
    {
        _clone?.Remove();
        _clone = null;
        _pickArea.Color = Color.White;
    }

    private async Task ShowCardDetail(MgCard card, ListType type)
    {
        if (!IsActive) return;
        var list = type == ListType.PICK ? _pick : PoolCardList;
        SetState(Status.DETAIL);
        await new CardDetail(new(card)) { Neighbour = Neighbour, Turned = Turned }.Show(Scene!);
        SetState(Status.ACTIVE);

        MgCard Neighbour(MgCard from, int by)
        {
            var cards = list.ListCards;
            var at = cards.Index().First(entry => entry.Item.Card == from).Index;
            return cards[(at + by + cards.Count) % cards.Count].Card;
        }

        void Turned(MgCard to)
        {
            list.SetPage(to.card_number);
            UpdateCardList(list);
        }
    }

    /// <summary>Two arrows and the page's number, as far as there is a page to turn.</summary>
    private sealed class Pager : Node
    {
        private readonly Text _page = new("", 26, Palette.Paper) { Fit = 84 };
        private readonly CustomButton _back, _on;

        public Pager(Action back, Action on)
        {
            Size = new(204, 56);
            _back = Add(CustomButton.Picture("arrow_left", back)).Centre(30, 28).Scaled(0.7f);
            _on = Add(CustomButton.Picture("arrow_right", on)).Centre(174, 28).Scaled(0.7f);
            Add(_page).Centre(102, 28);
        }

        public void Show(int page, int last)
        {
            (_back.Visible, _on.Visible, _page.Visible) = (page > 1, page < last, last > 1);
            _page.Value = $"{page}/{last}";
        }
    }
}
