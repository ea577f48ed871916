namespace Battle;

/// <summary>One cell: its terrain, what effects have laid over it for some turns, and the unit on it.</summary>
public sealed class BattleMapCell(CellPosition pos)
{
    private readonly Buffs<CellBuff> _buffs = new();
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
        return new(effect.Vision + _buffs.Sum(CellBuff.Vision), effect.Defence + _buffs.Sum(CellBuff.Defence), effect.Recover + _buffs.Sum(CellBuff.Recover));
    }

    public void AddBuff(CellBuff kind, int value, int turn) => _buffs.Add(kind, value, turn);

    public void ClearBuff(CellBuff kind) => _buffs.Clear(kind);

    public void SetBanTurn(int turn) => BanTurn = Math.Max(BanTurn, turn);

    internal void NextTurn()
    {
        _buffs.NextTurn();
        if (BanTurn != Turns.Forever) BanTurn = Math.Max(0, BanTurn - 1);
        if (_change is { Turn: not Turns.Forever } change) _change = change.Turn > 1 ? change with { Turn = change.Turn - 1 } : null;
    }
}
