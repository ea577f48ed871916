/*
 * Paints the square cells of a game board, one private painter for each terrain, reached through
 * the Kinds table. A painter takes a canvas and a seed and works in cell coordinates from 0 to
 * Size, so the caller has to move the canvas to the right place first. Each begins by covering the
 * whole cell, through Ground, Ripples or another painter such as River or Flat, and then lays
 * shadows and objects over it. Some shapes run past the edges on purpose, so the caller's canvas
 * or clip decides where the cell ends.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Scenes;

/// <summary>The ground of one board cell, seen from above at a slant. The order is that of the game's terrain codes.</summary>
static class Terrain
{
    /// <summary>
    /// The painters also use fixed coordinates that suit 128, such as the 104 in Tufts, so changing
    /// this alone would stretch the ground but not what stands on it.
    /// </summary>
    public const int Size = 128;

    /// <summary>
    /// Inserting or moving an entry shifts the code of those after it. Some names differ from their
    /// painters: kosen is drawn by DryBed and castle_wall by Wall.
    /// </summary>
    public static readonly IReadOnlyList<(string Name, Action<SKCanvas, int> Draw)> Kinds =
    [
        ("flat", Flat), ("woods", Woods), ("castle", Castle), ("village", Village), ("river", River), ("kosen", DryBed),
        ("bridge", Bridge), ("sea", Sea), ("scaffold", Scaffold), ("castle_wall", Wall), ("snow", Snow), ("flame", Flame),
    ];

    private static readonly SKColor Meadow = new(0xa9, 0xb4, 0x74), Wood = new(0x96, 0x62, 0x3a);

    /// <summary>
    /// Has to run before anything else in a cell, since it fills the full square. Five blotches, up
    /// to .08 lighter or darker than the base, break up the flat colour.
    /// </summary>
    private static void Ground(SKCanvas c, SKColor colour, int seed)
    {
        c.Fill(SKRect.Create(Size, Size), colour);
        var random = new Random(seed);
        for (var i = 0; i < 5; i++) c.Fill(Circle(random.Next(Size), random.Next(Size), 14 + random.Next(20)), colour.Shade(random.NextSingle() * .16f - .08f), 9);
    }

    /// <summary>
    /// The seed is offset so that the tufts do not repeat the draws Ground makes from the same
    /// seed. Roots stay within 12 to 115 across and 20 to 115 down, which keeps the blades, 11 high
    /// and leaning up to 5, inside the cell.
    /// </summary>
    private static void Tufts(SKCanvas c, int seed, int count, SKColor colour)
    {
        var random = new Random(seed + 5);
        for (var i = 0; i < count; i++)
        {
            float x = 12 + random.Next(104), y = 20 + random.Next(96);
            foreach (var lean in new[] { -5, 0, 5 }) c.Fill(Brush.Taper(Build(b => { b.MoveTo(x + lean * .4f, y); b.QuadTo(x + lean * .6f, y - 6, x + lean, y - 11); }), 2.6f, 1), colour);
        }
    }

    private static void Flat(SKCanvas c, int seed)
    {
        Ground(c, Meadow, seed);
        Tufts(c, seed, 7, new(0x74, 0x84, 0x48));
    }

    private static void Woods(SKCanvas c, int seed)
    {
        Ground(c, new(0x74, 0x8c, 0x58), seed);
        // The trees stand in fixed places; the seed changes only the ground. The far pair comes
        // first and the near pair last, so nearer trees overlap those behind.
        foreach (var (x, y, h) in new[] { (34, 62, 52), (92, 58, 50), (64, 92, 60), (22, 116, 54), (106, 118, 56) }) Cedar(c, x, y, h);
    }

    private static void Cedar(SKCanvas c, float x, float foot, float height)
    {
        c.Fill(Oval(x - 18, foot - 6, x + 22, foot + 7), Palette.Sumi.Fade(.3f), 3);
        c.Cut(Box(x - 3, foot - 12, x + 3, foot), 2, new SKColor(0x5c, 0x3c, 0x2a));
        for (var i = 0; i < 3; i++)
        {
            // Three tiers go from the bottom up, each narrower and painted over the one below. At
            // height 52 they start 8, 21 and 34 above the foot and are each about 22 tall, so they
            // overlap and leave no trunk showing between them.
            float y = foot - 8 - i * height * .25f, w = height * (.36f - i * .08f), h = height * .42f;
            c.Cut(Svg($"M{x - w:0.0} {y:0.0}Q{x:0.0} {y + 7:0.0} {x + w:0.0} {y:0.0}Q{x + w * .3f:0.0} {y - h * .5f:0.0} {x:0.0} {y - h:0.0}Q{x - w * .3f:0.0} {y - h * .5f:0.0} {x - w:0.0} {y:0.0}Z"), 2.4f, Across(x - w, x + w, new SKColor(0x5c, 0x8c, 0x5c), new SKColor(0x2c, 0x54, 0x3c)));
        }
    }

    private static void Castle(SKCanvas c, int seed)
    {
        Ground(c, new(0xb4, 0xac, 0x84), seed);
        c.Fill(Oval(14, 92, 116, 124), Palette.Sumi.Fade(.3f), 5);
        // Width 70 makes Keep's unit 7: the stone foot spans about 18 to 110, and the three
        // storeys bring the roof ornaments up to about 22, so the castle fits the cell.
        Scenery.Keep(c, 64, 118, 70, 3, new(0x3c, 0x4c, 0x62), Palette.Washi, Palette.Sumi);
    }

    private static void Village(SKCanvas c, int seed)
    {
        Ground(c, new(0xc4, 0xb0, 0x80), seed);
        // For w = 20 the wall is 32 wide and 14 high, while the roof is 46 wide at the eaves and
        // starts 11 above the foot. It is cut last so that it covers the top of the wall.
        foreach (var (x, y, w) in new[] { (40f, 54f, 20f), (92f, 66f, 21f), (50f, 112f, 24f) })
        {
            c.Fill(Oval(x - w * 1.2f, y - 5, x + w * 1.4f, y + 8), Palette.Sumi.Fade(.3f), 3);
            c.Cut(Box(x - w * .8f, y - w * .7f, x + w * .8f, y), 2.2f, Palette.Washi.Mix(Wood, .2f));
            c.Fill(Box(x - 4, y - w * .5f, x + 4, y), new SKColor(0x54, 0x38, 0x28));
            c.Cut(Polygon(new(x - w * 1.15f, y - w * .55f), new(x - w * .6f, y - w * 1.35f), new(x + w * .6f, y - w * 1.35f), new(x + w * 1.15f, y - w * .55f)), 2.4f, new SKColor(0xa4, 0x7c, 0x48));
        }
    }

    private static void Ripples(SKCanvas c, SKColor shallow, SKColor deep, int seed, bool crests)
    {
        c.Fill(SKRect.Create(Size, Size), Down(0, Size, shallow, deep, shallow));
        for (var row = 0; row < 6; row++)
            for (var i = -1; i < 4; i++)
            {
                float x = i * 42 + row % 2 * 21, y = 12 + row * 21.4f;
                // A wave is 42 long, the same as the column spacing, so the waves of a row join
                // end to end. Odd rows shift by half a wave, and starting at column -1 keeps the
                // left edge filled.
                using var wave = Svg($"M{x} {y}q10 -9 21 0t21 0");
                c.Line(wave, crests ? 3 : 2.2f, SKColors.White.Fade(crests ? .75f : .5f));
                if (crests) c.Line(Svg($"M{x + 6} {y + 7}q7 -6 15 0"), 1.6f, deep.Shade(-.3f).Fade(.7f));
            }
    }

    private static void River(SKCanvas c, int seed) => Ripples(c, new(0x8c, 0xc0, 0xcc), new(0x5c, 0x9c, 0xb8), seed, crests: false);
    private static void Sea(SKCanvas c, int seed) => Ripples(c, new(0x3c, 0x78, 0x9c), new(0x24, 0x54, 0x80), seed, crests: true);

    private static void DryBed(SKCanvas c, int seed)
    {
        Ground(c, new(0xc8, 0xb4, 0x90), seed);
        var random = new Random(seed);
        for (var i = 0; i < 17; i++)
        {
            // These ranges keep a stone inside the cell even at the largest radius of 11: its
            // centre lies between 12 and 115 across.
            float x = 12 + random.Next(104), y = 14 + random.Next(100), r = 4 + random.Next(8);
            c.Cut(Oval(x - r, y - r * .7f, x + r, y + r * .7f), 1.8f, new SKColor(0xa8, 0xa0, 0x94).Shade(random.NextSingle() * .4f - .2f));
        }
    }

    private static void Bridge(SKCanvas c, int seed)
    {
        River(c, seed);
        c.Fill(Box(28, 0, 108, Size), Palette.Sumi.Fade(.3f), 4);
        // Deck and rails run 4 past the cell at both ends, so their outlined ends fall outside and
        // the bridge seems to continue. The rails then cover the deck's long edges, and the gold
        // knobs sit on the rails.
        c.Cut(Box(24, -4, 104, Size + 4), 2.6f, Wood);
        for (var y = 0; y < Size; y += 13) c.Line(Svg($"M24 {y}H104"), 2, Palette.Sumi.Fade(.65f));
        foreach (var x in new[] { 24f, 104f })
        {
            c.Cut(Box(x - 4, -4, x + 4, Size + 4), 2.2f, new SKColor(0xb8, 0x44, 0x30));
            foreach (var y in new[] { 20f, 64f, 108f }) c.Cut(Circle(x, y, 6), 2, Palette.Gold);
        }
    }

    private static void Scaffold(SKCanvas c, int seed)
    {
        Flat(c, seed);
        c.Fill(Oval(24, 96, 112, 124), Palette.Sumi.Fade(.3f), 5);
        // Each pole is stroked twice, dark at 7.5 and then wood at 4.6, which leaves a dark rim of
        // about 1.45 on each side. The platform and roof come afterwards and hide the upper ends.
        foreach (var line in new[] { "M36 116L46 34", "M92 116L82 34", "M40 92L86 60", "M88 92L42 60" })
        {
            c.Line(Svg(line), 7.5f, Palette.Sumi);
            c.Line(Svg(line), 4.6f, Wood);
        }
        c.Cut(Box(34, 34, 94, 58), 2.6f, Wood.Shade(.15f));
        for (var x = 44; x < 94; x += 10) c.Line(Svg($"M{x} 34V58"), 1.6f, Palette.Sumi.Fade(.7f));
        c.Cut(Svg("M26 26Q64 -2 102 26L94 32H34Z"), 2.6f, new SKColor(0x50, 0x58, 0x64));
    }

    private static void Wall(SKCanvas c, int seed)
    {
        Ground(c, new(0xa8, 0xa4, 0x84), seed);
        c.Fill(Box(2, 76, 126, 116), Palette.Sumi.Fade(.4f), 5);
        c.Cut(Box(-4, 64, Size + 4, 108), 2.4f, new SKColor(0x8c, 0x88, 0x80));
        // Addition binds tighter than &, so the shade depends on whether i + row is odd, giving a
        // chequer of two greys. It also holds for column -1, as -1 & 1 is 1. Odd rows shift by 15,
        // half the spacing.
        for (var row = 0; row < 3; row++)
            for (var i = -1; i < 5; i++) c.Cut(RoundRect(SKRect.Create(i * 30 + row % 2 * 15, 66 + row * 14, 27, 12), 4), 1.4f, new SKColor(0xa4, 0xa0, 0x94).Shade((i + row & 1) * .16f));
        c.Cut(Box(-4, 34, Size + 4, 64), 2.4f, Palette.Washi);
        for (var x = 18; x < Size; x += 30) c.Fill(Polygon(new(x, 44), new(x + 9, 58), new(x - 9, 58)), Palette.Sumi);
        c.Cut(Svg("M-6 38V24Q64 14 134 24V38Z"), 2.4f, new SKColor(0x44, 0x50, 0x60));
    }

    private static void Snow(SKCanvas c, int seed)
    {
        Ground(c, new(0xec, 0xf0, 0xf0), seed);
        foreach (var (x, y) in new[] { (36f, 58f), (88f, 100f) })
        {
            // The snow cap below uses fixed offsets from the foot that fit a height of 44: the
            // tree's tip is about 48.5 above the foot and the cap's peak 46. Another height needs
            // new offsets.
            Cedar(c, x, y, 44);
            c.Fill(Svg($"M{x - 13:0} {y - 20:0}Q{x:0} {y - 44:0} {x + 2:0} {y - 46:0}Q{x + 6:0} {y - 36:0} {x + 10:0} {y - 30:0}Q{x - 2:0} {y - 26:0} {x - 13:0} {y - 20:0}Z"), SKColors.White);
        }
        c.Fill(Brush.Taper(Svg("M60 40Q84 30 112 44"), 5), new SKColor(0xb8, 0xc8, 0xd4));
        c.Fill(Brush.Taper(Svg("M12 108Q34 98 56 110"), 5), new SKColor(0xb8, 0xc8, 0xd4));
    }

    private static void Flame(SKCanvas c, int seed)
    {
        Ground(c, new(0x6c, 0x50, 0x40), seed);
        c.Fill(Circle(64, 80, 50), new SKColor(0xff, 0x8c, 0x28, 150), 14);
        // The two rear flames come before the large front one. Within each, red, orange and yellow
        // are laid in shrinking sizes, so the order of the colours matters.
        foreach (var (x, y, s) in new[] { (36f, 74f, .8f), (92f, 70f, .8f), (64f, 112f, 1.15f) })
            foreach (var (colour, k) in new[] { (new SKColor(0xd8, 0x3c, 0x1c), 1f), (new SKColor(0xff, 0xb0, 0x38), .64f), (new SKColor(0xff, 0xee, 0xa4), .32f) })
            {
                // The outline has its foot at the origin, so scaling before moving keeps the three
                // layers on one base point. The front flame is 76 * 1.15, about 87 high, and its
                // yellow core about 28.
                using var flame = Svg("M0 0C-28 0 -32 -24 -20 -42C-18 -34 -12 -32 -10 -34C-16 -52 -4 -64 2 -76C6 -60 24 -54 22 -34C26 -36 28 -40 28 -44C36 -26 26 0 0 0Z").Moved(SKMatrix.CreateScale(s * k, s * k).PostConcat(SKMatrix.CreateTranslation(x, y)));
                if (k == 1) c.Cut(flame, 2.4f, colour); else c.Fill(flame, colour);
            }
    }
}
