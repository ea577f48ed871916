using Engine;
using Ui;

namespace Shots;

/// <summary>Text, boxes, motion and buttons: what every screen is made of.</summary>
[Scene("Basics")]
internal sealed class Basics : Scene
{
    [Demo]
    internal static Task Engine(App app)
    {
        app.Scenes.ChangeScene("Basics");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Add(new Box(Width, Height, Palette.Paper) { Bottom = Palette.Gold });
        Add(new Text("五陣采配", 120, Palette.Ink) { Face = Face.Brush }).Centre(360, 160);
        Add(new Text("縁取りの文字 Lv.12", 48, Palette.Paper) { StrokeWidth = 3, StrokeColor = Palette.Vermilion }).Centre(360, 290);
        Add(new Sprite("panel", 600, 300)
        {
            new Text("「人は城、人は石垣、人は堀」という。戦の勝敗は、かならずしも兵の多寡によらず、陣形とその采配によって決まる。Attack 4 / Life 6。", 28, Palette.Ink)
                { Wrap = 500 }.At(50, 50),
        }).Centre(360, 520);
        var card = Add(new Sprite("missing", 120, 180)).Centre(120, 900);
        Add(new CustomButton("動かす", async () =>
        {
            await card.MoveTo(600, 900, 0.5);
            await card.RotateTo(20, 0.3, Eases.OutBack);
            await card.ScaleTo(1.5f, 0.3);
            await card.FadeTo(0.3f, 0.3);
        }, "button_red")).Centre(200, 1130);
        Add(new CustomButton("使えない", () => { }) { IsEnable = false }).Centre(520, 1130);
        return Task.CompletedTask;
    }
}
