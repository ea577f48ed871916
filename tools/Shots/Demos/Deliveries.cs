using Engine;
using Kiban;
using Overlays;

namespace Shots;

/// <summary>All files fetched anew from this machine's server.</summary>
[Scene("Deliveries")]
internal sealed class Deliveries : Scene
{
    [Demo]
    internal static Task Downloading(App app)
    {
        app.Scenes.ChangeScene("Deliveries");
        return Task.CompletedTask;
    }

    public override async Task Load()
    {
        Add(new Sprite("title"));
        await Session.Loop.Outside(() => LocalServer.Wake(Session.Settings));
    }

    public override void Shown() => Start(async () =>
    {
        await Session.Archives.Uninstall();
        var size = await Session.Archives.GetDownloadSize();
        var download = (Download)await Scenes.SceneAdd(SceneName.DOWNLOAD);
        var start = Session.Loop.Now;
        await download.DownloadStart(size);
        Console.WriteLine($"{Commons.Unit(size)} in {(Session.Loop.Now - start).TotalSeconds:0.0} s");
        _ = Sound.PlayBGM("M02_ONE");
    });
}
