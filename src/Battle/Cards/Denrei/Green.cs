/*
 * Messengers again, mostly declared as abilities in their constructors. MG06 and MG07 share
 * Strength, a snapshot of what one side fights with, which GiveTo writes onto another side. MG06
 * copies the foe's onto its own unit, and MG07 crosses both. MG08 has no ability and acts only in
 * its AfterCombat hook.
 */
using static Kiban.Config.CharacterType;

namespace Battle;

// 祝いの酒樽：戦闘後、兵力が全回復する
sealed class MG01 : CardEffectDenrei { public MG01() => AfterFight(CutIn.Always, units: c => [c.Me.Character]).ToUnits(units => ChangeLife(units, units[0].MaxLife)); }

// 筋兜：防御力＋２（再利用）
sealed class MG02 : Item { public MG02() => InCombat().Gain(defence: 2); }

// 長柄の号令：足軽の攻撃力と防御力＋２
sealed class MG03 : CardEffectDenrei { public MG03() => InCombat(c => c.Me.Type == ASHIGARU).Gain(attack: 2, defence: 2); }

// 使者のもてなし：相手の伝令を手札に戻す
sealed class MG04 : CardEffectDenrei
{
    /// <summary>
    /// The flag comes first and may already have cancelled the messengers to be taken, hence
    /// cancelledToo.
    /// </summary>
    public MG04() => InCombat().Set(CombatFlag.CancelDenrei, Foe).Does(_ => TakeIntoHand(Player.Foe, TakeDenrei(Player.Foe, cancelledToo: true)));
}

// 大喝一声：先攻なら相手は攻撃できない
sealed class MG05 : CardEffectDenrei { public MG05() => InCombat(c => c.Me.IsFirst).HoldBack(Foe); }

/// <summary>The action points and the power that a side fights with.</summary>
readonly record struct Strength(int Action, int MaxAction, int Power, int ActionCorrect, int AttackCorrect)
{
    /// <summary>
    /// Copies the numbers out of the side, so later changes to that side don't reach the snapshot.
    /// </summary>
    public Strength(CardInfoBattle side) : this(side.Character.Action, side.Character.MaxAction, side.Character.Power, side.ActionCorrect, side.AttackCorrect)
    {
    }

    /// <summary>Instead of its own, for the rest of the battle; corrections end with the combat.</summary>
    public Task GiveTo(CardInfoBattle side)
    {
        // The old total is kept before anything changes, to compare with the new one at the end.
        var (unit, before) = (side.Character, side.Action + side.Attack);
        side.CombatCorrect.AttackSupport = side.CombatCorrect.AttackBusyoType = 0;
        // Sets the full points first and then spends the difference, so that both maximum and
        // remainder carry over: 3 of 5 is set to 5, then 2 are used.
        unit.SetAction(MaxAction);
        unit.UseAction(MaxAction - Action);
        unit.SetPower(Power);
        // Corrections are added to, not set, so only the difference goes in: from 5 to 2 adds −3.
        side.AddAction(ActionCorrect - side.ActionCorrect);
        side.AddAttack(AttackCorrect - side.AttackCorrect);
        // An unchanged total counts as a gain here.
        return unit.Battle.Show(new CombatStatus(side, side.Action + side.Attack >= before));
    }
}

// 写し鏡：行動力と武力が相手と同じになる
sealed class MG06 : CardEffectDenrei { public MG06() => InCombat(c => CanEffect(c.Me.Character) && !c.Foe.IsDead).Does(c => new Strength(c.Foe).GiveTo(c.Me)); }

// 逆さ軍配：行動力と武力を相手と入れ替える
sealed class MG07 : CardEffectDenrei
{
    public MG07() => InCombat(c => CanEffect(c.Me.Character) && CanEffect(c.Foe.Character)).Does(async c =>
    {
        // Both snapshots must exist before either is given; otherwise the second side would get
        // back its own numbers.
        var (mine, foes) = (new Strength(c.Me), new Strength(c.Foe));
        await Battle.Together([(foes, c.Me), (mine, c.Foe)], one => one.Item1.GiveTo(one.Item2));
    });
}

// 往来手形：使った伝令を手札に戻す
sealed class MG08 : CardEffectDenrei { public override Task AfterCombat() => BringDenreiBack(); }

// 逆茂木：被害の半分を相手に返す
sealed class MG09 : CardEffectDenrei { public MG09() => InCombat().Reflect(50); }

// 印籠：伝令を捨て兵力＋３（再利用）
sealed class MG10 : Item { public MG10() => Paying(IsDenrei).Life(3); }
