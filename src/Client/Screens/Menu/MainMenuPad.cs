namespace Screens.Menu;

/// <summary>The main menu on a wide screen, before the player's own land.</summary>
[Scene(SceneName.MAIN_MENU, IsPad = true)]
public sealed class MainMenuPad : WideScreen, IKeyMenuView
{
    private const float MenuLeft = 152, Top = 166, BelowLeft = 212, BelowStep = 140, Away = -1000;
    private const double FadeTime = 0.5, WaitTime = 0.1;
    private static readonly int Last = KeyMenu.Great.Count - 1;

    private readonly KeyMenu _keys;
    private readonly MenuColumn _great = new([.. KeyMenu.Great.Select(entry => new BroadButton(entry.Name, entry.Note))], BroadButton.Step);
    private MenuColumn _below = new();

    public MainMenuPad() => _keys = new(this, this);

    public override async Task Load()
    {
        _ = Sound.PlayBGM("M03", goOn: Session.Handover.PrevSceneName == SceneName.CREATE_USER);
        await _keys.Menu.Load();
        var ranks = Session.Services.UgAbilityRank;
        Lay("五陣采配", "wide_sky", new Territory(type => ranks.CurrentRank(type)!.bg_number, isWide: true).At(420, 30));
        Add(new WidePlayerPanel(_keys.Menu)).At(850, 30);
        if (Session.Services.MgCard.GetMgCard(Session.Services.SaveData.Account.ug_root.favorite) is { } favorite)
            Add(new HangingScroll(favorite)).Scaled(0.8f).Centre(1712, 474);
        Add(new EventBanner(_keys.Menu.Banner, 600, 169)).At(1290, 876);
        Add(_great).At(MenuLeft, Top);
        foreach (var (entry, button) in KeyMenu.Great.Zip(_great.Buttons)) button.IsEnable = _keys.IsEnabled(entry);
        Mark(_great.Buttons[4], _keys.Menu.HasUnread, _keys.Menu.Rewards);
        await _keys.Begin();
    }

    public override void Shown()
    {
        base.Shown();
        Start(_keys.Start);
    }

    public override bool TakeKey(Key key)
    {
        Start(() => _keys.Press(key));
        return true;
    }

    void IKeyMenuView.Point()
    {
        var isBelow = _keys.Below.Count > 0;
        _great.Show(_keys.Selected);
        if (isBelow) _below.Show(_keys.SelectedBelow);
        Guide.Keys(Hint.ChooseDown, Hint.Ok, isBelow ? Hint.Back : new("おわる", Key.B));
    }

    async Task IKeyMenuView.Open(double rate)
    {
        Guide.Point(null);
        _below.Remove();
        _below = Add(new MenuColumn([.. _keys.Below.Select(entry => new BroadButton(entry.Name, entry.Note))], BelowStep));
        foreach (var (entry, button) in _keys.Below.Zip(_below.Buttons))
            Mark(button, entry.Scene == SceneName.INFORMATION && _keys.Menu.HasUnread, entry.Scene == SceneName.MISSION ? _keys.Menu.Rewards : 0);
        // Entries below the upper half of the menu would leave the screen: there the chosen one makes room at the foot.
        var isUpper = _keys.Selected < KeyMenu.Great.Count / 2;
        _below.At(Away, isUpper ? 330 : Top + Last * BroadButton.Step - _below.Buttons.Count * BelowStep - 24);
        foreach (var button in Others) _ = button.FadeTo(0, rate * FadeTime);
        await Delay(rate * WaitTime);
        if (!isUpper) _ = Chosen.MoveTo(0, Last * BroadButton.Step, rate * FadeTime);
        await Delay(rate * FadeTime);
        await _below.MoveTo(BelowLeft, _below.Position.Y, rate * FadeTime);
    }

    async Task IKeyMenuView.Close()
    {
        Guide.Point(null);
        await _below.MoveTo(Away, _below.Position.Y, FadeTime);
        _ = Chosen.MoveTo(0, _keys.Selected * BroadButton.Step, FadeTime);
        await Task.WhenAll(Others.Select(button => button.FadeTo(1, FadeTime)));
    }

    void IKeyMenuView.Quit() => Stage!.Quit();

    private WideButton Chosen => _great.Buttons[_keys.Selected];

    private IEnumerable<WideButton> Others => _great.Buttons.Where(button => button != Chosen);

    /// <summary>Something waits behind this entry.</summary>
    private static void Mark(WideButton button, bool hasNews, int rewards)
    {
        if (hasNews) button.Add(new Sprite("new", 56, 56)).Centre(button.Width - 8, 8);
        else button.Add(new Badge(rewards)).Centre(button.Width - 8, 8);
    }
}
