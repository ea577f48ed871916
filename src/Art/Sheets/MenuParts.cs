/*
 * Builds the sheets that menu screens are put together from, each picture painted by code. Make
 * only registers a name, a size, a drawing callback and, for some, stretch borders. Nothing is
 * painted until Sheet.Write runs each callback on a canvas clipped and moved to the sprite's
 * place. The methods therefore draw from 0,0 in the size they are registered with, and may leave a
 * moved or turned canvas behind, since Write restores it after each sprite.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What every menu screen shares: evening sky, curtain and sill, purse, rows and their marks.</summary>
static class MenuParts
{
    private static readonly SKColor Sand = new(0xc4, 0xa8, 0x84);

    /// <summary>
    /// Sizes here and coordinates in the methods belong together: what is drawn beyond the
    /// registered size is cut off by Sheet.Write. The gauges are 20 high with borders of 10, so top
    /// and bottom use up the whole height and only the width has a middle to stretch.
    /// </summary>
    public static IEnumerable<Sheet> Make() =>
    [
        new Sheet("evening").Add("evening", 720, 1280, Evening),
        new Sheet("menu_frame")
            .Add("curtain", 720, 128, Curtain)
            .Add("sill", 720, 112, Sill)
            .Add("shelf", 720, 86, Shelf)
            .Add("hero_sun", 720, 506, HeroSun),
        Rows(),
        new Sheet("menu_marks")
            .Add("purse", 208, 56, c => Board.Gilded(c, new(1, 1, 207, 53), Stuff.BlackLacquer, 2), new Slice(20))
            .Add("koban", 36, 48, c => Koban(c, 36, 48))
            .Add("koban_big", 64, 92, c => Koban(c, 64, 92))
            .Add("gauge", 96, 20, c => Bar(c, Down(2, 18, Sand.Shade(-.12f), Sand)), new Slice(10))
            .Add("gauge_fill", 96, 20, c => Bar(c, Down(2, 18, Palette.Indigo.Shade(.28f), Palette.Indigo)), new Slice(10))
            .Add("invitation", 726, 112, Invitation)
            .Add("new", 64, 64, New)
            .Add("stamp_done", 88, 88, Done),
    ];

    /// <summary>The hour before the battle: both hosts wait on the hills.</summary>
    private static void Evening(SKCanvas c)
    {
        var all = SKRect.Create(720, 1280);
        Scenery.Sky(c, new(0, 0, 720, 1080), new(0x15, 0x24, 0x44), new(0x22, 0x32, 0x50), new(0x4a, 0x3e, 0x58), new(0x80, 0x5c, 0x5c), new(0xb0, 0x70, 0x54));
        Scenery.Ridge(c, new(0, 860, 720, 1090), 130, new(0x50, 0x54, 0x64), new(0x96, 0x70, 0x60), 11, .45f, outline: false);
        Scenery.Host(c, new(-10, 0, 250, 1072), new(0x34, 0x20, 0x22), new(0x84, 0x26, 0x24), Mon.Kind.Diamonds, 6, 11);
        Scenery.Host(c, new(450, 0, 730, 1072), new(0x26, 0x26, 0x34), new(0x3c, 0x44, 0x74), Mon.Kind.Plum, 5, 11);
        // T mirrors the control point to 500,1084, so the edge of the ground dips to about 1076
        // right of the middle. The sky ends at 1080, so the two still overlap there.
        using var ground = Svg("M0 1070Q180 1052 340 1068T720 1066V1280H0Z");
        c.Fill(ground, Down(1060, 1180, new SKColor(0x22, 0x24, 0x32), new SKColor(0x17, 0x16, 0x1c)));
        Scenery.Printed(c, all);
    }

    /// <summary>The camp's curtain: indigo waves with a hem of paper, gathered into six bows.</summary>
    private static void Curtain(SKCanvas c)
    {
        // Straight along the top, then back from right to left in six bows of 120. A bow hangs
        // half as deep as its control point, 12 below the hem: the paper with hem 90 reaches 102,
        // the indigo with hem 81 reaches 93, and 9 of paper show below it.
        static SKPath Cloth(float hem) => Build(b =>
        {
            b.MoveTo(0, 0); b.LineTo(720, 0); b.LineTo(720, hem);
            for (var i = 5; i >= 0; i--) b.QuadTo(i * 120 + 60, hem + 24, i * 120, hem);
            b.Close();
        });
        using var whole = Cloth(90);
        // Save and Restore keep the shift of 7 to the shadow; the cloth itself must stay at the
        // top edge.
        c.Save();
        c.Translate(0, 7);
        c.Fill(whole, Palette.Sumi.Fade(.75f), 6);
        c.Restore();
        c.Fill(whole, Stuff.Paper);
        c.Line(whole, 1.4f, Palette.Sumi.Fade(.6f));
        using var indigo = Cloth(81);
        c.Within(indigo, () =>
        {
            c.Fill(indigo, Waves());
            // Half transparent, so the waves filled just before still show through. The folds come
            // after it and would be tinted if the order were turned round.
            c.Fill(indigo, Down(0, 104, Palette.Indigo.Shade(-.25f).Fade(.85f), Palette.Indigo.Fade(.62f)));
            // Seven folds, each 44 wide and darkest in the middle, at x = 0, 120 and so on to 720,
            // where two bows meet. The first and last are centred on the picture's edges, so half
            // of each is seen.
            for (var i = 0; i <= 6; i++)
                c.Fill(new SKRect(i * 120 - 22, 0, i * 120 + 22, 104), Across(i * 120 - 22, i * 120 + 22, Palette.Sumi.Fade(0), Palette.Sumi.Fade(.34f), Palette.Sumi.Fade(0)));
        });
        c.Line(indigo, 1.2f, Palette.Sumi.Fade(.5f));

        // Inside Curtain the name Cloth means the local function that builds the outline, so the
        // material has to be reached through its namespace.
        static SKShader Waves() => Materials.Cloth.Of('U', .8f);
    }

    /// <summary>
    /// The top 18 are a shade that starts at nothing and darkens what the sill is laid over.
    /// Lacquer begins at 16, and the gold strip from 16 to 19 covers the place where shade and
    /// lacquer overlap.
    /// </summary>
    private static void Sill(SKCanvas c)
    {
        c.Fill(new SKRect(0, 0, 720, 18), Down(0, 18, Palette.Sumi.Fade(0), Palette.Sumi.Fade(.7f)));
        c.Fill(new SKRect(0, 16, 720, 112), Stuff.BlackLacquer);
        c.Fill(new SKRect(0, 16, 720, 112), Down(16, 112, new SKColor(0x5a, 0x3a, 0x34, 110), new SKColor(0x20, 0x14, 0x12, 60)));
        c.Fill(new SKRect(0, 16, 720, 19), Stuff.GoldLeaf);
    }

    /// <summary>The board on which goods lie before the sun.</summary>
    private static void Shelf(SKCanvas c)
    {
        c.Fill(new SKRect(0, 0, 720, 29), Down(0, 29, new SKColor(0x7c, 0x30, 0x28), new SKColor(0x58, 0x20, 0x1c)));
        c.Fill(new SKRect(0, 0, 720, 2), Palette.Sumi.Fade(.6f));
        // The gold starts one unit above the end of the red at 29, so no gap can open between
        // them. The grain comes last and stops at 84, leaving out the shade on the lowest two
        // units.
        c.Fill(new SKRect(0, 28, 720, 31), Stuff.GoldLeaf);
        c.Fill(new SKRect(0, 31, 720, 84), Stuff.BlackLacquer);
        c.Fill(new SKRect(0, 84, 720, 86), Palette.Sumi.Fade(.5f));
        c.Fill(new SKRect(0, 0, 720, 84), Stuff.PrintGrain);
    }

    /// <summary>
    /// The sun reaches from y = 10 to 496 in a picture 506 high. The print goes through the same
    /// circle, which leaves the corners empty. The clouds come last, lie across the sun and run
    /// past the left and right edges, where the sprite's clip cuts them.
    /// </summary>
    private static void HeroSun(SKCanvas c)
    {
        Scenery.Sun(c, 360, 253, 243, Palette.Vermilion);
        c.Within(Circle(360, 253, 243), () => Scenery.Printed(c, new(0, 0, 720, 506)));
        Scenery.GoldCloud(c, -90, 58, 300, 66, 4);
        Scenery.GoldCloud(c, 520, 376, 300, 70, 8);
    }

    private static Sheet Rows()
    {
        const int width = 672, height = 128;
        // Of 672 by 128, this leaves 516 of the width and 76 of the height to stretch.
        var sides = new Slice(130, 26, 26, 26);
        var sheet = new Sheet("mission");
        // Each turn has its own name and colour, so a callback that runs much later still finds
        // the cloth of its own button.
        foreach (var (name, colour) in new[] { ("mission_button_daily", 'R'), ("mission_button_weekly", 'U'), ("mission_button_ordinary", 'G'), ("mission_button_limit", 'Y') })
            sheet.Add(name, width, height, c => Board.Row(c, width, height, r =>
            {
                c.Fill(r, Cloth.Of(colour, .8f));
                c.Fill(r, Down(r.Top, r.Bottom, SKColors.White.Fade(.06f), Palette.Sumi.Fade(.18f)));
            }), sides);
        // Leaves 1 free at the left, top and right and 4 at the bottom. Both overlays below use
        // it, so frame and cover have the same outline.
        var whole = new SKRect(1, 1, width - 1, height - 4);
        return sheet
            .Add("row_menu", width, height, c => Board.Row(c, width, height, r => c.Fill(r, Down(r.Top, r.Bottom, Palette.Indigo.Shade(.12f), Palette.Indigo, Palette.Indigo.Shade(-.2f)))), sides)
            .Add("column_menu", 213, 304, Column)
            .Add("row_ready", width, height, c =>
            {
                // The outer shape less the same shape 7 further in: a ring with an empty middle,
                // through which the row below stays visible.
                using var edge = Board.Shape(whole).Op(Board.Inner(whole, 7), SKPathOp.Difference);
                c.Fill(edge, Stuff.GoldLeaf);
                c.Fill(edge, Palette.PaleGold.Fade(.55f));
                // At 7.6 inwards and 1.6 wide, the line runs from 6.8 to 8.4 and so covers the
                // inner edge of the gold at 7.
                c.Line(Board.Inner(whole, 7.6f), 1.6f, Palette.Vermilion);
            }, new Slice(26))
            .Add("row_cover", width, height, c => c.Fill(Board.Shape(whole), Palette.Sumi.Fade(.6f)), new Slice(26));
    }

    /// <summary>A letter that is pushed in from the left.</summary>
    private static void Invitation(SKCanvas c)
    {
        using var letter = Polygon(new(0, 3), new(706, 3), new(723, 52), new(706, 101), new(0, 101));
        c.Save();
        c.Translate(0, 4);
        c.Fill(letter, Palette.Sumi.Fade(.8f), 3);
        c.Restore();
        c.Fill(letter, Stuff.GoldLeaf);
        // Three units smaller than the gold at top and bottom and 3.5 at the point, which leaves a
        // gold rim. At the left both shapes end at x = 0, so there is no rim on the side from
        // which the letter comes in.
        using var paper = Polygon(new(0, 6), new(704, 6), new(719.5f, 52), new(704, 98), new(0, 98));
        c.Fill(paper, Stuff.Paper);
        c.Fill(new SKRect(0, 6, 112, 98), Cloth.Of('R', .8f));
        c.Fill(new SKRect(112, 6, 115, 98), Stuff.GoldLeaf);
    }

    /// <summary>The same parts as a row's, one below the other.</summary>
    private static void Column(SKCanvas c)
    {
        var r = new SKRect(1.5f, 1.5f, 211.5f, 299);
        Board.Shadow(c, r);
        using var body = Board.Inner(r, 1.4f);
        c.Within(body, () =>
        {
            c.Fill(SKRect.Create(213, 304), Stuff.Paper);
            // Laid over paper that already fills the whole body. The gold strip from 107 to 110
            // then hides the edge between the two at 108.
            c.Fill(SKRect.Create(213, 108), Down(0, 108, Palette.Indigo.Shade(.12f), Palette.Indigo, Palette.Indigo.Shade(-.2f)));
            c.Fill(SKRect.Create(0, 107, 213, 3), Stuff.GoldLeaf);
        });
    }

    /// <summary>
    /// Draws around 0,0 after moving to the middle and turning by 11 degrees; Sheet.Write undoes
    /// both. Measures follow from the size, with a least width for outlines: at 48 high, .03 would
    /// give 1.44 and is raised to 1.6, while at 92 it gives 2.76.
    /// </summary>
    private static void Koban(SKCanvas c, float width, float height)
    {
        c.Translate(width / 2, height / 2);
        c.RotateDegrees(11);
        float w = width * .40f, h = height * .46f;
        using var coin = Oval(-w, -h, w, h);
        c.Save();
        c.Translate(0, height * .025f);
        c.Fill(coin, Palette.Sumi.Fade(.7f), height * .02f);
        c.Restore();
        c.Cut(coin, Math.Max(1.6f, height * .03f), Across(-w, w, Palette.PaleGold, Palette.Gold, Palette.DarkGold.Shade(.2f)));
        c.Within(coin, () =>
        {
            // The step grows with the height, so both sizes get 13 lines. Each falls by 4 from
            // right to left. Invariant keeps the decimal point in the path, since a decimal comma
            // would be read as a separator between numbers.
            for (var y = -h; y < h; y += height * .075f) c.Line(Svg(FormattableString.Invariant($"M{-w} {y + 2}L{w} {y - 2}")), height * .014f, Palette.DarkGold.Fade(.55f));
        });
        c.Cut(Circle(0, 0, w * .36f), Math.Max(1.2f, height * .022f), Palette.PaleGold.Shade(.35f));
    }

    /// <summary>
    /// The face must be a shader in the bar's own coordinates, as its gradient from 2 to 18 is not
    /// moved to fit. The dark shape below shows as a rim 2 wide.
    /// </summary>
    private static void Bar(SKCanvas c, SKShader face)
    {
        c.Fill(RoundRect(new(0, 1, 96, 19), 6), Palette.Sumi);
        c.Fill(RoundRect(new(2, 3, 94, 17), 4.5f), face);
    }

    private static void New(SKCanvas c)
    {
        // 32 corners, a sixteenth of a half turn apart, lie by turns 29 and 24 from the middle,
        // which gives 16 points. The highest is at 31 - 29 = 2, inside the picture.
        using var star = Build(b => b.AddPoly([.. Enumerable.Range(0, 32).Select(i => (Turn: i * MathF.PI / 16, Far: i % 2 == 0 ? 29f : 24f)).Select(p => new SKPoint(32 + MathF.Cos(p.Turn) * p.Far, 31 + MathF.Sin(p.Turn) * p.Far))], true));
        c.Cut(star, 2.6f, Round(26, 22, 36, Palette.Vermilion.Shade(.22f), Palette.Vermilion, Palette.Vermilion.Shade(-.15f)));
        using var word = Lettering("新", Fonts.Print, 34, 32, 31);
        c.Line(word, 1.2f, SKColors.White);
        c.Fill(word, SKColors.White);
    }

    /// <summary>A seal set a little askew, as done work is signed off.</summary>
    private static void Done(SKCanvas c)
    {
        // Turns about the middle of the 88 square before anything is drawn, so that frame and sign
        // tilt as one.
        c.RotateDegrees(-7, 44, 44);
        var red = new SKColor(0xd8, 0x3c, 0x30);
        c.Line(RoundRect(new(9, 9, 79, 79), 8), 4.5f, red);
        using var word = Lettering("済", Fonts.Brush, 66, 44, 44, 54);
        c.Line(word, 1.4f, red);
        c.Fill(word, red);
    }
}
