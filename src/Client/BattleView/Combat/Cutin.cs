namespace Battle.View;

/// <summary>
/// A general in half figure. High crests and weapons reach over the edge between the two fields; from the face down all ends at it.
/// </summary>
internal sealed class Cutin : Sprite
{
    private const float Width0 = 440, Free = 215, Row = 5, Gap = 7;

    private readonly bool _isLeft;

    public Cutin(bool isLeft) : base(Width0, 495) => _isLeft = isLeft;

    /// <summary>Where the edge lies at a height of the screen.</summary>
    public static float EdgeAt(float y) => 390 - 65 * y / 590;

    protected override void Draw(Canvas canvas)
    {
        if (Image is not { Texture: not null } image) return;
        var scale = image.Size / Size;
        Part(0, 0, Width, Free);
        for (var y = Free; y < Height; y += Row)
        {
            var edge = Math.Clamp(EdgeAt(Position.Y + y) - Position.X + (_isLeft ? -Gap : Gap), 0, Width);
            if (_isLeft) Part(0, y, edge, Row);
            else Part(edge, y, Width - edge, Row);
        }

        void Part(float x, float y, float width, float height)
        {
            if (width > 0) canvas.Draw(image, new(x, y, width, height), new(image.Area.Position + new Vector2(x, y) * scale, new Vector2(width, height) * scale), Color);
        }
    }
}
