using Kiban;
using Model;
using Server.Master;

namespace Server.Economy;

/// <summary>Draws the cards of a pack: first how rare each is, then which.</summary>
internal static class PackOpening
{
    private const int Cards = 5;

    private static readonly Dictionary<string, int> Chances = new()
    {
        [Config.RARITY_COMMON] = 700,
        [Config.RARITY_UNCOMMON] = 220,
        [Config.RARITY_RARE] = 65,
        [Config.RARITY_LEGEND] = 15,
    };

    public static MgCard[] Draw(MgPack pack, MasterData master, Random random)
    {
        var shelves = pack.mg_pack_card.Select(card => master.Card(card.mg_card_id)).OfType<MgCard>().ToLookup(card => card.mg_card_rarity_id);
        var chances = Chances.Where(chance => shelves.Contains(chance.Key)).ToArray();
        return [.. Enumerable.Range(0, Cards).Select(_ => random.GetItems(shelves[Rarity()].ToArray(), 1)[0])];

        string Rarity()
        {
            var ticket = random.Next(chances.Sum(chance => chance.Value));
            return chances.First(chance => (ticket -= chance.Value) < 0).Key;
        }
    }
}
