using Art.Materials;
using Art.Scenes;
using Art.Sheets;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Delivery;

/// <summary>The pages that explain the first battles; the account screen shows them while the rest is installed.</summary>
static class LessonPage
{
    private const int Width = 720, Height = 1280;

    private static readonly (string Name, string Title, string Scene, string[] Lines)[] Pages =
    [
        ("c1_op01", "大将を置く", "day host captain", ["自陣のマスに大将を置きましょう。", "大将の兵力が０になると敗北です。", "相手の大将を倒せば勝利！"]),
        ("c1_op02", "士気", "dusk sun hills banner", ["山札の残り枚数が、軍の士気です。", "札を引くたびに士気は減っていきます。", "士気が尽きた軍は崩れて負けます。"]),
        ("c1_str01", "戦略の段", "camp map shogi", ["手札から武将を選び、自陣に配置します。", "配置したいマスに触れてください。", "用意ができたら「実行」を押します。"]),
        ("c1_tac01", "戦術の段", "day hills spears", ["武将は行動順に一人ずつ動きます。", "青いマスへ移動し、", "赤いマスの敵を攻撃しましょう。"]),
        ("c1_btl01", "戦闘", "dusk sun hills duel", ["攻撃力の分だけ相手の兵力を減らします。", "行動力を使って、伝令の札を出せます。", "兵力が０になった武将は倒れます。"]),
        ("c2_op01", "兵種", "day hills dust rider", ["騎馬は二マス先まで駆け抜けます。", "弓は離れた敵を、鉄砲は直線の敵を撃ちます。", "兵種を組み合わせて戦いましょう。"]),
        ("c2_op02", "支援と陣形", "dusk host baton", ["隣り合う味方は、戦闘で支援します。", "陣形は一度だけ使える切り札です。", "使いどころを見極めましょう。"]),
        ("c3_op01", "時刻と天候", "storm hills rain lightning", ["時は朝、昼、夜と移り、天候も変わります。", "雨の中では鉄砲を撃てません。", "空を味方につけましょう。"]),
        ("c3_op02", "地形", "day castle", ["森、城、川。地形は武将の守りや視界、", "兵力の回復を変えます。", "マスを長く押すと効果を確かめられます。"]),
        ("c3_str01", "計略", "gold ring fan", ["計略の札は、戦略の段に使います。", "対象を選んで「実行」を押すと、", "決まった順番で発動します。"]),
        ("c3_str02", "反計", "night hills eye", ["反計は、相手の計略に割り込む札です。", "打ち消す、はね返す、対象を変える。", "相手の一手を読みましょう。"]),
        ("c4_str01", "昇格", "gold ring helmet", ["戦場の武将に、同じ武将の上の位の札を", "重ねると昇格します。", "より強い力と特技を手に入れましょう。"]),
    ];

    public static IEnumerable<(string Name, byte[] Bytes)> All() => Pages.AsParallel().AsOrdered().Select((page, i) => ($"tutorial_{page.Name}.jpg", Draw(page.Title, page.Scene, page.Lines, i + 1)));

    private static byte[] Draw(string title, string scene, string[] lines, int number)
    {
        using var picture = Picture.Draw(Width, Height, c =>
        {
            c.Fill(SKRect.Create(Width, Height), Cloth.Of("URGBY"[number % 5], 1.4f));
            c.Fill(SKRect.Create(Width, Height), Palette.Sumi.Fade(.35f));
            c.Cut(Box(56, 90, 664, 1190), 5, Stuff.Paper);
            foreach (var y in new[] { 66f, 1180f }) c.Cut(RoundRect(new(26, y, 694, y + 36), 16), 5, Down(y, y + 36, new SKColor(0xb0, 0x50, 0x38), new SKColor(0x50, 0x1c, 0x14)));

            using var window = Box(100, 300, 620, 800);
            c.Cut(window, 8, Palette.Sumi);
            c.Within(window, () =>
            {
                c.Translate(100, 215);
                c.Scale(520f / Backdrop.Width);
                Scene.Draw(c, scene.Split(' '), "SU-" + number.ToString("00"));
            });
            c.Line(window, 5, Stuff.GoldLeaf);
            c.Save();
            c.Translate(110, 130);
            Title.OnStroke(c, title, 500, 150, new(0x8c, 0x20, 0x18), number);
            c.Restore();
            // All lines in one size, that of the longest.
            float size = Math.Min(32, 560f / lines.Max(line => line.Length));
            foreach (var (i, line) in lines.Index()) c.Fill(Lettering(line, Fonts.Print, size, 360, 872 + i * 62), Palette.Sumi);
            c.Fill(Lettering("画面に触れて次へ", Fonts.Print, 24, 360, 1120), Palette.Vermilion);
            Scenery.Printed(c, SKRect.Create(Width, Height));
        });
        return Picture.Jpeg(picture);
    }
}
