using System.Buffers;
using System.Collections;
using System.Collections.Concurrent;
using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Kiban;
using MQTTnet;
using MQTTnet.Packets;
using MQTTnet.Protocol;
using MQTTnet.Server;
using Server.Storage;

namespace Server.Matching;

/// <summary>A message of a player to the server itself.</summary>
public sealed record Letter(Visitor Sender, long PlayerId, byte[] Payload);

/// <summary>
/// Carries the players' messages to each other, and keeps those that wait to be read.
/// Who a message is from, and for whom, is judged by the login that its connection began with.
/// </summary>
public sealed class MessageBroker : IAsyncDisposable
{
    private const int LongestEnvelope = 1024;
    private const int MostSaid = 100; // by one player in a second; a battle without pictures has a third of it
    private const int MostOnTheWay = 200; // to one reader
    private const int MostUnconfirmed = 500; // by one reader
    private const int LongestSilence = 120; // seconds without a sign of life
    private const string Notes = "letter";

    /// <summary>What has waited longer when a server starts was left unread when another one ended.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly MqttServer _server;
    private readonly TimeProvider _time;
    private readonly ILogger _log;
    private readonly Func<long, long, bool> _areFriends;
    private readonly UnreadMail _unread = new();
    private readonly Appointments _appointments;
    private readonly Dictionary<string, Func<Letter, Task>> _desks = [];
    private readonly ConcurrentDictionary<long, Visitor> _players = [];
    private readonly ConcurrentDictionary<long, Pace> _said = []; // who is shown out and comes back can't begin anew

    /// <param name="playerOf">Finds the player by the login.</param>
    public MessageBroker(IPEndPoint address, Settings settings, Func<string, long?> playerOf, Func<long, long, bool> areFriends, Notebook notebook, TimeProvider time, ILogger log)
    {
        (_time, _areFriends, _appointments, _log) = (time, areFriends, new(notebook), log);
        var options = new MqttServerOptionsBuilder()
            .WithMaxPendingMessagesPerClient(MostOnTheWay)
            .WithDefaultCommunicationTimeout(TimeSpan.FromSeconds(15)) // for who connects and then says nothing
            .Build();
        _server = new MqttServerFactory().CreateMqttServer(options, [new BrokerDoor(address, TopicRules.LargestMessage + LongestEnvelope, time)]);
        _server.ValidatingConnectionAsync += client =>
        {
            var player = playerOf(client.Password ?? "");
            if (!Secret.Same(client.UserName, settings.MqttUser) || (player is null && !Secret.Same(client.Password, settings.MqttPassword)))
                client.ReasonCode = MqttConnectReasonCode.BadUserNameOrPassword;
            else if (string.IsNullOrEmpty(client.ClientId) || client.CleanSession != true) // who goes on with an old session would be its player
                client.ReasonCode = MqttConnectReasonCode.ClientIdentifierNotValid;
            else if (client.KeepAlivePeriod is not (> 0 and <= LongestSilence)) // who is gone without a word would stay for ever
                client.ReasonCode = MqttConnectReasonCode.ImplementationSpecificError;
            client.SessionItems[typeof(Visitor)] = new Visitor(client.ClientId, player);
            return Task.CompletedTask;
        };
        _server.InterceptingSubscriptionAsync += subscription =>
        {
            subscription.ProcessSubscription = VisitorOf(subscription.SessionItems).PlayerId is { } player && TopicRules.MayListen(player, subscription.TopicFilter.Topic);
            return Task.CompletedTask;
        };
        _server.InterceptingPublishAsync += Receive;
        _server.InterceptingOutboundPacketAsync += packet =>
        {
            if (packet.Packet is MqttPublishPacket { QualityOfServiceLevel: not MqttQualityOfServiceLevel.AtMostOnce } && VisitorOf(packet.SessionItems).Count(1) == MostUnconfirmed)
                _ = ShowOut(packet.ClientId);
            return Task.CompletedTask;
        };
        _server.ClientAcknowledgedPublishPacketAsync += packet =>
        {
            if (packet.IsCompleted) VisitorOf(packet.SessionItems).Count(-1);
            return Task.CompletedTask;
        };
        _server.LoadingRetainedMessageAsync += unread =>
        {
            unread.LoadedRetainedMessages = [.. notebook.Read(Notes, Patience).Select(note => Waiting(note.Name, note.Text))];
            return Task.CompletedTask;
        };
        _server.RetainedMessageChangedAsync += change =>
        {
            notebook.Write(Notes, change.ChangedRetainedMessage.Topic, change.ChangedRetainedMessage.Payload.ToArray());
            return Task.CompletedTask;
        };
        _server.ClientSubscribedTopicAsync += subscription =>
        {
            Listening?.Invoke(VisitorOf(subscription.SessionItems), subscription.TopicFilter.Topic);
            return Task.CompletedTask;
        };
        _server.ClientConnectedAsync += client => Enter(VisitorOf(client.SessionItems));
        _server.ClientDisconnectedAsync += client => Leave(VisitorOf(client.SessionItems));
    }

    public event Action<Visitor>? Joined;

    public event Action<Visitor>? Left;

    /// <summary>A player listens to this topic, for the first time or again.</summary>
    public event Action<Visitor, string>? Listening;

    /// <summary>A player sent this topic a message that stays until it is read.</summary>
    public event Action<string>? Kept;

    /// <summary>A player said something in a battle.</summary>
    public event Action<long, string>? Heard;

    /// <summary>A player is shown out for what he himself has said; what others do to him never leads here.</summary>
    public event Action<long>? Flooded;

    public Task Start() => _server.StartAsync();

    /// <summary>Messages to this topic, and below it, are for the server alone.</summary>
    public void Serve(string topic, Func<Letter, Task> desk) => _desks.Add(topic, desk);

    /// <summary>Sends a message that also reaches who starts listening later; when a time is given, only until then.</summary>
    public async Task Send<T>(string topic, T message, JsonTypeInfo<T> form, TimeSpan? keep = null)
    {
        var payload = JsonSerializer.SerializeToUtf8Bytes(message, form);
        await Send(topic, payload);
        if (keep is { } time) _ = ClearAfter(time, topic, payload);
    }

    public Task Send(string topic, byte[] payload) => _server.InjectApplicationMessage(new(Waiting(topic, payload)));

    /// <summary>Throws away what waits to be read there; tells whether there was anything.</summary>
    public async Task<bool> Clear(string topic)
    {
        _unread.Remove(topic);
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

    private static Visitor VisitorOf(IDictionary session) => (Visitor)session[typeof(Visitor)]!;

    /// <summary>A player is in one place: a new login ends the older one here, too.</summary>
    private async Task Enter(Visitor visitor)
    {
        Joined?.Invoke(visitor);
        if (visitor.PlayerId is not { } player) return;
        Visitor? before = null;
        _players.AddOrUpdate(player, visitor, (_, old) =>
        {
            before = old;
            return visitor;
        });
        if (before is not null && before.ClientId != visitor.ClientId) await ShowOut(before.ClientId);
    }

    private async Task ShowOut(string client)
    {
        try
        {
            await _server.DisconnectClientAsync(client, new MqttServerClientDisconnectOptions());
        }
        catch (InvalidOperationException)
        {
            // Gone already.
        }
    }

    private Task Leave(Visitor visitor)
    {
        if (visitor.PlayerId is { } player) _players.TryRemove(KeyValuePair.Create(player, visitor));
        Left?.Invoke(visitor);
        return Task.CompletedTask;
    }

    private async Task Receive(InterceptingPublishEventArgs publish)
    {
        if (string.IsNullOrEmpty(publish.ClientId)) return; // the server's own
        try
        {
            publish.ProcessPublish = VisitorOf(publish.SessionItems) is { PlayerId: { } player } visitor && await Accept(publish.ApplicationMessage, visitor, player);
        }
        catch (Exception error)
        {
            publish.ProcessPublish = false;
            _log.LogError(error, "A message could not be taken");
        }
    }

    /// <summary>Whether the message is to be passed on.</summary>
    private async Task<bool> Accept(MqttApplicationMessage message, Visitor visitor, long player)
    {
        var (topic, payload) = (message.Topic, message.Payload.ToArray());
        if (payload.Length > 0 && !_said.GetOrAdd(player, _ => new(MostSaid, _time)).Count())
        {
            _ = ShowOut(visitor.ClientId);
            Flooded?.Invoke(player);
            return false;
        }
        if (!TopicRules.MaySend(player, topic, payload)) return false;
        if (TopicRules.FriendOf(topic) is { } friend && friend != player
            && !(_areFriends(player, friend) && _appointments.Take(player, friend, topic, payload))) return false;
        if (_desks.FirstOrDefault(desk => TopicRules.IsAt(topic, desk.Key)).Value is { } desk)
        {
            await desk(new(visitor, player, payload));
            return false;
        }
        if (payload.Length == 0)
        {
            await Clear(topic); // nobody needs to hear of it
            return false;
        }
        if (TopicRules.MatchOf(topic) is not null) Heard?.Invoke(player, topic);
        if (!message.Retain) return true;
        if (!_unread.Keep(player, topic, payload.Length)) return false;
        Kept?.Invoke(topic);
        return true;
    }
}
