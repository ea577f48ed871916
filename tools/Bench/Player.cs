using System.Text.Json.Nodes;
using Battle;
using Kiban;
using Model;

namespace Bench;

/// <summary>One of two people who meet over the network: a whole game of its own that plays by chance.</summary>
internal sealed class Player(MainLoop loop, Settings settings, string folder, int seed, Cable cable) : IDisposable
{
    private readonly LocalRandom _random = new(seed);
    private readonly List<string> _sent = [], _read = [];

    public Session Game { get; } = new(loop, settings with { MqttPort = cable.Port }, folder) { Random = new(seed) };
    public Battle.Battle? Battle { get; private set; }
    public Cable Cable => cable;
    /// <summary>The first thing that went wrong in a card.</summary>
    public string? Fault { get; private set; }

    private StaticVars Vars => Game.StaticVars;

    public async Task Enter(string color)
    {
        Game.Log.Written += Listen;
        await new Boot(Game).Run();
        if (Vars.IsBootError) throw new InvalidOperationException("The boot failed.");
        await Game.Services.SaveData.Create("足軽", color, "sp");
        Vars.PlayerInfo.playerId = Game.Services.SaveData.Account.ug_root_id;
    }

    public Task Seek() => Game.Mqtt.Publish(MqttTopic.Matching, MqttTopic.MatchingAdd, $$"""{"id":"{{Vars.PlayerInfo.playerId}}","deckNumber":1,"rankType":1}""", retain: false);

    public async Task Meet(MgStage stage)
    {
        var found = JsonNode.Parse(await Game.Mqtt.Receive(MqttTopic.Matching, Vars.PlayerInfo.playerId))!;
        (Vars.NetworkBattle, Vars.NetworkToken, Vars.BattleMap) = (true, $"{found["matchingId"]}", stage);
        (Vars.PlayerInfo.isHost, Vars.EnemyInfo.playerId) = ((bool)found["host"]!, $"{found["id"]}");
    }

    public async Task<Outcome> Play(IBattleView view, Action<Battle.Battle> watch)
    {
        Battle = new(await new BattlePreparation(Game).Prepare(new RandomCommander(_random.Next(int.MaxValue))) with { View = view });
        watch(Battle);
        return await new BattleFlow(Battle).Play();
    }

    /// <summary>The messages that one has sent and the other never read, or waited for in vain.</summary>
    public IEnumerable<string> Unread(Player other) => _sent.Except(other._read).Concat(other._read.Except(_sent));

    public void Dispose() => Game.Dispose();

    private void Listen(string line)
    {
        if (line.StartsWith("battle sends ", StringComparison.Ordinal)) _sent.Add(line[13..]);
        else if (line.StartsWith("battle reads ", StringComparison.Ordinal)) _read.Add(line[13..]);
        else if (Battle != null) Fault ??= line;
    }
}
