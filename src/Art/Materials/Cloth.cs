/*
 * Paints every card colour's woven pattern into an image tile and hands it out as a repeating
 * shader. The first call of Of fills Weaves, which runs Weave for all seven letters and keeps the
 * images; later calls wrap a stored image in a new shader. Weave pairs a tile size with the line
 * path of one of the builders below it, and the two must agree, or the pattern breaks where tiles
 * meet.
 */
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Materials;

/// <summary>Each card colour wears one woven pattern.</summary>
static class Cloth
{
    public static readonly IReadOnlyDictionary<char, string> Names = new Dictionary<char, string>
    {
        ['R'] = "Red", ['U'] = "Blue", ['G'] = "Green", ['W'] = "White", ['B'] = "Black", ['Y'] = "Yellow",
    };

    public static SKColor Ground(char colour) => colour switch
    {
        'R' => new(0xb0, 0x22, 0x1a),
        'U' => new(0x1f, 0x4c, 0x8c),
        'G' => new(0x26, 0x66, 0x3e),
        'B' => new(0x26, 0x20, 0x2c),
        'Y' => new(0xd0, 0x94, 0x20),
        'C' => new(0x5c, 0x2c, 0x5e),
        _ => new(0xe4, 0xe0, 0xd6),
    };

    private static readonly Lazy<Dictionary<char, SKImage>> Weaves = new(() => "RUGBYWC".ToDictionary(colour => colour, Weave));

    /// <summary>
    /// A letter without a weave gets the white one. Tiles hold two pixels per pattern unit, so the
    /// factor .5 makes a 48-unit tile cover 48 units again at scale 1.
    /// </summary>
    public static SKShader Of(char colour, float scale = 1) =>
        (Weaves.Value.GetValueOrDefault(colour) ?? Weaves.Value['W'])
            .ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), SKMatrix.CreateScale(scale * .5f, scale * .5f));

    /// <summary>One repeat of the pattern, drawn at double size.</summary>
    private static SKImage Weave(char colour)
    {
        var (width, height, lines) = colour switch
        {
            'R' => (48, 83, Hemp()),
            'U' => (48, 24, Waves()),
            'G' => (48, 83, Tortoise()),
            'B' => (40, 40, Rings()),
            'Y' => (40, 40, Diamonds()),
            'C' => (48, 83, Tortoise()),
            _ => (40, 40, Key()),
        };
        var ground = Ground(colour);
        using var surface = SKSurface.Create(new SKImageInfo(width * 2, height * 2));
        var c = surface.Canvas;
        c.Clear(ground);
        c.Scale(2);
        var thread = colour == 'W' ? new SKColor(0x9a, 0xa6, 0xac) : colour == 'B' ? new SKColor(0x54, 0x48, 0x68) : ground.Mix(Palette.PaleGold, .27f);
        // Strokes run over the tile's edge, so the pattern is drawn again one tile away on every
        // side; without these copies the lines would be cut at the seam.
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++)
            {
                c.Save();
                c.Translate(x * width, y * height);
                c.Line(lines, 1.5f, thread);
                c.Restore();
            }
        return surface.Snapshot();
    }

    private static SKPath Hemp() => Build(b =>
    {
        // Six-pointed stars, the hemp leaf of work clothes and armour linings.
        foreach (var (x, y) in new[] { (0f, 0f), (24f, 41.5f) })
            for (var i = 0; i < 6; i++)
            {
                // 27.7 is about 48/√3, which lets stars 48 apart share their tips; 16 is 27.7/√3,
                // the centre of the triangle between the star's middle and two tips.
                SKPoint P(float angle, float r) => new(x + MathF.Sin(angle) * r, y + MathF.Cos(angle) * r);
                float a = i * MathF.PI / 3, half = MathF.PI / 6;
                b.MoveTo(x, y); b.LineTo(P(a, 27.7f));
                b.MoveTo(x, y); b.LineTo(P(a + half, 16)); b.LineTo(P(a, 27.7f));
                b.MoveTo(P(a + half, 16)); b.LineTo(P(a + half * 2, 27.7f));
            }
    });

    private static SKPath Waves() => Build(b =>
    {
        // A start of 203 degrees and a sweep of 134 centre the arcs on 270, the top of the circle.
        foreach (var (x, y) in new[] { (24f, 24f), (0f, 12f), (48f, 12f) })
            foreach (var r in new[] { 23f, 16.5f, 10f, 4f })
                b.AddArc(new(x - r, y - r, x + r, y + r), 203, 134);
    });

    private static SKPath Tortoise() => Build(b =>
    {
        foreach (var (x, y) in new[] { (0f, 0f), (24f, 41.5f) })
            foreach (var r in new[] { 27.7f, 19f, 7f })
                b.AddPoly([.. Enumerable.Range(0, 6).Select(i => new SKPoint(x + MathF.Sin(i * MathF.PI / 3) * r, y + MathF.Cos(i * MathF.PI / 3) * r))], true);
    });

    private static SKPath Rings() => Build(b =>
    {
        foreach (var (x, y) in new[] { (0f, 0f), (20f, 20f) }) b.AddCircle(x, y, 20);
        // The dots sit where the circles cross: (20, 0) is 20 away from both centres.
        foreach (var (x, y) in new[] { (20f, 0f), (0f, 20f) }) b.AddCircle(x, y, 2);
    });

    private static SKPath Diamonds() => Build(b =>
    {
        foreach (var r in new[] { 20f, 14f, 5f }) b.AddPoly([new(20, 20 - r), new(20 + r, 20), new(20, 20 + r), new(20 - r, 20)], true);
    });

    /// <summary>
    /// Strokes that end on an edge go on in the next tile: 32 to 40 along the top joins 0 to 8.
    /// </summary>
    private static SKPath Key() => Svg("M0 20H12V8H28V32H40 M20 0V20H28 M20 40V20H12 M0 0H8 M32 0H40V8 M0 32V40");
}
