namespace Model;

/// <summary>What a general is able to do.</summary>
public sealed class MgCardWarload : ModelBase
{
    public int warload_number { get; set; }
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public string description_simple { get; set; } = "";
    public int conditions_param_01 { get; set; }
    public int conditions_param_02 { get; set; }
    public int conditions_param_03 { get; set; }
    public int conditions_param_04 { get; set; }
    public int conditions_param_05 { get; set; }
    public int effect_priority { get; set; } // Among generals whose abilities resolve at one moment the lower goes first
    public int effect_timing { get; set; }
    public int effect_type { get; set; }
    public int effect_target { get; set; }
    public int effect_min_value { get; set; }
    public int effect_max_value { get; set; }
}

/// <summary>What a messenger brings.</summary>
public sealed class MgCardOrderly : ModelBase
{
    public string description { get; set; } = "";
    public string description_simple { get; set; } = "";
    public int action_order { get; set; } // The place in the queue; smaller ones resolve first
    public int action_cost { get; set; }
    public int effect_timing { get; set; }
    public int warload_timing { get; set; }
    public int auto_effect { get; set; }
    public int card_lost { get; set; }
    public int effect_range { get; set; }
    public int effect_type { get; set; }
    public int effect_target { get; set; }
    public int effect_min_value { get; set; }
    public int effect_max_value { get; set; }
}

/// <summary>What a stratagem does.</summary>
public sealed class MgCardTactics : ModelBase
{
    public string description { get; set; } = "";
    public string description_simple { get; set; } = "";
    public int action_order { get; set; } // The place in the queue; 0 marks a counter-stratagem
    public int effect_timing { get; set; }
    public int effect_type { get; set; }
    public int effect_target { get; set; }
    public int effect_min_value { get; set; }
    public int effect_max_value { get; set; }
}

/// <summary>One of the card colours.</summary>
public sealed class MgCardColor : ModelBase
{
    public string name { get; set; } = ""; // One character, such as 赤
    public int sort { get; set; }
}

/// <summary>A rarity with its two prices.</summary>
public sealed class MgCardRarity
{
    public string id { get; set; } = "";
    public string created { get; set; } = "";
    public string modified { get; set; } = "";
    public int deleted { get; set; }
    public int rarity { get; set; }
    public string name { get; set; } = "";
    public int deck_used_number { get; set; }
    public int sort { get; set; } // The higher the rarer
    public long card_buy_ms_purchase_item_id { get; set; }
    public long card_sell_ms_purchase_item_id { get; set; }
    public MsPurchaseItem? card_buy_ms_purchase_item { get; set; }
    public MsPurchaseItem? card_sell_ms_purchase_item { get; set; }
}

/// <summary>The link to a picture or a sound.</summary>
public sealed class MsAssetManager : ModelBase
{
    public string ms_asset_bundle_manager_id { get; set; } = "";
    public string name { get; set; } = "";
    public string filename { get; set; } = ""; // A sound, or a pack's pictures
    public string bundle_name { get; set; } = ""; // A picture within the delivered bundles
}
