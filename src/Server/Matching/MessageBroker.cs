using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using MQTTnet;
using MQTTnet.Protocol;
using MQTTnet.Server;

namespace Server.Matching;

/// <summary>A message of a player to the server itself. The sender is a connection, not yet a player.</summary>
public sealed record Letter(string Sender, string Topic, byte[] Payload);

/// <summary>Carries the players' messages to each other, and keeps those that wait to be read.</summary>
public sealed class MessageBroker : IAsyncDisposable
{
    private readonly MqttServer _server;
    private readonly TimeProvider _time;
    private readonly Dictionary<string, Func<Letter, Task>> _desks = [];

    public MessageBroker(IPAddress address, int port, string user, string password, TimeProvider time)
    {
        _time = time;
        var options = new MqttServerOptionsBuilder()
            .WithDefaultEndpoint()
            .WithDefaultEndpointPort(port)
            .WithDefaultEndpointBoundIPAddress(address.AddressFamily == AddressFamily.InterNetwork ? address : IPAddress.None)
            .WithDefaultEndpointBoundIPV6Address(address.AddressFamily == AddressFamily.InterNetworkV6 ? address : IPAddress.None)
            .WithMaxPendingMessagesPerClient(10_000)
            .Build();
        _server = new MqttServerFactory().CreateMqttServer(options);
        _server.ValidatingConnectionAsync += client =>
        {
            if (!Secret.Same(client.UserName, user) || !Secret.Same(client.Password, password))
                client.ReasonCode = MqttConnectReasonCode.BadUserNameOrPassword;
            else if (string.IsNullOrEmpty(client.ClientId))
                client.ReasonCode = MqttConnectReasonCode.ClientIdentifierNotValid;
            return Task.CompletedTask;
        };
        _server.InterceptingSubscriptionAsync += subscription =>
        {
            subscription.ProcessSubscription = TopicRules.MayListen(subscription.TopicFilter.Topic);
            return Task.CompletedTask;
        };
        _server.InterceptingPublishAsync += Receive;
        _server.ClientConnectedAsync += client => Tell(Joined, client.ClientId);
        _server.ClientDisconnectedAsync += client => Tell(Left, client.ClientId);
    }

    public event Action<string>? Joined;

    public event Action<string>? Left;

    /// <summary>A player sent this topic a message that stays until it is read.</summary>
    public event Action<string>? Kept;

    public Task Start() => _server.StartAsync();

    /// <summary>Messages to this topic, and below it, are for the server alone.</summary>
    public void Serve(string topic, Func<Letter, Task> desk) => _desks.Add(topic, desk);

    /// <summary>Sends a message that also reaches who starts listening later; when a time is given, only until then.</summary>
    public async Task Send<T>(string topic, T message, JsonTypeInfo<T> form, TimeSpan? keep = null)
    {
        var payload = JsonSerializer.SerializeToUtf8Bytes(message, form);
        await _server.InjectApplicationMessage(new(Waiting(topic, payload)));
        if (keep is { } time) _ = ClearAfter(time, topic, payload);
    }

    /// <summary>Throws away what waits to be read there; tells whether there was anything.</summary>
    public async Task<bool> Clear(string topic)
    {
        if (await _server.GetRetainedMessageAsync(topic) is null) return false;
        await _server.UpdateRetainedMessageAsync(Waiting(topic, []));
        return true;
    }

    public async Task Clear(Func<string, bool> topics)
    {
        foreach (var message in await _server.GetRetainedMessagesAsync())
            if (topics(message.Topic)) await Clear(message.Topic);
    }

    public async ValueTask DisposeAsync()
    {
        await _server.StopAsync(new MqttServerStopOptions());
        _server.Dispose();
    }

    private async Task ClearAfter(TimeSpan time, string topic, byte[] payload)
    {
        await Task.Delay(time, _time);
        if (_server.IsStarted && (await _server.GetRetainedMessageAsync(topic))?.Payload.ToArray().SequenceEqual(payload) == true) await Clear(topic);
    }

    private static MqttApplicationMessage Waiting(string topic, byte[] payload) => new()
    {
        Topic = topic,
        Payload = new ReadOnlySequence<byte>(payload),
        QualityOfServiceLevel = MqttQualityOfServiceLevel.ExactlyOnce,
        Retain = true,
    };

    private static Task Tell(Action<string>? who, string client)
    {
        who?.Invoke(client);
        return Task.CompletedTask;
    }

    private async Task Receive(InterceptingPublishEventArgs publish)
    {
        if (string.IsNullOrEmpty(publish.ClientId)) return; // the server's own
        var message = publish.ApplicationMessage;
        if (!TopicRules.MaySend(message.Topic, message.Payload.Length))
        {
            publish.ProcessPublish = false;
        }
        else if (_desks.FirstOrDefault(desk => TopicRules.IsAt(message.Topic, desk.Key)).Value is { } desk)
        {
            publish.ProcessPublish = false;
            await desk(new(publish.ClientId, message.Topic, message.Payload.ToArray()));
        }
        else if (message.Retain && !message.Payload.IsEmpty)
        {
            Kept?.Invoke(message.Topic);
        }
    }
}
