using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A picture on the graphics card. What is drawn small comes from copies of half and quarter size, so that small cards look as clean as large ones.</summary>
public sealed class Texture
{
    /// <summary>Up to here the graphics card's own smoothing misses next to nothing.</summary>
    private const float MostPixels = 2.2f;

    private readonly Texture2D _whole;
    private readonly Coverage? _coverage;
    private Texture2D[] _smaller = [];
    private Action? _shrink;

    /// <param name="shrink">Called once, when the copies are needed: most pictures are never drawn small.</param>
    internal Texture(GraphicsDevice device, int width, int height, Coverage coverage, Action<Texture>? shrink = null)
    {
        _whole = BlueFirst.Create(device, width, height);
        Size = new(width, height);
        _coverage = coverage;
        if (shrink != null) _shrink = () => shrink(this);
    }

    internal Texture(GraphicsDevice device, CompressedPicture picture)
    {
        _whole = new Texture2D(device, picture.Width, picture.Height, false, picture.Format);
        _whole.SetData(picture.Blocks);
        Size = new(picture.Width, picture.Height);
    }

    /// <summary>Something that was drawn before.</summary>
    internal Texture(RenderTarget2D drawn) => (_whole, Size) = (drawn, new(drawn.Width, drawn.Height));

    /// <summary>A small picture, there at once.</summary>
    internal static Texture Of(GraphicsDevice device, Pixmap picture)
    {
        var texture = new Texture(device, picture.Width, picture.Height, new(picture), made => made.Add(Copies(picture)));
        texture.Write(picture, 0, picture.Height);
        return texture;
    }

    public Vector2 Size { get; }

    /// <summary>Brings some rows to the graphics card.</summary>
    internal void Write(Pixmap picture, int top, int rows) => BlueFirst.Write(_whole, picture, top, rows);

    /// <summary>What to draw from when this many of the picture's pixels, in a row, share one of the window's.</summary>
    internal Texture2D For(float pixels)
    {
        if (pixels <= MostPixels) return _whole;
        if (_smaller is [var half, var quarter]) return pixels <= 4 ? half : quarter;
        _shrink?.Invoke();
        _shrink = null;
        return _whole;
    }

    internal static Pixmap[] Copies(Pixmap picture)
    {
        var half = picture.Half();
        return [half, half.Half()];
    }

    internal void Add(Pixmap[] copies) => _smaller = [.. copies.Select(copy =>
    {
        using var _ = copy;
        var texture = BlueFirst.Create(_whole.GraphicsDevice, copy.Width, copy.Height);
        BlueFirst.Write(texture, copy, 0, copy.Height);
        return texture;
    })];

    internal void Dispose()
    {
        _whole.Dispose();
        foreach (var copy in _smaller) copy.Dispose();
    }

    internal Cover CoverOf(Rect part) => _coverage?.Of(part) ?? Cover.Part;
}
