using System.Collections.Concurrent;
using System.Diagnostics;
using Battle;
using Server.Master;

namespace Bench;

/// <summary>The computer plays against itself on all cores, with decks and stages by chance. Every battle has to end, and no card may fail.</summary>
internal sealed class Battles(MasterData master)
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly RandomDecks _decks = new(master);
    private readonly Duels _duels = new(master, master.Stages);
    private readonly ConcurrentBag<int> _turns = [];
    private readonly ConcurrentQueue<string> _faults = [];

    public static Task<string> Measure(Options options)
    {
        var master = MasterData.Load(DateOnly.FromDateTime(DateTime.Today));
        var (count, seed) = (options.Number("count", 10_000), options.Number("seed", 1));
        new Battles(master).Run(seed, Math.Min(count, 10_000)); // Until the code is warm.
        var battles = new Battles(master);
        var figures = battles.Run(seed, count);
        foreach (var fault in battles._faults.Take(20)) Console.Error.WriteLine(fault);
        return Task.FromResult(figures);
    }

    private string Run(int seed, int count)
    {
        var (watch, cpu) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        var workers = new Worker[Environment.ProcessorCount];
        var next = seed - 1;
        for (var i = 0; i < workers.Length; i++) workers[i] = new(this, () => Interlocked.Increment(ref next) is var mine && mine < seed + count ? mine : null);
        var hung = workers.Count(worker => !worker.Join());
        var (wall, used) = (watch.Elapsed, Environment.CpuUsage.TotalTime - cpu);
        return $"{_turns.Count} finished, {hung} hung, {_faults.Count} failed, {_turns.DefaultIfEmpty().Average():0.0} turns on average, " +
            $"{_turns.Count / wall.TotalSeconds:0} per second, {used.TotalMilliseconds / count:0.00} ms of a core each";
    }

    private void Play(int seed)
    {
        var random = new LocalRandom(seed);
        var (battle, fault) = _duels.Play(random, _decks.Make(random), _decks.Make(random));
        if (fault == null) _turns.Add(battle.CurrentTurn);
        else _faults.Enqueue($"Battle {seed}: {fault}");
    }

    /// <summary>Plays one battle after another on a thread of its own.</summary>
    private sealed class Worker
    {
        private readonly Thread _thread;
        private (int Seed, long Since) _current;

        public Worker(Battles battles, Func<int?> next)
        {
            _thread = new(() =>
            {
                while (next() is { } seed)
                {
                    _current = (seed, Stopwatch.GetTimestamp());
                    battles.Play(seed);
                }
            }) { IsBackground = true };
            _thread.Start();
        }

        /// <summary>Waits for the last battle. False when one of them never ends.</summary>
        public bool Join()
        {
            while (!_thread.Join(100))
            {
                if (Stopwatch.GetElapsedTime(_current.Since) < Patience) continue;
                Console.Error.WriteLine($"Battle {_current.Seed} never ends.");
                return false;
            }
            return true;
        }
    }
}
