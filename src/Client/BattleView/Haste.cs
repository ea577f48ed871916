namespace Battle.View;

/// <summary>Lets the player cut short what he has seen often enough: a tap or a key hastens every display that listens.</summary>
internal sealed class Haste(Table table)
{
    private readonly List<Pace> _listening = [];

    /// <summary>A display stays until the player presses.</summary>
    public bool IsAwaited { get; private set; }

    /// <summary>True when this has been told before, in this battle or an earlier one: then a glance is enough.</summary>
    public bool IsKnown(string what) => !table.Person.Screen.Session.Handover.KnownShows.Add(what);

    /// <summary>From now on, until it is disposed of, a press hastens this display.</summary>
    public Pace Listen()
    {
        var pace = new Pace(table, pace => _listening.Remove(pace));
        _listening.Add(pace);
        return pace;
    }

    /// <summary>Waits so long, or until the player presses.</summary>
    public async Task Pause(double seconds)
    {
        using var pace = Listen();
        await pace.Wait(seconds);
    }

    /// <summary>Waits until the player presses.</summary>
    public async Task Pressed()
    {
        using var pace = Listen();
        IsAwaited = true;
        await pace.Pressed;
        IsAwaited = false;
    }

    /// <summary>True when that was of use: then the press means nothing else.</summary>
    public bool Press()
    {
        var slow = _listening.FindAll(pace => !pace.IsHurried);
        foreach (var pace in slow) pace.Hurry();
        return slow.Count > 0;
    }
}

/// <summary>The waits of one display. Once the player has pressed, it waits no more and runs to its end.</summary>
internal sealed class Pace(Table table, Action<Pace> done) : IDisposable
{
    private readonly TaskCompletionSource _pressed = new();

    public bool IsHurried => _pressed.Task.IsCompleted;
    public Task Pressed => _pressed.Task.WaitAsync(table.Lifetime);

    public void Hurry() => _pressed.TrySetResult();

    public async Task Wait(double seconds)
    {
        if (IsHurried) return;
        await Task.WhenAny(table.Stage!.Loop.Delay(seconds, table.Lifetime), _pressed.Task);
        table.Lifetime.ThrowIfCancellationRequested();
    }

    public void Dispose() => done(this);
}
