namespace Battle;

sealed class GB21 : CardEffectBusyo { public GB21() => At(Hook.BeforeCombat, CutIn.IfAny).Discard(Side.Both, 1, IsKeiryaku); }

sealed class GB44 : CardEffectBusyo
{
    public GB44()
    {
        Has(UnitFlag.CantControl).Shown();
        InCombat().BanDenrei(duration: Duration.WholeCombat);
    }
}
