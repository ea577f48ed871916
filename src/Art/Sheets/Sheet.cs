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

    /// <summary>As wide as leaves the least empty: what is empty takes memory, too.</summary>
    List<(Sprite Sprite, SKPointI At)> Arrange(out SKSizeI size)
    {
        var narrowest = _sprites.Max(sprite => sprite.Width);
        var (places, best) = Enumerable.Range(0, 100).Select(step => narrowest + step * 16).Where(width => width == narrowest || width <= 2048)
            .Select(width => (Places: Rows(width, out var used), Size: used)).MinBy(sheet => sheet.Size.Width * sheet.Size.Height);
        size = best;
        return places;
    }

    /// <summary>Rows of sprites, the tallest first. A lower sprite may stand on another one, if there is room for it.</summary>
    private List<(Sprite Sprite, SKPointI At)> Rows(int width, out SKSizeI size)
    {
        var places = new List<(Sprite Sprite, SKPointI At)>();
        // Room that is left beside and below what stands in the rows.
        var free = new List<SKRectI>();
        var height = 0;
        foreach (var sprite in _sprites.OrderByDescending(s => s.Height).ThenBy(s => s.Name, StringComparer.Ordinal))
        {
            var found = free.FindIndex(room => room.Width >= sprite.Width && room.Height >= sprite.Height);
            var room = found >= 0 ? free[found] : SKRectI.Create(0, height == 0 ? 0 : height + Gap, width, sprite.Height);
            if (found >= 0) free.RemoveAt(found);
            else height = room.Bottom;
            places.Add((sprite, room.Location));
            free.Add(new(room.Left, room.Top + sprite.Height + Gap, room.Left + sprite.Width, room.Bottom));
            free.Add(new(room.Left + sprite.Width + Gap, room.Top, room.Right, room.Bottom));
        }
        size = new(places.Max(place => place.At.X + place.Sprite.Width), height);
        return places;
    }
}
