namespace Battle.Tests;

/// <summary>Writes down what would have been shown.</summary>
public sealed class LogView : IBattleView
{
    public List<BattleEvent> Shown { get; } = [];

    public Task Show(BattleEvent shown)
    {
        Shown.Add(shown);
        return Task.CompletedTask;
    }

    public IEnumerable<T> Of<T>() where T : BattleEvent => Shown.OfType<T>();
}
