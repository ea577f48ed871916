using System.Collections.Concurrent;

namespace Server.Matching;

/// <summary>Throws away messages that nobody read: those of a match when it is over, all others when nothing was added for hours.</summary>
internal sealed class Mailboxes : IDisposable
{
    private static readonly TimeSpan Silence = TimeSpan.FromHours(2);

    private readonly MessageBroker _broker;
    private readonly TimeProvider _time;
    private readonly ILogger _log;
    private readonly ITimer _round;
    private readonly ConcurrentDictionary<string, DateTimeOffset> _lastMessage = [];

    public Mailboxes(MessageBroker broker, TimeProvider time, ILogger log)
    {
        (_broker, _time, _log) = (broker, time, log);
        broker.Kept += topic => _lastMessage[TopicRules.BoxOf(topic)] = time.GetUtcNow();
        _round = time.CreateTimer(_ => _ = CloseSilent(), null, Silence / 4, Silence / 4);
    }

    /// <param name="box">A match, or the topic of a message that belongs to none.</param>
    public Task Close(string box)
    {
        _lastMessage.TryRemove(box, out _);
        return _broker.Clear(topic => TopicRules.BoxOf(topic) == box);
    }

    public void Dispose() => _round.Dispose();

    private async Task CloseSilent()
    {
        try
        {
            foreach (var (box, last) in _lastMessage)
                if (_time.GetUtcNow() - last >= Silence) await Close(box);
        }
        catch (Exception error)
        {
            _log.LogError(error, "Unread messages could not be thrown away yet");
        }
    }
}
