namespace Battle;

/// <summary>Numbers that a whole side has for some turns.</summary>
public sealed class SideBuffs
{
    private readonly List<(int Value, int Turn)> _buffs = [];

    public int Sum
    {
        get
        {
            var sum = 0;
            foreach (var (value, _) in _buffs) sum += value;
            return sum;
        }
    }

    public void Add(int value, int turn) => _buffs.Add((value, turn));

    public void Clear() => _buffs.Clear();

    internal void NextTurn()
    {
        for (var i = _buffs.Count - 1; i >= 0; i--)
        {
            if (_buffs[i].Turn == Turns.Forever) continue;
            if (_buffs[i].Turn > 1) _buffs[i] = _buffs[i] with { Turn = _buffs[i].Turn - 1 };
            else _buffs.RemoveAt(i);
        }
    }
}
