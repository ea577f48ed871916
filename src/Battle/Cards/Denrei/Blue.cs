/*
 * These messengers are built from abilities that their constructors register. What stands under
 * InCombat happens when the messenger acts before the combat, while AfterFight waits for the
 * outcome and can therefore ask who is dead. Those derived from Item also return to the hand at
 * the turn's end if their unit survived.
 */
using static Kiban.Config.CharacterType;

namespace Battle;

// 密書の写し：相手が伝令を使えば被害なし
sealed class MU01 : CardEffectDenrei { public MU01() => InCombat(c => c.Foe.IsUseDenrei).Unhurt(); }

// 救いの早駕籠：倒れた自軍の武将を手札に戻す
sealed class MU02 : CardEffectDenrei
{
    /// <summary>
    /// The unit is looked up again through Fight when the ability runs, because the constructor has
    /// no fight yet.
    /// </summary>
    public MU02() => AfterFight(CutIn.Always, c => c.Me.IsDead && !c.Me.IsTaisyo && c.Me.Character.ToGrave).Does(() => ComeBack(Fight.Me.Character));
}

// 勘気の書状：相手の昇格を無効にする
sealed class MU03 : CardEffectDenrei { public MU03() => At(Hook.BeforeCombat, CutIn.Always, () => [Fight.Foe.Character]).LevelDown(); }

// 早合：鉄砲の攻撃回数＋１
sealed class MU04 : CardEffectDenrei { public MU04() => InCombat(c => c.Me.Type == TEPPOU).Attacks(1); }

// 拝領の太刀：攻撃力＋２（再利用）
sealed class MU05 : Item { public MU05() => InCombat().Gain(attack: 2); }

// 総崩れの報：相手が倒れれば手札をすべて捨てさせる
sealed class MU06 : CardEffectDenrei { public MU06() => AfterFight(CutIn.Always, c => c.Foe.IsDead).DiscardAll(Side.Foe); }

// 若武者の意地：昇格武将から被害を受けない
sealed class MU07 : CardEffectDenrei { public MU07() => InCombat(c => c.Foe.Card.card_level > 1).Unhurt(); }

// 勝鬨の先触れ：攻撃ごとに敵軍の士気－２
sealed class MU08 : CardEffectDenrei
{
    public MU08()
    {
        InCombat().Does(c => c.Me.MoraleAttack += 2);
        // Comes on top of the morale lost per attack: a foe that falls costs its side 2 more.
        AfterFight(CutIn.Always, c => c.Foe.IsDead).Morale(Side.Foe, -2);
    }
}

// 和議の使者：戦闘を中止する
sealed class MU09 : CardEffectDenrei { public MU09() => InCombat().CallOff(); }

// 南蛮胴：手札の武将を捨て防御力＋４（再利用）
sealed class MU10 : Item { public MU10() => Paying(IsBusyo).Gain(defence: 4); }
