using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Scenes;

/// <summary>The country behind a general: each card colour has its own land, weather and light.</summary>
static class Backdrop
{
    public const int Width = 600, Height = 870;
    private static readonly SKRect All = SKRect.Create(Width, Height);

    private sealed record Land(SKColor High, SKColor Low, SKColor Disc, SKColor Far, SKColor Near, Action<SKCanvas, int> Landmark, Action<SKCanvas, int, int> Air)
    {
        /// <summary>The same land by day, at dusk and before dawn.</summary>
        public Land At(int hour) => hour switch
        {
            1 => this with { High = High.Mix(new(0x8c, 0x3c, 0x34), .55f), Low = Low.Mix(new(0xf4, 0xb8, 0x70), .5f), Far = Far.Mix(new(0x70, 0x44, 0x50), .4f) },
            2 => this with { High = High.Mix(new(0x28, 0x3c, 0x64), .6f), Low = Low.Mix(new(0xd8, 0xc8, 0xb8), .5f), Far = Far.Mix(new(0x38, 0x4c, 0x70), .45f), Near = Near.Mix(new(0x20, 0x28, 0x40), .35f) },
            _ => this,
        };
    }

    private static readonly Dictionary<char, Land> Lands = new()
    {
        ['R'] = new(new(0xd9, 0x9a, 0x5c), new(0xf4, 0xe0, 0xb4), new(0xc2, 0x38, 0x24), new(0x6c, 0x7c, 0x94), new(0x7a, 0x3c, 0x30), Mountain, Maple),
        ['U'] = new(new(0x7a, 0xa8, 0xbc), new(0xf0, 0xe6, 0xc8), new(0xe6, 0xb8, 0x50), new(0x7c, 0x98, 0xa0), new(0x4c, 0x74, 0x5c), Castle, Petals),
        ['G'] = new(new(0x9c, 0xb4, 0xa8), new(0xee, 0xec, 0xdc), new(0xf4, 0xf0, 0xe0), new(0x8c, 0xa0, 0xa4), new(0x3e, 0x60, 0x4c), Pines, Snow),
        ['B'] = new(new(0x24, 0x28, 0x4c), new(0x8c, 0x7c, 0x9c), new(0xf2, 0xe2, 0xa8), new(0x44, 0x44, 0x68), new(0x24, 0x24, 0x38), Night, Fireflies),
        ['Y'] = new(new(0x5c, 0x98, 0xa8), new(0xf4, 0xe6, 0xbc), new(0xd8, 0x58, 0x28), new(0x6c, 0x94, 0x98), new(0x1f, 0x4c, 0x64), Sea, Gulls),
        ['W'] = new(new(0xc0, 0xc8, 0xc4), new(0xf4, 0xea, 0xd4), new(0xd0, 0x5c, 0x4c), new(0xa8, 0xac, 0xa8), new(0x8c, 0x8c, 0x78), Capital, Petals),
        ['C'] = new(new(0x74, 0x54, 0x84), new(0xe8, 0xb8, 0x9c), new(0xf0, 0xd0, 0x88), new(0x80, 0x6c, 0x90), new(0x50, 0x3c, 0x58), Reeds, Fireflies),
    };

    public static void Draw(SKCanvas c, char colour, Mon.Kind mark, int seed, int rarity, int level)
    {
        var land = Lands.GetValueOrDefault(colour) ?? Lands['W'];
        land = land.At(seed / 5 % 3);
        bool golden = rarity >= 4 || rarity == 3 && seed % 3 == 0;
        switch (golden ? 4 : seed % 4)
        {
            case 0:
                Ground(c, land);
                Scenery.Sun(c, 300, 330, 236, land.Disc);
                Ridges(c, land, seed, 250);
                break;
            case 1:
                Ground(c, land);
                Scenery.Sun(c, seed % 2 == 0 ? 480 : 120, 170, 76, land.Disc);
                Ridges(c, land, seed, 330);
                land.Landmark(c, seed);
                break;
            case 2:
                c.Fill(All, Stuff.Paper);
                c.Fill(All, Down(0, Height, land.High.Fade(.75f), land.Low.Fade(.2f), land.Near.Fade(.5f)));
                using (var ring = Build(b => b.AddArc(new(64, 94, 536, 566), seed % 360, 342)))
                    Brush.Stroke(c, ring, 74, (colour == 'B' ? new SKColor(0x1c, 0x18, 0x30) : land.Near.Shade(-.25f)).Fade(.9f), seed, .7f);
                break;
            case 3:
                Ground(c, land);
                Ridges(c, land, seed, 420);
                Scenery.Mist(c, new(0, 420, Width, 720), land.Low);
                Scenery.Host(c, new(-30, 0, Width + 30, 640), land.Near.Shade(-.45f), Cloth.Ground(colour), mark, seed, 46);
                break;
            default:
                c.Fill(All, Stuff.GoldLeaf);
                c.Fill(All, Down(0, Height, SKColors.White.Fade(.22f), SKColors.Transparent, land.Near.Fade(.55f)));
                Scenery.Sun(c, 300, 330, 232, land.Disc.Mix(land.Near, colour is 'R' or 'Y' ? 0 : .5f));
                land.Landmark(c, seed);
                break;
        }
        if (rarity >= 2)
        {
            Scenery.GoldCloud(c, -110, 60 + seed % 60, 330, 84, seed);
            Scenery.GoldCloud(c, 390, 150 + seed % 90, 330, 78, seed + 1);
        }
        if (level > 1 || rarity >= 3) land.Air(c, seed, level > 1 ? 46 : 22);
    }

    /// <summary>What flies there, for scenes, too.</summary>
    public static void DrawAir(SKCanvas c, char colour, int seed, int count) => (Lands.GetValueOrDefault(colour) ?? Lands['W']).Air(c, seed + 77, count);

    private static void Ground(SKCanvas c, Land land) => Scenery.Sky(c, All, land.High, land.Low, land.Low);

    private static void Ridges(SKCanvas c, Land land, int seed, float height)
    {
        Scenery.Ridge(c, new(0, 0, Width, 690), height, land.Far, land.Low, seed, .6f);
        Scenery.Ridge(c, new(0, 0, Width, 790), height * .7f, land.Near.Mix(land.Far, .5f), land.Low, seed + 1, .4f);
        Scenery.Ridge(c, new(0, 0, Width, Height), height * .6f, land.Near, land.Near.Shade(-.3f), seed + 2, .3f);
    }

    private static void Mountain(SKCanvas c, int seed)
    {
        Scenery.Fuji(c, seed % 2 == 0 ? 120 : 480, 250, 640, new(0x3c, 0x58, 0x80));
        Scenery.Mist(c, new(0, 500, Width, 700), Palette.Washi);
    }

    private static void Castle(SKCanvas c, int seed) => Scenery.Keep(c, seed % 2 == 0 ? 90 : 510, 640, 170, 3, new(0x34, 0x44, 0x58), Palette.Washi, Palette.Sumi);

    private static void Pines(SKCanvas c, int seed)
    {
        Scenery.Pine(c, 60, 760, 560, new(0x2f, 0x54, 0x3e), new(0x4a, 0x30, 0x24), seed);
        Scenery.Pine(c, 560, 740, 460, new(0x2f, 0x54, 0x3e), new(0x4a, 0x30, 0x24), seed + 3);
    }

    private static void Night(SKCanvas c, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < 60; i++) c.Fill(Circle(random.Next(Width), random.Next(420), .8f + random.NextSingle() * 1.6f), new SKColor(0xff, 0xf2, 0xd0, 200));
        Scenery.Pine(c, seed % 2 == 0 ? 70 : 530, 780, 600, new(0x1c, 0x2c, 0x38), new(0x1c, 0x16, 0x20), seed);
    }

    /// <summary>Swells with curling crests.</summary>
    private static void Sea(SKCanvas c, int seed)
    {
        for (var row = 0; row < 5; row++)
        {
            float y = 470 + row * 84, step = 132;
            for (var x = -step + row * 47 % step; x < Width + step; x += step)
            {
                using var wave = Svg($"M{x:0} {y + 90:0}C{x + 4:0} {y + 30:0} {x + 40:0} {y - 20:0} {x + 92:0} {y:0}C{x + 112:0} {y + 12:0} {x + 106:0} {y + 38:0} {x + 86:0} {y + 34:0}C{x + 92:0} {y + 18:0} {x + 70:0} {y + 14:0} {x + 66:0} {y + 34:0}C{x + 70:0} {y + 64:0} {x + 110:0} {y + 78:0} {x + 150:0} {y + 90:0}L{x + 150:0} {y + 190:0}H{x:0}Z");
                c.Cut(wave, 3, Down(y, y + 130, new SKColor(0xf0, 0xf0, 0xe4), new SKColor(0x5c, 0x94, 0xa8), new SKColor(0x1f, 0x4c, 0x70)));
            }
        }
    }

    /// <summary>Temple roofs in mist, under a weeping branch.</summary>
    private static void Capital(SKCanvas c, int seed)
    {
        float x = seed % 2 == 0 ? 100 : 500;
        for (var i = 0; i < 5; i++)
        {
            float y = 640 - i * 84, w = 116 - i * 13;
            c.Cut(Box(x - w * .5f, y - 40, x + w * .5f, y + 34), 2, new SKColor(0xb8, 0x50, 0x3c).Mix(Palette.Washi, .25f));
            using var roof = Svg($"M{x - w:0} {y - 34:0}Q{x - w * .6f:0} {y - 44:0} {x - w * .4f:0} {y - 72:0}H{x + w * .4f:0}Q{x + w * .6f:0} {y - 44:0} {x + w:0} {y - 34:0}Q{x:0} {y - 22:0} {x - w:0} {y - 34:0}Z");
            c.Cut(roof, 2.6f, new SKColor(0x5c, 0x64, 0x68));
        }
        c.Cut(Box(x - 2.5f, 150, x + 2.5f, 236), 2, Palette.Gold);
        Scenery.Mist(c, new(0, 520, Width, 760), Palette.Washi);
    }

    private static void Reeds(SKCanvas c, int seed)
    {
        var random = new Random(seed);
        for (var i = 0; i < 46; i++)
        {
            float x = random.Next(-20, Width + 20), h = 240 + random.Next(300), lean = 40 + random.Next(70);
            using var stalk = Build(b => { b.MoveTo(x, Height); b.QuadTo(x + 5, Height - h * .6f, x + lean, Height - h); });
            c.Fill(Brush.Taper(stalk, 6, 1, .2f), new SKColor(0x54, 0x3c, 0x50));
            using var ear = Build(b => { b.MoveTo(x + lean * .8f, Height - h * .93f); b.QuadTo(x + lean, Height - h - 20, x + lean + 44, Height - h + 10); });
            c.Fill(Brush.Taper(ear, 15, .4f), new SKColor(0xf0, 0xdc, 0xb8));
        }
    }

    private static void Scatter(SKCanvas c, int seed, int count, SKPath shape, Func<Random, SKColor> colour, float smallest = .5f, float largest = 1.3f, float line = 1.6f)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            float size = smallest + random.NextSingle() * (largest - smallest);
            var place = SKMatrix.CreateRotation(random.NextSingle() * 6.3f).PostConcat(SKMatrix.CreateScale(size, size * (.5f + random.NextSingle() * .5f))).PostConcat(SKMatrix.CreateTranslation(random.Next(Width), random.Next(Height)));
            using var one = shape.Moved(place);
            if (line > 0) c.Line(one, line * 1.6f, Palette.Sumi.Fade(.7f));
            c.Fill(one, colour(random));
        }
    }

    private static void Petals(SKCanvas c, int seed, int count) =>
        Scatter(c, seed, count, Svg("M0 -11C9 -6 9 8 2 12L0 8L-2 12C-9 8 -9 -6 0 -11Z"), r => new SKColor(0xf6, 0xc4, 0xc4).Mix(SKColors.White, r.NextSingle() * .5f));

    private static void Maple(SKCanvas c, int seed, int count) =>
        Scatter(c, seed, count, Svg("M0 -15L4 -5L13 -9L9 0L15 6L5 6L1 13V20H-1V13L-5 6L-15 6L-9 0L-13 -9L-4 -5Z"), r => new SKColor(0xc8, 0x34, 0x20).Mix(new(0xe8, 0x9c, 0x30), r.NextSingle()));

    private static void Snow(SKCanvas c, int seed, int count) => Scatter(c, seed, count * 2, Circle(0, 0, 6), _ => SKColors.White.Fade(.95f), .4f, 1.2f, 0);

    private static void Gulls(SKCanvas c, int seed, int count) =>
        Scatter(c, seed, count, Circle(0, 0, 5), r => new SKColor(0xf8, 0xf4, 0xe4).Mix(new(0x9c, 0xc8, 0xd0), r.NextSingle()), .4f, 1.5f, 1.2f);

    private static void Fireflies(SKCanvas c, int seed, int count)
    {
        var random = new Random(seed);
        for (var i = 0; i < count; i++)
        {
            float x = random.Next(Width), y = random.Next(Height), r = 2 + random.NextSingle() * 4;
            c.Fill(Circle(x, y, r * 2.6f), new SKColor(0xff, 0xc8, 0x50, 90), r);
            c.Fill(Circle(x, y, r * .8f), new SKColor(0xff, 0xf4, 0xc0));
        }
    }
}
