namespace Battle;

sealed class GC02 : CardEffectBusyo { public GC02() => InCombat().Strip(Corrections.All, Foe); }

sealed class GC04 : CardEffectBusyo { public GC04() => OnTurnStart(() => Beside(Side.Own)).Life(3); }

sealed class GC06 : CardEffectBusyo { public GC06() => OnDeploy(CutIn.Always).Search(IsKeiryaku, 2); }

sealed class GC08 : CardEffectBusyo { public GC08() => InCombat().Gain(defence: 1); }

sealed class GC10 : CardEffectBusyo { public GC10() => InCombat(c => !c.Me.IsSupported).Gain(attack: 2); }

sealed class GC12 : CardEffectBusyo { public GC12() => InCombat(c => c.Foe.CombatCorrect.DefenceTerrain != 0).Strip(Corrections.Terrain, Foe); }
