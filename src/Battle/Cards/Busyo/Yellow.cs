namespace Battle;

sealed class GY04 : CardEffectBusyo { public GY04() => Aura(() => Units(Side.Own), Hook.Execution, Hook.AfterBusyoExeSkill).Vision(2).Growing(); }

sealed class GY14 : CardEffectBusyo
{
    public GY14()
    {
        Has().Attacks(2);
        InCombat();
    }
}

sealed class GY22 : CardEffectBusyo
{
    public GY22()
    {
        InCombat().Unhurt();
        AfterFight(CutIn.Always, c => !c.Me.IsDead, c => [c.Me.Character]).Life(-2);
    }
}

sealed class GY28 : CardEffectBusyo
{
    public GY28() => InCombat().Set(CombatFlag.DisableAttackBuff, Both).Set(CombatFlag.DisableActionBuff, Both);
}
