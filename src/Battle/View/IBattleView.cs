namespace Battle;

/// <summary>
/// Shows a battle. The rules wait for what takes its time, but never ask anything back:
/// a picture that ends early, late or at once changes nothing in the battle.
/// </summary>
public interface IBattleView
{
    Task Show(BattleEvent shown);
}

/// <summary>Nobody watches.</summary>
public sealed class SilentView : IBattleView
{
    public Task Show(BattleEvent shown) => Task.CompletedTask;
}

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
