namespace Model;

/// <summary>A deck.</summary>
public sealed class UgDeck : ModelBase
{
    public long ug_root_id { get; set; }
    public int number { get; set; } // Its slot
    public string name { get; set; } = "";
    public int rental_flag { get; set; }
    public string mg_card_ids { get; set; } = ""; // The numbers of its cards, commander included, as the text of a JSON array
    public string mg_card_id_general { get; set; } = ""; // Card number of the commander
    public string mg_card_color_id { get; set; } = "";

    /// <summary>The numbers of the deck's cards; none when the text can't be read.</summary>
    public string[] CardNumbers()
    {
        try
        {
            return Kiban.JsonHelper.FromJsonArray<string>(mg_card_ids);
        }
        catch (System.Text.Json.JsonException)
        {
            return [];
        }
    }
}
