namespace Battle;

public enum UnitBuff
{
    Action, Power, Life, Vision, AttackNumber,
    /// <summary>Percent of an attack's damage that goes back to the attacker.</summary>
    Reflection,
}

public enum CellBuff { Vision, Defence, Recover }

public enum SideBuff
{
    /// <summary>How far all its units see.</summary>
    Vision,
    /// <summary>Cards drawn at a turn's start.</summary>
    Draw,
}

/// <summary>The numbers that effects add to those of a unit, a cell or a side for some turns, marked with their source where it takes them back.</summary>
internal sealed class Buffs<TKind> where TKind : struct, Enum
{
    private readonly List<Entry> _entries = [];

    public int Sum(TKind kind)
    {
        var sum = 0;
        foreach (var entry in _entries)
            if (entry.Is(kind)) sum += entry.Value;
        return sum;
    }

    /// <summary>The largest value, never below 0.</summary>
    public int Strongest(TKind kind)
    {
        var best = 0;
        foreach (var entry in _entries)
            if (entry.Is(kind) && entry.Value > best) best = entry.Value;
        return best;
    }

    public void Add(TKind kind, int value, int turn, string? source = null) => _entries.Add(new(kind, value, turn, source));

    /// <summary>Takes the first buff of this source.</summary>
    public bool Remove(TKind kind, string source)
    {
        var index = _entries.FindIndex(entry => entry.Is(kind) && entry.Source == source);
        if (index < 0) return false;
        _entries.RemoveAt(index);
        return true;
    }

    public void Clear(TKind kind) => _entries.RemoveAll(entry => entry.Is(kind));

    /// <summary>Takes all but those of one kind that were given for some turns.</summary>
    public void ClearAllButTimed(TKind kind) => _entries.RemoveAll(entry => !entry.Is(kind) || entry.Turn >= Turns.Forever);

    /// <summary>One turn passes; <paramref name="ended"/> hears of each buff that runs out, the latest first.</summary>
    public void NextTurn(Action<TKind, int>? ended = null)
    {
        for (var i = _entries.Count - 1; i >= 0; i--)
        {
            var entry = _entries[i];
            if (entry.Turn == Turns.Forever) continue;
            _entries[i] = entry with { Turn = entry.Turn - 1 };
            if (entry.Turn != 1) continue;
            _entries.RemoveAt(i);
            ended?.Invoke(entry.Kind, entry.Value);
        }
    }

    public override string ToString() => string.Join(" ", _entries.Select(entry => $"{entry.Kind}{entry.Value:+0;-0}:{entry.Turn}:{entry.Source}"));

    private readonly record struct Entry(TKind Kind, int Value, int Turn, string? Source)
    {
        public bool Is(TKind kind) => EqualityComparer<TKind>.Default.Equals(Kind, kind);
    }
}
