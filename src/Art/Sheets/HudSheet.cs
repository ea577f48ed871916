/*
 * Paints what surrounds a battle's board: plates, bars, trays, stamps, buttons and arrows. Make
 * lists the sprites of one sheet, while Plate and Forecast are public and not among them, for
 * callers with a canvas of their own. The painters work in fixed pixels, from the back layer to
 * the front. Variants reuse a painter with other colours or with a transform set beforehand: the
 * red shade and arrow are the blue ones mirrored about half their width, 140 of 280 and 42 of 84.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What stands around the board of a battle: leaders' plates, bars, the hand's stamps, the execute button.</summary>
static class HudSheet
{
    /// <summary>
    /// The sides' colours are read from BoardSheet, so a change there also recolours the shades
    /// here.
    /// </summary>
    private static readonly SKColor Mine = BoardSheet.Mine, His = BoardSheet.His, Lacquer = new(0x1c, 0x14, 0x18);

    public static Sheet Make() => new Sheet("Battle/hud")
        .Add("shade_blue", 280, 204, c => Shade(c, Mine))
        .Add("shade_red", 280, 204, c => { c.Scale(-1, 1, 140, 0); Shade(c, His); })
        .Add("flame", 40, 40, Flame)
        .Add("bar", 240, 60, Bar, new Slice(8, 12))
        .Add("message", 440, 78, Message, new Slice(90, 12))
        .Add("card_back", 45, 61, CardBack)
        .Add("tray", 276, 70, Tray)
        .Add("tray_open", 276, 70, c => { c.Fill(RoundRect(SKRect.Create(4, 4, 268, 62), 8), new SKColor(0xff, 0xd0, 0x60, 150), 3); Tray(c); })
        .Add("execute", 264, 82, c => Execute(c, Palette.Vermilion, true))
        .Add("execute_off", 264, 82, c => Execute(c, new(0x3c, 0x34, 0x38), false))
        .Add("execute_glow", 296, 112, c => c.Line(RoundRect(SKRect.Create(17, 17, 262, 76), 13), 17, new SKColor(0xff, 0xc8, 0x50, 230), 6.5f))
        .Add("stamp_use", 74, 74, c => Stamp(c, "使", Palette.Vermilion))
        .Add("stamp_discard", 74, 74, c => Stamp(c, "捨", new(0x3c, 0x48, 0x5c)))
        .Add("stamp_ban", 46, 46, c => { c.Scale(46 / 74f); Stamp(c, "禁", new(0x54, 0x4c, 0x48)); })
        .Add("first", 42, 42, First)
        .Add("pause", 54, 54, Pause)
        .Add("forecast_arrow_blue", 84, 40, c => Arrow(c, new(0x6c, 0x9c, 0xe0)))
        .Add("forecast_arrow_red", 84, 40, c => { c.Scale(-1, 1, 42, 0); Arrow(c, new(0xe8, 0x74, 0x60)); })
        .Add("acting", 84, 84, Acting);

    /// <summary>Name on the side's colour, morale on black, the end pointing at the other side.</summary>
    public static void Plate(SKCanvas c, SKColor colour)
    {
        // Both shapes begin at x -10, so on a canvas that starts at 0 their left ends and the gold
        // line there fall outside, and the plate seems to come in from the edge.
        using var whole = Svg("M-10 6H250L273 32L250 58H-10Z");
        c.Fill(whole, Palette.Sumi.Fade(.7f), 2.5f);
        c.Fill(whole, Lacquer);
        using var name = Svg("M-10 6H166L150 32L166 58H-10Z");
        c.Fill(name, Down(6, 58, colour.Shade(.14f), colour, colour.Shade(-.4f)));
        c.Fill(name, Stuff.PrintGrain);
        // Traces just the notch between name and morale. The outline of the whole plate follows,
        // so that it covers the ends of this line.
        c.Line(Svg("M166 6L150 32L166 58"), 2.2f, Stuff.GoldLeaf);
        c.Line(whole, 2.8f, Stuff.GoldLeaf);
    }

    /// <summary>Ink towards the middle of the screen, the side's colour below.</summary>
    private static void Shade(SKCanvas c, SKColor colour)
    {
        var all = SKRect.Create(280, 204);
        // Ink grows from x 150 to 278, then the side's colour from y 90 down. The second veil lies
        // over the first, so the lower corner takes on the colour.
        c.Fill(all, Across(150, 278, Lacquer.Fade(0), Lacquer));
        c.Fill(all, Down(90, 204, colour.Shade(-.5f).Fade(0), colour.Shade(-.6f).Fade(.85f)));
    }

    private static void Flame(SKCanvas c)
    {
        c.Fill(Circle(20, 20, 18), new SKColor(0xff, 0x80, 0x28, 70), 3);
        using var flame = Svg("M20 38C7 38 3 26 8 17C10 21 12 22 14 22C11 12 16 7 20 1C21 9 29 13 28 23C31 22 32 19 32 17C38 27 33 38 20 38Z");
        c.Cut(flame, 2, Down(3, 38, new SKColor(0xff, 0xe0, 0x80), new SKColor(0xf4, 0x84, 0x24), new SKColor(0xc8, 0x2c, 0x18)));
    }

    private static void Bar(SKCanvas c)
    {
        c.Fill(SKRect.Create(240, 60), Lacquer);
        c.Fill(SKRect.Create(240, 60), Down(0, 60, SKColors.White.Fade(.07f), SKColors.White.Fade(0)));
        foreach (var y in new[] { 0f, 57.6f }) c.Fill(SKRect.Create(0, y, 240, 2.4f), Stuff.GoldLeaf);
    }

    private static void Message(SKCanvas c)
    {
        // The three equal stops in the middle hold the veil even; it runs out to nothing towards
        // both ends.
        using var veil = Across(0, 440, Lacquer.Fade(0), Lacquer.Fade(.93f), Lacquer.Fade(.93f), Lacquer.Fade(.93f), Lacquer.Fade(0));
        c.Fill(SKRect.Create(440, 78), veil);
        foreach (var y in new[] { 1f, 75f }) c.Fill(SKRect.Create(0, y, 440, 2), Across(0, 440, Palette.Gold.Fade(0), Palette.PaleGold, Palette.PaleGold, Palette.Gold.Fade(0)));
    }

    private static void CardBack(SKCanvas c)
    {
        using var card = RoundRect(SKRect.Create(1.5f, 1.5f, 42, 58), 3);
        c.Fill(card, Palette.Sumi);
        c.Fill(RoundRect(SKRect.Create(2.5f, 2.5f, 40, 56), 2.5f), Cloth.Of('R', .5f));
        c.Line(RoundRect(SKRect.Create(4.5f, 4.5f, 36, 52), 2), 1.6f, Stuff.GoldLeaf);
        c.Fill(Circle(22.5f, 37, 10), Palette.Vermilion.Shade(-.35f));
        Mon.Draw(c, Mon.Kind.Tomoe, 22.5f, 37, 8.6f, Palette.PaleGold);
    }

    private static void Tray(SKCanvas c)
    {
        using var body = RoundRect(SKRect.Create(4, 4, 268, 62), 8);
        c.Fill(body, Lacquer.Fade(.85f));
        // The dashes need a path effect, which is why this outline has a paint of its own: 14
        // drawn, 8 left open.
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2.6f, Color = Palette.Washi.Fade(.75f), PathEffect = SKPathEffect.CreateDash([14, 8], 0) };
        c.DrawPath(body, paint);
        c.Fill(Lettering("捨て札", Fonts.Print, 27, 138, 35), Palette.Washi);
    }

    private static void Execute(SKCanvas c, SKColor colour, bool on)
    {
        using var body = RoundRect(SKRect.Create(3, 2, 258, 74), 12);
        // The shadow alone is moved down by 4. Without Restore the body would move with it and
        // cover it again, and the fixed positions below would be off.
        c.Save();
        c.Translate(0, 4);
        c.Fill(body, Palette.Sumi.Fade(.9f), 1.4f);
        c.Restore();
        c.Fill(body, on ? Stuff.GoldLeaf : SKShader.CreateColor(new(0x84, 0x78, 0x68)));
        using var inner = RoundRect(SKRect.Create(7, 6, 250, 66), 9);
        c.Fill(inner, Down(6, 72, colour.Shade(.2f), colour, colour.Shade(-.34f)));
        c.Fill(inner, Stuff.PrintGrain);
        c.Line(RoundRect(SKRect.Create(12, 11, 240, 56), 6), 1.3f, Palette.PaleGold.Fade(on ? .75f : .3f));
        // The two signs are set one by one, 74 apart at a size of 60, which leaves a gap between
        // them. Joined into one path they share one outline and one gradient.
        using var word = Build(b =>
        {
            b.AddPath(Lettering("実", Fonts.Brush, 60, 94, 39));
            b.AddPath(Lettering("行", Fonts.Brush, 60, 168, 39));
        });
        c.Line(word, 6, Palette.Sumi.Fade(.9f));
        c.Fill(word, on ? Down(12, 66, new SKColor(0xff, 0xf6, 0xd8), Palette.PaleGold) : SKShader.CreateColor(new(0x94, 0x8c, 0x84)));
    }

    private static void Stamp(SKCanvas c, string word, SKColor colour)
    {
        // The stamp is laid out in a square of 74 and turned about its middle, 37. stamp_ban
        // scales the canvas by 46 / 74f first; the f matters, as whole numbers would divide to 0.
        c.RotateDegrees(-4, 37, 37);
        using var body = RoundRect(SKRect.Create(7, 7, 60, 60), 6);
        c.Fill(body, Palette.Sumi.Fade(.7f), 3);
        c.Fill(body, colour);
        c.Line(RoundRect(SKRect.Create(10.5f, 10.5f, 53, 53), 4), 2, Palette.Washi);
        c.Fill(Lettering(word, Fonts.Brush, 45, 37, 37, 43), Palette.Washi);
        // Splashed after the word, so the stains run over the letters too; the clip keeps them on
        // the stamp.
        c.Within(body, () => Brush.Splash(c, 37, 37, 40, 50, colour.Shade(-.25f).Fade(.5f), 8));
    }

    private static void First(SKCanvas c)
    {
        using var flag = Svg("M2 21L14 3H39V39H14Z");
        c.Cut(flag, 2.4f, Palette.Vermilion);
        c.Fill(Lettering("先", Fonts.Brush, 24, 26, 21), Palette.Washi);
    }

    private static void Pause(SKCanvas c)
    {
        Badges.Disc(c, 54, new(0x2c, 0x26, 0x2c));
        foreach (var x in new[] { 18f, 29.5f }) c.Fill(RoundRect(SKRect.Create(x, 16, 7, 22), 1.6f), Palette.Washi);
    }

    /// <summary>One side's half of the forecast, darker towards the other.</summary>
    public static void Forecast(SKCanvas c, SKColor colour)
    {
        // The dark end is at the right, x 330. For the side that stands there the canvas has to be
        // mirrored first, as forecast_arrow_red does for its arrow.
        c.Fill(SKRect.Create(330, 132), Across(0, 330, colour.Shade(-.1f), colour.Shade(-.75f)));
        c.Fill(SKRect.Create(330, 132), Stuff.PrintGrain);
        foreach (var y in new[] { 0f, 129f }) c.Fill(SKRect.Create(0, y, 330, 3), Stuff.GoldLeaf);
    }

    private static void Arrow(SKCanvas c, SKColor colour)
    {
        using var arrow = Svg("M4 13H50V4L80 20L50 36V27H4Z");
        c.Cut(arrow, 2, Across(4, 80, colour.Shade(-.4f), colour));
    }

    /// <summary>Frames the icon of the acting unit.</summary>
    private static void Acting(SKCanvas c)
    {
        using var frame = RoundRect(SKRect.Create(10, 10, 64, 64), 5);
        // Three lines on one path, from wide to narrow: the glow, 4.6 of gold and a white core of
        // 1.4, which leaves 1.6 of gold on either side. The frame keeps 10 clear all round for the
        // glow.
        c.Line(frame, 10, new SKColor(0xff, 0xd0, 0x60, 200), 4);
        c.Line(frame, 4.6f, Stuff.GoldLeaf);
        c.Line(frame, 1.4f, SKColors.White);
    }
}
