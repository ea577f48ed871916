using Model;
using static Kiban.Config;

namespace Battle;

/// <summary>What a stratagem is aimed at: so many units of a side, or cells when no side is meant.</summary>
public sealed record Keiryaku(int NeedTargetCount, Side? Whose = null, CharacterType? TargetType = null)
{
    public static readonly Keiryaku Nothing = new(0);
    public static readonly Keiryaku Unit = new(1, Side.Both);
    public static readonly Keiryaku Cell = new(1);

    /// <summary>Ground that can't be chosen.</summary>
    public IReadOnlyList<TerrainType> InvalidTerrain { get; init; } = [];

    public bool IsAimedAtUnits => Whose != null;

    /// <summary>As the card itself tells.</summary>
    public static Keiryaku Of(MgCard card) => CardEffectRegistry.Create<CardEffectKeiryaku>(card)?.Aim ?? Nothing;

    /// <summary>The cells that a side may choose as targets now.</summary>
    public BoardGrid Targets(BattlePlayer side)
    {
        var map = side.Battle.BattleMap;
        var cells = BoardGrid.Empty;
        if (NeedTargetCount == 0) return cells;
        if (!IsAimedAtUnits) return BoardGrid.Where(pos => !InvalidTerrain.Contains(map.GetTerrainType(pos)));
        if (Whose != Side.Foe)
            foreach (var unit in side.CharacterList)
                if (IsType(unit) && !unit.Flags[UnitFlag.NoKeiryakuTargetPlayer]) cells |= unit.Pos;
        if (Whose != Side.Own)
            foreach (var pos in side.KnownEnemies())
                if (map.GetCharacter(pos) is { } unit && IsType(unit) && !unit.Flags[UnitFlag.NoKeiryakuTargetEnemy]) cells |= pos;
        return cells;
    }

    /// <summary>Whether it is meant for such a unit when this side plays it.</summary>
    public bool IsFor(BattleCharacter unit, BattlePlayer side) => IsType(unit) && (Whose is null or Side.Both || unit.Player == side == (Whose == Side.Own));

    private bool IsType(BattleCharacter unit) => TargetType == null || unit.CharacterType == TargetType;
}
