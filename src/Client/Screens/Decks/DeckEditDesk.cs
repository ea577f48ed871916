namespace Screens.Decks;

/// <summary>Editing a deck with keys: which cards lie open and what the keys do with them in each state of the model.</summary>
public sealed class DeckEditDesk
{
    private const int Deck = 0, Generals = 1, Leaders = 5;
    private const int Save = 0, ChangeTaisyo = 1;

    private readonly DeckEditModel _model;
    private readonly DeskMode _first, _change;
    private DeckEditModel.Status _state;

    public DeckEditDesk(IScreen screen, DeckEditModel model)
    {
        _model = model;
        var lists = model.Lists;
        Desk = new(screen, lists,
        [
            new("デッキ", () => lists.Copies, IsPick: true, Rows: 3),
            .. CardLists.Kinds.Select((kind, i) => new CardTab(kind, () => lists.Pools[i].ListCards)),
            new("全て", () => lists.Pools.SelectMany(pool => pool.ListCards)),
            new("大将", () => lists.Pools[Config.CardType.BUSYO].ListCards, Rows: 3) { IsApart = true },
        ])
        {
            Menu = [new("保存", model.OnTapSubmit), new("大将", Touches.Async(model.OnTapTaisyo)), new("旗色", model.OnTapColor), new("破棄", model.OnTapCancel)],
            IsRound = true,
        };
        _first = new(card => lists.AddPickList(card), model.OnTapLeaderCancel) { WordA = "大将にする", WordB = "旗色へ戻る", IsFree = false, Edge = EdgeRule.Sound };
        _change = new(card => lists.Choose!(card), model.OnTapTaisyoCancel) { WordA = "大将にする", WordB = "戻る", IsFree = false, Left = model.EndChange };
        lists.Changed += Follow;
    }

    public CardDesk Desk { get; }

    /// <summary>Begins with the deck that the model has loaded.</summary>
    public void Start()
    {
        _state = _model.State;
        Desk.Show(Deck);
        Desk.OpenMenu(Save);
    }

    private void Follow()
    {
        var before = _state;
        _state = _model.State;
        if (before == _state) return;
        Desk.Mode = _state switch
        {
            DeckEditModel.Status.SELECT_TAISYO => _first,
            DeckEditModel.Status.CHANGE_TAISYO => _change,
            _ => Desk.Free,
        };
        if (_state == DeckEditModel.Status.SELECT_TAISYO) Open(Leaders, ChangeTaisyo);
        else if (_state == DeckEditModel.Status.CHANGE_TAISYO) Open(Deck, ChangeTaisyo);
        else if (before == DeckEditModel.Status.SELECT_TAISYO && _state == DeckEditModel.Status.ACTIVE) Open(Generals, Save);
        else
        {
            Desk.Show(Deck);
            Desk.OpenMenu(Desk.MenuItem);
        }
    }

    private void Open(int tab, int item)
    {
        Desk.CloseMenu(item);
        Desk.Show(tab);
    }
}
