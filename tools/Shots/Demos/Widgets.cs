using Engine;
using Ui;

namespace Shots;

/// <summary>Every widget that screens share, and the dialogs.</summary>
[Scene("Widgets")]
internal sealed class Widgets : Scene
{
    [Demo]
    internal static Task Ui(App app)
    {
        app.Scenes.ChangeScene("Widgets");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Add(new Sprite("menu"));
        Add(new ToggleSet(["武将", "伝令", "計略"], _ => { }, 640)).At(40, 30);
        var list = Add(new ScrollList<int>(300, 300, 60, i => new CustomButton($"第{i}隊", () => { }, "plate", 280, 56))).At(40, 110);
        list.Items = [.. Enumerable.Range(1, 872)];
        Add(new TextField(400, hint: "名前を入れてください") { MaxLength = 8 }).At(40, 470);
        Add(new Slider(400, 0.4f, _ => { })).At(40, 560);
        var page = Add(new Sprite("panel_paper", 640, 330)).At(40, 640).Add(new PageView(600, 290)).At(20, 20);
        page.Show("<h1>手引</h1><h2>勝利条件</h2><p>三十枚のデッキと一人の大将を率いて、五×五マスの戦場で戦います。次のどちらかで勝ちになります。</p><ul><li>相手の大将の体力を〇にする</li><li>ターンの終わりに、相手の士気が〇になっている</li></ul><p><a href=\"https://example.org/\">くわしくはこちら</a></p>");
        var answer = Add(new Text("", 30, Palette.Vermilion)).Centre(360, 1240);
        Add(new CustomButton("問う", async () => answer.Value = $"{await this.Ask("この軍議を終えますか？")}", "button_red", 200)).Centre(130, 1040);
        Add(new CustomButton("問えない", async () => answer.Value = $"{await this.Ask("小判が足りません。\nそれでも買いますか？", canYes: false)}", "button_red", 200)).Centre(360, 1040);
        Add(new CustomButton("急ぎ問う", async () => answer.Value = $"{await this.Ask("対戦の申し込みです。\n受けますか？", 5)}", "button_red", 200)).Centre(590, 1040);
        Add(new CustomButton("告げる", async () => { await this.Tell("購入の復元に成功しました"); answer.Value = "読んだ"; }, "button_blue", 200)).Centre(130, 1150);
        Add(new CustomButton("釦で告げる", () => new ButtonAlert("お知らせがあります。").Show(this), "button_blue", 200)).Centre(360, 1150);
        Add(new CustomButton("誤り", () => Scenes.ShowError(ErrorText.NETWORK_CONNECT), "button_blue", 200)).Centre(590, 1150);
        return Task.CompletedTask;
    }
}
