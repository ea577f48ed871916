/*
 * Draws the battle interface: name plates, weather and phase discs, turn order, formations,
 * banners, arrows, reach grids and terrain. Make gathers ten sheets, eight from methods here and
 * one each from BoardSheet and HudSheet. The methods bind picture names and sizes to lambdas that
 * do the painting, and lambdas made in loops hold values of their own round, so they paint the
 * right picture even if run later. Most round icons are a Badges.Disc with a sign on top.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config;

namespace Art.Sheets;

/// <summary>Everything on and around the board but the units: plates, banners, weather, order, formations, arrows.</summary>
static class BattleSheets
{
    /// <summary>
    /// Taking both colours from BoardSheet keeps plates, order frames and arrows in step with the
    /// board. Blue also stands for moving and strategy, Red for attack and combat.
    /// </summary>
    private static readonly SKColor Blue = BoardSheet.Mine, Red = BoardSheet.His;

    public static IEnumerable<Sheet> Make() => [Hud(), Order(), OrderNumbers(), Formations(), Banners(), Arrows(), Ranges(), Ground(), BoardSheet.Make(), HudSheet.Make()];

    /// <summary>
    /// Scaling x by -1 about half the width flips a plate: at 276 wide, x becomes 276 - x. One
    /// drawing thus serves both sides, and the pivot, 138 or 165, has to follow the width given in
    /// the same entry.
    /// </summary>
    private static Sheet Hud() => new Sheet("Battle/battle")
        .Add("battle_part_nameA02", 276, 64, c => HudSheet.Plate(c, Blue))
        .Add("battle_part_nameB01", 276, 64, c => { c.Scale(-1, 1, 138, 0); HudSheet.Plate(c, Red); })
        .Add("simple_status_01", 330, 132, c => { c.Scale(-1, 1, 165, 0); HudSheet.Forecast(c, Red); })
        .Add("simple_status_02", 330, 132, c => HudSheet.Forecast(c, Blue))
        .Add("battle-part_weather-text01", 56, 56, c => TimeOfDay(c, "朝", new(0xd8, 0x7a, 0x3c)))
        .Add("battle-part_weather-text02", 56, 56, c => TimeOfDay(c, "昼", new(0x3c, 0x84, 0xa8)))
        .Add("battle-part_weather-text03", 56, 56, c => TimeOfDay(c, "夜", new(0x2c, 0x2a, 0x58)))
        .Add("battle_part_sunny", 88, 88, c => Weather(c, Sun))
        .Add("battle_part_sunny night", 88, 88, c => Weather(c, Moon))
        .Add("battle_part_clouding", 88, 88, c => Weather(c, cc => Clouds(cc, new(0xc8, 0xcc, 0xcc))))
        .Add("battle_part_rain", 88, 88, c => Weather(c, Rain))
        .Add("battle_part_thunder", 88, 88, c => Weather(c, Thunder))
        .Add("battle_part_mist", 88, 88, c => Weather(c, Mist))
        .Add("morale", 88, 88, Morale)
        .Add("phase_strategy", 120, 120, c => Phase(c, "戦略", Blue))
        .Add("phase_combat", 120, 120, c => Phase(c, "戦闘", Red))
        .Add("cell_red", 128, 128, c => Cell(c, new(0xf0, 0x3c, 0x28, 96), new(0xff, 0xb4, 0x9c, 230), 4), new Slice(20))
        .Add("surprise", 96, 96, Surprise);

    private static void TimeOfDay(SKCanvas c, string word, SKColor colour)
    {
        Badges.Disc(c, 56, colour);
        using var letter = Lettering(word, Fonts.Brush, 38, 28, 28);
        c.Line(letter, 3.4f, Palette.Sumi.Fade(.8f));
        c.Fill(letter, Palette.Washi.Shade(.4f));
    }

    private static void Weather(SKCanvas c, Action<SKCanvas> sign)
    {
        Badges.Disc(c, 88, new(0x2c, 0x3a, 0x4a));
        // At 88 the disc's coloured face has a radius of 35.84 and its gold one of 40.24. Clipping
        // at 37 lets the scene cover the whole face and still leaves about 3 of the gold as a rim.
        using var inside = Circle(44, 44, 37);
        c.Within(inside, () => sign(c));
    }

    /// <summary>
    /// Fills the whole 88 by 88 square and leaves the round shape to the clip in Weather. It covers
    /// whatever was painted before, so a scene has to start with it.
    /// </summary>
    private static void Sky(SKCanvas c, SKColor top, SKColor bottom) => c.Fill(SKRect.Create(88, 88), Down(6, 82, top, bottom));

    private static void Sun(SKCanvas c)
    {
        Sky(c, new(0x5c, 0xa4, 0xc8), new(0xf2, 0xdc, 0xa8));
        c.Cut(Mon.Turned(14, Polygon(new(-4, -24), new(0, -33), new(4, -24))).Moved(SKMatrix.CreateTranslation(44, 44)), 1.6f, Palette.PaleGold);
        c.Cut(Circle(44, 44, 18), 2.4f, new SKColor(0xd8, 0x3c, 0x24));
    }

    private static void Moon(SKCanvas c)
    {
        Sky(c, new(0x12, 0x16, 0x34), new(0x38, 0x3c, 0x6c));
        // The long outer arc has a radius of 25 and the way back one of 21, which hollows the disc
        // into a crescent.
        c.Cut(Svg("M52 20A25 25 0 1 0 68 56A21 21 0 0 1 52 20Z"), 2.4f, Palette.PaleGold);
        foreach (var (x, y) in new[] { (64f, 30f), (22f, 26f), (70f, 44f) }) c.Fill(Circle(x, y, 1.8f), SKColors.White);
    }

    private static void Clouds(SKCanvas c, SKColor colour)
    {
        Sky(c, new(0x74, 0x84, 0x90), new(0xb4, 0xb8, 0xb4));
        c.Cut(Svg("M8 52Q8 42 20 42Q22 26 40 28Q52 16 64 30Q80 30 80 44Q86 54 74 56H20Q10 58 8 52Z"), 2.6f, colour);
        c.Line(Svg("M28 46Q30 36 40 38 M50 44Q54 34 64 38"), 2, Palette.Sumi.Fade(.6f));
    }

    private static void Rain(SKCanvas c)
    {
        // Clouds paints the sky too, so it has to come before the streaks.
        Clouds(c, new(0x84, 0x92, 0xa0));
        // Nine streaks start at 14, 23 and so on up to 86, each falling 24 while drifting 8 to the
        // left. Whole numbers keep the path text free of decimal separators.
        for (var x = 14; x < 90; x += 9) c.Line(Svg($"M{x} 58L{x - 8} 82"), 2.4f, new SKColor(0xd8, 0xec, 0xf8));
    }

    private static void Thunder(SKCanvas c)
    {
        Clouds(c, new(0x54, 0x54, 0x68));
        // The bolt starts at 38, inside the cloud, and is painted over it, so it seems to break
        // out of its front.
        c.Cut(Svg("M48 38L30 62H42L36 84L60 54H47L56 38Z"), 2.6f, new SKColor(0xff, 0xdc, 0x4c));
    }

    private static void Mist(SKCanvas c)
    {
        Sky(c, new(0x74, 0x88, 0x8c), new(0xc8, 0xd0, 0xc8));
        for (var i = 0; i < 5; i++) c.Fill(RoundRect(SKRect.Create(i % 2 * 14 + 4, 16 + i * 12, 66, 8), 4), SKColors.White.Fade(.85f));
    }

    private static void Morale(SKCanvas c)
    {
        Badges.Disc(c, 88, new(0x8c, 0x24, 0x1c));
        using var flame = Svg("M44 76C22 76 16 56 24 42C28 48 30 50 34 50C28 34 38 24 44 12C46 26 60 32 58 50C62 48 64 44 64 40C74 56 66 76 44 76Z");
        // The gradient spans 12 to 76, the top and bottom of the flame, so its full run of colours
        // falls on the shape.
        c.Cut(flame, 2.6f, Down(12, 76, new SKColor(0xff, 0xe8, 0xa0), new SKColor(0xf0, 0x8c, 0x24), new SKColor(0xd0, 0x34, 0x1c)));
    }

    private static void Phase(SKCanvas c, string word, SKColor colour)
    {
        Badges.Disc(c, 120, colour);
        Title.Gild(c, word, 60, 60, 50, Palette.Sumi, 88);
    }

    private static void Cell(SKCanvas c, SKColor fill, SKColor edge, float width)
    {
        using var body = RoundRect(new(4, 4, 124, 124), 5);
        c.Fill(body, fill);
        // A width of 0 leaves the bare fill, one up to 2 adds a plain edge, and one above 2 also
        // lays a fainter, wider line beneath. For cell_red, with 4, that is a line of 8 under one
        // of 4.
        if (width == 0) return;
        if (width > 2) c.Line(body, width + 4, edge.Fade(.4f), 3);
        c.Line(body, width, edge);
    }

    private static void Surprise(SKCanvas c)
    {
        // The points lie 15 degrees apart, clockwise from the top, and alternate between radius 45
        // and 30, which gives twelve spikes. The first is at 48, 3.
        using var burst = Polygon([.. Enumerable.Range(0, 24).Select(i => { float a = i * MathF.PI / 12, r = i % 2 == 0 ? 45 : 30; return new SKPoint(48 + MathF.Sin(a) * r, 48 - MathF.Cos(a) * r); })]);
        c.Cut(burst, 3, new SKColor(0xff, 0xd8, 0x40));
        // The dot is an arc that ends .1 beside its start, because SVG drops an arc whose ends
        // coincide.
        c.Cut(Svg("M41 20H56L52 56H45Z M48.5 61a6 6 0 1 0 .1 0Z"), 3, Red);
    }

    private static Sheet Order() => new Sheet("Battle/order")
        .Add("order_blue", 60, 60, c => Square(c, Blue))
        .Add("order_red", 60, 60, c => Square(c, Red))
        .Add("order_unknown", 51, 51, c =>
        {
            c.Fill(SKRect.Create(51, 51), Stuff.BlackLacquer);
            Title.Write(c, "？", 25, 26, 40, Palette.Washi, Palette.Sumi);
        });

    private static void Square(SKCanvas c, SKColor colour)
    {
        // A stroke of 7 centred 3.5 from the edge fills the outer 0 to 7; the colour then covers 1
        // to 6 and the gold .7 to 2.3. The middle stays transparent.
        using var frame = RoundRect(new(3.5f, 3.5f, 56.5f, 56.5f), 4);
        c.Line(frame, 7, Palette.Sumi);
        c.Line(frame, 5, colour.Shade(.15f));
        c.Line(RoundRect(new(1.5f, 1.5f, 58.5f, 58.5f), 5), 1.6f, Stuff.GoldLeaf);
    }

    private static Sheet OrderNumbers()
    {
        var sheet = new Sheet("Battle/battle_order");
        foreach (var (name, colour) in new[] { ("player", Blue), ("enemy", Red), ("end", new SKColor(0x6c, 0x66, 0x60)) })
            for (var n = 1; n <= 12; n++)
            {
                // The loop has a single n for all its rounds, so a lambda reading n afterwards
                // would find 13; text is fresh in each round. The picture name is formed at once
                // and padded, as in player01, while the disc shows a plain 1.
                var text = $"{n}";
                sheet.Add($"battle_part_order_{name}{n:D2}", 46, 46, c =>
                {
                    Badges.Disc(c, 46, colour);
                    using var digit = Lettering(text, Fonts.Print, 32, 23, 23, 27);
                    c.Line(digit, 4.5f, Palette.Sumi);
                    c.Line(digit, 1.4f, Palette.Washi);
                    c.Fill(digit, name == "end" ? new(0xc8, 0xc0, 0xb4) : SKColors.White);
                });
            }
        return sheet;
    }

    /// <summary>The four formations as an officer would lay them out with stones.</summary>
    private static Sheet Formations()
    {
        (string Letter, string Name, SKColor Colour, (float X, float Y)[] Stones)[] all =
        [
            ("A", "鶴翼の陣", new(0x2c, 0x6c, 0x54), [(-30, -20), (-20, -6), (-10, 8), (0, 20), (10, 8), (20, -6), (30, -20)]),
            ("B", "魚鱗の陣", new(0xa2, 0x2a, 0x20), [(0, -24), (-12, -9), (12, -9), (-24, 6), (0, 6), (24, 6), (-12, 21), (12, 21)]),
            ("C", "雁行の陣", new(0xa8, 0x74, 0x1c), [(-26, -22), (-15, -12), (-4, -2), (7, 8), (18, 18), (-22, 2), (-10, 14)]),
            ("D", "方円の陣", new(0x2a, 0x4e, 0x86), [(0, -26), (19, -18), (26, 0), (19, 18), (0, 26), (-19, 18), (-26, 0), (-19, -18), (0, 0)]),
        ];
        var sheet = new Sheet("Battle/battle_jinkei").Add("form_unk_icon", 104, 104, c =>
        {
            Badges.Disc(c, 104, new(0x4c, 0x44, 0x40));
            Title.Write(c, "陣", 52, 52, 60, Palette.Washi, Palette.Sumi);
        });
        foreach (var (letter, name, colour, stones) in all)
        {
            sheet.Add($"form{letter}_icon", 104, 104, c =>
            {
                Badges.Disc(c, 104, colour);
                // Stones are offsets from the centre at 52, with y pointing down. The farthest,
                // -30, -20, lies about 36 out and with its radius of 6.4 reaches 42.5, just inside
                // the disc's coloured face of 42.72. A wider layout would run onto the gold rim.
                foreach (var (x, y) in stones) c.Cut(Circle(52 + x, 52 + y, 6.4f), 2.2f, Palette.Washi.Shade(.5f));
            });
            sheet.Add($"form{letter}_name", 680, 180, c => Title.Gild(c, name, 340, 90, 156, Palette.Sumi, 640));
        }
        return sheet;
    }

    private static Sheet Banners()
    {
        var sheet = new Sheet("Battle/nobori");
        // The number goes only into the picture name; the letter picks the cloth and the colour of
        // the mark. Changing a pair changes which flag is found under that number.
        foreach (var (n, colour) in new[] { (1, 'R'), (2, 'U'), (3, 'G'), (4, 'B'), (5, 'Y') })
            sheet.Add($"nobori{n:D2}", 84, 190, c =>
            {
                c.Line(Svg("M12 186V10 M8 12H74"), 5, Palette.Sumi);
                c.Line(Svg("M12 186V10 M8 12H74"), 2.4f, new SKColor(0x9c, 0x74, 0x44));
                using var flag = Svg("M16 14H72C78 50 66 80 74 134C60 128 44 142 18 134C22 90 12 60 16 14Z");
                c.Cut(flag, 3, Cloth.Of(colour, .7f));
                c.Fill(flag, Across(16, 74, SKColors.White.Fade(.2f), SKColors.Transparent, Palette.Sumi.Fade(.4f)));
                c.Fill(Circle(44, 56, 23), Palette.Washi);
                Mon.Draw(c, Mon.Kind.Tomoe, 44, 56, 18, Cloth.Ground(colour).Shade(-.2f));
            });
        return sheet;
    }

    /// <summary>Arrows over one, two and three cells, pointing right; each with its running light and its outline.</summary>
    private static Sheet Arrows()
    {
        var sheet = new Sheet("sp/battle");
        for (var range = 1; range <= 3; range++)
        {
            int width = range * 128;
            // Only the shaft grows with the range, while the head keeps its length of 53. The tip
            // lies at 123 for range 1 and at 379 for range 3.
            using var shape = Svg($"M6 30H{width - 58}V8L{width - 5} 48L{width - 58} 88V66H6L20 48Z");
            // The path is disposed at the end of each round, so the lambdas keep it as text and
            // parse it anew when they paint.
            var arrow = shape.ToSvgPathData();
            foreach (var (name, colour) in new[] { ("move", Blue.Shade(.12f)), ("attack", Red.Shade(.08f)) })
                sheet.Add($"{name}_arrow_{range:D2}", width, 96, c => c.Fill(Svg(arrow), Across(0, width, colour.Fade(.55f), colour.Fade(.95f))))
                    .Add($"{name}_arrow_{range:D2}light", width, 96, c => c.Within(Svg(arrow), () => Lights(c, width, colour.Shade(.6f))));
            // This stands outside the inner loop because moving and attacking share one outline
            // per range.
            sheet.Add($"arrow_{range:D2}line", width, 96, c => { c.Line(Svg(arrow), 6, Palette.Sumi); c.Line(Svg(arrow), 3, Palette.PaleGold); });
        }
        return sheet;
    }

    private static void Lights(SKCanvas c, int width, SKColor colour)
    {
        // The chevrons repeat every 64 and each arrow's width is a multiple of 128, so the pattern
        // meets itself at both ends. The clip set by the caller trims them to the arrow.
        for (var x = -64; x < width; x += 64) c.Fill(Svg($"M{x + 10} 4L{x + 44} 48L{x + 10} 92H{x + 32}L{x + 64} 48L{x + 32} 4Z"), Across(x, x + 64, colour.Fade(.1f), colour.Fade(.8f)));
    }

    /// <summary>Which cells a unit type can reach, drawn on a five by five grid.</summary>
    private static Sheet Ranges()
    {
        static void Grid(SKCanvas c, CharacterType unit)
        {
            c.Fill(RoundRect(new(2, 2, 110, 110), 6), Stuff.BlackLacquer);
            // Offsets count from the unit in the middle. Cells of 18.5 step by 20.5, so the first
            // starts at 5.5 and the last ends at 106, inside the plate.
            for (var x = -2; x <= 2; x++)
                for (var y = -2; y <= 2; y++)
                {
                    using var cell = RoundRect(SKRect.Create(46.5f + x * 20.5f, 46.5f + y * 20.5f, 18.5f, 18.5f), 2.5f);
                    // The unit's own cell is tested first and stays gold whatever Moves answers.
                    c.Fill(cell, x == 0 && y == 0 ? Palette.PaleGold : UnitReach.Moves(unit, x, y) ? new SKColor(0x3c, 0x84, 0xd0) : new(0x4a, 0x40, 0x3a));
                    // The cross is tested apart from the colour, so one cell can show both that it
                    // can be entered and that it can be struck.
                    if (UnitReach.Strikes(unit, x, y)) c.Line(Svg("M-4.5 -4.5L4.5 4.5M-4.5 4.5L4.5 -4.5").Moved(SKMatrix.CreateTranslation(55.7f + x * 20.5f, 55.7f + y * 20.5f)), 3, new SKColor(0xff, 0x6c, 0x50));
                }
            c.Line(RoundRect(new(2, 2, 110, 110), 6), 2, Stuff.GoldLeaf);
        }
        return new Sheet("sp/common")
            .Add("move_normal", 112, 112, c => Grid(c, CharacterType.ASHIGARU))
            .Add("move_equestrian", 112, 112, c => Grid(c, CharacterType.KIHEI))
            .Add("move_bow", 112, 112, c => Grid(c, CharacterType.YUMISYU))
            .Add("move_gun", 112, 112, c => Grid(c, CharacterType.TEPPOU));
    }

    private static Sheet Ground()
    {
        var sheet = new Sheet("Battle/terrain");
        // The length of the name is handed to the drawing as its second argument: a name of four
        // letters passes 4. Renaming a kind can therefore change what its drawing receives.
        foreach (var (name, draw) in Terrain.Kinds)
            sheet.Add($"terrain_{name}", Terrain.Size, Terrain.Size, c => { draw(c, name.Length); Scenery.Printed(c, SKRect.Create(Terrain.Size, Terrain.Size)); });
        return sheet;
    }
}
