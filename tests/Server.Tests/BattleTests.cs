using System.Text.Json.Nodes;
using Battle;
using Battle.Tests;
using Kiban;
using Service;

namespace Server.Tests;

/// <summary>Battles from the choice of an opponent to the booked result.</summary>
public sealed class BattleTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void An_invasion_is_fought_and_booked() => _server.Loop.Run(async () =>
    {
        var (player, handover) = await Invader();
        Assert.Equal("BattleResultSP", await Fight(player));
        Assert.Equal(Config.BattleResult.WIN, handover.BattleResult);
        Assert.True(handover.NextInvasion!.class_point > 0);
    });

    [Theory]
    [InlineData(true, "TutorialSP")]
    [InlineData(false, "FriendSP")]
    public void Lessons_and_battles_among_friends_are_not_booked(bool lesson, string next) => _server.Loop.Run(async () =>
    {
        var (player, handover) = await Invader();
        handover.Battle = handover.Battle with { Lesson = lesson ? 1 : 0, IsFriend = !lesson };
        Assert.Equal(next, await Fight(player));
        Assert.Equal(Config.BattleResult.WIN, handover.BattleResult);
        Assert.Null(handover.NextInvasion);
    });

    [Fact]
    public void Who_closes_the_window_when_a_castle_has_fallen_has_won_it_once() => _server.Loop.Run(async () =>
    {
        var (player, handover) = await Invader();
        var (report, end) = (new BattleReport(player), End());
        end.WinByConcession("");
        report.Announce(end);
        while (await Land() == 0) await _server.Loop.NextFrame();
        Assert.Equal(100, await Land());
        await report.Send(end); // who stays goes on to the result
        Assert.Equal((100, 100), (handover.NextInvasion!.class_point, await Land()));

        async Task<int> Land() => (await player.Services.SaveData.UpdateUser()).ug_root.ug_battle_invasion.class_point;
    });

    [Fact]
    public void What_was_booked_while_a_castle_was_fought_for_is_no_gain_of_that_battle() => _server.Loop.Run(async () =>
    {
        var (player, _) = await Invader();
        var (save, end) = (player.Services.SaveData, End());
        _server.Sql("UPDATE player SET free_point = free_point + 30"); // the match that he has left before
        end.Concede();
        await new BattleReport(player).Send(end);
        var before = save.Point;
        await save.UpdateUser();
        Assert.Equal((1030, 1040), (before, save.Point));
    });

    [Theory]
    [InlineData(true, "WIN LOSE", 1)] // and the winner doesn't wait for the loser's last tap
    [InlineData(false, "DRAW DRAW", 0)] // both believe that they have won
    public void The_referee_has_the_last_word_on_a_match(bool isAdmitted, string results, int wins) => _server.Loop.Run(async () =>
    {
        Session[] players = [await _server.Player("武蔵"), await _server.Player("小次郎")];
        using var time = _server.Loop.HoldClock();
        foreach (var game in players)
        {
            await game.Services.Mqtt.GetHost();
            var me = BattlePlayerInfo.Of(game.Services.SaveData.Account);
            game.Handover.Battle = new(me, new());
            await game.Mqtt.Publish(MqttTopic.Matching, MqttTopic.MatchingAdd, $$"""{"id":"{{me.Id}}","deckNumber":1,"rankType":0}""", retain: false);
        }
        foreach (var game in players)
        {
            var found = JsonNode.Parse(await game.Mqtt.Receive(MqttTopic.Matching, game.Handover.Battle.Player.Id))!;
            game.Handover.Battle = game.Handover.Battle with { Token = $"{found["matchingId"]}" };
        }
        Outcome[] ends = [End(), End()];
        ends[0].WinByConcession("");
        if (isAdmitted) ends[1].Concede();
        else ends[1].WinByConcession("");
        foreach (var (game, end) in players.Zip(ends)) new BattleReport(game).Announce(end);
        foreach (var (game, end) in players.Zip(ends)) Assert.Equal("BattleResultSP", await new BattleReport(game).Send(end));
        Assert.Equal(results, string.Join(' ', players.Select(player => player.Handover.BattleResult)));
        Assert.Equal([wins, 0], players.Select(player => player.Handover.NextBattleOnline!.win_total));
        Assert.All(players, player => Assert.True(player.Handover.IsMatchBooked));
    });

    [Fact]
    public void A_match_that_the_server_has_forgotten_ends_as_it_was_fought_and_is_not_booked() => _server.Loop.Run(async () =>
    {
        var (player, handover) = await Invader();
        await player.Services.Mqtt.GetHost();
        handover.Battle = handover.Battle with { Token = "forgotten" };
        var end = End();
        end.WinByConcession("");
        await new BattleReport(player).Send(end);
        Assert.Equal((Config.BattleResult.WIN, false), (handover.BattleResult, handover.IsMatchBooked));
    });

    [Theory]
    [InlineData(true, "match", 20)]
    [InlineData(false, "match", 20)]
    [InlineData(true, "match/#", 0)]
    public void Who_waits_in_vain_for_the_other_person_is_told_so(bool host, string token, int seconds) => _server.Loop.Run(async () =>
    {
        var (player, handover) = await Invader();
        await player.Services.Mqtt.GetHost();
        handover.Battle = handover.Battle with { Token = token, IsHost = host };
        var before = _server.Loop.Now;
        var failure = await Assert.ThrowsAsync<WebFailure>(() => new BattlePreparation(player, new(player)).Prepare(new ScriptedCommander()));
        Assert.Equal(("対戦相手との通信に失敗しました", seconds), (failure.Message, (int)(_server.Loop.Now - before).TotalSeconds));
    });

    private static Outcome End()
    {
        return new Battle.Battle(new() { First = Side(), Second = Side() }).Outcome;

        static BattleSide Side() => new(PlayerType.PLAYER, new ScriptedCommander(), new(), []);
    }

    private async Task<(Session, Handover)> Invader()
    {
        var player = await _server.Player();
        var opponent = (await player.Services.Matching.Invasion(player.Services.SaveData.Account.id))[0];
        var handover = player.Handover;
        handover.Battle = new(BattlePlayerInfo.Of(player.Services.SaveData.Account), new(opponent.ug_root.id, DeckNumber: opponent.ug_root.ug_deck!.number));
        return (player, handover);
    }

    private static async Task<string> Fight(Session player)
    {
        var brave = new ScriptedCommander();
        brave.Hand[2] = side => side.Foe.Taisyo!.AddLife(-99);
        var report = new BattleReport(player);
        var battle = new Battle.Battle(await new BattlePreparation(player, report).Prepare(brave, new ScriptedCommander()));
        return await report.Send(await new BattleFlow(battle).Play());
    }
}
