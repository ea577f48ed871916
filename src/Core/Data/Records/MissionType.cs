namespace Model;

/// <summary>What a mission asks for: the values of <see cref="MgMission.mission_number"/>.</summary>
public enum MissionType
{
    CAMPAIGN = -1,
    TUTORIAL,
    ONLINE_RANK,
    ONLINE_WIN,
    INVASION_WIN,
    TOTAL_WIN,
    SCORE,
    CARD_DECK,
    CARD_GENERAL,
    DECK_COLOR,
    DECK_COLOR_ENEMY,
    MATCH,
    CARD_DECK_MATCH,
    CARD_GENERAL_MATCH,
    DECK_COLOR_MATCH,
    DECK_COLOR_ENEMY_MATCH,
}

/// <summary>How long missions last: the values of <see cref="MgMissionCategory.sort"/>.</summary>
public enum MissionCategory { DAILY = 1, WEEKLY, STANDING, EVENT }
