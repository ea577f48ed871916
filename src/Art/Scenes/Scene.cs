using Art.Materials;
using Art.People;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config;

namespace Art.Scenes;

/// <summary>The pictures of stratagems and messengers. A scene is a list of words; each word draws its part over those before it.</summary>
static class Scene
{
    private const int Width = Backdrop.Width, Height = Backdrop.Height;
    /// <summary>Of no great house: every player uses these cards.</summary>
    private const Mon.Kind HostMark = Mon.Kind.Tomoe;
    private static readonly Lazy<Dictionary<string, string>> Painted = new(() => Notes.Read("scenes.tsv"));

    public static void Draw(SKCanvas c, string name, string number) =>
        Draw(c, Painted.Value.GetValueOrDefault(name, number[0] == 'M' ? "post letter" : "ink ring shogi").Split(' '), number);

    /// <param name="margin">How much more than on a card is seen at each side.</param>
    public static void Draw(SKCanvas c, string[] parts, string number, float margin = 0)
    {
        var brush = new Brushwork(c, new(-margin, 0, Width + margin, Height), number[1], new Dice(number).Next(10000));
        foreach (var part in parts) Words[part](brush);
    }

    /// <summary>What every part of a scene may use.</summary>
    /// <param name="All">The whole picture; its middle is always that of a card.</param>
    private sealed record Brushwork(SKCanvas Canvas, SKRect All, char Colour, int Seed)
    {
        public bool Dark { get; set; }

        /// <summary>How many there are where so many fill a card's width.</summary>
        public int Many(int onCard) => (int)(onCard * All.Width / Width);
    }

    private static readonly Dictionary<string, Action<Brushwork>> Words = new()
    {
        ["day"] = b => Sky(b, new(0x7c, 0xac, 0xbc), new(0xf4, 0xe8, 0xc8)),
        ["dusk"] = b => Sky(b, new(0x8c, 0x34, 0x30), new(0xf4, 0xb8, 0x64)),
        ["night"] = b => Sky(b, new(0x14, 0x1c, 0x3c), new(0x5c, 0x64, 0x8c), dark: true),
        ["storm"] = b => Sky(b, new(0x2c, 0x34, 0x44), new(0x8c, 0x94, 0x94), dark: true),
        ["mist"] = b => Sky(b, new(0x90, 0xa4, 0xa0), new(0xec, 0xec, 0xdc)),
        ["snow"] = b => Sky(b, new(0x80, 0x94, 0xa8), new(0xf0, 0xf0, 0xec)),
        ["gold"] = b => { b.Canvas.Fill(b.All, Stuff.GoldLeaf); b.Canvas.Fill(b.All, Down(0, Height, SKColors.White.Fade(.2f), Cloth.Ground(b.Colour).Fade(.6f))); },
        ["ink"] = b => { b.Canvas.Fill(b.All, Stuff.Paper); b.Canvas.Fill(b.All, Down(0, Height, Cloth.Ground(b.Colour).Fade(.5f), SKColors.Transparent, Cloth.Ground(b.Colour).Fade(.35f))); },
        ["room"] = Room,
        ["camp"] = Camp,
        ["post"] = Post,

        ["hills"] = Hills,
        ["castle"] = Castle,
        ["forest"] = Forest,
        ["village"] = Village,
        ["road"] = Road,
        ["paddies"] = Paddies,
        ["pagoda"] = b => { Hill(b); Pagoda(b); },
        ["water"] = Water,
        ["grass"] = b => Grass(b),
        ["host"] = b => { Hill(b); Scenery.Host(b.Canvas, new(b.All.Left - 40, 0, b.All.Right + 30, 640), Tint(b, new(0x3c, 0x30, 0x34)), Cloth.Ground(b.Colour), HostMark, b.Seed, 42); },

        ["sun"] = b => Scenery.Sun(b.Canvas, 300, 330, 220, new(0xd0, 0x3c, 0x24)),
        ["moon"] = b => Scenery.Sun(b.Canvas, 300, 310, 210, new(0xf4, 0xe4, 0xac)),
        ["cloud"] = b => { Scenery.GoldCloud(b.Canvas, -80, 120, 400, 110, b.Seed); Scenery.GoldCloud(b.Canvas, 320, 560, 400, 110, b.Seed + 1); },
        ["ring"] = b => Brush.Stroke(
            b.Canvas, Build(p => p.AddArc(new(60, 160, 540, 640), b.Seed % 360, 340)), 78, Cloth.Ground(b.Colour == 'W' ? 'B' : b.Colour).Shade(-.4f).Fade(.92f), b.Seed, .7f),
        ["rain"] = b => Streaks(b, 150, 26, 88, new(0xd8, 0xe8, 0xf0, 170)),
        ["wind"] = Wind,
        ["snowfall"] = b => Flakes(b, 130, SKColors.White.Fade(.92f)),
        ["petals"] = b => Air(b, 'U', 44),
        ["fog"] = b => { foreach (var y in new[] { 120, 300, 470, 620 }) Scenery.Mist(b.Canvas, b.All with { Top = y, Bottom = y + 230 }, SKColors.White.Mix(new(0xa0, 0xb0, 0xb0), b.Dark ? .8f : .1f)); },
        ["smoke"] = b => Smoke(b, new(0x4c, 0x44, 0x44)),
        ["dust"] = b => Smoke(b, new(0xd8, 0xb4, 0x80)),
        ["fire"] = Fire,
        ["lightning"] = Lightning,
        ["crows"] = Crows,

        ["wand"] = Prop(Props.Wand), ["shogi"] = Prop(Props.Shogi), ["medicine"] = Prop(Props.Medicine), ["eye"] = Prop(Props.Eye, 280), ["gate"] = Prop(Props.Gate, 520),
        ["map"] = Prop(Props.Map, 540), ["conch"] = Prop(Props.Conch), ["drum"] = Prop(Props.Drum), ["palisade"] = Prop(Props.Palisade, 560),
        ["letter"] = Prop(Props.Letter), ["candle"] = Prop(Props.Candle), ["coins"] = Prop(Props.Coins, 480), ["sword"] = Prop(Props.Sword), ["greatsword"] = Prop(Props.GreatSword),
        ["dagger"] = Prop(Props.Dagger), ["swords"] = Prop(Props.Swords), ["spear"] = Prop(Props.Spear), ["spears"] = Prop(Props.Spears, 560), ["fan"] = Prop(Props.Fan),
        ["baton"] = Prop(Props.Baton), ["chain"] = Prop(Props.Chain), ["guns"] = Prop(Props.Guns), ["bowl"] = Prop(Props.Bowl, 480), ["plum"] = Prop(Props.Plum),
        ["brush"] = Prop(Props.Brushes), ["cracks"] = Prop(Props.Cracks, 560), ["rope"] = Prop(Props.Rope, 480), ["cup"] = Prop(Props.Cup), ["boat"] = Prop(Props.Boat),
        ["torch"] = Prop(Props.Torch, 480), ["bomb"] = Prop(Props.Bomb), ["spring"] = Prop(Props.Spring, 500), ["bow"] = Prop(Props.Bow), ["arrows"] = Prop(Props.Arrows),
        ["bell"] = Prop(Props.Bell), ["box"] = Prop(Props.Box), ["palanquin"] = Prop(Props.Palanquin, 500), ["mirror"] = Prop(Props.Mirror), ["barrel"] = Prop(Props.Barrel),
        ["bamboo"] = Prop(Props.Bamboo), ["lantern"] = Prop(Props.Lantern), ["banner"] = b => Still(b, c => Props.Banner(c, Cloth.Ground(b.Colour), HostMark), 1, 420), ["tag"] = Prop(Props.Tag), ["mask"] = Prop(Props.Mask),
        ["hoe"] = Prop(Props.Hoe), ["wall"] = Prop(Props.Wall, 560), ["torii"] = Prop(Props.Torii, 470), ["wave"] = Prop(Props.Wave, 520),

        ["ninja"] = b => Person(b, Cast("hood", CharacterType.NINJA, Arms.Dagger, b, Coat.Armour)),
        ["captain"] = b => Person(b, Cast("helmet", CharacterType.ASHIGARU, Arms.Baton, b, Coat.Surcoat)),
        ["elder"] = b => Person(b, Cast("topknot", CharacterType.ASHIGARU, Arms.WarFan, b, Coat.Winged, age: 1)),
        ["monk"] = b => Person(b, Cast("cowl", CharacterType.SOUHEI, Arms.Glaive, b, Coat.Armour)),
        ["lady"] = b => Person(b, Cast("long", CharacterType.KOSHIMOTO, Arms.WarFan, b, Coat.Kimono, woman: true)),
        ["twins"] = b =>
        {
            var one = Cast("helmet", CharacterType.ASHIGARU, Arms.WarFan, b, Coat.Surcoat);
            Person(b, one, 110, 470, 1.35f);
            Person(b, one with { Pose = one.Pose ^ 1 }, 385, 470, 1.35f);
        },
        ["duel"] = b =>
        {
            Person(b, Cast("helmet", CharacterType.ASHIGARU, Arms.Sword, b, Coat.Armour) with { Dress = Dress.Of('R', 0), Pose = 44 }, 120, 440, 1.35f);
            Person(b, Cast("helmet", CharacterType.ASHIGARU, Arms.Sword, b, Coat.Armour, seed: 9) with { Dress = Dress.Of('U', 1), Pose = 45 }, 395, 440, 1.35f);
        },
        ["rider"] = b => Riding(b, Cast("hat", CharacterType.KIHEI, Arms.Spear, b, Coat.Armour) with { Back = b.Seed % 3 == 0 ? "cape" : "" }),
        ["horo"] = b => Riding(b, Cast("helmet", CharacterType.KIHEI, Arms.Spear, b, Coat.Armour, seed: 12) with { Back = "cape" }),
        ["helmet"] = b => Still(b, c => { var suit = Suit(b); suit.Helmet.DrawBehind(c); suit.Helmet.Draw(c); }, 2.3f, 480),
        ["armour"] = b => Still(b, c => EmptyArmour(c, Suit(b)), 1.5f, 400),
    };

    private static SKColor Tint(Brushwork b, SKColor colour, int near = 0) => b.Dark ? colour.Mix(new(0x1c, 0x24, 0x44), .62f - near * .04f) : colour.Shade(-.05f * near);

    private static void Sky(Brushwork b, SKColor top, SKColor bottom, bool dark = false)
    {
        b.Dark = dark;
        Scenery.Sky(b.Canvas, b.All, top.Mix(Cloth.Ground(b.Colour), .16f), bottom, bottom);
    }

    private static void Hill(Brushwork b)
    {
        Scenery.Ridge(b.Canvas, b.All with { Bottom = 660 }, 190, Tint(b, new(0x80, 0x98, 0x94)), Tint(b, new(0xd0, 0xc8, 0xa8)), b.Seed, .6f);
        Scenery.Ridge(b.Canvas, b.All, 380, Tint(b, new(0x70, 0x84, 0x58)), Tint(b, new(0x48, 0x54, 0x38)), b.Seed + 1, .2f);
    }

    private static void Castle(Brushwork b)
    {
        Hill(b);
        // It stands on a height of its own, which runs out into the hill.
        using var height = Svg("M-130 870C0 800 40 590 130 552H470C560 590 600 800 730 870Z");
        var rim = Tint(b, new(0x44, 0x50, 0x34));
        b.Canvas.Line(height, 2, Down(560, 660, rim, rim.Fade(0)));
        b.Canvas.Fill(height, Down(509, Height, Tint(b, new(0x70, 0x84, 0x58)), Tint(b, new(0x48, 0x54, 0x38))));
        Scenery.Keep(b.Canvas, 300, 560, 250, 4, Tint(b, new(0x3c, 0x4c, 0x60)), Tint(b, Palette.Washi), Palette.Sumi);
    }

    private static void Hills(Brushwork b)
    {
        for (var i = 0; i < 3; i++)
            Scenery.Ridge(b.Canvas, b.All with { Bottom = 640 + i * 115 }, 250 - i * 40, Tint(b, new(0x6c, 0x8c, 0x88), i), Tint(b, new(0xd8, 0xcc, 0xa0), i), b.Seed + i, .6f - i * .15f);
    }

    private static void Forest(Brushwork b)
    {
        Hill(b);
        foreach (var (x, height) in new[] { (70, 620), (520, 660), (190, 480), (400, 500), (300, 400) }) Pine(b, x, 760, height, x);
    }

    private static void Pine(Brushwork b, float x, float foot, float height, int seed) =>
        Scenery.Pine(b.Canvas, x, foot, height, Tint(b, new(0x2f, 0x5c, 0x40)), Tint(b, new(0x54, 0x38, 0x28)), seed);

    private static Action<Brushwork> Prop(Action<SKCanvas> draw, float y = 420) => b => Still(b, draw, 1, y);

    /// <summary>A thing in the middle, lifted off its ground by a soft shadow.</summary>
    private static void Still(Brushwork b, Action<SKCanvas> draw, float scale, float y)
    {
        b.Canvas.Fill(Oval(60, y + 90, 540, y + 300), Palette.Sumi.Fade(.30f), 46);
        b.Canvas.Save();
        b.Canvas.Translate(300, y);
        b.Canvas.Scale(scale);
        draw(b.Canvas);
        b.Canvas.Restore();
    }

    private static Character Cast(string head, CharacterType unit, Arms arms, Brushwork b, Coat coat, bool woman = false, float age = .3f, int seed = 0)
    {
        int dice = b.Seed + seed * 17;
        var mark = Mon.Any(dice);
        return new(b.Colour, Dress.Of(b.Colour, dice % 4), (Weave)(dice % 4), mark, head, new((Bowl)(dice % 6), dice / 3 % Crest.Dealt, dice % 7, "勝", mark, dice % 2 == 0),
            new(woman, new(0xf0, 0xd0, 0xac), age > .8f ? new(0xdc, 0xd8, 0xd0) : new(0x26, 0x20, 0x24), woman ? Beard.None : (Beard)(dice / 5 % 6), Paint.None, age, 3, .6f, false, 0),
            Mask.None, false, coat, unit == CharacterType.SOUHEI, "", arms, unit, 81 + dice % 2, 1, 1);
    }

    private static (Helmet Helmet, Armour Armour) Suit(Brushwork b)
    {
        var who = Cast("helmet", CharacterType.ASHIGARU, Arms.Sword, b, Coat.Armour);
        var turn = new Turn(.22f, .12f);
        var lacing = new Lacing(who.Dress, who.Weave);
        return (new(turn, who.Dress, lacing, who.Helmet with { Bowl = Bowl.Ribbed }), new(turn, who.Dress, lacing, who.Mark));
    }

    private static void EmptyArmour(SKCanvas c, (Helmet Helmet, Armour Armour) suit)
    {
        suit.Armour.DrawTorso(c);
        foreach (var side in new[] { -1, 1 }) suit.Armour.DrawShoulder(c, side);
        suit.Armour.DrawThroat(c);
        suit.Helmet.DrawBehind(c);
        FaceMask.Draw(c, new(.22f, .12f), new(0x34, 0x30, 0x38), Palette.Gold, Palette.Washi);
        suit.Helmet.Draw(c);
    }

    private static void Person(Brushwork b, Character who, float x = 300, float y = 420, float scale = 1.75f)
    {
        b.Canvas.Save();
        b.Canvas.Translate(x, y);
        b.Canvas.Scale(scale);
        new Portrait(who).Draw(b.Canvas);
        b.Canvas.Restore();
    }

    private static void Riding(Brushwork b, Character who)
    {
        Person(b, who, 330, 380, 1.4f);
        b.Canvas.Save();
        b.Canvas.Translate(who.Pose % 2 == 0 ? 220 : 380, 690);
        b.Canvas.Scale(who.Pose % 2 == 0 ? 1.56f : -1.56f, 1.56f);
        b.Canvas.RotateDegrees(8);
        Horse.Draw(b.Canvas, who.Dress, b.Seed);
        b.Canvas.Restore();
    }

    private static void Room(Brushwork b)
    {
        var c = b.Canvas;
        c.Fill(b.All, Stuff.GoldLeaf);
        c.Fill(b.All, Down(0, Height, Cloth.Ground(b.Colour).Fade(.55f), Cloth.Ground(b.Colour).Fade(.25f)));
        Scenery.Pine(c, 470, 640, 470, new(0x3c, 0x60, 0x44), new(0x4c, 0x34, 0x28), b.Seed);
        foreach (var x in new[] { 0f, 292, 584 }) c.Cut(Box(x, 0, x + 16, 600), 4, new SKColor(0x2c, 0x1c, 0x1a));
        c.Cut(Box(b.All.Left - 10, 590, b.All.Right + 10, 880), 5, new SKColor(0xb0, 0xb0, 0x70));
        for (var i = 0; i < 40; i++) c.Line(Svg($"M{b.All.Left} {600 + i * 7}H{b.All.Right}"), 1.2f, new SKColor(0x6c, 0x70, 0x3c, 90));
        foreach (var line in new[] { "M160 596L20 880", "M440 596L580 880" }) c.Line(Svg(line), 16, new SKColor(0x34, 0x44, 0x34));
        if (b.Dark) c.Fill(b.All, Palette.Indigo.Shade(-.5f).Fade(.55f));
    }

    private static void Camp(Brushwork b)
    {
        if (!b.Dark) Sky(b, new(0x8c, 0xa8, 0xa8), new(0xf0, 0xe0, 0xb8));
        var c = b.Canvas;
        c.Cut(Box(b.All.Left - 10, 110, b.All.Right + 10, 560), 5, new SKColor(0xf0, 0xe6, 0xd0));
        c.Fill(b.All with { Top = 190, Bottom = 290 }, Cloth.Of(b.Colour, 1.3f));
        for (var x = -75; x < b.All.Right; x += 150) Mon.Draw(c, HostMark, x, 420, 56, Palette.Sumi);
        for (var x = -150; x <= b.All.Right; x += 150) c.Fill(new SKRect(x - 20, 110, x + 20, 560), Across(x - 20, x + 20, SKColors.Transparent, Palette.Sumi.Fade(.3f), SKColors.Transparent));
        c.Fill(b.All with { Top = 560 }, Down(560, 870, new SKColor(0xc8, 0xa8, 0x70), new SKColor(0x84, 0x68, 0x40)));
        if (!b.Dark) return;
        c.Fill(b.All with { Top = 110 }, Palette.Indigo.Shade(-.5f).Fade(.66f));
        foreach (var x in new[] { 128, 472 })
        {
            // So tall that people before them don't hide the fire.
            c.Cut(Box(x - 5, 385, x + 5, 640), 4, new SKColor(0x54, 0x38, 0x28));
            c.Save();
            c.Translate(x, 306);
            c.Scale(.36f);
            Props.Torch(c);
            c.Restore();
        }
    }

    /// <summary>What a messenger brings lies on his colour's cloth, on an unrolled letter.</summary>
    private static void Post(Brushwork b)
    {
        var c = b.Canvas;
        c.Fill(b.All, Cloth.Of(b.Colour, 2.2f));
        c.Fill(b.All, Round(300, 400, 640, SKColors.White.Fade(.16f), Palette.Sumi.Fade(.5f)));
        c.Save();
        c.RotateDegrees(b.Seed % 2 == 0 ? -7 : 6, 300, 420);
        c.Fill(Box(70, 70, 530, 800), Palette.Sumi.Fade(.6f), 14);
        c.Cut(Box(70, 60, 530, 790), 4, Stuff.Paper);
        for (var i = 0; i < 7; i++)
        {
            float x = 480 - i * 60;
            for (var y = 110f; y < 700 - i * 37 % 90; y += 44)
                c.Fill(Brush.Taper(Svg($"M{x + (int)y * 7 % 9:0} {y:0}q{8 - (int)y % 13} 14 {-4 + i % 3 * 3} 32"), 9, .4f), Palette.Sumi.Fade(.28f));
        }
        foreach (var y in new[] { 50f, 780f })
            c.Cut(RoundRect(new(44, y, 556, y + 26), 12), 5, Down(y, y + 26, new SKColor(0xb0, 0x50, 0x38), new SKColor(0x50, 0x1c, 0x14)));
        c.Restore();
    }

    private static void Village(Brushwork b)
    {
        Hill(b);
        foreach (var (x, y, w) in new[] { (90, 560, 60), (470, 540, 56), (280, 600, 76), (120, 700, 90), (480, 690, 96) })
        {
            b.Canvas.Cut(Svg($"M{x - w} {y}V{y - w * .8f:0}H{x + w}V{y}Z"), 4, Tint(b, new(0xd8, 0xb8, 0x88)));
            b.Canvas.Fill(Svg($"M{x - 16} {y}V{y - w * .6f:0}H{x + 16}V{y}Z"), Tint(b, new(0x54, 0x38, 0x28)));
            b.Canvas.Cut(Svg($"M{x - w * 1.3f:0} {y - w * .7f:0}L{x - w * .5f:0} {y - w * 1.7f:0}H{x + w * .5f:0}L{x + w * 1.3f:0} {y - w * .7f:0}Z"), 5, Tint(b, new(0xa0, 0x7c, 0x4c)));
        }
    }

    private static void Road(Brushwork b)
    {
        Hill(b);
        b.Canvas.Cut(Svg("M270 540C230 620 330 660 150 880H520C440 700 380 640 320 540Z"), 3, Tint(b, new(0xdc, 0xc4, 0x94)));
        Pine(b, 70, 740, 420, b.Seed);
        Pine(b, 540, 680, 320, b.Seed + 2);
    }

    private static void Paddies(Brushwork b)
    {
        Hill(b);
        for (var row = 0; row < 6; row++)
            for (var i = -2; i < 7; i++)
            {
                float y = 520 + row * 62, w = 90 + row * 26, x = 300 + (i - 2.5f) * w;
                using var field = Polygon(new(x + 4, y), new(x + w - 6, y), new(x + w + (i - 2) * 10, y + 52), new(x + (i - 3) * 10, y + 52));
                b.Canvas.Cut(field, 3, Tint(b, (row + i & 1) == 0 ? new(0x88, 0xb0, 0xa8) : new(0x94, 0xac, 0x60)));
            }
    }

    private static void Pagoda(Brushwork b)
    {
        for (var i = 0; i < 5; i++)
        {
            float y = 580 - i * 88, w = 150 - i * 16;
            b.Canvas.Cut(Svg($"M{300 - w * .55f:0} {y + 30:0}V{y - 40:0}H{300 + w * .55f:0}V{y + 30:0}Z"), 4, Tint(b, new(0xb4, 0x4c, 0x38)));
            using var roof = Svg(
                $"M{300 - w:0} {y - 36:0}Q{300 - w * .6f:0} {y - 46:0} {300 - w * .4f:0} {y - 80:0}H{300 + w * .4f:0}" +
                $"Q{300 + w * .6f:0} {y - 46:0} {300 + w:0} {y - 36:0}Q300 {y - 22:0} {300 - w:0} {y - 36:0}Z");
            b.Canvas.Cut(roof, 4, Tint(b, new(0x50, 0x5c, 0x64)));
        }
    }

    private static void Water(Brushwork b)
    {
        b.Canvas.Fill(b.All with { Top = 520 }, Down(520, Height, Tint(b, new(0x90, 0xb8, 0xbc)), Tint(b, new(0x28, 0x54, 0x74))));
        for (var i = 0; i < 34; i++)
            b.Canvas.Fill(Brush.Taper(Svg($"M{b.All.Left + i * 173 % (b.All.Width - 40)} {540 + i * 10}q{40 + i} {-8 + i % 3 * 8} {80 + i * 2} 0"), 3 + i * .13f), SKColors.White.Fade(.5f));
    }

    private static void Grass(Brushwork b)
    {
        Scenery.Ridge(b.Canvas, b.All, 300, Tint(b, new(0x8c, 0x80, 0x48)), Tint(b, new(0x50, 0x48, 0x30)), b.Seed, .2f);
        var random = new Random(b.Seed);
        for (var i = 0; i < b.Many(150); i++)
        {
            float x = b.All.Left + random.Next(-20, (int)b.All.Width), h = 90 + random.Next(150);
            using var blade = Build(p => { p.MoveTo(x, Height); p.QuadTo(x + 6, Height - h * .6f, x + 40 + random.Next(40), Height - h); });
            b.Canvas.Fill(Brush.Taper(blade, 8, 1), Tint(b, new SKColor(0xb0, 0x98, 0x4c).Shade(random.NextSingle() * .5f - .3f)));
        }
    }

    private static void Streaks(Brushwork b, int count, float dx, float dy, SKColor colour)
    {
        var random = new Random(b.Seed);
        for (var i = 0; i < b.Many(count); i++)
        {
            float x = b.All.Left + random.Next(-40, (int)b.All.Width + 60), y = random.Next(-60, Height), length = .5f + random.NextSingle();
            b.Canvas.Line(Build(p => { p.MoveTo(x, y); p.LineTo(x - dx * length, y + dy * length); }), 1 + random.NextSingle() * 2, colour);
        }
    }

    private static void Wind(Brushwork b)
    {
        for (var i = 0; i < 9; i++)
        {
            float y = 90 + i * 76, x = i * 131 % 260 - 80;
            using var gust = Svg($"M{x:0} {y:0}C{x + 180:0} {y - 60:0} {x + 280:0} {y + 50:0} {x + 430:0} {y - 10:0}C{x + 500:0} {y - 50:0} {x + 460:0} {y - 96:0} {x + 420:0} {y - 60:0}");
            b.Canvas.Fill(Brush.Taper(gust, 13), SKColors.White.Fade(.75f));
        }
    }

    private static void Air(Brushwork b, char land, int count)
    {
        for (var x = b.All.Left; x < b.All.Right; x += Width)
        {
            b.Canvas.Save();
            b.Canvas.Translate(x, 0);
            Backdrop.DrawAir(b.Canvas, land, b.Seed, count);
            b.Canvas.Restore();
        }
    }

    private static void Flakes(Brushwork b, int count, SKColor colour)
    {
        var random = new Random(b.Seed);
        for (var i = 0; i < b.Many(count); i++) b.Canvas.Fill(Circle(b.All.Left + random.Next((int)b.All.Width), random.Next(Height), 2 + random.NextSingle() * 6), colour);
    }

    /// <summary>Bands that roll up at one end, as the scroll painters drew them: dense at the ground, thin above.</summary>
    private static void Smoke(Brushwork b, SKColor colour)
    {
        b.Canvas.Fill(b.All with { Top = 440 }, Down(440, 790, colour.Fade(0), colour.Fade(.75f), colour));
        var random = new Random(b.Seed);
        const int rows = 5;
        for (var row = 0; row < rows; row++)
        {
            float near = row / (rows - 1f), radius = 24 + near * 34;
            for (float x = b.All.Left - 60 + random.Next(160); x < b.All.Right + 200; x += radius * 5.5f + random.Next(80))
                Band(b.Canvas, x, 490 + near * 300 + random.Next(-24, 24), radius * (.8f + random.NextSingle() * .4f), row % 2 == 0 ? 1 : -1, colour, .25f + near * .7f);
        }
    }

    /// <summary>One band, placed by the middle of its curl.</summary>
    /// <param name="way">1 if it curls at its right end, -1 at the left.</param>
    private static void Band(SKCanvas c, float x, float y, float radius, float way, SKColor colour, float density)
    {
        SKPoint At(float along, float down) => new(x + way * radius * along, y + radius * down);
        List<SKPoint> edge = [At(-6, .6f), At(-4, -.1f), At(-2, -.4f)];
        for (var i = 0; i < 13; i++)
        {
            var (sin, cos) = MathF.SinCos(i * .6f - .5f);
            float inward = 1 - i * .06f;
            edge.Add(At(sin * inward, -cos * inward));
        }
        using var line = Smooth(false, [.. edge]);
        using var body = Smooth(true, [.. edge.Take(8), At(-.5f, 2), At(-4, 2)]);
        c.Fill(body, Down(y - radius, y + radius * 2, colour.Shade(.38f).Fade(density), colour.Shade(.1f).Fade(density), colour.Fade(0)));
        c.Fill(Brush.Taper(line, 2 + radius * .07f, .3f, .3f), colour.Shade(-.5f).Fade(density * .8f));
    }

    private static void Fire(Brushwork b)
    {
        b.Canvas.Fill(b.All, Down(200, Height, SKColors.Transparent, new SKColor(0xff, 0x70, 0x20, 190)));
        var random = new Random(b.Seed);
        foreach (var (colour, size, count) in new[] { (new SKColor(0xc8, 0x30, 0x1c), 1.5f, 11), (new SKColor(0xf0, 0x80, 0x24), 1.05f, 12), (new SKColor(0xff, 0xdc, 0x70), .6f, 13) })
            for (var i = 0; i < b.Many(count); i++)
            {
                float x = b.All.Left + i * 640f / count - 20 + random.Next(30), y = 870, h = (220 + random.Next(190)) * size, w = 74 * size;
                string At(float across, float up) => $"{x + w * across:0} {y - h * up:0}";
                using var flame = Svg(
                    $"M{At(-1, 0)}C{At(-1.3f, .35f)} {At(-.3f, .42f)} {At(-.42f, .7f)}C{At(-.46f, .82f)} {At(-.2f, .92f)} {At(.1f, 1)}" +
                    $"C{At(-.05f, .84f)} {At(.5f, .76f)} {At(.4f, .5f)}C{At(.5f, .56f)} {At(.62f, .6f)} {At(.66f, .7f)}C{At(1.1f, .45f)} {At(1.2f, .25f)} {At(1, 0)}Z");
                b.Canvas.Cut(flame, 4, colour);
            }
        Air(b, 'B', 40);
    }

    private static void Lightning(Brushwork b)
    {
        foreach (var (x, s) in new[] { (110f, 1f), (500f, -1f) })
        {
            using var bolt = Svg($"M{x} -10L{x + 70 * s} 170H{x + 20 * s}L{x + 100 * s} 350H{x + 46 * s}L{x + 90 * s} 560L{x - 20 * s} 320H{x + 34 * s}L{x - 50 * s} 150H{x}L{x - 40 * s} -10Z");
            b.Canvas.Fill(bolt, new SKColor(0xff, 0xf0, 0x90, 160), 24);
            b.Canvas.Cut(bolt, 5, new SKColor(0xff, 0xe4, 0x60));
        }
    }

    private static void Crows(Brushwork b)
    {
        foreach (var (x, y, s) in new[] { (150f, 190f, 1.5f), (440f, 260f, 1.2f), (330f, 120f, .8f), (90f, 330f, .7f) })
        {
            using var crow = Svg("M-70 -30C-40 -44 -20 -24 -6 -8C10 -34 50 -50 80 -30C60 -28 46 -16 40 -4C30 6 16 12 8 14L26 34L4 20C-10 24 -24 18 -34 8L-48 10L-36 0C-40 -14 -54 -26 -70 -30Z")
                .Moved(SKMatrix.CreateScale(s, s).PostConcat(SKMatrix.CreateTranslation(x, y)));
            b.Canvas.Fill(crow, new SKColor(0x14, 0x10, 0x14));
        }
    }
}
