/*
 * Registers the card back and the lights for opening a pack as one sheet. Back and Burst are in
 * full colour, while rays and aura are white with soft edges. Burst calls Star twice, and the
 * order decides which star lies on top. Star and Seam use fixed seeds, so the shapes are irregular
 * but come out the same at each run.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What the opening of a pack is put together from. What is white takes any tint, and most of it shines on what lies below.</summary>
static class PackSheet
{
    /// <summary>
    /// White without opacity, so that the rays fade without changing their hue.
    /// </summary>
    private static readonly SKColor Clear = SKColors.White.Fade(0);

    public static Sheet Make() => new Sheet("pack")
        .Add("pack_back", 400, 580, Back)
        .Add("leaf_burst", 800, 860, Burst)
        .Add("rays", 720, 720, Rays)
        .Add("seam", 560, 330, Seam)
        .Add("aura", 128, 128, c => c.Fill(RoundRect(new(36, 36, 92, 92), 8), SKColors.White, 15), new Slice(50));

    /// <summary>One back for all cards: nobody can tell what lies under it.</summary>
    private static void Back(SKCanvas c)
    {
        using var card = RoundRect(new(3, 3, 397, 577), 16);
        c.Fill(card, Palette.Sumi);
        c.Fill(RoundRect(new(6, 6, 394, 574), 14), Stuff.BlackLacquer);
        using var field = RoundRect(new(26, 26, 374, 554), 6);
        c.Fill(field, Cloth.Of('U', .9f));
        c.Fill(field, Round(200, 290, 330, Palette.Indigo.Shade(.1f).Fade(.25f), Palette.Indigo.Fade(.5f), Palette.Indigo.Shade(-.5f).Fade(.8f)));
        c.Within(field, () =>
        {
            // One cloud starts left of the field and the other ends right of it. Both are drawn
            // inside the field only, and the gold line that follows covers their cut edges.
            Scenery.GoldCloud(c, -50, 70, 190, 58, 3);
            Scenery.GoldCloud(c, 262, 450, 190, 58, 8);
        });
        c.Line(field, 3.4f, Stuff.GoldLeaf);
        c.Line(RoundRect(new(15, 15, 385, 565), 10), 2, Stuff.GoldLeaf);
        // A shadow set 4 lower than the disc. On it lies gold of radius 123, then red of 113,
        // which leaves a gold rim 10 wide.
        c.Fill(Circle(200, 294, 124), Palette.Sumi.Fade(.7f), 5);
        c.Fill(Circle(200, 290, 123), Stuff.GoldLeaf);
        c.Fill(Circle(200, 290, 113), Round(180, 250, 160, Palette.Vermilion.Shade(.12f), Palette.Vermilion, Palette.Vermilion.Shade(-.3f)));
        Title.Gild(c, "陣", 200, 288, 150, Palette.Sumi);
    }

    /// <summary>Two jagged stars, red below gold leaf, with room for a card in the middle.</summary>
    private static void Burst(SKCanvas c)
    {
        // Points of one star lie two steps of i apart, so a turn of .9 puts the red ones nearly
        // midway between those of the gold star above.
        Star(c, 5, 20, .9f, SKShader.CreateColor(Palette.Vermilion));
        Star(c, 9, 20, 0, Stuff.GoldLeaf);
    }

    private static void Star(SKCanvas c, int seed, int thorns, float turn, SKShader fill)
    {
        var random = new Random(seed);
        using var star = Polygon([.. Enumerable.Range(0, thorns * 2).Select(i =>
        {
            // With 20 thorns a step is 9 degrees. The random part stays below .4 of a step, so
            // corners keep their order and the outline does not cross itself. Even corners are
            // tips at .80 to .99 of the full reach, odd ones notches at .56. Only tips draw a
            // second random number.
            float angle = (i + turn + random.NextSingle() * .4f) * MathF.PI / thorns, far = i % 2 == 0 ? .80f + random.NextSingle() * .19f : .56f;
            // Sine for x and minus cosine for y: angle 0 points up and angles grow clockwise. The
            // farthest tip stays about 12 inside the picture.
            return new SKPoint(400 + MathF.Sin(angle) * 392 * far, 430 - MathF.Cos(angle) * 422 * far);
        })]);
        c.Cut(star, 4, fill);
        // Only the gold star is called with a turn of exactly 0, so only it gets the glow.
        if (turn == 0) c.Fill(star, Round(400, 430, 420, Palette.PaleGold.Fade(.75f), Palette.PaleGold.Fade(.1f)));
    }

    private static void Rays(SKCanvas c)
    {
        using var rays = Build(b =>
        {
            for (var i = 0; i < 24; i++)
            {
                // A ray takes half of its 24th part of the circle, 7.5 degrees, and the gap beside
                // it the other half.
                float from = i * MathF.Tau / 24, to = from + MathF.Tau / 48;
                // The outer corners lie at 400, beyond the 358 at which the gradient has faded
                // out, so the straight ends are not seen.
                b.AddPoly([new(360, 360), new(360 + MathF.Sin(from) * 400, 360 - MathF.Cos(from) * 400), new(360 + MathF.Sin(to) * 400, 360 - MathF.Cos(to) * 400)], true);
            }
        });
        c.Fill(rays, Round(360, 360, 358, SKColors.White, SKColors.White.Fade(.55f), Clear));
    }

    /// <summary>Light that breaks out of a cut edge, upwards.</summary>
    private static void Seam(SKCanvas c)
    {
        var random = new Random(3);
        for (var i = 0; i < 46; i++)
        {
            // Runs from exactly 0 to 1 over the 46 rays, so they stand from x = 60 to 500. Those
            // at the left lean left by about 60, those at the right lean right, and all spread
            // like a fan.
            float at = i / 45f, x = 60 + at * 440, lean = (at - .5f) * 120 + (random.NextSingle() - .5f) * 20;
            // Full height in the middle, and at both ends 1 - .55 = .45 of it. The tallest ray
            // stays below 300, so its top at 316 - 300 = 16 is still inside the picture.
            float high = (110 + random.NextSingle() * 190) * (1 - MathF.Pow(Math.Abs(at * 2 - 1), 3) * .55f), width = 4 + random.NextSingle() * 9;
            using var ray = Polygon(new(x - width / 2, 316), new(x + lean - width, 316 - high), new(x + lean + width, 316 - high), new(x + width / 2, 316));
            c.Fill(ray, Down(316 - high, 316, Palette.PaleGold.Fade(0), new SKColor(0xff, 0xd8, 0x80, 190)));
        }
        c.Fill(Box(30, 308, 530, 322), new SKColor(0xff, 0xd0, 0x70), 8);
        c.Fill(Box(38, 313, 522, 318), SKColors.White, 1);
    }
}
