namespace Battle;

/// <summary>The messengers of one combat in the order in which they resolve.</summary>
internal static class DenreiQueue
{
    /// <summary>
    /// Takes the chosen messengers out of both hands. The cards' own order decides, then who strikes first, then the place in the hand from the right.
    /// </summary>
    public static List<ReserveCard> Create(CardInfoBattle first, CardInfoBattle second) =>
        [.. Take(first).Concat(Take(second)).OrderBy(denrei => denrei.Card.mg_card_orderly1?.action_order)];

    private static List<ReserveCard> Take(CardInfoBattle side)
    {
        var cards = side.Player.GetReserveDenrei();
        side.IsUseDenrei = cards.Count > 0;
        return cards.ConvertAll(card => new ReserveCard(side.Player, card));
    }
}
