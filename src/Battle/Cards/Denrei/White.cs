namespace Battle;

sealed class MW04 : CardEffectDenrei { public MW04() => InCombat().Set(CombatFlag.CancelDenrei, Both); }
