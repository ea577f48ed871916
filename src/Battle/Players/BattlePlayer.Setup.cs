using Model;

namespace Battle;

/// <summary>How a side's first units come onto the board.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>Takes up to two generals out of the deck and finds each a free cell by the leader in the own rows.</summary>
    public List<MgCardPosition> BusyoRandomSet()
    {
        var placed = new List<MgCardPosition>();
        var free = BoardGrid.Around(Taisyo!.Pos) & HomeRows & SettableCells();
        foreach (var card in Deck.GetInitialBusyo(TaisyoCard.CardNumber, Battle.LocalRandom))
        {
            var pos = Battle.LocalRandom.Pick(free);
            free -= pos;
            placed.Add(new(card, pos));
        }
        return placed;
    }

    /// <summary>Brings a general onto the board.</summary>
    internal BattleCharacter CreateBusyo(MgCard card, CellPosition pos)
    {
        var unit = new BattleCharacter(Battle, this, card, false);
        Battle.BattleMap.SetCharacter(unit, pos);
        BusyoList.Add(unit);
        return unit;
    }
}
