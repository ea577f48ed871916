using static Battle.BattlePhase;

namespace Battle.Tests;

/// <summary>Two clients play one battle: they hold the same at every step, and it ends for both whatever happens.</summary>
public sealed class LockstepTests
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    [Fact]
    public void Both_hold_the_same_in_every_phase_and_read_every_message() => Play(async clients =>
    {
        for (var seed = 1; seed <= 3; seed++)
        {
            var (host, guest) = Two(clients.Deal(seed));
            await Ends(host, guest);
            Assert.Equal(host.Phases, guest.Phases);
            Assert.Equal(Named("sends"), Named("reads"));
            Assert.DoesNotContain(clients.Log, line => !line.StartsWith("battle ", StringComparison.Ordinal));
            Assert.False(host.Battle.Outcome.IsConceded);
            clients.Log.Clear();

            List<string> Named(string what) => [.. clients.Log.Where(line => line.StartsWith($"battle {what} ", StringComparison.Ordinal)).Select(line => line[13..]).Order()];
        }
    });

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_gives_up_has_lost_and_the_other_hears_of_it(int loser) => Play(async clients =>
    {
        var tired = new ScriptedCommander();
        var all = clients.Deal(1, index => index == loser ? tired : new ScriptedCommander());
        tired.Hand[2] = side =>
        {
            side.Battle.Outcome.Concede();
            side.Battle.Outcome.Concede();
            side.Battle.Outcome.WinByConcession("too late");
        };
        await Ends(all);
        Assert.Equal((CONCEDE_LOSE, "降参しました"), End(all[loser]));
        Assert.Equal((CONCEDE_WIN, "対戦相手が降参しました"), End(all[1 - loser]));
    });

    [Fact]
    public void Who_gets_a_spoilt_message_has_won() => Play(async clients =>
    {
        for (var seed = 0; seed < 40; seed++)
        {
            var (dice, wait) = (new Random(seed), 1 + seed * 7 % 40);
            clients.Spoil = (topic, message) => topic.Contains("alive") || topic.Contains("conceed") || --wait > 0 ? message : (seed % 4) switch
            {
                0 => message[..dice.Next(1, message.Length)],
                1 => [.. message, .. new byte[500_000]],
                2 => [.. message.Select(_ => (byte)dice.Next(256))],
                // Another move or attack would be a move or an attack.
                _ => topic.Contains("tactics") ? message : [.. message.Select(one => dice.Next(20) == 0 ? (byte)(one ^ 1 << dice.Next(8)) : one)],
            };
            var all = clients.Deal(seed);
            var playing = all.Select(client => new BattleFlow(client.Battle).Play()).ToArray();
            var ended = await await Task.WhenAny(playing).WaitAsync(Patience);
            Assert.Equal((seed, CONCEDE_WIN, Courier.Lost), (seed, ended.Phase, ended.Text));
            foreach (var client in all) client.Battle.Outcome.Disconnect();
            await Task.WhenAll(playing).WaitAsync(Patience);
            foreach (var client in all) client.Broker.Dispose();
        }
    });

    private static (BattlePhase, string) End(Client client) => (client.Battle.Outcome.Phase, client.Battle.Outcome.Text);

    private static (Client, Client) Two(Client[] clients) => (clients[0], clients[1]);

    private static Task Ends(params Client[] clients) => Task.WhenAll(clients.Select(client => new BattleFlow(client.Battle).Play())).WaitAsync(Patience);

    private static void Play(Func<TwoClients, Task> game)
    {
        using var clients = new TwoClients();
        clients.Loop.Run(() => game(clients));
    }
}
