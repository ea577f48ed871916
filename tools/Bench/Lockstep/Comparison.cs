using Battle;

namespace Bench;

/// <summary>Compares what two clients hold, phase by phase, as soon as both have come there.</summary>
internal sealed class Comparison
{
    private readonly Queue<List<string>>[] _ahead = [new(), new()];
    private readonly TaskCompletionSource<string> _apart = new();

    public int Count { get; private set; }

    /// <summary>Where the two have parted: the phase and the first value that differs.</summary>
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
