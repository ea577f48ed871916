using Model;
using Server.Master;

namespace Server.Missions;

/// <summary>What each kind of mission asks for.</summary>
internal static class MissionRules
{
    private static readonly Dictionary<MissionType, Func<MgMission, Battle, bool>> Counted = new()
    {
        [MissionType.ONLINE_WIN] = (_, battle) => battle is { Won: true, Online: true },
        [MissionType.INVASION_WIN] = (_, battle) => battle is { Won: true, Online: false },
        [MissionType.TOTAL_WIN] = (_, battle) => battle.Won,
        [MissionType.CARD_DECK] = (mission, battle) => battle.Won && HasCard(mission, battle),
        [MissionType.CARD_GENERAL] = (mission, battle) => battle.Won && HasGeneral(mission, battle),
        [MissionType.DECK_COLOR] = (mission, battle) => battle.Won && HasColor(mission, battle.Deck),
        [MissionType.DECK_COLOR_ENEMY] = (mission, battle) => battle.Won && HasColor(mission, battle.EnemyDeck),
        [MissionType.MATCH] = (_, _) => true,
        [MissionType.CARD_DECK_MATCH] = HasCard,
        [MissionType.CARD_GENERAL_MATCH] = HasGeneral,
        [MissionType.DECK_COLOR_MATCH] = (mission, battle) => HasColor(mission, battle.Deck),
        [MissionType.DECK_COLOR_ENEMY_MATCH] = (mission, battle) => HasColor(mission, battle.EnemyDeck),
    };

    /// <summary>Whether the battle brings the mission one step further.</summary>
    public static bool Counts(MgMission mission, Battle battle) =>
        Counted.TryGetValue((MissionType)mission.mission_number, out var counts) && counts(mission, battle);

    /// <summary>From when to when a mission that is given out now counts, and all of its category with it.</summary>
    public static (DateTime Start, DateTime End) Span(MgMission mission, DateTime now) => (MissionCategory)mission.mg_mission_category.sort switch
    {
        MissionCategory.DAILY => (now.Date, now.Date.AddDays(1)),
        MissionCategory.WEEKLY => (Monday(now), Monday(now).AddDays(7)),
        MissionCategory.EVENT => (now.Date, Period.End(mission.misson_date_end)),
        _ => (now.Date, DateTime.MaxValue),
    };

    private static DateTime Monday(DateTime now) => now.Date.AddDays(-(((int)now.DayOfWeek + 6) % 7));

    private static bool HasCard(MgMission mission, Battle battle) => battle.Deck?.CardNumbers().Contains(mission.card_number) == true;

    private static bool HasGeneral(MgMission mission, Battle battle) => battle.Deck?.mg_card_id_general == mission.card_number;

    private static bool HasColor(MgMission mission, UgDeck? deck) => deck?.mg_card_color_id == mission.mg_card_color_id;
}
