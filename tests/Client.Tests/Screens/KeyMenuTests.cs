using Screens.Menu;

namespace Client.Tests.Screens;

public sealed class KeyMenuTests : IDisposable, IKeyMenuView
{
    private readonly FakeScreen _screen = new();
    private readonly KeyMenu _menu;
    private Func<Task> _slide = () => Task.CompletedTask;
    private bool _hasQuit;

    public KeyMenuTests()
    {
        _menu = new(_screen, this);
        _screen.Session.Services.SaveData.TutorialParam.firstOpen = true;
    }

    public void Dispose() => _screen.Dispose();

    void IKeyMenuView.Point() { }
    Task IKeyMenuView.Open(double rate) => _slide();
    Task IKeyMenuView.Close() => _slide();
    void IKeyMenuView.Quit() => _hasQuit = true;

    private async Task Press(params Key[] keys)
    {
        foreach (var key in keys) await _menu.Press(key);
    }

    private async Task Open(string from = "")
    {
        _screen.Session.Handover.PrevSceneName = from;
        await _menu.Begin();
        await _menu.Start();
    }

    [Theory]
    [InlineData(SceneName.SETTING, 5, 0)]
    [InlineData(SceneName.MANUAL, 5, 1)]
    [InlineData(SceneName.CREDIT, 5, 2)]
    [InlineData(SceneName.INFORMATION, 4, 0)]
    [InlineData(SceneName.MISSION, 4, 1)]
    [InlineData(SceneName.VIEWER, 4, 2)]
    [InlineData(SceneName.INVASION, 0, 0)]
    [InlineData(SceneName.MATCHING, 0, 1)]
    [InlineData(SceneName.FRIEND, 0, 2)]
    [InlineData(SceneName.BATTLE_RESULT, 0, 0)]
    [InlineData(SceneName.NAISEI, 2, -1)]
    [InlineData(SceneName.CAMPAIGN, 1, -1)]
    [InlineData(SceneName.TUTORIAL, 3, -1)]
    [InlineData(SceneName.TITLE, 0, -1)]
    public void It_opens_where_the_player_left(string from, int great, int below) => _screen.Play(async () =>
    {
        await Open(from);
        Assert.Equal((great, below), (_menu.Selected, _menu.Below.Count > 0 ? _menu.SelectedBelow : -1));
    });

    [Fact]
    public void The_cursor_goes_round_and_back_leads_to_the_great_entries() => _screen.Play(async () =>
    {
        await Open();
        await Press(Key.Up, Key.A, Key.Up);
        Assert.Equal(SceneName.CREDIT, _menu.Below[_menu.SelectedBelow].Scene);
        await Press(Key.B, Key.A);
        Assert.Equal(SceneName.SETTING, _menu.Below[_menu.SelectedBelow].Scene);
        await Press(Key.A, Key.Down, Key.A);
        Assert.Equal([SceneName.SETTING], _screen.Went);
        Assert.Equal([Config.SE.CURSOR, Config.SE.OK, Config.SE.CURSOR, Config.SE.CANCEL, Config.SE.OK, Config.SE.OK], _screen.Sound.Heard);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Back_from_the_great_entries_ends_the_game_if_the_player_says_so(bool answer) => _screen.Play(async () =>
    {
        _screen.Answer = _ => Task.FromResult(answer);
        await Open(SceneName.MISSION);
        await Press(Key.B);
        Assert.Empty(_screen.Asked);
        await Press(Key.B);
        Assert.Single(_screen.Asked);
        Assert.Equal(answer, _hasQuit);
        await Press(Key.A);
        Assert.NotEmpty(_menu.Below);
    });

    [Fact]
    public void Who_is_new_can_only_go_to_the_lessons() => _screen.Play(async () =>
    {
        _screen.Session.Services.SaveData.TutorialParam.firstOpen = false;
        await Open();
        Assert.Single(_screen.Told);
        await Press(Key.Down, Key.A);
        Assert.Empty(_screen.Went);
        Assert.Equal(Config.SE.BEEP, _screen.Sound.Heard[^1]);
        await Press(Key.Up, Key.A);
        Assert.Equal([SceneName.TUTORIAL], _screen.Went);
        // Another device may have seen the lessons won.
        await _screen.Session.Services.SaveData.SetPhase(2);
        Assert.All(KeyMenu.Great.Where(entry => entry.Scene != SceneName.CAMPAIGN), entry => Assert.True(_menu.IsEnabled(entry)));
    });

    [Fact]
    public void While_something_slides_no_key_counts() => _screen.Play(async () =>
    {
        await Open();
        var slide = new TaskCompletionSource();
        _slide = () => slide.Task;
        var open = _menu.Press(Key.A);
        await Press(Key.Down, Key.A, Key.B);
        Assert.Equal((3, 0), (_menu.Below.Count, _menu.SelectedBelow));
        slide.SetResult();
        await open;
        await Press(Key.Down);
        Assert.Equal(1, _menu.SelectedBelow);
        Assert.Empty(_screen.Went);
    });
}
