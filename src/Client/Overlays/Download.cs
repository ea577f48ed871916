using Service;

namespace Overlays;

/// <summary>An overlay that shows how the delivered files arrive.</summary>
[Scene(SceneName.DOWNLOAD)]
public sealed class Download : Scene
{
    private const float BarWidth = Config.SCREEN_WIDTH - 48;

    private readonly Text _text = new("", 24);
    private readonly Gauge _bar = new(BarWidth);

    public Download()
    {
        (Layer, FillsWindow) = (50, true);
        Modal = false;
    }

    /// <summary>Shows it over the screen for as long as files arrive.</summary>
    public static Task<bool> Run(SceneManager scenes, Stage stage, long size) => Show(scenes, stage, overlay => overlay.DownloadStart(size));

    /// <summary>Shows how far a new server is with making them, until it has a list of all.</summary>
    public static Task<bool> Watch(SceneManager scenes, Stage stage, Task list) => Show(scenes, stage, overlay => overlay.Watch(list));

    private static async Task<bool> Show(SceneManager scenes, Stage stage, Func<Download, Task<bool>> work)
    {
        if (!scenes.ContainsScene(SceneName.DOWNLOAD)) await scenes.SceneAdd(SceneName.DOWNLOAD, false);
        try
        {
            return await work(stage.Scenes.OfType<Download>().Single());
        }
        finally
        {
            await scenes.SceneRemove(SceneName.DOWNLOAD, false);
        }
    }

    public override Task Load()
    {
        // The foot of a wide screen belongs to the keys.
        var width = IsWide ? Config.SCREEN_WIDTH : Width;
        Add(new Sprite("sill", width, 112) { _text.At((width - BarWidth) / 2, 28), _bar.At((width - BarWidth) / 2, 72) }).At(Width, Height, 1, 1);
        return Task.CompletedTask;
    }

    /// <summary>Installs what <see cref="ArchiveManager.GetDownloadSize"/> has found missing. After a failure the player is led back to the title.</summary>
    /// <returns>Whether everything is here.</returns>
    public async Task<bool> DownloadStart(long size)
    {
        var archives = Session.Archives;
        var install = archives.InstallResources();
        size = Math.Max(size, archives.PassSize); // one that an earlier visit has begun brings more than is missing now
        while (!install.IsCompleted)
        {
            Show((float)archives.DownloadedSize / size, $"データをダウンロード中({Commons.Unit(archives.DownloadedSize)}/{Commons.Unit(size)})");
            await Stage!.Loop.NextFrame();
        }
        try
        {
            await install;
        }
        catch (Exception error) when (error is WebFailure or IOException)
        {
            await Scenes.ShowError(ErrorText.NETWORK_CONNECT);
            return false;
        }
        Show(1, "ダウンロードが完了しました");
        return true;
    }

    public void Show(float share, string text) => (_bar.Value, _text.Value) = (share, text);

    private async Task<bool> Watch(Task list)
    {
        while (!list.IsCompleted)
        {
            Show(Session.Archives.MadeByServer, $"カードの絵を描いています({Session.Archives.MadeByServer * 100:0}%)");
            await Stage!.Loop.NextFrame();
        }
        return true;
    }
}
