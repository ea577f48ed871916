using Art.Materials;
using Art.People;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The fields on which two generals face each other, the rows that tell their blows, and the blows themselves.</summary>
static class CombatSheets
{
    private static readonly Side Mine = new('U', new(0x23, 0x55, 0x9c), new(0x12, 0x28, 0x4c)), His = new('R', new(0xb8, 0x28, 0x1e), new(0x5a, 0x14, 0x10));

    /// <summary>A side's cloth, in the light and in the dark.</summary>
    private sealed record Side(char Weave, SKColor Light, SKColor Dark);

    public static IEnumerable<Sheet> Make() => [Clash(), Strikes(), Weapons(), Damage()];

    private static Sheet Clash() => new Sheet("Battle/combat")
        .Add("combat_field_blue", 400, 590, c =>
        {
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
        c.Fill(area, Round(weapons.X, weapons.Y, 560, side.Light.Fade(.25f), side.Light.Fade(.55f), side.Dark.Fade(.92f)));
        Rays(c, weapons, 34, 190, 640, side.Dark.Mix(Palette.Sumi, .55f).Fade(.8f), 9);
    }

    /// <summary>Long thorns around a point; they begin at different distances from it.</summary>
    private static void Rays(SKCanvas c, SKPoint middle, int count, float near, float far, SKColor colour, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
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
        Clothed(Box(0, 0, 720, 126), defender, defender.Dark.Fade(.82f));
        using var arrow = Svg("M-20 0H360L440 63L360 126H-20Z");
        Clothed(arrow, attacker, attacker.Light.Fade(.5f));
        c.Fill(arrow, Across(0, 440, Palette.Sumi.Fade(.5f), SKColors.Transparent, SKColors.White.Fade(.14f)));
        c.Line(arrow, 8, Palette.Sumi);
        c.Line(arrow, 4, Stuff.GoldLeaf);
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
            foreach (var (radius, light) in new[] { (430f, .35f), (300f, .7f), (180f, 1f) }) c.Fill(Circle(target.X, target.Y, radius), side.Light.Fade(light * .5f));
            Rays(c, target, 46, 150, 1000, Palette.Sumi.Fade(.85f), 3);
            Rays(c, target, 17, 240, 1000, Palette.Washi.Fade(.5f), 5);
        });
        foreach (var edge in new[] { "M-4 60L724 0", "M-4 896L724 835" })
        {
            c.Line(Svg(edge), 12, Palette.Sumi);
            c.Line(Svg(edge), 7, Stuff.GoldLeaf);
        }
    }

    /// <summary>Jagged leaves of gold that fly apart.</summary>
    private static void Burst(SKCanvas c)
    {
        var random = new Random(12);
        (float Angle, float Far)[] thorns = [.. Enumerable.Range(0, 22).Select(i => ((i + random.NextSingle() * .5f) * MathF.Tau / 22, (i % 2 == 0 ? 346 : 286) - random.NextSingle() * 40))];
        SKPath Star(float far, float near) => Polygon([.. thorns.SelectMany(thorn => new[] { At(thorn.Angle, thorn.Far * far), At(thorn.Angle + MathF.PI / 22, near) })]);
        static SKPoint At(float angle, float distance) => new(360 + MathF.Sin(angle) * distance, 360 - MathF.Cos(angle) * distance);
        using var outer = Star(1, 212);
        c.Cut(outer, 6, Round(360, 360, 350, new SKColor(0xf6, 0xec, 0xcc), new SKColor(0xf0, 0xdc, 0xa4), Palette.Gold));
        c.Fill(outer, Stuff.GoldLeaf, alpha: .35f);
        c.Fill(Star(.8f, 186), new SKColor(0xfb, 0xf3, 0xdc));
    }

    /// <summary>What flies or swings at the other, from left to right: the weapon of each kind of troops.</summary>
    private static Sheet Weapons()
    {
        var dress = Dress.Of('R', 0);
        void Swung(SKCanvas c, Arms arms, float scale, float turn, SKColor trail)
        {
            using var arc = Svg("M20 60C190 40 420 110 520 250C400 150 210 110 20 60Z");
            c.Fill(arc, trail.Fade(.8f), 3);
            c.Fill(arc, SKColors.White.Fade(.85f));
            c.Translate(250, 170);
            c.RotateDegrees(90 + turn);
            c.Scale(scale);
            Weapon.Draw(c, arms, dress, new(0xb8, 0x28, 0x1e));
        }
        void Thrust(SKCanvas c, Arms arms)
        {
            foreach (var (y, length) in new[] { (100f, 300f), (200f, 360f), (128f, 200f), (178f, 240f) }) c.Fill(Brush.Taper(Svg($"M{380 - length} {y}H400"), 9), Palette.Washi.Fade(.8f));
            c.Translate(236, 150);
            c.RotateDegrees(90);
            c.Scale(.96f, .96f);
            Weapon.Draw(c, arms, dress, new(0xb8, 0x28, 0x1e));
        }
        return new Sheet("Battle/attack")
            .Add("attackAshigaru", 540, 300, c => Thrust(c, Arms.Spear))
            .Add("attackKihei", 540, 300, c => Thrust(c, Arms.CrossSpear))
            .Add("attackTaisyo", 540, 300, c => Swung(c, Arms.GreatSword, 1.2f, 14, Palette.Gold))
            .Add("attackHimesyo", 540, 300, c => Swung(c, Arms.Glaive, .95f, 14, new(0xf4, 0x9c, 0xb0)))
            .Add("attackKoshimoto", 540, 300, c => Swung(c, Arms.Glaive, .9f, 20, new(0xc8, 0x9c, 0xe8)))
            .Add("attackSouhei", 540, 300, c => Swung(c, Arms.Glaive, 1, 8, new(0xe8, 0xe4, 0xd8)))
            .Add("attackYumisyu", 540, 300, c =>
            {
                foreach (var (x, y) in new[] { (120f, 70f), (30f, 150f), (160f, 232f) })
                {
                    c.Fill(Brush.Taper(Svg($"M{x - 30} {y}H{x + 300}"), 14), Palette.Washi.Fade(.5f));
                    c.Save();
                    c.Translate(x, y);
                    c.Scale(1.8f);
                    Weapon.Arrow(c, new(0, 0), new(160, 0));
                    c.Restore();
                }
            })
            .Add("attackTeppou", 540, 300, c =>
            {
                foreach (var (x, y, r) in new[] { (60f, 170f, 50f), (110f, 120f, 60f), (150f, 190f, 54f) }) c.Fill(Circle(x, y, r), new SKColor(0xe8, 0xe0, 0xd4, 210), 9);
                c.Cut(Svg("M90 150L196 96L176 134L300 110L216 148L310 168L206 166L240 204L160 176Z"), 5, new SKColor(0xff, 0xc8, 0x48));
                c.Fill(Svg("M120 150L180 126L170 144L236 138L190 152L230 160L176 160Z"), SKColors.White);
                foreach (var y in new[] { 118f, 152f, 186f })
                {
                    c.Fill(Brush.Taper(Svg($"M250 {150 + (y - 150) * .4f}L510 {y}"), 10, .05f, .8f), new SKColor(0xff, 0xe8, 0xb0, 220));
                    c.Cut(Circle(512, y, 10), 4, new SKColor(0x58, 0x58, 0x60));
                }
            })
            .Add("attackNinja", 540, 300, c =>
            {
                foreach (var (x, y, size) in new[] { (440f, 80f, 1.3f), (330f, 168f, 1.7f), (470f, 232f, 1.2f) })
                {
                    c.Fill(Brush.Taper(Svg($"M{x - 300} {y + 12}L{x} {y}"), 26 * size, .02f, .8f), Palette.Washi.Fade(.55f));
                    c.Cut(Mon.Turned(4, Svg("M-7 -7L0 -34L9 -6Z"), Circle(0, 0, 6)).Moved(SKMatrix.CreateRotationDegrees(x).PostConcat(SKMatrix.CreateScale(size, size)).PostConcat(SKMatrix.CreateTranslation(x, y))), 4, new SKColor(0x9c, 0xa4, 0xb0));
                }
            });
    }

    /// <summary>The figures of a wound, as large as a general.</summary>
    private static Sheet Damage()
    {
        var sheet = new Sheet("Battle/damage");
        for (var n = 0; n < 10; n++)
        {
            using var raw = Lettering($"{n}", Fonts.Print, 400, 0, 0);
            var bounds = raw.TightBounds;
            int width = (int)bounds.Width + 84;
            using var placed = raw.Moved(SKMatrix.CreateScale(1, 276 / bounds.Height).PostConcat(SKMatrix.CreateTranslation(width / 2f, 180)));
            var digit = placed.ToSvgPathData();
            sheet.Add($"damage_{n}", width, 360, c =>
            {
                using var path = Svg(digit);
                c.Line(path, 66, Palette.Sumi);
                c.Line(path, 46, Palette.Washi);
                c.Line(path, 24, new SKColor(0xc8, 0x2a, 0x1c));
                c.Fill(path, new SKColor(0xc8, 0x2a, 0x1c));
                c.Line(path, 8, Down(30, 330, new SKColor(0xf4, 0x6c, 0x3c), new SKColor(0xd8, 0x38, 0x22)));
                c.Fill(path, Down(30, 330, new SKColor(0xf4, 0x6c, 0x3c), new SKColor(0xd8, 0x38, 0x22)));
            });
        }
        return sheet;
    }
}
