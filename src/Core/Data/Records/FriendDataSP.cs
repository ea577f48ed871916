using System.Globalization;
using System.Text.Json.Serialization;

namespace Model;

/// <summary>What two friends tell each other to arrange a battle: who asks, the answer, the stage and the decks.</summary>
public sealed class FriendDataSP
{
    private const string TimeFormat = "yyyyMMddHHmmssFFF";
    private const int FreshSeconds = 10;

    [Index(0)] public string ugRootId { get; set; } = "";
    [Index(1)] public string name { get; set; } = "";
    [Index(2)] public string favorite { get; set; } = ""; // Card number of the favourite general
    [Index(3)] public string invasionRankId { get; set; } = ""; // Class id
    [Index(4)] public string onlineRankId { get; set; } = ""; // Class id
    [Index(5)] public string lastLogin { get; set; } = "";
    [Index(6)] public int onlineStatus { get; set; }
    [Index(7)] public string? token { get; set; } // The battle's, made anew for each request
    [Index(8)] public string? answer { get; set; }
    [Index(9)] public string? mapId { get; set; } // The stage, chosen by who accepts
    [Index(10)] public int deckNum { get; set; }
    [Index(11)] public string? taisyoCardNum { get; set; }
    [Index(12)] public string? _requestTime { get; set; } // Local time

    [JsonIgnore]
    public DateTime requestTime
    {
        get => DateTime.TryParseExact(_requestTime, TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : DateTime.MinValue;
        set => _requestTime = value.ToString(TimeFormat, CultureInfo.InvariantCulture);
    }

    /// <summary>A request is answered within ten seconds or not at all.</summary>
    public bool CanAnswer(DateTime now) => Seconds(now) - Seconds(requestTime) < FreshSeconds;

    private static long Seconds(DateTime time) => time.Ticks / TimeSpan.TicksPerSecond;
}
