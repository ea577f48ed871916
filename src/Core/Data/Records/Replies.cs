namespace Model;

/// <summary>Where and with what another device takes over the account.</summary>
public sealed class InheritToken
{
    public string token { get; set; } = "";
    public string end_point { get; set; } = "";
}

/// <summary>Where the broker is.</summary>
public sealed class MqttHost
{
    public string host { get; set; } = "";
}

/// <summary>Why the server refused: a code, a comma, a name.</summary>
public sealed class ErrorMessage
{
    public string message { get; set; } = "";
}

/// <summary>Whether the server credited a receipt.</summary>
public sealed class ChargeResult
{
    public int result { get; set; } // above 0: refused
}

/// <summary>How a match went, as this side saw it.</summary>
public sealed class OnlineResult
{
    public string id { get; set; } = "";
    public string token { get; set; } = "";
    public bool draw { get; set; }
    public bool lose { get; set; } // neither is a win
    public string mg_campaign_id { get; set; } = "";
    public string mg_campaign_progress_id { get; set; } = "";
    public string ug_player_id { get; set; } = "";
    public int enemy_deck_number { get; set; }
}

/// <summary>How the server counts the match.</summary>
public sealed class OnlineBattleResponse
{
    public bool win { get; set; }
    public bool lose { get; set; }
    public bool draw { get; set; }
    public UgBattleOnline ugBattleOnline { get; set; } = new();
}
