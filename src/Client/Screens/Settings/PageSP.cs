namespace Screens.Settings;

/// <summary>A page of the game's site as a screen, under the curtain and above the sill.</summary>
public abstract class PageSP(string title, FormattableString page, string music = "") : Screen
{
    private const float Top = 90, Bottom = 1184;

    private readonly PageView _view = new(Config.SCREEN_WIDTH, Bottom - Top) { Top = 30, HasTitle = false };
    private bool _isLeaving;

    public override Task Load()
    {
        if (music != "") _ = Sound.PlayBGM(music);
        Add(new Sprite("paper", Width, Height));
        Add(_view).At(0, Top);
        Add(new Curtain(title));
        Add(new Sill(Back = GoBack)).At(0, 1168);
        return _view.Open(page);
    }

    public override bool TakeKey(Key key) => base.TakeKey(key) || _view.Scroll(key);

    private void GoBack()
    {
        if (_isLeaving) return;
        _isLeaving = true;
        Sound.PlaySE(Config.SE.CANCEL);
        Scenes.ChangeScene(SceneName.MAIN_MENU);
    }
}

[Scene(SceneName.MANUAL)]
public sealed class ManualSP() : PageSP("手引", WebViewURL.MANUAL);

[Scene(SceneName.CREDIT)]
public sealed class CreditSP() : PageSP("作者", WebViewURL.CREDIT, "Credit");

/// <summary>The notices. Who has seen them has read them.</summary>
[Scene(SceneName.INFORMATION)]
public sealed class InformationSP() : PageSP("報せ", WebViewURL.INFORMATION)
{
    public override async Task Load()
    {
        Start(Session.Services.MpInfo.All);
        await base.Load();
    }
}
