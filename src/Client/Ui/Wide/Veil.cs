namespace Ui;

/// <summary>A scene that knows what a question is about: that stays bright while all else darkens.</summary>
public interface ISpotlight
{
    IEnumerable<Node> Lit { get; }
}

/// <summary>Darkens a scene but for a few places.</summary>
internal sealed class Veil : Node
{
    private readonly List<Rect> _parts;

    public Veil(Vector2 size, Color color, IEnumerable<Rect> bright)
    {
        (Size, Color) = (size, color);
        _parts = [new(default, size)];
        foreach (var hole in bright) _parts = [.. _parts.SelectMany(part => Around(part, hole))];
    }

    protected override void Draw(Canvas canvas)
    {
        foreach (var part in _parts) canvas.Fill(part, Color);
    }

    /// <summary>What is left of a rectangle: above, below, left and right of the hole.</summary>
    private static IEnumerable<Rect> Around(Rect part, Rect hole)
    {
        var cut = part.Intersect(hole);
        if (cut is not { Width: > 0, Height: > 0 }) return [part];
        Rect[] rest =
        [
            part with { Height = cut.Y - part.Y }, new(part.X, cut.Bottom, part.Width, part.Bottom - cut.Bottom),
            new(part.X, cut.Y, cut.X - part.X, cut.Height), new(cut.Right, cut.Y, part.Right - cut.Right, cut.Height),
        ];
        return rest.Where(left => left is { Width: > 0, Height: > 0 });
    }
}
