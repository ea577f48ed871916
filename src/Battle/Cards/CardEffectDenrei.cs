using Model;

namespace Battle;

/// <summary>
/// A messenger in a combat. It always shows itself; whether it can touch a unit is up to the unit.
/// Written with the same words as a general: what it does <see cref="CardEffect.InCombat"/> happens when it acts.
/// </summary>
public abstract class CardEffectDenrei : CardEffect
{
    protected CardEffectDenrei() => At(Hook.BeforeCombat, CutIn.Always);

    public ReserveCard Denrei { get; private set; } = null!;

    internal void Bind(Battle battle, ReserveCard denrei)
    {
        Denrei = denrei;
        Bind(battle, denrei.Card, denrei.Player);
    }

    internal override bool CanEffect(BattleCharacter unit) =>
        !unit.IsGone && !unit.Flags[unit.Player == Player ? UnitFlag.NoDenreiEffectPlayer : UnitFlag.NoDenreiEffectEnemy];
}

/// <summary>A messenger that comes back to the hand at the end of the turn when its unit has survived the combat.</summary>
public abstract class Item : CardEffectDenrei
{
    /// <summary>At the price of a card of this kind from the hand, picked by chance. Without one nothing happens.</summary>
    protected InCombat Paying(Predicate<MgCard> kind) => InCombat(_ => HasCards(Side.Own, kind)).Does(_ => DiscardRandom(Side.Own, 1, kind));

    public override Task AfterCombat()
    {
        if (Fight.Me.IsDead) return Task.CompletedTask;
        IsLive = true;
        Denrei.ToDiscard = false;
        return Task.CompletedTask;
    }

    public override async Task TurnEnd()
    {
        IsLive = false;
        if (Denrei.HandReturn) return;
        await UseCardAnim();
        await TakeIntoHand(Player, [Card]);
    }
}
