using Model;

namespace Screens.Decks;

/// <summary>A place for a deck, and what there is to be told of the deck in it.</summary>
public sealed class DeckItemData(int number, UgDeck? deck, IReadOnlyList<MgCard> cards, MgCard? general)
{
    public int Number => number;
    public UgDeck? Deck => deck;
    public MgCard? General => general;

    /// <summary>The player's land doesn't feed so many decks.</summary>
    public bool IsLock { get; init; }

    /// <summary>It holds a card that is not allowed online.</summary>
    public bool IsBanCard => cards.Any(card => card.ban_falg == 1);

    /// <summary>Generals, messengers and stratagems.</summary>
    public IReadOnlyList<int> Kinds => [.. Enumerable.Range(0, 3).Select(kind => cards.Count(card => card.type == kind))];

    /// <summary>Cards of each of the <see cref="RarityCounts.Rarities"/>.</summary>
    public IReadOnlyList<int> RarityNumbers => [.. RarityCounts.Rarities.Select(rarity => cards.Count(card => card.mg_card_rarity_id == rarity))];

    public static DeckItemData Of(Service.Services services, int number, UgDeck? deck, bool isLock = false) => deck is null
        ? new(number, null, [], null) { IsLock = isLock }
        : new(number, deck, services.UgDeck.DeckCardParse(deck), services.MgCard.GetMgCard(deck.mg_card_id_general)) { IsLock = isLock };
}
