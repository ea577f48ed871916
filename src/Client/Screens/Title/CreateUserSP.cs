namespace Screens.Title;

/// <summary>A new player is greeted by an adviser, who wants to know his name.</summary>
[Scene(SceneName.CREATE_USER)]
public sealed class CreateUserSP() : EntranceScreen(Upright), IFirstWords
{
    private const double FadeTime = 0.2;

    private readonly Steps _steps = new();
    private readonly Node _greeting = new();
    private Node? _panel;
    private TextField? _name;
    private TaskCompletionSource<string>? _named;

    protected override IGreeting Greeting => new FirstWords(this);

    public override Task Load()
    {
        Add(new Sprite("evening"));
        Add(_greeting).Hidden(!IsNew);
        _greeting.Add(new Box(Width, Height, Palette.Ink));
        _greeting.Add(new Sprite("adviser")).At(0, 30);
        Add(new Curtain(IsNew ? "初陣" : "支度"));
        if (IsNew) Add(_steps).At(440, 26);
        return Task.CompletedTask;
    }

    public async Task Agree()
    {
        _steps.Step = 0;
        var agreed = new TaskCompletionSource();
        var panel = new Node();
        panel.Add(new Speech("お待ちしておりました、殿。\n初陣の前に、利用規約をお読みください。")).At(8, 776);
        panel.Add(new CustomButton("利用規約を読む", () => this.OpenPage(WebViewURL.TERM), "button", 672, 80)).At(24, 1002);
        panel.Add(new CustomButton("同意して始める", () => { agreed.TrySetResult(); }, "button_red", 672, 120)).At(24, 1102).Label!.FontSize = 46;
        await Swap(panel);
        await agreed.Task.WaitAsync(Lifetime);
        _ = Swap(null);
    }

    public async Task<string> AskName()
    {
        _named = new();
        if (_name == null) await AddName();
        else _ = _name.Shake();
        _name!.Focus();
        return await _named.Task.WaitAsync(Lifetime);
    }

    public override void Wait(string reason)
    {
        _steps.Step = 2;
        _greeting.Visible = true;
        var panel = new Node();
        panel.Add(new Speech(reason)).At(8, 776);
        panel.Add(new Crest()).Centre(Width / 2, 1080).Scaled(0.6f);
        _ = Swap(panel);
        Start(Scenes.CloseLoading);
    }

    protected override void Place(Slides slides)
    {
        Add(slides).At(24, 114);
        _ = Swap(null);
        _ = _greeting.HideAnimation(FadeTime);
    }

    private Task AddName()
    {
        _steps.Step = 1;
        var panel = new Node();
        var speech = panel.Add(new Speech("殿のお名前をお聞かせください。", height: 300)).At(8, 716);
        _name = speech.Add(new TextField(608, 88, hint: "お名前を入力") { MaxLength = GivenName.Longest }).At(48, 120);
        _name.Entering += Submit;
        speech.Add(new Text($"{GivenName.Longest}文字まで。あとで設定から変えられます。", 22, Palette.Note)).At(50, 226);
        panel.Add(new CustomButton("名乗る", Submit, "button_red", 672, 112)).At(24, 1044).Label!.FontSize = 46;
        return Swap(panel);
    }

    private void Submit() => _named?.TrySetResult(_name!.Value);

    private async Task Swap(Node? next)
    {
        var old = _panel;
        _panel = next;
        if (old != null)
        {
            await old.FadeTo(0, FadeTime);
            old.Remove();
        }
        if (next != null && next == _panel) await Add(next).Faded(0).FadeTo(1, FadeTime);
    }
}
