using System.Collections.Concurrent;

namespace Server.Matching;

/// <summary>Throws away the messages of a match that nobody read: when it is over, or when it has been silent for hours.</summary>
internal sealed class Mailboxes : IDisposable
{
    private static readonly TimeSpan Silence = TimeSpan.FromHours(2);

    private readonly MessageBroker _broker;
    private readonly TimeProvider _time;
    private readonly ITimer _round;
    private readonly ConcurrentDictionary<string, DateTimeOffset> _lastMessage = [];

    public Mailboxes(MessageBroker broker, TimeProvider time)
    {
        (_broker, _time) = (broker, time);
        broker.Kept += topic =>
        {
            if (TopicRules.MatchOf(topic) is { } match) _lastMessage[match] = time.GetUtcNow();
        };
        _round = time.CreateTimer(_ => CloseSilent(), null, Silence / 4, Silence / 4);
    }

    /// <summary>A match was closed without having come to its end.</summary>
    public event Action<string>? Abandoned;

    public Task Close(string match)
    {
        _lastMessage.TryRemove(match, out _);
        return _broker.Clear(topic => TopicRules.MatchOf(topic) == match);
    }

    public void Dispose() => _round.Dispose();

    private async void CloseSilent()
    {
        foreach (var (match, last) in _lastMessage)
        {
            if (_time.GetUtcNow() - last < Silence) continue;
            await Close(match);
            Abandoned?.Invoke(match);
        }
    }
}
