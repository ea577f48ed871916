namespace Overlays;

/// <summary>A turning crest over a window that stands still because the server takes its time.</summary>
[Scene(SceneName.WAITING)]
public sealed class Waiting : Scene
{
    /// <summary>What is done sooner needs no sign.</summary>
    private const double Patience = 1, Interval = 0.25;

    public Waiting() => (Layer, FillsWindow, Modal) = (400, true, false);

    public override Task Load()
    {
        // The middle of a wide screen may say what the player waits for.
        var place = IsWide ? Size - new Vector2(170, 160) : Size / 2;
        var window = Add(new Sprite("panel_dark", 240, 180)).Centre(place.X, place.Y);
        window.Add(new Crest()).Centre(120, 72).Scaled(0.5f);
        window.Add(new Text("通信中", 26, Palette.Gold)).Centre(120, 138);
        return Task.CompletedTask;
    }

    /// <summary>Comes and goes by itself, whatever the player waits for.</summary>
    public static async Task Run(SceneManager scenes, Stage stage, CancellationToken stop)
    {
        for (var waited = 0.0; !stop.IsCancellationRequested; await stage.Loop.Delay(Interval, stop))
        {
            waited = IsWaiting(scenes, stage) ? waited + Interval : 0;
            if (waited == 0) await scenes.SceneRemove(SceneName.WAITING, false);
            else if (waited > Patience && !scenes.ContainsScene(SceneName.WAITING)) await scenes.SceneAdd(SceneName.WAITING, false);
        }
    }

    /// <summary>The player can do nothing until something comes from outside, and nothing else tells him so.</summary>
    private static bool IsWaiting(SceneManager scenes, Stage stage) =>
        (stage.Input.IsWaiting || (stage.Input.IsLocked && stage.Loop.IsAwaitingOthers)) && !scenes.IsLoading && !scenes.IsError;
}
