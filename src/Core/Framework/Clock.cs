namespace Kiban;

/// <summary>The one source of time: monotonic, counted from the start of the game.</summary>
public abstract class Clock
{
    public abstract TimeSpan Now { get; }

    /// <summary>
    /// Called by the main loop when it has nothing to do. Returns when <paramref name="woken"/> is signalled
    /// or when <paramref name="due"/> is reached, whichever comes first.
    /// </summary>
    internal abstract void Idle(TimeSpan due, SemaphoreSlim woken, bool workOutside);
}

/// <summary>Real time. A speed above 1 makes a headless game with a real peer run in fast motion.</summary>
public sealed class RealClock(double speed = 1) : Clock
{
    private readonly long _start = System.Diagnostics.Stopwatch.GetTimestamp();

    public override TimeSpan Now => System.Diagnostics.Stopwatch.GetElapsedTime(_start) * speed;

    internal override void Idle(TimeSpan due, SemaphoreSlim woken, bool workOutside)
    {
        if (due == TimeSpan.MaxValue)
        {
            woken.Wait();
            return;
        }
        var rest = (due - Now) / speed;
        if (rest > TimeSpan.Zero) woken.Wait(rest);
    }
}

/// <summary>Jumps to the next thing due instead of waiting for it. Stands still while work outside the loop runs.</summary>
public sealed class JumpClock : Clock
{
    private TimeSpan _now;

    public override TimeSpan Now => _now;

    public void Advance(TimeSpan by) => _now += by;

    internal override void Idle(TimeSpan due, SemaphoreSlim woken, bool workOutside)
    {
        if (workOutside)
            woken.Wait();
        else if (due == TimeSpan.MaxValue)
            throw new InvalidOperationException("The game waits for something that can never come.");
        else if (due > _now)
            _now = due;
    }
}
