using System.Text.Json.Serialization;

namespace Model;

/// <summary>The game side of an account.</summary>
public sealed class UgRoot : ModelBase
{
    [Index(4)] public string game_account_id { get; set; } = "";
    [Index(5)] public string mg_card_color_id { get; set; } = "";
    [Index(6)] public string ug_deck_id { get; set; } = "";
    [Index(7)] public string favorite { get; set; } = ""; // Card number of the favourite general
    [Index(8)] public UgAbilityRank ug_ability_rank { get; set; } = new();
    [Index(9)] public UgBattleOnline ug_battle_online { get; set; } = new();
    [Index(10)] public UgBattleInvasion ug_battle_invasion { get; set; } = new();
    [Index(11)] public UgSetting ug_setting { get; set; } = new();
    public int[]? online_log { get; set; } // The latest online results; 1 is a win
    public UgDeck? ug_deck { get; set; } // Only in the row of an opponent: the deck to fight
}

/// <summary>How far the land has grown: 01 city, 02 village, 03 castle, each the rank's number as text.</summary>
public sealed class UgAbilityRank : ModelBase
{
    [Index(4)] public string ug_root_id { get; set; } = "";
    [Index(5)] public string mg_ability_rank_id_01 { get; set; } = "";
    [Index(6)] public string mg_ability_rank_id_02 { get; set; } = "";
    [Index(7)] public string mg_ability_rank_id_03 { get; set; } = "";
    [Index(8)] public string mg_ability_rank_id_04 { get; set; } = "";
    [Index(9)] public string mg_ability_rank_id_05 { get; set; } = "";
}

/// <summary>Class and record in battles against people.</summary>
public sealed class UgBattleOnline : ModelBase
{
    [Index(4)] public string ug_root_id { get; set; } = "";
    [Index(5)] public string mg_battle_online_id { get; set; } = "";
    [Index(6)] public string mg_class_id { get; set; } = "";
    [Index(7)] public int class_point { get; set; }
    [Index(8)] public int win { get; set; } // Within the present class
    [Index(9)] public int lose { get; set; } // Within the present class
    [Index(10)] public int win_total { get; set; }
    [Index(11)] public int lose_total { get; set; }
    public MgClass? mg_class { get; set; }
}

/// <summary>Class and points in invasions.</summary>
public sealed class UgBattleInvasion : ModelBase
{
    [Index(4)] public string ug_root_id { get; set; } = "";
    [Index(5)] [JsonPropertyName("mg_battle_invasion_id")] public string mg_battle_online_id { get; set; } = "";
    [Index(6)] public string mg_class_id { get; set; } = "";
    [Index(7)] public int class_point { get; set; }
    public MgClass? mg_class { get; set; }
}

/// <summary>The settings row of an account.</summary>
public sealed class UgSetting : ModelBase
{
    [Index(4)] public string ug_root_id { get; set; } = "";
}
