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
