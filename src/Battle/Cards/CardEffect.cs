using Model;

namespace Battle;

/// <summary>The moments at which the effects of cards are called.</summary>
public enum Hook
{
    /// <summary>The unit's skill goes on or off.</summary>
    ActiveEffect, DisableEffect,
    TurnStart, TurnEnd, AfterMove,
    /// <summary>In a combat the two that fight get the first, all others the second of each pair.</summary>
    BeforeCombat, BeforeCombatOutSide, BeforeAttack, BeforeAttackOutSide,
    AfterCombat, AfterCombatOutSide, CombatClearance, CombatClearanceOutSide,
    /// <summary>The attacks are over: what they were fought with is final. Reaches the same cards as the next.</summary>
    AttacksOver,
    /// <summary>The combat is over. Reaches every card that changed something in it, whatever has become of its unit.</summary>
    CombatOver,
    /// <summary>The card is played.</summary>
    Execution,
    BeforeTactics, AfterBusyoExeSkill,
    /// <summary>The own unit has died.</summary>
    Deathrattle,
    /// <summary>A counter-stratagem may cancel others before any is carried out.</summary>
    HankeiPrepare,
}

/// <summary>
/// What a card does: a list of abilities, and for rules of its own the hooks themselves. Each returns when all its work is done.
/// </summary>
public abstract partial class CardEffect
{
    private bool _isShown;

    public Battle Battle { get; private set; } = null!;
    public MgCard Card { get; private set; } = null!;
    /// <summary>The side that the effect works for.</summary>
    public BattlePlayer Player { get; private set; } = null!;

    /// <summary>Goes on after its hook and hears of each turn's start and end until this is false again.</summary>
    public bool IsLive { get; protected set; }

    /// <summary>What it does in a combat is to heal its own unit.</summary>
    internal bool Heals { get; set; }

    /// <summary>Marks what the card gives, so that it takes back exactly its own.</summary>
    internal virtual string Source => Card.CardNumber;

    private protected virtual UseCardEffect CutInEffect => UseCardEffect.NAME;

    internal void Bind(Battle battle, MgCard card, BattlePlayer player)
    {
        (Battle, Card, Player) = (battle, card, player);
        foreach (var ability in _abilities) ability.Created();
    }

    /// <summary>Whether the card can do anything to a unit.</summary>
    internal virtual bool CanEffect(BattleCharacter unit) => true;

    /// <summary>The unit has changed sides.</summary>
    internal void Betrayal(BattlePlayer player) => Player = player;

    public virtual Task ActiveEffect() => Task.CompletedTask;
    public virtual Task DisableEffect() => Task.CompletedTask;
    public virtual Task TurnStart() => Task.CompletedTask;
    public virtual Task TurnEnd() => Task.CompletedTask;
    public virtual Task AfterMove() => Task.CompletedTask;
    public virtual Task BeforeCombat() => Task.CompletedTask;
    public virtual Task BeforeCombatOutSide() => Task.CompletedTask;
    public virtual Task BeforeAttack() => Task.CompletedTask;
    public virtual Task BeforeAttackOutSide() => Task.CompletedTask;
    public virtual Task AfterCombat() => Task.CompletedTask;
    public virtual Task AfterCombatOutSide() => Task.CompletedTask;
    public virtual Task CombatClearance() => Task.CompletedTask;
    public virtual Task CombatClearanceOutSide() => Task.CompletedTask;
    public virtual Task Execution() => Task.CompletedTask;
    public virtual Task BeforeTactics() => Task.CompletedTask;
    public virtual Task AfterBusyoExeSkill() => Task.CompletedTask;
    public virtual Task Deathrattle() => DisableEffect();
    public virtual Task DeadOther(BattleCharacter deadChara) => Task.CompletedTask;
    public virtual Task HankeiPrepare() => Task.CompletedTask;

    internal virtual async Task Invoke(Hook hook)
    {
        _isShown = false;
        foreach (var ability in _abilities) await ability.On(hook);
        await Call(hook);
    }

    private Task Call(Hook hook) => hook switch
    {
        Hook.ActiveEffect => ActiveEffect(),
        Hook.DisableEffect => DisableEffect(),
        Hook.TurnStart => TurnStart(),
        Hook.TurnEnd => TurnEnd(),
        Hook.AfterMove => AfterMove(),
        Hook.BeforeCombat => BeforeCombat(),
        Hook.BeforeCombatOutSide => BeforeCombatOutSide(),
        Hook.BeforeAttack => BeforeAttack(),
        Hook.BeforeAttackOutSide => BeforeAttackOutSide(),
        Hook.AfterCombat => AfterCombat(),
        Hook.AfterCombatOutSide => AfterCombatOutSide(),
        Hook.CombatClearance => CombatClearance(),
        Hook.CombatClearanceOutSide => CombatClearanceOutSide(),
        Hook.Execution => Execution(),
        Hook.BeforeTactics => BeforeTactics(),
        Hook.AfterBusyoExeSkill => AfterBusyoExeSkill(),
        Hook.Deathrattle => Deathrattle(),
        Hook.HankeiPrepare => HankeiPrepare(),
        _ => Task.CompletedTask,
    };
}
