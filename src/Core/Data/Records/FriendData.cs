namespace Model;

/// <summary>A friend, or someone who may become one.</summary>
public sealed class FriendData
{
    public string ug_root_id { get; set; } = "";
    public string view_id { get; set; } = ""; // The ID that players show and type
    public string name { get; set; } = "";
    public string favorite { get; set; } = ""; // Card number of the favourite general
    public string invasion_rank_id { get; set; } = ""; // Class id
    public string online_rank_id { get; set; } = ""; // Class id
    public string last_login { get; set; } = "";
    public Kiban.Config.OnlineStatus online_status { get; set; }
    public bool favorite_flag { get; set; }
}
