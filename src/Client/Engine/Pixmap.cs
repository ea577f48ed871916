using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Plain pixels: blue, green, red and alpha, a byte each, the colours multiplied by the alpha.
/// They are many and soon on the graphics card, so they lie where their memory is free again at once.
/// </summary>
internal sealed unsafe class Pixmap(int width, int height) : IDisposable
{
    private byte* _pixels = (byte*)NativeMemory.Alloc((nuint)(width * height * 4));

    ~Pixmap() => Dispose();

    public int Width => width;
    public int Height => height;
    public Span<byte> Pixels => new(_pixels, width * height * 4);
    public nint Address => (nint)_pixels;

    public void Dispose()
    {
        NativeMemory.Free(_pixels);
        _pixels = null;
        GC.SuppressFinalize(this);
    }

    public Pixmap Half()
    {
        var half = new Pixmap(Math.Max(1, width / 2), Math.Max(1, height / 2));
        var (right, down) = (width > 1 ? 4 : 0, height > 1 ? width * 4 : 0);
        for (var y = 0; y < half.Height; y++)
        {
            var from = Pixels[(y * 2 * down)..];
            var to = half.Pixels.Slice(y * half.Width * 4, half.Width * 4);
            for (var x = 0; x < to.Length; x++)
            {
                var at = (x & ~3) * 2 + (x & 3);
                to[x] = (byte)((from[at] + from[at + right] + from[at + down] + from[at + down + right] + 2) >> 2);
            }
        }
        // The bytes alone don't hold it.
        GC.KeepAlive(this);
        return half;
    }
}
