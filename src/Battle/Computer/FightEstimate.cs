using System.Collections.Frozen;
using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>A forecast of a fight, good enough to choose by: what each side brings, and whether the other can strike back or be hurt at all.</summary>
internal readonly record struct FightEstimate(int Attack, int Defence, int EnemyAttack, int EnemyDefence, bool IsOutSide, bool CanDamage)
{
    /// <summary>Who is not to be hurt by everyone: the attackers that can.</summary>
    private static readonly FrozenDictionary<string, Func<BattleCharacter, bool>> Vulnerable = new Dictionary<string, Func<BattleCharacter, bool>>
    {
        ["GG-23"] = by => by.CharacterType != SOUHEI,
        ["GR-32"] = by => !by.IsShooter,
        ["GR-45"] = by => by.CharacterType is NINJA or SOUHEI or KOSHIMOTO or TAISYO,
        ["GU-04"] = by => by.CharacterType is KOSHIMOTO or TAISYO,
        ["GU-22"] = by => by.Battle.CurrentTime != TimeType.NIGHT,
        ["GU-28"] = _ => false,
    }.ToFrozenDictionary();

    private const string HurtsEveryone = "GR-37";

    /// <summary>The unit attacks the enemy, both where they stand now.</summary>
    public static FightEstimate Of(BattleCharacter unit, BattleCharacter enemy)
    {
        var mine = unit.Player.CalcCombatCorrect(unit, enemy);
        var theirs = enemy.Player.CalcCombatCorrect(enemy, unit);
        var own = new FightSide(unit, enemy, mine, theirs).WithCard();
        var other = new FightSide(enemy, unit, theirs, mine).WithCard();
        return new(own.Attack, own.Defence, other.Attack, other.Defence, IsOutOfReach(unit, enemy),
            CanHurt(unit, enemy) && own.Attack > Math.Max(0, theirs.DefenceTotal));
    }

    private static bool IsOutOfReach(BattleCharacter unit, BattleCharacter enemy) =>
        unit.IsShooter && !enemy.IsShooter && unit.GetDist(enemy.Pos) > 1 ||
        enemy.CharacterType == YUMISYU && unit.GetDist(enemy.Pos) == 1 ||
        enemy.CharacterType == TEPPOU && unit.Pos.X != enemy.Pos.X && unit.Pos.Y != enemy.Pos.Y;

    private static bool CanHurt(BattleCharacter unit, BattleCharacter enemy) =>
        !enemy.SkillActiveAlive || !Vulnerable.TryGetValue(enemy.CardNumber, out var by) || by(unit) || unit.CardNumber == HurtsEveryone;
}
