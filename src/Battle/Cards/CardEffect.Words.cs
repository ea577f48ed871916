namespace Battle;

/// <summary>The words in which cards are written: each adds one ability.</summary>
public abstract partial class CardEffect
{
    private readonly List<Ability> _abilities = [];

    /// <summary>For whom a change in combat is.</summary>
    protected internal static readonly Who Me = (fight, side) => side == fight.Me;
    protected static readonly Who Foe = (fight, side) => side == fight.Foe;
    protected static readonly Who Both = (_, _) => true;

    /// <summary>The combat now running as this card sees it.</summary>
    internal Fight Fight => new(Battle.Combat.GetCardInfo(Player), Battle.Combat.GetCardInfo(Player.Foe));

    /// <summary>In the unit's own combats, before the messengers.</summary>
    protected InCombat InCombat(Func<Fight, bool>? when = null) => InCombats(when, Hook.BeforeCombat);

    /// <summary>The same, as often as something is counted: numbers are multiplied by it, and with 0 nothing happens.</summary>
    protected InCombat InCombatPer(Func<Fight, int> count) => Add(new InCombat(this, [Hook.BeforeCombat], count));

    /// <summary>In the combats of two others.</summary>
    protected InCombat InOthersCombats(Func<Fight, bool>? when = null) => InCombats(when, Hook.BeforeCombatOutSide);

    protected InCombat InEveryCombat(Func<Fight, bool>? when = null) => InCombats(when, Hook.BeforeCombat, Hook.BeforeCombatOutSide);

    /// <summary>In the unit's own combats, after the messengers. The card shows itself before them: by an InCombat without more.</summary>
    protected InCombat InAttack(Func<Fight, bool>? when = null) => InCombats(when, Hook.BeforeAttack);

    /// <summary>After the unit's own combats, also when it fell.</summary>
    protected Deed AfterFight(CutIn cutIn, Func<Fight, bool>? when = null, Func<Fight, IEnumerable<BattleCharacter>>? units = null) =>
        Add(new Deed(this, Hook.AfterCombat, cutIn, when == null ? null : () => when(Fight), units == null ? null : () => units(Fight)));

    /// <summary>When the card is played.</summary>
    protected Deed OnDeploy(CutIn cutIn, Func<IEnumerable<BattleCharacter>>? units = null) => At(Hook.Execution, cutIn, units);

    /// <summary>At each turn's start, without showing the card.</summary>
    protected Deed OnTurnStart(Func<IEnumerable<BattleCharacter>>? units = null) => At(Hook.TurnStart, CutIn.Never, units);

    protected Deed OnTurnEnd(Func<IEnumerable<BattleCharacter>>? units = null) => At(Hook.TurnEnd, CutIn.Never, units);

    protected Deed At(Hook hook, CutIn cutIn, Func<IEnumerable<BattleCharacter>>? units = null) => Add(new Deed(this, hook, cutIn, null, units));

    /// <summary>Switches something as long as the skill is on.</summary>
    protected void While(Action on, Action off) => Add(new While(this, on, off));

    /// <summary>What units have as long as the skill is on. Who they are is looked up again at the given moments.</summary>
    protected Lasting Aura(Func<IEnumerable<BattleCharacter>> units, params Hook[] renewed) => Add(new Lasting(this, units, renewed));

    private protected T Add<T>(T ability) where T : Ability
    {
        _abilities.Add(ability);
        return ability;
    }

    private InCombat InCombats(Func<Fight, bool>? when, params Hook[] at) => Add(new InCombat(this, at, when == null ? _ => 1 : fight => when(fight) ? 1 : 0));
}
