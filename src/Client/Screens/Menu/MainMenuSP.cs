using Story;

namespace Screens.Menu;

[Scene(SceneName.MAIN_MENU)]
public sealed class MainMenuSP : Screen
{
    /// <summary>So long the menu stays dark for the favourite's sake.</summary>
    private const double PictureTime = 2;

    private readonly MainMenu _menu;
    private readonly Favorite _favorite = new(720, 1044);
    private readonly SubMenu _subMenu;
    private readonly Dictionary<MainMenuStatus, CustomButton> _buttons = [];
    private Node _banner = null!;

    public MainMenuSP()
    {
        _menu = new(this);
        _subMenu = new(_menu, 24, 660);
        Back = () => Start(async () =>
        {
            if (await _menu.AskQuit()) Stage!.Quit();
        });
    }

    public override async Task Load()
    {
        _ = Sound.PlayBGM("M03", goOn: Session.Handover.PrevSceneName == SceneName.CREATE_USER);
        Add(new Sprite("evening"));
        Add(new Sprite("hero_sun")).At(0, 222);
        Add(_favorite).At(0, 30).OnHold(() => _menu.TellStory(Scenes.TellScript));
        await _menu.Load();
        await Task.WhenAny(_favorite.Settled, Delay(PictureTime));
        AddPicture();
        Add(new Curtain(_menu.Name, size: 44));
        Add(new Purse(_menu.Koban)).At(488, 14);
        Add(new PlayerPanel(_menu)).At(24, 112);
        _banner = Add(new EventBanner(_menu.Banner, 443, 125)).At(253, 843).OnTap(_menu.EnterEvent);
        AddButton(MainMenuStatus.SYUTSUJIN, "main_syutsujin", 24, 984, 443, 136);
        AddButton(MainMenuStatus.NAISEI, "main_naisei", 24, 1136, 213, 112);
        var news = AddButton(MainMenuStatus.JOUHOU, "main_jouhou", 253, 1136, 213, 112);
        AddButton(MainMenuStatus.SETTEI, "main_settei", 483, 1136, 213, 112);
        Add(CustomButton.Blank("main_kessen", Touches.Async(_menu.EnterEvent), 213, 136)).At(483, 984).IsEnable = _menu.IsEvent;
        if (_menu.HasUnread) news.Add(new Sprite("new", 48, 48)).Centre(201, 8);
        else news.Add(new Badge(_menu.Rewards)).Centre(201, 8);
        Add(_subMenu);
        _menu.Open();
        if (_menu.Status != MainMenuStatus.MAIN) await Show(0);
    }

    public override void Shown()
    {
        base.Shown();
        if (_menu.IsGuided) Start(() => new Guidance().Run(this, _buttons[MainMenuStatus.SYUTSUJIN], _subMenu));
    }

    /// <summary>The favourite stands before all else and goes over into the dark below.</summary>
    private void AddPicture()
    {
        if (_favorite.Card is not { } card) return;
        Add(new Box(720, 330, new(Palette.Ink, 0)) { Bottom = Palette.Ink }).At(0, 744);
        Add(new Box(720, 206, Palette.Ink)).At(0, 1074);
        Add(new NamePlate(card)).At(628, 136);
    }

    private CustomButton AddButton(MainMenuStatus menu, string face, float x, float y, float width, float height) =>
        _buttons[menu] = Add(CustomButton.Blank(face, () => _menu.Choose(menu) ? Show() : Task.CompletedTask, width, height)).At(x, y);

    private async Task Show(double rate = 1)
    {
        foreach (var (menu, button) in _buttons) button.Face = $"main_{menu.ToString().ToLowerInvariant()}{(menu == _menu.Status ? "_on" : "")}";
        _banner.Visible = true;
        await _subMenu.Slide(rate);
        // Below the entries the key cursor would still find it.
        _banner.Visible = !_subMenu.IsOpen;
    }
}
