using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

enum Bowl { Ribbed, Riveted, Peach, Tall, Browed, Maned }

/// <summary>What a helmet is put together from.</summary>
sealed record HelmetPlan(Bowl Bowl, int Crest, int Side, string Letter, Mon.Kind Mark, bool RedInside);

/// <summary>Bowl, peak, neck guard and crest. The neck guard lies behind the face, the rest before it.</summary>
sealed class Helmet(Turn turn, Dress dress, Lacing lacing, HelmetPlan plan) : IHeadgear
{
    private const float Rim = -24;

    private static readonly Dictionary<Bowl, (float Height, float Width)[]> Profiles = new()
    {
        [Bowl.Ribbed] = [(0, 1), (.3f, 1), (.6f, .86f), (.85f, .55f), (1, .16f)],
        [Bowl.Riveted] = [(0, 1), (.3f, 1.02f), (.6f, .9f), (.85f, .6f), (1, .2f)],
        [Bowl.Peach] = [(0, .98f), (.3f, 1.04f), (.65f, .86f), (.95f, .42f), (1.2f, .10f), (1.42f, .01f)],
        [Bowl.Tall] = [(0, .98f), (.5f, .93f), (1, .76f), (1.5f, .56f), (1.9f, .42f), (2.1f, .30f)],
        [Bowl.Browed] = [(0, 1.02f), (.35f, 1.02f), (.7f, .80f), (.88f, .52f), (.96f, .1f)],
        [Bowl.Maned] = [(0, 1), (.3f, 1), (.6f, .86f), (.85f, .55f), (1, .16f)],
    };

    private const float Width = 61, Height = 66;

    public void DrawBehind(SKCanvas c)
    {
        if (plan.Side > 0 && Crest.Side[plan.Side % Crest.Side.Count] is { } shape)
            foreach (var side in new[] { 1f, -1f })
            {
                var at = turn[side * 52, -52, 6];
                using var ornament = shape().Moved(SKMatrix.CreateScale(side * .92f, 1).PostConcat(SKMatrix.CreateTranslation(at.X, at.Y)));
                c.Cut(ornament, 3.4f, Gilded(ornament.Bounds));
            }
        if (plan.Bowl == Bowl.Maned) Mane(c, behind: true);

        // The neck guard's inside shows behind the cheeks, its outside to both sides of them.
        using var inside = turn.Band((62, 62, Rim), (98, 80, 46), 1.0f, MathF.Tau - 1.0f);
        c.Cut(inside, 3, plan.RedInside ? new SKColor(0x6e, 0x1c, 0x18) : new SKColor(0x2c, 0x1e, 0x1c));
        foreach (var side in new[] { -1f, 1f })
            lacing.Rows(c, turn, (60, 60, Rim), (100, 84, 46), side > 0 ? .95f : -1.75f, side > 0 ? 1.75f : -.95f, 5);
    }

    public void Draw(SKCanvas c)
    {
        var profile = Profiles[plan.Bowl];
        using var bowl = Silhouette(profile);
        var b = bowl.Bounds;
        c.Cut(bowl, 3.4f, Across(b.Left, b.Right, dress.Plate.Shade(.16f), dress.Plate.Shade(.34f), dress.Plate, dress.Plate.Shade(-.45f)));
        c.Within(bowl, () => Ribs(c, profile));
        if (plan.Bowl == Bowl.Maned) Mane(c, behind: false);
        Peak(c);
        Wings(c);
        Front(c);
    }

    private SKPath Silhouette((float Height, float Width)[] profile)
    {
        var left = new List<SKPoint>();
        var right = new List<SKPoint>();
        foreach (var (height, width) in profile)
        {
            var centre = turn[0, Rim - height * Height, plan.Bowl == Bowl.Tall ? -height * 8 : 0];
            left.Add(new(centre.X - width * Width, centre.Y));
            right.Add(new(centre.X + width * Width, centre.Y));
        }
        left.Reverse();
        using var rim = turn.Arc((Width, Width, Rim), -1.5f, 1.5f);
        return Smooth(true, [.. left, .. rim.Points.Where((_, i) => i % 6 == 3), .. right]);
    }

    private void Ribs(SKCanvas c, (float Height, float Width)[] profile)
    {
        for (var i = -6; i <= 6; i++)
        {
            float angle = i * .26f;
            if (!turn.Faces(angle)) continue;
            var (s, k) = MathF.SinCos(angle);
            var points = profile.Select(p => turn[p.Width * Width * s, Rim - p.Height * Height, p.Width * Width * k]).ToArray();
            using var rib = Smooth(false, points);
            if (plan.Bowl is Bowl.Ribbed or Bowl.Maned or Bowl.Riveted)
            {
                c.Line(rib, 1.6f, Palette.Sumi.Fade(.8f));
                c.Save();
                c.Translate(-1.4f, 0);
                c.Line(rib, .9f, dress.Trim.Fade(.75f));
                c.Restore();
            }
            if (plan.Bowl == Bowl.Riveted)
                using (var measure = new SKPathMeasure(rib))
                    for (var d = 8f; d < measure.Length - 10; d += 10)
                    {
                        measure.GetPosition(d, out var at);
                        c.Fill(Circle(at.X + 4, at.Y, 2.4f), Palette.Sumi);
                        c.Fill(Circle(at.X + 3.4f, at.Y - .6f, 1.8f), dress.Trim);
                    }
        }
        if (plan.Bowl is Bowl.Browed)
            foreach (var side in new[] { -1f, 1f })
            {
                using var brow = Smooth(false, turn[side * 6, Rim - 8, 62], turn[side * 24, Rim - 20, 57], turn[side * 46, Rim - 12, 42]);
                c.Fill(Brush.Taper(brow, 12, .5f, .1f), Gilded(brow.Bounds));
            }
        if (plan.Bowl is Bowl.Tall or Bowl.Peach)
        {
            using var ridge = Smooth(false, [.. profile.Select(p => turn[0, Rim - p.Height * Height, p.Width * Width])]);
            c.Line(ridge, 1.8f, Palette.Sumi.Fade(.7f));
            using var ring = turn.Arc((Width * 1.02f, Width * 1.02f, Rim - 13), -1.6f, 1.6f);
            c.Line(ring, 5, Palette.Sumi);
            c.Line(ring, 3.2f, dress.Trim);
        }
    }

    private void Peak(SKCanvas c)
    {
        using var peak = turn.Band((Width, Width, Rim - 4), (Width + 9, Width + 19, Rim + 10), -1.12f, 1.12f);
        c.Cut(peak, 3, Down(Rim - 6, Rim + 24, dress.Plate.Shade(.32f), dress.Plate.Shade(-.25f)));
        using var trim = turn.Arc((Width + 9, Width + 19, Rim + 9), -1.1f, 1.1f);
        c.Line(trim, 2.6f, dress.Trim);
        using var seam = turn.Arc((Width, Width, Rim - 4), -1.3f, 1.3f);
        c.Line(seam, 4.5f, Palette.Sumi);
        c.Line(seam, 2.8f, dress.Trim);
    }

    /// <summary>The turned-back ends of the neck guard, where the family mark is worn.</summary>
    private void Wings(SKCanvas c)
    {
        foreach (var side in new[] { -1f, 1f })
        {
            SKPoint P(float x, float y, float z) => turn[side * x, y, z];
            using var wing = Smooth(true, P(58, -30, 34), P(72, -40, 42), P(86, -34, 40), P(86, -12, 38), P(76, 4, 36), P(62, -4, 34));
            c.Cut(wing, 3, dress.Robe.Shade(.08f));
            c.Within(wing, () => c.Line(wing, 5, dress.Trim));
            var at = P(73.5f, -18, 39);
            Mon.Draw(c, plan.Mark, at.X, at.Y, 9.5f, dress.Trim.Shade(.35f));
        }
    }

    private void Front(SKCanvas c)
    {
        var (name, shape) = Crest.Front[plan.Crest % Crest.Front.Count];
        var at = turn[0, Rim - 10, Width + 7];
        float narrow = MathF.Cos(turn.Yaw);
        var place = SKMatrix.CreateScale(narrow, 1).PostConcat(SKMatrix.CreateTranslation(at.X, at.Y));
        using var crest = shape().Moved(place);
        c.Cut(crest, 3.8f, name == "disc" ? SKShader.CreateColor(new(0xc0, 0x2c, 0x20)) : Gilded(crest.Bounds));
        c.Within(crest, () =>
        {
            c.Save();
            c.Translate(2.2f, 2.6f);
            c.Line(crest, 2.4f, new SKColor(0xff, 0xf4, 0xc8, 150));
            c.Restore();
        });
        if (name == "letter")
        {
            using var letter = Lettering(plan.Letter, Fonts.Brush, 66, 0, -44, 62).Moved(place);
            c.Fill(letter, new SKColor(0x7a, 0x16, 0x12));
        }
        if (name == "demon") Grimace(c, place);
        using var foot = Circle(at.X, at.Y - 1, 7.5f);
        c.Cut(foot, 2.4f, dress.Trim);
    }

    /// <summary>The beast on the brow: bulging eyes, flat nose, tusks.</summary>
    private static void Grimace(SKCanvas c, SKMatrix place)
    {
        void Part(string path, SKColor colour, float line = 1.8f)
        {
            using var part = Svg(path).Moved(place);
            c.Cut(part, line, colour);
        }
        var bone = new SKColor(0xfa, 0xf0, 0xd8);
        Part("M-26 -14C-14 -20 14 -20 26 -14C24 2 14 6 0 6C-14 6 -24 2 -26 -14Z", new(0x8c, 0x16, 0x12));
        foreach (var tooth in new[] { "M-22 -15L-17 -2L-12 -17Z", "M22 -15L17 -2L12 -17Z", "M-15 5L-12 -8L-7 6Z", "M15 5L12 -8L7 6Z", "M-8 -18V-11H-1V-18Z", "M8 -18V-11H1V-18Z" }) Part(tooth, bone, 1.2f);
        foreach (var side in new[] { "-", "" })
        {
            Part($"M{side}7 -36C{side}12 -48 {side}26 -50 {side}30 -40C{side}26 -32 {side}12 -28 {side}7 -36Z", bone);
            Part($"M{side}17 -41a3.4 3.4 0 1 0 .1 0Z", Palette.Sumi, 0);
            using var brow = Svg($"M{side}3 -42C{side}10 -58 {side}28 -60 {side}37 -50").Moved(place);
            c.Fill(Brush.Taper(brow, 6, .5f), Palette.Sumi);
        }
        Part("M-9 -24C-8 -34 8 -34 9 -24C6 -20 -6 -20 -9 -24Z", new(0xe0, 0xb8, 0x58), 1.4f);
    }

    /// <summary>Long yak hair that falls from the crown.</summary>
    private void Mane(SKCanvas c, bool behind)
    {
        var random = new Random(11);
        var hair = plan.RedInside ? new SKColor(0xb4, 0x2c, 0x20) : new SKColor(0xf2, 0xea, 0xda);
        var crown = turn[0, Rim - Height, 0];
        for (var i = 0; i < (behind ? 70 : 46); i++)
        {
            float t = random.NextSingle() * 2 - 1, reach = behind ? 112 : 84;
            // Nothing falls over the eyes, or comes out under the throat guard.
            if (!behind) t = MathF.CopySign(.66f + MathF.Abs(t) * .34f, t);
            float x = crown.X + t * reach, fall = behind ? 60 + random.NextSingle() * (MathF.Abs(t) < .62f ? 36 : 60) : -6 + random.NextSingle() * 46;
            using var strand = Build(b =>
            {
                b.MoveTo(crown.X + t * 12, crown.Y + 2 + random.NextSingle() * 4);
                b.CubicTo(crown.X + t * reach * .8f, crown.Y - 6, x + t * 8, Rim - 30, x + t * 6 + random.NextSingle() * 8, fall);
            });
            c.Fill(Brush.Taper(strand, 11, .5f), Palette.Sumi);
            c.Fill(Brush.Taper(strand, 8.5f, .5f), hair.Shade(-.22f * random.NextSingle()));
        }
    }

    private SKShader Gilded(SKRect area)
    {
        var trim = dress.Trim;
        return Down(area.Top, area.Bottom, trim.Shade(.55f), trim.Shade(.15f), trim, trim.Shade(-.28f));
    }
}
