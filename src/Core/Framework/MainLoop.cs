using System.Collections.Concurrent;

namespace Kiban;

/// <summary>
/// The game's one thread. Every await of the game resumes here, in <see cref="Frame"/>,
/// which a window calls for each picture and <see cref="Run{T}"/> calls by itself when there is no window.
/// </summary>
public sealed class MainLoop(Clock clock) : SynchronizationContext
{
    public static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(1 / 60.0);

    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _posted = new();
    private readonly SemaphoreSlim _woken = new(0);
    private readonly PriorityQueue<DelayWait, (TimeSpan Due, long Order)> _waits = new();
    private List<TaskCompletionSource> _frameWaits = [];
    private List<TaskCompletionSource> _frameWaitsSpare = [];
    private long _order;
    private int _outside;

    public Clock Clock => clock;

    public TimeSpan Now => clock.Now;

    /// <summary>Something outside the game is still to come: an answer, a file.</summary>
    public bool IsAwaitingOthers => Volatile.Read(ref _outside) > 0;

    /// <summary>Ends at the beginning of the next frame.</summary>
    public Task NextFrame()
    {
        var wait = new TaskCompletionSource();
        _frameWaits.Add(wait);
        return wait.Task;
    }

    public Task Delay(double seconds, CancellationToken cancel = default) => Delay(TimeSpan.FromSeconds(seconds), cancel);

    public Task Delay(TimeSpan time, CancellationToken cancel = default)
    {
        if (cancel.IsCancellationRequested) return Task.FromCanceled(cancel);
        if (time <= TimeSpan.Zero) return Task.CompletedTask;
        var wait = new DelayWait();
        if (cancel.CanBeCanceled) wait.Cancellation = cancel.Register(() => wait.TrySetCanceled(cancel));
        _waits.Enqueue(wait, (clock.Now + time, _order++));
        return wait.Task;
    }

    /// <summary>Waits for something that may never come. What still waits when it is over can end by the token.</summary>
    /// <exception cref="TimeoutException">It hasn't come in this time.</exception>
    public async Task<T> InTime<T>(double seconds, Func<CancellationToken, Task<T>> step)
    {
        using var over = new CancellationTokenSource();
        var coming = step(over.Token);
        var first = await Task.WhenAny(coming, Delay(seconds, over.Token));
        over.Cancel();
        return first == coming ? await coming : throw new TimeoutException($"Nothing has come in {seconds} seconds.");
    }

    /// <summary>Runs work that may block or wait for the world (files, sockets) elsewhere; its result arrives on the main thread.</summary>
    public async Task<T> Outside<T>(Func<Task<T>> work)
    {
        using var hold = HoldClock();
        return await Task.Run(work);
    }

    public Task Outside(Func<Task> work) => Outside(async () =>
    {
        await work().ConfigureAwait(false);
        return true;
    });

    /// <summary>While the result is not disposed a jumping clock stands still, because something outside is still to come.</summary>
    public IDisposable HoldClock()
    {
        Interlocked.Increment(ref _outside);
        return new OnDispose(() =>
        {
            Interlocked.Decrement(ref _outside);
            _woken.Release();
        });
    }

    public override void Post(SendOrPostCallback d, object? state)
    {
        _posted.Enqueue((d, state));
        _woken.Release();
    }

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Current == this) d(state);
        else throw new NotSupportedException("Nothing outside may wait for the main thread.");
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>One turn of the loop: what has come due, what waits for this frame, and all that follows from them.</summary>
    public void Frame()
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            FireWaits();
            (_frameWaits, _frameWaitsSpare) = (_frameWaitsSpare, _frameWaits);
            foreach (var wait in _frameWaitsSpare) wait.TrySetResult();
            _frameWaitsSpare.Clear();
            RunPosted();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
    }

    /// <summary>Runs a whole game, or a piece of one, without a window.</summary>
    public T Run<T>(Func<Task<T>> game)
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            var task = game();
            if (!task.IsCompleted) task.ContinueWith(_ => _woken.Release(), TaskContinuationOptions.ExecuteSynchronously);
            while (!task.IsCompleted)
            {
                Frame();
                if (!task.IsCompleted && _posted.IsEmpty) clock.Idle(NextDue(), _woken, IsAwaitingOthers);
            }
            return task.GetAwaiter().GetResult();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
    }

    public void Run(Func<Task> game) => Run(async () =>
    {
        await game();
        return true;
    });

    private TimeSpan NextDue()
    {
        var due = _frameWaits.Count > 0 ? clock.Now + FrameTime : TimeSpan.MaxValue;
        return _waits.TryPeek(out _, out var first) && first.Due < due ? first.Due : due;
    }

    private void FireWaits()
    {
        var now = clock.Now;
        while (_waits.TryPeek(out var wait, out var at) && (at.Due <= now || wait.Task.IsCompleted))
        {
            _waits.Dequeue();
            wait.Cancellation.Dispose();
            wait.TrySetResult();
        }
    }

    private void RunPosted()
    {
        while (_posted.TryDequeue(out var next))
        {
            _woken.Wait(0);
            next.Callback(next.State);
        }
    }

    private sealed class DelayWait : TaskCompletionSource
    {
        public CancellationTokenRegistration Cancellation;
    }
}
