using Art.People;
using Art.Sheets;
using SkiaSharp;

if (args is ["look", var file, .. var numbers])
{
    int columns = Math.Min(numbers.Length, 5), rows = (numbers.Length + columns - 1) / columns;
    float scale = float.Parse(Environment.GetEnvironmentVariable("S") ?? "0.5");
    using var surface = SKSurface.Create(new SKImageInfo((int)(columns * 600 * scale), (int)(rows * 870 * scale)));
    for (var i = 0; i < numbers.Length; i++)
    {
        using var one = SKSurface.Create(new SKImageInfo(600, 870));
        General.Try(one.Canvas, numbers[i]);
        using var image = one.Snapshot();
        surface.Canvas.DrawImage(image, SKRect.Create(i % columns * 600 * scale, i / columns * 870 * scale, 600 * scale, 870 * scale), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }
    using var all = surface.Snapshot();
    using var png = all.Encode(SKEncodedImageFormat.Png, 90);
    File.WriteAllBytes(file, png.ToArray());
    return 0;
}

if (args is not ["images", var folder])
{
    Console.Error.WriteLine("usage: Gojin.Art images FOLDER");
    return 1;
}

Parallel.Invoke([.. BuiltIn.Sheets.Select(sheet => (Action)(() => sheet.Write(folder)))]);
return 0;
