using System.Buffers;
using System.Net;
using Core.Tests;
using Kiban;
using MQTTnet.Server;

namespace Battle.Tests;

/// <summary>One client's part of a battle over a broker.</summary>
internal sealed record Client(MqttManager Broker, Courier Courier, Battle Battle)
{
    public List<string> Phases { get; } = [];
}

/// <summary>The two clients of one battle in one process, with a broker between them that may spoil what it carries.</summary>
internal sealed class TwoClients : IDisposable
{
    private readonly MqttServer _server;
    private readonly int _port = Ports.Free();
    private int _matches;

    public TwoClients(Clock? clock = null)
    {
        Loop = new(clock ?? new RealClock());
        _server = new MqttServerFactory().CreateMqttServer(new MqttServerOptionsBuilder()
            .WithDefaultEndpoint().WithDefaultEndpointBoundIPAddress(IPAddress.Loopback).WithDefaultEndpointPort(_port).Build());
        _server.InterceptingPublishAsync += message =>
        {
            var payload = message.ApplicationMessage.Payload.ToArray();
            if (payload.Length > 0) message.ApplicationMessage.Payload = new ReadOnlySequence<byte>(Spoil(message.ApplicationMessage.Topic, payload));
            return Task.CompletedTask;
        };
        _server.StartAsync().GetAwaiter().GetResult();
    }

    public MainLoop Loop { get; }

    public List<string> Log { get; } = [];

    /// <summary>What becomes of a message on its way.</summary>
    public Func<string, byte[], byte[]> Spoil { get; set; } = (_, message) => message;

    /// <summary>Ends all connections. The clients come back by themselves.</summary>
    public async Task Cut()
    {
        foreach (var client in await _server.GetClientsAsync()) await client.DisconnectAsync(new());
    }

    /// <summary>The broker is away for a while.</summary>
    public async Task Rest(double seconds)
    {
        await Loop.Outside(async () =>
        {
            await _server.StopAsync();
            await Task.Delay(300); // a client lets go of its connection in real time, and until then can't have another
        });
        await Loop.Delay(seconds);
        await Loop.Outside(_server.StartAsync);
    }

    /// <summary>Both sit down with the same cards. Who plays is chosen for each side.</summary>
    public Client[] Deal(int seed, Func<int, ICommander>? commander = null)
    {
        _matches++;
        var random = new LocalRandom(seed);
        var chance = new BattleRandom(random);
        var decks = Enumerable.Range(0, 2).Select(_ => Enumerable.Range(0, 29).Select(_ => random.Pick(Cards.All)).ToList()).ToArray();
        var leaders = decks.Select(_ => random.Pick(Cards.All.FindAll(card => card.type == Config.CardType.BUSYO))).ToArray();
        return [Sit(0), Sit(1)];

        Client Sit(int index)
        {
            var broker = new MqttManager(Loop, new("127.0.0.1", _port));
            var network = new NetworkManager(Loop.Clock, new Settings(), () => true);
            var courier = new Courier(Loop, broker, network, new($"{index + 1}", $"{2 - index}", $"match{_matches}"), Log.Add);
            var both = new OnlineCommander(courier, new(Loop, courier, commander?.Invoke(index) ?? new RandomCommander(seed * 2 + index)));
            var view = new PhaseView();
            var battle = new Battle(new()
            {
                First = Side(0), Second = Side(1), View = view, Link = battle => new OnlineLink(Loop, courier, battle),
                Random = new(chance.Array, chance.Position), LocalRandom = new(seed * 2 + index), Log = Log.Add,
            });
            var client = new Client(broker, courier, battle);
            view.Begins = () => client.Phases.Add(string.Join("\n", BattleState.Lines(battle)));
            return client;

            BattleSide Side(int side) => new(side == index ? PlayerType.PLAYER : PlayerType.ENEMY, both, leaders[side], decks[side]);
        }
    }

    public void Dispose() => _server.StopAsync().GetAwaiter().GetResult();

    private sealed class PhaseView : IBattleView
    {
        public Action Begins { get; set; } = () => { };

        public Task Show(BattleEvent shown)
        {
            if (shown is PhaseStart) Begins();
            return Task.CompletedTask;
        }
    }
}
