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
    public const string BattleResult = "battle_result";
    public const string BattleResultReturn = "battle_result_return";
}

/// <summary>
/// Names the messages of one battle. Each side numbers its own messages and counts the other's,
/// so that both come to the same names without a word about them.
/// </summary>
public sealed class BattleTopics(string playerId, string enemyId, string networkToken)
{
    private const int Longest = 128;

    private readonly string _playerId = Plain(playerId, char.IsAsciiDigit);
    private readonly string _enemyId = Plain(enemyId, char.IsAsciiDigit);
    private readonly string _networkToken = Plain(networkToken, letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
    private readonly Dictionary<string, int> _player = [];
    private readonly Dictionary<string, int> _enemy = [];

    public string GetPlayerTopic(string name) => Next(_player, name, _playerId);

    public string GetEnemyTopic(string name) => Next(_enemy, name, _enemyId);

    private string Next(Dictionary<string, int> counters, string name, string id)
    {
        var number = counters[name] = counters.GetValueOrDefault(name) + 1;
        return $"{name}{number}/{id}/{_networkToken}";
    }

    /// <summary>What comes from elsewhere never gets to mean more than a name.</summary>
    private static string Plain(string word, Func<char, bool> isAllowed) =>
        word.Length is > 0 and <= Longest && word.All(isAllowed) ? word : throw new ArgumentException($"Not a part of a topic: {word}");
}
