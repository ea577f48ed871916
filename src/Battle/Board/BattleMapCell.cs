namespace Battle;

public enum CellBuff { Vision, Defence, Recover }

/// <summary>One cell: its terrain, what effects have laid over it for some turns, and the unit on it.</summary>
public sealed class BattleMapCell(CellPosition pos)
{
    private readonly List<(CellBuff Kind, int Value, int Turn)> _buffs = [];
    private TerrainType _terrain;
    private (TerrainType Type, int Turn)? _change;

    public CellPosition Pos => pos;
    public BattleCharacter? Character { get; internal set; }

    /// <summary>Turns for which no unit may enter.</summary>
    public int BanTurn { get; private set; }

    public bool CanInvation => BanTurn == 0;

    /// <summary>Setting it changes the ground itself; a terrain laid over it for some turns stays until it ends.</summary>
    public TerrainType TerrainType
    {
        get => _change?.Type ?? _terrain;
        set => _terrain = value;
    }

    public bool IsWater => TerrainType is TerrainType.RIVER or TerrainType.SEA;

    public void SetTerrainChange(TerrainType type, int turn) => _change = (type, turn);

    public TerrainEffect GetTerrainEffect()
    {
        var effect = TerrainEffect.Of(TerrainType);
        if (_buffs.Count == 0) return effect;
        return new(effect.Vision + Sum(CellBuff.Vision), effect.Defence + Sum(CellBuff.Defence), effect.Recover + Sum(CellBuff.Recover));
    }

    public void AddBuff(CellBuff kind, int value, int turn) => _buffs.Add((kind, value, turn));

    public void ClearBuff(CellBuff kind) => _buffs.RemoveAll(buff => buff.Kind == kind);

    public void SetBanTurn(int turn) => BanTurn = Math.Max(BanTurn, turn);

    internal void NextTurn()
    {
        for (var i = _buffs.Count - 1; i >= 0; i--)
        {
            var buff = _buffs[i];
            if (buff.Turn == Turns.Forever) continue;
            _buffs[i] = buff with { Turn = buff.Turn - 1 };
            if (buff.Turn == 1) _buffs.RemoveAt(i);
        }
        if (BanTurn != Turns.Forever) BanTurn = Math.Max(0, BanTurn - 1);
        if (_change is { Turn: not Turns.Forever } change) _change = change.Turn > 1 ? change with { Turn = change.Turn - 1 } : null;
    }

    private int Sum(CellBuff kind)
    {
        var sum = 0;
        foreach (var buff in _buffs)
            if (buff.Kind == kind) sum += buff.Value;
        return sum;
    }
}
