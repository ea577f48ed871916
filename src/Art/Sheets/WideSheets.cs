/*
 * Draws the pictures of a 1920 by 1080 layout: whole backgrounds, the ink behind a menu, buttons
 * and marks that show focus, and key caps. Make lists the backgrounds itself and takes the rest
 * from Faces and Keys. Evening and Sky paint from far to near and end with Scenery.Printed, which
 * must come last to lie over the whole. The button states share Face, told apart by Look, and the
 * key pictures share Cap.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The wide window, played with keys: its backgrounds, what shows who has the keys, and the caps of the keys themselves.</summary>
static class WideSheets
{
    private const int Width = 1920, Height = 1080;
    private static readonly SKRect All = new(0, 0, Width, Height);

    private enum Look { Rest, Off, Focus }

    public static IEnumerable<Sheet> Make() =>
    [
        new Sheet("wide_boards").Add("wide_boards", Width, Height, c => Backgrounds.Boards(c, All, 0)),
        new Sheet("wide_evening").Add("wide_evening", Width, Height, Evening),
        new Sheet("wide_sky").Add("wide_sky", Width, Height, Sky),
        new Sheet("wide_edge").Add("wide_edge", 800, Height, Edge),
        Faces(), Keys(),
    ];

    /// <summary>Both hosts under the evening sun, which stands behind the goods.</summary>
    private static void Evening(SKCanvas c)
    {
        // The sky stops at 940 because the ground drawn further down covers the rest: its wavy top
        // stays between about 924 and 937.
        Scenery.Sky(c, new(0, 0, Width, 940), new(0x15, 0x24, 0x44), new(0x25, 0x34, 0x54), new(0x5a, 0x44, 0x5c), new(0x94, 0x62, 0x5c), new(0xb8, 0x78, 0x58));
        Scenery.Sun(c, 1724, 440, 262, Palette.Vermilion);
        Scenery.GoldCloud(c, 1240, 120, 420, 84, 4);
        Scenery.GoldCloud(c, 1560, 580, 460, 80, 8);
        Scenery.Ridge(c, new(0, 760, Width, 950), 120, new(0x50, 0x54, 0x64), new(0x96, 0x70, 0x60), 11, .45f, outline: false);
        Scenery.Host(c, new(640, 0, 1260, 935), new(0x34, 0x20, 0x22), new(0x84, 0x26, 0x24), Mon.Kind.Diamonds, 6, 11);
        Scenery.Host(c, new(1500, 0, 1930, 935), new(0x26, 0x26, 0x34), new(0x3c, 0x44, 0x74), Mon.Kind.Plum, 5, 11);
        using var ground = Svg("M0 934Q480 916 960 930T1920 928V1080H0Z");
        c.Fill(ground, Down(924, 1040, new SKColor(0x22, 0x24, 0x32), new SKColor(0x17, 0x16, 0x1c)));
        Scenery.Printed(c, All);
    }

    /// <summary>The evening over the player's land.</summary>
    private static void Sky(SKCanvas c)
    {
        Scenery.Sky(c, All, new(0x13, 0x20, 0x40), new(0x2c, 0x34, 0x58), new(0x74, 0x4c, 0x60), new(0xc0, 0x7c, 0x5c), new(0xd8, 0xa0, 0x68));
        Scenery.Sun(c, 1345, 400, 300, Palette.Vermilion);
        Scenery.GoldCloud(c, 820, 200, 420, 90, 4);
        Scenery.GoldCloud(c, 1420, 360, 400, 80, 8);
        Scenery.Ridge(c, new(0, 420, Width, 760), 130, new(0x50, 0x54, 0x64), new(0x96, 0x70, 0x60), 11, .45f, outline: false);
        Scenery.Printed(c, All);
    }

    /// <summary>Ink that the menu stands on, laid from the left with a broad brush.</summary>
    private static void Edge(SKCanvas c)
    {
        // A fixed seed gives the same edge on each run. The numbers are drawn in the order they
        // stand in the path text, so adding or moving a call changes the strokes after it.
        var dice = new Random(7);
        for (var y = -20; y < Height + 40; y += 44)
        {
            // Invariant formatting keeps the minus signs as the path parser reads them, whatever
            // the machine's culture.
            using var line = Svg(FormattableString.Invariant($"M-60 {y}Q200 {y + dice.Next(-8, 8)} {520 + dice.Next(180)} {y + dice.Next(-6, 6)}"));
            // Strokes 70 broad lie 44 apart and so overlap by about 26; y + 31 stands where the
            // seed goes and differs for each, from 11 upwards.
            Brush.Stroke(c, line, 70, Palette.Sumi.Fade(.5f), y + 31, .9f);
        }
        c.Fill(new SKRect(0, 0, 800, Height), Across(0, 800, Palette.Sumi.Fade(.96f), Palette.Sumi.Fade(.92f), Palette.Sumi.Fade(.66f), Palette.Sumi.Fade(0)));
    }

    private static Sheet Faces()
    {
        var sheet = new Sheet("wide_faces");
        foreach (var (suffix, look) in new[] { ("", Look.Rest), ("_off", Look.Off), ("_focus", Look.Focus) })
            sheet.Add($"wide_button{suffix}", 288, 100, c => Face(c, 288, 100, look), new Slice(38))
                .Add($"wide_main{suffix}", 640, 116, c => Face(c, 640, 116, look, hasMark: true));
        return sheet
            .Add("focus", 120, 120, Focus, new Slice(30))
            .Add("baton", 136, 124, Baton)
            .Add("plate_free", 76, 330, PlateFree)
            .Add("popup", 473, 71, Popup);
    }

    /// <summary>A board whose ends are cut in, so that it is no dialog's button.</summary>
    private static void Face(SKCanvas c, float width, float height, Look look, bool hasMark = false)
    {
        // The outline, drawn in by m. The corners stand out, and the sides run 6 further in from
        // 24 below the top to 24 above the foot: for a width of 288 and m = 0 the right side goes
        // from 275 at the corner to 269.
        SKPath Body(float m) => Build(b =>
        {
            float left = 13 + m, right = width - 13 - m, top = 7 + m, bottom = height - 9 - m;
            b.MoveTo(left, top); b.LineTo(right, top);
            b.QuadTo(right - 6, top + 20, right - 6, top + 24); b.LineTo(right - 6, bottom - 24); b.QuadTo(right - 6, bottom - 20, right, bottom);
            b.LineTo(left, bottom);
            b.QuadTo(left + 6, bottom - 20, left + 6, bottom - 24); b.LineTo(left + 6, top + 24); b.QuadTo(left + 6, top + 20, left, top);
            b.Close();
        });
        using var edge = Body(0);
        // The face covers the gold but for a rim as wide as this inset, so focus shows a rim of 5
        // instead of 2.6.
        using var face = Body(look == Look.Focus ? 5 : 2.6f);
        c.Fill(edge, Palette.Sumi.Fade(.8f), 3);
        c.Line(edge, 2.4f, Palette.Sumi);
        if (look == Look.Off) c.Fill(edge, new SKColor(0x5c, 0x50, 0x48));
        else c.Fill(edge, Stuff.GoldLeaf);
        if (look == Look.Focus) c.Fill(edge, Palette.PaleGold.Fade(.4f));
        if (look == Look.Focus) c.Fill(face, Across(0, width, new SKColor(0xd8, 0x3a, 0x28), new SKColor(0xc0, 0x2a, 0x20), new SKColor(0x84, 0x18, 0x16)));
        else
        {
            c.Fill(face, Stuff.BlackLacquer);
            c.Fill(face, Down(0, height, new SKColor(0x5a, 0x48, 0x40, (byte)(look == Look.Off ? 60 : 130)), new SKColor(0x2a, 0x18, 0x16, 60)));
        }
        c.Fill(face, Stuff.PrintGrain);
        if (!hasMark) return;
        c.Within(face, () => Mon.Draw(c, Mon.Kind.Diamonds, width - 56, height / 2, height * .46f, (look == Look.Off ? Palette.DarkGold : Palette.Gold).Fade(look == Look.Focus ? .55f : .28f)));
    }

    /// <summary>Laid around a card or a row that has the keys.</summary>
    private static void Focus(SKCanvas c)
    {
        var r = new SKRect(3, 3, 117, 117);
        // Cuts the inner outline out of the outer one, so the middle stays clear for what is
        // framed. Gold from 0 to 13 under red from 2.4 to 11 leaves gold lines of 2.4 outside and
        // 2 inside.
        SKPath Ring(float from, float to) => Board.Inner(r, from, 14).Op(Board.Inner(r, to, 14), SKPathOp.Difference)!;
        c.Line(Board.Shape(r, 14), 4, Palette.Sumi.Fade(.7f), 2);
        c.Fill(Ring(0, 13), Stuff.GoldLeaf);
        c.Fill(Ring(0, 13), Palette.PaleGold.Fade(.45f));
        c.Fill(Ring(2.4f, 11), new SKColor(0xc8, 0x2c, 0x20));
    }

    /// <summary>Paper strips on a lacquered stick: who holds it commands.</summary>
    private static void Baton(SKCanvas c)
    {
        using var stick = Svg("M9 112L72 58");
        c.Line(stick, 13, Palette.Sumi);
        c.Line(stick, 8, new SKColor(0xa8, 0x28, 0x20));
        for (var i = 0; i < 13; i++)
        {
            // The angles run from -104 degrees, just left of straight up, clockwise in steps of
            // 13.5 to 58. The length goes through 54, 57 and 60 in turn, as i % 3 is taken before
            // the times 3.
            float turn = (-104 + i * 13.5f) * MathF.PI / 180, far = 54 + i % 3 * 3, bend = turn + .16f;
            SKPoint tip = new(72 + MathF.Cos(turn) * far, 58 + MathF.Sin(turn) * far);
            // With the bend of .16 the two sides stand .10 before and .18 after the tip's angle,
            // .28 radians together, while the strips are about .24 apart, so each overlaps the one
            // before.
            SKPoint Side(float by) => new(72 + MathF.Cos(bend + by) * far * .96f, 58 + MathF.Sin(bend + by) * far * .96f);
            using var strip = Polygon(new(72, 58), Side(-.26f), tip, Side(.02f));
            c.Line(strip, 4, Palette.Sumi);
            c.Fill(strip, i % 3 == 1 ? new SKColor(0xf4, 0xdc, 0x9c) : new SKColor(0xfb, 0xf4, 0xe4));
            c.Line(strip, .8f, Palette.Sumi.Fade(.5f));
        }
        // Last, to cover the point at 72, 58 where the strips and the stick meet.
        c.Cut(Circle(72, 58, 10), 3, Stuff.GoldLeaf);
    }

    /// <summary>Where a name is still to hang.</summary>
    private static void PlateFree(SKCanvas c)
    {
        using var place = Svg("M10 5H66L72 11V300L62 324H14L4 300V11Z");
        c.Fill(place, Palette.Sumi.Fade(.5f));
        c.Line(place, 2.4f, Palette.DarkGold.Fade(.8f));
    }

    /// <summary>A slip that tells of a friend's invitation.</summary>
    private static void Popup(SKCanvas c)
    {
        var r = new SKRect(1.5f, 1.5f, 471, 66);
        Board.Shadow(c, r, 9);
        // Within cuts paper, cloth and gold to the rounded slip, so the plain rectangles may run
        // past its corners.
        c.Within(Board.Inner(r, 1.4f, 9), () =>
        {
            c.Fill(r, Stuff.Paper);
            c.Fill(new SKRect(0, 0, 76, 71), Cloth.Of('U', .8f));
            c.Fill(new SKRect(76, 0, 79, 71), Stuff.GoldLeaf);
        });
    }

    private static Sheet Keys() => new Sheet("wide_keys")
        .Add("cap", 56, 56, c => Cap(c, Circle(28, 27, 24)))
        .Add("cap_shoulder", 56, 56, c => Cap(c, Svg("M4 46V22Q4 8 20 8H36Q52 8 52 22V46Q52 49 49 49H7Q4 49 4 46Z")))
        .Add("cap_key", 56, 56, c =>
        {
            Cap(c, RoundRect(new(3, 4, 53, 52), 8));
            c.Line(RoundRect(new(8, 7, 48, 45), 5), 1.6f, Palette.DarkGold.Fade(.5f));
        })
        .Add("cross", 56, 56, c => Cross(c, true, true))
        .Add("cross_h", 56, 56, c => Cross(c, true, false))
        .Add("cross_v", 56, 56, c => Cross(c, false, true));

    private static void Cap(SKCanvas c, SKPath shape)
    {
        c.Save();
        // The same shape 2.5 lower in dark ink gives the cap its thickness, so a shape needs that
        // much room below: the cross ends at 53 and reaches 55.5 of 56. The restore puts the face
        // back in place.
        c.Translate(0, 2.5f);
        c.Fill(shape, Palette.Sumi.Shade(.25f));
        c.Restore();
        c.Line(shape, 2, Palette.Sumi);
        c.Fill(shape, Stuff.Paper);
    }

    /// <summary>The cross of directions; those that do something are red.</summary>
    private static void Cross(SKCanvas c, bool isAcross, bool isDown)
    {
        Cap(c, Svg("M20 3H36V20H53V36H36V53H20V36H3V20H20Z"));
        using var up = Svg("M28 7L33.5 15H22.5Z");
        for (var i = 0; i < 4; i++)
        {
            c.Save();
            c.RotateDegrees(i * 90, 28, 28);
            // The arrow points up at first and turns clockwise: even passes are up and down, odd
            // ones right and left. An arm without a use stays bare paper.
            if (i % 2 == 0 ? isDown : isAcross) c.Fill(up, Palette.Vermilion);
            c.Restore();
        }
    }
}
