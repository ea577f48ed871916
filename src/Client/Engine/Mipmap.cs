namespace Engine;

/// <summary>Plain pixels: red, green, blue and alpha, a byte each, the colours multiplied by the alpha.</summary>
internal readonly record struct Pixmap(int Width, int Height, byte[] Pixels);

/// <summary>Halves a picture again and again, so that small cards look as clean as large ones.</summary>
internal static class Mipmap
{
    public static Pixmap[] Levels(Pixmap picture)
    {
        var half = Halve(picture);
        return [picture, half, Halve(half)];
    }

    private static Pixmap Halve(Pixmap large)
    {
        var (width, height) = (Math.Max(1, large.Width / 2), Math.Max(1, large.Height / 2));
        var small = new byte[width * height * 4];
        var (right, down) = (large.Width > 1 ? 4 : 0, large.Height > 1 ? large.Width * 4 : 0);
        for (var y = 0; y < height; y++)
        {
            var from = large.Pixels.AsSpan(y * 2 * down);
            var to = small.AsSpan(y * width * 4, width * 4);
            for (var x = 0; x < to.Length; x++)
            {
                var at = (x & ~3) * 2 + (x & 3);
                to[x] = (byte)((from[at] + from[at + right] + from[at + down] + from[at + down + right] + 2) >> 2);
            }
        }
        return new(width, height, small);
    }
}
