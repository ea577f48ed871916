/*
 * Registers the brush strokes, gilded signs, turn numbers and scroll parts from which battle
 * banners are assembled. Make returns five sheets whose names start with a folder, which
 * Sheet.Write creates when needed. Gilded signs go through Title.Gild, inked ones through Ink, so
 * a change in either shows in all signs of that kind. The callbacks run only when a sheet is
 * written.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What banners of turn, stratagem and outcome are put together from. What is white takes any tint.</summary>
static class MomentSheets
{
    /// <summary>
    /// Each character becomes a sprite named after it, so a sign must not stand twice in the same
    /// string.
    /// </summary>
    private const string Large = "反計勝利敗北決着引分", Small = "大将撃破敵軍崩壊士気走合戦開始昇格略闘対";

    public static IEnumerable<Sheet> Make() => [Strokes(), Letters("Battle/gold", Large, 320), Letters("Battle/gold_small", Small, 176), Turn(), HandUse()];

    private static Sheet Strokes() => new Sheet("Battle/brush")
        .Add("brush", 720, 300, c =>
        {
            Brush.Stroke(c, Svg("M-30 166Q320 128 742 152"), 232, SKColors.White, 8, .75f);
            Brush.Splash(c, 640, 150, 130, 40, SKColors.White, 4);
        })
        .Add("disc", 500, 500, c =>
        {
            using var disc = Circle(250, 250, 248);
            c.Fill(disc, SKColors.White);
            c.Fill(disc, Stuff.PrintGrain);
            c.Fill(disc, Down(2, 498, SKColors.Transparent, Palette.Sumi.Fade(.08f)));
        })
        .Add("gold_cloud", 420, 130, c => Scenery.GoldCloud(c, 10, 12, 396, 104, 3))
        .Add("rain", 512, 640, c =>
        {
            // The fixed seed gives the same rain at each run. The four numbers of a drop are drawn
            // in a set order, so another call in between would change all drops after it.
            var random = new Random(4);
            for (var i = 0; i < 46; i++)
            {
                // A drop is 60 to 169 long and leans by .3 of that. Drawn nine times, a picture's
                // width or height apart, it comes in again on the far side: from y = 600 with
                // length 100 it ends at 700, and the copy 640 higher shows its last 60 at the top.
                float x = random.Next(512), y = random.Next(640), length = 60 + random.Next(110), width = 1.2f + random.NextSingle() * 2;
                // The picture is laid side by side and one below the other.
                foreach (var dx in new[] { -512, 0, 512 })
                    foreach (var dy in new[] { -640, 0, 640 })
                        c.Fill(Brush.Taper(Svg($"M{x + dx + length * .3f:0} {y + dy:0}L{x + dx:0} {y + dy + length:0}"), width, .1f), new SKColor(0xd8, 0xec, 0xf8, 170));
            }
        });

    private static Sheet Letters(string name, string signs, int size)
    {
        var sheet = new Sheet(name);
        foreach (var sign in signs) sheet.Add($"gold_{sign}", size, size, c => Title.Gild(c, sign.ToString(), size / 2f, size / 2f, size * .86f, Palette.Sumi, size * .86f));
        return sheet;
    }

    private static Sheet Turn()
    {
        var sheet = new Sheet("Battle/turn");
        // Index counts from 0 and the names from 1, so the first sign is turnstart_number01 and
        // the tenth turnstart_number10.
        foreach (var (n, sign) in "一二三四五六七八九十".Index()) sheet.Add($"turnstart_number{n + 1:D2}", 180, 180, c => Ink(c, sign, 180, Palette.Sumi));
        foreach (var (n, (sign, ink)) in new[] { ('朝', new SKColor(0xa8, 0x28, 0x1c)), ('昼', new SKColor(0x7c, 0x3c, 0x10)), ('夜', new SKColor(0x1c, 0x2c, 0x58)) }.Index())
            sheet.Add($"turnstart_weathertext{n + 1:D2}", 240, 240, c => Ink(c, sign, 240, ink));
        return sheet
            .Add("turnstart_turn", 390, 130, c =>
            {
                // The brush writes kana small: side by side they need less room than other signs.
                foreach (var sign in "ターン目")
                {
                    // Each sign is inked in its own box of 130, and the moves of 86 add up. The
                    // fourth box starts at 258 and ends at 388, just inside the width of 390.
                    Ink(c, sign, 130, Palette.Sumi);
                    c.Translate(86, 0);
                }
            })
            .Add("turnstart_makimono01", 46, 266, c => Roller(c, 0))
            .Add("turnstart_makimono02", 46, 266, c => Roller(c, 1))
            .Add("turnstart_paper", 400, 225, Paper);
    }

    /// <summary>
    /// The line in the same ink goes around the letter before it is filled, which makes thin
    /// strokes a little heavier in proportion to the size.
    /// </summary>
    private static void Ink(SKCanvas c, char sign, float size, SKColor ink)
    {
        using var letter = Lettering(sign.ToString(), Fonts.Brush, size * .94f, size / 2, size / 2, size * .94f);
        c.Line(letter, size * .02f, ink);
        c.Fill(letter, ink);
    }

    /// <summary>
    /// Two pictures of one rod: from step 0 to step 1 its grain lines move left, from 16 to 12 and
    /// from 32 to 27, so that it seems to turn when they are shown by turns. Rod and knobs are the
    /// same in both.
    /// </summary>
    private static void Roller(SKCanvas c, int step)
    {
        c.Fill(RoundRect(new(5, 12, 45, 260), 6), Palette.Sumi.Fade(.6f), 3);
        c.Fill(Box(5, 18, 41, 248), Across(5, 41, new SKColor(0x9c, 0x84, 0x5c), Palette.Washi.Shade(.3f), new SKColor(0xc0, 0xa8, 0x78), new SKColor(0x6c, 0x54, 0x34)));
        c.Line(Svg(step == 0 ? "M16 18V248M32 18V248" : "M12 18V248M27 18V248"), 1.2f, new SKColor(0x7c, 0x60, 0x3c, 120));
        // The knobs reach from 4 to 24 and from 242 to 262 and so cover the ends of the rod at 18
        // and 248.
        foreach (var y in new[] { 4f, 242f })
            c.Fill(RoundRect(SKRect.Create(9, y, 28, 20), 5), Across(9, 37, new SKColor(0x3a, 0x12, 0x0c), new SKColor(0xb4, 0x44, 0x2c), new SKColor(0x3a, 0x12, 0x0c)));
    }

    private static void Paper(SKCanvas c)
    {
        // Cloth fills everything, and the paper above it leaves a band of 26 at top and bottom.
        // The gold strips are drawn after both, across the edges where they meet.
        c.Fill(Box(0, 0, 400, 225), Cloth.Of('U', .8f));
        c.Fill(new SKRect(0, 26, 400, 199), Stuff.Paper);
        foreach (var y in new[] { 24f, 198f }) c.Fill(new SKRect(0, y, 400, y + 3), Stuff.GoldLeaf);
        c.Fill(new SKRect(0, 27, 400, 198), Down(27, 198, new SKColor(0x8c, 0x6c, 0x3c, 70), SKColors.Transparent, new SKColor(0x8c, 0x6c, 0x3c, 70)));
    }

    private static Sheet HandUse() => new Sheet("Battle/handuse").Add("combat_text_up_01", 460, 180, c => Title.Gild(c, "昇格", 230, 90, 160, Palette.Sumi, 420));
}
