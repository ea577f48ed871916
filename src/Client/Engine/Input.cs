namespace Engine;

/// <summary>
/// Brings the pointer and the keys to the nodes, the topmost first. Positions are in the window's pixels.
/// </summary>
public sealed class Input(Stage stage)
{
    private const float DragThreshold = 12;
    private static readonly TimeSpan HoldTime = TimeSpan.FromSeconds(Config.LONG_TAP_TIME);

    private List<Node> _path = [];
    private Node? _pressed, _dragged, _hovered, _selected;
    /// <summary>Where the key cursor was last.</summary>
    private (Scene? Scene, Vector2 At) _place;
    private Vector2 _startPixel, _lastPixel, _speed;
    private TimeSpan _pressTime, _moveTime;
    private int _locks, _waits;
    private bool _down;

    /// <summary>The pointer, seen by everybody: position in pixels and whether it is down.</summary>
    public event Action<Vector2, bool>? Seen;

    /// <summary>The text field that is being written in, and where on the window it is.</summary>
    public ITypist? Focus
    {
        get;
        set
        {
            if (field == value) return;
            var old = field;
            field = value;
            old?.Blur();
            FocusChanged?.Invoke();
        }
    }

    public event Action? FocusChanged;

    /// <summary>The node under the key cursor, while the game is played with keys and nothing covers its scene.</summary>
    public Node? Selected
    {
        get => _selected is { Stage: not null, Scene: var own } && stage.Top == own && Reach.IsShown(_selected) ? _selected : null;
        set
        {
            _selected = value;
            stage.Redraw();
        }
    }

    /// <summary>Where the key cursor is to be seen: not on what something else in its scene lies over.</summary>
    public Node? Framed => Selected is { Scene: { } own } && Reach.TopModal(own) is { } top ? SelectedIn(top) : null;

    /// <summary>Shows who plays with keys what he would press in a scene, unless the cursor stands somewhere or something covers the scene.</summary>
    public void SelectFirst(Scene scene)
    {
        if (HasKeys && Selected == null && TopModal() == scene) Selected = First(scene);
    }

    /// <summary>Where the pointer is, in a scene's units.</summary>
    public Vector2 Pointer(Scene scene) => scene.FromWindow(_lastPixel);

    public bool IsLocked => _locks > 0;

    /// <summary>Takes all input away until the result is disposed. Only urgent scenes still get it.</summary>
    public IDisposable Lock()
    {
        _locks++;
        Cancel();
        return new OnDispose(() => _locks--);
    }

    /// <summary>Somebody outside is waited for, who may take his time.</summary>
    public bool IsWaiting => _waits > 0;

    /// <summary>Takes all input away until he has come.</summary>
    public IDisposable Wait()
    {
        _waits++;
        var noInput = Lock();
        return new OnDispose(() =>
        {
            _waits--;
            noInput.Dispose();
        });
    }

    public void Down(Vector2 pixel)
    {
        if (_down) Up(pixel);
        (_down, _startPixel, _lastPixel, _speed, _pressTime, _moveTime) = (true, pixel, pixel, default, stage.Now, stage.Now);
        Seen?.Invoke(pixel, true);
        LastUse = stage.Now;
        (Selected, HasKeys) = (null, false);
        _path = PathAt(pixel);
        if (Focus is Node field && !_path.Contains(field)) Focus = null;
        if (_path.Exists(node => node.Touch?.Catch?.Invoke() == true)) return;
        _pressed = _path.Find(node => node.Touch is { Tap: not null } or { Hold: not null } or { Press: not null });
        _pressed?.Touch!.Press?.Invoke(true);
    }

    public void Move(Vector2 pixel)
    {
        Seen?.Invoke(pixel, _down);
        LastUse = stage.Now;
        if (!_down)
        {
            _lastPixel = pixel;
            Hover(PathAt(pixel).Find(node => node.Touch?.Hover != null));
            return;
        }
        var drag = DragTo(pixel);
        if (_dragged == null && _path.Count > 0 && drag.Way.Length() >= DragThreshold && !Held)
        {
            _dragged = _path.Find(node => node.Touch?.DragStart?.Invoke(drag) == true);
            if (_dragged != null) Release();
        }
        var seconds = (float)(stage.Now - _moveTime).TotalSeconds;
        if (seconds > 0) _speed = Vector2.Lerp(_speed, drag.Step / seconds, 0.5f);
        (_lastPixel, _moveTime) = (pixel, stage.Now);
        _dragged?.Touch!.Drag?.Invoke(drag);
    }

    public void Up(Vector2 pixel)
    {
        if (!_down) return;
        Seen?.Invoke(pixel, false);
        _down = false;
        var (pressed, dragged) = (_pressed, _dragged);
        Release();
        _dragged = null;
        if (dragged is { Stage: not null })
        {
            var rested = stage.Now - _moveTime > TimeSpan.FromSeconds(0.08);
            dragged.Touch!.DragEnd?.Invoke(DragTo(pixel), rested ? default : _speed);
        }
        else if (pressed is { Stage: not null, Touch: { } touch } && PathAt(pixel).Contains(pressed)) Start(touch, touch.Tap);
    }

    public void Wheel(Vector2 pixel, float turns) =>
        PathAt(pixel).Find(node => node.Touch?.Wheel?.Invoke(turns) == true);

    /// <summary>A key that something beside the screens waits for, and what it does then.</summary>
    public (Key Key, Func<Task> Act)? Shortcut { get; set; }

    /// <summary>When the player last touched anything.</summary>
    public TimeSpan LastUse { get; private set; }

    /// <summary>The player has touched a key last, not the pointer.</summary>
    public bool HasKeys { get; private set; }

    /// <summary>The last key that was pressed was a game pad's.</summary>
    public bool IsPad { get; private set; } = true;

    /// <summary>The player has laid the pad down for the keyboard, or taken it up again.</summary>
    public event Action? DeviceChanged;

    /// <param name="isRepeated">The key is held down. That moves on, but doesn't answer one question after the other.</param>
    public void Press(Key key, bool isRepeated = false, bool isPad = false)
    {
        if (key == Key.Other)
        {
            if (!isRepeated && TopModal() is IErrorDialog error) error.TakeKey(key);
            return;
        }
        HasKeys = true;
        LastUse = stage.Now;
        if (IsPad != isPad)
        {
            IsPad = isPad;
            DeviceChanged?.Invoke();
        }
        if (Typist is { } field)
        {
            // A pad writes nothing, but it can leave the field.
            field.Press(!isPad ? key : key.IsOk ? Key.Enter : key.IsCancel ? Key.Escape : key);
            return;
        }
        var isArrow = key is Key.Left or Key.Right or Key.Up or Key.Down;
        if (isRepeated && !isArrow) return;
        if (TopModal() is not { } top) return;
        if (Shortcut is var (awaited, act) && key == awaited)
        {
            _ = stage.Run(act);
            return;
        }
        var selected = SelectedIn(top);
        if (selected?.Touch?.Key?.Invoke(key) == true) return;
        if (top is IKeyTaker taker && taker.TakeKey(key)) return;
        if (!isArrow && !key.IsOk) return;
        // Who sees no cursor yet is shown what he would press.
        if (selected == null) Select(First(top));
        else if (isArrow) Select(Reach.Next(top, selected, key));
        else if (selected.Touch is { } touch) Start(touch, touch.Tap);
    }

    public void Type(string text) => Typist?.Type(text);

    public void Compose(string text, int caret) => Typist?.Compose(text, caret);

    /// <summary>Drops a press or a drag that has begun: nobody hears of its end as a tap.</summary>
    public void Cancel()
    {
        var dragged = _dragged;
        Release();
        _dragged = null;
        _path = [];
        if (dragged is { Stage: not null }) dragged.Touch!.DragEnd?.Invoke(DragTo(_lastPixel), default);
    }

    /// <summary>Whether a tap at this point would be a tap on the node, or on what it belongs to.</summary>
    internal bool Reaches(Node node, Vector2 pixel) => PathAt(pixel).Exists(touched => touched.Touch is { Tap: not null } or { Press: not null } && Reach.IsWithin(node, touched));

    internal void Advance()
    {
        Follow();
        if (!Held) return;
        var touch = _pressed!.Touch!;
        Release();
        _path = [];
        Start(touch, touch.Hold);
    }

    internal void Left(Node node)
    {
        if (_pressed == node) _pressed = null;
        if (_dragged == node) _dragged = null;
        if (_hovered == node) _hovered = null;
        if (Focus == node) Focus = null;
    }

    /// <summary>The field with the focus. It loses that to a dialog that has opened over it.</summary>
    private ITypist? Typist
    {
        get
        {
            if (Focus is Node written && !(TopModal() is { } top && Reach.IsWithin(written, top))) Focus = null;
            return Focus;
        }
    }

    private bool Held => _pressed?.Touch?.Hold != null && _dragged == null && stage.Now - _pressTime >= HoldTime;

    private void Release()
    {
        var pressed = _pressed;
        _pressed = null;
        pressed?.Touch?.Press?.Invoke(false);
    }

    private void Hover(Node? node)
    {
        if (node == _hovered) return;
        _hovered?.Touch?.Hover?.Invoke(false);
        _hovered = node;
        node?.Touch?.Hover?.Invoke(true);
    }

    private void Start(Touch touch, Func<Task>? handler)
    {
        if (handler != null && touch.Running.IsCompleted) touch.Running = stage.Run(handler);
    }

    private Drag DragTo(Vector2 pixel)
    {
        var scene = _path.Count > 0 ? _path[0].Scene : null;
        Vector2 At(Vector2 p) => scene?.FromWindow(p) ?? p;
        return new(At(_startPixel), At(pixel), At(pixel) - At(_lastPixel));
    }

    private IEnumerable<Scene> Scenes => stage.Scenes.Reverse().Where(scene => scene.Visible && (!IsLocked || scene.Urgent));

    /// <summary>The front node under the pointer that touching means anything to, and those that it lies in.</summary>
    private List<Node> PathAt(Vector2 pixel)
    {
        var path = new List<Node>();
        foreach (var scene in Scenes)
            if (Reach.AddPath(scene, pixel, path)) break;
        return path;
    }

    private Node? TopModal() => Scenes.Select(Reach.TopModal).FirstOrDefault(node => node != null);

    private Node? SelectedIn(Node top) => Selected is { } node && Reach.IsWithin(node, top) ? node : null;

    /// <summary>What the key cursor appears on: the nearest to where it was last, or the upper left.</summary>
    private Node? First(Node top) => Reach.Nearest(top, _place.Scene == top.Scene ? _place.At : default);

    /// <summary>What the key cursor stands on may move, as in a list. When it goes, the cursor stays.</summary>
    private void Follow()
    {
        if (Selected is { } selected) _place = (selected.Scene, selected.Area.Centre);
        else if (_selected != null && _place.Scene is { Stage: not null } scene) SelectFirst(scene);
    }

    /// <summary>Moves the key cursor.</summary>
    private void Select(Node? next)
    {
        if (next == null) return;
        stage.Sound.PlaySE(Config.SE.CURSOR);
        Selected = next;
        foreach (var list in Reach.WithParents(next).Skip(1).OfType<IRevealer>()) list.Reveal(next);
    }
}
