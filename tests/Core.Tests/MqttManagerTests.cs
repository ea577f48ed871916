using System.Net;
using System.Net.Sockets;
using System.Text;
using Kiban;
using MQTTnet.Packets;
using MQTTnet.Server;

namespace Core.Tests;

public sealed class MqttManagerTests : IAsyncLifetime
{
    private readonly MainLoop _loop = new(new RealClock());
    private readonly Broker _address = new("127.0.0.1", Ports.Free());
    private MqttServer _broker = null!;

    public Task InitializeAsync() => StartBroker();

    public Task DisposeAsync() => _broker.StopAsync();

    private async Task StartBroker()
    {
        _broker = new MqttServerFactory().CreateMqttServer(new MqttServerOptionsBuilder()
            .WithDefaultEndpoint().WithDefaultEndpointBoundIPAddress(IPAddress.Loopback).WithDefaultEndpointPort(_address.Port).Build());
        await _broker.StartAsync();
    }

    private void Play(Func<MqttManager, MqttManager, Task> game) => _loop.Run(async () =>
    {
        using var a = new MqttManager(_loop, _address);
        using var b = new MqttManager(_loop, _address);
        await game(a, b).WaitAsync(TimeSpan.FromMinutes(2));
    });

    private async Task Until(Func<bool> condition)
    {
        while (!condition()) await _loop.NextFrame();
    }

    [Fact]
    public void A_message_waits_for_its_reader_who_clears_it() => Play(async (a, b) =>
    {
        await a.Publish("battle", "move1/7/token", "先手");
        Assert.Equal("先手", Encoding.UTF8.GetString(await b.Receive("battle", "move1/7/token")));
        while ((await _broker.GetRetainedMessagesAsync()).Count > 0) await _loop.NextFrame();

        // An empty message is never handed on: the next one to arrive is the next real one.
        var next = b.Receive("battle", "move1/7/token");
        await a.Publish("battle", "move1/7/token", []);
        await a.Publish("battle", "move1/7/token", [5]);
        Assert.Equal([5], await next);
    });

    [Fact]
    public void What_a_slow_broker_brings_twice_is_read_once() => Play(async (a, b) =>
    {
        _broker.InterceptingOutboundPacketAsync += sent => sent.Packet is MqttPublishPacket ? Task.Delay(500) : Task.CompletedTask;
        await Until(() => a.IsConnect && b.IsConnect);
        var first = b.Receive("battle", "move1/7/token");
        await _loop.Delay(0.1);
        await a.Publish("battle", "move1/7/token", [1]);
        Assert.Equal([1], await first);
        var next = b.Receive("battle", "move1/7/token");
        await a.Publish("battle", "move1/7/token", [2]);
        Assert.Equal([2], await next);
    });

    [Fact]
    public void Who_says_the_same_twice_is_heard_twice() => Play(async (a, b) =>
    {
        await Until(() => a.IsConnect && b.IsConnect);
        var first = b.Receive("battle", "move1/7/token");
        await _loop.Delay(0.5); // so long that the broker is asked again
        await a.Publish("battle", "move1/7/token", [1]);
        Assert.Equal([1], await first);
        while ((await _broker.GetRetainedMessagesAsync()).Count > 0) await _loop.NextFrame();
        await a.Publish("battle", "move1/7/token", [1]);
        Assert.Equal([1], await b.Receive("battle", "move1/7/token"));
    });

    [Fact]
    public void All_readers_of_a_path_get_a_message_the_newest_first_and_on_the_main_thread() => Play(async (a, b) =>
    {
        var main = Environment.CurrentManagedThreadId;
        var log = new List<string>();
        using var lasting = b.Subscribe("friend_sp", "7", payload =>
        {
            Assert.Equal(main, Environment.CurrentManagedThreadId);
            log.Add($"lasting {payload[0]}");
        });
        var once = b.Receive("friend_sp", "7").ContinueWith(message => log.Add($"once {message.Result[0]}"), TaskContinuationOptions.ExecuteSynchronously);
        await a.Publish("friend_sp", "7", [1]);
        await Until(() => log.Count == 2);
        await a.Publish("friend_sp", "7", [2]);
        await Until(() => log.Count == 3);
        Assert.Equal(["once 1", "lasting 1", "lasting 2"], log);
    });

    [Fact]
    public void After_a_lost_connection_all_paths_are_heard_again_and_nothing_sent_is_lost() => Play(async (a, b) =>
    {
        var heard = new List<byte>();
        using var lasting = b.Subscribe("battle", "heartbeat", payload => heard.Add(payload[0]));
        await a.Publish("battle", "heartbeat", [1]);
        await Until(() => heard.Count == 1);

        await _loop.Outside(() => _broker.StopAsync());
        await Until(() => !a.IsConnect && !b.IsConnect);
        Assert.False(await b.TestConnection());
        var sent = a.Publish("battle", "heartbeat", [2]);
        await _loop.Outside(StartBroker);
        await sent;
        await Until(() => heard.Count == 2);
        Assert.Equal([1, 2], heard);
        Assert.True(await b.TestConnection());
    });

    [Fact]
    public void A_broker_that_takes_the_call_and_says_nothing_is_called_again() => _loop.Run(async () =>
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var caller = new MqttManager(_loop, new("127.0.0.1", ((IPEndPoint)silent.LocalEndpoint).Port));
        for (var calls = 0; calls < 2; calls++) await silent.AcceptSocketAsync().WaitAsync(TimeSpan.FromSeconds(30));
    });

    [Fact]
    public void Without_a_network_nothing_waits_for_long_to_be_sent()
    {
        var loop = new MainLoop(new JumpClock());
        loop.Run(async () =>
        {
            using var offline = new MqttManager(loop, new("127.0.0.1", Ports.Free()), () => false);
            await Assert.ThrowsAsync<Service.WebFailure>(() => offline.Publish("battle", "x", "lost"));
            Assert.Equal(NetworkManager.Absence, loop.Now.TotalSeconds, 1.5);
        });
    }

    [Fact]
    public void The_end_of_a_category_ends_its_waits_only() => Play(async (a, b) =>
    {
        var battle = b.Receive("battle", "x");
        var matching = b.Receive("matching", "x");
        using var leave = new CancellationTokenSource();
        var left = b.Receive("matching", "y", leave.Token);
        b.UnSubscribeCategory("battle");
        leave.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => battle);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => left);
        await a.Publish("matching", "x", [1]);
        Assert.Equal([1], await matching);
        Assert.Throws<ArgumentException>(() => b.Subscribe("matching", "#", _ => { }));
    });

    [Fact]
    public void Both_sides_of_a_battle_come_to_the_same_names()
    {
        var (mine, theirs) = (new BattleTopics("7", "8", "t"), new BattleTopics("8", "7", "t"));
        string[] sent = [mine.GetPlayerTopic("tactics_move"), mine.GetPlayerTopic("tactics_move"), mine.GetPlayerTopic("draw")];
        string[] awaited = [theirs.GetEnemyTopic("tactics_move"), theirs.GetEnemyTopic("tactics_move"), theirs.GetEnemyTopic("draw")];
        Assert.Equal(["tactics_move1/7/t", "tactics_move2/7/t", "draw1/7/t"], sent);
        Assert.Equal(sent, awaited);
        Assert.Equal("draw1/8/t", mine.GetEnemyTopic("draw"));
    }
}
