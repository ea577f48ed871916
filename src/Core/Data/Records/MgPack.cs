namespace Model;

/// <summary>A pack of cards in the shop.</summary>
public sealed class MgPack : ModelBase
{
    public string name { get; set; } = "";
    public string description { get; set; } = "";
    public string pack_ms_asset_manager_id { get; set; } = "";
    public MsAssetManager pack_ms_asset_manager { get; set; } = new();
    public string ms_purchase_item_id { get; set; } = "";
    public MsPurchaseItem ms_purchase_item { get; set; } = new();
    public string publish_date_start { get; set; } = "";
    public string publish_date_end { get; set; } = "";
    public bool active_flag { get; set; }
    public int sort { get; set; }
    public int new_flag { get; set; }
    public List<MgPackCard> mg_pack_card { get; set; } = [];
}

/// <summary>A card that a pack may hold.</summary>
public sealed class MgPackCard : ModelBase
{
    public string mg_pack_id { get; set; } = "";
    public string mg_card_id { get; set; } = ""; // Master id of the card
}

/// <summary>A price.</summary>
public sealed class MsPurchaseItem : ModelBase
{
    public int type { get; set; }
    public string name { get; set; } = "";
    public int price { get; set; }
    public int point { get; set; } // In the game's own currency
    public string product_id_android { get; set; } = "";
    public string ios { get; set; } = "";
    public bool active_flag { get; set; }
    public int sort { get; set; }
}

/// <summary>A step in the growth of city, village or castle.</summary>
public sealed class MgAbilityRank : ModelBase
{
    public Kiban.Config.AbilityType type { get; set; }
    public int rank { get; set; }
    public string name { get; set; } = "";
    public string ms_purchase_item_id { get; set; } = "";
    public int value { get; set; } // City: per cent off the price of cards. Village: number of decks
    public int bg_number { get; set; } // Picture of this layer of the land
    public MsPurchaseItem ms_purchase_item { get; set; } = new();
}
