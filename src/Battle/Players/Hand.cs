using Model;

namespace Battle;

/// <summary>A side's hand, the leftmost card first.</summary>
public sealed class Hand(BattlePlayer player)
{
    public List<HandCard> Cards { get; } = [];
    public int Count => Cards.Count;

    public void Add(IEnumerable<MgCard> cards)
    {
        foreach (var card in cards) Cards.Add(new(card));
    }

    /// <summary>Takes a card out of the hand; where it goes is the caller's business.</summary>
    public MgCard Use(HandCard card)
    {
        Cards.Remove(card);
        return card.Card;
    }

    public void Discard(HandCard card)
    {
        if (Cards.Remove(card)) player.Deck.Discard.Add(card.Card);
    }

    /// <summary>Settles the marks: what is to be played leaves the hand, what is to be thrown away is. The last card goes first.</summary>
    public void UseReserveCard()
    {
        for (var i = Cards.Count - 1; i >= 0; i--)
        {
            if (Cards[i].IsUseReserve) Cards.RemoveAt(i);
            else if (Cards[i].IsDiscardReserve) Discard(Cards[i]);
        }
    }

    public void Clear()
    {
        foreach (var card in Cards) card.Clear();
    }
}
