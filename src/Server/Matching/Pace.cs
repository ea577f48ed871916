namespace Server.Matching;

/// <summary>Notices who does something too often.</summary>
internal sealed class Pace(int mostInASecond, TimeProvider time)
{
    private readonly Lock _lock = new();
    private long _second = time.GetTimestamp();
    private int _count;

    /// <summary>False when it is too much for this second.</summary>
    public bool Count()
    {
        lock (_lock)
        {
            if (time.GetElapsedTime(_second).TotalSeconds >= 1) (_second, _count) = (time.GetTimestamp(), 0);
            return ++_count <= mostInASecond;
        }
    }
}
