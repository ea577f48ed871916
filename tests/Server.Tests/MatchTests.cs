using System.Buffers;
using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Kiban;
using Model;
using MQTTnet;
using MQTTnet.Formatter;
using MQTTnet.Protocol;

namespace Server.Tests;

public sealed class MatchTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Two_who_seek_an_opponent_meet_and_one_of_them_wins() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await a.Seek();
        await b.Seek();
        var (foundByA, foundByB) = (await a.Read(a.Found), await b.Read(b.Found));

        var token = $"{foundByA["matchingId"]}";
        Assert.Equal(("小次郎", b.Id, "GU-01", true), ($"{foundByA["name"]}", $"{foundByA["id"]}", $"{foundByA["general"]}", (bool)foundByA["host"]!));
        Assert.Equal((token, "1", false), ($"{foundByB["matchingId"]}", $"{foundByB["map"]}", (bool)foundByB["host"]!));
        await a.Withdraw(); // both do so after a match, too
        await b.Withdraw();

        await a.Send($"battle/use_hankei1/{a.Id}/{token}", "unread", retain: true);
        await a.Report(token, lose: false);
        Assert.Equal("nothing", await a.Peek(a.Verdict)); // anybody could say so
        await b.Report(token, lose: true);
        Assert.Equal((true, 1), Won(await a.Read(a.Verdict)));
        Assert.Equal((false, 0), Won(await b.Read(b.Verdict)));
        await a.Report(token, lose: false);

        var account = await b.Game.Services.SaveData.UpdateUser();
        Assert.Equal((0, 1), (account.ug_root.ug_battle_online.win_total, account.ug_root.ug_battle_online.lose_total));
        Assert.Equal(1, (await a.Game.Services.SaveData.UpdateUser()).ug_root.ug_battle_online.win_total);
        Assert.Equal("nothing", await a.Peek($"battle/use_hankei1/{a.Id}/{token}"));

        static (bool, int) Won(JsonNode verdict) => ((bool)verdict["win"]!, (int)verdict["ugBattleOnline"]!["win_total"]!);
    });

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 0)] // both say that they have won: a draw
    [InlineData(false, false, 0)] // there was no battle to win
    public void A_win_counts_when_the_other_player_lets_it(bool wasFought, bool isDenied, int wins) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var token = await Seeker.Meet(a, b);
        foreach (var player in wasFought ? new[] { a, b } : [a]) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        await a.Report(token, lose: false);
        if (isDenied) await b.Report(token, lose: false);
        else await _server.Pass(TimeSpan.FromSeconds(20));
        var verdict = await a.Read(a.Verdict);
        Assert.Equal((wins == 1, isDenied), ((bool)verdict["win"]!, (bool)verdict["draw"]!));
        Assert.Equal((wins, wins), ((int)verdict["ugBattleOnline"]!["win_total"]!, (await b.Game.Services.SaveData.UpdateUser()).ug_root.ug_battle_online.lose_total));
    });

    [Fact]
    public void Who_was_silent_when_the_other_claimed_his_win_has_lost_though_he_wakes_up() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var token = await Seeker.Meet(a, b);
        foreach (var player in new[] { a, b }) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        await _server.Pass(TimeSpan.FromSeconds(16));
        await a.Report(token, lose: false);
        Assert.True((bool)(await a.Read(a.Verdict))["win"]!);
        await b.Send($"battle/battle_alive1/{b.Id}/{token}", "alive!");
        await b.Report(token, lose: false);
        Assert.True((bool)(await b.Read(b.Verdict))["lose"]!);
    });

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(false, true, true)]
    [InlineData(false, false, false)] // gone as well
    public void Who_leaves_a_battle_has_not_won_while_the_other_fights_on(bool isNoticed, bool isAlive, bool isDraw) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var token = await Seeker.Meet(a, b);
        foreach (var player in new[] { a, b }) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        await a.Report(token, lose: false);
        await _server.Pass(TimeSpan.FromSeconds(15));
        await b.Send($"battle/battle_alive2/{b.Id}/{token}", "alive!");
        await _server.Pass(TimeSpan.FromSeconds(5));
        Assert.Equal("nothing", await a.Peek(a.Verdict));
        if (isNoticed) await b.Report(token, lose: false);
        else if (isAlive) await b.Send($"battle/battle_alive3/{b.Id}/{token}", "alive!");
        await _server.Pass(TimeSpan.FromSeconds(8));
        Assert.Equal(isDraw, (bool)(await a.Read(a.Verdict))["draw"]!);
    });

    [Theory]
    [InlineData(0)]
    [InlineData(60)] // fought on for so long
    public void Who_claims_to_have_won_before_the_end_can_lose_all_the_same(int seconds) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var token = await Seeker.Meet(a, b);
        await a.Report(token, lose: false);
        for (var passed = 0; passed < seconds; passed += 5)
        {
            foreach (var player in new[] { a, b }) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
            await a.Send($"battle/tactics_move{passed}/{a.Id}/{token}", "a move", retain: true);
            await _server.Pass(TimeSpan.FromSeconds(5));
        }
        await a.Report(token, lose: true);
        Assert.True((bool)(await a.Read(a.Verdict))["lose"]!);
        Assert.Equal(1, (await b.Game.Services.SaveData.UpdateUser()).ug_root.ug_battle_online.win_total);

        await _server.Pass(TimeSpan.FromSeconds(61)); // the other never reports
        Assert.Equal("nothing", await a.Peek($"battle/tactics_move5/{a.Id}/{token}"));
    });

    [Fact]
    public void Who_has_lost_can_t_call_the_match_off() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await using var friend = await Seeker.Join(_server, "弁慶");
        var token = await Seeker.Meet(a, b);
        foreach (var player in new[] { a, b }) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        await friend.Seek();
        await b.Seek();
        await b.Withdraw(); // without having read of the second match
        await a.Report(token, lose: false);
        await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.True((bool)(await a.Read(a.Verdict))["win"]!);
    });

    [Fact]
    public void Who_withdraws_and_comes_all_the_same_has_fought() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await a.Seek();
        await b.Seek();
        var token = $"{(await b.Read(b.Found))["matchingId"]}";
        await a.Peek(a.Found); // which is on its way when he gives up
        await a.Withdraw();
        foreach (var player in new[] { a, b }) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        await b.Report(token, lose: true);
        await a.Report(token, lose: false);
        Assert.Equal(1, (int)(await a.Read(a.Verdict))["ugBattleOnline"]!["win_total"]!);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // he has only been found
    public void Who_is_shown_out_of_a_battle_for_saying_too_much_has_lost_it(bool isFought) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "乱波");
        var token = await Seeker.Meet(a, b);
        foreach (var player in isFought ? new[] { a, b } : [a]) await player.Send($"battle/battle_alive1/{player.Id}/{token}", "alive!");
        try
        {
            while (b.IsIn) await b.Send($"battle/x/1/{token}", "x");
        }
        catch (Exception) when (!b.IsIn)
        {
            // It was the last one.
        }
        Assert.Equal(isFought ? "conceded" : "nothing", await a.Peek($"battle/conceed1/{b.Id}/{token}"));
        await a.Report(token, lose: false);
        if (!isFought) await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal(isFought, (bool)(await a.Read(a.Verdict))["win"]!);
    });

    [Fact]
    public void A_server_that_is_killed_costs_nobody_his_search_his_battle_or_his_win() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await a.Seek();
        await Restart();
        await b.Seek();
        await Restart();
        var token = $"{(await a.Read(a.Found))["matchingId"]}";
        await a.Send($"battle/use_hankei1/{a.Id}/{token}", "unread", retain: true);
        await a.Report(token, lose: false);
        await Restart();
        Assert.Equal("unread", await b.Peek($"battle/use_hankei1/{a.Id}/{token}"));
        await b.Report(token, lose: true);
        await Restart();
        Assert.True((bool)(await a.Read(a.Verdict))["win"]!);
        await a.Report(token, lose: false);
        Assert.Equal(1, (int)(await a.Read(a.Verdict))["ugBattleOnline"]!["win_total"]!);
        await Restart();
        await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal("nothing", await a.Peek(a.Verdict)); // it would be taken for the next match's

        async Task Restart()
        {
            _server.Restart();
            foreach (var player in new[] { a, b })
            {
                await player.ComeBack();
                await player.Listen(player.Found);
            }
        }
    });

    [Fact]
    public void Who_comes_back_is_met_only_if_he_still_wants_to() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await a.Seek();
        await a.Leave();
        await a.ComeBack();
        await b.Seek();
        Assert.Equal("nothing", await b.Peek(b.Found)); // he may have given up meanwhile
        await a.Listen(a.Found);
        Assert.Equal(a.Id, $"{(await b.Read(b.Found))["id"]}");
    });

    [Fact]
    public void A_match_that_can_t_be_booked_is_booked_later() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var token = await Seeker.Meet(a, b);
        _server.Sql("CREATE TRIGGER full BEFORE UPDATE ON player BEGIN SELECT RAISE(ABORT, 'the disk is full'); END");
        await b.Report(token, lose: true);
        await a.Report(token, lose: false);
        Assert.Equal("nothing", await a.Peek(a.Verdict));
        _server.Sql("DROP TRIGGER full");
        await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal(1, (int)(await a.Read(a.Verdict))["ugBattleOnline"]!["win_total"]!);
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Two_of_very_different_ranks_meet_when_nobody_else_comes(bool isKilled) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        _server.Master.Classes.Add(new() { id = "29", battle_type = 1, class_number = 9 });
        _server.Sql("UPDATE player SET online_class_id = 29 WHERE name = '武蔵'");
        await a.Seek();
        await b.Seek();
        if (isKilled)
        {
            _server.Restart();
            foreach (var player in new[] { a, b }) await player.ComeBack();
        }
        Assert.Equal(("nothing", "nothing"), (await a.Peek(a.Found), await b.Peek(b.Found)));
        await a.Withdraw();
        await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal("nothing", await b.Peek(b.Found)); // who is alone now
        await a.Seek();
        Assert.Equal(a.Id, $"{(await b.Read(b.Found))["id"]}");

        await a.Seek();
        await b.Seek();
        await _server.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal(b.Id, $"{(await a.Read(a.Found))["id"]}");
    });

    [Fact]
    public void Who_has_gone_is_met_by_nobody() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await using (var c = await Seeker.Join(_server, "弁慶")) await c.Seek();
        await a.Seek();
        await a.Withdraw();
        await b.Seek();
        Assert.Equal("nothing", await b.Peek(b.Found));

        await _server.Pass(TimeSpan.FromSeconds(61)); // b has given up, too
        await a.Seek();
        Assert.Equal("nothing", await a.Peek(a.Found));
        await b.Seek();
        var match = await a.Read(a.Found);
        await b.Withdraw(); // without having read of it
        await a.Report($"{match["matchingId"]}", lose: false);
        Assert.Equal(0, (int)(await a.Read(a.Verdict))["ugBattleOnline"]!["win_total"]!);
    });

    [Fact]
    public void A_deck_with_a_banned_card_meets_nobody() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        var card = _server.Master.CardOfNumber(TinyMaster.CardNumber(2))!;
        card.ban_falg = 1;
        await a.Seek();
        await b.Seek();
        Assert.Equal("nothing", await b.Peek(b.Found));
        card.ban_falg = 0;
        await Seeker.Meet(a, b);
    });

    [Fact]
    public void A_verdict_left_unread_is_gone_after_a_minute() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await a.Report("unknown", lose: true);
        await _server.Pass(TimeSpan.FromSeconds(61));
        Assert.Equal("nothing", await a.Peek(a.Verdict));
    });

    [Fact]
    public void Nobody_fills_the_broker() => _server.Loop.Run(async () =>
    {
        using var stranger = new TcpClient();
        await _server.Loop.Outside(async () =>
        {
            await stranger.ConnectAsync("127.0.0.1", _server.Settings.MqttPort);
            await stranger.GetStream().WriteAsync(new byte[] { 0x10, 0xff, 0xff, 0xff, 0x7f }); // the greeting, it says, has 256 MB
            Assert.Equal(0, await stranger.GetStream().ReadAsync(new byte[1]).AsTask().WaitAsync(TimeSpan.FromSeconds(5)));
        });

        await using var player = await Seeker.Join(_server, "武蔵");
        for (var i = 0; i < 20; i++) await player.Send($"battle/x{i}/1/token", new string('x', 60_000), retain: true);
        Assert.Equal("nothing", await player.Peek("battle/x19/1/token"));
        await player.Read("battle/x0/1/token", text => text);
        await player.Send("battle/x19/1/token", "there is room again", retain: true);
        Assert.Equal("there is room again", await player.Peek("battle/x19/1/token"));
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_sends_without_end_or_confirms_nothing_is_shown_out(bool sends) => _server.Loop.Run(async () =>
    {
        await using var sender = await Seeker.Join(_server, "武蔵");
        await using var reader = await Seeker.Join(_server, "小次郎");
        reader.Confirms = sends;
        await reader.Listen("battle/x/1/token");
        for (var i = 0; i < 2000 && sender.IsIn && reader.IsIn; i++)
        {
            if (!sends && i % 100 == 0) await _server.Pass(TimeSpan.FromSeconds(1));
            try
            {
                await sender.Send("battle/x/1/token", "x");
            }
            catch (Exception) when (!sender.IsIn)
            {
                // It was the last one.
            }
        }
        Assert.Equal((!sends, sends), (sender.IsIn, reader.IsIn));
    });

    [Fact]
    public void Who_is_flooded_by_several_others_reads_it_all() => _server.Loop.Run(async () =>
    {
        const int Senders = 3, Messages = 100; // as many as one player may say in a second, which doesn't pass here
        var reader = await _server.Player("小次郎");
        await reader.Services.Mqtt.GetHost();
        var (heard, all) = (0, new TaskCompletionSource());
        using var box = reader.Mqtt.Subscribe(MqttTopic.Battle, "x/1/token", _ =>
        {
            if (++heard == Senders * Messages) all.SetResult();
        });
        await reader.Mqtt.Publish(MqttTopic.Battle, "y/1/token", "connected");
        for (var i = 0; i < Senders; i++)
        {
            await using var sender = await Seeker.Join(_server, "乱波");
            for (var j = 0; j < Messages; j++) await sender.Send("battle/x/1/token", "x");
            Assert.True(sender.IsIn);
        }
        await _server.Loop.Outside(() => all.Task.WaitAsync(TimeSpan.FromSeconds(20)));
    });

    [Fact]
    public void Nobody_listens_in_or_speaks_for_the_server() => _server.Loop.Run(async () =>
    {
        await using var player = await Seeker.Join(_server, "武蔵");
        await using var spy = await Seeker.Join(_server, "乱波");
        const string hand = "battle/draw_deck_sync1/1/token";
        await player.Send(hand, "secret", retain: true);
        foreach (var topic in new[] { "#", "battle/#", "battle/+/1/token" }) await spy.Peek(topic);
        Assert.False(spy.HasHeard(hand));
        Assert.Equal("secret", await player.Peek(hand));

        await spy.Send(player.Verdict, """{"win":false}""", retain: true);
        await spy.Send(player.Found, """{"host":true}""", retain: true);
        Assert.Equal("nothing", await player.Peek(player.Verdict));
        Assert.Equal("nothing", await player.Peek(player.Found));
    });

    [Fact]
    public void Nobody_seeks_withdraws_reports_or_listens_as_another() => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await using var thief = await Seeker.Join(_server, "乱波");
        await a.Seek();
        await thief.Send("matching/cancel", a.Request);
        await b.Seek();
        Assert.Equal("nothing", await thief.Peek(a.Found));
        var token = $"{(await a.Read(a.Found))["matchingId"]}";
        Assert.Equal(a.Id, $"{(await b.Read(b.Found))["id"]}");

        await thief.Send($"battle/battle_result/{token}", a.Result(token, lose: true), retain: true);
        await a.Report(token, lose: false);
        await b.Report(token, lose: true);
        Assert.Equal("nothing", await thief.Peek(a.Verdict));
        await thief.Send(a.Verdict, "", retain: true);
        Assert.True((bool)(await a.Read(a.Verdict))["win"]!);

        await thief.Send("matching/push", a.Request); // seeks for itself, whatever it says
        await b.Seek();
        Assert.Equal(thief.Id, $"{(await b.Read(b.Found))["id"]}");
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_invitation_reaches_the_friend_alone_and_names_who_sent_it(bool isWide) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await using var thief = await Seeker.Join(_server, "乱波");
        var invited = $"friend_sp/{(isWide ? $"{FriendMailbox.WideOf(b.Id)}" : b.Id)}/request_sp";
        await thief.Send(invited, Invitation(a), retain: true);
        await thief.Send(invited, "a", retain: true);
        Assert.Equal("nothing", await b.Peek(invited));
        await a.Send(invited, Invitation(a), retain: true);
        Assert.Equal("nothing", await b.Peek(invited)); // not a friend's
        await a.Befriend(b);
        await a.Send(invited, Invitation(a), retain: true);
        await thief.Send(invited, "", retain: true);
        Assert.Equal("nothing", await thief.Peek(invited));
        Assert.Equal(Invitation(a), await b.Peek(invited));

        static string Invitation(Seeker from) => Encoding.UTF8.GetString(IndexedRecord.Serialize(new Friend { ugRootId = from.Id, name = "友" }));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_third_friend_neither_withdraws_a_request_nor_chooses_a_deck_for_two_others(bool isWide) => _server.Loop.Run(async () =>
    {
        await using var a = await Seeker.Join(_server, "武蔵");
        await using var b = await Seeker.Join(_server, "小次郎");
        await using var third = await Seeker.Join(_server, "弁慶");
        foreach (var player in new[] { a, b }) await third.Befriend(player);
        await a.Befriend(b);
        var (withdrawn, deckOfA, deckOfB) = (Mail(b, "cancel"), Mail(b, "deck_select_sp"), Mail(a, "deck_select_sp"));

        await a.Send(Mail(b, "request_sp"), Letter(a));
        await third.Send(withdrawn, "cancel", retain: true);
        Assert.Equal("nothing", await b.Peek(withdrawn));
        await a.Send(withdrawn, "cancel", retain: true);
        Assert.Equal("cancel", await b.Peek(withdrawn));

        await a.Send(Mail(b, "request_sp"), Letter(a));
        await Restart();
        await b.Send(Mail(a, "answer_sp"), Letter(b, RequestAnswer.OK));
        await Restart();
        await third.Send(Mail(b, "request_sp"), Letter(third)); // he asks one of them, who is busy, and says yes unasked to the other
        await b.Send(Mail(third, "answer_sp"), Letter(b, RequestAnswer.ERROR));
        await third.Send(Mail(a, "answer_sp"), Letter(third, RequestAnswer.OK));
        foreach (var topic in new[] { deckOfA, deckOfB }) await third.Send(topic, "false", retain: true);
        Assert.Equal(("nothing", "nothing"), (await b.Peek(deckOfA), await a.Peek(deckOfB)));
        await a.Send(deckOfA, "1", retain: true);
        await b.Send(deckOfB, "2", retain: true);
        Assert.Equal(("1", "2"), (await b.Peek(deckOfA), await a.Peek(deckOfB)));

        // A server that was killed leaves to the next one what the friends have agreed.
        async Task Restart()
        {
            _server.Restart();
            foreach (var player in new[] { a, b, third }) await player.ComeBack();
        }

        string Mail(Seeker to, string kind) => $"friend_sp/{(isWide ? $"{FriendMailbox.WideOf(to.Id)}" : to.Id)}/{kind}";
        byte[] Letter(Seeker from, string? answer = null) =>
            isWide ? IndexedRecord.Serialize(new FriendDataPad { ugRootId = from.Id, answer = answer }) : IndexedRecord.Serialize(new FriendDataSP { ugRootId = from.Id, answer = answer });
    });

    [Fact]
    public void Without_a_login_nothing_is_sent_or_heard() => _server.Loop.Run(async () =>
    {
        await using var player = await Seeker.Join(_server, "武蔵");
        await using var stranger = await Seeker.Join(_server, "乱波", _server.Settings.MqttPassword);
        var (letter, hand) = ($"friend_sp/{player.Id}/cancel", "battle/draw_deck_sync1/1/token");
        await stranger.Seek();
        await stranger.Send(letter, "cancel", retain: true);
        await stranger.Listen(hand);
        await player.Send(hand, "secret", retain: true);
        await player.Seek();
        Assert.Equal(("nothing", "nothing"), (await player.Peek(letter), await player.Peek(player.Found)));
        Assert.False(stranger.HasHeard(hand));
        foreach (var (login, anew) in new[] { ("", true), ("wrong", true), (_server.Settings.MqttPassword, false) })
        {
            await using var nobody = await Seeker.Join(_server, "乱波", login, anew);
            Assert.False(nobody.IsIn);
        }
    });

    private sealed class Friend
    {
        [Index(0)] public string ugRootId { get; set; } = "";
        [Index(1)] public string name { get; set; } = "";
    }

    /// <summary>A player's game as the broker sees it.</summary>
    private sealed class Seeker(TestServer server, Session game, IMqttClient client) : IAsyncDisposable
    {
        private readonly ConcurrentDictionary<string, TaskCompletionSource<string>> _awaited = [];

        public Session Game => game;

        public string Id => game.Services.SaveData.Account.ug_root_id;

        public bool IsIn => client.IsConnected;

        public bool Confirms { get; set; } = true;

        public string Found => $"matching/{Id}";

        public string Verdict => $"battle/battle_result_return/{Id}";

        public static async Task<Seeker> Join(TestServer server, string name, string? login = null, bool anew = true)
        {
            var seeker = new Seeker(server, await server.Player(name), new MqttClientFactory().CreateMqttClient());
            await seeker.Connect(login ?? seeker.Game.Services.SaveData.AuthToken, anew);
            return seeker;
        }

        /// <summary>Both find each other; brings the token of their match.</summary>
        public static async Task<string> Meet(Seeker a, Seeker b)
        {
            await a.Seek();
            await b.Seek();
            await b.Read(b.Found);
            return $"{(await a.Read(a.Found))["matchingId"]}";
        }

        public Task Leave() => server.Loop.Outside(() => client.TryDisconnectAsync());

        public async Task ComeBack()
        {
            await Leave(); // a busy machine may not have told yet that the server has gone
            await server.Loop.Outside(() => client.ReconnectAsync());
        }

        public Task Seek() => Send("matching/push", Request);

        public Task Withdraw() => Send("matching/cancel", Request);

        public Task Report(string token, bool lose) =>
            Send($"battle/battle_result/{token}", Result(token, lose), retain: true);

        public string Result(string token, bool lose) =>
            $$"""{"id":"{{Id}}","token":"{{token}}","draw":false,"lose":{{(lose ? "true" : "false")}},"ug_player_id":"1"}""";

        public Task Send(string topic, string text, bool retain = false) => Send(topic, Encoding.UTF8.GetBytes(text), retain);

        public Task Send(string topic, byte[] message, bool retain = false) =>
            server.Loop.Outside(() => client.PublishBinaryAsync(topic, message, MqttQualityOfServiceLevel.ExactlyOnce, retain));

        public async Task Befriend(Seeker other)
        {
            await Game.Services.UpFriend.Request(other.Game.Services.SaveData.UserID);
            await other.Game.Services.UpFriend.Accept(Id);
        }

        public Task Listen(string topic) => server.Loop.Outside(() => client.SubscribeAsync(topic, MqttQualityOfServiceLevel.ExactlyOnce));

        /// <summary>Waits for a message as the game does, and takes it away.</summary>
        public Task<JsonNode> Read(string topic) => Read(topic, text => JsonNode.Parse(text)!);

        public async Task<T> Read<T>(string topic, Func<string, T> read)
        {
            var message = Awaited(topic).Task;
            await Listen(topic);
            var text = await server.Loop.Outside(() => message.WaitAsync(TimeSpan.FromSeconds(20)));
            await Send(topic, "", retain: true);
            _awaited.TryRemove(topic, out _);
            return read(text);
        }

        /// <summary>What waits at a topic: it would come before the answer to a message sent later.</summary>
        public async Task<string> Peek(string topic)
        {
            var (waiting, echo) = (Awaited(topic).Task, $"friend_sp/{Id}/{Guid.NewGuid()}");
            await Listen(topic);
            await Listen(echo);
            await Send(echo, "echo");
            await server.Loop.Outside(() => Awaited(echo).Task.WaitAsync(TimeSpan.FromSeconds(20)));
            return waiting.IsCompleted ? await waiting : "nothing";
        }

        public bool HasHeard(string topic) => _awaited.ContainsKey(topic);

        public async ValueTask DisposeAsync()
        {
            await Leave();
            client.Dispose();
        }

        public string Request => $$"""{"id":"{{Id}}","deckNumber":1,"name":"x","general":"GU-01","rank":9,"rankType":0,"product":"1"}""";

        private Task Connect(string password, bool anew)
        {
            client.ApplicationMessageReceivedAsync += message =>
            {
                message.AutoAcknowledge = Confirms;
                var text = Encoding.UTF8.GetString(message.ApplicationMessage.Payload.ToArray());
                if (text != "") Awaited(message.ApplicationMessage.Topic).TrySetResult(text);
                return Task.CompletedTask;
            };
            var options = new MqttClientOptionsBuilder()
                .WithTcpServer("127.0.0.1", server.Settings.MqttPort).WithProtocolVersion(MqttProtocolVersion.V310)
                .WithClientId($"{Guid.NewGuid()}").WithCredentials(server.Settings.MqttUser, password).WithCleanSession(anew).Build();
            return server.Loop.Outside(() => client.ConnectAsync(options));
        }

        private TaskCompletionSource<string> Awaited(string topic) => _awaited.GetOrAdd(topic, _ => new());
    }
}
