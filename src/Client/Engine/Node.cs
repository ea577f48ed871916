using System.Collections;

namespace Engine;

/// <summary>A thing on the stage: a rectangle in its parent's units that draws itself, then its children over it.</summary>
public class Node : IEnumerable<Node>
{
    private readonly List<Node> _children = [];

    /// <summary>Where the node's <see cref="Origin"/> lies in its parent.</summary>
    public Vector2 Position { get; set => Set(ref field, value); }
    public Vector2 Size { get; set => Set(ref field, value); }

    /// <summary>The point of the node that <see cref="Position"/> places: (0, 0) its top left corner, (1, 1) its bottom right.</summary>
    public Vector2 Origin { get; set => Set(ref field, value); }

    /// <summary>The point around which the node scales and turns, as a fraction of its size.</summary>
    public Vector2 Pivot { get; set => Set(ref field, value); } = new(0.5f);
    public Vector2 Scale { get; set => Set(ref field, value); } = Vector2.One;
    /// <summary>In degrees, clockwise.</summary>
    public float Rotation { get; set => Set(ref field, value); }
    /// <summary>Opacity of the node and all that it holds.</summary>
    public float Alpha { get; set => Set(ref field, value); } = 1;
    /// <summary>Tints the node itself, not its children.</summary>
    public Color Color { get; set => Set(ref field, value); } = Color.White;
    public bool Visible { get; set => Set(ref field, value); } = true;
    /// <summary>Cuts off whatever reaches beyond the node's rectangle.</summary>
    public bool Clip { get; set => Set(ref field, value); }

    /// <summary>What the node does when it is touched, or nothing.</summary>
    public Touch? Touch { get; set; }
    /// <summary>While it is shown, a modal node gets all input that nothing above it takes.</summary>
    public bool Modal { get; set; }
    /// <summary>Siblings with a greater layer are drawn above; within a layer the later one is above.</summary>
    public int Layer { get; init; }

    public Node? Parent { get; private set; }
    public Stage? Stage { get; private set; }
    /// <summary>Ends with the scene that the node belongs, or last belonged, to.</summary>
    public CancellationToken Lifetime { get; private protected set; }

    public IReadOnlyList<Node> Children => _children;
    public float Width => Size.X;
    public float Height => Size.Y;

    public T Add<T>(T child) where T : Node
    {
        child.Remove();
        var at = _children.Count;
        while (at > 0 && _children[at - 1].Layer > child.Layer) at--;
        _children.Insert(at, child);
        child.Parent = this;
        if (Stage != null) child.Enter(Stage, Lifetime);
        return child;
    }

    /// <summary>Takes the node out of its parent. Its running motions jump to their ends.</summary>
    public void Remove()
    {
        if (Parent == null) return;
        Parent._children.Remove(this);
        Parent = null;
        if (Stage != null) Leave();
    }

    public void Clear()
    {
        while (_children.Count > 0) _children[^1].Remove();
    }

    /// <summary>Called when the node and its children have come on stage: texts and named pictures have their sizes from now on.</summary>
    protected virtual void Entered() { }

    /// <summary>Called when the node is about to leave the stage.</summary>
    protected virtual void Left() { }

    /// <summary>Draws the node itself, in its own units: (0, 0) to <see cref="Size"/>.</summary>
    protected virtual void Draw(Canvas canvas) { }

    /// <summary>To be called when something changes that only <see cref="Draw"/> knows about.</summary>
    protected void Redraw() => Stage?.Redraw();

    /// <summary>When the scene ends, the code that awaits this is cancelled.</summary>
    protected Task Delay(double seconds) => Stage!.Loop.Delay(seconds, Lifetime);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Stage?.Redraw();
    }

    internal void Enter(Stage stage, CancellationToken lifetime)
    {
        Stage = stage;
        if (this is not Engine.Scene) Lifetime = lifetime;
        foreach (var child in _children) child.Enter(stage, Lifetime);
        Entered();
        stage.Redraw();
    }

    internal void Leave()
    {
        var stage = Stage!;
        foreach (var child in _children.ToArray()) child.Leave();
        Left();
        Stage = null;
        stage.Left(this);
        stage.Redraw();
    }

    internal void Render(Canvas canvas)
    {
        if (!Visible || Alpha <= 0) return;
        var (transform, alpha, clip) = (canvas.Transform, canvas.Alpha, canvas.Clip);
        canvas.Transform = Matrix * transform;
        canvas.Alpha = alpha * Alpha;
        if (Clip) canvas.Clip = clip.Intersect(new Rect(default, Size).Transform(canvas.Transform));
        if (canvas.Clip is { Width: > 0, Height: > 0 })
        {
            Draw(canvas);
            for (var i = 0; i < _children.Count; i++) _children[i].Render(canvas);
        }
        (canvas.Transform, canvas.Alpha, canvas.Clip) = (transform, alpha, clip);
    }

    /// <summary>From the node's units to its parent's.</summary>
    internal virtual Matrix3x2 Matrix
    {
        get
        {
            var corner = Position - Origin * Size;
            if (Rotation == 0 && Scale == Vector2.One) return Matrix3x2.CreateTranslation(corner);
            var pivot = Pivot * Size;
            var turned = Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateRotation(Rotation * MathF.PI / 180);
            turned.Translation = corner + pivot - Vector2.TransformNormal(pivot, turned);
            return turned;
        }
    }

    /// <summary>From the node's units to the window's pixels.</summary>
    internal Matrix3x2 ToWindow
    {
        get
        {
            var matrix = Matrix;
            for (var node = Parent; node != null; node = node.Parent) matrix *= node.Matrix;
            return matrix;
        }
    }

    /// <summary>Where a point of the scene lies in this node's units.</summary>
    public Vector2 FromScene(Vector2 point)
    {
        var matrix = ToScene;
        return Matrix3x2.Invert(matrix, out var back) ? Vector2.Transform(point, back) : new(float.NaN);
    }

    /// <summary>The node's rectangle in the scene's units.</summary>
    public Rect Area => new Rect(default, Size).Transform(ToScene);

    private Matrix3x2 ToScene
    {
        get
        {
            var matrix = Matrix3x2.Identity;
            for (var node = this; node is not (null or Engine.Scene); node = node.Parent) matrix *= node.Matrix;
            return matrix;
        }
    }

    public Scene? Scene
    {
        get
        {
            var node = this;
            while (node is not (null or Engine.Scene)) node = node.Parent;
            return (Engine.Scene?)node;
        }
    }

    IEnumerator<Node> IEnumerable<Node>.GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();
}
