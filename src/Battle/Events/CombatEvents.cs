using Model;

namespace Battle;

/// <summary>Something in a combat, with the numbers of both sides at that moment.</summary>
public abstract record CombatEvent(CardInfoBattle One, CardInfoBattle Other) : BattleEvent
{
    private readonly CombatValues _one = new(One);
    private readonly CombatValues _other = new(Other);

    public CombatValues Values(CardInfoBattle side) => side == One ? _one : _other;
}

/// <summary>What a side's panel shows, and the card on which its usual numbers are printed.</summary>
public readonly record struct CombatValues(MgCard Card, int Action, int Attack, int Defence, int Life)
{
    public CombatValues(CardInfoBattle side) : this(side.Card, side.Action, side.Attack, side.Defence, side.Life)
    {
    }
}

/// <summary>The two face each other; the first will strike first. Nothing is corrected yet.</summary>
public sealed record CombatStart(CardInfoBattle First, CardInfoBattle Second) : CombatEvent(First, Second);

/// <summary>Support, unit type, formation and terrain have been counted in.</summary>
public sealed record CombatCorrects(CardInfoBattle First, CardInfoBattle Second) : CombatEvent(First, Second);

/// <summary>The numbers have changed.</summary>
public sealed record CombatNumbers(CardInfoBattle First, CardInfoBattle Second) : CombatEvent(First, Second);

/// <summary>A card has made a side stronger or weaker.</summary>
public sealed record CombatStatus(CardInfoBattle Side, bool Up) : CombatEvent(Side, Side.Foe);

/// <summary>Another side strikes first now.</summary>
public sealed record ChangeFirst(CardInfoBattle First) : CombatEvent(First, First.Foe);

/// <summary>The exchange of attacks begins.</summary>
public sealed record AttackStart(CardInfoBattle First) : CombatEvent(First, First.Foe);

/// <summary>One attack, with the damage to the defender and the damage sent back.</summary>
public sealed record Attack(CardInfoBattle Attacker, CardInfoBattle Defender, int Damage, int Reflected) : CombatEvent(Attacker, Defender)
{
    /// <summary>The two stand next to each other, so the attacker runs at its target.</summary>
    public bool IsCharge { get; } = Attacker.Character.GetPosition().Distance(Defender.Character.GetPosition()) <= 1;
}

/// <summary>A side can't strike, and why.</summary>
public sealed record AttackRefused(CardInfoBattle Side, string Text) : CombatEvent(Side, Side.Foe);

/// <summary>A side's unit has fallen.</summary>
public sealed record CombatCardLost(CardInfoBattle Side) : CombatEvent(Side, Side.Foe);

public sealed record CombatEnd(CardInfoBattle First, CardInfoBattle Second) : CombatEvent(First, Second);
