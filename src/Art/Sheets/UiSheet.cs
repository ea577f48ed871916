/*
 * Builds the sheet named ui: Make lists the pictures by key and size and gives Add a drawer for
 * each, which paints on the canvas it is handed. The drawers keep no state between them; they take
 * colours from Palette, surfaces from Stuff and shapes from Drawing. They paint from back to
 * front, as Knob does with shadow, gold, face and crest, so the order of calls inside a drawer
 * decides what stays visible.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What every window of the game is built from: lacquer frames, paper, cords and seals.</summary>
static class UiSheet
{
    /// <summary>
    /// The size stands both here and in the drawers: Framed and PaperSlip take it as arguments,
    /// while Button, Tab and Window hold it as fixed numbers. Change one and the other must follow;
    /// Button paints to x = 238 and y = 75 of its 240 by 80.
    /// </summary>
    public static Sheet Make() => new Sheet("ui")
        .Add("paper", 512, 512, c => c.Fill(SKRect.Create(512, 512), Stuff.Paper))
        .Add("panel", 700, 400, c => Framed(c, 700, 400, Stuff.Paper), new Slice(40))
        .Add("panel_paper", 700, 400, c => PaperSlip(c, 700, 400), new Slice(36))
        .Add("panel_dark", 700, 400, c => Framed(c, 700, 400, Stuff.BlackLacquer), new Slice(40))
        .Add("button", 240, 80, c => Button(c, new(0x3a, 0x2d, 0x27)), new Slice(24))
        .Add("button_red", 240, 80, c => Button(c, Palette.Vermilion), new Slice(24))
        .Add("dialog", 624, 430, Window, new Slice(60))
        .Add("button_blue", 240, 80, c => Button(c, new(0x27, 0x4b, 0x7c)), new Slice(24))
        .Add("tab", 160, 64, c => Tab(c, selected: false), new Slice(24, 24, 24, 12))
        .Add("tab_selected", 160, 64, c => Tab(c, selected: true), new Slice(24, 24, 24, 12))
        .Add("text_field", 120, 64, TextField, new Slice(18))
        .Add("slider_knob", 56, 56, Knob)
        .Add("badge", 44, 44, Badge)
        .Add("arrow_left", 64, 80, c => Arrow(c, left: true))
        .Add("arrow_right", 64, 80, c => Arrow(c, left: false))
        .Add("close", 64, 64, Close)
        .Add("cursor", 96, 96, Cursor, new Slice(40))
        .Add("ring", 128, 128, Ring)
        .Add("glow", 128, 128, c => c.Fill(SKRect.Create(128, 128), Round(64, 64, 64, Palette.PaleGold, Palette.PaleGold.Fade(.45f), Palette.PaleGold.Fade(0))))
        .Add("shadow", 96, 96, c => c.Fill(RoundRect(new(24, 24, 72, 72), 8), Palette.Sumi.Fade(.75f), 9), new Slice(40))
        .Add("loading", 160, 160, Tomoe)
        .Add("seal", 96, 96, Seal)
        .Add("plate", 240, 56, Plate, new Slice(48, 24))
        .Add("ribbon", 320, 72, Ribbon, new Slice(70, 34));

    /// <summary>Black lacquer with a gold hairline and metal on the corners.</summary>
    private static void Framed(SKCanvas c, float width, float height, SKShader inside)
    {
        var outer = SKRect.Create(3, 3, width - 6, height - 6);
        using var shape = RoundRect(outer, 7);
        c.Fill(shape, Palette.Sumi.Fade(.6f), 2.2f);
        c.Fill(shape, Stuff.BlackLacquer);
        using var sheen = RoundRect(SKRect.Inflate(outer, -2, -2), 6);
        c.Line(sheen, 1.4f, Down(0, height, new SKColor(255, 235, 210, 110), new SKColor(255, 235, 210, 14)));
        var field = SKRect.Inflate(outer, -11, -11);
        using var window = RoundRect(field, 3);
        c.Fill(window, inside);
        // The line is centred on the window's edge and Within keeps it inside, so the inner 4.5 of
        // its 9 units remain, as a shadow of the frame on the field. The gold line comes after, to
        // lie above it.
        c.Within(window, () => c.Line(window, 9, Palette.Sumi.Fade(.35f), 3.5f));
        c.Line(window, 2.2f, Stuff.GoldLeaf);
        using var hairline = RoundRect(SKRect.Inflate(field, -6, -6), 2);
        c.Line(hairline, 1, Palette.Gold.Fade(.55f));
        using var fitting = Svg("M0 0H30L26 5C18 5 14 8 12 12C8 14 5 18 5 26L0 30Z M9 9m-2.6 0a2.6 2.6 0 1 0 5.2 0a2.6 2.6 0 1 0 -5.2 0");
        // Even-odd makes the small circle at 9, 9 a hole in the fitting, whichever way its outline
        // runs.
        fitting.FillType = SKPathFillType.EvenOdd;
        foreach (var (x, y) in new[] { (1, 1), (-1, 1), (-1, -1), (1, -1) })
        {
            using var _ = new SKAutoCanvasRestore(c);
            // Mirrors about the middle before the shift, so that the 3.5 units count inwards from
            // whichever corner is drawn: with x = -1 and a width of 700 the fitting's own corner
            // falls on 696.5. The restore at the end of each pass keeps the mirrors from adding
            // up.
            c.Scale(x, y, width / 2, height / 2);
            c.Translate(3.5f, 3.5f);
            c.Line(fitting, 2, Palette.Sumi.Fade(.7f), 1);
            c.Fill(fitting, Stuff.GoldLeaf);
            c.Line(fitting, .8f, Palette.DarkGold);
        }
    }

    /// <summary>The window of a question: a sheet of paper on a board of black lacquer.</summary>
    private static void Window(SKCanvas c)
    {
        var body = new SKRect(2, 2, 622, 425);
        Board.Gilded(c, body, Stuff.BlackLacquer, 2.4f, 18);
        c.Fill(Board.Inner(body, 11, 18), Stuff.GoldLeaf);
        using var paper = Board.Inner(body, 13.4f, 18);
        c.Fill(paper, Stuff.Paper);
        c.Within(paper, () => c.Line(paper, 10, new SKColor(0x9c, 0x73, 0x3a, 110), 5));
    }

    private static void PaperSlip(SKCanvas c, float width, float height)
    {
        var noise = new Noise(9, 512);
        var points = new List<SKPoint>();
        // Adds the points of one side, 2.4 apart, without the end point, which the next side adds
        // as its start. The length is the sum of both distances, which is the true length only for
        // level or upright sides.
        void Edge(float x0, float y0, float x1, float y1)
        {
            var length = Math.Abs(x1 - x0) + Math.Abs(y1 - y0);
            for (var at = 0f; at < length; at += 2.4f)
            {
                // The noise is read from another start for each side, at 14, 700, 1086 and 400
                // across for a slip of 700 by 400. The same offset goes to x and y: across the
                // side it makes the edge ragged, along it it shifts the spacing of the points.
                float t = at / length, off = (noise.At(x0 + at + y0, y1 + at * .64f, 64, 3) - .5f) * 5;
                points.Add(new(x0 + (x1 - x0) * t + off, y0 + (y1 - y0) * t + off));
            }
        }
        var (right, bottom) = (width - 7, height - 7);
        Edge(7, 7, right, 7); Edge(right, 7, right, bottom); Edge(right, bottom, 7, bottom); Edge(7, bottom, 7, 7);
        using var slip = Polygon(points.ToArray());
        c.Save();
        c.Translate(0, 2);
        c.Fill(slip, Palette.Sumi.Fade(.55f), 2.4f);
        c.Restore();
        c.Fill(slip, Stuff.Paper);
        c.Within(slip, () => c.Line(slip, 9, new SKColor(0x9c, 0x73, 0x3a, 90), 5));
        using var rule = RoundRect(new(16, 16, width - 16, height - 16), 1);
        c.Line(rule, 1.2f, Palette.Sumi.Fade(.45f));
    }

    private static void Button(SKCanvas c, SKColor colour)
    {
        var body = new SKRect(2, 1, 238, 75);
        Board.Gilded(c, body, Down(4, 72, colour.Shade(.05f), colour.Shade(-.16f)));
        c.Fill(Board.Inner(body, 5.4f), Stuff.PrintGrain);
        Board.Hairline(c, body, 10, Palette.PaleGold.Fade(.6f));
    }

    /// <summary>Chosen is paper, not chosen is black lacquer.</summary>
    private static void Tab(SKCanvas c, bool selected)
    {
        // The three outlines run down to 64, the foot of the picture, so the tab has a rim on top
        // and sides and none below: at the left, ink from 1, gold from 2 and the face from 5.
        using var edge = Svg("M1 64V12L12 1H148L159 12V64Z");
        using var face = Svg("M5 64V13.5L13.5 5H146.5L155 13.5V64Z");
        c.Fill(edge, Palette.Sumi);
        c.Fill(Svg("M2 64V12.5L12.5 2H147.5L158 12.5V64Z"), Stuff.GoldLeaf);
        c.Fill(face, selected ? Stuff.Paper : Stuff.BlackLacquer);
        if (selected) c.Fill(new SKRect(15, 8, 145, 13), Palette.Vermilion);
        else c.Fill(face, Down(0, 64, new SKColor(0x5a, 0x40, 0x38, 130), new SKColor(0x2a, 0x18, 0x16, 60)));
    }

    private static void TextField(SKCanvas c)
    {
        using var body = RoundRect(new(2, 2, 118, 62), 5);
        c.Fill(body, Stuff.Paper);
        c.Within(body, () => c.Line(body, 10, Palette.Sumi.Fade(.5f), 4));
        c.Line(body, 2.4f, Palette.Sumi.Mix(Palette.Gold, .25f));
    }

    private static void Knob(SKCanvas c)
    {
        c.Fill(Circle(28, 30, 23), Palette.Sumi.Fade(.7f), 2.5f);
        c.Fill(Circle(28, 27, 24), Stuff.GoldLeaf);
        c.Fill(Circle(28, 27, 20), Round(22, 18, 34, new SKColor(0x5a, 0x40, 0x38), Palette.Sumi));
        Mon.Draw(c, Mon.Kind.Plum, 28, 27, 13, Palette.PaleGold);
    }

    private static void Badge(SKCanvas c)
    {
        c.Fill(Circle(22, 23.5f, 19), Palette.Sumi.Fade(.7f), 2);
        c.Fill(Circle(22, 22, 19.5f), Stuff.GoldLeaf);
        c.Fill(Circle(22, 22, 17), Round(17, 14, 26, Palette.Vermilion.Shade(.35f), Palette.Vermilion, Palette.Vermilion.Shade(-.25f)));
    }

    private static void Arrow(SKCanvas c, bool left)
    {
        // The head is drawn pointing right; mirroring about x = 32, the middle of the picture,
        // takes its tip from 54 to 10.
        if (left) c.Scale(-1, 1, 32, 40);
        using var head = Svg("M14 8Q38 24 54 40Q38 56 14 72Q24 54 26 40Q24 26 14 8Z");
        c.Fill(head, Palette.Sumi.Fade(.75f), 3);
        c.Fill(head, Stuff.GoldLeaf);
        c.Line(head, 2.4f, Palette.Sumi);
    }

    private static void Close(SKCanvas c)
    {
        c.Fill(Circle(32, 34, 27), Palette.Sumi.Fade(.7f), 2.5f);
        c.Fill(Circle(32, 32, 28), Stuff.GoldLeaf);
        c.Fill(Circle(32, 32, 25), Stuff.BlackLacquer);
        foreach (var line in new[] { "M19 20Q31 31 45 45", "M45 19Q33 31 20 45" })
            c.Fill(Brush.Taper(Svg(line), 7, .5f, .3f), Palette.Washi);
    }

    /// <summary>Four corners that close around what is chosen: light with a dark rim, to be seen on gold, paper and red.</summary>
    private static void Cursor(SKCanvas c)
    {
        using var corner = Svg("M6 38V14Q6 6 14 6H38L31 15H19Q15 15 15 19V31Z");
        for (var i = 0; i < 4; i++)
        {
            using var _ = new SKAutoCanvasRestore(c);
            // Turning about the centre of a square picture brings the one corner drawn at the top
            // left to the other three: the point 6, 38 goes to 58, 6 on the second pass.
            c.RotateDegrees(i * 90, 48, 48);
            c.Line(corner, 8, Palette.Sumi);
            c.Fill(corner, SKColors.White);
        }
    }

    /// <summary>One turn of a loaded brush.</summary>
    private static void Ring(SKCanvas c)
    {
        // The arc starts 10 degrees left of the top and runs clockwise through 338, which leaves a
        // gap of 22 at the upper left between the stroke's end and its start.
        using var turn = Build(b => b.AddArc(new(18, 18, 110, 110), -100, 338));
        Brush.Stroke(c, turn, 15, SKColors.White, 4, .75f);
    }

    /// <summary>Three commas chasing each other, the mark of the war drum.</summary>
    private static void Tomoe(SKCanvas c)
    {
        c.Fill(Circle(80, 80, 74), Stuff.GoldLeaf);
        c.Fill(Circle(80, 80, 69), Stuff.BlackLacquer);
        Mon.Draw(c, Mon.Kind.Tomoe, 80, 80, 60, Palette.PaleGold);
    }

    public static void Seal(SKCanvas c)
    {
        using var body = RoundRect(new(6, 6, 90, 90), 9);
        using var text = Build(b =>
        {
            // Right column first, then the left, each from top to bottom, as upright writing is
            // read; gathered in one path, the four are filled at once.
            foreach (var (glyph, x, y) in new[] { ("五", 68, 28), ("陣", 68, 67), ("采", 29, 28), ("配", 29, 67) })
                b.AddPath(Lettering(glyph, Fonts.Brush, 42, x, y, 34));
        });
        c.Fill(body, Palette.Vermilion);
        c.Fill(text, Palette.Washi);
        using var bare = RoundRect(new(10, 10, 86, 86), 6);
        c.Line(bare, 1.2f, Palette.Washi.Fade(.8f));
        // Comes last so that the specks fall on the letters and the rule as well; Within keeps
        // them on the seal.
        c.Within(body, () => Brush.Splash(c, 48, 48, 60, 160, Palette.Vermilion.Shade(-.2f).Fade(.6f), 8));
    }

    private static void Plate(SKCanvas c)
    {
        using var shape = Svg("M22 3H218Q222 16 237 28Q222 40 218 53H22Q18 40 3 28Q18 16 22 3Z");
        c.Fill(shape, Palette.Sumi.Fade(.6f), 2);
        c.Fill(shape, Stuff.BlackLacquer);
        c.Fill(shape, Down(3, 53, SKColors.White.Fade(.2f), SKColors.White.Fade(0)));
        c.Line(shape, 2.2f, Stuff.GoldLeaf);
        foreach (var x in new[] { 27f, 213f }) Mon.Draw(c, Mon.Kind.Diamonds, x, 28, 10, Palette.Gold);
    }

    private static void Ribbon(SKCanvas c)
    {
        var dark = Palette.Vermilion.Shade(-.45f);
        c.Fill(Svg("M2 18H60V70H2L18 44Z"), dark);
        c.Fill(Svg("M318 18H260V70H318L302 44Z"), dark);
        // Tails first, then the folds, then the band: the folds reach up to y = 58 and the band
        // down to 60, so the band hides where they meet.
        c.Fill(Svg("M34 60L58 70V58Z M286 60L262 70V58Z"), dark.Shade(-.5f));
        using var band = Box(34, 4, 286, 60);
        c.Fill(band, Down(4, 60, Palette.Vermilion.Shade(.2f), Palette.Vermilion, Palette.Vermilion.Shade(-.2f)));
        c.Fill(band, Stuff.PrintGrain);
        foreach (var y in new[] { 9f, 53f }) c.Fill(Box(34, y, 286, y + 2), Stuff.GoldLeaf);
    }
}
