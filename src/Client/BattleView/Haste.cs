namespace Battle.View;

/// <summary>Lets the player cut short what he has seen often enough: a tap or a key ends every pause now running.</summary>
internal sealed class Haste(Table table)
{
    private TaskCompletionSource? _press;

    /// <summary>Waits so long, or until the player presses.</summary>
    public async Task Pause(double seconds)
    {
        await Task.WhenAny(table.Stage!.Loop.Delay(seconds, table.Lifetime), Pressed());
        table.Lifetime.ThrowIfCancellationRequested();
    }

    /// <summary>Waits until the player presses.</summary>
    public Task Pressed() => (_press ??= new()).Task.WaitAsync(table.Lifetime);

    /// <summary>True when that was of use: then the press means nothing else.</summary>
    public bool Press()
    {
        var press = _press;
        _press = null;
        press?.TrySetResult();
        return press != null;
    }
}
