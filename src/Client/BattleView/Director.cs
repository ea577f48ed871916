namespace Battle.View;

/// <summary>Has each event of the battle shown by the class that was written for it.</summary>
internal sealed class Director : IBattleView
{
    private readonly Dictionary<Type, IShow> _shows = typeof(Director).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IShow)))
        .Select(type => (IShow)Activator.CreateInstance(type)!)
        .ToDictionary(show => show.Event);
    private readonly TaskCompletionSource _stopped = new();
    private Table? _table;

    /// <summary>The events that have a display.</summary>
    public IEnumerable<Type> Shown => _shows.Keys;

    public void Open(Table table)
    {
        _table = table;
        foreach (var show in _shows.Values) show.Join(table);
    }

    /// <summary>Nobody watches any more: the battle goes on at once, and without pictures.</summary>
    public void Stop() => _stopped.TrySetResult();

    /// <summary>Ends with the display; at once when there is none, or when it fails. When the scene has gone, the battle goes, too.</summary>
    public async Task Show(BattleEvent shown)
    {
        if (_table is not { } table || _stopped.Task.IsCompleted) return;
        using var showing = table.Waiting.Pause();
        try
        {
            if (_shows.TryGetValue(shown.GetType(), out var show)) await await Task.WhenAny(table.Curtain.Play(shown, () => show.Play(shown)), _stopped.Task);
            table.Show();
        }
        catch (Exception error) when (!table.Lifetime.IsCancellationRequested)
        {
            table.Battle.Log($"{shown.GetType().Name}: {error}");
        }
        table.Lifetime.ThrowIfCancellationRequested();
    }
}
