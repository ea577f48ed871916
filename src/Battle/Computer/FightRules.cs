using System.Collections.Frozen;
using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>One unit's part in a fight that may come: power and life with the corrections of its surroundings.</summary>
internal readonly record struct FightSide(BattleCharacter Me, BattleCharacter Foe, CombatCorrect Correct, CombatCorrect FoeCorrect)
{
    public int Attack => Me.Power + Correct.AttackTotal;
    public int Defence => Me.Life + Correct.DefenceTotal;
    public int FoeAttack => Foe.Power + FoeCorrect.AttackTotal;

    public BattlePlayer Player => Me.Player;
    public Battle Battle => Me.Battle;

    /// <summary>Attack and defence with what the unit's own card adds.</summary>
    public (int Attack, int Defence) WithCard()
    {
        var (attack, defence) = Me.SkillActiveAlive && FightRules.Rules.TryGetValue(Me.CardNumber, out var rule) ? rule(this) : default;
        return (Math.Max(0, Attack + attack), Defence + defence);
    }
}

/// <summary>What the computer expects of generals whose skills change fights: more attack, more defence. An estimate, one row for each card.</summary>
internal static class FightRules
{
    public static readonly FrozenDictionary<string, Func<FightSide, (int Attack, int Defence)>> Rules = new Dictionary<string, Func<FightSide, (int Attack, int Defence)>>
    {
        ["GB-23"] = _ => (0, 1),
        ["GG-02"] = f => If(f.Me.Terrain == TerrainType.CASTLE, 3),
        ["GG-04"] = f => If(f.Me.Life > f.Foe.Life, -2),
        ["GG-05"] = f => If(f.Me.Life > f.Foe.Life, 4),
        ["GG-06"] = f => (f.Player.CharacterList.Count(unit => unit.CharacterType is KOSHIMOTO or SOUHEI), 0),
        ["GG-17"] = f => If(CardEffect.IsRare(f.Foe.Card), -2),
        ["GG-18"] = f => If(f.Player.Morale < 15, 2),
        ["GG-19"] = f => If(f.Player.Morale < 10, 3),
        ["GG-21"] = f => If(f.Battle.IsRaining, 2, 2),
        ["GG-24"] = f => (f.Me.GetSide(Side.Both).Count(unit => unit.CharacterType == SOUHEI), 0),
        ["GG-25"] = f => If(f.Me.GetSide(Side.Both).Exists(unit => unit.CardNumber is "GG-13" or "GG-14"), 1, 1),
        ["GR-13"] = f => If(f.Foe.CharacterType == ASHIGARU, 2),
        ["GR-14"] = f => If(f.Foe.CharacterType == ASHIGARU, 2),
        ["GR-15"] = _ => (0, 1),
        ["GR-18"] = f => If(f.Foe.IsTaisyo, 2),
        ["GR-19"] = f => If(f.Correct.DefenceFormation != 0, 2),
        ["GR-20"] = f => If(f.Correct.DefenceFormation != 0, 4),
        ["GR-22"] = f => (f.FoeAttack - f.Attack, 0),
        ["GR-23"] = f => If(f.Attack < f.FoeAttack, f.FoeAttack - f.Attack),
        ["GR-24"] = f => If(f.Foe.CharacterType == KIHEI, 2, 2),
        ["GU-02"] = f => (f.Attack, 0),
        ["GU-03"] = f => (f.Attack, 0),
        ["GU-06"] = _ => (0, 1),
        ["GU-07"] = _ => (0, 1),
        ["GU-23"] = f => If(f.Battle.CurrentTime == TimeType.NIGHT, 2, 2),
        ["GW-04"] = f => If(IsSupported(f.FoeCorrect), 2),
        ["GW-12"] = f => If(f.FoeAttack > f.Attack, -3),
        ["GW-13"] = f => If(!IsSupported(f.FoeCorrect), 2),
        ["GW-15"] = f => If(CardEffect.IsRare(f.Foe.Card), 2),
        ["GW-16"] = f => If(CardEffect.IsRare(f.Foe.Card), 3),
        ["GW-22"] = f => If(!IsSupported(f.Correct), 3),
        ["GW-30"] = f => If(f.FoeAttack > f.Attack, 2),
        ["GW-35"] = f => If(f.FoeAttack > f.Attack, -2),
        ["GY-09"] = f => If(f.Player.Hand.Count == BattleAdjust.HandLimit, 2),
        ["GY-14"] = f => (f.Attack * 2, 0),
        ["GY-19"] = f => If(f.Me.Life < f.Foe.Life, 2),
    }.ToFrozenDictionary();

    private static (int Attack, int Defence) If(bool holds, int attack, int defence = 0) => holds ? (attack, defence) : default;

    private static bool IsSupported(CombatCorrect correct) => correct.AttackSupport != 0 || correct.DefenceFormation != 0;
}
