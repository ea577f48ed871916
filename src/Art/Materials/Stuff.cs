/*
 * Computes square material tiles pixel by pixel from noise and offers them as repeating shaders. A
 * tile is made on first use and then kept, while every read of a property wraps it in a new
 * shader. Tile runs one of the colour functions over all pixels, and Fibres draws strokes on top
 * of the paper. Seeds are fixed, so the materials look the same on every run.
 */
using SkiaSharp;

namespace Art.Materials;

/// <summary>Paper, gold leaf and lacquer: seamless tiles that every picture is printed on and gilded with.</summary>
static class Stuff
{
    private const int Size = 512;

    private static readonly Lazy<SKImage> WashiTile = new(() => Fibres(Tile(1, Washi)));
    private static readonly Lazy<SKImage> GrainTile = new(() => Tile(2, Grain));
    private static readonly Lazy<SKImage> LeafTile = new(() => Tile(3, Leaf));
    private static readonly Lazy<SKImage> LacquerTile = new(() => Tile(4, Lacquer));

    /// <summary>Cream paper with fibres.</summary>
    public static SKShader Paper => Repeat(WashiTile.Value);
    /// <summary>A thin shade laid over a finished print, that lets the paper show through the colour.</summary>
    public static SKShader PrintGrain => Repeat(GrainTile.Value);
    public static SKShader GoldLeaf => Repeat(LeafTile.Value);
    public static SKShader BlackLacquer => Repeat(LacquerTile.Value);

    /// <summary>Covers an area with grain, tile by tile, which is much quicker than a repeating shader.</summary>
    public static void Print(SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        // The tiles start at the area's own corner and the last ones may reach past it; the clip
        // cuts off that rest.
        canvas.ClipRect(area);
        for (var y = area.Top; y < area.Bottom; y += Size)
            for (var x = area.Left; x < area.Right; x += Size) canvas.DrawImage(GrainTile.Value, x, y, SKSamplingOptions.Default);
        canvas.Restore();
    }

    private static SKShader Repeat(SKImage tile) => tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);

    private static SKColor Washi(Noise noise, int x, int y)
    {
        float cloud = noise.At(x, y, 3, 3), fine = noise.At(x, y, 128, 2);
        // Both noises are centred on zero, so the paper is lightened as much as darkened, by .11
        // at the most.
        return Palette.Washi.Shade((cloud - .5f) * .13f + (fine - .5f) * .09f);
    }

    private static SKColor Grain(Noise noise, int x, int y)
    {
        // A small factor stretches the noise and a large one squeezes it: a cell of 32 units
        // becomes 128 pixels along x and 16 along y, which gives long streaks. The alpha stays
        // between .02 and .19.
        float wood = noise.At(x * .25f, y * 2f, 16, 3), fine = noise.At(x, y, 170, 2);
        return SKColors.Black.Fade(.02f + .07f * wood + .10f * fine * fine);
    }

    private static SKColor Leaf(Noise noise, int x, int y)
    {
        // Gold comes in square leaves: where two overlap a brighter line stays, and wear shows the red ground.
        const int leaf = 128;
        // Four leaves fit the tile each way. The first noise in the tone depends on column and row
        // alone, so a whole leaf shares one base tone.
        int column = x / leaf, row = y / leaf;
        float shine = noise.At(x, y, 5, 4), fine = noise.At(x, y, 128, 2);
        float tone = (noise.At(column * 97 + 31, row * 61 + 17, 32, 1) - .5f) * .16f + (shine - .5f) * .5f + (fine - .5f) * .12f;
        float wobble = noise.At(x, y, 16, 2) * 4;
        // The wobble runs from 0 to 4, which makes the seam 2 to 6 pixels wide with an uneven
        // edge. It lies on the left and top of a leaf.
        bool seam = x % leaf < 2 + wobble || y % leaf < 2 + wobble;
        var colour = Palette.Gold.Shade(tone + (seam ? .16f : 0) + .04f);
        // Only noise above .74 counts as wear. The red then grows with it and reaches its limit of
        // .45 at about .815.
        float wear = noise.At(x + 200, y + 90, 24, 4) - .74f;
        return wear > 0 ? colour.Mix(new(0x7a, 0x42, 0x20), Math.Min(.45f, wear * 6)) : colour;
    }

    private static SKColor Lacquer(Noise noise, int x, int y)
    {
        float cloud = noise.At(x, y, 3, 3), speck = noise.At(x, y, 256, 1);
        var colour = new SKColor(0x1a, 0x13, 0x12).Shade((cloud - .4f) * .09f);
        // 256 cells on 512 pixels are two pixels each, so a speck stays tiny, and the high limit
        // keeps specks rare.
        return speck > .985f ? colour.Mix(Palette.Gold, .45f) : colour;
    }

    private static SKImage Tile(int seed, Func<Noise, int, int, SKColor> colour)
    {
        var noise = new Noise(seed, Size);
        var pixels = new SKColor[Size * Size];
        // Rows can run side by side because each writes its own stretch of the array. A colour
        // function must therefore change no shared state.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++) pixels[y * Size + x] = colour(noise, x, y);
        });
        using var bitmap = new SKBitmap(Size, Size) { Pixels = pixels };
        return SKImage.FromBitmap(bitmap);
    }

    private static SKImage Fibres(SKImage paper)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        var canvas = surface.Canvas;
        canvas.DrawImage(paper, 0, 0, SKSamplingOptions.Default);
        // Place, shape and tint of the fibres all come from this one sequence, so an added or
        // moved draw changes every fibre after it.
        var random = new Random(5);
        for (var i = 0; i < 420; i++)
        {
            float x = random.Next(Size), y = random.Next(Size), turn = random.NextSingle() * 6.28f, length = 8 + random.NextSingle() * 34;
            using var paint = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = .5f + random.NextSingle() * .8f,
                Color = (random.Next(3) == 0 ? new SKColor(0x8a, 0x6a, 0x3c) : SKColors.White).Fade(.10f + random.NextSingle() * .22f),
            };
            using var fibre = new SKPathBuilder();
            fibre.MoveTo(0, 0);
            fibre.QuadTo(length * .5f, (random.NextSingle() - .5f) * length, length, 0);
            using var path = fibre.Detach();
            // A fibre that leaves at one edge must come in at the opposite one, so it is drawn
            // again a full tile away on four sides.
            foreach (var (dx, dy) in new[] { (0, 0), (Size, 0), (-Size, 0), (0, Size), (0, -Size) })
            {
                using var _ = new SKAutoCanvasRestore(canvas);
                canvas.Translate(x + dx, y + dy);
                canvas.RotateRadians(turn);
                canvas.DrawPath(path, paint);
            }
        }
        return surface.Snapshot();
    }
}
