namespace Engine;

/// <summary>Plain pixels: blue, green, red and alpha, a byte each, the colours multiplied by the alpha.</summary>
internal readonly record struct Pixmap(int Width, int Height, byte[] Pixels)
{
    public Pixmap Half()
    {
        var (width, height) = (Math.Max(1, Width / 2), Math.Max(1, Height / 2));
        var small = GC.AllocateUninitializedArray<byte>(width * height * 4);
        var (right, down) = (Width > 1 ? 4 : 0, Height > 1 ? Width * 4 : 0);
        for (var y = 0; y < height; y++)
        {
            var from = Pixels.AsSpan(y * 2 * down);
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
