using static Screens.Decks.DeckListModel;

namespace Screens.Decks;

/// <summary>The twelve places for decks with keys; the leader of the one under the cursor stands beside them.</summary>
[Scene(SceneName.DECK_LIST, IsPad = true)]
public sealed class DeckListPad : WideScreen
{
    private const int Columns = 3;
    private const float ItemScale = 1.3f;

    private readonly DeckListModel _model;
    private readonly DeckItem[] _items;
    private readonly Tally _tally = new("", 300, 64);
    private readonly Sprite _focus = new("focus", 328 * ItemScale + 20, 160 * ItemScale + 20);
    private readonly Text _prompt = new("", 30) { Wrap = 330 };
    private readonly CardInfo _leader = new(300) { HasLight = false };
    private int _at;

    public DeckListPad()
    {
        _model = new(this, SceneName.NAISEI);
        _items = [.. Enumerable.Range(0, DeckRules.Slots).Select(i => new DeckItem { Pivot = default }.At(508 + i % Columns * 456, 52 + i / Columns * 228).Scaled(ItemScale))];
        _model.Changed += Update;
    }

    private DeckItemData Current => _model.Items[_at];

    public override async Task Load()
    {
        await _model.Load();
        _at = Math.Clamp(Session.Handover.EditDeckNumber - 1, 0, _items.Length - 1);
        Lay("編成", "wide_evening");
        Add(_tally).At(162, 140);
        Add(_leader).At(162, 232);
        Add(_prompt).At(162, 700);
        foreach (var item in _items) Add(item);
        Add(_focus);
        Update();
    }

    public override bool TakeKey(Key key)
    {
        if (key <= Key.Up) Move(key);
        else Start(() => Do(key));
        return true;
    }

    private void Move(Key key)
    {
        var (column, row) = (_at % Columns, _at / Columns);
        var next = key switch
        {
            Key.Left => column > 0 ? _at - 1 : _at,
            Key.Right => column < Columns - 1 ? _at + 1 : _at,
            Key.Up => row > 0 ? _at - Columns : _at,
            _ => _at + Columns < _items.Length ? _at + Columns : _at,
        };
        if (next == _at) return;
        Sound.PlaySE(Config.SE.CURSOR);
        _at = next;
        Update();
    }

    private async Task Do(Key key)
    {
        var isList = _model.State == Status.LIST;
        if (key.IsOk) await _model.OnTapItem(Current);
        else if (key.IsCancel && isList) _model.OnTapBack();
        else if (key.IsCancel) _model.OnTapCancel();
        else if (key == Key.Y) await _model.Begin(Status.NAME, Current);
        else if (key == Key.X && isList && Current.Deck is null) Sound.PlaySE(Config.SE.BEEP);
        else if (key == Key.X && isList && await new DeckWork(_items[_at]).Show(this) is { } work) await _model.Begin(work, Current);
    }

    private void Update()
    {
        var isList = _model.State == Status.LIST;
        foreach (var (item, data) in _items.Zip(_model.Items))
        {
            item.SetDeck(data);
            item.IsEdit = !isList && data.Number == _model.CurrentEdit;
            item.IsCovered = !isList && data.Number != _model.CurrentEdit && !_model.CanTake(data);
        }
        _tally.Show(_model.Items.Count(item => item.Deck is not null), $"/{_model.Items.Count(item => !item.IsLock)}組");
        _leader.Visible = Current.General is not null;
        if (Current.General is { } general) _leader.SetCard(CardLists.Leader(general));
        _prompt.Value = isList ? "" : _model.Prompt;
        var area = _items[_at].Area;
        _focus.Centre(area.Centre.X, area.Centre.Y);
        Guide.Point(_focus, atFoot: true);
        Guide.Keys(_model.NamedNow > 0 ? Hint.Writing : [.. Hints(isList)]);
        if (_model.NamedNow > 0) _items[_at].Write(name => Start(() => _model.Rename(name)));
    }

    private IEnumerable<Hint> Hints(bool isList)
    {
        yield return Hint.Choose;
        if (!isList || !Current.IsLock) yield return new(isList ? "編成" : "決定", Key.A);
        yield return isList ? Hint.Back : new("やめる", Key.B);
        if (!isList || Current.Deck is null) yield break;
        yield return new("複製・削除", Key.X);
        yield return new("改名", Key.Y);
    }
}

/// <summary>What is to be done with a deck, beside it.</summary>
internal sealed class DeckWork(Node deck) : Popup<Status?>
{
    private static readonly (string Name, Status Work)[] Works = [("複製", Status.COPY), ("削除", Status.DELETE)];

    private readonly MenuColumn _menu = new(Works.Select(work => work.Name));
    private int _at;

    protected override IReadOnlyList<Hint> Hints => [Hint.ChooseDown, Hint.Ok, Hint.Back];

    protected override void Build()
    {
        Add(_menu).At(deck.Area.Centre.X - 144, deck.Area.Centre.Y - 102);
        _menu.Show(_at);
    }

    protected override bool Press(Key key)
    {
        if (key is Key.Up or Key.Down)
        {
            Sound.PlaySE(Config.SE.CURSOR);
            _menu.Show(_at = key == Key.Up ? 0 : 1);
        }
        else if (key.IsOk) End(Works[_at].Work);
        else if (key.IsCancel) Answer(null, Config.SE.CANCEL);
        return true;
    }
}
