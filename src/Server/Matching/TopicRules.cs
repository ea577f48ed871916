using Kiban;
using Model;
using Server.Accounts;

namespace Server.Matching;

/// <summary>The topics of the broker, and who may use them how.</summary>
internal static class TopicRules
{
    public const string Search = $"{MqttTopic.Matching}/{MqttTopic.MatchingAdd}";
    public const string Withdraw = $"{MqttTopic.Matching}/{MqttTopic.MatchingReset}";
    public const string Report = $"{MqttTopic.Battle}/{MqttTopic.BattleResult}";

    private const string Verdict = $"{MqttTopic.Battle}/{MqttTopic.BattleResultReturn}";

    private const int LongestTopic = 256;

    /// <summary>Many times as much as a battle has to say at once.</summary>
    public const int LargestMessage = 64 * 1024;

    private static readonly string[] ToServer = [Search, Withdraw, Report];
    private static readonly string[] ToOnePlayer = [MqttTopic.Matching, Verdict];

    /// <summary>The messages between friends that name their sender.</summary>
    private static readonly string[] Signed = [$"/{FriendTopic.REQUEST}", $"/{FriendTopic.NOTIFICATION}", $"/{FriendTopic.ANSWER}"];

    /// <summary>Where a player is told of the opponent.</summary>
    public static string FoundOf(long playerId) => $"{MqttTopic.Matching}/{playerId}";

    /// <summary>Where a player is told how the server counts the match.</summary>
    public static string VerdictOf(long playerId) => $"{Verdict}/{playerId}";

    /// <summary>The match that a topic of a battle belongs to: its last part.</summary>
    public static string? MatchOf(string topic) => IsOfBattle(topic) ? topic[(topic.LastIndexOf('/') + 1)..] : null;

    /// <summary>What is thrown away together when nobody reads it: all of a match, or one message between friends.</summary>
    public static string BoxOf(string topic) => MatchOf(topic) ?? topic;

    /// <summary>The player whom a message between friends is for.</summary>
    public static long? FriendOf(string topic) =>
        IsAt(topic, MqttTopic.FriendBattle) && topic.Split('/') is [_, var id, ..] ? FriendMailbox.OwnerOf(id) : null;

    /// <summary>Nobody listens to more than one topic at a time, or to what another player is told: hands and orders are secret.</summary>
    public static bool MayListen(long player, string topic) => IsPlain(topic) && (IsOfBattle(topic) || IsTo(player, topic));

    /// <summary>What the server says can't be said by a player; an empty message only takes a read one away.</summary>
    public static bool MaySend(long player, string topic, byte[] message) =>
        IsPlain(topic) && message.Length <= LargestMessage
        && (IsOfBattle(topic) || ToServer.Any(own => IsAt(topic, own))
            || (IsAt(topic, MqttTopic.FriendBattle) && IsHonest(player, topic, message))
            || (message.Length == 0 && IsTo(player, topic)));

    public static bool IsAt(string topic, string place) =>
        topic.StartsWith(place, StringComparison.Ordinal) && (topic.Length == place.Length || topic[place.Length] == '/');

    /// <summary>Between the two of a match. Its token is the key: nobody else knows it.</summary>
    private static bool IsOfBattle(string topic) => IsAt(topic, MqttTopic.Battle) && !IsAt(topic, Verdict) && !IsAt(topic, Report);

    private static bool IsTo(long player, string topic) => FriendOf(topic) == player || ToOnePlayer.Any(place => IsAt(topic, $"{place}/{player}"));

    private static bool IsHonest(long player, string topic, byte[] message)
    {
        if (message.Length == 0 || !Signed.Any(kind => topic.EndsWith(kind, StringComparison.Ordinal))) return true;
        try
        {
            return IndexedRecord.Deserialize<Signature>(message)?.ugRootId == player.Text();
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    private static bool IsPlain(string topic) => topic.Length <= LongestTopic && !topic.AsSpan().ContainsAny('+', '#');

    /// <summary>How every record between friends begins.</summary>
    private sealed class Signature
    {
        [Index(0)] public string ugRootId { get; set; } = "";
    }
}
