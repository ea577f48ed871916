namespace Screens.Title;

/// <summary>Dark until the game is up, then the title.</summary>
[Scene(SceneName.BOOT)]
public sealed class BootScreen : Scene
{
    /// <summary>The overlay takes its time to come and go: most boots need none.</summary>
    private const double Patience = 1.5;

    public BootScreen() => Fades = false;

    public override void Shown() => Start(async () =>
    {
        var handover = Session.Handover;
        for (var start = Stage!.Now; handover.IsBoot && (Stage.Now - start).TotalSeconds < Patience;) await Delay(0.01);
        if (handover.IsBoot)
        {
            await Scenes.ShowLoading();
            while (handover.IsBoot) await Delay(0.05);
        }
        Scenes.ChangeScene(SceneName.TITLE);
    });
}
