using Engine;
using Kiban;
using Server.Master;
using Story;
using Ui;

namespace Shots;

/// <summary>Every story there is, told by this machine's server; a tap begins one.</summary>
[Scene("Stories")]
internal sealed class Stories : Scene
{
    [Demo]
    internal static async Task Tales(App app)
    {
        await new Boot(app.Session).Run();
        await app.Session.Archives.Resume();
        if (!app.Session.Archives.IsResourceDownloaded)
        {
            await app.Session.Archives.GetDownloadSize();
            await app.Session.Archives.InstallResources();
        }
        app.Scenes.ChangeScene("Stories");
    }

    public override Task Load()
    {
        Add(new Sprite("table"));
        var master = MasterData.Load(new(2026, 1, 1));
        var lessons = master.StoryFiles.Select(file => Path.GetFileName(file.Path)).Where(name => name.StartsWith("sinan"));
        var stories = lessons.Select(name => (name, (Func<Task>)(() => Scenes.TellStory(name))))
            .Concat(master.Scenarios.Select(scenario => (scenario.name, (Func<Task>)(() => Scenes.TellScript(scenario.GetScript())))));
        foreach (var (i, (name, tell)) in stories.Index()) Add(new CustomButton(name, tell, width: 330, height: 80)).At(20 + i % 2 * 350, 20 + i / 2 * 90);
        return Task.CompletedTask;
    }
}
