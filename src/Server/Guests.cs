using System.Collections.Concurrent;
using Server.Matching;

namespace Server;

/// <summary>Knows whether anybody still plays.</summary>
public sealed class Guests
{
    private readonly ConcurrentDictionary<Visitor, bool> _visitors = [];
    private readonly TimeProvider _time;
    private long _lastSign;

    public Guests(MessageBroker broker, TimeProvider time)
    {
        _time = time;
        _lastSign = time.GetTimestamp();
        broker.Joined += visitor => _visitors[visitor] = true;
        broker.Left += visitor =>
        {
            _visitors.TryRemove(visitor, out _);
            _lastSign = time.GetTimestamp();
        };
    }

    /// <summary>Ends when nobody has been connected, and nobody has asked anything, for that long.</summary>
    public async Task AllGone(TimeSpan silence, CancellationToken cancel = default)
    {
        while (!_visitors.IsEmpty || _time.GetElapsedTime(_lastSign) < silence)
            await Task.Delay(silence / 10, _time, cancel);
    }

    internal async Task Notice(HttpContext http, RequestDelegate next)
    {
        await next(http);
        // Who has newer settings than this server is let in only by the next one, which waits for the end of this one.
        if (http.Response.StatusCode != StatusCodes.Status401Unauthorized) _lastSign = _time.GetTimestamp();
    }
}
