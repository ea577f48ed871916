using System.Buffers;
using System.Text;
using MQTTnet;
using MQTTnet.Formatter;
using MQTTnet.Protocol;
using Service;

namespace Kiban;

/// <summary>Where the broker is. The user stays empty for a broker that asks for none.</summary>
public sealed record Broker(string Host, int Port = 1883, string User = "", string Password = "");

/// <summary>
/// The game's one connection to the broker, kept alive for the whole run. Messages wait at the broker until the
/// other side subscribes; whoever reads one clears it there. Handlers run on the main thread.
/// </summary>
public sealed class MqttManager : IPost, IDisposable
{
    private static readonly TimeSpan RetryTime = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LookTime = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan SecondLook = TimeSpan.FromSeconds(0.3);
    /// <summary>A broker that is there, and the line to it, need no longer for an answer.</summary>
    private static readonly TimeSpan AnswerTime = TimeSpan.FromSeconds(5);

    private readonly MainLoop _loop;
    private readonly Func<bool> _hasNetwork;
    private readonly Func<Task> _wake;
    private readonly IMqttClient _client = new MqttClientFactory().CreateMqttClient();
    private readonly string _clientId = Guid.NewGuid().ToString();
    private readonly Dictionary<string, Mailbox> _mailboxes = [];
    /// <summary>What was read last of a path, for as long as a slow broker may bring it again.</summary>
    private readonly Dictionary<string, byte[]> _read = [];
    private readonly CancellationTokenSource _end = new();
    private Broker _broker;
    private TaskCompletionSource _connected = new();
    private TaskCompletionSource _lost = new();

    /// <param name="hasNetwork">Whether it makes sense to wait for a connection.</param>
    /// <param name="wake">Called when there is none: a server of this machine may have gone.</param>
    public MqttManager(MainLoop loop, Broker broker, Func<bool>? hasNetwork = null, Func<Task>? wake = null)
    {
        (_loop, _broker, _hasNetwork, _wake) = (loop, broker, hasNetwork ?? (() => true), wake ?? (() => Task.CompletedTask));
        _client.DisconnectedAsync += _ => OnMainThread(() =>
        {
            if (!_client.IsConnected) Leave(); // else the news is older than the connection
        });
        _client.ApplicationMessageReceivedAsync += e =>
        {
            var (path, payload, hasWaited) = (e.ApplicationMessage.Topic, e.ApplicationMessage.Payload.ToArray(), e.ApplicationMessage.Retain);
            return OnMainThread(() => Deliver(path, payload, hasWaited));
        };
        _ = StayConnected();
    }

    public bool IsConnect => !_end.IsCancellationRequested && _client.IsConnected;

    /// <summary>Goes on with another login. Whatever is sent from now on waits for it; all that was listened to is heard again.</summary>
    public void Reconnect(Broker broker)
    {
        if (broker == _broker) return;
        _broker = broker;
        Leave();
    }

    /// <summary>Asks the broker for a sign of life: a connection may be dead long before it is closed.</summary>
    public async Task<bool> TestConnection()
    {
        if (!IsConnect) return false;
        using var hold = _loop.HoldClock();
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
        var ping = _client.TryPingAsync(limit.Token);
        if (await Task.WhenAny(ping, _loop.Delay(AnswerTime, limit.Token)) == ping && await ping)
        {
            limit.Cancel();
            return true;
        }
        limit.Cancel();
        _ = _client.TryDisconnectAsync();
        return false;
    }

    /// <summary>Hands on every message of the path until the result is disposed.</summary>
    public IDisposable Subscribe(string category, string topic, Action<byte[]> handler) =>
        Add(category, topic, new Subscriber(handler, IsOnce: false));

    /// <summary>The path's next message. Unsubscribing the path cancels the wait.</summary>
    public async Task<byte[]> Receive(string category, string topic, CancellationToken cancel = default)
    {
        var message = new TaskCompletionSource<byte[]>();
        using var subscription = Add(category, topic,
            new Subscriber(payload => message.TrySetResult(payload), IsOnce: true, () => message.TrySetCanceled()));
        using var cancellation = cancel.Register(subscription.Dispose);
        return await message.Task;
    }

    public Task Publish(string category, string topic, string payload, bool retain = true) =>
        Publish(category, topic, Encoding.UTF8.GetBytes(payload), retain);

    /// <summary>Sends now or, without a connection, as soon as there is one. Ends when the broker has the message.</summary>
    /// <exception cref="WebFailure">There has been neither a connection nor a network for too long.</exception>
    public async Task Publish(string category, string topic, byte[] payload, bool retain = true, CancellationToken cancel = default)
    {
        var message = Message(PathOf(category, topic), payload, retain);
        await Connection();
        while (!_end.IsCancellationRequested && !cancel.IsCancellationRequested && !await Ask(() => _client.PublishAsync(message, _end.Token)))
        {
            await _loop.NextFrame();
            await Connection();
        }

        async Task Connection()
        {
            for (var limit = _loop.Now + TimeSpan.FromSeconds(NetworkManager.Absence); !IsConnect && !_hasNetwork(); await _loop.Delay(RetryTime))
                if (_loop.Now >= limit) throw new WebFailure("There is no network.");
            await _connected.Task;
        }
    }

    public void UnSubscribeCategory(string category)
    {
        foreach (var mailbox in _mailboxes.Values.Where(mailbox => mailbox.Category == category).ToArray())
        {
            _mailboxes.Remove(mailbox.Path);
            Close(mailbox);
        }
    }

    public void Dispose()
    {
        if (_end.IsCancellationRequested) return;
        _end.Cancel();
        foreach (var mailbox in _mailboxes.Values) mailbox.End();
        _mailboxes.Clear();
        _connected.TrySetResult();
        _client.Dispose();
    }

    private static string PathOf(string category, string topic) =>
        topic.AsSpan().ContainsAny('+', '#') ? throw new ArgumentException($"Not a topic: {topic}") : $"{category}/{topic}";

    private static MqttApplicationMessage Message(string path, byte[] payload, bool retain) => new()
    {
        Topic = path,
        Payload = new ReadOnlySequence<byte>(payload),
        Retain = retain,
        QualityOfServiceLevel = MqttQualityOfServiceLevel.ExactlyOnce,
    };

    private Task OnMainThread(Action action)
    {
        _loop.Post(_ => action(), null);
        return Task.CompletedTask;
    }

    private async Task StayConnected()
    {
        while (!_end.IsCancellationRequested)
        {
            var (nextTry, broker) = (_loop.Now + RetryTime, _broker);
            if (await Ask(() => _client.ConnectAsync(OptionsFor(broker))))
            {
                if (broker == _broker && IsConnect) await Stay();
                if (_end.IsCancellationRequested) return;
                await Ask(() => _client.TryDisconnectAsync());
            }
            else await Ask(_wake);
            await _loop.Delay(nextTry - _loop.Now);
        }
    }

    private async Task Stay()
    {
        _lost = new TaskCompletionSource();
        _connected.TrySetResult();
        foreach (var mailbox in _mailboxes.Values.ToArray()) _ = SubscribeAtBroker(mailbox);
        // One that is dead without being closed is renewed.
        while (await Task.WhenAny(_lost.Task, _loop.Delay(LookTime, _end.Token)) != _lost.Task && !_end.IsCancellationRequested)
        {
            if (IsConnect) await TestConnection();
            else Leave(); // the news of it is late
        }
    }

    private void Leave()
    {
        if (_connected.Task.IsCompleted) _connected = new TaskCompletionSource();
        _lost.TrySetResult();
    }

    private MqttClientOptions OptionsFor(Broker broker) => new MqttClientOptionsBuilder()
        .WithTcpServer(broker.Host, broker.Port)
        .WithProtocolVersion(MqttProtocolVersion.V310)
        .WithClientId(_clientId)
        .WithCredentials(broker.User, broker.Password)
        .WithCleanSession()
        .WithKeepAlivePeriod(TimeSpan.FromSeconds(60))
        .WithTimeout(AnswerTime)
        .Build();

    /// <summary>False when the broker could not be asked; then the connection is renewed and with it all subscriptions.</summary>
    private async Task<bool> Ask(Func<Task> request)
    {
        using var hold = _loop.HoldClock();
        try
        {
            await request();
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    // A broker may look for waiting messages just before it listens for new ones, and miss what comes in between.
    private async Task SubscribeAtBroker(Mailbox mailbox)
    {
        if (!_connected.Task.IsCompleted) return;
        var heard = mailbox.Heard;
        await Ask(() => SubscribeTo(mailbox.Path));
        await _loop.Delay(SecondLook);
        if (IsOpen(mailbox) && mailbox.Heard == heard) await Ask(() => SubscribeTo(mailbox.Path));
    }

    private Task SubscribeTo(string path) => _client.SubscribeAsync(path, MqttQualityOfServiceLevel.ExactlyOnce, _end.Token);

    private bool IsOpen(Mailbox mailbox) => _mailboxes.GetValueOrDefault(mailbox.Path) == mailbox;

    private void Close(Mailbox mailbox)
    {
        if (IsConnect) _ = Ask(() => _client.UnsubscribeAsync(mailbox.Path, _end.Token));
        mailbox.End();
    }

    private OnDispose Add(string category, string topic, Subscriber subscriber)
    {
        var path = PathOf(category, topic);
        if (!_mailboxes.TryGetValue(path, out var mailbox))
        {
            _mailboxes[path] = mailbox = new Mailbox(category, path);
            _ = SubscribeAtBroker(mailbox);
        }
        mailbox.Subscribers.Add(subscriber);
        return new OnDispose(() =>
        {
            if (mailbox.Subscribers.Remove(subscriber)) subscriber.Ended?.Invoke();
            CloseWhenEmpty(mailbox);
        });
    }

    private void CloseWhenEmpty(Mailbox mailbox)
    {
        if (mailbox.Subscribers.Count > 0 || !IsOpen(mailbox)) return;
        _mailboxes.Remove(mailbox.Path);
        Close(mailbox);
    }

    // An empty message is the echo of a cleared mailbox.
    private void Deliver(string path, byte[] payload, bool hasWaited)
    {
        if (payload.Length == 0 || !_mailboxes.TryGetValue(path, out var mailbox)) return;
        // Either the broker had been asked twice, or it was said twice: then it still waits there, and is brought once more.
        if (hasWaited && _read.Remove(path, out var read) && read.SequenceEqual(payload))
        {
            _ = Ask(() => SubscribeTo(path));
            return;
        }
        mailbox.Heard++;
        _ = Clear(path, payload);
        var readers = mailbox.Subscribers.AsEnumerable().Reverse().ToArray();
        mailbox.Subscribers.RemoveAll(subscriber => subscriber.IsOnce);
        foreach (var reader in readers) reader.Handler(payload);
        CloseWhenEmpty(mailbox);
    }

    private async Task Clear(string path, byte[] payload)
    {
        _read[path] = payload;
        await Ask(() => _client.PublishAsync(Message(path, [], retain: true), _end.Token));
        await _loop.Delay(AnswerTime);
        if (_read.GetValueOrDefault(path) == payload) _read.Remove(path);
    }

    private sealed class Mailbox(string category, string path)
    {
        public string Category => category;
        public string Path => path;
        public List<Subscriber> Subscribers { get; } = [];
        public int Heard { get; set; }

        public void End()
        {
            foreach (var subscriber in Subscribers.ToArray()) subscriber.Ended?.Invoke();
            Subscribers.Clear();
        }
    }

    private sealed record Subscriber(Action<byte[]> Handler, bool IsOnce, Action? Ended = null);
}
