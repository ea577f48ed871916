namespace Battle;

public enum UnitBuff
{
    Action, Power, Life, Vision, AttackNumber,
    /// <summary>Percent of an attack's damage that goes back to the attacker.</summary>
    Reflection,
}

/// <summary>The numbers that effects add to a unit's own for some turns, each marked with its source.</summary>
internal sealed class UnitBuffs
{
    private readonly List<Entry> _entries = [];

    public int Sum(UnitBuff kind)
    {
        var sum = 0;
        foreach (var entry in _entries)
            if (entry.Kind == kind) sum += entry.Value;
        return sum;
    }

    /// <summary>The largest value, never below 0.</summary>
    public int Strongest(UnitBuff kind)
    {
        var best = 0;
        foreach (var entry in _entries)
            if (entry.Kind == kind && entry.Value > best) best = entry.Value;
        return best;
    }

    public void Add(UnitBuff kind, int value, int turn, string? source) => _entries.Add(new(kind, value, turn, source));

    /// <summary>Takes the first buff of this source.</summary>
    public bool Remove(UnitBuff kind, string source)
    {
        var index = _entries.FindIndex(entry => entry.Kind == kind && entry.Source == source);
        if (index < 0) return false;
        _entries.RemoveAt(index);
        return true;
    }

    public void Clear(UnitBuff kind) => _entries.RemoveAll(entry => entry.Kind == kind);

    /// <summary>One turn passes; <paramref name="ended"/> hears of each buff that runs out, the latest first.</summary>
    public void NextTurn(Action<UnitBuff, int> ended)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            var entry = _entries[i];
            if (entry.Turn == Turns.Forever) continue;
            _entries[i] = entry with { Turn = entry.Turn - 1 };
            if (entry.Turn != 1) continue;
            _entries.RemoveAt(i);
            ended(entry.Kind, entry.Value);
        }
    }

    /// <summary>A change of rank ends all but the extra attacks that were given for some turns.</summary>
    public void ClearForRank() => _entries.RemoveAll(entry => entry is not { Kind: UnitBuff.AttackNumber, Turn: < Turns.Forever });

    public override string ToString() => string.Join(" ", _entries.Select(entry => $"{entry.Kind}{entry.Value:+0;-0}:{entry.Turn}:{entry.Source}"));

    private readonly record struct Entry(UnitBuff Kind, int Value, int Turn, string? Source);
}
