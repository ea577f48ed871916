using Model;

namespace Kiban;

/// <summary>What a deck may hold: for the player who builds it and for the server that keeps it.</summary>
public static class DeckRules
{
    /// <summary>The most decks that a player may have.</summary>
    public const int Slots = 12;

    private static readonly Dictionary<string, int> RarityLimits = new()
    {
        [Config.RARITY_UNCOMMON] = Config.UNCOMMON_LIMIT,
        [Config.RARITY_RARE] = Config.RARE_LIMIT,
        [Config.RARITY_LEGEND] = Config.LEGEND_LIMIT,
    };

    /// <summary>The most cards of a rarity; common ones may fill the deck.</summary>
    public static int RarityLimit(string rarity) => RarityLimits.GetValueOrDefault(rarity, Config.DECK_LIMIT);

    /// <summary>Tells the player why a card can't join the deck; null when it may.</summary>
    /// <param name="free">Copies that are not in the deck yet.</param>
    /// <param name="general">The deck's leader, once there is one. His kind is his alone.</param>
    public static string? ValidAddDeck(MgCard card, int free, IReadOnlyCollection<MgCard> deck, MgCard? general)
    {
        var limit = RarityLimit(card.mg_card_rarity_id);
        return deck.Count >= Config.DECK_LIMIT ? "デッキの上限数に達しています"
            : deck.Count(other => other.mg_card_rarity_id == card.mg_card_rarity_id) >= limit ? $"このレアリティのカードは\n{limit}枚まで入れることができます"
            : general?.CardNumber == card.CardNumber ? "大将と同じ種類のカードは入れることができません"
            : free < 1 ? "所持カードが不足しています"
            : deck.Count(other => other.CardNumber == card.CardNumber) >= Config.DECK_EQ_CARD_LIMIT ? $"同じカードは{Config.DECK_EQ_CARD_LIMIT}枚まで入れることができます"
            : null;
    }

    /// <summary>Tells the player why a deck can't be saved; null when it may be.</summary>
    /// <param name="general">The card number of the deck's leader.</param>
    public static string? Broken(IReadOnlyCollection<MgCard> cards, string color, string general) =>
        cards.Count != Config.DECK_LIMIT ? $"デッキは{Config.DECK_LIMIT}枚で組みます\n今は{cards.Count}枚です"
        : cards.All(card => card.card_number != general) ? "デッキに大将がいません"
        : cards.Any(card => card.mg_card_color_id != color && card.mg_card_color_id != Config.COLOR_WHITE) ? "デッキに入れられるのは\n旗色と白のカードだけです"
        : cards.GroupBy(card => card.mg_card_rarity_id).FirstOrDefault(same => same.Count() > RarityLimit(same.Key)) is { } many
            ? $"{many.First().mg_card_rarity.name}のカードは{RarityLimit(many.Key)}枚までです\n今は{many.Count()}枚入っています"
        : null;

    /// <summary>The most copies of each card number that any one of the decks holds.</summary>
    public static Dictionary<string, int> Needed(IEnumerable<UgDeck> decks) => decks
        .SelectMany(deck => deck.CardNumbers().CountBy(number => number))
        .GroupBy(use => use.Key, use => use.Value)
        .ToDictionary(uses => uses.Key, uses => uses.Max());
}
