using SkiaSharp;

namespace Art.Delivery;

/// <summary>From strokes to files: WebP for what the game installs, PNG and JPEG for what is shown from afar.</summary>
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

    public static byte[] Jpeg(SKImage image)
    {
        using var data = image.Encode(SKEncodedImageFormat.Jpeg, 88);
        return data.ToArray();
    }

    public static byte[] Png(int width, int height, Action<SKCanvas> draw)
    {
        using var image = Draw(width, height, draw);
        return Png(image);
    }

    public static byte[] Png(SKImage image)
    {
        using var pixels = image.PeekPixels();
        Flatten(pixels.GetPixelSpan<byte>());
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 2)) ?? throw new InvalidOperationException("The picture could not be written");
        return data.ToArray();
    }

    /// <summary>Prints have few shades; without the finest the files are much smaller.</summary>
    private static void Flatten(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i++) pixels[i] = (byte)(pixels[i] & 0xF8 | pixels[i] >> 5);
    }
}
