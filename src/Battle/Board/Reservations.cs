using Kiban;

namespace Battle;

/// <summary>The generals that the sides have put down in this turn, unseen by each other, and who gets which cell.</summary>
public sealed class Reservations(Battle battle)
{
    /// <summary>The new units of each side, in board order.</summary>
    public List<ReservedBusyo>[] Busyo { get; } = [[], []];

    /// <summary>Those who found their cell taken.</summary>
    public List<ReservedBusyo> Beaten { get; } = [];

    /// <summary>The new ranks in the order in which they are given: each side's leader first, then row by row from the bottom.</summary>
    public List<ReservedBusyo> RankUps { get; } = [];

    /// <summary>
    /// Settles what both hands have marked. A cell that holds a unit after all takes no new one, and of two generals only one comes;
    /// the others' cards are thrown away.
    /// </summary>
    public void Decide()
    {
        RankUps.Clear();
        Beaten.Clear();
        foreach (var side in battle.Sides)
        {
            Busyo[side.Index].Clear();
            RankUps.AddRange(Wanted(side).Where(busyo => busyo.Card.card_level > 1 && battle.BattleMap.GetCharacter(busyo.Pos)?.Player == side)
                .OrderBy(busyo => battle.BattleMap.GetCharacter(busyo.Pos)!.IsTaisyo ? 0 : 1)
                .ThenByDescending(busyo => busyo.Pos.Y).ThenBy(busyo => busyo.Pos.X));
        }
        var first = Wanted(battle.Sides[0]).Where(busyo => busyo.Card.card_level <= 1).ToDictionary(busyo => busyo.Pos);
        var second = Wanted(battle.Sides[1]).Where(busyo => busyo.Card.card_level <= 1).ToDictionary(busyo => busyo.Pos);
        foreach (var pos in BoardGrid.All)
        {
            first.TryGetValue(pos, out var one);
            second.TryGetValue(pos, out var other);
            if (battle.BattleMap.HasCharacter(pos)) Lose(one, other);
            else if (one != null && other != null)
            {
                var firstWins = battle.BusyoOrder.FirstWins(one.Card, other.Card);
                Win(firstWins ? one : other);
                Lose(firstWins ? other : one);
            }
            else Win(one ?? other);
        }
    }

    private static IEnumerable<ReservedBusyo> Wanted(BattlePlayer side) => side.Hand.Cards
        .Where(card => card.IsUseReserve && card.Card.type == Config.CardType.BUSYO)
        .Select(card => new ReservedBusyo(card.ReservePos, card.Card, side));

    private void Win(ReservedBusyo? busyo)
    {
        if (busyo != null) Busyo[busyo.Player.Index].Add(busyo);
    }

    private void Lose(params ReadOnlySpan<ReservedBusyo?> busyo)
    {
        foreach (var one in busyo)
        {
            if (one == null) continue;
            one.Player.Deck.Discard.Add(one.Card);
            Beaten.Add(one);
        }
    }
}
