using System.Net;
using System.Net.Sockets;
using Client.Tests;
using Server;
using Server.Master;

namespace Play.Tests;

/// <summary>
/// Whatever a screen asks the server for may come too late, as an error or not at all. The player is told, or doesn't miss it, and can go on.
/// </summary>
public sealed class FaultTests : IAsyncLifetime
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.3);

    /// <summary>What is done on a screen once it is open.</summary>
    private static readonly (string Screen, Func<Player, Task> Way)[] Ways =
    [
        .. new[]
        {
            SceneName.MAIN_MENU, SceneName.MISSION, SceneName.INFORMATION, SceneName.KAIHATSU, SceneName.SETTING, SceneName.MANUAL, SceneName.CREDIT,
            SceneName.DECK_LIST, SceneName.DECK_EDIT, SceneName.VIEWER, SceneName.BUY, SceneName.SELL, SceneName.NAISEI, SceneName.TUTORIAL,
            SceneName.INVASION, SceneName.MATCHING, SceneName.FRIEND, SceneName.FRIEND_LIST,
        }.Select(screen => (screen, (Func<Player, Task>)(_ => Task.CompletedTask))),
        (SceneName.NAISEI, async player =>
        {
            await player.Tap("札包");
            await player.Tap("で買う");
            await player.Tap("はい");
            await player.See("触れると札がめくれます");
        }),
        (SceneName.NAISEI, async player =>
        {
            await player.Tap("小判");
            await player.Tap("買う");
            await player.See("1,800");
        }),
        (SceneName.KAIHATSU, async player =>
        {
            await player.Tap("築城");
            await player.Tap("はい");
            await player.See("築城レベルが");
        }),
        (SceneName.DECK_LIST, async player =>
        {
            await player.Tap("複製");
            await player.Tap("deck_edit_1");
            await player.Tap("新しく組む");
            await player.See("deck_edit_2");
        }),
        (SceneName.TUTORIAL, async player =>
        {
            await player.Tap("決起");
            await player.See("早送り");
        }),
        (SceneName.DECK_EDIT, async player =>
        {
            await player.Tap("保存");
            await player.Tap("はい");
            await player.See("複製");
        }),
        (SceneName.INVASION, async player =>
        {
            await player.Tap("attack");
            await player.Until(() => player.Screen == SceneName.BATTLE, "the battle");
        }),
    ];

    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("gojin");
    private Settings _settings = null!;
    private GameServer _server = null!;

    public static IEnumerable<object[]> All => Ways.Select((way, i) => new object[] { i, way.Screen });

    public async Task InitializeAsync()
    {
        _settings = Settings.LoadOrCreate(_home.FullName) with { HttpHost = $"http://127.0.0.1:{FreePort()}/app/", MqttPort = FreePort() };
        _server = await GameServer.Start(new(_settings, Path.Combine(_home.FullName, "server"), MasterData.Load));
    }

    public async Task DisposeAsync()
    {
        await _server.DisposeAsync();
        _home.Delete(recursive: true);
    }

    [Theory, MemberData(nameof(All))]
    public void The_player_is_told_and_can_go_on(int number, string screen)
    {
        var way = Ways[number].Way;
        var asked = Go(screen, way, null);
        foreach (var request in asked)
            foreach (var fault in Enum.GetValues<Fault>())
                Go(screen, way, (request, fault));
    }

    /// <summary>Gives what the way has asked the server for.</summary>
    private IReadOnlyCollection<string> Go(string screen, Func<Player, Task> way, (string Request, Fault Fault)? broken)
    {
        var line = new BrokenLine();
        using var session = new Session(new MainLoop(new JumpClock()), _settings, Path.Combine(_home.FullName, Path.GetRandomFileName()), new() { Web = line, Patience = broken == null ? TimeSpan.FromSeconds(30) : Patience });
        using var fonts = new Fonts();
        var stage = new Stage(session, fonts, new Pictures(session.Loop, ""), new Game.Ears());
        var scenes = new SceneManager(stage, isPad: false, typeof(App).Assembly.GetTypes());
        var player = new Player(stage, scenes);
        session.Loop.Run(async () =>
        {
            using var stop = new CancellationTokenSource();
            var moving = stage.Run(stop.Token);
            await new Boot(session).Run();
            await session.Services.SaveData.Create("信長", Config.COLOR_RED, "");
            await session.Services.UgCard.All();
            await session.Services.SaveData.SetPhase(2);
            await session.Services.UgAbilityRank.Get(); // the main menu has them
            (session.StaticVars.EditDeckNumber, session.StaticVars.PrevSceneName) = (1, SceneName.MAIN_MENU);
            line.Asked.Clear();
            line.Broken = broken;
            scenes.ChangeScene(screen);
            var isThere = Walk();
            const string Failed = "失敗しました";
            await player.Until(() => isThere.IsCompleted || scenes.IsError || player.Sees(Failed), $"{screen} without {broken}");
            if (broken == null) Assert.False(scenes.IsError, $"{screen} fails by itself.");
            if (scenes.IsError)
            {
                line.Broken = null;
                await player.Tap("タップして閉じる");
                await player.See("タップしてはじめる");
            }
            else if (player.Sees(Failed)) await player.Tap(Failed);
            await player.Until(() => !stage.Input.IsLocked, $"a way on from {screen} without {broken}");
            stop.Cancel();
            await moving;
        });
        return line.Asked;

        async Task Walk()
        {
            await player.Until(() => scenes.CurrentSceneName == screen && !scenes.IsChangeScene, screen);
            await way(player);
        }
    }

    internal static int FreePort()
    {
        using var any = new TcpListener(IPAddress.Loopback, 0);
        any.Start();
        return ((IPEndPoint)any.LocalEndpoint).Port;
    }
}
