namespace Model;

/// <summary>A player looks for someone to fight.</summary>
public sealed class MatchingPublish
{
    public string id { get; set; } = "";
    public int deckNumber { get; set; }
    public string name { get; set; } = "";
    public string general { get; set; } = ""; // Card number of the deck's commander
    public int rank { get; set; } // Number of the online class
    public int rankType { get; set; } // 0: only opponents of a near class, 1: all
    public string product { get; set; } = "1";
}

/// <summary>Who has been found, and where the two meet.</summary>
public sealed class MatchingResult
{
    public string id { get; set; } = "";
    public int deckNumber { get; set; }
    public string matchingId { get; set; } = ""; // The battle's token
    public string map { get; set; } = "";
    public bool host { get; set; }
    public string name { get; set; } = "";
    public string general { get; set; } = "";
    public int rank { get; set; }
}
