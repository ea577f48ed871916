/*
 * Draws a growing domain as three layers, village, castle and city, in four steps each. All layers
 * share one coordinate space of 720 by 760, so pictures of any steps fit when laid over each
 * other. Make registers the narrow pictures, and Wide registers the same drawings again, enlarged
 * and shifted. Random numbers come from fixed seeds and are drawn alike at each step, so what
 * stands at one step is still there at the next.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The player's land in three layers, each with four steps: fields fill, walls climb, houses gather along the way to the castle.</summary>
static class Territory
{
    private const int Width = 720, Height = 760, Steps = 4;
    /// <summary>
    /// The axis of castle and city, half of Width.
    /// </summary>
    private const float Middle = 360;

    private static readonly SKColor Grass = new(0x74, 0x8c, 0x50), Tiles = new(0x3c, 0x46, 0x5a), Thatch = new(0x9c, 0x7a, 0x3c), Brick = new(0x7c, 0x52, 0x4c);

    public static IEnumerable<Sheet> Make()
    {
        var (village, castle, city) = (new Sheet("kaihatsu_village"), new Sheet("kaihatsu_castle"), new Sheet("kaihatsu_city"));
        for (var n = 1; n <= Steps; n++)
        {
            // A copy for the callbacks, which run when the loop is over and n has passed Steps.
            int step = n;
            village.Add($"village0{n}", Width, Height, c => Village(c, step));
            castle.Add($"castle0{n}", Width, Height, c => Castle(c, step));
            city.Add($"city0{n}", Width, Height, c => City(c, step));
        }
        return [village, castle, city, .. Wide()];
    }

    /// <summary>The same land before a wide screen. A sheet for each picture: only three of them are ever seen together.</summary>
    private static IEnumerable<Sheet> Wide()
    {
        // In enlarged units 720 becomes 1152 and 218 becomes 349, together just over the picture's
        // 1500. Of the height 1050 / 1.6 = 656 units are seen, so the lowest 104 of the land are
        // cut off.
        const float zoom = 1.6f, side = 218;
        foreach (var (name, draw) in new (string, Action<SKCanvas, int>)[] { ("village", WideVillage), ("castle", Castle), ("city", City) })
            for (var n = 1; n <= Steps; n++)
            {
                var step = n;
                yield return new Sheet($"wide_{name}0{n}").Add($"wide_{name}0{n}", 1500, 1050, c =>
                {
                    // Scale before Translate, so that side counts in units of the land and not of
                    // the picture.
                    c.Scale(zoom);
                    c.Translate(side, 0);
                    draw(c, step);
                });
            }
    }

    /// <summary>The land goes on at the left, where a menu's ink all but hides that it is mirrored. Its lines are level there.</summary>
    private static void WideVillage(SKCanvas c, int step)
    {
        // The mirrored land must be undone before the real one is drawn. Its clip reaches 1 past
        // the middle line, and the real land then covers that strip, so no seam shows at x = 0. Of
        // the mirrored part only the 218 next to the seam are inside the wide picture.
        using (new SKAutoCanvasRestore(c))
        {
            c.ClipRect(new(-Width, 0, 1, Height));
            c.Scale(-1, 1);
            Village(c, step);
        }
        c.ClipRect(new(0, 0, Width, Height));
        Village(c, step);
    }

    private static void Village(SKCanvas c, int step)
    {
        using var land = Svg("M0 300C90 300 170 272 360 274T720 286V760H0Z");
        c.Fill(land, Down(270, 760, Grass.Shade(.05f), new SKColor(0x5c, 0x80, 0x48), new SKColor(0x34, 0x58, 0x3c)));
        // The upper edge of the land once more as an open line: inking the closed shape would also
        // draw lines down the sides and along the bottom.
        c.Line(Svg("M0 300C90 300 170 272 360 274T720 286"), 2, Palette.Sumi.Fade(.8f));
        // Begins at -4, so its inked end lies outside the picture.
        using var river = Svg("M556 290Q620 300 608 336C584 396 420 420 300 440C180 462 80 498 -4 498V546C90 546 260 490 400 476C560 456 690 420 682 340Q676 300 616 286Z");
        c.Fill(river, Down(290, 540, new SKColor(0xb4, 0x90, 0x88), new SKColor(0x84, 0x98, 0xb4), new SKColor(0x64, 0x88, 0xb0)));
        c.Line(river, 2, Palette.Sumi.Fade(.75f));
        foreach (var ripple in new[] { "M600 340q20 -10 38 -16", "M560 396q30 -4 58 -14", "M404 436q44 -4 90 -14", "M240 466q60 -4 118 -14", "M50 498q40 -8 92 -14" }) c.Line(Svg(ripple), 2, Palette.Washi.Fade(.7f));
        Fields(c, step);
        Scenery.Pine(c, 40, 560, 100, new(0x34, 0x5c, 0x44), new(0x4a, 0x30, 0x24), 5);
        c.Fill(land, Stuff.PrintGrain);
    }

    private static void Fields(SKCanvas c, int step)
    {
        const float plotWidth = 105, rowHeight = 46;
        // Both random numbers are drawn for each plot before anything depends on the step. A plot
        // therefore has the same chance and crop at all four steps, and one that is tilled stays
        // tilled.
        var random = new Random(7);
        // Upper edge of a row at x: 46 lower for each row, rising by about 40 over the full width,
        // with a wave of 7 up or down. A fraction as row gives lines in between.
        static float Edge(float row, float x) => 536 + row * rowHeight - x * .055f + MathF.Sin(x * .008f + row * 1.7f) * 7;
        for (var row = 0; row < 6; row++)
            for (var i = -1; i < 7; i++)
            {
                // Rows are shifted against each other by 0, 37, 74, then 111 % 105 = 6. Starting
                // at -1 fills the gap that the shift leaves on the left, and the last plot ends at
                // 735 or later.
                float left = i * plotWidth + row * 37 % plotWidth, right = left + plotWidth;
                // The lower edge stops at .86 of the row, which leaves a path of about 6 before
                // the next one.
                using var plot = Polygon(new(left, Edge(row, left)), new(right, Edge(row, right)), new(right + 8, Edge(row + .86f, right)), new(left + 8, Edge(row + .86f, left)));
                var chance = random.NextSingle();
                var isRice = random.Next(2) == 0;
                // The limit is .17, .42, .67 and .92 for steps 1 to 4. A plot with chance .5 lies
                // fallow at step 2 and bears a crop from step 3 on.
                if (chance > step * .25f - .08f)
                {
                    c.Fill(plot, new SKColor(0x40, 0x68, 0x48).Shade((chance - .5f) * .16f));
                    c.Line(plot, 1.2f, Palette.Sumi.Fade(.35f));
                    continue;
                }
                var crop = isRice ? new SKColor(0xdc, 0xb4, 0x5c) : new SKColor(0x8c, 0xb0, 0x54);
                c.Fill(plot, Down(Edge(row, left) - 8, Edge(row + 1, left), crop.Shade(.12f), crop));
                c.Within(plot, () =>
                {
                    // Plants stand 11 apart in columns that follow the slope of the row. The loops
                    // run a little past the slanted plot, and drawing within it trims the rest.
                    for (var x = left + 10; x < right + 8; x += 11)
                        for (var y = Edge(row, x) + 4; y < Edge(row + .9f, x); y += 7) c.Line(Svg(FormattableString.Invariant($"M{x - 2:0.0} {y:0.0}l3 4l3 -4")), 1.5f, crop.Shade(-.42f));
                });
                c.Line(plot, 1.8f, Palette.Sumi.Fade(.75f));
            }
    }

    private static void Castle(SKCanvas c, int step)
    {
        using var hill = Svg("M196 300Q276 232 360 226T524 300Q360 316 196 300Z");
        c.Fill(hill, Down(226, 306, new SKColor(0x5c, 0x80, 0x50), Grass));
        if (step == 1) Fort(c);
        // Step 1 has no wall, step 4 has three with feet at 298, 262 and 226 and half widths of
        // 142, 108 and 74. Lower terraces are drawn first, so a higher one stands in front of what
        // it overlaps.
        for (var tier = 1; tier < step; tier++) Wall(c, 298 - (tier - 1) * 36, 150 - (tier - 1) * 34 + (step - 2) * -4);
        // Set 30 above the foot of the highest wall: 268, 232 and 196 for steps 2 to 4. It grows
        // wider and gets one more level with each step.
        if (step > 1) Scenery.Keep(c, Middle, 300 - (step - 1) * 36 + 4, 62 + step * 12, step - 1, Tiles.Shade(-.1f), Palette.Washi, Palette.Sumi);
        foreach (var (x, y, size) in new[] { (205f, 306f, 76f), (248, 300, 54), (492, 302, 72), (536, 296, 62) })
            Scenery.Pine(c, x, y, size, new(0x34, 0x5c, 0x44), new(0x4a, 0x30, 0x24), (int)x);
    }

    /// <summary>A palisade with a watchtower: all that a young lord has.</summary>
    private static void Fort(SKCanvas c)
    {
        var wood = new SKColor(0x8c, 0x60, 0x3a);
        foreach (var x in new[] { 338f, 376 }) c.Cut(Box(x, 170, x + 6, 266), 1.6f, wood);
        c.Cut(Box(330, 172, 390, 196), 2, wood.Shade(.15f));
        c.Cut(Polygon(new(318, 172), new(336, 148), new(384, 148), new(402, 172)), 2, Thatch);
        House(c, 312, 262, 24, Thatch);
        House(c, 414, 264, 22, Thatch);
        // 25 stakes, 7 wide and 8 apart, in front of tower and huts. x % 3 runs through 1, 0, 2,
        // which gives neighbours three different shades.
        for (var x = 262f; x <= 456; x += 8) c.Cut(Polygon(new(x, 286), new(x, 262), new(x + 3.5f, 256), new(x + 7, 262), new(x + 7, 286)), 1.4f, wood.Shade(x % 3 * .06f));
    }

    /// <summary>A terrace of stone that carries a white wall with a tower at each end.</summary>
    private static void Wall(SKCanvas c, float foot, float half)
    {
        // foot is the y of the ground line and half the half width there. The stone is 22 high and
        // leans in by 9 at each side.
        using var stone = Polygon(new(Middle - half, foot), new(Middle - half + 9, foot - 22), new(Middle + half - 9, foot - 22), new(Middle + half, foot));
        c.Cut(stone, 2, new SKColor(0x84, 0x80, 0x78));
        c.Within(stone, () =>
        {
            // Three courses of 7.6 just cover the 22 of height. The middle one is shifted by 8,
            // half a stone, so that the joints do not line up.
            for (var row = 0; row < 3; row++)
                for (var x = Middle - half + row % 2 * 8; x < Middle + half; x += 16) c.Line(RoundRect(SKRect.Create(x, foot - 22 + row * 7.6f, 15, 7), 2), .9f, Palette.Sumi.Fade(.55f));
        });
        c.Cut(Box(Middle - half + 14, foot - 34, Middle + half - 14, foot - 22), 1.6f, Palette.Washi);
        c.Cut(Box(Middle - half + 10, foot - 40, Middle + half - 10, foot - 33), 1.6f, Tiles);
        foreach (var side in new[] { -1, 1 }) House(c, Middle + side * (half - 16), foot - 21, 17, Tiles);
    }

    private static void City(SKCanvas c, int step)
    {
        using var way = Polygon(new(342, 322), new(378, 322), new(396, 438), new(324, 438));
        c.Fill(way, Down(322, 438, new SKColor(0xb0, 0xa4, 0x68, 150), new SKColor(0xdc, 0xc4, 0x80)));
        var random = new Random(11);
        // Holds all plots from the farthest row to the nearest. Order tells when a plot is built:
        // i * 2 puts those by the way first, and a random 0 to 2 mixes neighbours.
        var plots = new List<(float X, float Foot, float Size, SKColor Roof, float Order)>();
        // On the right, row * 2 / 3 in whole numbers takes away 0, 0, 1 and 2 houses. That makes
        // 16 plots on the left and 13 on the right.
        foreach (var (row, (foot, size, count)) in new[] { (330f, 18f, 3), (356, 20, 4), (381, 22, 4), (408, 24, 5) }.Index())
            foreach (var side in new[] { -1, 1 })
                for (var i = 0; i < count - (side > 0 ? row * 2 / 3 : 0); i++)
                    plots.Add((Middle + side * (56 + row * 3 + i * size * 2.3f + row % 2 * 9), foot, size, random.Next(5) switch { 0 => Brick, 1 or 2 => Thatch, _ => Tiles }, i * 2 + random.Next(3)));
        // Of 29 plots, 4, 9, 17 and 29 are built at steps 1 to 4. Plots and order are the same
        // each time, so each step keeps the houses of the one before.
        var built = plots.OrderBy(plot => plot.Order).Take(plots.Count * (step * step + 2) / (Steps * Steps + 2)).ToHashSet();
        // Goes through plots and not through the sorted list, so far rows are drawn first and
        // nearer houses stand in front of them.
        foreach (var plot in plots.Where(built.Contains)) House(c, plot.X, plot.Foot, plot.Size, plot.Roof);
        if (step == 1) return;
        var red = new SKColor(0xc0, 0x34, 0x28);
        foreach (var x in new[] { 326f, 386 }) c.Cut(Polygon(new(x + 2, 352), new(x + 10, 352), new(x + 11, 438), new(x, 438)), 2, red);
        c.Cut(Box(320, 366, 402, 373), 2, red);
        c.Cut(Svg("M308 342Q360 350 414 342L410 354Q360 360 312 354Z"), 2, red.Shade(.1f));
    }

    /// <summary>
    /// x is the middle, foot the ground line, and all else is a share of w: with w = 20 the roof is
    /// 44 wide and its ridge 28 above the ground. The roof starts at .68, a little below the top of
    /// the wall at .72, so no gap shows.
    /// </summary>
    private static void House(SKCanvas c, float x, float foot, float w, SKColor roof)
    {
        c.Cut(Box(x - w * .88f, foot - w * .72f, x + w * .88f, foot), 1.8f, Palette.Washi);
        c.Fill(Box(x - w * .72f, foot - w * .54f, x - w * .42f, foot), new SKColor(0x5c, 0x3c, 0x2c));
        foreach (var at in new[] { -.2f, .18f, .56f }) c.Fill(Box(x + w * at - w * .12f, foot - w * .5f, x + w * at + w * .14f, foot - w * .2f), new SKColor(0xf0, 0xb4, 0x48));
        using var tiles = Polygon(new(x - w * 1.1f, foot - w * .68f), new(x - w * .84f, foot - w * 1.4f), new(x + w * .84f, foot - w * 1.4f), new(x + w * 1.1f, foot - w * .68f));
        c.Cut(tiles, 2, Down(foot - w * 1.4f, foot - w * .6f, roof.Shade(.12f), roof.Shade(-.12f)));
        c.Within(tiles, () =>
        {
            // Lines go from the ridge, .84 wide, to the eaves, 1.1 wide, and so spread with the
            // slanted sides of the roof.
            for (var at = -1f; at <= 1; at += .2f) c.Line(Build(b => { b.MoveTo(x + at * w * .84f, foot - w * 1.4f); b.LineTo(x + at * w * 1.1f, foot - w * .68f); }), 1, Palette.Sumi.Fade(.45f));
        });
    }
}
