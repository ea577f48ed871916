/*
 * Composes the pictures for lessons two to four as a table of pages, each pairing its texts with a
 * method that paints through a PageBrush. LessonPages joins the table to the first pages and calls
 * each method after laying the boards and before the curtain, sill and sentence slip. Coordinates
 * are therefore pixels of a 720 by 1280 page whose top 128 and bottom 112 get covered. Where a
 * page has sentences, the slip also covers the picture from y 872 down. Later strokes hide earlier
 * ones, so the order of calls within a method matters.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Lessons;

/// <summary>What the later lessons add: kinds of units, helping each other, sky and land, stratagems, ranks.</summary>
static class LaterPages
{
    /// <summary>
    /// A card number used on these pages must also stand in the Cards set of LessonPages. Otherwise
    /// the brush isn't given the card: Unit then leaves out the portrait and Card draws nothing.
    /// </summary>
    private const string Spear = "GC-07", Rider = "GC-09", Archer = "GC-11", Friend = "GU-32", Hero = "GU-08", Niwa = "GU-06", NiwaRisen = "GU-07";

    /// <summary>
    /// The order here is the order of the finished pages, and the first text becomes part of the
    /// file name. At most three sentences fit a page, since Seal has numerals for 1 to 3 only. A
    /// page without sentences gets no slip and may use the height down to the sill.
    /// </summary>
    public static readonly LessonPage[] All =
    [
        new("c2_op01", 2, "兵種", Kinds, "得意な相手に攻撃力が２上がる", "騎馬はまっすぐ二マス進む", "弓は二マス先を射る") { GoesOn = true },
        new("c2_op02", 2, "支援と隊列", Help),
        new("c3_op01", 3, "時刻と天候", Sky, "時刻は朝、昼、夜とめぐる", "夜と雨は遠くが見えない", "雨の間、鉄砲は撃てない") { GoesOn = true },
        new("c3_op02", 3, "地形", Land),
        new("c3_str01", 3, "計略", Trick, "計略カードを選ぶ", "光る武将を選ぶ", "「実行」で効き目があらわれる") { GoesOn = true },
        new("c3_str02", 3, "反計", Counter, "相手が計略を使う", "手札の反計で応じる", "「看破」は計略を打ち消す"),
        new("c4_str01", 4, "昇格", Rise, "同じ武将の昇格札を重ねる", "兵力は満ち、力も特技も変わる", "昇格したターンは動けない"),
    ];

    /// <summary>
    /// The arrows form a ring, each from the stronger kind to the one it beats: foot to horse,
    /// horse to bow, bow to foot. They come first so that the units cover whatever reaches under
    /// them.
    /// </summary>
    private static void Kinds(PageBrush b)
    {
        (string Card, string Name, float X, float Y)[] kinds = [(Spear, "足軽", 360, 226), (Rider, "騎馬", 560, 500), (Archer, "弓", 160, 500)];
        b.Arrow("M452 266Q540 300 566 386", 30);
        b.Arrow("M466 560H262", 30);
        b.Arrow("M154 386Q180 300 266 266", 30);
        foreach (var (card, name, x, y) in kinds)
        {
            b.Unit(card, true, x - 90, y - 90, 180, 4, card == Spear ? 5 : 4);
            // Characters are taken as 34 wide, so half of that for each one centres the name: two
            // characters start 34 left of x.
            b.Write(name, x - name.Length * 17, y + 112, 34, Palette.PaleGold);
        }
        b.Change("+2", 384, 440, 90);
        b.Write("大将には効かない", 262, 500, 25, Palette.PaleGold);
        b.Seal(1, 282, 440, 62);
        foreach (var (sign, x, number) in new[] { ("move_equestrian", 470f, 2), ("move_bow", 120f, 3) })
        {
            b.Sign(sign, x + 60, 752, 168);
            b.Seal(number, x - 40, 690, 62);
        }
    }

    private static void Help(PageBrush b)
    {
        const float x = 54, cell = 204;
        // Panel lays paper and cells and so has to precede the units. Its cells begin 18 below the
        // given y, which is why 136 goes with units at 154, and 536 with 554.
        Panel(136, "支援", "敵の隣に味方がいると", "攻撃力が２上がる");
        b.Unit(Hero, true, x, 154, cell, 4, 0);
        b.Unit(Spear, false, x + cell, 154, cell, 0, 0);
        b.Unit(Friend, true, x + 2 * cell, 154, cell, 0, 0);
        b.Arrow("M212 236H306", 30);
        // The cord sits on the border of the second and third cell. Here it ties the friend to the
        // enemy; in the lower panel it ties him to the hero, whose defence gains.
        b.Cord(x + 2 * cell, 250);
        b.Change("+2", 172, 316, 80);
        Panel(536, "隊列", "自分の隣に味方がいると", "防御力が１上がる");
        b.Unit(Spear, false, x, 554, cell, 0, 0);
        b.Unit(Hero, true, x + cell, 554, cell, 0, 5);
        b.Unit(Friend, true, x + 2 * cell, 554, cell, 0, 0);
        b.Arrow("M212 636H306", 30, new(0x4c, 0x44, 0x40));
        b.Cord(x + 2 * cell, 650);
        b.Change("+1", 344, 716, 80);
        b.Paper(24, 936, 672, 224);
        for (var i = 0; i < 9; i++)
        {
            var (column, row) = (i % 3, i / 3);
            // The four direct neighbours of the middle have an odd sum, such as column 1, row 0.
            // The corners and the middle itself have an even one, so i == 4 is asked separately.
            var isBeside = (column + row) % 2 == 1;
            b.Canvas.Cut(SquareAt(62 + column * 56, 964 + row * 56, 54), 2.4f, i == 4 ? new(0x27, 0x5c, 0xa4) : isBeside ? new SKColor(0xff, 0xd8, 0x60) : new SKColor(0xc8, 0xb8, 0x9c));
            if (i == 4 || isBeside) b.Write(i == 4 ? "自" : "隣", 72 + column * 56, 991 + row * 56, 34, i == 4 ? Palette.Washi : Palette.Sumi, face: Fonts.Brush);
        }
        b.Write("「隣」は上下左右", 270, 1024, 36, Palette.Sumi);
        b.Write("斜めは数えない", 270, 1072, 36, Palette.Sumi);

        void Panel(float y, string word, string first, string second)
        {
            b.Paper(24, y, 672, 386);
            b.Field(x, y + 18, cell, "・・・");
            b.Write(word, 70, y + 302, 62, Palette.Sumi, face: Fonts.Brush);
            b.Canvas.Fill(SKRect.Create(226, y + 258, 2, 88), Palette.Gold);
            b.Write(first, 250, y + 280, 36, Palette.Sumi);
            b.Write(second, 250, y + 328, 36, Palette.Sumi);
        }
    }

    /// <summary>
    /// Box takes two corners, so the size is added to the near one.
    /// </summary>
    private static SKPath SquareAt(float x, float y, float size) => Box(x, y, x + size, y + size);

    private static void Sky(PageBrush b)
    {
        foreach (var i in new[] { 0, 1, 2 }) b.Sign($"battle-part_weather-text0{i + 1}", 200 + i * 160, 178, 92);
        foreach (var x in new[] { 252f, 412f }) b.Arrow($"M{x} 178H{x + 56}", 14);
        b.Seal(1, 96, 178);
        Fields(48, 250, "battle_part_sunny", isNight: false);
        Fields(378, 250, "battle_part_rain", isNight: true);
        b.Seal(2, 396, 262);
        b.Unit("GU-16", true, 120, 650, 190, 4, 5);
        b.Sign("battle_part_rain", 380, 745, 110);
        b.Sign("stamp_ban", 520, 745, 120);
        b.Seal(3, 96, 680);

        // One small board, by clear day or by night and rain, with the same two units on both so
        // that only the sight differs.
        void Fields(float x, float y, string weather, bool isNight)
        {
            const float cell = 98;
            b.Field(x, y, cell, "・・・", "・・・", "・・・");
            if (isNight) b.Dark(x, y, 3 * cell, 2 * cell);
            b.Unit(Spear, false, x + 2 * cell, y, cell, 4, 5);
            // A second shade over the enemy's cell alone. He was drawn after the first shade and
            // would otherwise stand out brightly in the dark.
            if (isNight) b.Dark(x + 2 * cell, y, cell, cell);
            b.Unit(Hero, true, x + cell, y + 2 * cell, cell, 4, 5);
            b.Sign(weather, x + 42, y + 42, 70);
            b.Write(isNight ? "夜と雨" : "晴れの昼", x + (isNight ? 98 : 82), y + 3 * cell + 34, 32, Palette.PaleGold);
        }
    }

    private static void Land(PageBrush b)
    {
        (char Sign, string Name, string Gain, string Words)[] land =
        [
            ('城', "城", "+1", "防御力が１上がる"), ('村', "村", "+1", "毎ターン兵力が１戻る"), ('川', "河川", "-2", "防御力が２下がる"), ('森', "森", "", "遠くが見えなくなる"),
        ];
        // Each strip is 244 high in steps of 256, so the fourth ends at 136 + 768 + 244 = 1148,
        // just above the sill at 1168.
        foreach (var (i, (sign, name, gain, words)) in land.Index())
        {
            var y = 136 + i * 256;
            b.Paper(24, y, 672, 244);
            b.Field(52, y + 22, 196, sign.ToString());
            // Woods have no number to show, and Change reads the first character of its text, so
            // an empty one must not reach it.
            if (gain != "") b.Change(gain, 206, y + 180, 66);
            b.Write(name, 284, y + 82, 76, Palette.Sumi, face: Fonts.Brush);
            b.Write(words, 284, y + 162, 36, Palette.Sumi, 384);
        }
    }

    private static void Trick(PageBrush b)
    {
        const float x = 48, y = 144, cell = 208;
        b.Field(x, y, cell, "・・・", "・・・");
        b.Unit("GU-05", true, x, y + cell, cell, 4, 9, isLeader: true);
        // The light goes under the general, the shade over the column out of reach.
        b.Lit(x + cell, y, cell);
        b.Unit(Friend, true, x + cell, y, cell, 4, 0);
        b.Dark(x + 2 * cell, y, cell, 2 * cell);
        b.Change("+2", x + 1.56f * cell, y + .79f * cell, 76);
        b.Card("SW-09", 116, 610, 160);
        b.Arrow("M250 640C330 600 364 480 360 372", 36);
        b.Finger(226, 752);
        // The glow reaches 12 beyond the button on each side and has to be drawn before it.
        b.Sprite("execute_glow", 424, 726, 258, 98);
        b.Sprite("execute", 436, 738, 234, 74);
        b.Seal(1, 130, 626);
        b.Seal(2, x + 2 * cell - 24, y + 30);
        b.Seal(3, 552, 700);
    }

    private static void Counter(PageBrush b)
    {
        // Both bands are 1000 wide and run off the page, the red one to the left, the blue one to
        // the right. They meet at y 450.
        b.Sprite("combat_field_red", -280, 120, 1000, 330);
        b.Sprite("combat_field_blue", 0, 450, 1000, 400);
        b.Card("SR-07", 400, 146, 224);
        b.Card("SW-04", 96, 500, 230);
        b.Arrow("M300 560C400 560 470 520 496 420", 40);
        // Centred on the opponent's card, 400 + 224 / 2 = 512, and drawn after it to strike it
        // out.
        b.Sign("stamp_ban", 512, 306, 190);
        b.Seal(1, 408, 170, 72);
        b.Seal(2, 110, 520, 72);
        b.Seal(3, 640, 230, 72);
        b.Write("計略", 110, 290, 84, Palette.Washi, face: Fonts.Brush);
        b.Write("反計", 440, 700, 84, Palette.Washi, face: Fonts.Brush);
    }

    private static void Rise(PageBrush b)
    {
        b.Field(48, 190, 250, "・");
        b.Unit(Niwa, true, 48, 190, 250, 3, 2);
        b.Field(422, 190, 250, "・");
        b.Lit(422, 190, 250);
        b.Unit(NiwaRisen, true, 422, 190, 250, 4, 7);
        b.Arrow("M316 316H408", 40);
        // The same card number appears as the piece on the right, so the card in the hand and the
        // risen general agree.
        b.Card(NiwaRisen, 90, 560, 196);
        b.Arrow("M230 590Q250 520 196 430", 34);
        b.Finger(226, 752);
        b.Seal(1, 106, 580);
        b.Seal(2, 650, 214);
        b.Paper(340, 580, 356, 220);
        b.Sign("stamp_ban", 436, 690, 120);
        b.Write("次のターン", 514, 668, 30, Palette.Sumi);
        b.Write("から動ける", 514, 710, 30, Palette.Sumi);
        // Lies on the paper slip and must follow it.
        b.Seal(3, 368, 606);
    }
}
