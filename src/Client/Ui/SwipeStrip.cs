namespace Ui;

/// <summary>Pages side by side, swiped one at a time. Only the shown page and its neighbours exist.</summary>
public class SwipeStrip : Node
{
    private readonly Dictionary<int, Node> _pages = [];
    private readonly Node _strip, _dots;
    private readonly Func<int, Node>? _page;
    private readonly CustomButton _back, _on;

    public SwipeStrip(float width, float height, int count, Func<int, Node> page) : this(width, height) => (_page, Count) = (page, count);

    protected SwipeStrip(float width, float height)
    {
        Size = new(width, height);
        var window = Add(new Node { Clip = true }).Sized(width, height);
        _strip = window.Add(new Node());
        _dots = Add(new Node()).At(width / 2, height + 20);
        _back = Add(CustomButton.Picture("arrow_left", () => Turn(-1))).Centre(0, height / 2);
        _on = Add(CustomButton.Picture("arrow_right", () => Turn(1))).Centre(width, height / 2);
        Touch = new()
        {
            DragStart = drag => Count > 1 && Math.Abs(drag.Way.X) > Math.Abs(drag.Way.Y),
            Drag = drag => Slide(_strip.Position.X + drag.Step.X),
            DragEnd = (drag, speed) => Turn(Math.Abs(speed.X) > 300 ? -Math.Sign(speed.X) : -(int)MathF.Round(drag.Way.X / Width)),
            Wheel = turns =>
            {
                Turn(-Math.Sign(turns));
                return Count > 1;
            },
        };
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            _strip.Clear();
            _pages.Clear();
            _dots.Clear();
            for (var i = 0; i < value && value is > 1 and <= 12; i++) _dots.Add(new Box(10, 10, Color.White)).Centre((i - (value - 1) / 2f) * 24, 0);
            Show(Page);
        }
    }

    /// <summary>The page that is shown, from 0.</summary>
    public int Page { get; private set; }

    public event Action<int>? Turned;

    /// <summary>Jumps to a page.</summary>
    public void Show(int page)
    {
        Page = Math.Clamp(page, 0, Math.Max(0, Count - 1));
        Slide(-Page * Width);
        Mark();
    }

    /// <summary>Goes some pages on or back.</summary>
    public void Turn(int by)
    {
        var page = Math.Clamp(Page + by, 0, Math.Max(0, Count - 1));
        var from = _strip.Position.X;
        _ = _strip.Animate(this, 0.25, t => Slide(from + (-page * Width - from) * t));
        if (page == Page) return;
        Stage!.Sound.PlaySE(Config.SE.PAGE);
        Page = page;
        Mark();
        Turned?.Invoke(page);
    }

    protected virtual Node MakePage(int index) => _page!(index);

    private void Slide(float x)
    {
        _strip.Position = new(x, 0);
        var first = Math.Max(0, (int)MathF.Floor(-x / Width));
        var last = Math.Min(Count - 1, (int)MathF.Ceiling(-x / Width));
        foreach (var (index, node) in _pages.Where(p => p.Key < first || p.Key > last).ToArray())
        {
            node.Remove();
            _pages.Remove(index);
        }
        for (var i = first; i <= last; i++)
            if (!_pages.ContainsKey(i)) _pages[i] = _strip.Add(MakePage(i)).At(i * Width, 0);
    }

    private void Mark()
    {
        (_back.Visible, _on.Visible) = (Page > 0, Page < Count - 1);
        for (var i = 0; i < _dots.Children.Count; i++) _dots.Children[i].Color = i == Page ? Palette.Gold : new(Palette.Ink, 100);
    }
}

/// <summary>Things in rows and columns, page by page. Each cell's middle lies in the middle of its place.</summary>
public sealed class PagedGrid<T>(float width, float height, int columns, int rows, Func<T, Node> cell) : SwipeStrip(width, height)
{
    public IReadOnlyList<T> Items
    {
        get;
        set
        {
            field = value;
            Count = (value.Count + columns * rows - 1) / (columns * rows);
        }
    } = [];

    protected override Node MakePage(int index)
    {
        var page = new Node();
        var place = Size / new Vector2(columns, rows);
        foreach (var (i, item) in Items.Skip(index * columns * rows).Take(columns * rows).Index())
            page.Add(cell(item)).Centre((i % columns + 0.5f) * place.X, (i / columns + 0.5f) * place.Y);
        return page;
    }
}
