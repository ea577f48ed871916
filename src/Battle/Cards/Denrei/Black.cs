/*
 * Each class is the effect of one messenger card, which the registry finds by class name, MB01 for
 * MB-01, and creates anew. Constructors run before Bind, so they only register abilities; whatever
 * depends on the fight sits in a lambda that is read when the hook comes. MB07 overrides the hook
 * itself instead, and Invoke calls that after the abilities.
 */
using static Kiban.Config.CharacterType;

namespace Battle;

// 奥方の手紙：腰元なら戦闘後、武力・行動力＋２
sealed class MB01 : CardEffectDenrei
{
    public MB01() => AfterFight(CutIn.IfAny, c => c.Me.Type == KOSHIMOTO, c => [c.Me.Character]).Buff(action: 2, power: 2);
}

// 片道の使者：相手の伝令を封じ、戦闘後に倒れる
sealed class MB02 : CardEffectDenrei
{
    public MB02()
    {
        InCombat().Set(CombatFlag.CancelDenrei, Foe);
        // Carries no condition on how the fight ended, so winning doesn't spare the own unit.
        AfterFight(CutIn.IfAny, units: c => [c.Me.Character]).Kill();
    }
}

// 無常の鐘：支援・隊列・地形をなくす（再利用）
sealed class MB03 : Item { public MB03() => InCombat().Strip(Corrections.All, (_, side) => side.IsSupported || side.CombatCorrect.DefenceTerrain != 0); }

// 具足脱ぎ：防御力－５、先に攻撃する
sealed class MB04 : CardEffectDenrei { public MB04() => InCombat().Lose(defence: 5).StrikeFirst(); }

// 九死に一生：兵力１になり、被害を受けない
sealed class MB05 : CardEffectDenrei
{
    public MB05()
    {
        // Takes one point for each point above 1: a unit with 7 loses 6, one with 1 loses nothing.
        InCombatPer(c => c.Me.Life - 1).Life(-1);
        InCombat().Unhurt();
    }
}

// 飛び火：相手の隣の敵１体につき兵力－２
sealed class MB06 : CardEffectDenrei { public MB06() => InCombatPer(c => c.Foe.Character.GetSide(Side.Own).Count).Life(-2, Foe); }

// 痛み分け：両者の兵力を平均する
sealed class MB07 : CardEffectDenrei
{
    /// <summary>With an odd point between them nobody gains it, and one point apart they stay as they are.</summary>
    public override Task BeforeCombat()
    {
        var (me, foe) = Fight;
        // Division rounds down: 7 and 4 give 5, so one loses 2 and the other gains 1. With 4 and 3
        // the mean is 3, one side's own value, and the next check stops it.
        var mean = (me.Life + foe.Life) / 2;
        // Both units must be open to the messenger, or only one side of the exchange would happen.
        if (me.Life == mean || foe.Life == mean || !CanEffect(me.Character) || !CanEffect(foe.Character)) return Task.CompletedTask;
        return Battle.Together([me, foe], side => ChangeLife([side.Character], mean - side.Life));
    }
}

// 一騎討ち：どちらかが倒れるまで戦う
sealed class MB08 : CardEffectDenrei { public MB08() => InCombat(c => !c.Me.IsTaisyo && !c.Foe.IsTaisyo).Does(c => c.Combat.IsDeathMatch = true); }

// 野火：平地か森の相手の兵力－３
sealed class MB09 : CardEffectDenrei { public MB09() => InCombat(c => c.Foe.Character.Terrain is TerrainType.FLAT or TerrainType.WOODS).Life(-3, Foe); }

// 母衣：兵力－１、弓・鉄砲の被害なし（再利用）
sealed class MB10 : Item
{
    public MB10()
    {
        InCombat().Life(-1);
        // Only the protection depends on a shooter; the point of life above is the price against
        // any foe.
        InCombat(c => c.Foe.Character.IsShooter).Unhurt();
    }

    /// <summary>Also those that are closed to other messengers wear it.</summary>
    internal override bool CanEffect(BattleCharacter unit) => !unit.IsDead;
}
