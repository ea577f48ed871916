/*
 * Describes missions, the categories that group them and the rewards they pay. A mission names its
 * category and reward by id and also nests both records, which start as blank objects rather than
 * null.
 */
namespace Model;

/// <summary>A task with a reward.</summary>
public sealed class MgMission : ModelBase
{
    public string mg_reward_id { get; set; } = "";
    /// <summary>
    /// Holds a MissionType as a plain int; that enum starts at CAMPAIGN = -1, so the default 0
    /// reads as TUTORIAL.
    /// </summary>
    public int mission_number { get; set; }
    public int term { get; set; }
    public string misson_date_start { get; set; } = "";
    public string misson_date_end { get; set; } = "";
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public bool active_flag { get; set; }
    public string mg_mission_category_id { get; set; } = "";
    public MgMissionCategory mg_mission_category { get; set; } = new();
    public MgReward mg_reward { get; set; } = new();
    public MsPurchaseItem? ms_purchase_item { get; set; }
    public int number { get; set; } // How often, or how many points
    public string card_number { get; set; } = "";
    public bool general_flag { get; set; }
    public string mg_card_color_id { get; set; } = "";
}

/// <summary>A group of missions.</summary>
public sealed class MgMissionCategory : ModelBase
{
    public string name { get; set; } = "";
    /// <summary>
    /// Holds a MissionCategory, whose values start at 1, so the default 0 matches none of them.
    /// </summary>
    public int sort { get; set; }
}

/// <summary>Currency, a card or a pack.</summary>
public sealed class MgReward : ModelBase
{
    public int type { get; set; }
    public string ms_purchase_item_id { get; set; } = "";
    public string mg_card_id { get; set; } = "";
    public string mg_pack_id { get; set; } = "";
}
