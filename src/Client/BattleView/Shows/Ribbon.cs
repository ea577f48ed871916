namespace Battle.View;

/// <summary>Words on a broad stroke of the brush that runs across the screen.</summary>
internal sealed class Ribbon : Node
{
    public static readonly Color Red = new(0x9c, 0x20, 0x18), Blue = new(0x1c, 0x3c, 0x78);

    private readonly Sprite _stroke;

    /// <param name="height">That of the inked part; the stroke reaches a little further.</param>
    public Ribbon(Color ink, float height)
    {
        Size = new(Config.SCREEN_WIDTH, height);
        _stroke = Add(new Sprite("brush", Width, height * 1.25f) { Color = ink }).Centre(Width / 2, height / 2);
    }

    /// <summary>Is drawn from left to right.</summary>
    public Task Open(double seconds)
    {
        _stroke.Filled = 0;
        return _stroke.Animate(nameof(Open), seconds, t => _stroke.Filled = t);
    }
}
