using Client.Tests;
using Screens.Friends;
using Server;
using Server.Master;

namespace Play.Tests;

/// <summary>A friend invites the player who is at something else.</summary>
public sealed class InvitationTests : IDisposable
{
    private readonly DirectoryInfo _home = Directory.CreateTempSubdirectory("gojin");
    private readonly MainLoop _loop = new(new JumpClock());
    private readonly Settings _settings;
    private readonly Watch _watch = new();

    public InvitationTests() => _settings = Settings.LoadOrCreate(_home.FullName) with { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free() };

    public void Dispose() => _home.Delete(recursive: true);

    [Theory]
    [InlineData("at once", "友を誘って戦う")]
    [InlineData("too late", "返事が間に合いませんでした")]
    [InlineData("taken back", "対戦申し込みがキャンセルされました")]
    public Task Nobody_gives_up_his_basket_for_a_friend_who_waits_no_more(string answer, string sees) => Play(async (player, scenes, me, friend) =>
    {
        scenes.ChangeScene(SceneName.BUY);
        for (var tap = 0; tap < 2; tap++) await player.Tap("card-star");

        using var mail = new FriendMail(friend, friend.Mqtt, MailStyle.Upright);
        var asked = Hear(FriendTopic.REQUEST);
        _ = mail.Invite(RootOf(me));
        await player.Tap("答える");
        await player.See("はい");
        if (answer == "too late") _watch.Late = TimeSpan.FromSeconds(9);
        if (answer == "taken back")
        {
            await player.Until(() => asked.IsCompleted, "the request"); // the server passes on no withdrawal before it
            var withdrawn = Hear(FriendTopic.CANCEL);
            await mail.Withdraw(RootOf(me));
            await player.Until(() => withdrawn.IsCompleted, "the withdrawal");
        }
        await player.Follow(sees, "はい");
        Assert.Equal(answer == "at once" ? SceneName.FRIEND : SceneName.BUY, player.Screen);

        Task Hear(string topic) => me.Mqtt.Receive(MqttTopic.FriendBattle, $"{RootOf(me)}/{topic}");
    });

    [Fact]
    public Task Who_goes_to_a_friend_is_found_by_nobody_on_the_way() => Play(async (player, scenes, me, friend) =>
    {
        scenes.ChangeScene(SceneName.MATCHING);
        await player.Tap("すべての相手");
        using var mail = new FriendMail(friend, friend.Mqtt, MailStyle.Upright);
        _ = mail.Invite(RootOf(me));
        Task<bool>? isFound = null;
        scenes.Changing += (_, _) => isFound = Search();
        await player.Tap("答える");
        await player.Until(() => isFound is { IsCompleted: true }, "the other's search");
        Assert.False(await isFound!);

        async Task<bool> Search()
        {
            using var time = _loop.HoldClock();
            var isFound = false;
            await Hears(me); // all that he has said before has been heard, too
            using var found = friend.Mqtt.Subscribe(MqttTopic.Matching, RootOf(friend), _ => isFound = true);
            await friend.Mqtt.Publish(MqttTopic.Matching, MqttTopic.MatchingAdd, """{"deckNumber":1,"rankType":1}""", retain: false);
            await Hears(friend);
            return isFound;
        }

        async Task Hears(Session game)
        {
            var topic = $"{RootOf(game)}/echo";
            await game.Mqtt.Publish(MqttTopic.FriendBattle, topic, "echo");
            await game.Mqtt.Receive(MqttTopic.FriendBattle, topic);
        }
    });

    private async Task Play(Func<Player, SceneManager, Session, Session, Task> test)
    {
        await using var server = await GameServer.Start(new(_settings, Path.Combine(_home.FullName, "server"), MasterData.Load));
        using Session me = Session("me"), friend = Session("friend");
        using var fonts = new Fonts();
        var pictures = new Pictures(_loop, Path.Combine(AppContext.BaseDirectory, "Images")); // the letter is as large as its picture
        pictures.Open();
        var stage = new Stage(me, fonts, pictures, new Game.Ears());
        var scenes = new SceneManager(stage, isPad: false, typeof(App).Assembly.GetTypes());
        _loop.Run(async () =>
        {
            using var stop = new CancellationTokenSource();
            var moving = stage.Run(stop.Token);
            foreach (var game in new[] { me, friend })
            {
                await new Boot(game).Run();
                await game.Services.SaveData.Create("信長", Config.COLOR_RED, "");
                await game.Services.UgCard.All();
            }
            await me.Services.UpFriend.Request(friend.Services.SaveData.UserID);
            await friend.Services.UpFriend.Accept(RootOf(me));
            me.Handover.IsLogin = true;
            await scenes.SceneAdd(SceneName.NOTIFICATION, false);
            await test(new(stage, scenes), scenes, me, friend);
            stop.Cancel();
            await moving;
        });
    }

    private static string RootOf(Session game) => game.Services.SaveData.Account.ug_root.id;

    private Session Session(string name) => new(_loop, _settings, Path.Combine(_home.FullName, name), new() { Calendar = _watch });

    /// <summary>Goes only when it is put forward: a busy machine doesn't let an invitation grow old.</summary>
    private sealed class Watch : TimeProvider
    {
        private readonly DateTimeOffset _start = DateTimeOffset.UtcNow;

        public TimeSpan Late { private get; set; }

        public override DateTimeOffset GetUtcNow() => _start + Late;
    }
}
