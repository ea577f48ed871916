using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>What a part of a picture does to that which lies behind it.</summary>
internal enum Cover { Part, All, None }

/// <summary>A picture on the graphics card, in whole, half and quarter size, so that small cards look as clean as large ones.</summary>
public sealed class Texture
{
    private readonly Texture2D[] _sizes;
    private readonly Pixmap? _smallest;
    private readonly long _bytes;

    internal Texture(GraphicsDevice device, Pixmap[] sizes)
    {
        _sizes = [.. sizes.Select(size => BlueFirst.Create(device, size.Width, size.Height))];
        _smallest = sizes[^1];
        // The collector sees only the small handle of what may be many megabytes.
        GC.AddMemoryPressure(_bytes = sizes.Sum(size => size.Width * size.Height * 4L));
    }

    internal Texture(GraphicsDevice device, CompressedPicture picture)
    {
        _sizes = [new Texture2D(device, picture.Width, picture.Height, false, picture.Format)];
        _sizes[0].SetData(picture.Blocks);
    }

    /// <summary>A small picture, there at once.</summary>
    internal static Texture Of(GraphicsDevice device, Pixmap picture)
    {
        var sizes = Mipmap.Levels(picture);
        var texture = new Texture(device, sizes);
        foreach (var (i, size) in sizes.Index()) texture.Write(i, size, 0, size.Height);
        return texture;
    }

    ~Texture()
    {
        if (_bytes > 0) GC.RemoveMemoryPressure(_bytes);
    }

    public Vector2 Size => new(_sizes[0].Width, _sizes[0].Height);

    /// <summary>Brings some rows of one size to the graphics card.</summary>
    internal void Write(int size, Pixmap picture, int top, int rows) =>
        _sizes[size].SetData(0, new(0, top, picture.Width, rows), picture.Pixels, top * picture.Width * 4, rows * picture.Width * 4);

    /// <summary>What to draw from when this many of the picture's pixels, in a row, share one of the window's.</summary>
    internal Texture2D For(float pixels) => _sizes[Math.Min(_sizes.Length - 1, pixels <= 2 ? 0 : pixels <= 4 ? 1 : 2)];

    internal void Dispose()
    {
        foreach (var size in _sizes) size.Dispose();
    }

    internal Cover CoverOf(Rect part)
    {
        if (_smallest is not { } smallest) return Cover.Part;
        var scale = new Vector2(smallest.Width, smallest.Height) / Size;
        var (from, to) = (part.Position * scale, new Vector2(part.Right, part.Bottom) * scale);
        var (all, none) = (true, true);
        for (var y = (int)from.Y; y < Math.Min(smallest.Height, to.Y) && (all || none); y++)
            for (var x = (int)from.X; x < Math.Min(smallest.Width, to.X); x++)
            {
                var alpha = smallest.Pixels[(y * smallest.Width + x) * 4 + 3];
                (all, none) = (all && alpha == 255, none && alpha == 0);
            }
        return all ? Cover.All : none ? Cover.None : Cover.Part;
    }
}
