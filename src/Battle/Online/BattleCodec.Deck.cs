using Kiban;
using Model;

namespace Battle;

/// <summary>A side's piles and its hand with what it means to do with each card.</summary>
internal sealed partial class BattleCodec
{
    public byte[] Deck(BattlePlayer owner) => Deck(owner.Deck.Cards, owner.Deck.Discard, owner.UseJinkei, owner.Hand.Cards.ConvertAll(card => new HandCardFormat
    {
        isUseReserve = card.IsUseReserve,
        isDiscardReseve = card.IsDiscardReserve,
        reservePos = card.ReservePos.IsOnBoard ? Format(card.ReservePos) : null,
        keiryakuTarget = card.KeiryakuTarget.ConvertAll(Format),
        type = Type(owner),
        cardInfoItems = new CardInfoItems(card.Card).Serialize(),
    }));

    /// <summary>A deck as its owner has shuffled it before the battle.</summary>
    public static byte[] Deck(List<MgCard> cards) => Deck(cards, [], false, []);

    /// <summary>Puts the deck into the order told.</summary>
    public static void ReadDeck(byte[] message, List<MgCard> cards)
    {
        var told = Record<BattleDeckFormat>(message).deck;
        Arrange(cards, told, (card, number) => card.CardNumber == number);
    }

    /// <summary>
    /// Learns what the owner means to do with its cards. Both clients know where each of them is, so nothing else may have changed.
    /// <paramref name="play"/> gets each card that is to be played, with its cells, and says whether that is allowed.
    /// </summary>
    public void ReadDeck(byte[] message, BattlePlayer owner, Func<HandCard, CellPosition[], bool>? play = null)
    {
        var format = Record<BattleDeckFormat>(message);
        var hand = Record<HandFormat>(format.hand).handList;
        if (!format.deck.SequenceEqual(owner.Deck.Cards.Select(card => card.CardNumber)) ||
            !format.discard.SequenceEqual(owner.Deck.Discard.Select(card => card.CardNumber)) ||
            !hand.Select(card => card.cardInfoItems.card).SequenceEqual(owner.Hand.Cards.Select(card => card.Card.card_number)))
            throw new InvalidDataException("Cards are not where they were.");

        owner.Hand.Clear();
        foreach (var (card, marks) in owner.Hand.Cards.Zip(hand))
            if (marks.isUseReserve && play?.Invoke(card, Cells(card.Card, marks)) == false) throw new InvalidDataException($"{card} can't be played now.");
        foreach (var (card, marks) in owner.Hand.Cards.Zip(hand)) card.IsDiscardReserve = marks.isDiscardReseve;
        owner.UseJinkei = format.useJinkei;
    }

    /// <summary>Learns which cards of its hand the owner has thrown away.</summary>
    public List<HandCard> ReadDiscard(byte[] message, BattlePlayer owner)
    {
        var format = Record<BattleDeckFormat>(message);
        var thrown = new List<HandCard>();
        foreach (var number in format.discard.Skip(owner.Deck.Discard.Count))
            thrown.Add(owner.Hand.Cards.Find(card => card.Card.CardNumber == number && !thrown.Contains(card)) ?? throw new InvalidDataException($"{number} wasn't there to be thrown away."));
        foreach (var card in thrown) owner.Hand.Discard(card);
        Arrange(owner.Hand.Cards, Record<HandFormat>(format.hand).handList, (card, told) => card.Card.card_number == told.cardInfoItems.card);
        ReadDeck(message, owner);
        return owner.Hand.Count <= BattleAdjust.HandLimit ? thrown : throw new InvalidDataException("Too many cards are kept.");
    }

    private CellPosition[] Cells(MgCard card, HandCardFormat marks) =>
        card.type == Config.CardType.BUSYO ? [Real(marks.reservePos)] : [.. marks.keiryakuTarget.Select(Real)];

    private static byte[] Deck(List<MgCard> cards, List<MgCard> discard, bool useJinkei, List<HandCardFormat> hand) => IndexedRecord.Serialize(new BattleDeckFormat
    {
        deck = cards.ConvertAll(card => card.CardNumber),
        hand = IndexedRecord.Serialize(new HandFormat { handList = hand }),
        discard = discard.ConvertAll(card => card.CardNumber),
        useJinkei = useJinkei,
    });
}
