using Client.Tests;
using Server;
using Server.Master;
using Service;

namespace Play.Tests;

/// <summary>
/// Whatever a screen asks the server for may come too late, as an error or not at all. The player is told, or doesn't miss it, and can go on.
/// </summary>
public sealed class FaultTests : IAsyncLifetime
{
    /// <summary>The event tells a story then.</summary>
    private static readonly DateOnly StoryMonth = new(2026, 12, 1);

    /// <summary>Something that the player does with the server's help.</summary>
    /// <param name="Steps">What he does on the screen once it is open, until he sees that it has been done. Without them all is about the opening itself.</param>
    /// <param name="Before">What he and his friend have done before.</param>
    private sealed record Way(string Screen, Func<Player, Services, Task>? Steps = null, Func<Session, Services, Task>? Before = null);

    private static readonly Way[] Ways =
    [
        .. new[]
        {
            SceneName.MAIN_MENU, SceneName.MISSION, SceneName.INFORMATION, SceneName.KAIHATSU, SceneName.SETTING, SceneName.MANUAL, SceneName.CREDIT,
            SceneName.DECK_LIST, SceneName.DECK_EDIT, SceneName.VIEWER, SceneName.BUY, SceneName.SELL, SceneName.NAISEI, SceneName.TUTORIAL,
            SceneName.INVASION, SceneName.MATCHING, SceneName.CAMPAIGN, SceneName.FRIEND, SceneName.FRIEND_LIST, SceneName.CREATE_USER,
        }.Select(screen => new Way(screen)),
        new(SceneName.TITLE, async (player, _) =>
        {
            await player.Follow("引継ぎ", "メニュー");
            await player.Tap("引継ぎ");
            await player.Tap("データ連携");
            await player.Tap("Twitterとの連携");
            await player.See("ブラウザを開けませんでした");
        }),
        new(SceneName.TITLE, async (player, _) =>
        {
            await player.Follow("引継ぎ", "メニュー");
            await player.Tap("引継ぎ");
            await player.Tap("データ連携");
            await player.Tap("Twitter連携解除");
            await player.Tap("はい");
            await player.Tap("閉じる");
        }, async (me, _) =>
        {
            var data = me.Services.SaveData;
            using var browser = new HttpClient();
            using var login = new FormUrlEncodedContent([new("login", data.UserID), new("password", "password")]);
            await browser.PostAsync($"{me.Settings.HttpRoot}auth/twitter/prepare/{(await data.InheritToken()).token}", login);
            await data.UpdateUser();
        }),
        new(SceneName.TITLE, async (player, _) =>
        {
            await player.Tap("タップしてはじめる");
            await Reach(player, SceneName.CREATE_USER);
        }, (me, _) => Task.FromResult(me.Handover.IsBootError = true)),
        new(SceneName.CREATE_USER, async (player, _) =>
        {
            await player.Tap("同意して始める");
            await player.Write("秀吉", "text_field");
            await player.Tap("名乗る");
            await Reach(player, SceneName.MAIN_MENU);
        }, (me, _) => Task.FromResult(me.Handover.CreateUser = true)),
        new(SceneName.SETTING, async (player, _) =>
        {
            await player.Write("公", "text_field");
            await player.Tap("戻る");
            await player.Until(() => player.Stage.Session.Services.SaveData.Account.name == "信長公", "the new name");
        }),
        new(SceneName.VIEWER, async (player, _) =>
        {
            await player.Tap("戻る");
            await Reach(player, SceneName.MAIN_MENU);
        }),
        new(SceneName.NAISEI, async (player, _) =>
        {
            await player.Tap("パック");
            await player.Tap("で買う");
            await player.Tap("はい");
            await player.See("タップするとカードがめくれます");
        }),
        new(SceneName.NAISEI, async (player, _) =>
        {
            await player.Tap("小判");
            await player.Tap("買う");
            await player.See("1,800");
        }),
        new(SceneName.BUY, async (player, _) =>
        {
            await PickCard(player);
            await player.Tap("登用する");
            await player.Tap("はい");
            await player.See("900");
        }, (me, _) => Task.FromResult(CheapestCard(me))),
        new(SceneName.SELL, async (player, _) =>
        {
            await PickCard(player);
            await player.Tap("売却する");
            await player.Tap("はい");
            await player.See("910");
        }, (me, _) => me.Services.UgCard.Buy([CheapestCard(me)])),
        new(SceneName.KAIHATSU, async (player, _) =>
        {
            await player.Tap("築城");
            await player.Tap("はい");
            await player.See("築城レベルが");
        }),
        new(SceneName.DECK_LIST, async (player, _) =>
        {
            await player.Tap("複製");
            await player.Tap("deck_edit_1");
            await player.Tap("新しく組む");
            await player.See("deck_edit_2");
            await player.Tap("削除");
            await player.Tap("deck_edit_2");
            await player.Tap("はい");
            await player.See("新しく組む");
        }),
        new(SceneName.DECK_LIST, async (player, _) =>
        {
            await player.Tap("改名");
            await player.Tap("deck_edit_1");
            player.Stage.Input.Type("改");
            await player.Tap("やめる");
            await player.See("改名");
        }),
        new(SceneName.TUTORIAL, async (player, _) =>
        {
            await player.Tap("決起");
            await player.See("早送り");
        }),
        new(SceneName.DECK_EDIT, async (player, _) =>
        {
            await player.Tap("保存");
            await player.Tap("はい");
            await player.See("複製");
        }),
        new(SceneName.MISSION, async (player, _) =>
        {
            await player.Tap("受け取る");
            await player.See("stamp_done");
        }),
        new(SceneName.INVASION, async (player, _) =>
        {
            await player.Tap("attack");
            await player.Follow("result_lose_text", "はい", "降参", "pause");
        }),
        new(SceneName.CAMPAIGN, async (player, _) =>
        {
            await player.Tap("桶狭間");
            await player.See("早送り");
        }),
        new(SceneName.BATTLE_RESULT, async (player, _) =>
        {
            await player.Follow("すべての相手", "はい", "次へ");
        }, (me, friend) =>
        {
            me.Handover.Battle = new(new(), new(friend.SaveData.Account.ug_root.id)) { Token = "match" };
            return Task.CompletedTask;
        }),
        new(SceneName.FRIEND_LIST, async (player, friend) =>
        {
            await player.Tap("申請中");
            await player.Write(friend.SaveData.UserID, "text_field");
            await player.Tap("探す");
            await player.Tap("はい");
            await player.See("相手を選ぶと、申請を取り消せます");
        }),
        new(SceneName.FRIEND_LIST, (player, _) => Answer(player, "受諾"), Ask),
        new(SceneName.FRIEND_LIST, (player, _) => Answer(player, "断る"), Ask),
        new(SceneName.FRIEND, async (player, _) =>
        {
            await player.Tap("家康");
            await player.Tap("お気に入り");
            await player.Follow("に対戦を申し込みます", "家康");
        }, async (me, friend) =>
        {
            await Ask(me, friend);
            await me.Services.UpFriend.Accept(friend.SaveData.Account.ug_root.id);
            await friend.UpFriend.OnlineStatus(Config.OnlineStatus.ONLINE);
        }),
    ];

    /// <summary>Nobody waits for these: the picture list is asked for beside the title, a new name is told beside the way back.</summary>
    private static readonly string[] Unnoticed = ["android/fileinfo.json", "up_root/update"];

    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("gojin");
    private Settings _settings = null!;
    private GameServer _server = null!;
    private Session _friend = null!;

    public static IEnumerable<object[]> All => Ways.Select((way, i) => new object[] { i, way.Screen });

    public async Task InitializeAsync()
    {
        _settings = Settings.LoadOrCreate(_home.FullName) with { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free() };
        _server = await GameServer.Start(new(_settings, Path.Combine(_home.FullName, "server"), _ => MasterData.Load(StoryMonth)));
        _friend = new(new MainLoop(new JumpClock()), _settings, Path.Combine(_home.FullName, "friend"));
        _friend.Loop.Run(() => _friend.Services.SaveData.Create("家康", Config.COLOR_BLUE, ""));
    }

    public async Task DisposeAsync()
    {
        _friend.Dispose();
        await _server.DisposeAsync();
        _home.Delete(recursive: true);
    }

    [Theory, MemberData(nameof(All))]
    public void The_player_is_told_and_can_go_on(int number, string _)
    {
        foreach (var request in Go(Ways[number], null))
            foreach (var fault in Enum.GetValues<Fault>())
                Go(Ways[number], (request, fault));
    }

    /// <summary>Gives what the way has asked the server for.</summary>
    private string[] Go(Way way, (string Request, Fault Fault)? broken)
    {
        var clock = new JumpClock();
        var loop = new MainLoop(clock);
        var line = new BrokenLine();
        string[] asked = [];
        var isTold = true;
        using var session = new Session(loop, _settings, Path.Combine(_home.FullName, Path.GetRandomFileName()), new() { Web = line });
        using var fonts = new Fonts();
        var stage = new Stage(session, fonts, new Pictures(session.Loop, ""), new Game.Ears());
        var scenes = new SceneManager(stage, isPad: false, typeof(App).Assembly.GetTypes());
        var player = new Player(stage, scenes);
        var log = new List<string>();
        session.Log.Written += log.Add;
        line.Patience = Wait;
        session.Loop.Run(async () =>
        {
            using var stop = new CancellationTokenSource();
            var moving = stage.Run(stop.Token);
            _ = stage.Run(() => Overlays.Waiting.Run(scenes, stage, stop.Token));
            await new Boot(session).Run();
            await session.Services.SaveData.Create("信長", Config.COLOR_RED, "");
            await session.Services.UgCard.All();
            await session.Services.SaveData.SetPhase(2);
            await session.Services.UgAbilityRank.Get(); // the main menu has them
            (session.Handover.EditDeckNumber, session.Handover.PrevSceneName) = (1, SceneName.MAIN_MENU);
            if (way.Before is { } before) await before(session, _friend.Services);
            if (way.Steps is null) line.Break(broken);
            scenes.ChangeScene(way.Screen);
            var isThere = Walk();
            const string Failed = "失敗しました";
            await player.Until(() => isThere.IsCompleted || scenes.IsError || player.Sees(Failed), $"{way.Screen} without {broken}");
            if (broken == null)
            {
                Assert.False(scenes.IsError, $"{way.Screen} fails by itself:\n{string.Join("\n", log.TakeLast(5))}");
                asked = line.Asked;
            }
            if (isThere.IsFaulted) await isThere;
            if (scenes.IsError)
            {
                line.Break(null);
                await player.Tap("タップかボタンで閉じる");
                await player.See("タップしてはじめる");
            }
            else if (player.Sees(Failed)) await player.Tap(Failed);
            await player.Until(() => !stage.Input.IsLocked, $"a way on from {way.Screen} without {broken}");
            stop.Cancel();
            await moving;
        });
        Assert.True(isTold, $"Nothing tells that {way.Screen} waits for {broken}.");
        return asked;

        // Three seconds pass, though an answer is on its way. By then the player is told why he has to wait.
        async Task Wait()
        {
            for (var i = 0; i < 30; i++) await OnLoop(() => clock.Advance(TimeSpan.FromSeconds(0.1)));
            // How a battle has ended is told while the player sees it himself.
            await OnLoop(() => isTold &= scenes.IsLoading || scenes.ContainsScene(SceneName.WAITING) || player.Sees("降参しました") || Unnoticed.Contains(broken!.Value.Request));
        }

        Task OnLoop(Action step)
        {
            var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            loop.Post(_ =>
            {
                step();
                done.SetResult();
            }, null);
            return done.Task;
        }

        async Task Walk()
        {
            await player.Until(() => !scenes.IsChangeScene, way.Screen);
            if (way.Steps is not { } steps) return;
            line.Break(broken);
            await steps(player, _friend.Services);
        }
    }

    private static Task Reach(Player player, string screen) => player.Until(() => player.Screen == screen, screen);

    /// <summary>It lies first in every list from now on.</summary>
    private static string CheapestCard(Session session)
    {
        session.Handover.SortCondition = SortCondition.RARE;
        var cards = session.Services.MgCard.mgCardList.ToList();
        session.Services.UgCard.Sort(cards);
        return cards[0].card_number;
    }

    /// <summary>Two taps bring the first card of the list into the basket.</summary>
    private static async Task PickCard(Player player)
    {
        await player.Tap("card-star");
        await player.Tap("card-star");
    }

    private static Task Ask(Session me, Services friend) => friend.UpFriend.Request(me.Services.SaveData.UserID);

    private static async Task Answer(Player player, string answer)
    {
        await player.Tap("承認待ち");
        await player.Tap("家康");
        await player.Tap(answer);
        await player.Follow("返事を待つ申請はありません", "申請中");
    }
}
