using System.Collections.Concurrent;
using Server.Matching;

namespace Server;

/// <summary>Knows whether anybody still plays.</summary>
public sealed class Guests
{
    /// <summary>Who starts has asked something by then, and is connected soon.</summary>
    private static readonly TimeSpan Moment = TimeSpan.FromSeconds(1);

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

    /// <summary>Ends when nobody has been connected, and nobody has asked anything, for that long; once a newer server lies ready, for a moment.</summary>
    public async Task AllGone(TimeSpan silence, Task replaced, CancellationToken cancel = default)
    {
        for (var pause = silence / 10; !_visitors.IsEmpty || _time.GetElapsedTime(_lastSign) < silence;)
        {
            var look = Task.Delay(pause, _time, cancel);
            if (pause > Moment && await Task.WhenAny(look, replaced) == replaced) pause = silence = Moment;
            else await look;
        }
    }

    internal async Task Notice(HttpContext http, RequestDelegate next)
    {
        await next(http);
        // Who has newer settings than this server is let in only by the next one, which waits for the end of this one.
        if (http.Response.StatusCode != StatusCodes.Status401Unauthorized) _lastSign = _time.GetTimestamp();
    }
}
