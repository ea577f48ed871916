using System.Collections.Frozen;
using Model;
using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>When the computer plays a stratagem, and at whom. One row for each card.</summary>
internal static class KeiryakuRules
{
    private static readonly FrozenDictionary<string, Func<KeiryakuSight, CellPosition[]?>> Rules = new Dictionary<string, Func<KeiryakuSight, CellPosition[]?>>
    {
        ["SB-01"] = s => s.At(s.Enemies.Find(unit => unit.Card.card_level > 1)),
        ["SB-02"] = Strongest,
        ["SB-10"] = s => s.If(s.Generals.Exists(unit => unit.CharacterType == ASHIGARU && s.OneIn(4))),
        ["SB-12"] = s => s.At(s.Own.Find(_ => s.OneIn(2))),
        ["SG-06"] = s => s.OneIn(2) ? s.At(s.Taisyo) : null,
        ["SG-12"] = s => s.Generals.Find(unit => unit.CharacterType == NINJA) is { } ninja && s.OneIn(5) ? s.At(ninja) : null,
        ["SR-02"] = Strongest,
        ["SR-03"] = s => s.If(s.Own.Count <= 4 && s.OneIn(2)),
        ["SR-07"] = Strongest,
        ["SR-09"] = s => s.If(s.Has(KIHEI) && s.OneIn(2)),
        ["SR-11"] = s => s.If(s.Generals.Exists(unit => unit.Terrain == TerrainType.WOODS && s.OneIn(4))),
        ["SR-12"] = s => s.At(s.Enemies.Find(unit => s.IsGoodGround(unit) && s.OneIn(3))),
        ["SU-01"] = s => s.At(s.AroundFoeTaisyo().Find(_ => s.OneIn(10))),
        ["SU-02"] = Strongest,
        ["SU-03"] = s => s.At(s.Enemies.Find(unit => unit.SkillActiveAlive)),
        ["SU-08"] = s => s.If(s.Has(TEPPOU) && (s.IsRaining || s.OneIn(2))),
        ["SU-11"] = s => s.At(s.Generals.Find(_ => s.OneIn(4))),
        ["SU-12"] = s => s.If(s.OneIn(3)),
        ["SW-03"] = s => s.At(s.Taisyo.IsWounded ? s.Taisyo : s.Generals.Find(unit => unit.IsWounded && s.OneIn(2))),
        ["SW-07"] = s => s.If(s.CanPay && s.OneIn(2)),
        ["SW-08"] = s => s.Generals.Find(unit => s.Advance(unit) < s.Advance(s.Taisyo)) is { } behind ? [s.Taisyo.Pos, behind.Pos] : null,
        ["SW-09"] = s => s.At(s.Own.MaxBy(s.Advance)),
        ["SW-11"] = s => s.At(s.Enemies.Find(unit => unit.Terrain == TerrainType.WOODS && s.OneIn(2))),
        ["SW-14"] = s => s.If(s.CanPay && s.OneIn(2)),
        ["SY-02"] = Strongest,
        ["SY-04"] = s => s.If(s.Taisyo.Life <= s.Taisyo.MaxLife / 2 && s.OneIn(2)),
        ["SY-06"] = s => s.OneIn(2) ? s.At(s.Taisyo) : null,
        ["SY-08"] = s => s.If(s.Has(YUMISYU) && s.OneIn(2)),
        ["SY-09"] = s => s.At(s.Foe.CharacterList.Find(unit => unit is { Terrain: TerrainType.RIVER or TerrainType.SEA, IsSuigun: false, IsTaisyo: false })),
        ["SY-10"] = s => s.Generals.Exists(unit => unit.IsWounded) && s.Generals.Find(unit => unit.CharacterType == KOSHIMOTO) is { } nurse && s.OneIn(5)
            ? s.At(nurse) : null,
    }.ToFrozenDictionary();

    /// <summary>The cells to aim at, none for a card without a target; null when the card stays in hand.</summary>
    public static CellPosition[]? Targets(MgCard card, BattlePlayer side) => Rules.GetValueOrDefault(card.CardNumber, AnyOther)(new(side, Keiryaku.Of(card)));

    /// <summary>Whether the computer ever plays it: what has no target needs no row.</summary>
    internal static bool Knows(MgCard card) => Rules.ContainsKey(card.CardNumber) || Keiryaku.Of(card).NeedTargetCount == 0;

    private static CellPosition[]? AnyOther(KeiryakuSight s) => s.If(s.Keiryaku.NeedTargetCount < 1 && s.OneIn(2));

    /// <summary>One of the stronger generals: each that outdoes the one chosen before takes its place every other time.</summary>
    private static CellPosition[]? Strongest(KeiryakuSight s)
    {
        BattleCharacter? chosen = null;
        foreach (var unit in s.EnemyGenerals)
            if (Strength(unit) > Strength(chosen) && s.OneIn(2)) chosen = unit;
        return s.At(chosen);

        static int Strength(BattleCharacter? unit) => unit == null ? -1 : unit.Power + unit.Life;
    }
}

/// <summary>What the computer looks at before it plays a stratagem, and the words in which a rule answers.</summary>
internal sealed class KeiryakuSight(BattlePlayer side, Keiryaku keiryaku)
{
    public Keiryaku Keiryaku => keiryaku;
    public BattleCharacter Taisyo => side.Taisyo!;
    public BattlePlayer Foe => side.Foe;

    /// <summary>The own units at which own stratagems may be aimed, the leader last.</summary>
    public List<BattleCharacter> Own => field ??= side.CharacterList.FindAll(unit => !unit.Flags[UnitFlag.NoKeiryakuTargetPlayer]);
    public List<BattleCharacter> Generals => field ??= Own.FindAll(unit => !unit.IsTaisyo);

    /// <summary>The enemies that it sees and can touch, their leader last.</summary>
    public List<BattleCharacter> Enemies => field ??= VisibleEnemies();
    public List<BattleCharacter> EnemyGenerals => Enemies.FindAll(unit => !unit.IsTaisyo);

    public bool CanPay => Drawbacks.CanPay(side);
    public bool IsRaining => side.Battle.IsRaining;

    public bool Has(Kiban.Config.CharacterType type) => side.CharacterList.Exists(unit => unit.CharacterType == type);

    /// <summary>How far the unit has gone towards the enemy.</summary>
    public int Advance(BattleCharacter unit) => unit.Pos.Y * side.Forward;

    /// <summary>The ground under the unit helps it, and the stratagem can take it away.</summary>
    public bool IsGoodGround(BattleCharacter unit) =>
        !keiryaku.InvalidTerrain.Contains(unit.Terrain) && side.Battle.BattleMap.GetTerrainEffect(unit.Pos) is { Defence: > 0 } or { Recover: > 0 };

    /// <summary>Nine cells; at the edge of the board some come twice.</summary>
    public List<CellPosition> AroundFoeTaisyo()
    {
        var (centre, cells) = (Foe.Taisyo!.Pos, new List<CellPosition>(9));
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++) cells.Add(new(centre.X + x * side.Forward, centre.Y + y * side.Forward));
        return cells;
    }

    public bool OneIn(int n) => side.Battle.Random.OneIn(n);

    public CellPosition[]? If(bool play) => play ? [] : null;
    public CellPosition[]? At(BattleCharacter? unit) => unit == null ? null : [unit.Pos];
    public CellPosition[]? At(CellPosition cell) => cell.IsOnBoard ? [cell] : null;

    private List<BattleCharacter> VisibleEnemies()
    {
        var seen = side.SeenEnemies();
        return Foe.CharacterList.FindAll(unit => seen[unit.Pos] && !unit.Flags[UnitFlag.NoKeiryakuTargetEnemy] && !unit.Flags[UnitFlag.NoKeiryakuEffectEnemy]);
    }
}
