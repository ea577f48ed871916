namespace Screens.Title;

/// <summary>The picture, a tap to start, and a menu for what can be done without playing.</summary>
public abstract class TitleScreen : Screen
{
    private const string Call = "titlecall_2";

    private readonly Node _press = new Sprite("shadow", 620, 170);
    private readonly Text _id = new("", 22) { StrokeWidth = 2 };
    private readonly TitleStart _start;
    private readonly Transfer _transfer;
    private bool _isSilent;
    /// <summary>The title waits for the player, and nothing else is going on.</summary>
    private bool _isOpen;

    protected TitleScreen(Vector2 size) : base(size) => (_start, _transfer) = (new(this), new(this, Visit));

    public override Task Load()
    {
        Session.Handover.IsLogin = false;
        Add(new Sprite(IsWide ? "wide_title" : "title"));
        Add(new Sprite("logo")).Centre(Width / 2, 330);
        _press.Add(new Text(IsWide ? "ボタンを押してはじめる" : "タップしてはじめる", 40) { StrokeWidth = 3 }).Centre(310, 85);
        Add(_press).Centre(Width / 2, Height - 130).Faded(0);
        Add(new Text(Config.VERSION, 22) { StrokeWidth = 2 }).At(Width - 20, Height - 18, 1, 1);
        // The lower left corner of a wide screen belongs to the keys.
        if (IsWide) Add(_id).At(Width - 20, Height - 50, 1, 1);
        else Add(_id).At(20, Height - 18, 0, 1);
        ShowId();
        this.OnTap(Tap);
        Add(new CustomButton("メニュー", OpenMenu, width: 150, height: 64)).At(Width - 174, 16);
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        base.Shown();
        Start(Session.Archives.Resume);
        if (Session.Handover.IsBootError && !Session.Network.IsConnect)
            Start(() => Scenes.ShowError("ネットワーク接続に失敗しました。", next: ""));
        Start(async () =>
        {
            // It has been seen for half a second, coming out of the dark.
            Sound.PlaySE(Call, Session.Random.Next(2) == 0 ? "SV_MALE" : "SV_FEMALE");
            await Delay(1);
            Open();
            await Delay(2);
            if (!_isSilent) PlayTitleBGM();
        });
    }

    /// <summary>Each key means one thing. No cursor goes to the menu's button, for then A would open that instead of starting.</summary>
    public override bool TakeKey(Key key)
    {
        if (key.IsCancel) Start(() => Alone(Quit));
        else if (key == Key.PLUS) Start(OpenMenu);
        else if (key.IsOk) Start(Tap);
        return true;
    }

    private void Open()
    {
        _isOpen = true;
        _press.Blink(0, 1, 1.5, Eases.InOutCubic);
        if (IsWide) Guide.Of(this).Keys(new("はじめる", Key.A), new("メニュー", Key.PLUS), new("おわる", Key.B));
    }

    private void PlayTitleBGM() => _ = Sound.PlayBGM("M02_ONE");

    private void ShowId() => _id.Value = _transfer.HasAccount ? "ID:" + Session.Services.SaveData.UserID : "";

    private Task Tap() => Alone(async () =>
    {
        Sound.PlaySE(Config.SE.OK);
        _isSilent = true;
        _ = Sound.StopBGM();
        if (!_start.IsReady) await Scenes.ShowLoading();
        if (!await _start.Connect()) await Scenes.ShowError(ErrorText.NETWORK_CONNECT, next: "");
        else
        {
            if (Session.Handover.IsAccountUnknown) await Scenes.CloseLoading();
            if (await _start.HasAccount())
            {
                Sound.StopSe(Call);
                await Scenes.ShowLoading();
                if (!Scenes.IsError) Scenes.ChangeScene(SceneName.CREATE_USER);
                return;
            }
        }
        PlayTitleBGM();
        await Scenes.CloseLoading();
    });

    private Task OpenMenu() => Alone(async () =>
    {
        Sound.PlaySE(Config.SE.OK);
        var menu = new MenuWindow(new(this));
        await menu.Show(this);
        if (!menu.IsTransfer) return;
        var choice = new TransferWindow(_transfer);
        await choice.Show(this);
        if (choice.Next is { } next) await next.Show(this);
        ShowId();
    });

    /// <summary>Does one thing at a time, and only while the title waits for it. It waits again afterwards, unless the player has gone on.</summary>
    private async Task Alone(Func<Task> work)
    {
        if (!_isOpen) return;
        _isOpen = false;
        try
        {
            await work();
        }
        finally
        {
            if (Stage != null && !Scenes.IsChangeScene) Open();
        }
    }

    /// <summary>Waits until the player has come back from his browser, or says so.</summary>
    private async Task<bool> Visit(string address)
    {
        if (!Browser.Open(address)) return false;
        var away = new ButtonAlert("ブラウザで手続きをしてください。\n終わったら、この画面に\n戻ってください。", "戻りました");
        await Task.WhenAny(away.Show(this), Return());
        away.Withdraw();
        return true;

        async Task Return()
        {
            while (Stage!.IsInFront && away.Stage != null) await Delay(0.1);
            while (!Stage!.IsInFront && away.Stage != null) await Delay(0.1);
        }
    }
}

[Scene(SceneName.TITLE)]
public sealed class TitleSP() : TitleScreen(Upright);

[Scene(SceneName.TITLE, IsPad = true)]
public sealed class TitlePad() : TitleScreen(Wide);
