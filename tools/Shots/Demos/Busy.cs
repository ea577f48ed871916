using Engine;
using Ui;

namespace Shots;

/// <summary>As much as a busy screen ever holds, all of it moving: what the frame time is measured on.</summary>
[Scene("Busy")]
internal sealed class Busy : Scene
{
    [Demo]
    internal static Task Crowd(App app)
    {
        app.Scenes.ChangeScene("Busy");
        return Task.CompletedTask;
    }

    public override Task Load()
    {
        Add(new Sprite("table"));
        string[] colours = ["Red", "Blue", "Green", "Black", "Yellow", "White"];
        for (var i = 0; i < 60; i++)
        {
            var card = Add(new Node()).Sized(100, 130).Centre(80 + i % 6 * 112, 90 + i / 6 * 118);
            card.Add(new Sprite($"card-color_{colours[i % 6]}", 100, 130));
            card.Add(new Sprite("seal", 60, 60)).Centre(50, 60);
            card.Add(new Text($"第{i}隊", 16) { StrokeWidth = 1 }).Centre(50, 18);
            card.Add(new BitmapFont($"{i % 9}", 26)).Centre(20, 112);
            card.Add(new Badge(i + 1)).Centre(84, 110).Scaled(0.6f);
            Start(async () =>
            {
                while (true)
                {
                    await card.RotateTo(6, 0.5 + i % 5 * 0.1);
                    await card.RotateTo(-6, 0.5 + i % 7 * 0.1);
                }
            });
        }
        return Task.CompletedTask;
    }
}
