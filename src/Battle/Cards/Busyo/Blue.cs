namespace Battle;

sealed class GU09 : CardEffectBusyo { public GU09() => Has().Vision(1); }

sealed class GU10 : CardEffectBusyo { public GU10() => InCombat(c => c.Me.IsSupported).Double(Corrections.Support | Corrections.Formation); }

sealed class GU23 : CardEffectBusyo
{
    public GU23()
    {
        HoldTime(TimeType.NIGHT);
        InCombat(_ => Battle.CurrentTime == TimeType.NIGHT).Gain(attack: 2, defence: 2);
        OnDeploy(CutIn.Always);
    }
}

sealed class GU27 : CardEffectBusyo
{
    public GU27()
    {
        Has().Reflect(50);
        InCombat();
    }
}

sealed class GU34 : CardEffectBusyo { public GU34() => OnDeploy(CutIn.IfAny).Discard(Side.Own, 2); }

sealed class GU39 : CardEffectBusyo
{
    public GU39()
    {
        OnDeploy(CutIn.Always);
        Aura(() => Beside(Side.Own), Hook.AfterMove).Power(1).Action(1);
    }
}

sealed class GU41 : CardEffectBusyo { public GU41() => Has(UnitFlag.ThroughEnemy).Shown(); }
