namespace Battle;

sealed class MG04 : CardEffectDenrei
{
    public MG04() => InCombat().Set(CombatFlag.CancelDenrei, Foe).Does(_ => TakeIntoHand(Player.Foe, TakeDenrei(Player.Foe, cancelledToo: true)));
}

sealed class MG08 : CardEffectDenrei { public MG08() => AfterFight(CutIn.IfAny).Does(() => TakeIntoHand(Player, TakeDenrei(Player)), () => !Denrei.HandReturn); }
