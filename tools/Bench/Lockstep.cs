using System.Collections.Concurrent;
using System.Diagnostics;
using Battle;
using Kiban;
using Model;
using Server;
using Server.Master;

namespace Bench;

/// <summary>
/// Pairs of whole games play each other over a real broker. At the start of every phase both have to hold the same battle,
/// also when one of them is slow, comes late or loses its connection for a moment.
/// </summary>
internal sealed class Lockstep(MasterData master, Settings settings, string home)
{
    private const double Speed = 20;
    private const string Color = Config.COLOR_BLUE;

    private readonly RandomDecks _decks = new(master);
    private readonly SemaphoreSlim _door = new(1);
    private readonly ConcurrentQueue<string> _apart = [];
    private int _phases;

    private enum Trouble { None, SlowPictures, FiveSecondsLate, CutForTwoSeconds }

    public static async Task<string> Measure(Options options)
    {
        var home = Directory.CreateTempSubdirectory("gojin").FullName;
        try
        {
            var master = MasterData.Load(DateOnly.FromDateTime(DateTime.Today));
            var settings = Settings.LoadOrCreate(home) with { HttpHost = $"http://127.0.0.1:{Calls.FreePort()}/app/", MqttPort = Calls.FreePort() };
            await using var server = await GameServer.Start(new(settings, Path.Combine(home, "server"), _ => master));
            return new Lockstep(master, settings, home).Run(options.Number("seed", 1), options.Number("count", 50));
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    private string Run(int seed, int count)
    {
        var watch = Stopwatch.StartNew();
        Parallel.For(seed, seed + count, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, one =>
        {
            var loop = new MainLoop(new RealClock(Speed));
            try
            {
                if (loop.Run(() => Play(loop, one)) is { } fault) _apart.Enqueue($"Battle {one}: {fault}");
            }
            catch (Exception error)
            {
                _apart.Enqueue($"Battle {one}: {error}");
            }
        });
        foreach (var fault in _apart.Take(20)) Console.Error.WriteLine(fault);
        return $"{count - _apart.Count} battles equal, {_apart.Count} apart, {_phases} phases compared, {watch.Elapsed.TotalSeconds / count:0.0} s each";
    }

    /// <summary>What went wrong, if anything did.</summary>
    private async Task<string?> Play(MainLoop loop, int seed)
    {
        var random = new LocalRandom(seed);
        var trouble = (Trouble)(seed % 4);
        using var cables = new Cables(settings.MqttPort);
        using var host = new Player(loop, settings, Path.Combine(home, $"{seed}a"), random.Next(int.MaxValue), cables.Host);
        using var guest = new Player(loop, settings, Path.Combine(home, $"{seed}b"), random.Next(int.MaxValue), cables.Guest);
        await Introduce(loop, random, host, guest);

        var compared = new Comparison();
        Player[] players = [host, guest];
        var troubled = random.Next(2);
        var battles = players.Select((player, index) => index == troubled ? Follow(player, index, trouble) : Follow(player, index, Trouble.None)).ToArray();
        var all = Task.WhenAll(battles);
        await Task.WhenAny(all, loop.Delay(3600), compared.Apart);
        Interlocked.Add(ref _phases, compared.Count);
        if (compared.Apart.IsCompleted) return $"{trouble}, {await compared.Apart}";
        if (!all.IsCompleted) return $"{trouble}, stands still in {string.Join(" and ", players.Select(player => $"{player.Battle?.CurrentPhase} of turn {player.Battle?.CurrentTurn}"))}";
        var ends = await all;
        if (ends.Any(end => end.IsConceedEnd)) return $"{trouble}, ended by {string.Join(" and ", ends.Select(end => end.Text))}";
        var wins = players.Sum(player => player.Game.StaticVars.NextBattleOnline!.win_total);
        if (wins != (ends[0].Phase == BattlePhase.RESULT_DRAW ? 0 : 1)) return $"{wins} wins were booked for {string.Join(" and ", ends.Select(end => end.Phase))}";
        return players.Select(player => player.Fault).Concat(host.Unread(guest)).Concat(guest.Unread(host)).FirstOrDefault(fault => fault != null);

        async Task<Outcome> Follow(Player player, int index, Trouble own)
        {
            var view = new View(loop, new(random.Next(int.MaxValue)), own, player.Cable);
            if (own == Trouble.FiveSecondsLate) await loop.Delay(5);
            var outcome = await player.Play(view, battle => view.PhaseBegins = () => compared.Add(index, battle));
            await new BattleReport(player.Game).Send(outcome);
            return outcome;
        }
    }

    /// <summary>One pair after the other, so that the right two meet.</summary>
    private async Task Introduce(MainLoop loop, LocalRandom random, params Player[] players)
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

    private sealed class Cables(int broker) : IDisposable
    {
        public Cable Host { get; } = new(broker);
        public Cable Guest { get; } = new(broker);

        public void Dispose()
        {
            Host.Dispose();
            Guest.Dispose();
        }
    }

    /// <summary>Shows nothing, but may take its time over it.</summary>
    private sealed class View(MainLoop loop, LocalRandom random, Trouble trouble, Cable cable) : IBattleView
    {
        private TimeSpan _nextCut;

        public Action PhaseBegins { get; set; } = () => { };

        public async Task Show(BattleEvent shown)
        {
            if (shown is PhaseStart)
            {
                PhaseBegins();
                if (trouble == Trouble.FiveSecondsLate && random.OneIn(20)) await loop.Delay(5);
                if (trouble == Trouble.CutForTwoSeconds && loop.Now > _nextCut) _ = Cut();
            }
            if (trouble == Trouble.SlowPictures && random.OneIn(3)) await loop.Delay(random.Next(1000) / 1000.0);
        }

        private async Task Cut()
        {
            _nextCut = loop.Now + TimeSpan.FromSeconds(10 + random.Next(20));
            cable.Cut();
            await loop.Delay(2);
            cable.Mend();
        }
    }

    /// <summary>Compares what both hold, phase by phase, as soon as both have come there.</summary>
    private sealed class Comparison
    {
        private readonly Queue<List<string>>[] _ahead = [new(), new()];
        private readonly TaskCompletionSource<string> _apart = new();

        public int Count { get; private set; }
        /// <summary>Where two battles have parted: the first value that differs.</summary>
        public Task<string> Apart => _apart.Task;

        public void Add(int index, Battle.Battle battle)
        {
            List<string> lines = [.. BattleState.Lines(battle), .. battle.Sides.SelectMany(side => side.Hand.Cards).Select(Plan)];
            if (!_ahead[1 - index].TryDequeue(out var others))
            {
                _ahead[index].Enqueue(lines);
                return;
            }
            Count++;
            var (host, guest) = index == 0 ? (lines, others) : (others, lines);
            var at = host.Zip(guest).TakeWhile(pair => pair.First == pair.Second).Count();
            if (at == host.Count) return;
            var (one, other) = (host[at].Split(' '), guest[at].Split(' '));
            var word = one.Zip(other).TakeWhile(pair => pair.First == pair.Second).Count() + 1;
            _apart.TrySetResult($"{battle.CurrentPhase} of turn {battle.CurrentTurn}:\n  host  {string.Join(' ', one.Take(word))}\n  guest {string.Join(' ', other.Take(word))}");
        }

        private static string Plan(HandCard card) =>
            $"{card} to be played {card.IsUseReserve} on {card.ReservePos} {string.Join(" ", card.KeiryakuTarget)} thrown away {card.IsDiscardReserve}";
    }
}
