namespace Battle;

/// <summary>The board: 25 cells and the numbered units on them.</summary>
public sealed partial class BattleMap
{
    private readonly Battle _battle;
    private readonly BattleMapCell[] _cells = new BattleMapCell[CellPosition.Size * CellPosition.Size];

    public BattleMap(Battle battle)
    {
        _battle = battle;
        foreach (var pos in BoardGrid.All) _cells[pos.Index] = new(pos);
    }

    /// <summary>The units by number, in the order in which they came; none once a unit has left. Numbers aren't used again.</summary>
    public List<BattleCharacter?> Characters { get; } = [];

    public ReadOnlySpan<BattleMapCell> Cells => _cells;

    /// <summary>The stage's 25 terrains, row by row.</summary>
    public void SetTerrain(IReadOnlyList<TerrainType> terrain)
    {
        foreach (var cell in _cells) cell.TerrainType = terrain[(cell.Pos.Y - 1) * CellPosition.Size + cell.Pos.X - 1];
    }

    public BattleMapCell GetCell(CellPosition pos) => _cells[pos.Index];
    public BattleCharacter? GetCharacter(CellPosition pos) => _cells[pos.Index].Character;
    public bool HasCharacter(CellPosition pos) => _cells[pos.Index].Character != null;
    public TerrainType GetTerrainType(CellPosition pos) => _cells[pos.Index].TerrainType;
    public TerrainEffect GetTerrainEffect(CellPosition pos) => _cells[pos.Index].GetTerrainEffect();

    public BattleCharacter? GetCharacter(int number) => number >= 0 && number < Characters.Count ? Characters[number] : null;

    /// <summary>Every unit on the board, both sides and the leaders, in the order that both clients share.</summary>
    public List<BattleCharacter> GetAllCharacter()
    {
        var all = new List<BattleCharacter>(12);
        foreach (var cell in _cells)
            if (cell.Character != null) all.Add(cell.Character);
        return all;
    }

    /// <summary>Brings a new unit onto the board and numbers it, if it has no number yet. False when the cell is taken.</summary>
    public bool SetCharacter(BattleCharacter unit, CellPosition pos)
    {
        if (HasCharacter(pos)) return false;
        Put(unit, pos);
        if (unit.CharacterNum < 0) Enlist(unit);
        return true;
    }

    /// <summary>Gives a unit its number before it has a cell: both clients count alike, whoever is placed first.</summary>
    internal void Enlist(BattleCharacter unit)
    {
        unit.CharacterNum = Characters.Count;
        Characters.Add(unit);
    }

    /// <summary>Nothing happens when the target is taken, or no unit stands at the start.</summary>
    public void MoveCharacter(CellPosition from, CellPosition to)
    {
        if (GetCharacter(from) is not { } unit || HasCharacter(to)) return;
        _cells[from.Index].Character = null;
        Put(unit, to);
    }

    /// <summary>Two units change places.</summary>
    public void ChangeCharacter(int number1, int number2)
    {
        if (GetCharacter(number1) is not { } one || GetCharacter(number2) is not { } two) return;
        var pos = one.Pos;
        Put(one, two.Pos);
        Put(two, pos);
    }

    public void DestroyCharacter(BattleCharacter unit)
    {
        if (GetCharacter(unit.CharacterNum) != unit) return;
        _cells[unit.Pos.Index].Character = null;
        Characters[unit.CharacterNum] = null;
    }

    /// <summary>To be called after units have changed cells: the effects of all units hear of it.</summary>
    public Task MoveCommit() => _battle.Effects.AfterMoveBusyoSkill();

    /// <summary>The units orthogonally next to a cell, as seen from a side.</summary>
    public List<BattleCharacter> GetSide(BattlePlayer side, CellPosition basePos, Side whose)
    {
        var units = new List<BattleCharacter>(4);
        foreach (var pos in BoardGrid.Beside(basePos))
            if (GetCharacter(pos) is { } unit && (whose == Side.Both || unit.Player == side == (whose == Side.Own))) units.Add(unit);
        return units;
    }

    internal void NextTurn()
    {
        foreach (var cell in _cells) cell.NextTurn();
    }

    private void Put(BattleCharacter unit, CellPosition pos)
    {
        _cells[pos.Index].Character = unit;
        unit.Pos = pos;
    }
}
