using System.Text.Json.Serialization;

namespace Model;

/// <summary>One copy of a card that a player owns.</summary>
public sealed class UgCard : ModelBase
{
    public string ug_root_id { get; set; } = "";
    public string mg_card_id { get; set; } = ""; // Master id of the card
    [JsonIgnore] public MgCard? mg_card { get; set; } // The card itself, once the owned cards are loaded
}
