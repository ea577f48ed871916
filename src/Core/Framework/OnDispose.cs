namespace Kiban;

/// <summary>Does something when it is disposed of, but only the first time.</summary>
public sealed class OnDispose(Action end) : IDisposable
{
    private Action? _end = end;

    public void Dispose() => Interlocked.Exchange(ref _end, null)?.Invoke();
}
