using Service;

namespace Cards;

/// <summary>Asks how cards are to be sorted: first by what, then in which direction. It only asks; the answer is nothing when the player leaves it.</summary>
public sealed class DeckSort(SortCondition condition) : Popup<(SortCondition Condition, int Order)?>
{
    private readonly Sprite _window = new("panel_dark", 640, 372), _column = new("wide_button_focus", 156, 90), _order = new("wide_button_focus", 180, 90);
    private readonly Text[] _keys = [.. DeckSortSP.Types.Select(type => new Text(type.Name, 40))];
    private readonly Text[] _orders = [.. DeckSortSP.Orders.Select((name, i) => new Text(name + (i == 0 ? "▲" : "▼"), 38))];
    private int _key = Math.Max(0, Array.FindIndex(DeckSortSP.Types, type => type.Key == condition)), _descending;
    private bool _isOrdering;

    protected override IReadOnlyList<Hint> Hints => [Hint.Choose, Hint.Ok, Hint.Back];

    protected override void Build()
    {
        Add(_window).At(785, 120);
        _window.Add(_column);
        _window.Add(_order);
        _window.Add(new Box(2, 290, Palette.Gold)).At(393, 41);
        foreach (var (i, text) in _keys.Index()) _window.Add(text).Centre(Key(i).X, Key(i).Y);
        foreach (var (i, text) in _orders.Index()) _window.Add(text).Centre(Order(i).X, Order(i).Y);
        UpdateCursor();
    }

    protected override bool Press(Key key)
    {
        if (key.IsOk && _isOrdering) Answer((DeckSortSP.Types[_key].Key, _descending), Config.SE.OK);
        else if (key.IsCancel && !_isOrdering) Answer(null, Config.SE.CANCEL);
        else if (key.IsOk || key.IsCancel)
        {
            Sound.PlaySE(key.IsOk ? Config.SE.OK : Config.SE.CANCEL);
            _isOrdering = key.IsOk;
        }
        else if (_isOrdering ? key is Engine.Key.Up or Engine.Key.Down : key <= Engine.Key.Up)
        {
            Sound.PlaySE(Config.SE.CURSOR);
            Move(key);
        }
        if (IsOpen) UpdateCursor();
        return true;
    }

    private void Move(Key key)
    {
        if (_isOrdering) _descending = key == Engine.Key.Up ? 0 : 1;
        else _key = key switch
        {
            Engine.Key.Up => Math.Max(_key - 2, _key % 2),
            Engine.Key.Down => Math.Min(_key + 2, 4 + _key % 2),
            _ => _key / 2 * 2 + (key == Engine.Key.Right ? 1 : 0),
        };
    }

    private void UpdateCursor()
    {
        foreach (var (i, text) in _keys.Index()) text.Color = i == _key ? Palette.Focus : Color.White;
        foreach (var (i, text) in _orders.Index()) text.Color = i == _descending ? Palette.Focus : Color.White;
        _column.Centre(Key(_key).X, Key(_key).Y);
        _order.Centre(Order(_descending).X, Order(_descending).Y).Hidden(!_isOrdering);
        Guide.Of(Scene!).Point(_isOrdering ? _order : _column);
    }

    private static Vector2 Key(int i) => new(130 + i % 2 * 160, 84 + i / 2 * 102);

    private static Vector2 Order(int i) => new(512, 136 + i * 101);
}
