/*
 * Holds a card's values, abilities and assets in two forms: as JSON by property name, and as bytes
 * by index. Cards are compared by id alone, while decks refer to them by CardNumber, which is cut
 * from card_number. The order of the properties here is free, but RecordValue wants the indexes
 * without a gap, so 0 to 3 must come from the base class and a new property takes the next free
 * number at the end.
 */
using System.Text.Json.Serialization;

namespace Model;

/// <summary>A card as the game's makers describe it. Two records of one id are the same card.</summary>
public sealed class MgCard : ModelBase, IEquatable<MgCard>
{
    [Index(4)] public string card_number { get; set; } = ""; // Kind and colour, a dash, two digits: "GW-42". Decks hold these
    [Index(5)] public string mg_card_color_id { get; set; } = "";
    /// <summary>
    /// DeckRules counts cards by this id but takes the name it shows from mg_card_rarity, so the
    /// two must describe the same rarity.
    /// </summary>
    [Index(6)] public string mg_card_rarity_id { get; set; } = "";
    [Index(7)] public int type { get; set; } // One of Config.CardType
    [Index(9)] public string name { get; set; } = "";
    [Index(10)] public string name_furigana { get; set; } = "";
    [Index(11)] public string name_illustrator { get; set; } = "";
    [Index(57)] public string profile { get; set; } = "";

    [Index(13)] public Kiban.Config.CharacterType warload_type { get; set; }
    [Index(14)] public int warload_action { get; set; }
    [Index(15)] public int warload_power { get; set; }
    [Index(16)] public int warload_life { get; set; }
    [Index(25)] public int sex { get; set; }
    [Index(30)] public int suigun_flag { get; set; } // 1: naval
    [Index(31)] public int christian_flag { get; set; } // 1: christian
    [Index(29)] public int card_position { get; set; }
    [Index(23)] public int card_level { get; set; } // The place within the line of levels of one general; 1 is the first
    [Index(24)] public int upgrade_card_number { get; set; } // The line that the levels of one general share
    /// <summary>
    /// JSON knows this property by the attribute's name and the byte form by its index, so the C#
    /// name appears in neither.
    /// </summary>
    [Index(56)] [JsonPropertyName("ban_flag")] public int ban_falg { get; set; } // 1: not in a deck that is used online

    [Index(17)] public string mg_card_warload_id_01 { get; set; } = "";
    [Index(18)] public string mg_card_warload_id_02 { get; set; } = "";
    [Index(19)] public string mg_card_orderly_id_01 { get; set; } = "";
    [Index(20)] public string mg_card_orderly_id_02 { get; set; } = "";
    [Index(21)] public string mg_card_tactics_id_01 { get; set; } = "";
    [Index(22)] public string mg_card_tactics_id_02 { get; set; } = "";

    /// <summary>
    /// Null when the card has no such ability, so check before use, as IsHankei does. The ids above
    /// are separate values, and nothing here keeps them in step with these records.
    /// </summary>
    [Index(38)] public MgCardWarload? mg_card_warload1 { get; set; }
    [Index(39)] public MgCardWarload? mg_card_warload2 { get; set; }
    [Index(40)] public MgCardOrderly? mg_card_orderly1 { get; set; }
    [Index(41)] public MgCardOrderly? mg_card_orderly2 { get; set; }
    [Index(42)] public MgCardTactics? mg_card_tactics1 { get; set; }
    [Index(43)] public MgCardTactics? mg_card_tactics2 { get; set; }
    /// <summary>
    /// Starts as an empty record and not as null: when it is absent, readers find empty values and
    /// need no check.
    /// </summary>
    [Index(44)] public MgCardColor mg_card_color { get; set; } = new();
    [Index(45)] public MgCardRarity mg_card_rarity { get; set; } = new();

    [Index(12)] public string warload_model_ms_asset_manager_id { get; set; } = "";
    [Index(8)] public string card_ms_asset_manager_id { get; set; } = "";
    [Index(28)] public string card_viewer_ms_asset_manager_id { get; set; } = "";
    [Index(26)] public string name_voice_ms_asset_manager_id { get; set; } = "";
    [Index(27)] public string effect_voice_ms_asset_manager_id { get; set; } = "";
    [Index(32)] public string card_name_ms_asset_manager_id { get; set; } = "";
    [Index(33)] public string effect_name_ms_asset_manager_id { get; set; } = "";
    [Index(34)] public string card_icon_ms_asset_manager_id { get; set; } = "";
    [Index(35)] public string card_cutin_ms_asset_manager_id { get; set; } = "";
    [Index(36)] public string card_character_ms_asset_manager_id { get; set; } = "";
    [Index(37)] public string card_cutin_enemy_ms_asset_manager_id { get; set; } = "";

    /// <summary>
    /// The loaded counterparts of the ids above; warload_model_ms_asset_manager_id has none here.
    /// </summary>
    [Index(46)] public MsAssetManager card_ms_asset_manager { get; set; } = new();
    [Index(47)] public MsAssetManager card_viewer_ms_asset_manager { get; set; } = new();
    [Index(48)] public MsAssetManager name_voice_ms_asset_manager { get; set; } = new();
    [Index(49)] public MsAssetManager effect_voice_ms_asset_manager { get; set; } = new();
    [Index(50)] public MsAssetManager card_name_ms_asset_manager { get; set; } = new();
    [Index(51)] public MsAssetManager effect_name_ms_asset_manager { get; set; } = new();
    [Index(52)] public MsAssetManager card_icon_ms_asset_manager { get; set; } = new();
    [Index(53)] public MsAssetManager card_cutin_ms_asset_manager { get; set; } = new();
    [Index(54)] public MsAssetManager card_character_ms_asset_manager { get; set; } = new();
    [Index(55)] public MsAssetManager card_cutin_enemy_ms_asset_manager { get; set; } = new();

    /// <summary>The number by which battle, effects and decks know the card: its first two parts.</summary>
    [JsonIgnore]
    public string CardNumber
    {
        get
        {
            // Looks for the second dash. "GW-42-01" has dashes at 2 and 5 and gives "GW-42". For
            // "GW-42" the second search returns -1, and without any dash both do; the comparison
            // then fails and the whole text is returned.
            var third = card_number.IndexOf('-', card_number.IndexOf('-') + 1);
            return third > card_number.IndexOf('-') ? card_number[..third] : card_number;
        }
    }

    /// <summary>Whether this is a stratagem that answers another.</summary>
    public bool IsHankei() => type == Kiban.Config.CardType.KEIRYAKU && mg_card_tactics1?.action_order == 0;

    /// <summary>
    /// Other values may differ between two equal cards. The == operator isn't overloaded and still
    /// compares references.
    /// </summary>
    public bool Equals(MgCard? other) => other?.id == id;

    public override bool Equals(object? obj) => Equals(obj as MgCard);

    /// <summary>
    /// Built from the same id as Equals, so the id must not change while the card is in a set or is
    /// a dictionary's key.
    /// </summary>
    public override int GetHashCode() => id.GetHashCode();
}
