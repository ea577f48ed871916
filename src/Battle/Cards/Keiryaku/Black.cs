namespace Battle;

/// <summary>The stratagem changes no numbers.</summary>
sealed class SB11 : CardEffectHankei
{
    public override Task Execution()
    {
        Countered.CanEffectAction = Countered.CanEffectPower = Countered.CanEffectLife = false;
        return Task.CompletedTask;
    }
}
