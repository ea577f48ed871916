using Art.Materials;

namespace Art.Lessons;

/// <summary>The first lesson: how a battle goes.</summary>
static class FirstPages
{
    private const string Lord = "GU-05", Enemy = "GW-23", Spear = "GC-07", Rider = "GU-08", Veteran = "GU-32";

    public static readonly LessonPage[] All =
    [
        new("c1_op01", 1, "大将を置く", Leader, "光るマスを選んで置く", "大将の兵力が０になると負け", "敵の大将を倒せば勝ち") { GoesOn = true },
        new("c1_op02", 1, "士気", Morale, "山札の残りが、軍の士気", "カードを引くたびに減る", "ターンの終わりに０なら負け"),
        new("c1_str01", 1, "武将を置く", Deploy, "手札の武将を選ぶ", "大将の周りの光るマスへ運ぶ", "「実行」を押して出陣"),
        new("c1_tac01", 1, "動いて攻める", Act, "行動力の高い順に動く", "光るマスを選んで進む", "光る敵を選んで攻める"),
        new("c1_btl01", 1, "戦闘", Fight, "攻めた側が先に斬る", "生き残れば斬り返せる", "行動力の分だけ伝令を使える"),
    ];

    private static void Leader(PageBrush b)
    {
        const float x = 48, y = 144, cell = 208;
        b.Field(x, y, cell, "・・・", "・森・", "・・・");
        b.Unit(Enemy, false, x + cell, y, cell, 4, 8, isLeader: true);
        b.Dark(x, y + cell, 3 * cell, cell);
        for (var i = 0; i < 3; i++) b.Lit(x + i * cell, y + 2 * cell, cell);
        b.Unit(Lord, true, x + cell, y + 2 * cell, cell, 4, 9, isLeader: true);
        b.Seal(3, x + 1.14f * cell + 170, y + 30);
        b.Seal(1, x + cell + 24, y + 2 * cell + 26);
        b.Finger(x + cell + 92, y + 2 * cell + 128);
        b.Seal(2, x + 2 * cell + 36, y + 2 * cell + 168);
    }

    private static void Morale(PageBrush b)
    {
        for (var i = 0; i < 4; i++) b.Sprite("card_back", 66 + i * 9, 262 - i * 9, 224, 304);
        b.Sign("morale", 205, 392, 150);
        b.Number("21", 205, 400, 84);
        b.Seal(1, 90, 240, 74);
        b.Arrow("M330 330Q400 230 470 330", 38);
        foreach (var (i, card) in new[] { Spear, Veteran, Rider }.Index()) b.Card(card, 356 + i * 76, 366 + i * 20, 180);
        b.Seal(2, 404, 236, 74);
        b.Change("-3", 250, 620, 84);
        b.Paper(60, 706, 600, 140);
        b.Sign("morale", 140, 776, 84);
        b.Number("0", 140, 780, 50);
        b.Write("敗北", 430, 776, 64, Palette.Vermilion, face: Fonts.Brush);
        b.Arrow("M226 776H390", 26);
        b.Seal(3, 610, 740, 74);
    }

    private static void Deploy(PageBrush b)
    {
        const float x = 48, y = 144, cell = 208;
        b.Field(x, y, cell, "・・森", "・・・");
        b.Dark(x + 2 * cell, y, cell, 2 * cell);
        foreach (var (i, k) in new[] { (0, 0), (1, 0), (1, 1) }) b.Lit(x + i * cell, y + k * cell, cell);
        b.Unit(Lord, true, x, y + cell, cell, 4, 9, isLeader: true);
        b.Card(Veteran, 40, 650, 136);
        b.Card(Spear, 340, 650, 136);
        b.Dark(40, 650, 136, 198);
        b.Dark(340, 650, 136, 198);
        b.Card(Rider, 186, 616, 144);
        b.Arrow("M258 640C256 540 300 462 400 440", 36);
        b.Finger(296, 748);
        b.Sprite("execute_glow", 474, 726, 238, 90);
        b.Sprite("execute", 484, 736, 218, 68);
        b.Seal(1, 200, 626);
        b.Seal(2, 430, 384);
        b.Seal(3, 590, 700);
    }

    private static void Act(PageBrush b)
    {
        const float x = 48, y = 264, cell = 208;
        b.Field(x, y, cell, "・・・", "・・森");
        foreach (var (i, (name, number)) in new[] { (Rider, "player01"), (Enemy, "enemy02"), (Spear, "player03") }.Index())
        {
            b.Card(name, 250 + i * 150, 128, 66);
            b.Sign($"battle_part_order_{number}", 250 + i * 150, 210, 48);
        }
        b.Seal(1, 196, 176);
        foreach (var (i, k) in new[] { (1, 0), (1, 1), (0, 0) }) b.Lit(x + i * cell, y + k * cell, cell);
        b.Unit(Rider, true, x, y + cell, cell, 4, 5);
        b.Unit(Enemy, false, x + 2 * cell, y, cell, 4, 4);
        b.Sprite("cell_red", x + 2 * cell, y, cell, cell);
        b.Arrow($"M{x + .6f * cell} {y + cell + 10}Q{x + .8f * cell} {y + .5f * cell} {x + 1.45f * cell} {y + .5f * cell}", 36);
        b.Seal(2, x + 1.5f * cell, y + 34);
        b.Seal(3, x + 2.12f * cell, y + 30);
        b.Paper(60, 710, 600, 130);
        b.Write("出たばかりの武将は、", 120, 754, 31, Palette.Sumi);
        b.Write("そのターンは動けない", 120, 798, 31, Palette.Vermilion);
    }

    private static void Fight(PageBrush b)
    {
        b.Sprite("combat_field_blue", 0, 124, 400, 460);
        b.Sprite("combat_field_red", 320, 124, 400, 460);
        b.Unit(Veteran, true, 36, 196, 240, 4, 6);
        b.Unit(Spear, false, 444, 196, 240, 4, 5);
        b.Arrow("M286 262H440", 38);
        b.Seal(1, 360, 192, 70);
        b.Change("-4", 636, 284, 70);
        b.Arrow("M434 424H280", 38, Palette.Indigo);
        b.Seal(2, 360, 496, 70);
        b.Change("-4", 228, 284, 70);
        foreach (var (i, card) in new[] { "MW-05", "MW-03" }.Index()) b.Card(card, 210 + i * 160, 616, 150);
        b.Seal(3, 180, 700, 70);
    }
}
