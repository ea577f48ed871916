namespace Model;

/// <summary>An event with points of its own.</summary>
public sealed class MgCampaign : ModelBase
{
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public int match_type { get; set; } // A CampaignType
    public string campaign_date_start { get; set; } = "";
    public string campaign_date_end { get; set; } = "";
    public int win_point { get; set; }
    public int draw_point { get; set; }
    public int lose_point { get; set; }
    public string mission_date_end { get; set; } = "";
    public string banner { get; set; } = ""; // File name of the banner picture
    public string banner_original { get; set; } = "";
    public string point_name { get; set; } = "";
}

/// <summary>
/// Which opponents an event offers: those of an invasion, its own, or those of a story, one after the other.
/// The values of <see cref="MgCampaign.match_type"/>.
/// </summary>
public enum CampaignType { INVASION, OWN, STORY }
