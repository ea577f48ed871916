namespace Model;

/// <summary>An account. All but the extension is kept in the player's own file.</summary>
public sealed class UpRoot : ModelBase
{
    [Index(4)] public string player_account_id { get; set; } = "";
    [Index(5)] public string name { get; set; } = "";
    [Index(6)] public int purchase_point { get; set; } // Currency that was bought
    [Index(7)] public int free_point { get; set; } // Currency that was earned
    [Index(8)] public string ug_root_id { get; set; } = "";
    [Index(9)] public bool cpu_flag { get; set; }
    [Index(10)] public bool ban_flag { get; set; }
    [Index(11)] public UgRoot ug_root { get; set; } = new();
    [Index(12)] public string device_id { get; set; } = "";
    public UpRootEx? up_root_ex { get; set; }
}

/// <summary>What only the server knows of an account.</summary>
public sealed class UpRootEx : ModelBase
{
    public string up_root_id { get; set; } = "";
    public string user_id { get; set; } = ""; // The ID that players show and give to friends
    public bool twitter_flag { get; set; }
    public bool facebook_flag { get; set; }
    public int platform { get; set; }
    public string token { get; set; } = ""; // The login token, given only to a caller that proved itself
    public int tutorial { get; set; }
}
