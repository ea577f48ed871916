using System.Diagnostics;
using Battle;
using Core.Tests;
using Kiban;
using Microsoft.Extensions.Time.Testing;
using Server;
using Server.Master;

namespace Bench;

/// <summary>
/// Pairs of whole games play each other over a real broker. At the start of every phase both have to hold the same battle,
/// whatever trouble one of them has, and the referee has to book it once. Now and then the server ends and is started anew.
/// </summary>
internal sealed class Lockstep(MasterData master, Settings settings, string home)
{
    /// <summary>So much of the games' time goes by in a millisecond at best; where the machine is busy it takes longer.</summary>
    private static readonly TimeSpan Step = TimeSpan.FromMilliseconds(50);

    /// <summary>So many steps a server lives.</summary>
    private const int ServerLife = 4000;

    private const double LongestBattle = 3600;
    private const string Color = Config.COLOR_BLUE;

    private readonly RandomDecks _decks = new(master);
    private readonly SemaphoreSlim _door = new(1);
    private readonly FakeTimeProvider _serverTime = new(DateTimeOffset.UtcNow);
    private int _phases;

    public static async Task<string> Measure(Options options)
    {
        var home = Directory.CreateTempSubdirectory("gojin").FullName;
        try
        {
            var master = MasterData.Load(DateOnly.FromDateTime(DateTime.Today));
            var settings = Settings.LoadOrCreate(home) with { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free() };
            return await new Lockstep(master, settings, home).Run(options.Number("seed", 1), options.Number("count", 50));
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    private async Task<string> Run(int seed, int count)
    {
        var watch = Stopwatch.StartNew();
        var server = await StartServer();
        var pairs = Enumerable.Range(seed, count).Select(Pair).ToList();
        for (var steps = 1; pairs.Where(pair => !pair.HasEnded).Take(Environment.ProcessorCount).ToList() is { Count: > 0 } playing; steps++)
        {
            Thread.Sleep(1);
            Parallel.ForEach(playing, pair => pair.Frame(Step));
            // Nobody's time goes on before the server, the broker and the lines to them have had their turn.
            Task.Run(() => { }).Wait();
            _serverTime.Advance(Step);
            if (steps < ServerLife || _door.CurrentCount == 0) continue; // whoever just boots asks only once
            steps = 0;
            await server.DisposeAsync();
            server = await StartServer();
        }
        await server.DisposeAsync();
        var ends = pairs.ToLookup(pair => pair.Result.End, pair => pair.Result.Fault);
        foreach (var fault in ends.Where(end => end.Key != End.Equal).OrderBy(end => end.Key).SelectMany(end => end).Take(20)) Console.Error.WriteLine(fault);
        return $"{ends[End.Equal].Count()} battles equal, {ends[End.Apart].Count()} apart, {ends[End.OutOfTime].Count()} out of time, {ends[End.Wrong].Count()} ended wrongly, "
            + $"{_phases} phases compared, {watch.Elapsed.TotalSeconds / count:0.0} s each";
    }

    private Task<GameServer> StartServer() => GameServer.Start(new(settings, Path.Combine(home, "server"), _ => master) { Time = _serverTime });

    private Pair Pair(int seed)
    {
        var trouble = (Trouble)(seed % Enum.GetValues<Trouble>().Length);
        return new($"Battle {seed}, {trouble}", loop => Play(loop, seed, trouble));
    }

    private async Task<(End, string)> Play(MainLoop loop, int seed, Trouble trouble)
    {
        var random = new LocalRandom(seed);
        using var host = new Player(loop, settings, Path.Combine(home, $"{seed}a"), random.Next(int.MaxValue));
        using var guest = new Player(loop, settings, Path.Combine(home, $"{seed}b"), random.Next(int.MaxValue));
        Player[] players = [host, guest];
        await Introduce(loop, random, players);

        var (compared, troubled) = (new Comparison(), random.Next(2));
        var battles = Task.WhenAll(players.Select((player, index) => Follow(player, index, index == troubled ? trouble : Trouble.None)));
        await Task.WhenAny(battles, compared.Apart, loop.Delay(LongestBattle));
        Interlocked.Add(ref _phases, compared.Count);
        if (compared.Apart.IsCompleted) return (End.Apart, await compared.Apart);
        if (!battles.IsCompleted) return (End.Wrong, $"stands still in {string.Join(" and ", players.Select(player => $"{player.Battle?.CurrentPhase} of turn {player.Battle?.CurrentTurn}"))}");
        return Judge(await battles, players, TroubledView.EndOf(trouble), troubled) is { } fault ? (End.Wrong, fault) : (End.Equal, "");

        async Task<Outcome> Follow(Player player, int index, Trouble own)
        {
            if (own == Trouble.ComesLate) await loop.Delay(8);
            var view = new TroubledView(loop, new(random.Next(int.MaxValue)), own, player, () => compared.Add(index, player.Battle!));
            var outcome = await player.Play(view);
            await new BattleReport(player.Game).Send(outcome);
            return outcome;
        }
    }

    /// <summary>What went wrong, if anything did.</summary>
    private static string? Judge(Outcome[] ends, Player[] players, (string Own, string Other) trouble, int troubled)
    {
        if (players.Select(player => player.Fault).FirstOrDefault(fault => fault != null) is { } fault) return fault;
        var wins = players.Sum(player => player.Game.Handover.NextBattleOnline?.win_total);
        if (wins != (ends[0].Phase == BattlePhase.RESULT_DRAW ? 0 : 1)) return $"{wins} wins were booked for {string.Join(" and ", ends.Select(end => end.Phase))}";
        if (!ends[0].IsConceded && !ends[1].IsConceded) return players[0].Unread(players[1]).Concat(players[1].Unread(players[0])).FirstOrDefault();
        return (ends[troubled].Text, ends[1 - troubled].Text) == trouble ? null : $"ended with {ends[troubled].Text} and {ends[1 - troubled].Text}";
    }

    /// <summary>One pair after the other, so that the right two meet.</summary>
    private async Task Introduce(MainLoop loop, LocalRandom random, Player[] players)
    {
        await loop.Outside(() => _door.WaitAsync());
        try
        {
            foreach (var player in players)
            {
                var deck = _decks.Make(random);
                master.Starters[Color] = new()
                {
                    number = 1, name = "籤", mg_card_color_id = Color, mg_card_id_general = deck[0].card_number,
                    mg_card_ids = JsonHelper.ToJsonArray(deck.Select(card => card.card_number)),
                };
                await player.Enter(Color);
                await player.Seek();
            }
            var stage = random.Pick(master.Stages.FindAll(stage => stage.online));
            foreach (var player in players) await player.Meet(stage);
        }
        finally
        {
            _door.Release();
        }
    }
}
