namespace Screens.Menu;

/// <summary>The board with the four entries of a sub menu. It waits left of the window and slides in when one is chosen.</summary>
public sealed class SubMenu : Node
{
    private const float Away = -1000, EntryWidth = 308, EntryHeight = 128;
    private const double SlideTime = 0.5, MarkTime = 0.7, UnmarkTime = 0.3;

    private readonly MainMenu _menu;
    private readonly float _x, _y;
    private readonly List<Node> _marks = [];
    private bool _isOut;
    private int _slides;

    public SubMenu(MainMenu menu, float x, float y)
    {
        (_menu, _x, _y) = (menu, x, y);
        Size = new(672, 312);
        Position = new(Away, y);
    }

    /// <summary>It has slid in, and no other one has been chosen since.</summary>
    public bool IsOpen => Position.X == _x;

    /// <summary>The rows shown, with what they lead to.</summary>
    public IReadOnlyList<(MenuEntry Entry, Row Row)> Rows { get; private set; } = [];

    /// <summary>Brings in the menu's present sub menu; the one that is open goes first. Of several slides the newest wins.</summary>
    /// <param name="rate">0 for at once.</param>
    public async Task Slide(double rate = 1)
    {
        var slide = ++_slides;
        var replaces = _isOut;
        if (replaces)
        {
            foreach (var mark in _marks) _ = mark.FadeTo(0, rate * UnmarkTime);
            await this.MoveTo(Away, _y, rate * SlideTime);
            if (slide != _slides) return;
        }
        Fill();
        _isOut = true;
        foreach (var mark in _marks) _ = mark.Faded(0).FadeTo(1, rate * MarkTime);
        _menu.IsSliding = replaces && rate > 0;
        try
        {
            await this.MoveTo(_x, _y, rate * SlideTime);
        }
        finally
        {
            _menu.IsSliding = false;
        }
    }

    private void Fill()
    {
        Clear();
        _marks.Clear();
        Add(new Sprite("panel_dark", Width, Height));
        Rows = [.. MenuEntry.All.Where(entry => entry.Menu == _menu.Status).Select((entry, i) => (entry, Place(entry, i)))];
    }

    private Row Place(MenuEntry entry, int index)
    {
        var row = Add(new Row("row_menu", Touches.Async(() => _menu.Enter(entry)), EntryWidth, EntryHeight).Write(entry.Name, entry.Note, Engine.Face.Brush))
            .At(index % 2 == 0 ? 20 : 344, 24 + index / 2 * 136);
        row.Show(new Sprite(entry.Sign));
        Node? mark = entry.Scene switch
        {
            SceneName.INFORMATION when _menu.HasUnread => new Sprite("new", 48, 48),
            SceneName.MISSION when _menu.Rewards > 0 => new Badge(_menu.Rewards),
            _ => null,
        };
        if (mark != null) _marks.Add(row.Add(mark).Centre(EntryWidth - 10, 10));
        return row;
    }
}
