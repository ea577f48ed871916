using Battle;
using Kiban;
using Model;

namespace Bench;

/// <summary>One of two people who meet over the network: a whole game of its own, played by chance.</summary>
internal sealed class Player : IDisposable
{
    private readonly List<string> _sent = [], _read = [];
    private readonly int _seed;

    public Player(MainLoop loop, Settings settings, string folder, int seed)
    {
        _seed = seed;
        Cable = new(settings.MqttPort);
        Game = new(loop, settings with { MqttPort = Cable.Port }, folder, new() { WakeServer = _ => Task.CompletedTask }) { Random = new(seed) };
        Game.Log.Written += Listen;
    }

    public Session Game { get; }
    public Cable Cable { get; }
    public Battle.Battle? Battle { get; private set; }

    /// <summary>The first thing that went wrong in a battle.</summary>
    public string? Fault { get; private set; }

    private Handover Handover => Game.Handover;

    public async Task Enter(string color)
    {
        await new Boot(Game).Run();
        if (Handover.IsBootError) throw new InvalidOperationException("The boot failed.");
        await Game.Services.SaveData.Create("足軽", color, "sp");
        Handover.Battle = new(BattlePlayerInfo.Of(Game.Services.SaveData.Account), new());
    }

    public Task Seek() =>
        Game.Mqtt.Publish(MqttTopic.Matching, MqttTopic.MatchingAdd, JsonHelper.ToJson(new MatchingPublish { id = Handover.Battle.Player.Id, deckNumber = 1, rankType = 1 }), retain: false);

    public async Task Meet(MgStage stage)
    {
        var found = JsonHelper.FromJson<MatchingResult>(await Game.Mqtt.Receive(MqttTopic.Matching, Handover.Battle.Player.Id));
        Handover.Battle = new(Handover.Battle.Player, new(found.id), stage) { Token = found.matchingId, IsHost = found.host };
    }

    public async Task<Outcome> Play(IBattleView view)
    {
        Battle = new(await new BattlePreparation(Game, new(Game)).Prepare(new Hesitant(Game.Loop, new(_seed), new RandomCommander(_seed))) with { View = view });
        return await new BattleFlow(Battle).Play();
    }

    /// <summary>The messages that this one has sent and the other never read, and those that the other waited for in vain.</summary>
    public IEnumerable<string> Unread(Player other) => _sent.Except(other._read).Select(name => $"Nobody has read {name}.")
        .Concat(other._read.Except(_sent).Select(name => $"Nobody has sent {name}."));

    public void Dispose()
    {
        Game.Dispose();
        Cable.Dispose();
    }

    private void Listen(string line)
    {
        if (line.StartsWith("battle sends ", StringComparison.Ordinal)) _sent.Add(line[13..]);
        else if (line.StartsWith("battle reads ", StringComparison.Ordinal)) _read.Add(line[13..]);
        else if (Battle != null) Fault ??= line;
    }
}
