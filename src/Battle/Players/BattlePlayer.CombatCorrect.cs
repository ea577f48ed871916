using static Kiban.Config.CharacterType;

namespace Battle;

/// <summary>What the surroundings give a side's unit in a combat.</summary>
public sealed partial class BattlePlayer
{
    private const int SupportValue = 2;
    private const int BusyoTypeValue = 2;
    private const int FormationValue = 1;
    private const int NavyValue = 2;

    /// <summary>The corrections of one unit against another, each on its own cell.</summary>
    public CombatCorrect CalcCombatCorrect(BattleCharacter my, BattleCharacter enemy) => Calc(my, enemy, my.Pos);

    /// <summary>The corrections in a surprise combat: formation and terrain are those of the cell they fight for.</summary>
    public CombatCorrect CalcSurpriseCombatCorrect(BattleCharacter my, BattleCharacter enemy, CellPosition combatPos) => Calc(my, enemy, combatPos);

    private CombatCorrect Calc(BattleCharacter my, BattleCharacter enemy, CellPosition pos) => new()
    {
        AttackSupport = CalcSupportCorrect(my, enemy),
        AttackBusyoType = CalcBusyoTypeCorrect(my, enemy),
        DefenceFormation = CalcFormationCorrect(pos, enemy),
        DefenceTerrain = CalcTerrainEffect(pos, my),
    };

    private int CalcSupportCorrect(BattleCharacter my, BattleCharacter enemy) =>
        enemy.CharacterType != KOSHIMOTO && !my.Flags[UnitFlag.DisableSupport] &&
        Battle.BattleMap.GetAttackSupporter(my.Pos, enemy.Pos).Count > 0
            ? SupportValue
            : 0;

    private static int CalcBusyoTypeCorrect(BattleCharacter my, BattleCharacter enemy) =>
        !my.IsTaisyo && !enemy.IsTaisyo && (my.CharacterType, enemy.CharacterType) is (ASHIGARU, KIHEI) or (KIHEI, YUMISYU) or (YUMISYU, ASHIGARU)
            ? BusyoTypeValue
            : 0;

    /// <summary>Judged by the unit that stands on the cell, which in a surprise combat is the surprised one for both sides.</summary>
    private int CalcFormationCorrect(CellPosition pos, BattleCharacter enemy) =>
        enemy.CharacterType != SOUHEI && Battle.BattleMap.GetCharacter(pos) is { } unit && !unit.Flags[UnitFlag.DisableFormation] &&
        Battle.BattleMap.GetDefenceSupporter(pos).Count > 0
            ? FormationValue
            : 0;

    private int CalcTerrainEffect(CellPosition pos, BattleCharacter unit)
    {
        var cell = Battle.BattleMap.GetCell(pos);
        return cell.GetTerrainEffect().Defence + (cell.IsWater && unit.IsSuigun ? NavyValue : 0);
    }
}
