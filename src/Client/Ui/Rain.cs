namespace Ui;

/// <summary>Rain in front of everything: one picture that falls and repeats.</summary>
public sealed class Rain : Node
{
    private const float Speed = 1500;

    private float _fallen;

    public Rain(Vector2 size)
    {
        Size = size;
        Clip = true;
    }

    protected override void Entered() => this.EachFrame(nameof(Rain), seconds =>
    {
        _fallen += seconds * Speed;
        Redraw();
        return true;
    });

    protected override void Draw(Canvas canvas)
    {
        var drops = Stage!.Pictures["rain"];
        drops.Want();
        var (width, height) = (drops.Size.X, drops.Size.Y);
        // The drops slant as they fall.
        var (x, y) = (-_fallen * 0.3f % width, _fallen % height - height);
        for (var top = y; top < Height; top += height)
            for (var left = x; left < Width; left += width)
                canvas.Draw(drops, new(left, top, width, height), Color);
    }
}
