using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>The head and neck of a war horse, looking to the left from the lower edge of the picture.</summary>
static class Horse
{
    public static void Draw(SKCanvas c, Dress dress, int coat)
    {
        var hide = (coat % 4) switch { 0 => new SKColor(0x5a, 0x38, 0x26), 1 => new(0x2e, 0x28, 0x2a), 2 => new(0xc8, 0xbc, 0xa8), _ => new(0x90, 0x5a, 0x30) };
        var mane = coat % 4 == 2 ? new SKColor(0xf0, 0xe6, 0xd4) : new SKColor(0x1e, 0x18, 0x1a);

        using var neck = Svg("M-34 -86C10 -112 66 -70 92 -4C108 40 120 90 124 140H-44C-40 92 -30 56 -28 22Z");
        c.Cut(neck, 4, Across(-40, 124, hide.Shade(.2f), hide, hide.Shade(-.4f)));
        c.Within(neck, () => c.Fill(Brush.Taper(Svg("M-6 -40C20 0 36 70 30 150"), 40, .6f), hide.Shade(-.35f).Fade(.45f), 9));
        for (var i = 16; i >= 0; i--)
        {
            float t = i / 16f, x = -22 + t * 126, y = -94 + t * t * 112 - MathF.Sin(t * 3.1f) * 16;
            using var lock1 = Build(b => { b.MoveTo(x + 10, y - 4); b.CubicTo(x - 2, y + 4, x - 16, y + 26, x - 12 + (i & 3) * 4, y + 62 + (i * 7 & 15)); });
            c.Fill(Brush.Taper(lock1, 25, .75f), Palette.Sumi);
            c.Fill(Brush.Taper(lock1, 20, .75f), mane.Shade((i & 1) * .14f));
        }
        using var head = Svg("M-24 -92C-44 -92 -58 -72 -70 -48C-84 -18 -106 14 -124 36C-138 54 -134 76 -116 84C-100 92 -84 84 -74 70C-56 58 -36 46 -24 24C-6 2 14 -28 10 -58C6 -82 -8 -94 -24 -92Z");
        c.Cut(head, 4, Down(-90, 84, hide.Shade(.26f), hide, hide.Shade(-.25f)));
        foreach (var ear in new[] { "M-28 -86C-40 -108 -38 -128 -30 -140C-16 -126 -12 -104 -12 -88Z", "M-8 -86C-8 -108 2 -124 14 -132C18 -114 14 -96 4 -80Z" })
        {
            using var shape = Svg(ear);
            c.Cut(shape, 3.4f, hide.Shade(.1f));
        }

        // A gilded face guard, as paraded by those who could pay for it.
        using var guard = Svg("M-34 -88C-54 -78 -66 -52 -80 -22C-94 4 -108 24 -120 42C-108 42 -98 34 -88 20C-72 0 -56 -22 -46 -40C-34 -58 -26 -74 -20 -88Z");
        c.Cut(guard, 3.2f, Down(-88, 42, dress.Trim.Shade(.5f), dress.Trim, dress.Trim.Shade(-.3f)));
        c.Fill(Brush.Taper(Svg("M-34 -74C-56 -44 -82 6 -106 34"), 4), dress.Trim.Shade(-.55f));
        using var eye = Svg("M-50 -34C-42 -44 -28 -44 -22 -34C-30 -26 -42 -26 -50 -34Z");
        c.Cut(eye, 3, new SKColor(0xf4, 0xe4, 0xc0));
        c.Fill(Circle(-36, -35, 6), Palette.Sumi);
        c.Fill(Circle(-38, -37, 1.8f), SKColors.White);
        c.Fill(Brush.Taper(Svg("M-54 -36C-44 -50 -28 -50 -18 -36"), 5), Palette.Sumi);
        c.Fill(Svg("M-118 56C-112 48 -104 50 -104 58C-108 64 -116 64 -118 56Z"), Palette.Sumi);
        c.Fill(Brush.Taper(Svg("M-122 76C-106 78 -92 70 -82 58"), 4), Palette.Sumi);

        // Bridle and tassels in the rider's cords.
        foreach (var strap in new[] { "M-96 8C-84 28 -72 42 -58 56", "M-56 -68C-34 -46 -14 -26 4 -20", "M-66 46C-44 26 -24 -2 -2 -24", "M-64 50C-10 74 50 70 122 44" })
        {
            using var line = Svg(strap);
            c.Line(line, 10.5f, Palette.Sumi);
            c.Line(line, 6.5f, dress.Cord.Shade(.08f));
        }
        foreach (var (x, y) in new[] { (-64f, 50f), (-1f, -23f) })
        {
            for (var i = -2; i <= 2; i++)
                using (var hair = Build(b => { b.MoveTo(x, y); b.QuadTo(x + i * 7, y + 20, x + i * 6, y + 46); }))
                {
                    c.Fill(Brush.Taper(hair, 11, .7f), Palette.Sumi);
                    c.Fill(Brush.Taper(hair, 8, .7f), dress.SecondCord);
                }
            c.Cut(Circle(x, y, 8), 3, dress.Trim);
        }
    }
}
