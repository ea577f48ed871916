namespace Battle;

sealed class MB04 : CardEffectDenrei { public MB04() => InCombat().Lose(defence: 5).StrikeFirst(); }
