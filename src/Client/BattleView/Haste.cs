namespace Battle.View;

/// <summary>Lets the player cut short what he has seen often enough: a tap or a key ends every pause now running.</summary>
internal sealed class Haste(Table table)
{
    private TaskCompletionSource _press = new();
    private int _waiting;

    /// <summary>Waits so long, or until the player presses.</summary>
    public Task Pause(double seconds) => Wait(table.Stage!.Loop.Delay(seconds, table.Lifetime));

    /// <summary>Waits until the player presses.</summary>
    public Task Pressed() => Wait(Task.Delay(Timeout.Infinite, table.Lifetime));

    /// <summary>True when that was of use: then the press means nothing else.</summary>
    public bool Press()
    {
        if (_waiting == 0) return false;
        var press = _press;
        _press = new();
        press.SetResult();
        return true;
    }

    private async Task Wait(Task end)
    {
        _waiting++;
        try
        {
            await Task.WhenAny(end, _press.Task);
        }
        finally
        {
            _waiting--;
        }
        table.Lifetime.ThrowIfCancellationRequested();
    }
}
