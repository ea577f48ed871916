namespace Screens.Title;

/// <summary>The picture, a tap to start, and another try when the game could not reach its server.</summary>
[Scene(SceneName.TITLE)]
public sealed class TitleScreen : Scene, IKeyTaker
{
    private readonly Node _press = new Sprite("shadow", 620, 170);
    private bool _isOpen;

    public override Task Load()
    {
        Session.StaticVars.isLogin = false;
        Add(new Sprite("title"));
        Add(new Sprite("logo")).Centre(360, 330);
        _press.Add(new Text("タップしてはじめる", 40) { StrokeWidth = 3 }).Centre(310, 85);
        Add(_press).Centre(360, 1180).Faded(0);
        Add(new Text(Config.VERSION, 22) { StrokeWidth = 2 }).At(700, 1262, 1, 1);
        if (Session.Services.SaveData.UserID is { Length: > 0 } id) Add(new Text("ID:" + id, 22) { StrokeWidth = 2 }).At(20, 1262, 0, 1);
        this.OnTap(Tap);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        Start(Session.Archives.Resume);
        if (Session.StaticVars.IsBootError && !Session.Network.IsConnect)
            Start(() => Scenes.ShowError("ネットワーク接続に失敗しました。", false));
        Start(async () =>
        {
            await Delay(0.5);
            Sound.PlaySE("titlecall_2", Session.Random.Next(2) == 0 ? "SV_MALE" : "SV_FEMALE");
            await Delay(0.5);
            Open();
            await Delay(2);
            if (_isOpen) PlayTitleBGM();
        });
    }

    public bool TakeKey(Key key)
    {
        if (key.IsOk) _ = Stage!.Run(Tap);
        return key.IsOk;
    }

    private void Open()
    {
        _isOpen = true;
        _press.Blink(0, 1, 1.5, Eases.InOutCubic);
    }

    private void PlayTitleBGM() => _ = Sound.PlayBGM("M02_ONE");

    private async Task Tap()
    {
        if (!_isOpen) return;
        _isOpen = false;
        Sound.PlaySE(Config.SE.OK);
        _ = Sound.StopBGM();
        if (!await Connect()) await Scenes.ShowError(ErrorText.NETWORK_CONNECT, false);
        else if (await HasAccount())
        {
            Sound.StopSe("titlecall_2");
            await Scenes.ShowLoading();
            if (!Scenes.IsError) Scenes.ChangeScene(SceneName.CREATE_USER);
            return;
        }
        PlayTitleBGM();
        Open();
        await Scenes.CloseLoding();
    }

    /// <summary>A server that has lost the account, or is another one, would end every start here. So the player may begin anew.</summary>
    private async Task<bool> HasAccount()
    {
        if (!Session.StaticVars.IsAccountUnknown) return true;
        await Scenes.CloseLoding();
        if (!await this.Ask("このサーバーには、あなたの\nアカウントが見つかりません。\n新しく始めますか？\n（今までのデータは端末に残ります）")) return false;
        await Session.Services.SaveData.Abandon();
        return true;
    }

    /// <summary>After a failed start the whole start is tried again.</summary>
    private async Task<bool> Connect()
    {
        var vars = Session.StaticVars;
        if (Session.Network.IsConnect && !vars.IsBootError) return true;
        await Scenes.ShowLoading();
        if (!Session.Network.Connect()) return false;
        if (!vars.IsBootError) return true;
        await new Boot(Session).Run();
        await Delay(2);
        return !vars.IsBootError;
    }
}
