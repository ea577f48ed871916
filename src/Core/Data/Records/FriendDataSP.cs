using System.Globalization;
using System.Text.Json.Serialization;

namespace Model;

/// <summary>What two friends tell each other to arrange a battle: who asks, the answer, the stage and the decks.</summary>
public sealed class FriendDataSP
{
    private const string TimeFormat = "yyyyMMddHHmmssFFF";
    private const int FreshSeconds = 10;

    private static readonly TimeSpan Japan = TimeSpan.FromHours(9);

    [Index(0)] public string ugRootId { get; set; } = "";
    [Index(1)] public string name { get; set; } = "";
    [Index(2)] public string favorite { get; set; } = ""; // Card number of the favourite general
    [Index(3)] public string invasionRankId { get; set; } = ""; // Class id
    [Index(4)] public string onlineRankId { get; set; } = ""; // Class id
    [Index(5)] public string lastLogin { get; set; } = "";
    [Index(6)] public int onlineStatus { get; set; }
    [Index(7)] public string? token { get; set; } // The battle's, made anew for each request
    [Index(8)] public string? answer { get; set; } // One of RequestAnswer
    [Index(9)] public string? mapId { get; set; } // The stage, chosen by who accepts
    [Index(10)] public int deckNum { get; set; }
    [Index(11)] public string? taisyoCardNum { get; set; }
    [Index(12)] public string? _requestTime { get; set; } // Japan time, wherever the players are

    [JsonIgnore]
    public DateTimeOffset requestTime
    {
        get => DateTimeOffset.TryParseExact(_requestTime + "+09:00", TimeFormat + "zzz", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : DateTimeOffset.MinValue;
        set => _requestTime = value.ToOffset(Japan).ToString(TimeFormat, CultureInfo.InvariantCulture);
    }

    /// <summary>What a player tells of himself.</summary>
    public static FriendDataSP Of(UpRoot account) => new()
    {
        ugRootId = account.ug_root.id, name = account.name, favorite = account.ug_root.favorite,
        invasionRankId = account.ug_root.ug_battle_invasion.mg_class_id, onlineRankId = account.ug_root.ug_battle_online.mg_class_id,
        lastLogin = account.modified, onlineStatus = (int)Kiban.Config.OnlineStatus.ONLINE,
    };

    /// <summary>The sender as he stands in a list of friends.</summary>
    public FriendData Convert() => new()
    {
        ug_root_id = ugRootId, name = name, favorite = favorite, invasion_rank_id = invasionRankId, online_rank_id = onlineRankId,
        last_login = lastLogin, online_status = (Kiban.Config.OnlineStatus)onlineStatus,
    };

    /// <summary>A request is answered within ten seconds or not at all. Clocks may differ by as much.</summary>
    public bool CanAnswer(DateTimeOffset now) => now.ToUnixTimeSeconds() - requestTime.ToUnixTimeSeconds() is >= -FreshSeconds and < FreshSeconds;
}

/// <summary>What can be answered to a request.</summary>
public static class RequestAnswer
{
    public const string OK = "ok";
    public const string NG = "ng";
    public const string ERROR = "error"; // Nobody was asked: the request was too old, or the friend is busy
}

/// <summary>The deck that a friend has chosen.</summary>
public sealed class DeckData
{
    [Index(0)] public int number { get; set; }
    [Index(1)] public string taisyo { get; set; } = ""; // Card number of its leader
}
