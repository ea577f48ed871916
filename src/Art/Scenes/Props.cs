using Art.Materials;
using Art.People;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Scenes;

/// <summary>Things that a scene is about, each drawn around the origin and about four hundred high.</summary>
static class Props
{
    private static readonly SKColor Wood = new(0x8c, 0x58, 0x34), Iron = new(0x58, 0x5c, 0x64), Paper = new(0xf6, 0xee, 0xdc), Red = new(0xb8, 0x2c, 0x20), GoldLeaf = Palette.Gold;
    private static readonly Dress Suit = Dress.Of('R', 1);

    private static void Cut(SKCanvas c, string path, SKColor colour, float line = 5)
    {
        using var shape = Svg(path);
        var b = shape.Bounds;
        c.Cut(shape, line, Across(b.Left, b.Right, colour.Shade(.24f), colour, colour.Shade(-.30f)));
    }

    private static void Ink(SKCanvas c, string path, float width = 6, SKColor? colour = null)
    {
        using var line = Svg(path);
        c.Fill(Brush.Taper(line, width, .4f, .2f), colour ?? Palette.Sumi);
    }

    private static void Disc(SKCanvas c, float x, float y, float r, SKColor colour, float line = 5) =>
        c.Cut(Circle(x, y, r), line, Round(x - r * .3f, y - r * .4f, r * 1.6f, colour.Shade(.35f), colour, colour.Shade(-.35f)));

    private static void Armed(SKCanvas c, Arms arms, float turn, float scale, float x = 0, float y = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(turn);
        c.Scale(scale);
        Weapon.Draw(c, arms, Suit, Red);
        c.Restore();
    }

    public static void Wand(SKCanvas c)
    {
        Cut(c, "M-8 210V-170H8V210Z", Wood);
        foreach (var side in new[] { -1f, 1f })
        {
            c.Save();
            c.Scale(side, 1);
            Cut(c, "M6 -168L74 -150L62 -92L110 -80L96 -18L142 -4L124 70L84 58L96 8L52 -4L66 -64L22 -76Z", Paper);
            c.Restore();
        }
    }

    public static void Shogi(SKCanvas c)
    {
        foreach (var (x, y, turn, word) in new[] { (-104f, 70f, -14f, "金"), (108f, 60f, 12f, "飛"), (0f, -60f, 3f, "王") })
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            Cut(c, "M0 -112L62 -84L84 104H-84L-62 -84Z", new(0xe4, 0xbc, 0x74));
            Cut(c, "M-84 104H84V124H-84Z", new(0xa8, 0x74, 0x3c), 4);
            c.Fill(Lettering(word, Fonts.Brush, 128, 0, 6), Palette.Sumi);
            c.Restore();
        }
    }

    public static void Medicine(SKCanvas c)
    {
        Ink(c, "M0 -210C-50 -160 -60 -130 -58 -96 M0 -210C50 -160 60 -130 58 -96", 7, Red);
        Disc(c, 0, -196, 24, Red);
        for (var i = 0; i < 4; i++) Cut(c, $"M-86 {-96 + i * 66}Q0 {-112 + i * 66} 86 {-96 + i * 66}V{-36 + i * 66}Q0 {-20 + i * 66} -86 {-36 + i * 66}Z", new(0x3a, 0x22, 0x22));
        Mon.Draw(c, Mon.Kind.Pine, 0, 34, 56, Palette.PaleGold);
    }

    public static void Eye(SKCanvas c)
    {
        Cut(c, "M-220 10C-130 -110 130 -124 220 -16C140 96 -110 112 -220 10Z", Paper, 8);
        Disc(c, 4, -8, 78, GoldLeaf, 6);
        Disc(c, 4, -8, 38, Palette.Sumi, 0);
        c.Fill(Circle(-16, -34, 13), SKColors.White);
        Ink(c, "M-250 20C-150 -140 140 -160 250 -30", 30);
        Ink(c, "M-190 -150C-90 -230 110 -230 220 -130", 40);
        Ink(c, "M-150 88C-60 132 90 120 160 70", 9);
    }

    public static void Gate(SKCanvas c)
    {
        Cut(c, "M-190 -120H-142V200H-190Z M142 -120H190V200H142Z", Wood);
        Cut(c, "M-142 -70H142V200H-142Z", new(0x6c, 0x44, 0x2c));
        for (var x = -120; x <= 120; x += 40) Ink(c, $"M{x} -66V196", 4);
        foreach (var y in new[] { -30f, 60f, 150f })
        {
            Cut(c, $"M-142 {y}H142V{y + 22}H-142Z", Iron, 4);
            for (var x = -120; x <= 120; x += 40) Disc(c, x, y + 11, 7, GoldLeaf, 2);
        }
        Cut(c, "M-250 -116Q-170 -130 -130 -196H130Q170 -130 250 -116Q0 -92 -250 -116Z", new(0x44, 0x4c, 0x58), 6);
    }

    public static void Map(SKCanvas c)
    {
        c.Save();
        c.RotateDegrees(-4);
        Cut(c, "M-270 -60H270L300 260H-300Z", new(0xe8, 0xd4, 0xa4));
        Ink(c, "M-250 60C-120 20 -60 120 60 90S200 160 280 120", 20, new(0x5c, 0x90, 0xa8));
        Ink(c, "M-200 -20L-150 -50L-100 -10 M120 0L170 -40L220 10", 7);
        foreach (var (x, y) in new[] { (-180f, 150f), (-110f, 170f), (-150f, 200f) }) Disc(c, x, y, 17, Red, 4);
        foreach (var (x, y) in new[] { (150f, 190f), (200f, 170f), (230f, 210f) }) Disc(c, x, y, 17, Palette.Indigo, 4);
        c.Restore();
    }

    public static void Conch(SKCanvas c)
    {
        Cut(c, "M-200 -176L-120 -170C-96 -206 -50 -210 -20 -184C20 -216 90 -200 112 -150C190 -130 232 -50 214 40" +
            "C196 140 110 214 20 190C-30 178 -60 140 -64 96C-110 84 -130 40 -124 6C-156 -14 -166 -50 -156 -80L-212 -134Z", new(0xec, 0xd0, 0xa4), 7);
        foreach (var line in new[] { "M-120 -168C-90 -150 -110 -90 -156 -80", "M-20 -184C0 -110 -40 -20 -124 6", "M112 -150C130 -50 50 70 -64 96" }) Ink(c, line, 13);
        foreach (var line in new[] { "M-60 -180C-40 -120 -70 -60 -140 -40", "M50 -186C60 -90 0 20 -96 56", "M160 -110C160 -30 90 60 0 110" }) Ink(c, line, 6, new(0xb0, 0x7c, 0x4c));
        Cut(c, "M60 60C110 10 190 10 206 60C196 130 120 196 40 188C10 150 20 100 60 60Z", new(0xe0, 0x84, 0x68));
        Cut(c, "M-206 -186L-262 -196L-270 -160L-216 -124Z", GoldLeaf);
        Ink(c, "M-180 -110C-300 40 -120 240 30 196", 13, Red);
    }

    public static void Drum(SKCanvas c)
    {
        Cut(c, "M-170 150L-120 230H-84L-60 150Z M170 150L120 230H84L60 150Z", Wood);
        Disc(c, 0, 0, 196, new(0x8c, 0x2c, 0x1c), 8);
        Disc(c, 0, 0, 162, new(0xf0, 0xe0, 0xbc), 6);
        Mon.Draw(c, Mon.Kind.Tomoe, 0, 0, 118, Palette.Sumi);
        for (var i = 0; i < 24; i++) Disc(c, MathF.Sin(i * .2618f) * 179, MathF.Cos(i * .2618f) * 179, 8, GoldLeaf, 3);
        Cut(c, "M130 -250L190 -170L150 -40L136 -46L160 -166L112 -238Z", new(0xe0, 0xb8, 0x78), 5);
        Cut(c, "M-130 -250L-190 -170L-150 -40L-136 -46L-160 -166L-112 -238Z", new(0xe0, 0xb8, 0x78), 5);
    }

    public static void Palisade(SKCanvas c)
    {
        for (var i = -5; i <= 5; i++)
        {
            int x = i * 60, lean = i * 37 % 9 - 4, top = -130 + i * i % 7 * 9;
            Cut(c, $"M{x - 19} 240L{x - 17 + lean} {top}L{x + lean} {top - 46}L{x + 17 + lean} {top}L{x + 19} 240Z", new(0xa0, 0x6c, 0x40), 5);
        }
        foreach (var y in new[] { -40, 110 })
        {
            Cut(c, $"M-340 {y}H340V{y + 26}H-340Z", new(0x84, 0x54, 0x30), 5);
            for (var i = -5; i <= 5; i++) Ink(c, $"M{i * 60 - 17} {y - 6}L{i * 60 + 17} {y + 32}M{i * 60 + 17} {y - 6}L{i * 60 - 17} {y + 32}", 7, new(0xe8, 0xd0, 0x98));
        }
    }

    public static void Letter(SKCanvas c)
    {
        c.Save();
        c.RotateDegrees(-9);
        Cut(c, "M-150 -180H150V170H-150Z", Paper);
        Cut(c, "M-158 -200H158V-170H-158Z M-158 160H158V192H-158Z", new(0xd8, 0xc4, 0x98), 4);
        for (var column = 0; column < 6; column++)
        {
            float x = 112 - column * 42, y = -150;
            while (y < 130 - column * 23 % 60)
            {
                float length = 20 + (column * 31 + (int)y * 7 & 31);
                Ink(c, $"M{x:0} {y:0}Q{x + 9:0} {y + length / 2:0} {x - 3:0} {y + length:0}", 10);
                Ink(c, $"M{x - 9:0} {y + length * .5f:0}L{x + 10:0} {y + length * .42f:0}", 6);
                y += length + 9;
            }
        }
        Cut(c, "M-140 96H-92V146H-140Z", Red, 0);
        c.Fill(Lettering("密", Fonts.Brush, 42, -116, 121), Paper);
        c.Restore();
    }

    /// <summary>Stands to the left of what it lights.</summary>
    public static void Candle(SKCanvas c)
    {
        c.Fill(Circle(-140, -100, 130), new SKColor(0xff, 0xc8, 0x60, 150), 50);
        Cut(c, "M-158 -40H-122V150H-158Z", Paper);
        Cut(c, "M-200 150H-80L-100 180H-180Z M-150 160H-130V250H-150Z M-190 250H-90V270H-190Z", Iron);
        Cut(c, "M-140 -46C-170 -60 -164 -100 -140 -140C-116 -100 -110 -60 -140 -46Z", new(0xff, 0xb4, 0x40), 4);
    }

    public static void Coins(SKCanvas c)
    {
        foreach (var (x, y, turn) in new[] { (-130f, 130f, -30f), (120f, 140f, 24f), (-20f, 170f, 4f), (-70f, 60f, 14f), (70f, 70f, -12f), (0f, -10f, 2f) })
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            using var coin = Oval(-52, -84, 52, 84);
            c.Cut(coin, 5, Down(-84, 84, new SKColor(0xff, 0xec, 0xa8), GoldLeaf, Palette.DarkGold.Shade(.2f)));
            for (var k = -60; k < 70; k += 13) Ink(c, $"M-42 {k}H42", 2.6f, Palette.DarkGold);
            c.Cut(Circle(0, -44, 14), 3, GoldLeaf.Shade(.3f));
            c.Cut(Circle(0, 44, 14), 3, GoldLeaf.Shade(.3f));
            c.Restore();
        }
    }

    public static void Sword(SKCanvas c) => Armed(c, Arms.Sword, 36, 1.75f, -90, 120);
    public static void GreatSword(SKCanvas c) => Armed(c, Arms.GreatSword, 34, 1.75f, -120, 190);
    public static void Dagger(SKCanvas c) => Armed(c, Arms.Dagger, 150, 2.6f, 60, -90);
    public static void Spear(SKCanvas c) => Armed(c, Arms.CrossSpear, 32, 1.25f, 0, 60);
    public static void Fan(SKCanvas c) => Armed(c, Arms.WarFan, 14, 2.5f, -20, 170);
    public static void Baton(SKCanvas c) => Armed(c, Arms.Baton, -12, 2.7f, -60, 120);

    public static void Swords(SKCanvas c)
    {
        Armed(c, Arms.Sword, 44, 1.6f, -130, 130);
        c.Save();
        c.Scale(-1, 1);
        Armed(c, Arms.Sword, 44, 1.6f, -130, 130);
        c.Restore();
        foreach (var turn in new[] { 0, 60, 120, 180, 240, 300 })
        {
            c.Save();
            c.Translate(0, -10);
            c.RotateDegrees(turn + 12);
            Cut(c, "M-5 -24L0 -78L5 -24Z", new(0xff, 0xe0, 0x70), 3);
            c.Restore();
        }
    }

    public static void Spears(SKCanvas c)
    {
        for (var i = -4; i <= 4; i++) Armed(c, Arms.Spear, 16 + i * 1.5f, 1.35f, i * 72 - 40, 190 + (i & 1) * 34);
    }

    public static void Chain(SKCanvas c)
    {
        for (var i = -3; i <= 3; i++)
        {
            c.Save();
            c.Translate(i * 78, i * -50);
            c.RotateDegrees(-33 + (i & 1) * 24);
            using var link = RoundRect(new(-62, -34, 62, 34), 34).Op(RoundRect(new(-34, -12, 34, 12), 12), SKPathOp.Difference);
            c.Cut(link, 5, Down(-34, 34, new SKColor(0xc8, 0xd0, 0xd8), Iron, Iron.Shade(-.5f)));
            c.Restore();
        }
    }

    public static void Guns(SKCanvas c)
    {
        for (var i = 0; i < 3; i++)
        {
            c.Save();
            c.Translate(60 + i * 20, -110 + i * 110);
            c.RotateDegrees(9);
            c.Scale(1.45f);
            Weapon.Gun(c, Suit);
            Cut(c, "M-200 -5L-250 -26L-236 -6L-270 0L-236 8L-248 28Z", new(0xff, 0xc0, 0x40), 3);
            c.Restore();
        }
    }

    public static void Bowl(SKCanvas c)
    {
        Cut(c, "M-180 -20C-176 100 -110 170 -60 176V204H60V176C110 170 176 100 180 -20Z", new(0x9c, 0x24, 0x1c), 7);
        c.Cut(Oval(-180, -62, 180, 26), 6, new SKColor(0x34, 0x18, 0x16));
        foreach (var (x, y) in new[] { (-40f, -12f), (10f, 0f), (50f, -16f) }) c.Cut(Oval(x - 11, y - 6, x + 11, y + 6), 3, Paper);
        Cut(c, "M40 -190L58 -194L120 -10L108 -6Z M90 -190L108 -192L148 -14L136 -10Z", Wood, 4);
    }

    public static void Plum(SKCanvas c)
    {
        Bowl(c);
        c.Cut(Svg("M-150 -22C-130 -110 130 -110 150 -22C90 12 -90 12 -150 -22Z"), 5, Down(-90, 0, SKColors.White, new SKColor(0xe0, 0xdc, 0xd0)));
        Disc(c, 0, -72, 46, Red);
        Ink(c, "M-20 -84C-10 -70 8 -66 20 -74", 5, Red.Shade(-.5f));
    }

    public static void Brushes(SKCanvas c)
    {
        c.Save();
        c.Translate(70, -40);
        c.RotateDegrees(32);
        Cut(c, "M-13 -230H13V90H-13Z", new(0xc8, 0x98, 0x58));
        Cut(c, "M-17 90H17C26 140 10 180 0 220C-10 180 -26 140 -17 90Z", Palette.Sumi, 4);
        c.Restore();
        Ink(c, "M-190 190C-110 130 -50 230 10 170", 34);
    }

    public static void Cracks(SKCanvas c)
    {
        c.Save();
        c.Translate(0, 130);
        c.Cut(Svg("M-320 -130C-200 -160 -60 -120 80 -144S260 -130 320 -150V300H-320Z"), 4, Down(-150, 200, new SKColor(0xdc, 0xb8, 0x80), new SKColor(0xac, 0x7c, 0x4c)));
        string[] lines =
        [
            "M-320 -60L-180 -30L-120 40L20 20L110 80L300 50", "M-180 -30L-140 -110L-20 -130", "M-120 40L-160 160L-90 280", "M20 20L60 -80L190 -120L320 -100",
            "M110 80L90 200L180 290", "M20 20L-10 150L30 290", "M-160 160L-300 190", "M90 200L-10 150",
        ];
        foreach (var line in lines)
            Ink(c, line, 18, new(0x54, 0x34, 0x24));
        c.Restore();
    }

    public static void Rope(SKCanvas c)
    {
        foreach (var (line, width) in new[] { ("M-330 40C-180 -40 -120 130 0 60S180 -50 330 30", 34f), ("M-60 70C-150 190 60 240 90 130C110 50 -40 10 -60 70", 30f) })
        {
            using var path = Svg(line);
            c.Line(path, width, Palette.Sumi);
            c.Line(path, width - 9, new SKColor(0xd0, 0xa8, 0x68));
            using var measure = new SKPathMeasure(path);
            for (var d = 8f; d < measure.Length; d += 17)
            {
                measure.GetPositionAndTangent(d, out var at, out var along);
                float nx = -along.Y * (width / 2 - 5), ny = along.X * (width / 2 - 5);
                using var strand = Build(b => { b.MoveTo(at.X + nx - along.X * 6, at.Y + ny - along.Y * 6); b.LineTo(at.X - nx + along.X * 6, at.Y - ny + along.Y * 6); });
                c.Line(strand, 3, new SKColor(0x7c, 0x54, 0x2c));
            }
        }
    }

    public static void Cup(SKCanvas c)
    {
        Cut(c, "M-200 -70C-180 30 -90 80 -40 84V120H40V84C90 80 180 30 200 -70Z", Red, 7);
        c.Cut(Oval(-200, -110, 200, -30), 6, GoldLeaf);
        c.Cut(Oval(-176, -98, 176, -38), 3, new SKColor(0xe8, 0xd8, 0x9c));
        Mon.Draw(c, Mon.Kind.Plum, 0, -64, 24, Red.Fade(.6f));
        Cut(c, "M-150 130H150L170 190H-170Z", new(0x2c, 0x20, 0x20), 6);
    }

    public static void Boat(SKCanvas c)
    {
        Cut(c, "M-14 -230H14V90H-14Z", Wood);
        Cut(c, "M-150 -210H150C176 -120 120 -40 160 50H-140C-170 -40 -130 -130 -150 -210Z", Paper, 6);
        for (var i = 0; i < 4; i++) Ink(c, $"M{-140 - i * 3} {-150 + i * 52}Q0 {-130 + i * 52} {146 - i * 4} {-150 + i * 52}", 4);
        Mon.Draw(c, Mon.Kind.Wave, 0, -84, 60, Red);
        Cut(c, "M-290 70L-230 60L240 60L310 20L250 170H-220Z", new(0x7c, 0x48, 0x2c), 7);
        for (var x = -190; x < 210; x += 64) Cut(c, $"M{x} 74H{x + 50}V124H{x}Z", new(0xd8, 0xc8, 0xa0), 4);
    }

    public static void Torch(SKCanvas c)
    {
        c.Fill(Circle(0, -120, 170), new SKColor(0xff, 0x98, 0x30, 140), 60);
        Cut(c, "M-40 -40L-18 240H18L40 -40Z", Wood);
        Ink(c, "M-36 0H36M-32 50H32", 12, new(0x3a, 0x24, 0x1c));
        Cut(c, "M0 -20C-80 -24 -96 -100 -56 -150C-48 -128 -34 -120 -26 -124C-52 -180 -10 -220 4 -260" +
            "C14 -210 66 -190 60 -130C72 -134 78 -146 78 -162C110 -100 80 -24 0 -20Z", new(0xf0, 0x78, 0x24), 5);
        Cut(c, "M2 -30C-40 -34 -46 -80 -22 -106C-14 -92 -4 -92 0 -104C4 -130 16 -146 20 -156C24 -130 48 -110 44 -76C42 -50 30 -32 2 -30Z", new(0xff, 0xe0, 0x80), 0);
    }

    public static void Bomb(SKCanvas c)
    {
        Ink(c, "M50 -124C80 -190 130 -170 140 -220", 12, new(0xd0, 0xa8, 0x68));
        for (var i = 0; i < 10; i++)
        {
            c.Save();
            c.Translate(142, -226);
            c.RotateDegrees(i * 36);
            Cut(c, $"M-5 -14L0 {-44 - i % 2 * 26}L5 -14Z", new(0xff, 0xc8, 0x48), 3);
            c.Restore();
        }
        Disc(c, 0, 30, 160, new(0x48, 0x40, 0x44), 8);
        Cut(c, "M-10 -140L60 -150L80 -110L0 -100Z", Iron);
        Ink(c, "M-150 30C-60 90 70 90 152 20M-120 -70C-50 -20 60 -20 124 -76", 13, new(0xc8, 0x9c, 0x5c));
    }

    public static void Spring(SKCanvas c)
    {
        c.Cut(Oval(-250, 40, 250, 220), 7, Down(40, 220, new SKColor(0xb8, 0xe0, 0xdc), new SKColor(0x58, 0x9c, 0xa8)));
        (float X, float Y, float Radius)[] stones =
            [(-236, 110, 50), (-170, 190, 56), (-60, 224, 48), (60, 224, 54), (170, 190, 50), (240, 110, 54), (160, 44, 36), (-160, 48, 38)];
        foreach (var (x, y, r) in stones) Disc(c, x, y, r, new(0x80, 0x7c, 0x78), 6);
        foreach (var x in new[] { -110, 0, 110 }) Ink(c, $"M{x} 90C{x - 60} 20 {x + 60} -40 {x} -110S{x + 40} -190 {x + 10} -230", 30, SKColors.White.Fade(.85f));
    }

    public static void Bow(SKCanvas c)
    {
        c.Save();
        c.Translate(130, 80);
        c.Scale(-1.55f, 1.45f);
        SKPoint drawn = new(150, -20);
        Weapon.Bowstring(c, Weapon.UpperEnd, drawn);
        Weapon.Bowstring(c, drawn, Weapon.LowerEnd);
        Weapon.Bow(c, Suit);
        c.Restore();
        Weapon.Arrow(c, new(-110, 50), new(250, 50));
    }

    public static void Arrows(SKCanvas c)
    {
        var random = new Random(4);
        for (var i = 0; i < 13; i++)
        {
            float x = -330 + i * 50, y = -260 + random.Next(330);
            Weapon.Arrow(c, new(x, y), new(x + 84, y + 124));
        }
    }

    public static void Bell(SKCanvas c)
    {
        Ink(c, "M-230 -230H230", 30, Wood);
        Ink(c, "M0 -230V-160", 18);
        Cut(c, "M-110 -150Q0 -190 110 -150L136 150Q0 182 -136 150Z", new(0x5c, 0x74, 0x64), 8);
        foreach (var y in new[] { -104, 30, 116 }) Ink(c, $"M-128 {y}Q0 {y + 24} 128 {y}", 8);
        for (var row = 0; row < 3; row++)
            for (var i = -3; i <= 3; i++) Disc(c, i * 30, -76 + row * 30, 8, new(0x84, 0x9c, 0x84), 3);
        Disc(c, 0, 74, 26, GoldLeaf);
        Cut(c, "M170 50H330V86H170Z", Wood);
    }

    public static void Box(SKCanvas c)
    {
        Cut(c, "M-200 -50L200 -50L180 150H-180Z", new(0x34, 0x22, 0x24), 7);
        Cut(c, "M-214 -100H214V-40H-214Z", new(0x4c, 0x2c, 0x2c), 7);
        Ink(c, "M-206 -44H206M-190 130H190", 6, GoldLeaf);
        Mon.Draw(c, Mon.Kind.Paulownia, 0, 50, 56, Palette.PaleGold);
        Ink(c, "M-70 -100C-90 40 -84 100 -70 150M70 -100C90 40 84 100 70 150", 16, Red);
        Cut(c, "M-6 -84C-70 -140 -110 -90 -6 -70C100 -90 70 -140 -6 -84Z", Red, 4);
    }

    public static void Palanquin(SKCanvas c)
    {
        Ink(c, "M-320 -130Q0 -170 320 -130", 26, Wood);
        Cut(c, "M-150 -100H150L170 150H-170Z", new(0x34, 0x24, 0x24), 7);
        Cut(c, "M-190 -90Q0 -150 190 -90L176 -62H-176Z", new(0x54, 0x34, 0x2c), 6);
        Cut(c, "M-90 -40H90V90H-90Z", new(0xe4, 0xcc, 0x8c), 5);
        for (var x = -70; x < 90; x += 20) Ink(c, $"M{x} -40V90", 3);
        foreach (var x in new[] { -140, 140 }) Mon.Draw(c, Mon.Kind.Hollyhock, x * .86f, 110, 20, GoldLeaf);
    }

    public static void Mirror(SKCanvas c)
    {
        Disc(c, 0, -30, 184, GoldLeaf, 8);
        SKColor[] shine = [new(0xf4, 0xfa, 0xfa), new(0x9c, 0xbc, 0xc8), new(0xe8, 0xf4, 0xf4)];
        c.Cut(Circle(0, -30, 154), 5, SKShader.CreateLinearGradient(new(-100, -140), new(110, 90), shine, SKShaderTileMode.Clamp));
        Ink(c, "M-90 -100C-60 -140 -10 -150 30 -146", 13, SKColors.White);
        Cut(c, "M-18 152H18V240H-18Z", Red);
        Ink(c, "M-18 240C-70 300 60 290 18 240", 10, Red);
    }

    public static void Barrel(SKCanvas c)
    {
        Cut(c, "M-170 -130Q0 -100 170 -130L150 190Q0 220 -150 190Z", new(0xdc, 0xb4, 0x70), 7);
        c.Cut(Oval(-170, -164, 170, -96), 6, new SKColor(0xf0, 0xd0, 0x90));
        for (var x = -120; x <= 120; x += 40) Ink(c, $"M{x} -100L{x * .9f:0} 200", 3);
        foreach (var y in new[] { -70, 130 }) Ink(c, $"M-172 {y}Q0 {y + 30} 172 {y}", 24, new(0xa0, 0x70, 0x38));
        c.Fill(Lettering("寿", Fonts.Brush, 150, 0, 40), Red);
    }

    public static void Bamboo(SKCanvas c)
    {
        for (var i = -4; i <= 4; i++)
        {
            Cut(c, $"M{i * 46 - 25} -190Q{i * 46} -204 {i * 46 + 25} -190V200H{i * 46 - 25}Z", new(0x84, 0xa0, 0x50), 5);
            for (var y = -120 + (i & 1) * 40; y < 200; y += 90) Ink(c, $"M{i * 46 - 24} {y}Q{i * 46} {y + 9} {i * 46 + 24} {y}", 6);
        }
        foreach (var y in new[] { -110, 110 }) Ink(c, $"M-220 {y}H220", 30, new(0xd0, 0xac, 0x6c));
        foreach (var (x, y) in new[] { (-90f, -30f), (60f, 30f), (120f, -80f) }) Disc(c, x, y, 12, Iron, 4);
    }

    public static void Lantern(SKCanvas c)
    {
        c.Fill(Circle(0, 30, 230), new SKColor(0xff, 0xb8, 0x50, 130), 60);
        Ink(c, "M0 -250V-120", 8);
        c.Cut(Oval(-134, -120, 134, 190), 7, Round(0, 30, 170, new SKColor(0xff, 0xf4, 0xc8), new SKColor(0xf4, 0xb0, 0x50)));
        for (var i = 1; i < 9; i++) Ink(c, $"M{-134 * MathF.Sin(i * .35f):0} {-120 + i * 34}Q0 {-106 + i * 34} {134 * MathF.Sin(i * .35f):0} {-120 + i * 34}", 3, new(0x9c, 0x54, 0x20));
        Cut(c, "M-70 -136H70V-106H-70Z M-70 180H70V208H-70Z", Palette.Sumi);
        c.Fill(Lettering("御用", Fonts.Brush, 96, 0, 36, 190), Palette.Sumi);
    }

    public static void Banner(SKCanvas c, SKColor cloth, Mon.Kind mark) => Scenery.Nobori(c, -90, 290, 620, cloth, Palette.Sumi, mark, .3f);

    public static void Tag(SKCanvas c)
    {
        c.Save();
        c.RotateDegrees(8);
        Cut(c, "M0 -220L110 -160V210H-110V-160Z", new(0xdc, 0xb0, 0x6c), 7);
        Disc(c, 0, -150, 16, Palette.Sumi);
        Ink(c, "M0 -150C40 -240 120 -220 150 -280", 10, Red);
        c.Fill(Column("往来手形", Fonts.Brush, new(-60, -116, 60, 190)), Palette.Sumi);
        c.Restore();
    }

    public static void Mask(SKCanvas c)
    {
        c.Save();
        c.Scale(3.1f);
        var turn = new Turn(.16f, .1f);
        new Face(turn, new(false, new(0xd0, 0x40, 0x2c), Palette.Sumi, Beard.None, Paint.None, 1, 5, 1, false, 0)).Draw(c);
        FaceMask.Draw(c, turn, new(0xa8, 0x28, 0x1c), GoldLeaf, Paper);
        c.Restore();
    }

    public static void Hoe(SKCanvas c)
    {
        c.Save();
        c.RotateDegrees(24);
        Cut(c, "M-11 -230H11V210H-11Z", Wood);
        Cut(c, "M-40 170H40L56 290H-56Z", Iron, 6);
        c.Restore();
    }

    public static void Wall(SKCanvas c)
    {
        for (var row = 0; row < 4; row++)
            for (var i = -4; i <= 4; i++)
                Cut(c, $"M{i * 92 + row % 2 * 46 - 44} {212 - row * 62}q44 -56 88 0q8 34 -10 36h-68q-18 -2 -10 -36Z", new SKColor(0xc0, 0xa0, 0x70).Shade((i + row & 1) * .12f), 5);
    }

    public static void Torii(SKCanvas c) =>
        Cut(c, "M-250 -230C-90 -196 90 -196 250 -230L240 -176C220 -172 200 -170 180 -168V-100H210V-64H176L190 260H142L134 -64" +
            "H-134L-142 260H-190L-176 -64H-210V-100H-180V-168C-200 -170 -220 -172 -240 -176Z M-134 -164V-100H134V-164Z", new(0xc4, 0x3c, 0x24), 7);

    public static void Wave(SKCanvas c)
    {
        using var wave = Svg("M-320 400V60C-260 -10 -200 -40 -130 -150C-60 -250 90 -270 170 -190" +
            "C220 -140 210 -70 160 -50C170 -90 130 -120 90 -104C30 -80 40 10 110 60C180 110 260 90 330 60V400Z");
        c.Cut(wave, 7, Down(-250, 300, new SKColor(0x6c, 0xa8, 0xbc), new SKColor(0x24, 0x58, 0x88), new SKColor(0x14, 0x30, 0x54)));
        foreach (var line in new[] { "M-250 250C-180 80 -120 -60 0 -150", "M-170 270C-120 130 -70 0 20 -90", "M-80 290C-50 180 -20 80 30 10", "M40 290C50 220 60 160 80 110" })
            Ink(c, line, 15, new(0xb8, 0xdc, 0xe0));
        foreach (var (x, y) in new[] { (170f, -180f), (200f, -120f), (150f, -60f), (110f, -230f), (40f, -250f), (214f, -60f), (100f, -96f) })
            for (var i = 0; i < 3; i++) c.Cut(Circle(x + i * 17 - 15, y + i % 2 * 14, 15 - i * 3), 3, SKColors.White);
    }
}
