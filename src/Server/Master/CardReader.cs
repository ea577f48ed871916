/*
 * Turns the rows of the general, stratagem and messenger tables into one list of cards. Read takes
 * the tables in a fixed order; General, Stratagem and Messenger each call Card for what the kinds
 * share and then attach the record of their own kind. A number that names no colour or is used
 * twice becomes a fault in the list of MasterFiles and reading goes on, so one run can tell
 * several faults. Ids are hashed from the card number, so they do not depend on a row's place.
 */
using Kiban;
using Model;

namespace Server.Master;

/// <summary>Makes the card records from the three kinds of card rows.</summary>
sealed class CardReader(MasterFiles files, IEnumerable<MgCardRarity> rarities)
{
    private const string Illustrator = "五陣絵所";

    private static readonly string[] GeneralFiles = ["white", "blue", "red", "green", "black", "yellow", "colourless"];

    /// <summary>
    /// Sort counts from 1 in the order of Config.colors. Cards of one colour share one instance, so
    /// a change made through one card shows on the others.
    /// </summary>
    private static readonly Dictionary<string, MgCardColor> Colors = Config.colors
        .Select((color, sort) => new MgCardColor { id = color.Key, name = color.Value, sort = sort + 1 })
        .ToDictionary(color => color.id);

    // Cards tell their rarity without its prices, which would make the list of all cards a third longer.
    private readonly Dictionary<string, MgCardRarity> _rarities = rarities.ToDictionary(rarity => rarity.id, rarity => new MgCardRarity
    {
        id = rarity.id, name = rarity.name, rarity = rarity.rarity, sort = rarity.sort, deck_used_number = rarity.deck_used_number,
    });

    public List<MgCard> Read()
    {
        // This order becomes the order of MasterData.Cards. Filling the list also runs the lazy
        // queries to their end, so the faults of the rows are known before the numbers are
        // compared.
        List<MgCard> cards =
        [
            .. GeneralFiles.SelectMany(file => files.Table($"generals/{file}")).Select(General),
            .. files.Table("stratagems").Select(Stratagem),
            .. files.Table("messengers").Select(Messenger),
        ];
        // A repeated number would make the lookups by id and number in MasterData throw. With the
        // fault already in the list, MasterFiles.Read reports it instead of that exception.
        foreach (var number in cards.CountBy(card => card.card_number).Where(number => number.Value > 1))
            files.Faults.Add(number.Key, "this number occurs more than once");
        return cards;
    }

    private MgCard General(Row row)
    {
        var card = Card(row, Config.CardType.BUSYO);
        // Traits are words with spaces between them, so the two flags below match whole words and
        // not parts of them.
        var traits = row.Optional("traits").Split(' ');
        card.card_level = row.Number("level");
        card.sex = row.Word("sex", Words.Sexes);
        card.warload_type = row.Word("type", Words.UnitTypes);
        card.warload_action = row.Number("action");
        card.warload_power = row.Number("power");
        card.warload_life = row.Number("life");
        card.suigun_flag = traits.Contains("水軍") ? 1 : 0;
        card.christian_flag = traits.Contains("切支丹") ? 1 : 0;
        // The number follows from the name alone, so both levels of a general get the same one.
        // The mask keeps the lowest 31 bits, so the cast from long neither overflows nor turns
        // negative.
        card.upgrade_card_number = (int)(MasterId.Number("line", card.name) & int.MaxValue);
        // The id is set on the card and on its skill in one assignment, so that the link and its
        // target agree.
        card.mg_card_warload1 = new()
        {
            id = card.mg_card_warload_id_01 = MasterId.Of("skill", card.card_number),
            name = row["skill"], description = row["text"], description_simple = row["short"], effect_priority = row.Number("order"),
        };
        return card;
    }

    private MgCard Stratagem(Row row)
    {
        var card = Card(row, Config.CardType.KEIRYAKU);
        card.mg_card_tactics1 = new()
        {
            id = card.mg_card_tactics_id_01 = MasterId.Of("stratagem", card.card_number),
            description = row["text"], description_simple = row["short"], action_order = row.Number("order"),
        };
        return card;
    }

    private MgCard Messenger(Row row)
    {
        var card = Card(row, Config.CardType.DENREI);
        card.mg_card_orderly1 = new()
        {
            id = card.mg_card_orderly_id_01 = MasterId.Of("messenger", card.card_number),
            description = row["text"], description_simple = row["short"],
            action_order = row.Number("order"), action_cost = row.Number("cost"),
        };
        return card;
    }

    /// <summary>
    /// Level 1 stands for stratagems and messengers; General overwrites it from its row.
    /// </summary>
    private MgCard Card(Row row, int type)
    {
        var number = row["number"];
        // The second sign is the colour letter: GW-01 gives W. The length is tested first because
        // a shorter number has no such sign.
        if (number.Length < 2 || !Words.ColorLetters.TryGetValue(number[1], out var color))
        {
            row.Fault("the number names no colour");
            // White only lets the card be finished, as the colour lookup below needs a known id.
            // The fault still keeps the data from being handed out.
            color = Config.COLOR_WHITE;
        }
        var rarity = row.Word("rarity", Words.Rarities);
        var card = new MgCard
        {
            id = MasterId.Of("card", number),
            card_number = number, type = type, card_level = 1,
            name = row["name"], name_furigana = row["reading"], name_illustrator = Illustrator, profile = row["profile"],
            mg_card_color_id = color, mg_card_color = Colors[color],
            mg_card_rarity_id = rarity, mg_card_rarity = _rarities[rarity],
            ban_falg = row.Word("online", Words.Bans),
            card_ms_asset_manager = Picture(number, "card"),
            card_viewer_ms_asset_manager = Picture(number, "viewer"),
            card_name_ms_asset_manager = Picture(number, "name"),
            effect_name_ms_asset_manager = Picture(number, "effect"),
            card_icon_ms_asset_manager = Picture(number, "icon"),
            card_character_ms_asset_manager = Picture(number, "character"),
            card_cutin_ms_asset_manager = Picture(number, "cutin"),
            card_cutin_enemy_ms_asset_manager = Picture(number, "cutin_enemy"),
        };
        card.card_ms_asset_manager_id = card.card_ms_asset_manager.id;
        card.card_viewer_ms_asset_manager_id = card.card_viewer_ms_asset_manager.id;
        card.card_name_ms_asset_manager_id = card.card_name_ms_asset_manager.id;
        card.effect_name_ms_asset_manager_id = card.effect_name_ms_asset_manager.id;
        card.card_icon_ms_asset_manager_id = card.card_icon_ms_asset_manager.id;
        card.card_character_ms_asset_manager_id = card.card_character_ms_asset_manager.id;
        card.card_cutin_ms_asset_manager_id = card.card_cutin_ms_asset_manager.id;
        card.card_cutin_enemy_ms_asset_manager_id = card.card_cutin_enemy_ms_asset_manager.id;
        return card;
    }

    /// <summary>
    /// GW-01 with the use "card" becomes the picture GW-01_card.
    /// </summary>
    private static MsAssetManager Picture(string number, string use) => Asset.Picture($"{number}_{use}");
}
