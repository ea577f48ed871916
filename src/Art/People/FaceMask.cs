using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>The snarling iron cheeks that cover a face from the nose down.</summary>
static class FaceMask
{
    public static void Draw(SKCanvas c, Turn turn, SKColor iron, SKColor trim, SKColor bristle)
    {
        SKPoint On(float x, float y, float lift = 5) => turn[x, y, 47 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 2900 - y * y / 8200)) + lift];
        using var plate = Smooth(true, On(0, 2, 14), On(12, 10), On(28, 13), On(46, -2), On(46, 22), On(36, 50), On(16, 68), On(0, 73), On(-16, 68), On(-36, 50), On(-46, 22), On(-46, -2), On(-28, 13), On(-12, 10));
        c.Cut(plate, 3.4f, Across(plate.Bounds.Left, plate.Bounds.Right, iron.Shade(.32f), iron, iron.Shade(-.42f)));
        c.Within(plate, () =>
        {
            c.Line(plate, 4.5f, trim);
            foreach (var side in new[] { -1f, 1f })
            {
                c.Fill(Brush.Taper(Smooth(false, On(side * 12, 24), On(side * 28, 26), On(side * 40, 14)), 3.4f), Palette.Sumi);
                c.Fill(Brush.Taper(Smooth(false, On(side * 16, 34), On(side * 30, 38), On(side * 39, 28)), 3f), Palette.Sumi);
                c.Fill(Brush.Taper(Smooth(false, On(side * 14, 23), On(side * 28, 24), On(side * 39, 12)), 1.4f), iron.Shade(.5f));
            }
        });
        using var nose = Smooth(true, On(0, -2, 14), On(7, 14, 14), On(13, 26, 8), On(0, 31, 14), On(-13, 26, 8), On(-7, 14, 14));
        c.Cut(nose, 2.6f, Across(nose.Bounds.Left, nose.Bounds.Right, iron.Shade(.45f), iron.Shade(-.2f)));
        using var mouth = Smooth(true, On(-22, 40), On(-10, 38), On(0, 40), On(10, 38), On(22, 40), On(17, 53), On(0, 56), On(-17, 53));
        c.Cut(mouth, 2.6f, new SKColor(0x3a, 0x0c, 0x0c));
        c.Within(mouth, () =>
        {
            for (var i = -4; i <= 4; i++)
            {
                bool fang = Math.Abs(i) == 3;
                c.Cut(Polygon(On(i * 5 - 2.4f, 37), On(i * 5 + 2.4f, 37), On(i * 5, fang ? 51 : 45)), 1.2f, trim.Shade(.5f));
            }
        });
        foreach (var side in new[] { -1f, 1f })
            for (var i = 0; i < 8; i++)
            {
                using var hair = Smooth(false, On(side * (2 + i * 2.6f), 33, 9), On(side * (10 + i * 4.4f), 36 + i * .5f, 8), On(side * (16 + i * 4.6f), 50 - i * 2.4f, 6));
                c.Fill(Brush.Taper(hair, 3.4f, .7f), i % 2 == 0 ? bristle : bristle.Shade(-.3f));
            }
    }
}
