using System.Text.Json.Serialization;

namespace Model;

/// <summary>A card as the game's makers describe it. Two records of one id are the same card.</summary>
public sealed class MgCard : ModelBase, IEquatable<MgCard>
{
    public string card_number { get; set; } = ""; // Kind and colour, a dash, two digits: "GW-42". Decks hold these
    public string mg_card_color_id { get; set; } = "";
    public string mg_card_rarity_id { get; set; } = "";
    public int type { get; set; } // One of Config.CardType
    public string name { get; set; } = "";
    public string name_furigana { get; set; } = "";
    public string name_illustrator { get; set; } = "";
    public string profile { get; set; } = "";

    public Kiban.Config.CharacterType warload_type { get; set; }
    public int warload_action { get; set; }
    public int warload_power { get; set; }
    public int warload_life { get; set; }
    public int sex { get; set; }
    public int suigun_flag { get; set; } // 1: naval
    public int christian_flag { get; set; } // 1: christian
    public int card_position { get; set; }
    public int card_level { get; set; } // The place within the line of levels of one general; 1 is the first
    public int upgrade_card_number { get; set; } // The line that the levels of one general share
    [JsonPropertyName("ban_flag")] public int ban_falg { get; set; } // 1: not in a deck that is used online

    public string mg_card_warload_id_01 { get; set; } = "";
    public string mg_card_warload_id_02 { get; set; } = "";
    public string mg_card_orderly_id_01 { get; set; } = "";
    public string mg_card_orderly_id_02 { get; set; } = "";
    public string mg_card_tactics_id_01 { get; set; } = "";
    public string mg_card_tactics_id_02 { get; set; } = "";

    public MgCardWarload? mg_card_warload1 { get; set; }
    public MgCardWarload? mg_card_warload2 { get; set; }
    public MgCardOrderly? mg_card_orderly1 { get; set; }
    public MgCardOrderly? mg_card_orderly2 { get; set; }
    public MgCardTactics? mg_card_tactics1 { get; set; }
    public MgCardTactics? mg_card_tactics2 { get; set; }
    public MgCardColor mg_card_color { get; set; } = new();
    public MgCardRarity mg_card_rarity { get; set; } = new();

    public string warload_model_ms_asset_manager_id { get; set; } = "";
    public string card_ms_asset_manager_id { get; set; } = "";
    public string card_viewer_ms_asset_manager_id { get; set; } = "";
    public string name_voice_ms_asset_manager_id { get; set; } = "";
    public string effect_voice_ms_asset_manager_id { get; set; } = "";
    public string card_name_ms_asset_manager_id { get; set; } = "";
    public string effect_name_ms_asset_manager_id { get; set; } = "";
    public string card_icon_ms_asset_manager_id { get; set; } = "";
    public string card_cutin_ms_asset_manager_id { get; set; } = "";
    public string card_character_ms_asset_manager_id { get; set; } = "";
    public string card_cutin_enemy_ms_asset_manager_id { get; set; } = "";

    public MsAssetManager card_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_viewer_ms_asset_manager { get; set; } = new();
    public MsAssetManager name_voice_ms_asset_manager { get; set; } = new();
    public MsAssetManager effect_voice_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_name_ms_asset_manager { get; set; } = new();
    public MsAssetManager effect_name_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_icon_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_cutin_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_character_ms_asset_manager { get; set; } = new();
    public MsAssetManager card_cutin_enemy_ms_asset_manager { get; set; } = new();

    /// <summary>The number by which battle, effects and decks know the card: its first two parts.</summary>
    [JsonIgnore]
    public string CardNumber
    {
        get
        {
            var third = card_number.IndexOf('-', card_number.IndexOf('-') + 1);
            return third > card_number.IndexOf('-') ? card_number[..third] : card_number;
        }
    }

    /// <summary>Whether this is a stratagem that answers another.</summary>
    public bool IsHankei() => type == Kiban.Config.CardType.KEIRYAKU && mg_card_tactics1?.action_order == 0;

    public bool Equals(MgCard? other) => other?.id == id;

    public override bool Equals(object? obj) => Equals(obj as MgCard);

    public override int GetHashCode() => id.GetHashCode();
}
