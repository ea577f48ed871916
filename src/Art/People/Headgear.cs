using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>Whatever sits on a head: part of it lies behind the body, part behind the face, part before it.</summary>
interface IHeadgear
{
    void DrawBehindBody(SKCanvas c) { }
    void DrawBehind(SKCanvas c) { }
    void Draw(SKCanvas c);
}

/// <summary>A cloth wound around the head: the wide white cowl of warrior monks, or a dark hood that leaves only the eyes.</summary>
sealed class Cowl(Turn turn, SKColor cloth, SKColor trim, bool eyesOnly, Mon.Kind mark = default) : IHeadgear
{
    public void DrawBehind(SKCanvas c)
    {
        using var back = eyesOnly
            ? Smooth(true, turn[-50, -50, 0], turn[50, -50, 0], turn[62, 40, -10], turn[70, 92, 0], turn[-70, 92, 0], turn[-62, 40, -10])
            : Smooth(true, turn[-58, -60, 0], turn[58, -60, 0], turn[86, 40, -10], turn[106, 118, 0], turn[-106, 118, 0], turn[-86, 40, -10]);
        c.Cut(back, 3.4f, cloth.Shade(-.32f));
    }

    public void Draw(SKCanvas c)
    {
        SKPoint O(float x, float y) => turn[x, y, 50 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 3600)) + 3];
        using var hole = eyesOnly
            ? Smooth(true, O(-45, -14), O(-24, -24), O(0, -25), O(24, -24), O(45, -14), O(40, 10), O(16, 14), O(0, 11), O(-16, 14), O(-40, 10))
            : Smooth(true, O(0, -36), O(24, -33), O(42, -12), O(40, 24), O(22, 48), O(0, 54), O(-22, 48), O(-40, 24), O(-42, -12), O(-24, -33));
        using var outer = eyesOnly
            ? Smooth(true, turn[0, -84, 0], turn[34, -76, 0], turn[55, -40, 0], turn[57, 10, 0], turn[50, 52, 6], turn[46, 80, 20], turn[0, 92, 34], turn[-46, 80, 20], turn[-50, 52, 6], turn[-57, 10, 0], turn[-55, -40, 0], turn[-34, -76, 0])
            : Smooth(true, turn[0, -92, 0], turn[38, -84, 0], turn[62, -44, 0], turn[68, 10, 0], turn[82, 70, 4], turn[98, 112, 10], turn[44, 116, 44], turn[0, 126, 52], turn[-44, 116, 44], turn[-98, 112, 10], turn[-82, 70, 4], turn[-68, 10, 0], turn[-62, -44, 0], turn[-38, -84, 0]);
        using var wrap = outer.Op(hole, SKPathOp.Difference);
        var b = outer.Bounds;
        c.Cut(wrap, 3.4f, Across(b.Left, b.Right, cloth.Shade(.12f), cloth, cloth.Shade(-.22f)));
        c.Within(wrap, () =>
        {
            c.Line(hole, 7, cloth.Shade(-.35f).Fade(.6f));
            foreach (var (x, y, x2, y2) in new[] { (-20f, -80f, -50f, -30f), (16f, -82f, 50f, -34f), (-48f, 10f, -66f, 90f), (48f, 10f, 68f, 92f), (-30f, 54f, -36f, 108f), (26f, 56f, 30f, 112f), (0f, 60f, -4f, 110f) })
                c.Fill(Brush.Taper(Smooth(false, O(x, y), O((x + x2) / 2 + 5, (y + y2) / 2), O(x2, y2)), 2.6f), cloth.Shade(-.55f).Fade(.75f));
        });
        if (!eyesOnly) return;
        using var plate = Smooth(true, O(-27, -48), O(0, -52), O(27, -48), O(25, -28), O(0, -31), O(-25, -28));
        c.Cut(plate, 3, Down(plate.Bounds.Top, plate.Bounds.Bottom, trim.Shade(.45f), trim.Shade(-.2f)));
        var middle = O(0, -40);
        Mon.Draw(c, mark, middle.X, middle.Y, 9, Palette.Sumi);
        using var knot = Svg("M0 0C30 -6 52 10 78 0C66 18 44 26 18 18C40 34 46 54 70 62C40 66 12 44 0 20Z").Moved(SKMatrix.CreateTranslation(turn[48, -30, -10].X, turn[48, -30, -10].Y));
        c.Cut(knot, 3, cloth.Shade(.08f));
    }
}

/// <summary>The wide hat of foot soldiers, lacquered with the house's mark, or plaited from straw.</summary>
sealed class BroadHat(Turn turn, SKColor colour, SKColor trim, Mon.Kind mark, bool straw) : IHeadgear
{
    private const float Brim = 98, Rim = -20;

    public void DrawBehind(SKCanvas c) => c.Cut(turn.Arc((Brim, Brim, Rim), 0, MathF.Tau), 3, colour.Shade(-.6f));

    public void Draw(SKCanvas c)
    {
        var top = turn[0, -98, 0];
        using var rim = turn.Arc((Brim, Brim, Rim), -MathF.PI / 2 - turn.Yaw, MathF.PI / 2 - turn.Yaw);
        using var cone = Build(b =>
        {
            b.AddPath(rim);
            b.QuadTo(top.X + 40, top.Y + 22, top.X, top.Y);
            b.QuadTo(top.X - 40, top.Y + 22, rim.GetPoint(0).X, rim.GetPoint(0).Y);
            b.Close();
        });
        var bounds = cone.Bounds;
        c.Cut(cone, 3.6f, Across(bounds.Left, bounds.Right, colour.Shade(.30f), colour, colour.Shade(-.42f)));
        c.Within(cone, () =>
        {
            for (var i = -9; i <= 9; i++)
            {
                var (s, k) = MathF.SinCos(i * .17f - turn.Yaw);
                using var rib = Build(b => { b.MoveTo(top); b.LineTo(turn[Brim * s, Rim, Brim * k]); });
                c.Line(rib, straw ? 1.6f : .9f, Palette.Sumi.Fade(straw ? .45f : .3f));
            }
            if (straw)
                for (var i = 1; i < 8; i++) c.Line(turn.Arc((Brim * i / 8, Brim * i / 8, -98 + 78 * i / 8f), -2, 2), 1.5f, colour.Shade(-.5f).Fade(.7f));
            c.Line(rim, 9, trim);
        });
        if (straw) return;
        var at = turn[0, -46, 66];
        Mon.Draw(c, mark, at.X, at.Y, 19, trim.Shade(.3f));
    }
}

enum HairStyle { Topknot, CourtCap, Shaven, Wild, Long, Tied, Tressed }

/// <summary>A bare head: the styles of men at home and of women anywhere.</summary>
sealed class Hair(Turn turn, HairStyle style, SKColor hair, SKColor band, SKColor trim) : IHeadgear
{
    private SKPoint On(float x, float y, float lift = 3)
    {
        float round = 1 - x * x / 3000 - (y + 14) * (y + 14) / 5200;
        return turn[x, y, 52 * MathF.Sqrt(MathF.Max(0, round)) + lift];
    }

    private bool Woman => style is HairStyle.Long or HairStyle.Tied or HairStyle.Tressed;

    public void DrawBehindBody(SKCanvas c)
    {
        if (style is HairStyle.Long or HairStyle.Tressed)
            Mass(c, Smooth(true, turn[0, -76, -20], turn[58, -40, -20], turn[76, 60, -20], turn[88, 170, -10], turn[70, 290, 0], turn[-70, 290, 0], turn[-88, 170, -10], turn[-76, 60, -20], turn[-58, -40, -20]));
        if (style == HairStyle.Tied)
            Mass(c, Smooth(true, turn[0, -74, -10], turn[66, -96, -60], turn[112, -50, -60], turn[118, 50, -50], turn[140, 130, -50], turn[92, 100, -50], turn[80, 0, -50], turn[30, -46, -10]));
        if (style == HairStyle.Wild)
            for (var i = -13; i <= 13; i++)
            {
                // A mane of locks that stand off the head and end in points.
                float angle = i * .165f, reach = 84 + (i * 37 & 15) * 1.7f;
                var (s, k) = MathF.SinCos(angle);
                using var lock1 = Smooth(false, turn[s * 30, -24 - k * 30, -10], turn[s * reach * .72f, -26 - k * reach * .74f, -10], turn[s * reach + 9, -10 - k * reach * .8f + 22, -10]);
                c.Fill(Brush.Taper(lock1, 34, .9f), Palette.Sumi);
                c.Fill(Brush.Taper(lock1, 28, .9f), hair.Shade((i & 1) * .13f));
            }
    }

    public void DrawBehind(SKCanvas c)
    {
        if (style == HairStyle.Topknot)
        {
            c.Cut(Smooth(true, turn[-7, -66, -18], turn[-15, -96, -22], turn[-20, -116, -18], turn[0, -108, -20], turn[20, -118, -18], turn[14, -94, -22], turn[8, -66, -18]), 3, hair);
            c.Cut(Smooth(true, turn[-9, -76, -18], turn[9, -76, -18], turn[10, -86, -18], turn[-10, -86, -18]), 2.4f, band);
        }
        if (style == HairStyle.Shaven) return;
        c.Cut(Smooth(true, turn[0, -80, 0], turn[36, -68, 0], turn[53, -30, 0], turn[52, 10, -6], turn[42, 32, -10], turn[-42, 32, -10], turn[-52, 10, -6], turn[-53, -30, 0], turn[-36, -68, 0]), 3.4f, hair);
    }

    public void Draw(SKCanvas c)
    {
        if (style == HairStyle.Shaven)
        {
            using var crown = Smooth(true, On(-40, -46), On(-26, -62), On(0, -68), On(26, -62), On(40, -46), On(20, -52), On(0, -54), On(-20, -52));
            c.Fill(crown, new SKColor(0x50, 0x58, 0x60, 60), 4);
            return;
        }
        foreach (var side in new[] { -1f, 1f })
        {
            float line = Woman ? -46 : -40;
            using var fall = Woman
                ? Smooth(true, On(0, -70), On(side * 2, line - 6), On(side * 20, line + 6), On(side * 36, -18), On(side * 43, 14), turn[side * 47, 60, 18], turn[side * 50, 104, 22], turn[side * 58, 100, 10], turn[side * 57, 20, 0], turn[side * 54, -30, 0], turn[side * 36, -70, 0])
                : Smooth(true, On(0, -72), On(side * 1, line), On(side * 22, line - 2), On(side * 38, -28), On(side * 42, -4), turn[side * 49, 4, 0], turn[side * 52, -30, 0], turn[side * 34, -70, 0]);
            Mass(c, fall);
        }
        if (style == HairStyle.CourtCap)
        {
            using var cap = Smooth(true, turn[-42, -50, 20], turn[-40, -84, 0], turn[-22, -142, -12], turn[14, -158, -20], turn[36, -138, -14], turn[42, -84, 0], turn[42, -50, 20], turn[0, -58, 52]);
            c.Cut(cap, 3.4f, Across(cap.Bounds.Left, cap.Bounds.Right, new SKColor(0x50, 0x4a, 0x54), new SKColor(0x22, 0x1e, 0x24), new SKColor(0x10, 0x0c, 0x10)));
            c.Fill(Brush.Taper(Smooth(false, turn[-18, -70, 44], turn[0, -110, 20], turn[22, -140, 0]), 3), new SKColor(0x6c, 0x64, 0x70));
            c.Line(Smooth(false, turn[-42, -48, 22], On(0, -50, 8), turn[42, -48, 22]), 6, band);
        }
        if (style is HairStyle.Tied or HairStyle.Wild)
        {
            using var cloth = Smooth(true, On(-46, -40, 5), On(-22, -46, 5), On(0, -48, 5), On(22, -46, 5), On(46, -40, 5), On(46, -27, 5), On(22, -33, 5), On(0, -35, 5), On(-22, -33, 5), On(-46, -27, 5));
            c.Cut(cloth, 3, band);
            var at = On(0, -41, 6);
            c.Fill(Circle(at.X, at.Y, 5), Palette.Vermilion);
        }
        if (style is HairStyle.Long or HairStyle.Tressed) Ornament(c);
    }

    private void Ornament(SKCanvas c)
    {
        var at = turn[34, -58, 26];
        if (style == HairStyle.Tressed)
        {
            foreach (var angle in new[] { -34f, -12, 10, 32 })
            {
                c.Save();
                c.Translate(turn[0, -74, 0].X, turn[0, -74, 0].Y);
                c.RotateDegrees(angle);
                c.Cut(RoundRect(new(-2.4f, -54, 2.4f, 0), 2), 2.2f, trim);
                c.Cut(Circle(0, -56, 6.5f), 2.2f, band);
                c.Restore();
            }
        }
        using var flower = Mon.Shape(Mon.Kind.Plum).Moved(SKMatrix.CreateScale(.42f, .42f).PostConcat(SKMatrix.CreateTranslation(at.X, at.Y)));
        c.Cut(flower, 2.8f, band);
        c.Fill(Circle(at.X, at.Y, 3.6f), trim);
        for (var i = 0; i < 3; i++) c.Cut(Circle(at.X + 6 + i * 6, at.Y + 20 + i * 9, 3.2f), 1.8f, trim);
    }

    private void Mass(SKCanvas c, SKPath shape)
    {
        var b = shape.Bounds;
        c.Cut(shape, 3.2f, Down(b.Top, b.Bottom, hair.Shade(.16f), hair, hair.Shade(-.3f)));
        c.Within(shape, () =>
        {
            for (var i = 1; i < 7; i++)
            {
                float x = b.Left + b.Width * i / 7;
                c.Fill(Brush.Taper(Build(p => { p.MoveTo(x * .8f, b.Top + 3); p.QuadTo(x * 1.08f, b.MidY, x, b.Bottom - 4); }), 1.7f), hair.Mix(new(0x90, 0xa0, 0xc0), .34f).Fade(.8f));
            }
        });
        shape.Dispose();
    }
}
