namespace Battle;

/// <summary>
/// Directs what is shown. While effects act together their pictures wait: each effect does all its work first, in order,
/// then the pictures of all play side by side.
/// </summary>
public sealed class BattleAnime(IBattleView view, Action<string> log)
{
    /// <summary>Innermost first: the lanes of each pass now running, one for each effect.</summary>
    private readonly Stack<List<List<BattleEvent>>> _waiting = [];

    /// <summary>Nobody watches, so nothing has to be prepared for showing.</summary>
    public bool IsSilent { get; } = view is SilentView;

    public Task Show(BattleEvent shown)
    {
        if (IsSilent) return Task.CompletedTask;
        if (!_waiting.TryPeek(out var lanes)) return Play(shown);
        lanes[^1].Add(shown);
        return Task.CompletedTask;
    }

    /// <summary>Runs the steps one after another to their ends, then plays what they had to show side by side.</summary>
    public async Task Together<T>(IReadOnlyList<T> items, Func<T, Task> step)
    {
        if (IsSilent)
        {
            foreach (var item in items) await step(item);
            return;
        }
        var lanes = new List<List<BattleEvent>>();
        _waiting.Push(lanes);
        try
        {
            foreach (var item in items)
            {
                lanes.Add([]);
                await step(item);
            }
        }
        finally
        {
            _waiting.Pop();
        }
        if (lanes.Exists(lane => lane.Count > 0)) await Show(new SideBySide(lanes));
    }

    /// <summary>Plays what still waits. Comes before every question to a player.</summary>
    public async Task CatchUp()
    {
        if (_waiting.Count == 0) return;
        foreach (var lanes in _waiting.Reverse())
        {
            var shown = new SideBySide([.. lanes]);
            lanes.Clear();
            lanes.Add([]);
            await Play(shown);
        }
    }

    private Task Play(BattleEvent shown) => shown is SideBySide together ? Task.WhenAll(together.Lanes.Select(PlayLane)) : PlayOne(shown);

    /// <summary>A picture that fails is missing, nothing more: the battle goes on as it does for whoever sees it.</summary>
    private async Task PlayOne(BattleEvent shown)
    {
        try
        {
            await view.Show(shown);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log($"{shown.GetType().Name}: {error}");
        }
    }

    private async Task PlayLane(List<BattleEvent> lane)
    {
        foreach (var shown in lane) await Play(shown);
    }

    private sealed record SideBySide(List<List<BattleEvent>> Lanes) : BattleEvent;
}
