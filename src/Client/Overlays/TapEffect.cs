namespace Overlays;

/// <summary>Lies over every screen: rings spread from where the player touches, and a frame marks what the keys have chosen.</summary>
[Scene(SceneName.TAP_EFFECT)]
public sealed class TapEffect : Scene
{
    private const float DragThreshold = 50;
    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(0.1);

    private readonly ChoiseCursor _cursor = new();
    private Vector2 _last;
    private TimeSpan _lastTime;
    private bool _isDown;

    public TapEffect()
    {
        Modal = false;
        (Layer, FillsWindow) = (1000, true);
    }

    public override Task Load()
    {
        Add(_cursor);
        Stage!.Input.Seen += Follow;
        this.EachFrame(_cursor, _ =>
        {
            Fit();
            _cursor.Mark(Stage!.Input.Framed);
            return true;
        });
        return Task.CompletedTask;
    }

    protected override void Left() => Stage?.Input.Seen -= Follow;

    private void Follow(Vector2 pixel, bool down)
    {
        var at = FromWindow(pixel);
        var moved = Math.Abs(at.X + at.Y - _last.X - _last.Y) >= DragThreshold && Stage!.Now - _lastTime >= Interval;
        if (down && (!_isDown || moved)) Start(() => Burst(at));
        _isDown = down;
    }

    private async Task Burst(Vector2 at)
    {
        (_last, _lastTime) = (at, Stage!.Now);
        _ = Stage.Run(() => Ring(at));
        await Delay(0.1);
        await Ring(at);
    }

    private async Task Ring(Vector2 at)
    {
        var ring = Add(new Sprite("ring")).Centre(at.X, at.Y).Scaled(0).Faded(0);
        _ = ring.ScaleTo(1, 0.4, Eases.Linear);
        await ring.FadeTo(0.4f, 0.2, Eases.Linear);
        await ring.FadeTo(0, 0.2, Eases.Linear);
        ring.Remove();
    }
}

/// <summary>The frame around the chosen thing. It breathes as long as it is shown.</summary>
public sealed class ChoiseCursor : Node
{
    private readonly Sprite _frame = new("cursor", 0, 0);
    private float _breath;

    public ChoiseCursor() => Add(_frame);

    public float AnimeTime { get; init; } = 0.3f;

    public void Mark(Node? node)
    {
        Visible = node != null;
        if (node == null) return;
        var window = new Rect(default, node.Size).Transform(node.ToWindow);
        var scene = Scene!;
        var (from, to) = (scene.FromWindow(window.Position), scene.FromWindow(new(window.Right, window.Bottom)));
        var margin = new Vector2(4 + 6 * _breath);
        _frame.Position = from - margin;
        _frame.Size = to - from + 2 * margin;
    }

    protected override void Entered() => this.Swing(this, AnimeTime, t => _breath = t);
}
