using Model;
using static Kiban.Config;

namespace Battle;

/// <summary>What a stratagem is aimed at: so many units or cells of a kind. Those not listed need no target.</summary>
public sealed record Keiryaku(int NeedTargetCount, EffectTarget Target, CharacterType? TargetType = null, params TerrainType[] InvalidTerrain)
{
    private static readonly Keiryaku None = new(0, EffectTarget.None);
    private static readonly Keiryaku AnyUnit = new(1, EffectTarget.TARGET_03);
    private static readonly Keiryaku AnyCell = new(1, EffectTarget.TARGET_07);

    private static readonly Dictionary<string, Keiryaku> Table = new()
    {
        ["SB-01"] = AnyUnit,
        ["SB-02"] = AnyUnit,
        ["SB-12"] = AnyUnit,
        ["SG-06"] = AnyCell,
        ["SG-12"] = new(1, EffectTarget.TARGET_01, CharacterType.NINJA),
        ["SR-02"] = AnyUnit,
        ["SR-07"] = AnyUnit,
        ["SR-12"] = new(1, EffectTarget.TARGET_07, null, TerrainType.RIVER, TerrainType.SEA),
        ["SU-01"] = AnyCell,
        ["SU-02"] = AnyUnit,
        ["SU-03"] = AnyUnit,
        ["SU-11"] = AnyUnit,
        ["SW-03"] = AnyUnit,
        ["SW-08"] = new(2, EffectTarget.TARGET_01),
        ["SW-09"] = AnyUnit,
        ["SW-11"] = AnyCell,
        ["SY-02"] = new(1, EffectTarget.TARGET_02),
        ["SY-06"] = AnyCell,
        ["SY-09"] = AnyUnit,
        ["SY-10"] = new(1, EffectTarget.TARGET_01, CharacterType.KOSHIMOTO),
    };

    public static Keiryaku Of(MgCard card) => Table.GetValueOrDefault(card.CardNumber, None);

    public bool IsAimedAtUnits => Target is EffectTarget.TARGET_01 or EffectTarget.TARGET_02 or EffectTarget.TARGET_03;

    /// <summary>The cells that a side may choose as targets now.</summary>
    public BoardGrid Targets(BattlePlayer side)
    {
        var map = side.Battle.BattleMap;
        if (Target == EffectTarget.TARGET_07) return BoardGrid.Where(pos => !InvalidTerrain.Contains(map.GetTerrainType(pos)));
        var cells = BoardGrid.Empty;
        if (Target is EffectTarget.TARGET_01 or EffectTarget.TARGET_03)
            foreach (var unit in side.CharacterList)
                if (IsType(unit) && !unit.Flags[UnitFlag.NoKeiryakuTargetPlayer]) cells |= unit.Pos;
        if (Target is EffectTarget.TARGET_02 or EffectTarget.TARGET_03)
            foreach (var pos in side.KnownEnemies())
                if (map.GetCharacter(pos) is { } unit && IsType(unit) && !unit.Flags[UnitFlag.NoKeiryakuTargetEnemy]) cells |= pos;
        return cells;
    }

    /// <summary>Whether it is meant for such a unit when this side plays it.</summary>
    public bool IsFor(BattleCharacter unit, BattlePlayer side) => IsType(unit) && Target switch
    {
        EffectTarget.TARGET_01 => unit.Player == side,
        EffectTarget.TARGET_02 => unit.Player != side,
        _ => true,
    };

    private bool IsType(BattleCharacter unit) => TargetType == null || unit.CharacterType == TargetType;
}
