namespace Bench;

/// <summary>A server's time that runs as fast as that of the games.</summary>
internal sealed class FastTime(double speed) : TimeProvider
{
    private readonly DateTimeOffset _start = DateTimeOffset.UtcNow;

    public override DateTimeOffset GetUtcNow() => _start + (DateTimeOffset.UtcNow - _start) * speed;

    public override long GetTimestamp() => (long)(base.GetTimestamp() * speed);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan due, TimeSpan period) =>
        base.CreateTimer(callback, state, Fast(due), Fast(period));

    private TimeSpan Fast(TimeSpan time) => time > TimeSpan.Zero ? time / speed : time;
}
