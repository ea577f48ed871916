namespace Model;

/// <summary>What <see cref="FriendDataSP"/> is, as wide screens write it to each other.</summary>
public sealed class FriendDataPad
{
    [Index(0)] public string ugRootId { get; set; } = "";
    [Index(1)] public string name { get; set; } = "";
    [Index(2)] public ulong networkId { get; set; } // The sender's mailbox
    [Index(3)] public string? token { get; set; }
    [Index(4)] public string? answer { get; set; }
    [Index(5)] public string? mapId { get; set; }
    [Index(6)] public int deckNum { get; set; }
    [Index(7)] public int rank { get; set; } // Number of the online class
    [Index(8)] public string? taisyoCardNum { get; set; }
    [Index(9)] public DateTime requestTime { get; set; }
}
