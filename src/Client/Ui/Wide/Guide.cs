namespace Ui;

/// <summary>
/// Leads who plays a wide screen with keys: one baton at what has the keys, and one line that tells what they do.
/// What lies over the screen takes both and gives them back.
/// </summary>
public sealed class Guide : Node
{
    private const double JumpTime = 0.08;

    private readonly Sprite _baton = new("baton") { Visible = false, Origin = new(0.5f) };
    private readonly KeyLine _line = new();
    /// <summary>The scene's own, and above it one for each thing that lies over the scene.</summary>
    private readonly List<Level> _levels = [new(null)];

    private Guide() => Layer = 110;

    /// <summary>The scene's own, made when it is first asked for.</summary>
    public static Guide Of(Scene scene)
    {
        if (scene.Children.OfType<Guide>().FirstOrDefault() is { } known) return known;
        var guide = scene.Add(new Guide());
        guide.Add(guide._line).At(166, scene.Height - 60, 0, 0.5f);
        guide.Add(guide._baton);
        guide.EachFrame(guide._baton, guide.Follow);
        return guide;
    }

    /// <summary>What the keys do on the scene itself.</summary>
    public void Keys(params IReadOnlyList<Hint> hints)
    {
        _levels[0].Hints = hints;
        Update();
    }

    /// <summary>This has the keys now; the baton goes with it.</summary>
    /// <param name="atFoot">At its lower left corner, as on a card, instead of the middle of its left side.</param>
    public void Point(Node? target, bool atFoot = false)
    {
        // What lies below may still be at work: it mustn't take the baton from what has covered it.
        var level = _levels[0];
        for (var node = target; node != null; node = node.Parent)
            if (_levels.Find(one => one.Owner == node) is { } its) level = its;
        (level.Target, level.AtFoot) = (target, atFoot);
    }

    /// <summary>Something that lies over the scene leads the player until the result is disposed of.</summary>
    public IDisposable Over(Node owner, IReadOnlyList<Hint> hints)
    {
        var level = new Level(owner) { Hints = hints };
        _levels.Add(level);
        Update();
        return new OnDispose(() =>
        {
            if (_levels.Remove(level)) Update();
        });
    }

    private void Update() => _line.Show(_levels[^1].Hints);

    private bool Follow(float seconds)
    {
        var (target, atFoot) = (_levels[^1].Target, _levels[^1].AtFoot);
        if (target is not { Stage: not null })
        {
            _baton.Visible = false;
            return true;
        }
        var area = target.Area;
        var isSmall = atFoot || area.Height < 96 || _levels.Count > 1;
        var scale = isSmall ? 0.78f : 1;
        var place = atFoot ? new Vector2(area.X - 26, area.Bottom) : new(area.X + 12 - 56 * scale, area.Centre.Y);
        var way = place - _baton.Position;
        var isThere = !_baton.Visible || way.Length() < 1;
        _baton.Scale = new(scale);
        // Most of the way in the first frames, the rest softly.
        _baton.Position = isThere ? place : _baton.Position + way * Math.Min(1, seconds * 3 / (float)JumpTime);
        _baton.Visible = true;
        return true;
    }

    private sealed class Level(Node? owner)
    {
        public readonly Node? Owner = owner;
        public IReadOnlyList<Hint> Hints = [];
        public Node? Target;
        public bool AtFoot;
    }
}
