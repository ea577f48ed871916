using Battle;
using Kiban;
using Model;
using Server.Master;

namespace Bench;

/// <summary>Makes decks by chance that a player might bring to the table.</summary>
internal sealed class RandomDecks(MasterData master)
{
    private readonly Dictionary<string, List<MgCard>> _pools = Config.colors.Keys.Where(color => color != Config.COLOR_WHITE)
        .ToDictionary(color => color, color => master.Cards.FindAll(card => card.mg_card_color_id == color || card.mg_card_color_id == Config.COLOR_WHITE));

    private readonly Dictionary<string, int> _limits = master.Rarities.ToDictionary(rarity => rarity.id, rarity => rarity.deck_used_number);

    /// <summary>The leader first, the others in the order in which they lie.</summary>
    public List<MgCard> Make(LocalRandom random)
    {
        var pool = _pools[random.Pick([.. _pools.Keys])];
        var taisyo = random.Pick(pool.FindAll(card => card is { type: Config.CardType.BUSYO, card_level: 1 }));
        List<MgCard> offered = [.. Enumerable.Repeat(pool, Config.DECK_EQ_CARD_LIMIT).SelectMany(cards => cards)];
        offered.Remove(taisyo);
        random.Shuffle(offered);
        var deck = new List<MgCard>(Config.DECK_LIMIT) { taisyo };
        foreach (var card in offered)
        {
            if (deck.Count == Config.DECK_LIMIT) break;
            if (deck.Count(other => other.mg_card_rarity_id == card.mg_card_rarity_id) < _limits[card.mg_card_rarity_id]) deck.Add(card);
        }
        return deck;
    }
}
