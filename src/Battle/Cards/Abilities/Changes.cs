namespace Battle;

/// <summary>What becomes of a change when one of the things that may end it happens.</summary>
public enum Ending
{
    Keep,
    /// <summary>Taken back.</summary>
    Undo,
    /// <summary>Stays as it is and is not taken back later either.</summary>
    Forget,
}

/// <summary>How long a change lasts: what becomes of it when its card's skill is switched off, when the combat is over, and when its unit dies.</summary>
public sealed record Duration(Ending SkillOff, Ending CombatOver, Ending Death)
{
    /// <summary>The numbers of a combat end with it by themselves. Who dies has still fought with them.</summary>
    public static readonly Duration Combat = new(Ending.Undo, Ending.Forget, Ending.Forget);
    /// <summary>Only while the card's unit takes part.</summary>
    public static readonly Duration Presence = new(Ending.Undo, Ending.Undo, Ending.Undo);
    /// <summary>As <see cref="Presence"/>, but outlasts the card's own unit until the combat is over.</summary>
    public static readonly Duration CombatOrSkill = new(Ending.Undo, Ending.Undo, Ending.Keep);
    /// <summary>To the end of the combat, whatever happens to the card.</summary>
    public static readonly Duration WholeCombat = new(Ending.Keep, Ending.Undo, Ending.Keep);
    public static readonly Duration ForGood = new(Ending.Forget, Ending.Forget, Ending.Forget);

    internal Ending At(Hook hook) => hook switch
    {
        Hook.DisableEffect => SkillOff,
        Hook.AttacksOver => CombatOver == Ending.Forget ? Ending.Forget : Ending.Keep,
        Hook.CombatOver => CombatOver,
        Hook.Deathrattle => Death,
        _ => Ending.Keep,
    };
}

/// <summary>What an ability has changed, with the way back.</summary>
internal sealed class Changes
{
    private readonly List<(Duration Duration, Func<Task> Undo)> _made = [];

    public void Add(Duration duration, Func<Task> undo) => _made.Add((duration, undo));

    /// <summary>Ends what ends at this moment, in the order in which it was done.</summary>
    public async Task On(Hook hook)
    {
        if (_made.Count == 0) return;
        var ended = _made.FindAll(change => change.Duration.At(hook) != Ending.Keep);
        _made.RemoveAll(ended.Contains);
        foreach (var (duration, undo) in ended)
            if (duration.At(hook) == Ending.Undo) await undo();
    }
}
