namespace Battle;

/// <summary>How long things last.</summary>
public static class Turns
{
    /// <summary>To the end of the battle.</summary>
    public const int Forever = 99;
}
