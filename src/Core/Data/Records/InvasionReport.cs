namespace Model;

/// <summary>How a battle against a castle, or an event's opponent, has ended. It waits in a file of the player until the server has heard of it.</summary>
public sealed class InvasionReport
{
    [Index(0)] public string id { get; set; } = ""; // empty when there is nothing to tell
    [Index(1)] public string ug_player_id { get; set; } = "";
    [Index(2)] public int result { get; set; }
    [Index(3)] public int deck_number { get; set; }
    [Index(4)] public string mg_campaign_id { get; set; } = ""; // empty for a castle
    [Index(5)] public string mg_campaign_progress_id { get; set; } = "";
    [Index(6)] public int enemy_deck_number { get; set; }
}
