using Screens.Title;
using Service;

namespace Client.Tests.Screens;

public sealed class TitleTests : IDisposable
{
    private const string Linked = """{"id":"account","name":"信長","ug_root_id":"root","ug_root":{"id":"root"},"up_root_ex":{"user_id":"view","token":"token1","twitter_flag":true}}""";

    private readonly FakeScreen _screen = new();
    private readonly List<string> _visited = [];

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void A_failed_start_is_tried_again_with_each_tap() => _screen.Session.Loop.Run(async () =>
    {
        var start = new TitleStart(_screen);
        _screen.Session.Handover.IsBootError = true;
        _screen.Server.Replies["app/mg_card/all"] = _ => (500, "");
        Assert.False(await start.Connect());
        _screen.Server["app/mg_card/all"] = "[]";
        Assert.True(await start.Connect());
        Assert.True(start.IsReady);
        Assert.True(_screen.Session.Handover.CreateUser);
    });

    [Theory]
    [InlineData("http://127.0.0.1:18831/", "http://127.0.0.1:18831/auth/twitter/inherit/a%2Fb%3Fc")]
    [InlineData("file:///usr/bin/", "")]
    [InlineData("http://elsewhere.example/", "")]
    [InlineData("", "")]
    public void Only_the_games_own_login_pages_are_opened(string site, string page) => _screen.Play(async () =>
    {
        _screen.Server["app/inherit/token/"] = $$"""{"token":"a/b?c","end_point":"{{site}}"}""";
        _screen.Server["app/inherit/inherit/"] = Linked;
        await Transfer().Fetch(InheritType.TWITTER);
        Assert.Equal(page == "" ? [] : [page], _visited);
        Assert.Equal(page == "" ? "ブラウザを開けませんでした。" : "引継ぎが完了しました", _screen.Told.Single());
    });

    [Fact]
    public void An_account_that_comes_without_its_cards_is_kept_and_not_given_those_of_another() => _screen.Play(async () =>
    {
        _screen.Server["app/inherit/token/"] = """{"token":"a","end_point":"http://127.0.0.1:18831/"}""";
        _screen.Server["app/inherit/inherit/"] = Linked;
        _screen.Server.Replies["app/ug_card/all/root/"] = _ => (500, "");
        _screen.Session.Services.UgCard.Add(new() { mg_card = new() });
        _screen.Session.Handover.CreateUser = true;
        await Transfer().Fetch(InheritType.TWITTER);
        Assert.Equal((true, false), (_screen.IsDisconnected, _screen.Session.Handover.CreateUser));
        Assert.Empty(_screen.Session.Services.UgCard.cardList);
    });

    [Fact]
    public void Who_comes_back_without_a_login_stays_where_he_was() => _screen.Play(async () =>
    {
        _screen.Server["app/inherit/token/"] = """{"token":"a","end_point":"http://127.0.0.1:18831/"}""";
        _screen.Server["app/inherit/inherit/"] = "";
        var transfer = Transfer();
        await transfer.Fetch(InheritType.FACEBOOK);
        await transfer.Link(InheritType.TWITTER);
        Assert.Equal(["引き継げるデータが\nありませんでした。", "Twitterとの連携は\n行われませんでした。"], _screen.Told);
        _screen.Server["app/up_root/get_mobile/"] = Linked;
        await transfer.Link(InheritType.TWITTER);
        Assert.True(transfer.IsLinked(InheritType.TWITTER));
        Assert.Equal((2, false), (_screen.Told.Count, _screen.IsDisconnected));
    });

    [Theory]
    [InlineData(null, "復元可能な購入がありませんでした")]
    [InlineData(0, "購入の復元に成功しました")]
    [InlineData(1, "購入の復元に失敗しました")]
    public void Paid_koban_arrive_after_all(int? refused, string message) => _screen.Play(async () =>
    {
        _screen.Server["app/charge/android"] = $$"""{"result":{{refused ?? 0}}}""";
        if (refused != null) await _screen.Session.Files.Save("store_data", "[\"receipt\"]"u8.ToArray());
        await new TitleMenu(_screen).Restore();
        Assert.Equal([message], _screen.Told);
    });

    [Fact]
    public void A_cleared_cache_is_empty_and_the_account_stays() => _screen.Play(async () =>
    {
        var folder = _screen.Session.Files.GetDataPath();
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "resources")).FullName, "SE.acb"), "");
        await new TitleMenu(_screen).ClearCache();
        Assert.Equal(["キャッシュのクリアが完了しました。"], _screen.Told);
        Assert.Empty(Directory.GetFiles(Path.Combine(folder, "resources")));
        Assert.True(File.Exists(Path.Combine(folder, Config.USER_FILE)));
    });

    [Fact]
    public void After_a_failure_the_title_takes_the_next_tap()
    {
        using var game = new Game();
        game.Play(async () =>
        {
            var session = game.Stage.Session;
            // Nothing can be kept aside under a name that a folder has.
            Directory.CreateDirectory(Path.Combine(session.Files.GetDataPath(), Config.USER_FILE + ".old"));
            await session.Files.Save(Config.USER_FILE, [1]);
            var title = await game.Open(SceneName.TITLE);
            for (var i = 0; i < 2; i++)
            {
                await game.Loop.Delay(2);
                (session.Handover.IsBootError, session.Handover.IsAccountUnknown) = (false, true);
                await game.Tap(360, 900);
                await game.Loop.Delay(0.5);
                Assert.Single(title.Children.OfType<Confirm>());
                game.Input.Press(Key.Left);
                game.Input.Press(Key.A);
            }
        });
    }

    [Theory]
    [InlineData(Key.A)]
    [InlineData(Key.Enter)]
    public void No_arrow_keeps_the_player_from_starting(Key start)
    {
        using var game = new Game();
        game.Play(async () =>
        {
            var title = await game.Open(SceneName.TITLE);
            await game.Loop.Delay(2);
            // Whether a server happens to run on this machine is nothing to the title's keys.
            (game.Stage.Session.Handover.IsBootError, game.Stage.Session.Handover.IsAccountUnknown) = (false, true);
            foreach (var key in new[] { Key.Right, Key.Down, Key.Left, Key.Up, Key.PLUS }) game.Input.Press(key);
            await game.Loop.Delay(0.5);
            var menu = Assert.Single(title.Children.OfType<MenuWindow>());
            Assert.NotNull(game.Input.Selected);
            game.Input.Press(Key.B);
            await game.Loop.Delay(0.5);
            Assert.Null(menu.Stage);
            game.Input.Press(Key.Right);
            game.Input.Press(start);
            await game.Loop.Delay(0.5);
            Assert.Single(title.Children.OfType<Confirm>());
        });
    }

    private Transfer Transfer() => new(_screen, page =>
    {
        _visited.Add(page);
        return Task.FromResult(true);
    });
}
