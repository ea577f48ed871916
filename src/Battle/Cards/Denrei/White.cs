namespace Battle;

sealed class MW01 : CardEffectDenrei { public MW01() => InCombat().Lose(attack: 3, to: Foe); }

sealed class MW02 : CardEffectDenrei { public MW02() => InCombat(c => c.Foe.IsSupported).Strip(Corrections.Company, Foe); }

sealed class MW03 : CardEffectDenrei { public MW03() => InCombat().Life(3); }

sealed class MW04 : CardEffectDenrei { public MW04() => InCombat().Set(CombatFlag.CancelDenrei, Both); }

sealed class MW05 : CardEffectDenrei { public MW05() => InCombat().Gain(attack: 2); }

sealed class MW06 : CardEffectDenrei { public MW06() => AfterFight(CutIn.IfAny).DiscardAll(Side.Foe, IsDenrei); }
