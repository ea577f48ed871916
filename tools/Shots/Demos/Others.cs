using Engine;
using Screens.Decks;
using Ui;

namespace Shots;

/// <summary>The rarer widgets.</summary>
[Scene("Others")]
internal sealed class Others : Scene
{
    [Demo]
    internal static Task Camps(App app)
    {
        app.Scenes.ChangeScene("Others");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Add(new Sprite("table"));
        var camps = Add(new StartColor()).At(0, 60);
        camps.Chosen += () => { };
        var notice = Add(new Notification()).At(40, 500);
        var koban = Add(new BitmapFont("0", 80)).Centre(360, 640);
        Add(new CustomButton("数える", async () =>
        {
            notice.Show("小判が増えていきます");
            await koban.CountTo(0, 1250, 1);
            koban.Color = BitmapFont.COLOR_GREEN;
            notice.Close();
        })).Centre(200, 800);
        Add(new CustomButton("手引", () => new ManualView().Show(this), "button_blue")).Centre(520, 800);
        return Task.CompletedTask;
    }
}
