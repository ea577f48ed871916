/*
 * Paints the friends' sheet: hearts, status lamps, the fuse with its spark and a row for each menu
 * colour. Make names and sizes the sprites; variants of one thing share a painter and differ in
 * colours alone, so they line up when one replaces another. The rows borrow VersusSheets.Framed.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Friends as rows, whether they are there, and the fuse that burns while one waits for the other.</summary>
static class FriendSheet
{
    private const int FuseWidth = 480, FuseHeight = 32;

    public static Sheet Make()
    {
        var sheet = new Sheet("friend")
            .Add("friendbattle_menu_heart_on", 56, 56, c => Heart(c, Palette.PaleGold, Palette.Gold))
            .Add("friendbattle_menu_heart_off", 56, 56, c => Heart(c, new(0x7c, 0x74, 0x6c), new(0x4c, 0x44, 0x40)))
            .Add("friendbattle_menu_on", 36, 36, c => Lamp(c, new(0x4c, 0xb8, 0x5c)))
            .Add("friendbattle_menu_now", 36, 36, c => Lamp(c, new(0xf0, 0xa0, 0x30)))
            .Add("friendbattle_menu_off", 36, 36, c => Lamp(c, new(0x80, 0x7c, 0x78)))
            .Add("fuse", FuseWidth, FuseHeight, c => Fuse(c, new(0xe0, 0xb8, 0x74), new(0x94, 0x64, 0x30)))
            .Add("fuse_burnt", FuseWidth, FuseHeight, c => Fuse(c, new(0x6c, 0x60, 0x58), new(0x48, 0x3e, 0x3a)))
            .Add("fuse_spark", 96, 96, Spark);
        foreach (var (name, colour) in MenuSheets.Colours)
            sheet.Add($"friend_row_{name}", 672, 128, c => VersusSheets.Framed(c, 672, 128, colour, new(9, 10, 103, 112), 112));
        return sheet;
    }

    /// <summary>
    /// The outline is the same as that of sign_heart in DeckSheets, so a change of shape has to be
    /// made in both to keep them alike.
    /// </summary>
    private static void Heart(SKCanvas c, SKColor top, SKColor bottom) =>
        c.Cut(Svg("M28 50C10 36 4 26 8 15C13 5 24 7 28 16C32 7 43 5 48 15C52 26 46 36 28 50Z"), 3, Down(8, 50, top, bottom));

    /// <summary>
    /// The light's centre at (14, 13) lies up and left of the lamp's own at (18, 18), which makes
    /// it look round.
    /// </summary>
    private static void Lamp(SKCanvas c, SKColor colour) => c.Cut(Circle(18, 18, 12), 3, Round(14, 13, 16, colour.Shade(.6f), colour));

    private static void Fuse(SKCanvas c, SKColor hemp, SKColor shade)
    {
        using var cord = RoundRect(new(2, 4, FuseWidth - 2, FuseHeight - 4), 12);
        c.Fill(cord, Palette.Sumi, 3);
        c.Fill(cord, Down(4, FuseHeight - 4, hemp, hemp.Shade(-.2f)));
        c.Within(cord, () =>
        {
            // Strands begin left of the cord and lean 16 over, more than the step of 14, so no
            // bare patch is left at the start; the clip trims them. Invariant formatting also
            // fixes the minus sign of the first x, -10.
            for (var x = -10; x < FuseWidth; x += 14) c.Line(Svg(FormattableString.Invariant($"M{x} 30L{x + 16} 2")), 4, shade);
        });
        c.Line(cord, 2.4f, Palette.Sumi);
    }

    private static void Spark(SKCanvas c)
    {
        var fire = new SKColor(0xff, 0x8c, 0x20);
        c.Fill(Circle(48, 48, 46), Round(48, 48, 46, fire.Fade(.7f), fire.Fade(0)));
        foreach (var (far, near, colour) in new[] { (38f, 15f, fire), (27f, 12f, new SKColor(0xff, 0xd0, 0x50)) })
        {
            // Twenty points 18 degrees apart, far and near by turns, give ten rays. The larger
            // star comes first, so the smaller one lies on it.
            using var star = Build(b => b.AddPoly([.. Enumerable.Range(0, 20).Select(i => (Turn: i * MathF.PI / 10, Far: i % 2 == 0 ? far : near)).Select(p => new SKPoint(48 + MathF.Cos(p.Turn) * p.Far, 48 + MathF.Sin(p.Turn) * p.Far))], true));
            c.Fill(star, colour);
        }
        c.Fill(Circle(48, 48, 9), new SKColor(0xff, 0xf8, 0xe0));
    }
}
