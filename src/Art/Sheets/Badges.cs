/*
 * Draws the emblems for unit types and card kinds, each a lacquer disc with a sign on it. Units
 * pairs a picture name with an action; the action calls Mark, which lays the disc, moves the
 * origin to its centre and runs the sign. Signs therefore draw around 0, 0, and Mark counts on a
 * canvas of 84 by 84. Disc takes its size from the caller and also serves the round icons of
 * BattleSheets.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Round lacquer marks that tell unit types and card kinds at a glance.</summary>
static class Badges
{
    private static readonly SKColor Ink = Palette.Sumi;

    /// <summary>
    /// Each read builds the list and its delegates anew.
    /// </summary>
    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> Units =>
    [
        ("soldier_feudalluck", c => Mark(c, new(0x6a, 0x4a, 0x2c), Spear)),
        ("soldier_equestrian", c => Mark(c, new(0x94, 0x2c, 0x20), Horse)),
        ("soldier_bow", c => Mark(c, new(0x2c, 0x60, 0x44), Bow)),
        ("soldier_gun", c => Mark(c, new(0x3a, 0x3e, 0x48), Gun)),
        ("soldier_priest", c => Mark(c, new(0xa8, 0x78, 0x24), Monk)),
        ("soldier_servant", c => Mark(c, new(0x94, 0x34, 0x5c), Glaive)),
        ("soldier_ninja", c => Mark(c, new(0x34, 0x2c, 0x50), Shuriken)),
        ("soldier_general", c => Mark(c, new(0x24, 0x22, 0x2a), Helmet, grand: true)),
        ("soldier_principal", c => Mark(c, new(0x6c, 0x1c, 0x34), Helmet, grand: true)),
        ("card-icon_keiryaku", c => Mark(c, new(0x24, 0x46, 0x74), cc => Word(cc, "計"))),
        ("card-icon_hankei", c => Mark(c, new(0xa0, 0x20, 0x1c), cc => Word(cc, "反"))),
        ("card-icon_denrei", c => Mark(c, new(0x54, 0x6c, 0x30), Letter)),
        ("card-icon_suigun", c => Mark(c, new(0x1c, 0x54, 0x70), Anchor)),
        ("card-icon_kirisitan", c => Mark(c, new(0x5c, 0x2c, 0x6c), Cross)),
    ];

    public static void Disc(SKCanvas c, float size, SKColor colour)
    {
        // All measures follow from size. At 84 the centre is 42, the gold has a radius of 38.32
        // and the coloured face 34.12, which leaves a rim of 4.2. The dark circle beneath sits
        // 1.68 lower and shows as a shadow.
        float m = size / 2, r = m - 2;
        c.Fill(Circle(m, m + size * .02f, r), Ink.Fade(.8f), size * .03f);
        c.Fill(Circle(m, m, r - size * .02f), Stuff.GoldLeaf);
        c.Fill(Circle(m, m, r - size * .07f), Round(m * .8f, m * .6f, size * .75f, colour.Shade(.18f), colour, colour.Shade(-.6f)));
    }

    private static void Mark(SKCanvas c, SKColor colour, Action<SKCanvas> sign, bool grand = false)
    {
        if (grand)
        {
            // The rays keep their full size and reach 42 from the centre, up to the canvas edge,
            // while the disc is shrunk further down. They go first so that the disc overlaps their
            // roots.
            using var rays = Mon.Turned(16, Polygon(new(-5, -34), new(0, -42), new(5, -34))).Moved(SKMatrix.CreateTranslation(42, 42));
            c.Cut(rays, 2, Palette.PaleGold);
        }
        c.Save();
        // Scaling between two opposite moves keeps 42, 42 in place: a point at x = 2 lands on 42 -
        // 40 * .86 = 7.6. The scale holds for the sign as well, until Restore.
        if (grand) { c.Translate(42, 42); c.Scale(.86f); c.Translate(-42, -42); }
        Disc(c, 84, colour);
        c.Translate(42, 42);
        sign(c);
        c.Restore();
    }

    private static void Sign(SKCanvas c, string path) => Sign(c, Svg(path));

    private static void Sign(SKCanvas c, SKPath path)
    {
        // Half of the stroke falls outside the path and the fill then covers the inner half, so a
        // dark edge 2 wide remains. In the other order the stroke would eat into the sign.
        c.Line(path, 4, Ink.Fade(.8f));
        c.Fill(path, Palette.Washi.Shade(.35f));
    }

    private static void Spear(SKCanvas c) => Sign(c, "M15 -29L23 -21L14 -7L9 -8L-20 23L-24 19L7 -11L6 -16Z");

    /// <summary>
    /// The second subpath is a small circle drawn against the direction of the outline, so the
    /// windings cancel and the eye stays open.
    /// </summary>
    private static void Horse(SKCanvas c) => Sign(c, "M-6 -29L0 -21C14 -20 24 -8 26 8C27 16 25 22 24 27H-6C-6 18 -2 12 4 6C-2 8 -8 8 -12 6L-20 13C-26 12 -28 7 -26 2L-14 -14C-13 -20 -10 -25 -6 -29Z M-7 -10A2.4 2.4 0 1 0 -6.9 -10Z");

    private static void Bow(SKCanvas c)
    {
        Sign(c, "M-14 -27C14 -22 26 -2 17 24L12 22C18 0 8 -15 -15 -22Z");
        c.Line(Svg("M-14 -24L14 23"), 1.6f, Palette.Washi);
        Sign(c, "M26 -22L22 -8L18 -11L-12 18L-16 26L-20 21L-26 17L-18 13L13 -16L10 -19Z");
    }

    private static void Gun(SKCanvas c) => Sign(c, "M24 -26L28 -22L4 3L6 6L1 11L-2 9L-10 17C-9 23 -15 29 -22 26L-26 22L-14 8L-2 -1L0 -5Z M-3 -12L2 -15L6 -10L1 -6Z");

    private static void Monk(SKCanvas c)
    {
        Sign(c, "M0 -28C17 -28 24 -14 24 2L28 26H10C13 16 13 6 11 -1C5 -5 -5 -5 -11 -1C-13 6 -13 16 -10 26H-28L-24 2C-24 -14 -17 -28 0 -28Z");
        Sign(c, "M-9 4Q0 0 9 4L8 12Q0 18 -8 12Z");
    }

    private static void Glaive(SKCanvas c) => Sign(c, "M8 -12C10 -24 18 -30 27 -28C21 -22 20 -14 14 -5L11 -5L-20 27L-24 23L6 -8Z M-2 -16C-8 -24 -18 -26 -22 -20C-27 -14 -20 -6 -12 -8C-18 0 -10 6 -4 2C2 -2 2 -10 -2 -16Z");

    private static void Shuriken(SKCanvas c) => Sign(c, Build(b =>
    {
        using var arms = Mon.Turned(4, Svg("M-7 -7L0 -30L9 -6Z"));
        b.AddPath(arms);
        b.AddCircle(0, 0, 10);
        // Running against the other shapes, this circle cancels their winding and leaves a hole.
        // The arms come no nearer to the centre than about 6.5, so they do not fill it.
        b.AddCircle(0, 0, 4.5f, SKPathDirection.CounterClockwise);
    }));

    private static void Helmet(SKCanvas c)
    {
        Sign(c, "M-19 8C-21 -12 -10 -20 0 -20S21 -12 19 8L30 22L20 26L14 12H-14L-20 26L-30 22Z");
        // The horns are painted by hand because Sign would give them the same pale fill as the
        // helmet.
        using var horns = People.Crest.Mirror("M0 0C-16 -2 -26 -14 -25 -31C-20 -20 -12 -13 0 -12Z");
        c.Line(horns, 3.6f, Ink);
        c.Fill(horns, Palette.PaleGold);
    }

    private static void Word(SKCanvas c, string word) => Sign(c, Lettering(word, Fonts.Brush, 52, 0, 0));

    private static void Letter(SKCanvas c)
    {
        Sign(c, "M-25 -15H25V17H-25Z");
        c.Line(Svg("M-25 -15L0 5L25 -15"), 3, Ink);
        c.Fill(Circle(0, 6, 7), Palette.Vermilion);
    }

    private static void Cross(SKCanvas c) => Sign(c, "M-6 28V0H-22V-12H-6V-28H6V-12H22V0H6V28Z");

    private static void Anchor(SKCanvas c) => Sign(c, "M-28 4C-26 -10 -12 -18 0 -12C-7 -10 -8 -2 -2 0C2 -14 18 -20 28 -6C20 -8 14 -2 17 4C22 8 26 8 29 6C26 20 12 25 0 22C-14 26 -26 18 -28 4Z");
}
