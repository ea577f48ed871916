namespace Battle;

/// <summary>
/// A counter to a stratagem. First all counters prepare, the last played first, and may cancel each other or the stratagem.
/// Then those that are left are carried out by new objects, which know of the preparation only what the records tell.
/// </summary>
/// <param name="isLastWord">No counter may answer it.</param>
public abstract class CardEffectHankei(bool isLastWord = false) : CardEffect
{
    private int _index;

    internal bool IsLastWord => isLastWord;

    /// <summary>The stratagem that it answers.</summary>
    public ReserveCard Countered { get; private set; } = null!;
    public ReserveCard SelfHankei => Battle.HankeiStack[_index];

    /// <summary>The card that was played just before: another counter, or the stratagem itself.</summary>
    protected ReserveCard Below => _index == 0 ? Countered : Battle.HankeiStack[_index - 1];

    /// <summary>The units at which the stratagem is aimed.</summary>
    protected List<BattleCharacter> Targets => [.. Countered.TargetBusyoList.Select(Battle.BattleMap.GetCharacter).OfType<BattleCharacter>()];

    internal void Bind(Battle battle, int index)
    {
        _index = index;
        Countered = battle.KeiryakuQueue.Current!;
        Bind(battle, battle.HankeiStack[index].Card, battle.HankeiStack[index].Player);
    }

    internal override bool CanEffect(BattleCharacter unit) => CanEffect(SelfHankei, unit);

    /// <summary>Takes the stratagem's card away from where it would go. False when another counter has done so already.</summary>
    protected bool TakeKeiryaku()
    {
        if (Countered.HandReturn) return false;
        Countered.HandReturn = true;
        Countered.ToDiscard = false;
        return true;
    }

    protected static Task Cancel(ReserveCard card)
    {
        card.Canceled = true;
        return Task.CompletedTask;
    }

    /// <summary>A counter that will find nothing to do cancels itself.</summary>
    protected Task Need(bool isThere) => isThere ? Task.CompletedTask : Cancel(SelfHankei);

    /// <summary>A cancelled counter prepares nothing.</summary>
    internal override Task Invoke(Hook hook) => hook == Hook.HankeiPrepare && SelfHankei.Canceled ? Task.CompletedTask : base.Invoke(hook);
}
