namespace Server.Matching;

/// <summary>The topics of the broker, and who may use them how.</summary>
internal static class TopicRules
{
    public const string Search = "matching/push";
    public const string Withdraw = "matching/cancel";
    public const string Report = "battle/battle_result";

    private const string Found = "matching";
    private const string Verdict = "battle/battle_result_return";
    private const string Battle = "battle";

    private const int LongestTopic = 256;
    private const int LargestMessage = 256 * 1024;

    private static readonly string[] Categories = ["battle", "matching", "friend_sp"];
    private static readonly string[] ToServer = [Search, Withdraw, Report];
    private static readonly string[] FromServer = [Found, Verdict];

    /// <summary>Where a player is told of the opponent.</summary>
    public static string FoundOf(long playerId) => $"{Found}/{playerId}";

    /// <summary>Where a player is told how the server counts the match.</summary>
    public static string VerdictOf(long playerId) => $"{Verdict}/{playerId}";

    /// <summary>The match that a topic of a battle belongs to: its last part.</summary>
    public static string? MatchOf(string topic) =>
        IsAt(topic, Battle) && !IsAt(topic, Verdict) ? topic[(topic.LastIndexOf('/') + 1)..] : null;

    /// <summary>Nobody listens to more than one topic at a time: hands and orders are secret.</summary>
    public static bool MayListen(string topic) => IsPlain(topic) && !ToServer.Any(own => IsAt(topic, own));

    /// <summary>What the server says can't be said by a player; an empty message only takes a read one away.</summary>
    public static bool MaySend(string topic, long size) =>
        IsPlain(topic) && size <= LargestMessage
        && (size == 0 || ToServer.Any(own => IsAt(topic, own)) || !FromServer.Any(own => IsAt(topic, own)));

    public static bool IsAt(string topic, string place) =>
        topic.StartsWith(place, StringComparison.Ordinal) && (topic.Length == place.Length || topic[place.Length] == '/');

    private static bool IsPlain(string topic) =>
        topic.Length <= LongestTopic && !topic.AsSpan().ContainsAny('+', '#') && Categories.Any(category => IsAt(topic, category));
}
