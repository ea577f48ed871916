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
    /// Takes over the piles and the hand. The cards have to be the very ones that the side is known to have.
    /// <paramref name="play"/> gets each card that is to be played, with its cells, and says whether that is allowed.
    /// </summary>
    public void ReadDeck(byte[] message, BattlePlayer owner, Func<HandCard, CellPosition[], bool>? play = null)
    {
        var format = Record<BattleDeckFormat>(message);
        var hand = Record<HandFormat>(format.hand).handList;
        List<string> told = [.. format.deck, .. hand.Select(card => card.cardInfoItems.card), .. format.discard];
        List<MgCard> cards = [.. owner.Deck.Cards, .. owner.Hand.Cards.Select(card => card.Card), .. owner.Deck.Discard];
        Arrange(cards, told, (card, number) => card.card_number == number || card.CardNumber == number);
        owner.Deck.Cards.Clear();
        owner.Deck.Cards.AddRange(cards[..format.deck.Count]);
        owner.Hand.Replace(cards[format.deck.Count..^format.discard.Count]);
        owner.Deck.Discard.Clear();
        owner.Deck.Discard.AddRange(cards[^format.discard.Count..]);

        foreach (var (card, marks) in owner.Hand.Cards.Zip(hand))
            if (marks.isUseReserve && play?.Invoke(card, Cells(card.Card, marks)) == false) throw new InvalidDataException($"{card} can't be played now.");
        foreach (var (card, marks) in owner.Hand.Cards.Zip(hand)) card.IsDiscardReserve = marks.isDiscardReseve;
        owner.UseJinkei = format.useJinkei;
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
