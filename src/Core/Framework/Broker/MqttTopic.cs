namespace Kiban;

/// <summary>The words that the game's topics are made of. A message's path is "category/topic".</summary>
public static class MqttTopic
{
    public const string Battle = "battle";
    public const string Matching = "matching";
    public const string FriendBattle = "friend_sp";

    public const string MatchingAdd = "push";
    public const string MatchingReset = "cancel";
    public const string BattleResult = "battle_result";
    public const string BattleResultReturn = "battle_result_return";
}

/// <summary>
/// Names the messages of one battle. Each side numbers its own messages and counts the other's,
/// so that both come to the same names without a word about them.
/// </summary>
public sealed class BattleTopics(string playerId, string enemyId, string networkToken)
{
    private readonly Dictionary<string, int> _player = [];
    private readonly Dictionary<string, int> _enemy = [];

    public string GetNetworkTopic(string name) => $"{name}/{networkToken}";

    public string GetPlayerTopic(string name) => Next(_player, name, playerId);

    public string GetEnemyTopic(string name) => Next(_enemy, name, enemyId);

    private string Next(Dictionary<string, int> counters, string name, string id)
    {
        var number = counters[name] = counters.GetValueOrDefault(name) + 1;
        return $"{name}{number}/{id}/{networkToken}";
    }
}
