using static Kiban.Config.CharacterType;

namespace Battle;

// 果たし状：攻撃力の低い方を倒す
sealed class MR01 : CardEffectDenrei { public MR01() => InCombat(c => c.BothLive && !c.Foe.IsTaisyo).Fall((_, side) => side.Attack < side.Foe.Attack); }

// 朱塗りの槍：攻撃力と防御力＋１（再利用）
sealed class MR02 : Item { public MR02() => InCombat().Gain(attack: 1, defence: 1); }

// 兜割り：相手の防御補正を無効
sealed class MR03 : CardEffectDenrei { public MR03() => InCombat().StripDefence(Foe); }

// 決死の名乗り：攻撃力＋４、戦闘後に倒れる
sealed class MR04 : CardEffectDenrei
{
    public MR04()
    {
        InCombat().Gain(attack: 4);
        AfterFight(CutIn.IfAny, units: c => [c.Me.Character]).Kill();
    }
}

// 孤軍の誓い：支援も隊列もなければ攻撃・防御＋２
sealed class MR05 : CardEffectDenrei { public MR05() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2, defence: 2); }

// 駆け入りの合図：騎馬の攻撃力＋２、先に攻撃する
sealed class MR06 : CardEffectDenrei { public MR06() => InCombat(c => c.Me.Type == KIHEI).Gain(attack: 2).StrikeFirst(); }

// 疾きこと風：攻撃力は行動力と同じになる
sealed class MR07 : CardEffectDenrei
{
    /// <summary>Also makes up for what an attack has lost below 0.</summary>
    public MR07() => InCombatPer(c => c.Me.Action - c.Me.Character.Power - c.Me.AttackCorrect).Gain(attack: 1);
}

// 夜道の案内人：夜なら被害を受けない
sealed class MR08 : CardEffectDenrei { public MR08() => InCombat(_ => IsNight).Unhurt(); }

// 竹束：射程を無視、弓・鉄砲の被害なし
sealed class MR09 : CardEffectDenrei
{
    public MR09()
    {
        InCombat().StrikeAnywhere();
        InCombat(c => c.Foe.Character.IsShooter).Unhurt();
    }
}

// 村正：兵力－２、先に攻撃（再利用）
sealed class MR10 : Item { public MR10() => InCombat().Life(-2).StrikeFirst(); }
