using Model;

namespace Battle;

/// <summary>Where a side's leader starts and the formation it chose.</summary>
public sealed record InitTaisyoData(CellPosition Pos, JinkeiType JinkeiType);

/// <summary>A general that stands by the leader from the start.</summary>
public sealed record MgCardPosition(MgCard Card, CellPosition Pos);

/// <summary>
/// Who decides for a side: a person, a person far away, the computer, or a list. Asked at each decision, also when there is little to choose.
/// What is decided with cards is done through the side's own operations, which refuse what the rules forbid.
/// </summary>
public interface ICommander
{
    /// <summary>The question that has just come has to be answered in this time.</summary>
    void StartTimer(double seconds)
    {
    }

    /// <summary>The time is up: the question isn't open any more. An answer given now still counts, otherwise what has been marked so far.</summary>
    void TimeUp()
    {
    }

    /// <summary>One of the cells, and a formation for the battle.</summary>
    Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells);

    /// <summary>The two generals that start by the leader are drawn from the deck by chance.</summary>
    Task<IReadOnlyList<MgCardPosition>> PlaceBusyo(BattlePlayer side) => Task.FromResult<IReadOnlyList<MgCardPosition>>(side.BusyoRandomSet());

    /// <summary>Throws cards away until five are left. Done at once when there are no more.</summary>
    Task Discard(BattlePlayer side);

    /// <summary>Marks the cards to be played in this turn with their cells, and those to be thrown away.</summary>
    Task UseHand(BattlePlayer side);

    /// <summary>Marks a counter to the stratagem now resolving, or none.</summary>
    Task UseHankei(BattlePlayer side);

    /// <summary>One of the cells; the unit's own means that it stays, none that it does nothing at all.</summary>
    Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells);

    /// <summary>The cell of one of the targets, or none.</summary>
    Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets);

    /// <summary>Marks the messengers for the combat now running.</summary>
    Task UseDenrei(BattlePlayer side);
}
