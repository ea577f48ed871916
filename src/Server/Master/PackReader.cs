/*
 * Builds the packs together with their prices, pictures and lists of cards. The cards cell holds
 * words parted by blanks, and a card goes into the pack if Fits accepts it for at least one of
 * them. The cards must have their colours filled in beforehand, as Fits reads the colour's name.
 */
using Model;

namespace Server.Master;

/// <summary>Makes the packs. What a pack holds is told by colours, unit types and kinds of card.</summary>
static class PackReader
{
    private const int MonthsNew = 3;

    public static List<MgPack> Read(MasterFiles files, IReadOnlyList<MgCard> cards, DateOnly day) => [.. files.Table("packs").Select((row, index) =>
    {
        var id = MasterId.Of("pack", row["key"]);
        var price = Price.Of("pack", row["key"], row.Number("price"));
        var picture = Asset.File($"pack_{row["key"]}");
        var published = row.Date("published");
        var wanted = row["cards"].Split(' ');
        // A word that fits no card is reported, so that a misspelt one doesn't just leave the pack
        // smaller.
        foreach (var word in wanted.Where(word => !cards.Any(card => Fits(card, word))))
            row.Fault($"no card is of the kind {word}");
        // With three months, a pack published on 2025-03-15 is new up to 2025-06-14: on the 15th
        // the two dates are equal, which no longer counts. The sort number follows the order of
        // the rows.
        return new MgPack
        {
            id = id, name = row["name"], description = row["description"],
            pack_ms_asset_manager_id = picture.id, pack_ms_asset_manager = picture, ms_purchase_item_id = price.id, ms_purchase_item = price,
            publish_date_start = published,
            active_flag = true, sort = index + 1, new_flag = DateOnly.FromDateTime(Period.Start(published)) > day.AddMonths(-MonthsNew) ? 1 : 0,
            mg_pack_card = [.. cards.Where(card => wanted.Any(word => Fits(card, word))).Select(card => new MgPackCard
            {
                id = MasterId.Of("pack", $"{row["key"]}/{card.card_number}"), mg_pack_id = id, mg_card_id = card.id,
            })],
        };
    })];

    /// <summary>
    /// The word may be a colour, a type of card or a unit type. Unit types are compared only for
    /// BUSYO cards.
    /// </summary>
    private static bool Fits(MgCard card, string word) =>
        word == card.mg_card_color.name
        || Words.CardTypes.TryGetValue(word, out var type) && card.type == type
        || Words.UnitTypes.TryGetValue(word, out var unit) && card.type == Kiban.Config.CardType.BUSYO && card.warload_type == unit;
}
