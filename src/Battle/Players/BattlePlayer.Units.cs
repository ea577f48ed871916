using Model;

namespace Battle;

/// <summary>How a side's units come onto the board, leave it, and grow older.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>Takes up to two generals out of the deck and finds each a free cell by the leader in the own rows.</summary>
    public List<MgCardPosition> BusyoRandomSet()
    {
        var placed = new List<MgCardPosition>();
        var near = CellsByTaisyo();
        foreach (var card in Deck.GetInitialBusyo(TaisyoCard.CardNumber, Battle.LocalRandom))
        {
            var pos = Battle.LocalRandom.Pick(near);
            near.RemoveAll(cell => cell == pos);
            placed.Add(new(card, pos));
        }
        return placed;
    }

    /// <summary>The free home cells of the leader's column and its neighbours. A column off the board counts as the one at the edge.</summary>
    private List<CellPosition> CellsByTaisyo()
    {
        var free = SettableCells();
        var cells = new List<CellPosition>();
        foreach (var home in HomeRows)
            if (home.X == Taisyo!.Pos.X) cells.AddRange([new(home.X - 1, home.Y), home, new(home.X + 1, home.Y)]);
        cells.RemoveAll(cell => !free[cell]);
        return cells;
    }

    /// <summary>Brings a general onto the board.</summary>
    internal BattleCharacter CreateBusyo(MgCard card, CellPosition pos)
    {
        var unit = new BattleCharacter(Battle, this, card, false);
        Battle.BattleMap.SetCharacter(unit, pos);
        BusyoList.Add(unit);
        return unit;
    }

    /// <summary>A dead general leaves the board, its card goes to its owner's discard pile. A dead leader stays where it fell.</summary>
    public void DeadCharacter(BattleCharacter unit)
    {
        if (unit.IsDead && !unit.IsTaisyo && Remove(unit) && unit.ToGrave) unit.Owner.Deck.Discard.Add(unit.Card);
    }

    /// <summary>Takes a general off the board. False when it has left before.</summary>
    internal bool Remove(BattleCharacter unit)
    {
        Battle.BattleMap.DestroyCharacter(unit);
        return BusyoList.Remove(unit);
    }

    /// <summary>What the side itself has for some turns ages at the time advance, after its units.</summary>
    internal void NextTurn()
    {
        Buffs.NextTurn();
        BanDenrei.NextTurn();
        BanHankeiTurn = Math.Max(0, BanHankeiTurn - 1);
        BanTurnStartDrawTurn = Math.Max(0, BanTurnStartDrawTurn - 1);
    }
}
