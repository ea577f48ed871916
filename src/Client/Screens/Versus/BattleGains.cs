using Model;

namespace Screens.Versus;

/// <summary>An amount before and after a battle.</summary>
public readonly record struct Gain(int Before, int After)
{
    public int Change => After - Before;
}

/// <summary>Victories towards the next class, or defeats towards the last one.</summary>
/// <param name="Needed">How many there have to be; 0 when there is no such class.</param>
/// <param name="Had">How many there were before the battle.</param>
/// <param name="IsNew">The battle brought one more.</param>
public sealed record Streak(int Needed, int Had, bool IsNew)
{
    public int LeftBefore => Math.Max(0, Needed - Had);
    public int LeftAfter => Math.Max(0, LeftBefore - (IsNew ? 1 : 0));
}

/// <summary>All that a battle has changed.</summary>
public sealed record BattleGains(Gain Koban)
{
    /// <summary>Land or an event's points; nothing after a battle against a person.</summary>
    public Gain? Points { get; init; }
    public string PointName { get; init; } = "石高";

    /// <summary>Nothing in an event, or when the server doesn't name it.</summary>
    public MgClass? OldClass { get; init; }
    public MgClass? NewClass { get; init; }
    public bool IsClassChanged => OldClass is not null && NewClass is not null && OldClass.id != NewClass.id;
    public bool IsPromotion => IsClassChanged && NewClass!.class_number > OldClass!.class_number;

    /// <summary>Off when the server knows nothing of the match.</summary>
    public bool IsBooked { get; init; } = true;

    public Streak? Wins { get; init; }
    public Streak? Losses { get; init; }
}
