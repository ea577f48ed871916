/*
 * Paints the title screens, the logo, the menu and two wooden grounds, one of them behind a camp
 * curtain. Each scene is built back to front on one canvas, so the order of calls decides what
 * hides what. Title and WideTitle both place their leaders through Rival; Table and the plain
 * boards both begin with Boards and end with Finish. The logo and the wide title have sizes of
 * their own, while the other pictures share the rectangle All.
 */
using Art.Materials;
using Art.People;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The full-window pictures behind title, menus and board.</summary>
static class Backgrounds
{
    private const int Width = 720, Height = 1280;
    private static readonly SKRect All = new(0, 0, Width, Height);

    public static IEnumerable<Sheet> Make() =>
    [
        new Sheet("title").Add("title", Width, Height, Title).Add("logo", 640, 560, Logo),
        new Sheet("wide_title").Add("wide_title", 1920, 1080, WideTitle),
        new Sheet("menu").Add("menu", Width, Height, Menu),
        new Sheet("table").Add("table", Width, Height, Table),
        new Sheet("boards").Add("boards", Width, Height, c =>
        {
            Boards(c, All, 90);
            Finish(c);
        }),
    ];

    private static void Title(SKCanvas c)
    {
        Scenery.Sky(c, All, new(0x16, 0x26, 0x44), new(0x5c, 0x5c, 0x78), new(0xd9, 0x8c, 0x5c), new(0xf2, 0xd8, 0xa6));
        Scenery.Sun(c, 360, 360, 292, Palette.Vermilion);
        Scenery.GoldCloud(c, -150, 70, 420, 90, 3);
        Scenery.GoldCloud(c, 470, 150, 420, 110, 4);
        Scenery.Ridge(c, new(0, 500, Width, 840), 210, new(0x3b, 0x50, 0x66), new(0xd8, 0xbd, 0x96), 11, .6f);
        Scenery.Keep(c, 360, 800, 150, 3, new(0x2b, 0x33, 0x3f), Palette.Washi, Palette.Sumi);
        Scenery.Ridge(c, new(0, 620, Width, 900), 150, new(0x31, 0x48, 0x3a), new(0xc8, 0xb2, 0x84), 21, .35f);
        Scenery.Mist(c, new(0, 720, Width, 930), new(0xf2, 0xdf, 0xb8));
        Scenery.Host(c, new(360, 0, 740, 880), new(0x26, 0x2a, 0x3a), new(0x2c, 0x4e, 0x80), Mon.Kind.Plum, 5, 26);
        Scenery.Host(c, new(-20, 0, 360, 880), new(0x30, 0x18, 0x16), Palette.Vermilion, Mon.Kind.Diamonds, 6, 26);
        Scenery.GoldCloud(c, 200, 880, 330, 70, 6);
        Rival(c, 572, 1050, 1.28f, Dress.Of('U', 0), new(Bowl.Ribbed, Crest.Index("moon"), 1, "", Mon.Kind.Plum, true), 249);
        Rival(c, 148, 1050, 1.28f, Dress.Of('R', 0), new(Bowl.Maned, Crest.Index("demon"), 0, "", Mon.Kind.Diamonds, false), 248);
        Scenery.Printed(c, All);
        // The shade comes after the printed pass, from nothing at 1010 to nine tenths at the
        // bottom edge, so that pass does not touch it.
        c.Fill(All, Down(1010, Height, Palette.Sumi.Fade(0), Palette.Sumi.Fade(.9f)));
    }

    /// <summary>Both hosts with room for the logo between their leaders.</summary>
    private static void WideTitle(SKCanvas c)
    {
        // All holds the upright 720 by 1280, so this scene needs its own rectangle, and Finish,
        // which works on All, cannot serve it. The leaders repeat those of Title; a change to one
        // of them has to be made in both methods.
        var all = new SKRect(0, 0, 1920, 1080);
        Scenery.Sky(c, all, new(0x16, 0x26, 0x44), new(0x5c, 0x5c, 0x78), new(0xd9, 0x8c, 0x5c), new(0xf2, 0xd8, 0xa6));
        Scenery.Sun(c, 960, 400, 380, Palette.Vermilion);
        Scenery.GoldCloud(c, 180, 90, 520, 100, 3);
        Scenery.GoldCloud(c, 1300, 160, 480, 110, 4);
        Scenery.Ridge(c, new(0, 420, 1920, 800), 240, new(0x3b, 0x50, 0x66), new(0xd8, 0xbd, 0x96), 11, .6f);
        Scenery.Ridge(c, new(0, 600, 1920, 900), 150, new(0x31, 0x48, 0x3a), new(0xc8, 0xb2, 0x84), 21, .35f);
        Scenery.Mist(c, new(0, 680, 1920, 900), new(0xf2, 0xdf, 0xb8));
        Scenery.Host(c, new(980, 0, 1940, 860), new(0x26, 0x2a, 0x3a), new(0x2c, 0x4e, 0x80), Mon.Kind.Plum, 5, 26);
        Scenery.Host(c, new(-20, 0, 940, 860), new(0x30, 0x18, 0x16), Palette.Vermilion, Mon.Kind.Diamonds, 6, 26);
        Rival(c, 1580, 760, 1.8f, Dress.Of('U', 0), new(Bowl.Ribbed, Crest.Index("moon"), 1, "", Mon.Kind.Plum, true), 249);
        Rival(c, 340, 760, 1.8f, Dress.Of('R', 0), new(Bowl.Maned, Crest.Index("demon"), 0, "", Mon.Kind.Diamonds, false), 248);
        Scenery.Printed(c, all);
        c.Fill(all, Down(800, 1080, Palette.Sumi.Fade(0), Palette.Sumi.Fade(.92f)));
    }

    private static void Rival(SKCanvas c, float x, float y, float scale, Dress dress, HelmetPlan helmet, int pose)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(scale);
        // The parity of the pose also picks the beard: 249 gives a moustache and 248 a full beard,
        // so moving a pose by one changes the face too. The mark is read from the helmet plan,
        // which keeps figure and helmet alike. The leading 'U' is the same for both leaders; they
        // differ through dress, helmet and pose.
        new Portrait(new('U', dress, Weave.Tipped, helmet.Mark, "helmet", helmet, new(false, new(0xf0, 0xd0, 0xac), new(0x26, 0x20, 0x24), pose % 2 == 0 ? Beard.Full : Beard.Moustache, Paint.None, .6f, 4, .9f, false, 0),
            Mask.None, false, Coat.Armour, false, "", Arms.Sword, Kiban.Config.CharacterType.TAISYO, pose, 1, 1)) { Lean = 1 }.Draw(c);
        c.Restore();
    }

    /// <summary>五陣采配 in two columns, written with a broad brush on torn gold; 蒼雷丸争覇 on a slip beside them.</summary>
    private static void Logo(SKCanvas c)
    {
        foreach (var (x, seed) in new[] { (440f, 3), (200f, 8) })
        {
            using var stroke = Build(b => { b.MoveTo(x + 10, 30); b.CubicTo(x - 20, 180, x + 24, 360, x - 6, 530); });
            Brush.Stroke(c, stroke, 236, Palette.Sumi.Fade(.93f), seed, .35f);
        }
        Brush.Splash(c, 320, 280, 330, 70, Palette.Sumi, 3);
        // The name reads down the right column and then down the left, so the glyphs at 440 come
        // first.
        foreach (var (glyph, x, y) in new[] { ("五", 440f, 160f), ("陣", 440f, 400f), ("采", 200f, 160f), ("配", 200f, 400f) })
        {
            using var letter = Lettering(glyph, Fonts.Brush, 230, x, y, 200);
            c.Line(letter, 9, Palette.Sumi);
            c.Fill(letter, Stuff.GoldLeaf);
            c.Fill(letter, Down(y - 100, y + 100, new SKColor(255, 246, 214, 190), new SKColor(255, 240, 200, 40)));
        }
        // The slip spans 8 to 74 across and 96 to 468 down. Negative values make Inflate return a
        // smaller copy, so the gold edge sits 5 inside and the name gets 50 by 340.
        var slip = SKRect.Create(8, 96, 66, 372);
        using var edge = RoundRect(SKRect.Inflate(slip, -5, -5), 2);
        c.Fill(slip, Palette.Vermilion);
        c.Line(edge, 2, Palette.Gold);
        using var name = Column("蒼雷丸争覇", Fonts.Brush, SKRect.Inflate(slip, -8, -16));
        c.Fill(name, Palette.Washi);
    }

    private static void Menu(SKCanvas c)
    {
        c.Fill(All, Stuff.Paper);
        // The middle colour has no opacity, so the paper shows through between the tinted top and
        // bottom.
        c.Fill(All, Down(0, Height, new SKColor(0x6a, 0x86, 0x96, 150), new SKColor(0xef, 0xe3, 0xc8, 0), new SKColor(0xc8, 0xa8, 0x74, 120)));
        Scenery.Ridge(c, new(0, 700, Width, 1000), 260, new(0x7c, 0x90, 0x94), new(0xe6, 0xd8, 0xba), 41, .6f, outline: false);
        Scenery.Ridge(c, new(0, 800, Width, 1120), 230, new(0x55, 0x6f, 0x6c), new(0xe2, 0xd2, 0xb0), 42, .5f, outline: false);
        Scenery.Ridge(c, new(0, 950, Width, Height), 220, new(0x38, 0x50, 0x48), new(0xc6, 0xb4, 0x8c), 43, .3f, outline: false);
        Scenery.GoldCloud(c, -160, 40, 460, 110, 13, .85f);
        Scenery.GoldCloud(c, 420, 380, 460, 100, 14, .6f);
        Scenery.GoldCloud(c, -140, 860, 420, 90, 15, .6f);
        Scenery.Pine(c, 60, 1290, 420, new(0x2f, 0x4a, 0x36), new(0x3a, 0x28, 0x1e), 9);
        Scenery.Printed(c, All);
    }

    /// <summary>The commander's camp: a dark table under the board, a curtain with marks behind it.</summary>
    private static void Table(SKCanvas c)
    {
        Boards(c, All, 200);
        using var curtain = Build(b =>
        {
            b.MoveTo(0, 0); b.LineTo(Width, 0); b.LineTo(Width, 190);
            // The hem runs from right to left in six arcs, each 120 wide. Such a curve reaches
            // halfway to its control point, so with ends at 190 and the control at 226 each arc
            // hangs down to 208.
            for (var i = 5; i >= 0; i--) b.QuadTo(i * 120 + 60, 226, i * 120, 190);
            b.Close();
        });
        c.Save();
        // The same shape goes down first, 10 lower, so the strip left below the hem shows as a
        // shadow.
        c.Translate(0, 10);
        c.Fill(curtain, Palette.Sumi.Fade(.8f), 10);
        c.Restore();
        c.Fill(curtain, Palette.Washi.Mix(Palette.Ochre, .12f));
        c.Fill(SKRect.Create(0, 60, Width, 52), Down(60, 112, Palette.Indigo, Palette.Indigo.Shade(-.2f)));
        for (var i = 0; i < 6; i++)
        {
            c.Fill(new SKRect(i * 120 - 14, 0, i * 120 + 14, 214), Across(i * 120 - 14, i * 120 + 14, Palette.Sumi.Fade(0), Palette.Sumi.Fade(.35f), Palette.Sumi.Fade(0)));
            Mon.Draw(c, Mon.Kind.Tomoe, i * 120 + 60, 150, 27, Palette.Sumi);
        }
        Finish(c);
    }

    /// <summary>Dark wood, its grain running across.</summary>
    public static void Boards(SKCanvas c, SKRect area, float top)
    {
        // Shading and grain use only the width and height of the area and are laid from the canvas
        // origin, so the area has to begin at 0, 0, as All does.
        c.Fill(area, Stuff.BlackLacquer);
        c.Fill(area, Down(0, area.Height, new SKColor(0x52, 0x24, 0x1c, 255), new SKColor(0x3a, 0x24, 0x1a, 200), new SKColor(0x1b, 0x15, 0x12, 160)));
        var grain = new Noise(17, 2048);
        // Lines lie 7.4 apart and run up to 30 past the height. With top 90 and height 1280 the
        // last i is 164, at 1303.6 before the noise bends it.
        for (var i = 0; top + i * 7.4f < area.Height + 30; i++)
        {
            using var line = Build(b =>
            {
                // The step of 24 divides 720, so the last point falls on the right edge of All.
                for (var x = 0; x <= area.Width; x += 24)
                {
                    float y = top + i * 7.4f + grain.At(x, i * 23, 12, 3) * 34;
                    if (x == 0) b.MoveTo(x, y); else b.LineTo(x, y);
                }
            });
            // The remainder is taken before the multiplication, so the width goes from .8 to 2.2
            // in five steps. Every third line is brown, and width and colour together repeat after
            // 15 lines.
            c.Line(line, .8f + i % 5 * .35f, (i % 3 == 0 ? new SKColor(0x9a, 0x62, 0x3c) : Palette.Sumi).Fade(.18f));
        }
    }

    private static void Finish(SKCanvas c)
    {
        Scenery.Printed(c, All);
        // The corners lie about 734 from the centre, short of the 820 where the shade is fullest.
        // The two clear stops keep the middle of the picture untouched.
        c.Fill(All, Round(360, 640, 820, Palette.Sumi.Fade(0), Palette.Sumi.Fade(0), Palette.Sumi.Fade(.7f)));
    }
}
