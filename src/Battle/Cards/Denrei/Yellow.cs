using static Kiban.Config.CharacterType;

namespace Battle;

// 大太刀：攻撃力＋３、後攻になる（再利用）
sealed class MY01 : Item { public MY01() => InCombat().Gain(attack: 3).YieldFirst(); }

// 先陣の下知：先に攻撃する
sealed class MY02 : CardEffectDenrei { public MY02() => InCombat().StrikeFirst(); }

// 後詰めの到着：兵力が５回復する
sealed class MY03 : CardEffectDenrei { public MY03() => InCombat().Life(5); }

// 道連れの火薬：倒れた時、相手の兵力－４
sealed class MY04 : CardEffectDenrei { public MY04() => AfterFight(CutIn.IfAny, c => c.Me.IsDead, c => [c.Foe.Character]).Life(-4); }

// 使者の横取り：相手の伝令を奪って使う
sealed class MY05 : CardEffectDenrei { public MY05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }

// 鏑矢：弓の攻撃力＋２、相手の防御補正なし
sealed class MY06 : CardEffectDenrei { public MY06() => InCombat(c => c.Me.Type == YUMISYU).Gain(attack: 2).StripDefence(Foe); }

// 梅干し：兵力が１回復する（再利用）
sealed class MY07 : Item { public MY07() => InCombat().Life(1); }

// 待ち伏せの知らせ：相手の伝令を封じ、後攻になる
sealed class MY08 : CardEffectDenrei
{
    /// <summary>Who sends it strikes second, also with a unit that is closed to messengers.</summary>
    public MY08() => InCombat().Set(CombatFlag.CancelDenrei, Foe).Does(c => c.Me.IsFirst ? c.Combat.ChangeFirstAttack() : Task.CompletedTask);
}

// 寝返りの誘い：戦闘後、敵武将が寝返ることがある
sealed class MY09 : CardEffectDenrei
{
    /// <summary>For the rest of the battle, if chance will have it.</summary>
    public MY09() => AfterFight(CutIn.Always, c => HasRoom && !c.Foe.IsTaisyo && c.Foe.Character.Player != Player && CanEffect(c.Foe.Character) && Battle.Random.OneIn(2))
        .Does(() => Fight.Foe.Character.Betrayal(Turns.Forever));
}

// 焙烙火矢：計略を捨て相手の兵力－２（再利用）
sealed class MY10 : Item { public MY10() => Paying(IsKeiryaku).Life(-2, Foe); }
