/*
 * Turns the rows of the missions table into missions, each with its category and reward nested
 * inside. Read hands every row to Mission, which looks its words up in Words and in the cards by
 * name. Ids of the mission, its price and its reward come from one key made of the row's own
 * cells, so whoever changes such a cell makes another mission of it.
 */
using Model;

namespace Server.Master;

/// <summary>Makes the missions. Those of events last for the month.</summary>
sealed class MissionReader(MasterFiles files, IEnumerable<MgCard> cards)
{
    private readonly Dictionary<string, MgCard> _cards = DeckReader.ByName(cards);

    /// <summary>
    /// With no key cells the table looks neither for empty nor for repeated ones, since no single
    /// cell names a mission.
    /// </summary>
    public List<MgMission> Read(DateOnly day) => [.. files.Table("missions", keys: 0).Select(row => Mission(row, day))];

    private MgMission Mission(Row row, DateOnly day)
    {
        var key = $"{row["category"]}/{row["kind"]}/{row["target"]}/{row.Optional("colour")}{row.Optional("card")}";
        var kind = row.Word("kind", Words.MissionKinds);
        var category = row.Word("category", Words.MissionCategories);
        // Only missions of events get dates. The empty strings of the others mean no limit, as
        // Period reads them.
        var (start, end) = category == MissionCategory.EVENT ? EventReader.Month(day) : ("", "");
        var mission = new MgMission
        {
            id = MasterId.Of("mission", key), name = row["name"], description = row["name"], active_flag = true,
            mission_number = (int)kind, number = row.Number("target", 1, kind == MissionType.TUTORIAL ? Words.Lessons - 1 : int.MaxValue), misson_date_start = start, misson_date_end = end,
            mg_mission_category_id = $"{category:D}", mg_mission_category = new() { id = $"{category:D}", name = row["category"], sort = (int)category },
            general_flag = kind is MissionType.CARD_GENERAL or MissionType.CARD_GENERAL_MATCH,
            card_number = IsAboutCard(kind) ? row.Word("card", _cards).card_number : "",
            mg_card_color_id = IsAboutColour(kind) ? row.Word("colour", Words.Colors) : "",
        };
        // A reward cell that reads as a whole number is an amount of koban, anything else the name
        // of a card. A 0 therefore counts as koban and is then reported, as the least amount is 1.
        if (int.TryParse(row["reward"], out _))
        {
            var koban = row.Number("reward", 1);
            mission.ms_purchase_item = Price.Of("mission", key, koban);
            mission.mg_reward = new() { type = 1, ms_purchase_item_id = mission.ms_purchase_item.id };
        }
        else
            mission.mg_reward = new() { type = 2, mg_card_id = row.Word("reward", _cards).id };
        // Set after both branches, since each makes a reward of its own.
        mission.mg_reward_id = mission.mg_reward.id = MasterId.Of("reward", key);
        return mission;
    }

    private static bool IsAboutCard(MissionType kind) =>
        kind is MissionType.CARD_DECK or MissionType.CARD_GENERAL or MissionType.CARD_DECK_MATCH or MissionType.CARD_GENERAL_MATCH;

    /// <summary>
    /// A kind missing here keeps an empty colour, even if its row names one.
    /// </summary>
    private static bool IsAboutColour(MissionType kind) =>
        kind is MissionType.DECK_COLOR or MissionType.DECK_COLOR_ENEMY or MissionType.DECK_COLOR_MATCH or MissionType.DECK_COLOR_ENEMY_MATCH;
}
