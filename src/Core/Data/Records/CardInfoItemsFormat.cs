using Model;

namespace Kiban;

/// <summary>How a card in hand looks, as told to the other player.</summary>
public sealed class CardInfoItemsFormat
{
    [Index(0)] public string card { get; set; } = ""; // the card's full number
    [Index(1)] public string skill { get; set; } = "";
    [Index(2)] public string description { get; set; } = "";
    [Index(3)] public string descriptionSimple { get; set; } = "";
    [Index(4)] public int action { get; set; }
    [Index(5)] public int power { get; set; }
    [Index(6)] public int life { get; set; }
    [Index(7)] public int denreiCost { get; set; }
    [Index(8)] public bool isThumbNail { get; set; }
    [Index(9)] public bool isTaisyo { get; set; }
}
