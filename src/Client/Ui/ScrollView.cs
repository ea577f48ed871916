namespace Ui;

/// <summary>A window on something taller than itself: dragged, thrown, turned with the wheel or followed by the key cursor.</summary>
public class ScrollView : Node, IRevealer
{
    private const float Friction = 3.5f, WheelStep = 150;
    /// <summary>How much of what is in sight a key passes over.</summary>
    private const float KeyStep = 0.3f;

    private readonly Box _bar = new(6, 0, new(Palette.Gold, 160));
    private float _speed, _target;

    public ScrollView(float width, float height)
    {
        Size = new(width, height);
        Clip = true;
        Content = Add(new Node());
        Add(_bar);
        Touch = new()
        {
            DragStart = drag => ContentHeight > Height && Math.Abs(drag.Way.Y) >= Math.Abs(drag.Way.X),
            Drag = drag => Offset += Offset < 0 || Offset > Most ? -drag.Step.Y / 3 : -drag.Step.Y,
            DragEnd = (_, speed) => Throw(-speed.Y),
            Catch = () =>
            {
                var runs = Math.Abs(_speed) > 100;
                _speed = 0;
                return runs;
            },
            Wheel = turns =>
            {
                if (ContentHeight <= Height) return false;
                ScrollTo(_target - turns * WheelStep);
                return true;
            },
        };
    }

    /// <summary>Holds what is scrolled.</summary>
    public Node Content { get; }

    public float ContentHeight
    {
        get;
        set
        {
            field = value;
            Offset = Math.Clamp(Offset, 0, Most);
        }
    }

    /// <summary>How far down the view is.</summary>
    public float Offset
    {
        get;
        set
        {
            field = _target = value;
            Content.Position = new(0, -value);
            _bar.Visible = ContentHeight > Height;
            if (_bar.Visible) _bar.At(Width - 8, Height * value / ContentHeight).Sized(6, Height * Height / ContentHeight);
            Scrolled();
        }
    }

    private float Most => Math.Max(0, ContentHeight - Height);

    public void Reveal(Node entry)
    {
        // Whoever holds a key down is faster than the list, which makes its rows as it comes to them.
        this.StopMotions();
        var (top, height) = (FromScene(entry.Area.Position).Y + Offset, entry.Area.Height);
        ScrollTo(Math.Clamp(Offset, top + height - Height, top));
    }

    public void ScrollTo(float offset)
    {
        var (from, to) = (Offset, Math.Clamp(offset, 0, Most));
        _speed = 0;
        if (to == from) return;
        _ = this.Animate(Content, 0.15, t => (Offset, _target) = (from + (to - from) * t, to));
    }

    /// <summary>Scrolls by the keys up and down. False for any other.</summary>
    public bool Scroll(Key key)
    {
        if (key is not (Key.Up or Key.Down)) return false;
        ScrollTo(_target + (key == Key.Up ? -KeyStep : KeyStep) * Height);
        return true;
    }

    protected virtual void Scrolled() { }

    private void Throw(float speed)
    {
        _speed = speed;
        this.EachFrame(Content, seconds =>
        {
            var over = Offset < 0 ? Offset : Offset > Most ? Offset - Most : 0;
            _speed *= MathF.Exp(-(over != 0 ? 4 : 1) * Friction * seconds);
            var next = Offset + _speed * seconds - over * Math.Min(1, 12 * seconds);
            if (Math.Abs(_speed) < 20 && Math.Abs(over) < 1)
            {
                Offset = Math.Clamp(next, 0, Most);
                return false;
            }
            Offset = next;
            return true;
        });
    }
}

/// <summary>A scrolling list of any length: only the rows in sight exist.</summary>
public sealed class ScrollList<T>(float width, float height, float rowHeight, Func<T, Node> row) : ScrollView(width, height)
{
    private readonly Dictionary<int, Node> _rows = [];

    /// <summary>Room left and above the first row, and below the last, for marks that stand out of a row.</summary>
    public Vector2 Margin { get; init; }

    public IReadOnlyList<T> Items
    {
        get;
        set
        {
            field = value;
            Content.Clear();
            _rows.Clear();
            ContentHeight = value.Count * rowHeight + 2 * Margin.Y;
        }
    } = [];

    /// <summary>Makes an item's row anew where it stands; nothing when it is out of sight.</summary>
    public Node? Renew(T item)
    {
        var index = Items.ToList().IndexOf(item);
        if (!_rows.Remove(index, out var old)) return null;
        old.Remove();
        Scrolled();
        return _rows[index];
    }

    /// <summary>The rows in sight come to their places one after the other.</summary>
    public void Rise() => _rows.OrderBy(row => row.Key).Select(row => row.Value).Rise();

    protected override void Scrolled()
    {
        // One row more on each side, so that the key cursor finds the next one.
        var top = Offset - Margin.Y;
        var first = Math.Max(0, (int)(top / rowHeight) - 1);
        var last = Math.Min(Items.Count - 1, (int)((top + Height) / rowHeight) + 1);
        foreach (var (index, node) in _rows.Where(r => r.Key < first || r.Key > last).ToArray())
        {
            node.Remove();
            _rows.Remove(index);
        }
        for (var i = first; i <= last; i++)
            if (!_rows.ContainsKey(i)) _rows[i] = Content.Add(row(Items[i])).At(Margin.X, Margin.Y + i * rowHeight);
    }
}
