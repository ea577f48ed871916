namespace Battle;

sealed class MY05 : CardEffectDenrei { public MY05() => At(Hook.BeforeCombat, CutIn.Always).Does(StealDenrei); }
