namespace Kiban;

/// <summary>The words that the game's topics are made of. A message's path is "category/topic".</summary>
public static class MqttTopic
{
    public const string Battle = "battle";
    public const string Matching = "matching";
    public const string FriendBattle = "friend_sp";

    public const string MatchingAdd = "push";
    public const string MatchingReset = "cancel";
    public const string BattleAlive = "battle_alive";
    public const string BattleConcession = "conceed";
    public const string BattleResult = "battle_result";
    public const string BattleResultReturn = "battle_result_return";

    private const int Longest = 128;

    /// <summary>Whether this can be a player's or a stage's id. What comes from elsewhere never gets to mean more than a name.</summary>
    public static bool IsId(string word) => IsPlain(word, char.IsAsciiDigit);

    /// <summary>Whether this can be a battle's token.</summary>
    public static bool IsToken(string word) => IsPlain(word, letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');

    private static bool IsPlain(string word, Func<char, bool> isAllowed) => word.Length is > 0 and <= Longest && word.All(isAllowed);
}

/// <summary>
/// Names the messages of one battle. Each side numbers its own messages and counts the other's,
/// so that both come to the same names without a word about them.
/// </summary>
public sealed class BattleTopics(string playerId, string enemyId, string networkToken)
{
    private readonly string _playerId = Plain(playerId, MqttTopic.IsId);
    private readonly string _enemyId = Plain(enemyId, MqttTopic.IsId);
    private readonly string _networkToken = Plain(networkToken, MqttTopic.IsToken);
    private readonly Dictionary<string, int> _player = [];
    private readonly Dictionary<string, int> _enemy = [];

    public string GetPlayerTopic(string name) => Next(_player, name, _playerId);

    public string GetEnemyTopic(string name) => Next(_enemy, name, _enemyId);

    private string Next(Dictionary<string, int> counters, string name, string id)
    {
        var number = counters[name] = counters.GetValueOrDefault(name) + 1;
        return $"{name}{number}/{id}/{_networkToken}";
    }

    private static string Plain(string word, Func<string, bool> isAllowed) =>
        isAllowed(word) ? word : throw new ArgumentException($"Not a part of a topic: {word}");
}
