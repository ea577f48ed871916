using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

enum Beard { None, Moustache, Goatee, Full, Whiskers, Stubble }
enum Paint { None, Red, Blue }

/// <summary>What makes one face differ from another.</summary>
sealed record Features(bool Woman, SKColor Skin, SKColor Hair, Beard Beard, Paint Paint, float Age, float Slant, float Brow, bool Scar, int Gaze);

/// <summary>A face in the manner of the warrior prints: few lines, each at the right place.</summary>
sealed class Face(Turn turn, Features look, bool isShaven = false)
{
    private readonly SKColor _line = Palette.Sumi;

    /// <summary>A point on the front of the head.</summary>
    private SKPoint On(float x, float y, float lift = 0)
    {
        float round = 1 - x * x / 2900 - y * y / 7200;
        return turn[x, y, 47 * MathF.Sqrt(MathF.Max(0, round)) + lift];
    }

    private SKPath Curve(bool closed, params ReadOnlySpan<(float X, float Y)> points)
    {
        Span<SKPoint> on = stackalloc SKPoint[points.Length];
        for (var i = 0; i < points.Length; i++) on[i] = On(points[i].X, points[i].Y);
        return Smooth(closed, on);
    }

    /// <summary>The silhouette: on the far side the brow and cheek stand out, on the near side the jaw runs back.</summary>
    public SKPath Outline()
    {
        (float X, float Y, float Z)[] half = look.Woman
            ? [(30, -58, 0), (44, -30, 0), (44.5f, 2, 4), (37, 32, 12), (18, 56, 22), (0, 63, 30)]
            : [(30, -58, 0), (46, -30, 0), (47, 2, 4), (42, 32, 10), (24, 58, 22), (0, 66, 30)];
        float sin = MathF.Sin(turn.Yaw);
        // Hair and helmets hide where the brow ends.
        List<SKPoint> points = isShaven ? [turn[0, -69, 0]] : [];
        foreach (var (x, y, z) in half) points.Add(turn[x, y, z + 24 * sin * (x / 46)]);
        foreach (var (x, y, z) in half.Reverse().Skip(1)) points.Add(turn[-x, y, z - 24 * sin * (x / 46)]);
        return Smooth(true, points.ToArray());
    }

    public void Draw(SKCanvas c)
    {
        using var outline = Outline();
        c.Cut(outline, 3, look.Skin);
        c.Within(outline, () =>
        {
            // The side away from the light, a blush, and the shadow that the helmet throws.
            float dark = turn.Yaw > 0 ? -1 : 1;
            using var shade = Curve(true, (dark * 60, -70), (dark * 36, -20), (dark * 38, 10), (dark * 27, 40), (dark * 4, 68), (dark * 70, 80));
            c.Fill(shade, look.Skin.Mix(new SKColor(0x9a, 0x52, 0x38), .30f));
            c.Fill(SKRect.Create(-80, -80, 160, 62), Down(-60, -20, new SKColor(0x50, 0x24, 0x1c, 150), new SKColor(0x50, 0x24, 0x1c, 0)));
            if (look.Paint != Paint.None) WarPaint(c);
            foreach (var side in new[] { -1f, 1f }) Eye(c, side);
            Nose(c);
            Mouth(c);
            if (look.Age > .5f) Wrinkles(c);
            if (look.Scar) c.Fill(Brush.Taper(Curve(false, (-30, -24), (-22, 2), (-24, 26)), 3), new SKColor(0x8c, 0x34, 0x28));
            Hairs(c);
        });
    }

    private void Eye(SKCanvas c, float side)
    {
        float s = look.Slant;
        using var eye = look.Woman
            ? Curve(true, (side * 8, 3), (side * 14, -3), (side * 22, -5 - s), (side * 31, -3 - s * 1.5f), (side * 24, 4), (side * 15, 6))
            : Curve(true, (side * 7, 2), (side * 14, -4), (side * 23, -6 - s), (side * 31, -5 - s * 1.6f), (side * 23, 2), (side * 14, 4));
        c.Fill(eye, new SKColor(0xfa, 0xf2, 0xe2));
        var iris = On(side * 19 + look.Gaze * 3.5f, -1 - s * .5f);
        c.Within(eye, () =>
        {
            c.Fill(Circle(iris.X, iris.Y, look.Woman ? 5.4f : 4.4f), _line);
            c.Fill(Circle(iris.X - 1.5f, iris.Y - 2f, 1.2f), SKColors.White);
        });
        using var lid = Curve(false, (side * 5, 4), (side * 13, -4), (side * 23, -7 - s), (side * 35, -5 - s * 2));
        c.Fill(Brush.Taper(lid, look.Woman ? 4.2f : 4.8f, .25f, .5f), _line);
        using var under = Curve(false, (side * 12, 6), (side * 20, 6.5f), (side * 28, 2 - s));
        c.Fill(Brush.Taper(under, 1.3f), _line.Fade(.8f));
        if (look.Woman)
        {
            c.Fill(Brush.Taper(Curve(false, (side * 10, -17), (side * 21, -21 - s), (side * 33, -17 - s)), 3.2f), look.Hair);
            c.Fill(Brush.Taper(Curve(false, (side * 27, -6 - s), (side * 33, -6 - s * 2), (side * 37, -10 - s * 2)), 3f), new SKColor(0xb0, 0x38, 0x2c));
        }
        else
        {
            using var brow = Curve(false, (side * 4, -8), (side * 14, -15 - s), (side * 26, -19 - s * 2), (side * 37, -14 - s * 2));
            c.Fill(Brush.Taper(brow, 4 + look.Brow * 6, .4f, .1f), look.Hair);
            c.Fill(Brush.Taper(Curve(false, (side * 3, -3), (side * 5, -10), (side * 3, -16)), 1.6f), _line.Fade(.7f));
        }
    }

    private void Nose(SKCanvas c)
    {
        float way = turn.Yaw >= 0 ? 1 : -1;
        float w = look.Woman ? 5 : 9, tip = look.Woman ? 22 : 25;
        SKPoint[] bridge = [On(way * 3, -8, 2), On(way * 3, 8, 7), On(way * 2, tip - 4, 15), On(-way * 1, tip, 13), On(-way * w * .4f, tip + 2, 6)];
        using var profile = Smooth(false, look.Woman ? bridge[2..] : bridge);
        c.Fill(Brush.Taper(profile, look.Woman ? 1.9f : 2.7f, .3f, .5f), _line);
        foreach (var side in new[] { -1f, 1f })
        {
            using var wing = Smooth(false, On(side * w * .7f, tip + 2.5f, 4), On(side * w * 1.1f, tip, 4), On(side * w, tip - 6, 4));
            if (!look.Woman) c.Fill(Brush.Taper(wing, 2.2f), _line);
        }
    }

    private void Mouth(SKCanvas c)
    {
        if (look.Woman)
        {
            using var lips = Curve(true, (-9, 39), (-4, 36.5f), (0, 37.5f), (4, 36.5f), (9, 39), (4, 43), (0, 44), (-4, 43));
            c.Fill(lips, new SKColor(0xb4, 0x24, 0x22));
            c.Fill(Brush.Taper(Curve(false, (-10, 39), (0, 40), (10, 39)), 1.5f), _line);
            return;
        }
        using var mouth = Curve(false, (-17, 44), (-9, 39.5f), (0, 41), (9, 39.5f), (17, 44));
        c.Fill(Brush.Taper(mouth, 3.4f, .3f, .3f), _line);
        c.Fill(Brush.Taper(Curve(false, (-7, 47), (0, 49), (7, 47)), 1.8f), _line.Fade(.7f));
        c.Fill(Brush.Taper(Curve(false, (-6, 55), (0, 53), (6, 55)), 1.4f), _line.Fade(.5f));
    }

    private void Wrinkles(SKCanvas c)
    {
        foreach (var side in new[] { -1f, 1f })
        {
            c.Fill(Brush.Taper(Curve(false, (side * 11, 24), (side * 19, 33), (side * 21, 44)), 1.9f), _line.Fade(.75f));
            c.Fill(Brush.Taper(Curve(false, (side * 14, 10), (side * 23, 13), (side * 32, 9)), 1.4f), _line.Fade(.6f));
        }
        c.Fill(Brush.Taper(Curve(false, (-20, -28), (0, -25), (20, -28)), 1.4f), _line.Fade(.5f));
    }

    /// <summary>The lines of the stage, that follow the muscles of rage.</summary>
    private void WarPaint(SKCanvas c)
    {
        var colour = look.Paint == Paint.Red ? new SKColor(0xb8, 0x26, 0x1c) : new SKColor(0x24, 0x40, 0x7a);
        foreach (var side in new[] { -1f, 1f })
        {
            foreach (var stroke in new[]
            {
                Curve(false, (side * 6, -6), (side * 16, -26), (side * 34, -40)),
                Curve(false, (side * 9, 10), (side * 26, 10), (side * 42, -12)),
                Curve(false, (side * 12, 28), (side * 28, 26), (side * 44, 8)),
                Curve(false, (side * 16, 44), (side * 28, 46), (side * 38, 30)),
            })
                using (stroke) c.Fill(Brush.Taper(stroke, 7.5f, .5f), colour.Fade(.88f));
        }
    }

    private void Hairs(SKCanvas c)
    {
        var hair = look.Hair;
        void Strands(int count, Func<float, (float X, float Y)> root, Func<float, (float X, float Y)> end, float width)
        {
            for (var i = 0; i <= count; i++)
            {
                float t = i / (float)count * 2 - 1;
                var (rx, ry) = root(t);
                var (ex, ey) = end(t);
                using var strand = Smooth(false, On(rx, ry, 2), On((rx + ex) / 2 + t * 2, (ry + ey) / 2, 5), On(ex, ey, 4));
                c.Fill(Brush.Taper(strand, width, .6f), hair);
            }
        }
        if (look.Beard is Beard.Moustache or Beard.Goatee or Beard.Full or Beard.Whiskers)
            foreach (var side in new[] { -1f, 1f })
            {
                float droop = look.Beard == Beard.Whiskers ? 34 : 42;
                c.Fill(Brush.Taper(Curve(false, (side * 1, 34), (side * 12, 33), (side * 21, 38), (side * 27, droop + 6)), 5.5f, .5f), hair);
            }
        switch (look.Beard)
        {
            case Beard.Goatee:
                Strands(7, t => (t * 8, 51), t => (t * 3, 76), 4);
                break;
            case Beard.Full:
                using (var mass = Curve(true, (-47, -4), (-36, 14), (-29, 34), (-17, 47), (0, 48), (17, 47), (29, 34), (36, 14), (47, -4), (50, 40), (30, 74), (0, 82), (-30, 74), (-50, 40)))
                    c.Fill(mass, hair);
                for (var i = -9; i <= 9; i++)
                    using (var strand = Curve(false, (i * 4.1f, 50 - i * i * .42f), (i * 4.6f, 60 - i * i * .4f), (i * 4.3f, 74 - i * i * .45f)))
                        c.Fill(Brush.Taper(strand, 1.7f, .3f), hair.Mix(new(0x9c, 0x94, 0x94), .45f));
                break;
            case Beard.Stubble:
                using (var shade = Curve(true, (-42, 18), (-30, 40), (-14, 52), (0, 48), (14, 52), (30, 40), (42, 18), (34, 70), (0, 80), (-34, 70)))
                    c.Fill(shade, hair.Fade(.28f), 3);
                break;
        }
    }
}
