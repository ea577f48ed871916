using SkiaSharp;

namespace Art.Sheets;

/// <summary>Widths of the borders that keep their size when a sprite is stretched.</summary>
readonly record struct Slice(int Left, int Top, int Right, int Bottom)
{
    public Slice(int all) : this(all, all, all, all) { }
    public Slice(int x, int y) : this(x, y, x, y) { }
}

sealed record Sprite(string Name, int Width, int Height, Action<SKCanvas> Draw, Slice? Slice = null);

/// <summary>Many sprites on one picture, with a list of their places beside it.</summary>
sealed class Sheet(string name)
{
    // Wide enough for sprites that are drawn at a quarter of their size.
    private const int Gap = 4;
    private readonly List<Sprite> _sprites = [];

    public string Name => name;
    public IReadOnlyList<Sprite> Sprites => _sprites;

    public Sheet Add(string sprite, int width, int height, Action<SKCanvas> draw, Slice? slice = null)
    {
        _sprites.Add(new(sprite, width, height, draw, slice));
        return this;
    }

    public void Write(string folder)
    {
        var places = Arrange(out var size);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        foreach (var (sprite, at) in places)
        {
            using var _ = new SKAutoCanvasRestore(canvas);
            canvas.ClipRect(SKRect.Create(at.X, at.Y, sprite.Width, sprite.Height));
            canvas.Translate(at.X, at.Y);
            sprite.Draw(canvas);
        }

        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var image = surface.Snapshot())
        using (var png = image.Encode(SKEncodedImageFormat.Png, 100))
        using (var file = File.Create(path + ".png"))
            png.SaveTo(file);
        File.WriteAllLines(path + ".tsv", places.Select(p => string.Join('\t', Row(p.Sprite, p.At))));
    }

    private static IEnumerable<object> Row(Sprite sprite, SKPointI at) => sprite.Slice is { } s
        ? [sprite.Name, at.X, at.Y, sprite.Width, sprite.Height, s.Left, s.Top, s.Right, s.Bottom]
        : [sprite.Name, at.X, at.Y, sprite.Width, sprite.Height];

    /// <summary>Rows of sprites, the tallest first.</summary>
    List<(Sprite Sprite, SKPointI At)> Arrange(out SKSizeI size)
    {
        int area = _sprites.Sum(s => (s.Width + Gap) * (s.Height + Gap));
        int width = Math.Max(_sprites.Max(s => s.Width) + Gap, Math.Min(2048, (int)Math.Sqrt(area * 1.15) + Gap));
        var places = new List<(Sprite Sprite, SKPointI At)>();
        int x = 0, y = 0, row = 0;
        foreach (var sprite in _sprites.OrderByDescending(s => s.Height).ThenBy(s => s.Name, StringComparer.Ordinal))
        {
            if (x + sprite.Width > width) (x, y, row) = (0, y + row + Gap, 0);
            places.Add((sprite, new(x, y)));
            x += sprite.Width + Gap;
            row = Math.Max(row, sprite.Height);
        }
        size = new(places.Max(p => p.At.X + p.Sprite.Width), y + row);
        return places;
    }
}
