namespace Model;

/// <summary>What a general is able to do.</summary>
public sealed class MgCardWarload : ModelBase
{
    [Index(4)] public int warload_number { get; set; }
    [Index(5)] public string name { get; set; } = "";
    [Index(6)] public string description { get; set; } = "";
    [Index(7)] public string description_simple { get; set; } = "";
    [Index(8)] public int conditions_param_01 { get; set; }
    [Index(9)] public int conditions_param_02 { get; set; }
    [Index(10)] public int conditions_param_03 { get; set; }
    [Index(11)] public int conditions_param_04 { get; set; }
    [Index(12)] public int conditions_param_05 { get; set; }
    [Index(13)] public int effect_priority { get; set; } // Among generals whose abilities resolve at one moment the lower goes first
    [Index(14)] public int effect_timing { get; set; }
    [Index(15)] public int effect_type { get; set; }
    [Index(16)] public int effect_target { get; set; }
    [Index(17)] public int effect_min_value { get; set; }
    [Index(18)] public int effect_max_value { get; set; }
}

/// <summary>What a messenger brings.</summary>
public sealed class MgCardOrderly : ModelBase
{
    [Index(4)] public string description { get; set; } = "";
    [Index(5)] public string description_simple { get; set; } = "";
    [Index(6)] public int action_order { get; set; } // The place in the queue; smaller ones resolve first
    [Index(7)] public int action_cost { get; set; }
    [Index(8)] public int effect_timing { get; set; }
    [Index(9)] public int warload_timing { get; set; }
    [Index(10)] public int auto_effect { get; set; }
    [Index(11)] public int card_lost { get; set; }
    [Index(12)] public int effect_range { get; set; }
    [Index(13)] public int effect_type { get; set; }
    [Index(14)] public int effect_target { get; set; }
    [Index(15)] public int effect_min_value { get; set; }
    [Index(16)] public int effect_max_value { get; set; }
}

/// <summary>What a stratagem does.</summary>
public sealed class MgCardTactics : ModelBase
{
    [Index(4)] public string description { get; set; } = "";
    [Index(5)] public string description_simple { get; set; } = "";
    [Index(6)] public int action_order { get; set; } // The place in the queue; 0 marks a counter-stratagem
    [Index(7)] public int effect_timing { get; set; }
    [Index(8)] public int effect_type { get; set; }
    [Index(9)] public int effect_target { get; set; }
    [Index(10)] public int effect_min_value { get; set; }
    [Index(11)] public int effect_max_value { get; set; }
}

/// <summary>One of the card colours.</summary>
public sealed class MgCardColor : ModelBase
{
    [Index(4)] public string name { get; set; } = ""; // One character, such as 赤
    [Index(5)] public int sort { get; set; }
}

/// <summary>A rarity with its two prices.</summary>
public sealed class MgCardRarity
{
    [Index(0)] public string id { get; set; } = "";
    [Index(1)] public string created { get; set; } = "";
    [Index(2)] public string modified { get; set; } = "";
    [Index(3)] public int deleted { get; set; }
    [Index(4)] public int rarity { get; set; }
    [Index(5)] public string name { get; set; } = "";
    [Index(6)] public int deck_used_number { get; set; }
    [Index(9)] public int sort { get; set; } // The higher the rarer
    [Index(7)] public long card_buy_ms_purchase_item_id { get; set; }
    [Index(8)] public long card_sell_ms_purchase_item_id { get; set; }
    public MsPurchaseItem? card_buy_ms_purchase_item { get; set; }
    public MsPurchaseItem? card_sell_ms_purchase_item { get; set; }
}

/// <summary>The link to a picture or a sound.</summary>
public sealed class MsAssetManager : ModelBase
{
    [Index(4)] public string ms_asset_bundle_manager_id { get; set; } = "";
    [Index(5)] public string name { get; set; } = "";
    [Index(6)] public string filename { get; set; } = ""; // A sound, or a pack's pictures
    [Index(7)] public string bundle_name { get; set; } = ""; // A picture within the delivered bundles
}
