using Battle;
using Kiban;
using Model;
using Server.Master;

namespace Bench;

/// <summary>Makes decks by chance that a player might bring to the table: more than half of their own colour, and no second level without its first.</summary>
internal sealed class RandomDecks(MasterData master)
{
    private readonly string[] _colors = [.. Config.colors.Keys.Where(color => color != Config.COLOR_WHITE)];

    private readonly Dictionary<string, int> _limits = master.Rarities.ToDictionary(rarity => rarity.id, rarity => rarity.deck_used_number);

    private readonly Dictionary<MgCard, MgCard?> _before = master.Cards.ToDictionary(card => card, card =>
        card.card_level == 1 ? null : master.Cards.Find(other => other.upgrade_card_number == card.upgrade_card_number && other.card_level == card.card_level - 1));

    /// <summary>The leader first, the others in the order in which they lie.</summary>
    public List<MgCard> Make(LocalRandom random)
    {
        var color = random.Pick(_colors);
        var own = master.Cards.FindAll(card => card.mg_card_color_id == color);
        var white = master.Cards.FindAll(card => card.mg_card_color_id == Config.COLOR_WHITE);
        List<MgCard> offered = [.. own, .. own, .. white];
        var deck = new List<MgCard>(Config.DECK_LIMIT) { random.Pick(offered.FindAll(card => card is { type: Config.CardType.BUSYO, card_level: 1 })) };
        offered.Remove(deck[0]);
        random.Shuffle(offered);
        foreach (var card in offered)
        {
            if (deck.Count == Config.DECK_LIMIT) break;
            if (_before[card] is { } before && !deck.Contains(before)) continue;
            if (deck.Count(other => other.mg_card_rarity_id == card.mg_card_rarity_id) < _limits[card.mg_card_rarity_id]) deck.Add(card);
        }
        return deck;
    }
}
