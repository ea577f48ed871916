namespace Engine;

public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 position, Vector2 size) : this(position.X, position.Y, size.X, size.Y) { }

    public float Right => X + Width;
    public float Bottom => Y + Height;
    public Vector2 Position => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    public float Surface => Width * Height;

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < Right && point.Y < Bottom;

    public bool Meets(Rect other) => X < other.Right && Right > other.X && Y < other.Bottom && Bottom > other.Y;

    public Rect Intersect(Rect other)
    {
        var (left, top) = (Math.Max(X, other.X), Math.Max(Y, other.Y));
        return new(left, top, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Bottom, other.Bottom) - top));
    }

    /// <summary>Larger by so much on each side.</summary>
    public Rect Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);

    /// <summary>The smallest rectangle that holds both.</summary>
    public Rect Around(Rect other)
    {
        var (left, top) = (Math.Min(X, other.X), Math.Min(Y, other.Y));
        return new(left, top, Math.Max(Right, other.Right) - left, Math.Max(Bottom, other.Bottom) - top);
    }

    /// <summary>The smallest upright rectangle around this one after a transformation.</summary>
    public Rect Transform(in Matrix3x2 by)
    {
        Vector2 a = Vector2.Transform(Position, by), b = Vector2.Transform(new(Right, Y), by);
        Vector2 c = Vector2.Transform(new(X, Bottom), by), d = Vector2.Transform(new(Right, Bottom), by);
        var low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        return new(low, Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)) - low);
    }
}
