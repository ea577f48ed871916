using SkiaSharp;

namespace Art.Delivery;

/// <summary>From strokes to files.</summary>
static class Picture
{
    public static readonly SKSamplingOptions Fine = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static SKImage Draw(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    public static SKImage Scale(SKImage image, int width, int height) => Draw(width, height, c => c.DrawImage(image, SKRect.Create(width, height), Fine));

    public static byte[] Webp(SKImage image)
    {
        using var data = image.Encode(SKEncodedImageFormat.Webp, 78);
        return data.ToArray();
    }

    public static byte[] Webp(int width, int height, Action<SKCanvas> draw)
    {
        using var image = Draw(width, height, draw);
        return Webp(image);
    }
}
