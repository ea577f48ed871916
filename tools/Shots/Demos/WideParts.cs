using Engine;
using Ui;

namespace Shots;

/// <summary>What the wide screens share: menu, baton, key line, question.</summary>
[Scene("WideParts", IsPad = true)]
internal sealed class WideParts : WideScreen
{
    private readonly MenuColumn _menu = new("保存", "大将", "旗色", "破棄"), _still = new("登用実行", "終了");
    private int _at;

    [Demo]
    internal static Task WideKit(App app)
    {
        app.Scenes.ChangeScene("WideParts");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Lay("編成", "wide_evening");
        Add(_menu).At(152, 118);
        Add(_still).At(500, 118);
        Add(new MenuColumn([.. new[] { "出陣", "情報" }.Select(name => new WideButton(name, 640, 116, 84, face: "wide_main"))], 132)).At(840, 166);
        Add(new Sprite("focus", 190, 268)).At(500, 400);
        Add(new Sprite("popup")).At(10, 10);
        Add(Purse.Wide(12850));
        Guide.Keys(Hint.Choose, Hint.Ok, Hint.Back, new("種類", Key.L, Key.R), new("頁", Key.ZL, Key.ZR), new("メニュー", Key.PLUS));
        _still.Show(0, false);
        _menu.Show(0);
        return Task.CompletedTask;
    }

    public override bool TakeKey(Key key)
    {
        if (key.IsOk) Start(() => this.Ask("編集したデッキを保存し編集を終了します\nよろしいですか？", price: 350));
        else _menu.Show(_at = (_at + (key == Key.Up ? 3 : 1)) % 4);
        return true;
    }
}
