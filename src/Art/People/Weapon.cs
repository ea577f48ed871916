using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

enum Arms { Spear, CrossSpear, Glaive, Sword, GreatSword, WarFan, Baton, Club, Bow, Gun, Dagger, Shield }

/// <summary>Weapons stand upright on the hand that holds them: the grip is the origin, the point is up.</summary>
static class Weapon
{
    private static readonly SKColor Wood = new(0x6c, 0x3a, 0x24), SteelGrey = new(0xc8, 0xd0, 0xd4);

    private static SKShader Steel(float half) => Across(-half, half, new SKColor(0xf4, 0xf8, 0xf8), SteelGrey, new SKColor(0x7c, 0x88, 0x92));

    public static void Draw(SKCanvas c, Arms kind, Dress dress, SKColor accent)
    {
        switch (kind)
        {
            case Arms.Spear:
                Shaft(c, 260, 210, Wood);
                Blade(c, "M0 -290L8 -268L6 -214H-6L-8 -268Z", 8);
                Tassel(c, -206, accent);
                break;
            case Arms.CrossSpear:
                Shaft(c, 260, 205, dress.Plate);
                Blade(c, "M0 -300L8 -276L7 -246L40 -262L36 -246L8 -228L6 -208H-6L-8 -228L-36 -246L-40 -262L-7 -246L-8 -276Z", 20);
                Tassel(c, -200, accent);
                break;
            case Arms.Glaive:
                Shaft(c, 260, 170, dress.Plate.Mix(Wood, .3f));
                Blade(c, "M-6 -172C-8 -210 -10 -250 -34 -286C-4 -276 14 -236 8 -172Z", 16);
                Band(c, -168, dress.Trim);
                break;
            case Arms.Sword:
            case Arms.GreatSword:
                Sword(c, kind == Arms.GreatSword ? 1.35f : 1, accent, dress);
                break;
            case Arms.Dagger:
                c.Save();
                c.Scale(.62f);
                Sword(c, .62f, accent, dress);
                c.Restore();
                break;
            case Arms.WarFan:
                Shaft(c, 44, 40, Wood, 8);
                using (var fan = Svg("M0 -142C30 -154 62 -138 62 -106C62 -88 46 -86 44 -74C46 -56 24 -42 0 -34C-24 -42 -46 -56 -44 -74C-46 -86 -62 -88 -62 -106C-62 -138 -30 -154 0 -142Z"))
                {
                    c.Cut(fan, 3.6f, accent);
                    c.Within(fan, () => c.Line(fan, 7, dress.Trim));
                    c.Cut(Circle(0, -92, 23), 2.4f, dress.Trim.Shade(.3f));
                    c.Line(Svg("M0 -140V-36"), 3, Palette.Sumi);
                }
                break;
            case Arms.Baton:
                Shaft(c, 40, 62, dress.Plate, 7);
                // Strips of paper fly from the baton that moves an army.
                for (var i = 0; i < 15; i++)
                {
                    float sway = (i - 7) * 7.4f, fall = 74 + i * 37 % 34;
                    using var strip = Build(b => { b.MoveTo(0, -64); b.CubicTo(sway * .8f, -92, sway * 1.5f + 10, -70, sway * 1.6f + 22, -64 + fall); });
                    c.Fill(Brush.Taper(strip, 11, .7f, .7f), Palette.Sumi);
                    c.Fill(Brush.Taper(strip, 8.4f, .7f, .7f), i % 3 == 0 ? dress.Trim.Shade(.2f) : new SKColor(0xf8, 0xf0, 0xe0));
                }
                c.Cut(Circle(0, -65, 6.5f), 2.4f, dress.Trim);
                break;
            case Arms.Club:
                using (var club = Svg("M-6 44L-7 -20L-19 -196Q0 -214 19 -196L7 -20L6 44Z"))
                {
                    c.Cut(club, 3.8f, Across(-19, 19, new SKColor(0x8a, 0x8c, 0x92), new SKColor(0x4a, 0x4c, 0x54), new SKColor(0x22, 0x22, 0x28)));
                    for (var row = 0; row < 8; row++)
                        for (var i = -1; i <= 1; i++)
                            c.Cut(Circle(i * (4.5f + row * 1.05f), -54 - row * 18 - (i & 1) * 8, 3.3f), 1.6f, dress.Trim);
                }
                break;
        }
    }

    private static void Sword(SKCanvas c, float length, SKColor accent, Dress dress)
    {
        float tip = -206 * length;
        Blade(c, $"M-5 -10C-8 {tip * .4f:0} -14 {tip * .75f:0} -26 {tip:0}C-8 {tip * .9f:0} 4 {tip * .5f:0} 6 -10Z", 9);
        using var temper = Svg($"M1 -14C-1 {tip * .4f:0} -7 {tip * .75f:0} -20 {tip * .95f:0}");
        c.Line(temper, 1.3f, SKColors.White.Fade(.9f));
        c.Cut(RoundRect(new(-6, -8, 6, 62), 4), 3, accent);
        for (var y = 0; y < 54; y += 11) c.Line(Svg($"M-6 {y}L6 {y + 9}M6 {y}L-6 {y + 9}"), 1.8f, dress.Trim.Shade(.3f));
        c.Cut(Oval(-16, -13, 16, -5), 2.6f, dress.Trim);
    }

    private static void Shaft(SKCanvas c, float below, float above, SKColor colour, float width = 7)
    {
        using var shaft = RoundRect(new(-width / 2, -above, width / 2, below), 2);
        c.Cut(shaft, 3, Across(-width / 2, width / 2, colour.Shade(.35f), colour, colour.Shade(-.4f)));
    }

    private static void Blade(SKCanvas c, string path, float half)
    {
        using var blade = Svg(path);
        c.Cut(blade, 3.2f, Steel(half));
    }

    private static void Band(SKCanvas c, float y, SKColor colour) => c.Cut(RoundRect(new(-7, y - 5, 7, y + 7), 2), 2.4f, colour);

    private static void Tassel(SKCanvas c, float y, SKColor colour)
    {
        for (var i = -3; i <= 3; i++)
            using (var hair = Build(b => { b.MoveTo(i, y); b.QuadTo(i * 6, y + 12, i * 5 + 5, y + 34); }))
            {
                c.Fill(Brush.Taper(hair, 8, .6f), Palette.Sumi);
                c.Fill(Brush.Taper(hair, 5.6f, .6f), colour);
            }
        Band(c, y, new(0xd0, 0xa4, 0x48));
    }

    /// <summary>Where the string is tied to the bow.</summary>
    public static readonly SKPoint UpperEnd = new(52, -234), LowerEnd = new(40, 126);

    public static void Bowstring(SKCanvas c, SKPoint from, SKPoint to) => c.Line(Build(b => { b.MoveTo(from); b.LineTo(to); }), 1.8f, Palette.Washi);

    /// <summary>The tall bow, gripped below its middle, seen from the side and without its string.</summary>
    public static void Bow(SKCanvas c, Dress dress)
    {
        using var stave = Svg("M52 -236C36 -216 10 -170 4 -110C-2 -50 2 -30 0 0C-2 40 8 84 40 128");
        c.Line(stave, 11.5f, Palette.Sumi);
        c.Line(stave, 7.5f, dress.Plate.Shade(-.1f));
        using var measure = new SKPathMeasure(stave);
        for (var d = 14f; d < measure.Length; d += 30)
            using (var wrap = measure.GetSegment(d, d + 7, true))
                if (wrap != null) c.Line(wrap, 8, dress.Cord.Shade(.25f));
    }

    public static void Arrow(SKCanvas c, SKPoint nock, SKPoint tip)
    {
        c.Save();
        c.Translate(nock.X, nock.Y);
        c.RotateRadians(MathF.Atan2(tip.Y - nock.Y, tip.X - nock.X));
        float length = SKPoint.Distance(nock, tip);
        c.Line(Build(b => { b.MoveTo(0, 0); b.LineTo(length, 0); }), 5.5f, Palette.Sumi);
        c.Line(Build(b => { b.MoveTo(0, 0); b.LineTo(length, 0); }), 3, new SKColor(0xd8, 0xb8, 0x80));
        c.Cut(Polygon(new(length - 4, -6), new(length + 26, 0), new(length - 4, 6)), 2.8f, SteelGrey);
        c.Cut(Svg("M6 -1L14 -10H46L52 -1Z M6 1L14 10H46L52 1Z"), 2.4f, new SKColor(0xf4, 0xec, 0xdc));
        c.Line(Svg("M22 -10V-2M32 -10V-2M22 10V2M32 10V2"), 3, new SKColor(0x5a, 0x3a, 0x28));
        c.Restore();
    }

    /// <summary>What burns at the tip of a fire arrow.</summary>
    public static void Flame(SKCanvas c, SKPoint at)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        c.Fill(Circle(0, -8, 30), new SKColor(0xff, 0x90, 0x30, 190), 14);
        c.Cut(Svg("M0 20C-22 16 -26 -10 -10 -30C-8 -18 2 -22 2 -52C18 -34 30 -8 20 10C16 18 8 22 0 20Z"), 3, new SKColor(0xf0, 0x70, 0x24));
        c.Fill(Svg("M1 15C-12 12 -13 -4 -3 -16C2 -8 6 -12 6 -24C14 -10 17 2 12 10C9 14 5 16 1 15Z"), new SKColor(0xff, 0xdc, 0x70));
        c.Restore();
    }

    /// <summary>The tall shield of foot soldiers: planks that a house has put its mark on.</summary>
    public static void Shield(SKCanvas c, Mon.Kind mark)
    {
        for (var i = -1; i <= 1; i++)
        {
            using var plank = Box(i * 42 - 21, -140 + i * i * 5, i * 42 + 21, 190);
            c.Cut(plank, 3.6f, Across(i * 42 - 21, i * 42 + 21, Wood.Shade(.42f), Wood.Shade(.26f), Wood.Shade(.08f)));
            c.Line(Svg($"M{i * 42 - 7} -120C{i * 42 - 2} -40 {i * 42 - 12} 60 {i * 42 - 6} 180M{i * 42 + 9} -126C{i * 42 + 5} -30 {i * 42 + 13} 70 {i * 42 + 8} 184"), 1.4f, Wood.Shade(-.25f).Fade(.7f));
        }
        Mon.Draw(c, mark, 0, -70, 42, Palette.Sumi);
    }

    /// <summary>The matchlock lies along the x axis, its muzzle at the left.</summary>
    public static void Gun(SKCanvas c, Dress dress)
    {
        using var stock = Svg("M-150 2L40 0C60 0 66 8 84 18C96 26 96 46 82 48C66 48 56 26 36 22L-120 14Z");
        c.Cut(stock, 3.6f, Down(0, 44, Wood.Shade(.25f), Wood, Wood.Shade(-.35f)));
        using var barrel = RoundRect(new(-196, -12, 40, 3), 2);
        c.Cut(barrel, 3.6f, Down(-12, 3, new SKColor(0x9a, 0xa2, 0xac), new SKColor(0x4c, 0x52, 0x5c), new SKColor(0x24, 0x28, 0x30)));
        foreach (var x in new[] { -196f, -150, -100, -50, 0 }) c.Cut(RoundRect(SKRect.Create(x, -14, 9, 19), 2), 2, dress.Trim);
        c.Line(Svg("M24 -14C36 -32 52 -26 46 -12"), 6, Palette.Sumi);
        c.Line(Svg("M24 -14C36 -32 52 -26 46 -12"), 3.4f, dress.Trim);
        c.Fill(Circle(25, -16, 9), new SKColor(0xff, 0x9a, 0x30, 170), 4);
        c.Fill(Circle(25, -16, 3.6f), new SKColor(0xff, 0xe8, 0x90));
        foreach (var x in new[] { -204f, 26f })
            for (var i = 0; i < 4; i++) c.Fill(Circle(x + i * 8 + i * i * 2, -26 - i * 17, 7 + i * 4), new SKColor(0xf0, 0xea, 0xe0, (byte)(130 - i * 28)), 3);
    }
}
