using Kiban;
using Model;
using Server.Master;

namespace Server.Decks;

/// <summary>What a deck must be like to be kept.</summary>
internal static class DeckRules
{
    /// <summary>The most decks that a player may have.</summary>
    public const int Slots = 12;

    private static readonly (string Rarity, int Limit)[] RarityLimits =
    [
        (Config.RARELITY_UNCOMMON, Config.UNCOMMON_LIMIT),
        (Config.RARELITY_RARE, Config.RARE_LIMIT),
        (Config.RARELITY_LEGEND, Config.LEGEND_LIMIT),
    ];

    /// <summary>The first rule that the deck breaks; none when it is a good one.</summary>
    public static string? Broken(UgDeck deck, MasterData master, IReadOnlyDictionary<string, int> owned)
    {
        var cards = deck.CardNumbers().Select(master.CardOfNumber).OfType<MgCard>().ToArray();
        var general = master.CardOfNumber(deck.mg_card_id_general);
        if (cards.Length != Config.DECK_LIMIT || deck.CardNumbers().Length != cards.Length) return "a deck has thirty cards";
        if (general is not { type: Config.CardType.BUSYO, card_level: 1 } || !cards.Contains(general)) return "a deck holds its commander";
        if (deck.mg_card_color_id == Config.COLOR_WHITE || !Config.colors.ContainsKey(deck.mg_card_color_id)) return "a deck has a colour";
        if (cards.Any(card => card.mg_card_color_id != deck.mg_card_color_id && card.mg_card_color_id != Config.COLOR_WHITE)) return "a deck has one colour, and white";
        if (RarityLimits.Any(rule => cards.Count(card => card.mg_card_rarity_id == rule.Rarity) > rule.Limit)) return "too many rare cards";
        var copies = cards.CountBy(card => card.id).ToArray();
        if (copies.Any(card => card.Value > Config.DECK_EQ_CARD_LIMIT)) return "too many copies of a card";
        if (copies.Any(card => card.Value > owned.GetValueOrDefault(card.Key))) return "not your card";
        return null;
    }
}
