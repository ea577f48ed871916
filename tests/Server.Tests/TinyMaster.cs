using Kiban;
using Model;
using Server.Master;

namespace Server.Tests;

/// <summary>The smallest game that can be played: one colour with sixteen kinds of cards.</summary>
internal static class TinyMaster
{
    public const string Campaign = "800";
    public const string FirstStage = "801", SecondStage = "802";
    public const string Invader = "700";
    public const string Legend = "GU-16";

    public static MasterData Create() => new()
    {
        Cards = [.. Enumerable.Range(1, 16).Select(Card)],
        Rarities =
        [
            Rarity(Config.RARITY_COMMON, "コモン", 1, buy: 155, sell: 10),
            Rarity(Config.RARITY_LEGEND, "レジェンド", 4, buy: 800, sell: 200),
        ],
        Stages = [new() { id = "1", name = "平原", online = true }, new() { id = "2", name = "森" }],
        Classes =
        [
            new() { id = "10", battle_type = 0, class_number = 1, class_point = 150 }, new() { id = "11", battle_type = 0, class_number = 2, class_point = 500 },
            new() { id = "20", battle_type = 1, class_number = 1, win = 2, lose = 99 }, new() { id = "21", battle_type = 1, class_number = 2, win = 9, lose = 1 },
        ],
        AbilityRanks =
        [
            .. Rank(Config.AbilityType.CITY, 0, 10), .. Rank(Config.AbilityType.VILLAGE, 2, 3), .. Rank(Config.AbilityType.CASTLE, 0, 0),
        ],
        Packs = [Pack("50", active: true), Pack("51", active: false)],
        Missions =
        [
            Mission("60", MissionType.TUTORIAL, 1, category: 3, koban: 30),
            Mission("61", MissionType.INVASION_WIN, 1, category: 1, koban: 40),
            Mission("62", MissionType.INVASION_WIN, 2, category: 2, card: "16"),
            Mission("63", MissionType.CAMPAIGN, 10, category: 4, koban: 70),
            Mission("64", MissionType.CARD_GENERAL, 1, category: 3, koban: 10, about: "GU-01"),
            Mission("65", MissionType.SCORE, 200, category: 3, koban: 20),
        ],
        Scenarios = [],
        Notices = [new() { id = "90", subject = "開戦", body = "本日より", publish_date_start = "2026-01-01" }],
        Adjust = new() { jinkei_val_0 = 3, jinkei_val_1 = 2, jinkei_val_2 = 8, jinkei_val_3 = 4 },
        Weather = new() { ["invasion"] = [new() { type = 0, sunny = 100, initial = 1 }], ["online"] = [new() { type = 0, sunny = 100, initial = 1 }] },
        Campaign = new() { id = Campaign, match_type = 2, win_point = 10, lose_point = 1 },
        CampaignStages = [Computer("801", 2), Computer("802", 3)],
        Starters = new() { [Config.COLOR_BLUE] = Deck(0, 1) },
        StartingKoban = 1000,
        ComputerPlayers = [Computer("", 1)],
        ComputerDecks = [Deck(long.Parse(Invader), 1), Deck(long.Parse(Invader), 2), Deck(long.Parse(Invader), 3)],
    };

    public static string CardNumber(int number) => $"GU-{number:00}";

    /// <summary>Two each of the first fifteen cards, led by the first.</summary>
    private static UgDeck Deck(long owner, int number) => new()
    {
        ug_root_id = owner,
        number = number,
        name = "初陣",
        mg_card_ids = JsonHelper.ToJsonArray(Enumerable.Range(0, 30).Select(card => CardNumber(card / 2 + 1))),
        mg_card_id_general = "GU-01",
        mg_card_color_id = Config.COLOR_BLUE,
    };

    private static InvasionResult Computer(string stage, int deck) => new()
    {
        up_root = new() { name = "乱波" },
        ug_root = new() { id = Invader, ug_deck = Deck(long.Parse(Invader), deck), ug_battle_invasion = new() { mg_class_id = "10", class_point = 50 } },
        mg_campaign_progress_id = stage,
    };

    private static MgCard Card(int number) => new()
    {
        id = $"{number}",
        card_number = CardNumber(number),
        name = $"武将{number}",
        card_level = 1,
        mg_card_color_id = Config.COLOR_BLUE,
        mg_card_rarity_id = number == 16 ? Config.RARITY_LEGEND : Config.RARITY_COMMON,
    };

    private static MgCardRarity Rarity(string id, string name, int sort, int buy, int sell) => new()
    {
        id = id,
        name = name,
        sort = sort,
        card_buy_ms_purchase_item = new() { point = buy },
        card_sell_ms_purchase_item = new() { point = sell },
    };

    private static IEnumerable<MgAbilityRank> Rank(Config.AbilityType type, params int[] values) =>
        values.Select((value, rank) => new MgAbilityRank { type = type, rank = rank, value = value, ms_purchase_item = new() { point = 300 } });

    private static MgPack Pack(string id, bool active) => new()
    {
        id = id,
        name = "青の陣",
        active_flag = active,
        ms_purchase_item = new() { point = 200 },
        mg_pack_card = [.. Enumerable.Range(1, 16).Select(card => new MgPackCard { mg_card_id = $"{card}" })],
    };

    private static MgMission Mission(string id, MissionType type, int number, int category, int koban = 0, string card = "", string about = "") => new()
    {
        id = id,
        mission_number = (int)type,
        number = number,
        active_flag = true,
        card_number = about,
        mg_mission_category_id = $"7{category}",
        mg_mission_category = new() { id = $"7{category}", sort = category },
        mg_reward = new() { mg_card_id = card },
        ms_purchase_item = new() { point = koban },
    };
}
