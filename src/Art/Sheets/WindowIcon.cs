using SkiaSharp;

namespace Art.Sheets;

/// <summary>The seal in the corner of the window, as the plain bitmap that is asked for there.</summary>
static class WindowIcon
{
    private const int Size = 64, HeaderSize = 54;

    public static void Write(string folder)
    {
        using var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Clear();
            canvas.Scale(Size / 96f);
            UiSheet.Seal(canvas);
        }
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, "Icon.bmp")));
        file.Write("BM"u8);
        foreach (var field in (int[])[HeaderSize + Size * Size * 4, 0, HeaderSize, 40, Size, Size, 1 | 32 << 16, 0, 0, 0, 0, 0, 0]) file.Write(field);
        // The lowest row comes first.
        for (var y = Size - 1; y >= 0; y--) file.Write(picture.GetPixelSpan().Slice(y * Size * 4, Size * 4));
    }
}
