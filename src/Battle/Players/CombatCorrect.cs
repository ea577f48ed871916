namespace Battle;

/// <summary>What one side's unit gains or loses in a combat by its surroundings. Made anew for each combat; effects may change it.</summary>
public sealed class CombatCorrect
{
    public int AttackSupport { get; set; }
    public int AttackBusyoType { get; set; }
    public int DefenceFormation { get; set; }
    public int DefenceTerrain { get; set; }

    public int AttackTotal => AttackSupport + AttackBusyoType;
    public int DefenceTotal => DefenceFormation + DefenceTerrain;
}
