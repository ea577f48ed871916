using Screens.Menu;

namespace Client.Tests.Screens;

public sealed class MainMenuTests : IDisposable
{
    private readonly FakeScreen _screen = new();
    private readonly MainMenu _menu;

    public MainMenuTests()
    {
        _menu = new(_screen);
        _screen.Server["app/mg_campaign/get/"] = "";
        _screen.Server["app/mg_ability_rank/all"] = """[{"type":1},{"type":2},{"type":3}]""";
        _screen.Server["app/ug_ability_rank/get/root"] = "{}";
        _screen.Server["app/mp_info/unread/account"] = "true";
        _screen.Server["app/ug_mission/progress/root/"] = "[]";
        _screen.Server["app/ug_mission/all/root/"] = "[]";
    }

    public void Dispose() => _screen.Dispose();

    [Theory]
    [InlineData(SceneName.INVASION, MainMenuStatus.SYUTSUJIN)]
    [InlineData(SceneName.MATCHING, MainMenuStatus.SYUTSUJIN)]
    [InlineData(SceneName.FRIEND, MainMenuStatus.SYUTSUJIN)]
    [InlineData(SceneName.TUTORIAL, MainMenuStatus.SYUTSUJIN)]
    [InlineData(SceneName.DECK_LIST, MainMenuStatus.NAISEI)]
    [InlineData(SceneName.NAISEI, MainMenuStatus.NAISEI)]
    [InlineData(SceneName.BUY, MainMenuStatus.NAISEI)]
    [InlineData(SceneName.KAIHATSU, MainMenuStatus.NAISEI)]
    [InlineData(SceneName.INFORMATION, MainMenuStatus.JOUHOU)]
    [InlineData(SceneName.MISSION, MainMenuStatus.JOUHOU)]
    [InlineData(SceneName.VIEWER, MainMenuStatus.JOUHOU)]
    [InlineData(SceneName.FRIEND_LIST, MainMenuStatus.JOUHOU)]
    [InlineData(SceneName.SETTING, MainMenuStatus.SETTEI)]
    [InlineData(SceneName.MANUAL, MainMenuStatus.SETTEI)]
    [InlineData(SceneName.CREDIT, MainMenuStatus.SETTEI)]
    [InlineData(SceneName.TITLE, MainMenuStatus.MAIN)]
    [InlineData(SceneName.BATTLE_RESULT, MainMenuStatus.MAIN)]
    [InlineData("", MainMenuStatus.MAIN)]
    public void It_opens_where_the_player_left(string from, MainMenuStatus menu)
    {
        _screen.Session.Handover.PrevSceneName = from;
        _menu.Open();
        Assert.Equal(menu, _menu.Status);
        Assert.Empty(_screen.Sound.Heard);
    }

    [Fact]
    public void An_entry_is_entered_once_and_only_the_title_logs_out()
    {
        _menu.Open();
        _menu.Enter(MenuEntry.All.First(entry => entry.Scene == SceneName.MISSION));
        _menu.Enter(MenuEntry.All.First(entry => entry.Scene == SceneName.TITLE));
        Assert.Equal([SceneName.MISSION], _screen.Went);
        Assert.Equal([Config.SE.OK], _screen.Sound.Heard);
        Assert.True(_screen.Session.Handover.IsLogin);
        Assert.False(_menu.Choose(MainMenuStatus.NAISEI));

        var next = new MainMenu(_screen);
        next.Open();
        next.Enter(MenuEntry.All.First(entry => entry.Scene == SceneName.TITLE));
        Assert.False(_screen.Session.Handover.IsLogin);
    }

    [Fact]
    public void While_the_player_is_asked_nothing_else_happens() => _screen.Play(async () =>
    {
        var answer = new TaskCompletionSource<bool>();
        _screen.Answer = _ => answer.Task;
        Assert.False(await _menu.AskQuit());
        _menu.Open();
        Assert.True(_menu.Choose(MainMenuStatus.JOUHOU));
        Assert.False(_menu.Choose(MainMenuStatus.JOUHOU));
        var quit = _menu.AskQuit();
        Assert.False(await _menu.AskQuit());
        answer.SetResult(false);
        Assert.False(await quit);
        Assert.Equal(MainMenuStatus.JOUHOU, _menu.Status);
        Assert.Single(_screen.Asked);
    });

    [Fact]
    public void It_tells_what_waits_for_the_player() => _screen.Play(async () =>
    {
        _screen.Server["app/mp_info/unread/account"] = "false";
        _screen.Server["app/ug_mission/all/root/"] = """[{"status":1},{"status":0},{"status":1},{"status":2}]""";
        _screen.Server["app/mg_campaign/get/"] = """{"id":"7","banner":"road.png"}""";
        await _menu.Load();
        Assert.Equal((true, 2, true), (_menu.HasUnread, _menu.Rewards, _menu.IsEvent));
        Assert.Equal(0, _menu.Kokudaka);
    });

    [Fact]
    public void Without_an_event_the_great_battle_leads_nowhere() => _screen.Play(async () =>
    {
        await _menu.Load();
        _menu.Open();
        _menu.EnterEvent();
        Assert.Empty(_screen.Went);
    });
}
