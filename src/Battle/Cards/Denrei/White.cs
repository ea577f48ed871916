namespace Battle;

// 偽りの急報：相手の攻撃力－３
sealed class MW01 : CardEffectDenrei { public MW01() => InCombat().Lose(attack: 3, to: Foe); }

// 離間の文：相手の支援と隊列を無効
sealed class MW02 : CardEffectDenrei { public MW02() => InCombat(c => c.Foe.IsSupported).Strip(Corrections.Company, Foe); }

// 金創の薬：兵力が３回復する
sealed class MW03 : CardEffectDenrei { public MW03() => InCombat().Life(3); }

// 早鐘止め：以後の伝令をすべて打ち消す
sealed class MW04 : CardEffectDenrei { public MW04() => InCombat().Set(CombatFlag.CancelDenrei, Both); }

// 激励の使い：攻撃力＋２
sealed class MW05 : CardEffectDenrei { public MW05() => InCombat().Gain(attack: 2); }

// 文箱改め：戦闘後、相手は伝令をすべて捨てる
sealed class MW06 : CardEffectDenrei { public MW06() => AfterFight(CutIn.IfAny).DiscardAll(Side.Foe, IsDenrei); }
