namespace Battle;

public enum CombatType
{
    /// <summary>A unit attacks one it sees.</summary>
    NORMAL,
    /// <summary>A unit has run into one that it didn't see.</summary>
    SURPRISE,
}

/// <summary>One combat of two units at a time, from the corrections to the losses.</summary>
public sealed class Combat(Battle battle)
{
    public CombatType CombatType { get; private set; }
    /// <summary>The cell for which a surprise combat is fought.</summary>
    public CellPosition Pos { get; private set; } = CellPosition.None;

    public BattlePlayer? FirstPlayer { get; private set; }
    public BattlePlayer? SecondPlayer { get; private set; }

    /// <summary>
    /// Fights it out between the unit whose turn it is and another. In a normal combat the acting side strikes first,
    /// in a surprise the surprised one. Returns when the combat is over; the dead are still on the board.
    /// </summary>
    public Task BattleStart(CombatType type, BattleCharacter acting, BattleCharacter other)
    {
        CombatType = type;
        Pos = other.Pos;
        (FirstPlayer, SecondPlayer) = type == CombatType.NORMAL ? (acting.Player, other.Player) : (other.Player, acting.Player);
        battle.Log($"{acting} - {other}");
        return Task.CompletedTask;
    }
}
