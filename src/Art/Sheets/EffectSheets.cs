/*
 * Paints the sprites a battle throws over its board, in three sheets: particles, bursts and fog.
 * Each sprite is a callback that gets a canvas, and the helpers centre their shapes either on the
 * canvas's middle or on fixed coordinates. Where shapes are scattered, the random numbers come
 * from a fixed seed set inside the drawing, so drawing a sprite again gives the same picture.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What flies, bursts and drifts over a battle.</summary>
static class EffectSheets
{
    public static IEnumerable<Sheet> Make() => [Particles(), Bursts(), Fog()];

    private static Sheet Particles() => new Sheet("Battle/particle")
        .Add("petal_1", 28, 28, c => Small(c, "M0 -11C9 -6 9 8 2 12L0 8L-2 12C-9 8 -9 -6 0 -11Z", new(0xf8, 0xd0, 0xd0)))
        .Add("petal_2", 28, 28, c => Small(c, "M-9 -4C0 -12 11 -4 9 4C4 9 -2 6 -4 8C-10 6 -12 0 -9 -4Z", new(0xf4, 0xb4, 0xbc)))
        .Add("raindrop", 16, 120, c => Streak(c, 2.4f, .75f))
        .Add("raindrop_strong", 20, 180, c => Streak(c, 4, .95f));

    private static void Small(SKCanvas c, string path, SKColor colour)
    {
        // Moves the origin to the middle of the sprite, since the petal paths are written around
        // (0, 0).
        c.Translate(c.LocalClipBounds.MidX, c.LocalClipBounds.MidY);
        c.Cut(Svg(path), 1.6f, colour);
    }

    private static void Streak(SKCanvas c, float width, float alpha)
    {
        var area = c.LocalClipBounds;
        // The streak leans: its top lies 3 right of the middle and its foot 3 left, so a raindrop
        // 16 wide runs from x 11 to x 5.
        c.Fill(Brush.Taper(Build(b => { b.MoveTo(area.MidX + 3, 2); b.LineTo(area.MidX - 3, area.Bottom - 2); }), width), new SKColor(0xd8, 0xec, 0xf8).Fade(alpha));
    }

    private static Sheet Bursts()
    {
        return new Sheet("Battle/burst")
            .Add("burst", 420, 420, c => Rays(c))
            .Add("flash", 300, 300, c => c.Fill(SKRect.Create(300, 300), Round(150, 150, 150, SKColors.White, SKColors.White.Fade(.55f), SKColors.White.Fade(0))))
            .Add("smoke_1", 160, 150, c => Puff(c, new(0xe4, 0xdc, 0xd0), 3))
            .Add("smoke_3", 160, 150, c => Puff(c, new(0x6c, 0x64, 0x64), 8))
            .Add("lightning", 160, 560, c => { using var bolt = Svg("M84 4L26 214H78L40 330H88L58 552L140 282H90L130 150H84L120 4Z"); c.Fill(bolt, new SKColor(0xff, 0xf0, 0x80, 200), 12); c.Cut(bolt, 4, new SKColor(0xff, 0xf0, 0x90)); })
            .Add("power_up", 150, 220, c => Chevrons(c, new(0x8c, 0xf0, 0x2c), up: true))
            .Add("power_down", 150, 220, c => Chevrons(c, new(0xf4, 0x3c, 0x2c), up: false))
            .Add("debuff", 128, 128, c => c.Fill(SKRect.Create(128, 128), Down(0, 128, new SKColor(0x40, 0x18, 0x60, 40), new SKColor(0x40, 0x18, 0x60, 190))));
    }

    private static void Rays(SKCanvas c)
    {
        var random = new Random(2);
        for (var i = 0; i < 56; i++)
        {
            // Angle 0 points up and the angles run clockwise. Next leaves out its upper bound, so
            // a ray ends at most 205 from the centre, inside the half width of 210. The order of
            // the calls to Next is part of the picture.
            float angle = i * MathF.Tau / 56, from = 60 + random.Next(50), to = 150 + random.Next(56);
            using var ray = Build(b => { b.MoveTo(210 + MathF.Sin(angle) * from, 210 - MathF.Cos(angle) * from); b.LineTo(210 + MathF.Sin(angle) * to, 210 - MathF.Cos(angle) * to); });
            c.Fill(Brush.Taper(ray, 4 + random.Next(9), .2f, .05f), i % 4 == 0 ? Palette.PaleGold : Palette.Washi);
        }
    }

    private static void Puff(SKCanvas c, SKColor colour, int seed)
    {
        var random = new Random(seed);
        // Eight circles an eighth of a turn apart make the lumps, and the large one in the middle
        // closes the hole between them. They are joined into one path so that the outline follows
        // just the outer edge.
        using var cloud = Enumerable.Range(0, 8).Select(i => Circle(80 + MathF.Sin(i * .785f) * 36, 76 - MathF.Cos(i * .785f) * 28, 22 + random.Next(14))).Append(Circle(80, 76, 40)).Aggregate((a, b) => a.Op(b, SKPathOp.Union));
        c.Cut(cloud, 4, Down(10, 140, colour.Shade(.4f), colour, colour.Shade(-.2f)));
        c.Line(Svg("M56 60C60 44 82 42 88 56C92 68 78 72 74 64M98 92C108 96 116 88 112 78"), 3, Palette.Sumi.Fade(.45f));
    }

    private static void Chevrons(SKCanvas c, SKColor colour, bool up)
    {
        // Mirrors about y 110, half the height, before anything is drawn, so the strongest chevron
        // leads in either direction.
        if (!up) c.Scale(1, -1, 75, 110);
        for (var i = 0; i < 3; i++)
        {
            using var arrow = Svg($"M75 {10 + i * 64}L138 {66 + i * 64}V{96 + i * 64}L75 {44 + i * 64}L12 {96 + i * 64}V{66 + i * 64}Z");
            c.Cut(arrow, 4, colour.Fade(1 - i * .25f));
        }
    }

    private static Sheet Fog()
    {
        var sheet = new Sheet("Battle/fog");
        for (var layer = 1; layer <= 3; layer++)
        {
            // A for loop has one variable for its whole run. A callback run after the loop would
            // see layer as 4, so each takes its own copy.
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
