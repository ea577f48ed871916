/*
 * Records how far a player has come in missions and events. A log row follows one mission, a
 * progress row gathers counts for a whole mission category, and the two campaign rows hold an
 * event's points and its results per stage. Rows refer to their player, mission or event by id.
 */
namespace Model;

/// <summary>How one mission stands.</summary>
public sealed class UgMissionLog : ModelBase
{
    /// <summary>
    /// These three are the values of status, kept as int constants because status is a plain int; a
    /// new row starts as Open.
    /// </summary>
    public const int Open = 0;
    public const int Achieved = 1;
    public const int Received = 2;

    [Index(4)] public string ug_root_id { get; set; } = "";
    [Index(5)] public string mg_mission_id { get; set; } = "";
    [Index(6)] public int status { get; set; } // open, achieved, or its reward received
    [Index(7)] public string date { get; set; } = "";
    [Index(8)] public string limit_date { get; set; } = "";
    [Index(9)] public int progress_count { get; set; }
    /// <summary>
    /// Starts as a blank mission, so being non-null doesn't show that the mission named by
    /// mg_mission_id was filled in.
    /// </summary>
    public MgMission mg_mission { get; set; } = new();
}

/// <summary>What a player has done within one category of missions.</summary>
public sealed class UgMissionProgress : ModelBase
{
    [Index(4)] public string ug_root_id { get; set; } = "";
    [Index(5)] public string mg_mission_category_id { get; set; } = "";
    [Index(6)] public int online_win { get; set; }
    [Index(7)] public int invasion_win { get; set; }
    [Index(8)] public int online_rank { get; set; }
    [Index(9)] public int invasion_rank { get; set; }
    [Index(10)] public string date { get; set; } = "";
    public MgMissionCategory mg_mission_category { get; set; } = new();
}

/// <summary>A player's points in an event.</summary>
public sealed class UgCampaign : ModelBase
{
    public string ug_root_id { get; set; } = "";
    public string mg_campaign_id { get; set; } = "";
    public int point { get; set; }
}

/// <summary>Results against one stage of an event.</summary>
public sealed class UgCampaignProgress : ModelBase
{
    public string ug_root_id { get; set; } = "";
    public string mg_campaign_id { get; set; } = "";
    public string mg_campaign_progress_id { get; set; } = "";
    /// <summary>
    /// Draws have a count of their own, so battles fought are the sum of all three.
    /// </summary>
    public int win_count { get; set; }
    public int lose_count { get; set; }
    public int draw_count { get; set; }
}
