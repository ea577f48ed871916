namespace Battle;

/// <summary>Something a side may not do: as long as an effect forbids it, or for some turns.</summary>
public sealed class Ban
{
    private readonly List<string> _sources = [];
    private readonly List<int> _turns = [];

    public bool IsOn => _sources.Count > 0 || _turns.Count > 0;

    public void Add(string source)
    {
        if (!_sources.Contains(source)) _sources.Add(source);
    }

    public void Remove(string source) => _sources.Remove(source);

    public void AddTurns(int turn) => _turns.Add(turn);

    public override string ToString() => string.Join(" ", _sources.Concat(_turns.Select(turn => turn.ToString())));

    internal void NextTurn()
    {
        for (var i = _turns.Count - 1; i >= 0; i--)
            if (_turns[i] != Turns.Forever && --_turns[i] < 1) _turns.RemoveAt(i);
    }
}
