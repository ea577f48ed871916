using Kiban;
using static Battle.BattlePhase;
using static Battle.BattleTopic;

namespace Battle.Tests;

/// <summary>What happens when somebody doesn't come, doesn't answer or can't be reached. The clock jumps over the waiting.</summary>
public sealed class AbsenceTests
{
    [Fact]
    public void Four_signs_of_life_have_to_fail_in_a_row() => Wait(async (clients, host, other) =>
    {
        using var presence = host.Battle.Link.Open();
        var alive = other.Courier.Pulse(CHECK_ALIVE, "alive!");
        await clients.Loop.Delay(16); // three have failed
        using (clients.Loop.HoldClock())
        {
            var heard = host.Broker.Receive(MqttTopic.Battle, "battle_alive1/2/match1");
            alive();
            await heard;
        }
        await clients.Loop.Delay(18);
        Assert.False(host.Battle.Outcome.IsFinished);
        await clients.Loop.Delay(5);
        Assert.Equal((CONCEDE_WIN, Courier.Lost), (host.Battle.Outcome.Phase, host.Battle.Outcome.Text));
    });

    [Fact]
    public void Who_has_lost_the_connection_doesnt_win_by_it() => Wait(async (clients, host, _) =>
    {
        using var presence = host.Battle.Link.Open();
        host.Broker.Dispose();
        await clients.Loop.Delay(21);
        Assert.Equal((CONCEDE_LOSE, "通信が切断されました", true), (host.Battle.Outcome.Phase, host.Battle.Outcome.Text, host.Battle.Outcome.IsDisconnected));
    });

    [Fact]
    public void Who_is_connected_again_in_time_has_won_against_who_is_gone() => Wait(async (clients, host, _) =>
    {
        using var presence = host.Battle.Link.Open();
        await clients.Loop.Delay(18);
        await clients.Rest(9); // the fourth sign has failed meanwhile
        Assert.False(host.Battle.Outcome.IsFinished);
        await clients.Loop.Delay(6);
        Assert.Equal((CONCEDE_WIN, Courier.Lost), (host.Battle.Outcome.Phase, host.Battle.Outcome.Text));
    });

    [Fact]
    public void Who_is_there_but_never_decides_has_lost() => Wait(async (clients, host, _) =>
    {
        var start = clients.Loop.Now;
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => host.Battle.Sides[1].Commander.UseHand(host.Battle.Sides[1]));
        Assert.Equal(CONCEDE_WIN, host.Battle.Outcome.Phase);
        Assert.Equal(60, (clients.Loop.Now - start).TotalSeconds, 1.0); // the time to decide, and as much for its pictures
    });

    [Fact]
    public void A_persons_time_is_short_and_without_a_connection_over() => Wait(async (clients, host, _) =>
    {
        var (loop, side, person) = (clients.Loop, host.Battle.Sides[0], new Dawdler(clients.Loop));
        var time = new LimitedTime(loop, host.Courier, person);
        Assert.Equal(7, await time.Ask(side, 30, _ => new TaskCompletionSource<int>().Task, () => 7));
        Assert.Equal(TimeSpan.FromSeconds(30), loop.Now - person.Since);
        Assert.Equal(8, await time.Ask(side, 10, _ => person.LastMoment.Task, () => 7));

        time.StartTurn(30);
        Assert.Equal(8, await time.Ask(side, time.TurnTimeLeft, async _ =>
        {
            await loop.Delay(29);
            return 8;
        }, () => 7));
        Assert.Equal(7, await time.Ask(side, time.TurnTimeLeft, _ => new TaskCompletionSource<int>().Task, () => 7));
        Assert.Equal(8, await time.Ask(side, 30, _ => Task.FromResult(8), () => 7)); // nothing to decide, no time to count
        Assert.Equal(TimeSpan.FromSeconds(1), loop.Now - person.Since);

        host.Broker.Dispose();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => time.Ask(side, 30, _ => new TaskCompletionSource<int>().Task, () => 7));
        Assert.True(host.Battle.Outcome.IsDisconnected);
    });

    [Theory]
    [InlineData(DISCARD, 5)]
    [InlineData(COMBAT, 0)]
    public void Marks_outlast_the_time_only_where_they_can_be_taken_back(BattlePhase phase, int marks) => Wait(async (clients, host, other) =>
    {
        BattlePlayer[] sides = [host.Battle.Sides[0], other.Battle.Sides[0]];
        foreach (var side in sides)
        {
            side.Battle.CurrentPhase = phase;
            side.Hand.Add(side.Deck.GetTop(6));
        }
        var person = new Dawdler(clients.Loop);
        var online = new OnlineCommander(host.Courier, new(clients.Loop, host.Courier, person));
        sides[0].Hand.Cards.ForEach(card => card.IsDiscardReserve = true);
        var both = Task.WhenAll(online.Discard(sides[0]), sides[1].Commander.Discard(sides[1]));
        await person.LastMoment.Task;
        using (clients.Loop.HoldClock()) await both;
        Assert.All(sides, side => Assert.Equal((5, marks), (side.Hand.Count, side.Hand.Cards.Count(card => card.IsDiscardReserve))));
    });

    [Fact]
    public void A_connection_that_comes_back_costs_nobody_the_battle() => Wait(async (clients, host, _) =>
    {
        using (clients.Loop.HoldClock())
        {
            await clients.Cut();
            while (host.Courier.IsConnect) await Task.Yield();
        }
        var time = new LimitedTime(clients.Loop, host.Courier, new Dawdler(clients.Loop));
        Assert.Equal(8, await time.Ask(host.Battle.Sides[0], 30, async _ =>
        {
            await clients.Loop.Delay(20);
            return 8;
        }, () => 7));
        Assert.False(host.Battle.Outcome.IsFinished);
    });

    private static void Wait(Func<TwoClients, Client, Client, Task> test)
    {
        using var clients = new TwoClients(new JumpClock());
        clients.Loop.Run(async () =>
        {
            var all = clients.Deal(1);
            while (!all.All(client => client.Broker.IsConnect)) await clients.Loop.NextFrame(); // one may need a second try
            await test(clients, all[0], all[1]);
        });
    }

    /// <summary>Decides only when the time is up.</summary>
    private sealed class Dawdler(MainLoop loop) : ScriptedCommander, ICommander
    {
        public TaskCompletionSource<int> LastMoment { get; } = new();
        public TimeSpan Since { get; private set; }

        public void StartTimer(double seconds) => Since = loop.Now;
        public void TimeUp() => LastMoment.TrySetResult(8);
        Task ICommander.Discard(BattlePlayer side) => new TaskCompletionSource().Task;
    }
}
