using Art.Materials;
using Art.People;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config;

namespace Art.Sheets;

/// <summary>What battle animations are made of: strokes, smoke, weather, captions, attack pictures and the pieces on the board.</summary>
static class EffectSheets
{
    private static readonly SKColor Blue = new(0x24, 0x50, 0x90), Red = Palette.Vermilion;
    private static readonly (string Name, SKColor Colour)[] Inks = [("red", new(0x9c, 0x20, 0x18)), ("blue", new(0x1c, 0x3c, 0x70)), ("green", new(0x24, 0x50, 0x34)), ("yellow", new(0xa8, 0x70, 0x14)), ("black", new(0x24, 0x1e, 0x28))];

    public static IEnumerable<Sheet> Make() => [Particles(), Bursts(), Fog()];

    private static Sheet Particles() => new Sheet("Battle/particle")
        .Add("petal_1", 28, 28, c => Small(c, "M0 -11C9 -6 9 8 2 12L0 8L-2 12C-9 8 -9 -6 0 -11Z", new(0xf8, 0xd0, 0xd0)))
        .Add("petal_2", 28, 28, c => Small(c, "M-9 -4C0 -12 11 -4 9 4C4 9 -2 6 -4 8C-10 6 -12 0 -9 -4Z", new(0xf4, 0xb4, 0xbc)))
        .Add("leaf", 40, 40, c => Small(c, "M0 -15L4 -5L13 -9L9 0L15 6L5 6L1 13V18H-1V13L-5 6L-15 6L-9 0L-13 -9L-4 -5Z", new(0xd0, 0x48, 0x24)))
        .Add("snowflake", 20, 20, c => c.Fill(Circle(10, 10, 7), SKColors.White, 2))
        .Add("ember", 24, 24, c => { c.Fill(Circle(12, 12, 8), new SKColor(0xff, 0x90, 0x28, 150), 3); c.Fill(Circle(12, 12, 3.4f), new SKColor(0xff, 0xf0, 0xb0)); })
        .Add("spark", 64, 64, c => c.Fill(Mon.Turned(4, Svg("M-3 -4L0 -30L3 -4Z")).Moved(SKMatrix.CreateTranslation(32, 32)), new SKColor(0xff, 0xec, 0xa0)))
        .Add("raindrop", 16, 120, c => Streak(c, 2.4f, .75f))
        .Add("raindrop_strong", 20, 180, c => Streak(c, 4, .95f))
        .Add("ink_1", 40, 40, c => Brush.Splash(c, 20, 20, 18, 9, Palette.Sumi, 3))
        .Add("ink_2", 64, 64, c => Brush.Splash(c, 32, 32, 30, 16, Palette.Sumi, 5))
        .Add("coin", 40, 60, c => { c.Cut(Oval(4, 4, 36, 56), 3, Down(4, 56, new SKColor(0xff, 0xec, 0xa8), Palette.Gold, Palette.DarkGold)); for (var y = 14; y < 50; y += 7) c.Line(Svg($"M10 {y}H30"), 1.4f, Palette.DarkGold); })
        .Add("arrow_shot", 150, 30, c => Weapon.Arrow(c, new(6, 15), new(116, 15)))
        .Add("shuriken", 64, 64, c => { c.Translate(32, 32); c.Cut(Mon.Turned(4, Svg("M-6 -6L0 -26L8 -5Z"), Circle(0, 0, 5)), 3, new SKColor(0x9c, 0xa4, 0xb0)); });

    private static void Small(SKCanvas c, string path, SKColor colour)
    {
        c.Translate(c.LocalClipBounds.MidX, c.LocalClipBounds.MidY);
        c.Cut(Svg(path), 1.6f, colour);
    }

    private static void Streak(SKCanvas c, float width, float alpha)
    {
        var area = c.LocalClipBounds;
        c.Fill(Brush.Taper(Build(b => { b.MoveTo(area.MidX + 3, 2); b.LineTo(area.MidX - 3, area.Bottom - 2); }), width), new SKColor(0xd8, 0xec, 0xf8).Fade(alpha));
    }

    private static Sheet Bursts()
    {
        var sheet = new Sheet("Battle/burst");
        foreach (var (name, colour) in Inks)
            sheet.Add($"stroke_{name}", 720, 220, c => { Brush.Stroke(c, Svg("M30 116Q360 84 690 108"), 168, colour, name.Length, .5f); Brush.Splash(c, 640, 110, 90, 34, colour, 4); });
        return sheet
            .Add("slash", 420, 200, c => Slash(c, new(0xe8, 0xf4, 0xff)))
            .Add("slash_red", 420, 200, c => Slash(c, new(0xff, 0x70, 0x50)))
            .Add("hit", 300, 300, c => Star(c, 12, 146, 62, new(0xff, 0xd8, 0x48), new(0xf0, 0x58, 0x24)))
            .Add("burst", 420, 420, c => Rays(c))
            .Add("flash", 300, 300, c => c.Fill(SKRect.Create(300, 300), Round(150, 150, 150, SKColors.White, SKColors.White.Fade(.55f), SKColors.White.Fade(0))))
            .Add("shockwave", 300, 300, c => Brush.Stroke(c, Build(b => b.AddArc(new(26, 26, 274, 274), 20, 352)), 24, Palette.Washi, 6, .8f))
            .Add("smoke_1", 160, 150, c => Puff(c, new(0xe4, 0xdc, 0xd0), 3))
            .Add("smoke_2", 160, 150, c => Puff(c, new(0xb4, 0xac, 0xa4), 5))
            .Add("smoke_3", 160, 150, c => Puff(c, new(0x6c, 0x64, 0x64), 8))
            .Add("lightning", 160, 560, c => { using var bolt = Svg("M84 4L26 214H78L40 330H88L58 552L140 282H90L130 150H84L120 4Z"); c.Fill(bolt, new SKColor(0xff, 0xf0, 0x80, 200), 12); c.Cut(bolt, 4, new SKColor(0xff, 0xf0, 0x90)); })
            .Add("power_up", 150, 220, c => Chevrons(c, new(0x8c, 0xf0, 0x2c), up: true))
            .Add("power_down", 150, 220, c => Chevrons(c, new(0xf4, 0x3c, 0x2c), up: false))
            .Add("debuff", 128, 128, c => c.Fill(SKRect.Create(128, 128), Down(0, 128, new SKColor(0x40, 0x18, 0x60, 40), new SKColor(0x40, 0x18, 0x60, 190))))
            .Add("card_lost", CardSheets.Width / 2, CardSheets.Height / 2, LostCard);
    }

    private static void Slash(SKCanvas c, SKColor colour)
    {
        using var arc = Svg("M10 180C120 150 300 90 412 10C330 130 180 196 10 180Z");
        c.Fill(arc, colour.Fade(.6f), 10);
        c.Fill(arc, SKShader.CreateLinearGradient(new(10, 180), new(412, 10), [colour.Fade(.1f), colour, SKColors.White], SKShaderTileMode.Clamp));
    }

    private static void Star(SKCanvas c, int points, float far, float near, SKColor inside, SKColor edge)
    {
        SKPath Shape(float k) => Polygon([.. Enumerable.Range(0, points * 2).Select(i =>
        {
            float angle = i * MathF.PI / points, r = (i % 2 == 0 ? far * (1 - i % 3 * .12f) : near) * k;
            return new SKPoint(150 + MathF.Sin(angle) * r, 150 - MathF.Cos(angle) * r);
        })]);
        c.Cut(Shape(1), 6, edge);
        c.Fill(Shape(.72f), inside);
        c.Fill(Shape(.42f), SKColors.White);
    }

    private static void Rays(SKCanvas c)
    {
        var random = new Random(2);
        for (var i = 0; i < 56; i++)
        {
            float angle = i * MathF.Tau / 56, from = 60 + random.Next(50), to = 150 + random.Next(56);
            using var ray = Build(b => { b.MoveTo(210 + MathF.Sin(angle) * from, 210 - MathF.Cos(angle) * from); b.LineTo(210 + MathF.Sin(angle) * to, 210 - MathF.Cos(angle) * to); });
            c.Fill(Brush.Taper(ray, 4 + random.Next(9), .2f, .05f), i % 4 == 0 ? Palette.PaleGold : Palette.Washi);
        }
    }

    private static void Puff(SKCanvas c, SKColor colour, int seed)
    {
        var random = new Random(seed);
        using var cloud = Enumerable.Range(0, 8).Select(i => Circle(80 + MathF.Sin(i * .785f) * 36, 76 - MathF.Cos(i * .785f) * 28, 22 + random.Next(14))).Append(Circle(80, 76, 40)).Aggregate((a, b) => a.Op(b, SKPathOp.Union));
        c.Cut(cloud, 4, Down(10, 140, colour.Shade(.4f), colour, colour.Shade(-.2f)));
        c.Line(Svg("M56 60C60 44 82 42 88 56C92 68 78 72 74 64M98 92C108 96 116 88 112 78"), 3, Palette.Sumi.Fade(.45f));
    }

    private static void Chevrons(SKCanvas c, SKColor colour, bool up)
    {
        if (!up) c.Scale(1, -1, 75, 110);
        for (var i = 0; i < 3; i++)
        {
            using var arrow = Svg($"M75 {10 + i * 64}L138 {66 + i * 64}V{96 + i * 64}L75 {44 + i * 64}L12 {96 + i * 64}V{66 + i * 64}Z");
            c.Cut(arrow, 4, colour.Fade(1 - i * .25f));
        }
    }

    private static void LostCard(SKCanvas c)
    {
        using var left = Svg("M8 12Q8 4 16 4H108L94 60L116 108L88 160L112 214L92 286H16Q8 286 8 278Z");
        using var right = Svg("M118 4H184Q192 4 192 12V278Q192 286 184 286H102L122 216L98 162L126 108L104 60Z");
        foreach (var (half, turn) in new[] { (left, -3f), (right, 3f) })
        {
            c.Save();
            c.RotateDegrees(turn, 100, 290);
            c.Cut(half, 4, Stuff.BlackLacquer);
            c.Within(half, () => { c.Line(RoundRect(new(14, 10, 186, 280), 8), 3, Stuff.GoldLeaf); Mon.Draw(c, Mon.Kind.Tomoe, 100, 145, 54, Palette.Gold); });
            c.Restore();
        }
    }

    private static Sheet Fog()
    {
        var sheet = new Sheet("Battle/fog");
        for (var layer = 1; layer <= 3; layer++)
        {
            int seed = layer;
            sheet.Add($"fog_{layer}", 720, 300, c =>
            {
                var random = new Random(seed);
                for (var i = 0; i < 16; i++)
                {
                    float x = 90 + random.Next(540), y = 90 + random.Next(120), w = 70 + random.Next(90);
                    c.Fill(Oval(x - w, y - 26, x + w, y + 26), new SKColor(0xf0, 0xf2, 0xee, 120), 22);
                }
            });
        }
        return sheet;
    }
}
