/*
 * Draws the scene of a duel: a field for either general, the arrows and slips of the rows, the
 * bands of a strike, the cut and the burst. A Side holds a weave and two colours, and most methods
 * take one, so that blue and red share their code and differ in the point they are drawn around or
 * by mirroring. Field and Band both use Rays for the thorns around that point. Random shapes start
 * from fixed seeds, so drawing them again repeats the same picture.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The fields on which two generals face each other, the rows that tell their blows, and the blows themselves.</summary>
static class CombatSheets
{
    private static readonly Side Mine = new('U', new(0x23, 0x55, 0x9c), new(0x12, 0x28, 0x4c)), His = new('R', new(0xb8, 0x28, 0x1e), new(0x5a, 0x14, 0x10));

    /// <summary>A side's cloth, in the light and in the dark.</summary>
    private sealed record Side(char Weave, SKColor Light, SKColor Dark);

    public static IEnumerable<Sheet> Make() => [Clash(), Strikes()];

    private static Sheet Clash() => new Sheet("Battle/combat")
        .Add("combat_field_blue", 400, 590, c =>
        {
            // Blue's field ends in a slant from x 390 to about 325 and is clear beyond it, while
            // red's fills its whole picture. The two lines are painted outside the clip and cover
            // the cut.
            using var field = Svg("M-4 -4H390L325 590H-4Z");
            c.Within(field, () => Field(c, Mine, new(340, 240)));
            using var edge = Svg("M390 -4L325 594");
            c.Line(edge, 13, Palette.Sumi);
            c.Line(edge, 8, Stuff.GoldLeaf);
        })
        .Add("combat_field_red", 400, 590, c => Field(c, His, new(30, 330)))
        .Add("combat_correction_brush_blue", 720, 126, c => Blow(c, Mine, His))
        .Add("combat_correction_brush_red", 720, 126, c =>
        {
            // Mirrors about x 360, the middle of the picture, so the arrow's tip moves from 440 to
            // 280 and points left.
            c.Scale(-1, 1, 360, 0);
            Blow(c, His, Mine);
        })
        .Add("combat_slip_blue", 270, 86, c => Slip(c, Mine))
        .Add("combat_slip_red", 270, 86, c => Slip(c, His))
        .Add("combat_danger", 50, 50, c =>
        {
            using var seal = RoundRect(new(4, 4, 46, 46), 6);
            c.Cut(seal, 2, new SKColor(0xc8, 0x2c, 0x20));
            c.Line(RoundRect(new(7, 7, 43, 43), 4), 1.6f, Palette.Washi);
            c.Fill(Lettering("危", Fonts.Brush, 34, 25, 25, 30), Palette.Washi);
        })
        .Add("combat_action", 84, 84, c => Badges.Disc(c, 84, new(0x2a, 0x4e, 0x86)))
        .Add("first_attack", 236, 114, c =>
        {
            Brush.Stroke(c, Svg("M10 62Q110 52 226 58"), 92, Palette.Sumi, 5, .6f);
            Title.Gild(c, "先攻", 118, 57, 92, Palette.Sumi, 196);
        })
        .Add("cannot_attack", 190, 60, c => Title.OnStroke(c, "攻撃不可", 190, 60, Palette.Sumi, 4, gold: false));

    /// <summary>Cloth that darkens away from the place where the weapons cross, with shadows that point at it.</summary>
    private static void Field(SKCanvas c, Side side, SKPoint weapons)
    {
        var area = SKRect.Create(400, 590);
        c.Fill(area, Cloth.Of(side.Weave, 1.3f));
        // The farthest corner is less than 500 from either weapons point, so the radius of 560
        // covers the field, and the thorns, 640 long, end outside the picture.
        c.Fill(area, Round(weapons.X, weapons.Y, 560, side.Light.Fade(.25f), side.Light.Fade(.55f), side.Dark.Fade(.92f)));
        Rays(c, weapons, 34, 190, 640, side.Dark.Mix(Palette.Sumi, .55f).Fade(.8f), 9);
    }

    /// <summary>Long thorns around a point; they begin at different distances from it.</summary>
    private static void Rays(SKCanvas c, SKPoint middle, int count, float near, float far, SKColor colour, int seed)
    {
        // Each thorn takes three numbers in a fixed order: angle, half width, start. Adding,
        // removing or reordering a draw changes all that follow.
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            // A thorn stays near its own share of the circle, moved by up to 70 percent of it. Its
            // tip lies between near and twice near, so far has to be more than twice near, or a
            // tip could pass its base.
            float angle = (i + random.NextSingle() * .7f) * MathF.Tau / count, half = .012f + random.NextSingle() * .032f, from = near * (1 + random.NextSingle());
            SKPoint At(float turn, float distance) => new(middle.X + MathF.Cos(turn) * distance, middle.Y + MathF.Sin(turn) * distance);
            c.Fill(Polygon(At(angle, from), At(angle - half, far), At(angle + half, far)), colour);
        }
    }

    /// <summary>A bright arrow of the attacker's cloth on the dark cloth of the other.</summary>
    private static void Blow(SKCanvas c, Side attacker, Side defender)
    {
        void Clothed(SKPath path, Side side, SKColor colour)
        {
            c.Fill(path, Cloth.Of(side.Weave, .8f));
            c.Fill(path, colour);
        }
        // The other side's cloth fills the row first, and the attacker's arrow covers it up to x
        // 440.
        Clothed(Box(0, 0, 720, 126), defender, defender.Dark.Fade(.82f));
        using var arrow = Svg("M-20 0H360L440 63L360 126H-20Z");
        Clothed(arrow, attacker, attacker.Light.Fade(.5f));
        c.Fill(arrow, Across(0, 440, Palette.Sumi.Fade(.5f), SKColors.Transparent, SKColors.White.Fade(.14f)));
        c.Line(arrow, 8, Palette.Sumi);
        c.Line(arrow, 4, Stuff.GoldLeaf);
        // Rails along the top and bottom, painted last, cover the arrow's level edges, so that its
        // outline shows along the slanting ones.
        foreach (var y in new[] { 0f, 120f })
        {
            c.Fill(new SKRect(0, y, 720, y + 6), Palette.Sumi);
            c.Fill(new SKRect(0, y + 1, 720, y + 5), Stuff.GoldLeaf);
        }
    }

    /// <summary>A letter with a cord of its side's colour.</summary>
    private static void Slip(SKCanvas c, Side side)
    {
        using var paper = Svg("M6 5L264 3L267 80L5 82Z");
        c.Fill(paper, Palette.Sumi.Fade(.8f), 3);
        c.Fill(paper, Stuff.Paper);
        c.Fill(paper, Down(3, 82, SKColors.White.Fade(.3f), SKColors.Transparent, new SKColor(0x8c, 0x6c, 0x3c, 80)));
        c.Line(paper, 1.4f, new SKColor(0x8c, 0x6c, 0x3c));
        c.Fill(Box(5, 4, 15, 82), side.Light);
        c.Line(Svg("M15 4V82"), 1.4f, Palette.Sumi.Fade(.6f));
    }

    private static Sheet Strikes() => new Sheet("Battle/strike")
        .Add("strike_blue", 720, 900, c => Band(c, Mine, new(540, 440)))
        .Add("strike_red", 720, 900, c => Band(c, His, new(180, 440)))
        .Add("cut", 520, 440, c =>
        {
            c.Fill(Svg("M4 436C150 372 330 236 516 62L520 118C350 270 170 388 4 436Z"), new SKColor(0xb8, 0x28, 0x1e));
            using var blade = Svg("M0 430C140 330 330 190 500 8L520 72C350 226 160 360 0 430Z");
            c.Line(blade, 4, Palette.Sumi);
            c.Fill(blade, new SKColor(0xff, 0xfa, 0xee));
        })
        .Add("burst_leaf", 720, 720, Burst);

    private static void Band(SKCanvas c, Side side, SKPoint target)
    {
        using var band = Svg("M-4 60L724 0V838L-4 899Z");
        c.Within(band, () =>
        {
            c.Fill(SKRect.Create(720, 900), side.Dark);
            // The circles lie on one another from large to small, so the light grows in three
            // steps towards the target.
            foreach (var (radius, light) in new[] { (430f, .35f), (300f, .7f), (180f, 1f) }) c.Fill(Circle(target.X, target.Y, radius), side.Light.Fade(light * .5f));
            // The pale thorns are fewer, begin farther out and use another seed, so they do not
            // simply repeat the dark ones.
            Rays(c, target, 46, 150, 1000, Palette.Sumi.Fade(.85f), 3);
            Rays(c, target, 17, 240, 1000, Palette.Washi.Fade(.5f), 5);
        });
        // These lines are drawn after the clip has ended; inside it they would lose the half that
        // lies beyond the band.
        foreach (var edge in new[] { "M-4 60L724 0", "M-4 896L724 835" })
        {
            c.Line(Svg(edge), 12, Palette.Sumi);
            c.Line(Svg(edge), 7, Stuff.GoldLeaf);
        }
    }

    /// <summary>Jagged leaves of gold that fly apart.</summary>
    private static void Burst(SKCanvas c)
    {
        // The thorns are stored in an array because Star runs through them twice. A lazy sequence
        // would draw new random numbers the second time, and the inner star would no longer follow
        // the outer one.
        var random = new Random(12);
        (float Angle, float Far)[] thorns = [.. Enumerable.Range(0, 22).Select(i => ((i + random.NextSingle() * .5f) * MathF.Tau / 22, (i % 2 == 0 ? 346 : 286) - random.NextSingle() * 40))];
        // Each tip is followed by a notch half a share further on. Tips shift by less than half a
        // share, so a notch does not pass the next tip. The shortest tips lie beyond 246, or 196.8
        // at .8, which is outside the notches at 212 and 186.
        SKPath Star(float far, float near) => Polygon([.. thorns.SelectMany(thorn => new[] { At(thorn.Angle, thorn.Far * far), At(thorn.Angle + MathF.PI / 22, near) })]);
        // Here angle 0 points up, whereas in Rays it points right.
        static SKPoint At(float angle, float distance) => new(360 + MathF.Sin(angle) * distance, 360 - MathF.Cos(angle) * distance);
        using var outer = Star(1, 212);
        c.Cut(outer, 6, Round(360, 360, 350, new SKColor(0xf6, 0xec, 0xcc), new SKColor(0xf0, 0xdc, 0xa4), Palette.Gold));
        c.Fill(outer, Stuff.GoldLeaf, alpha: .35f);
        c.Fill(Star(.8f, 186), new SKColor(0xfb, 0xf3, 0xdc));
    }
}
