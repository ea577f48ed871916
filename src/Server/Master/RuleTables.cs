/*
 * Builds rarities, classes, ability ranks, weather ratios, formation values and notices, each from
 * its table. Words turns cells into ids and numbers, and what doesn't fit is collected as a fault
 * while the building goes on. The methods don't need each other's results, but Notices and
 * NoticePictures must make their ids from the same cells, or a notice loses its picture.
 */
using Kiban;
using Model;

namespace Server.Master;

/// <summary>Makes the small tables that rules and economy read.</summary>
sealed class RuleTables(MasterFiles files)
{
    private const int LandPictures = 4; // of fields, town and castle each

    public List<MgCardRarity> Rarities()
    {
        List<MgCardRarity> rarities = [.. files.Table("rarities").Select(Rarity)];
        // The order of the rows matters because Rarity numbers them by position: with レア before
        // アンコモン, レア would become rarity 2. A missing, extra or swapped row breaks the equality and
        // is reported.
        files.Faults.Check(rarities.Select(rarity => rarity.id).SequenceEqual(Words.RarityNames.Values), "rarities.tsv", "the four rarities must rise from コモン to レジェンド");
        return rarities;
    }

    private static MgCardRarity Rarity(Row row, int index)
    {
        // The kinds "buy" and "sell" keep the two prices apart, though both have the rarity's name
        // as their key.
        var buy = Price.Of("buy", row["name"], row.Number("buy"));
        var sell = Price.Of("sell", row["name"], row.Number("sell"));
        // The price ids are parsed to long here, while other tables keep them as text. An id that
        // is no whole number within that range would throw instead of adding a fault.
        return new MgCardRarity
        {
            id = row.Word("name", Words.RarityNames), name = row["name"], rarity = index + 1, sort = index + 1,
            deck_used_number = row.Number("deck_limit"),
            card_buy_ms_purchase_item_id = long.Parse(buy.id), card_buy_ms_purchase_item = buy,
            card_sell_ms_purchase_item_id = long.Parse(sell.id), card_sell_ms_purchase_item = sell,
        };
    }

    /// <summary>
    /// The id joins battle and number, so both battles can have a class of the same number.
    /// </summary>
    public List<MgClass> Classes() => [.. files.Table("classes", keys: 2).Select(row => new MgClass
    {
        id = MasterId.Of("class", $"{row["battle"]}/{row["number"]}"), name = row["name"],
        battle_type = row.Word("battle", Words.Battles), class_number = row.Number("number"),
        class_point = row.Number("points"), win = row.Number("wins"), lose = row.Number("losses"),
    })];

    public List<MgAbilityRank> AbilityRanks() => [.. files.Table("ranks", keys: 2).Select(row =>
    {
        // Ability and rank together name the row. The same key serves the rank and its price, told
        // apart by the kinds "rank" and "price/rank".
        var key = $"{row["ability"]}/{row["rank"]}";
        var price = Price.Of("rank", key, row.Number("price"));
        return new MgAbilityRank
        {
            id = MasterId.Of("rank", key), type = row.Word("ability", Words.Abilities), rank = row.Number("rank"), name = row["name"],
            value = row.Number("value"), bg_number = row.Number("picture", 1, LandPictures), ms_purchase_item_id = price.id, ms_purchase_item = price,
        };
    })];

    /// <summary>The weather tables by their names in the file.</summary>
    public Dictionary<string, List<MgWeatherRatio>> Weather() => files.Table("weather", keys: 2).Select(row => (Table: row["table"], Ratio: new MgWeatherRatio
    {
        id = MasterId.Of("weather", $"{row["table"]}/{row["now"]}"), mg_weather_id = row["table"],
        type = row.Word("now", Words.Weather), sunny = row.Number("sunny"), cloudy = row.Number("cloudy"), rainy = row.Number("rainy"),
        thunderstorm = row.Number("thunderstorm"), fog = row.Number("fog"), initial = row.Has("start") ? 1 : 0,
    })).GroupBy(row => row.Table, row => row.Ratio).ToDictionary(table => table.Key, table => table.ToList());

    /// <summary>
    /// Puts the values of the first four formations of Config.jinkei into one record, in the order
    /// of that list and not of the table.
    /// </summary>
    public MgAdjust Adjust()
    {
        var values = files.Table("formations").ToDictionary(row => row["formation"], row => row.Number("value"));
        // Reports each formation without a row. The building goes on all the same, and Value then
        // gives 0 for it.
        foreach (var name in Config.jinkei)
            files.Faults.Check(values.ContainsKey(name), "formations.tsv", $"{name} is missing");
        int Value(int formation) => values.GetValueOrDefault(Config.jinkei[formation]);
        return new() { id = MasterId.Of("adjust", ""), jinkei_val_0 = Value(0), jinkei_val_1 = Value(1), jinkei_val_2 = Value(2), jinkei_val_3 = Value(3) };
    }

    /// <summary>Which picture a notice shows, by its id.</summary>
    public Dictionary<string, string> NoticePictures() => files.Table("notices", keys: 3).Where(row => row.Optional("picture") != "")
        .ToDictionary(row => MasterId.Of("notice", row["published"] + row["subject"]), row => row["picture"]);

    /// <summary>
    /// Newest first: dates written as yyyy-MM-dd sort as text just as they do in time. A backslash
    /// followed by n in the body becomes a real line break, because a row of the table can't span
    /// lines.
    /// </summary>
    public List<MpInfo> Notices() => [.. files.Table("notices", keys: 3).Select(row => new MpInfo
    {
        id = MasterId.Of("notice", row["published"] + row["subject"]), subject = row["subject"], body = row["body"].Replace("\\n", "\n"),
        publish_date_start = row.Date("published"),
        mp_info_category_id = MasterId.Of("notice", row["category"]),
        mp_info_category = new() { id = MasterId.Of("notice", row["category"]), name = row["category"] },
    }).OrderByDescending(notice => notice.publish_date_start)];
}
