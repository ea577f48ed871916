namespace Battle;

/// <summary>The two sides of the combat now running as a card sees them.</summary>
public readonly record struct Fight(CardInfoBattle Me, CardInfoBattle Foe)
{
    public Combat Combat => Me.Combat;
    /// <summary>The own unit has brought the other down and lives.</summary>
    public bool IsWon => Foe.IsDead && !Me.IsDead;
    public bool BothLive => !Foe.IsDead && !Me.IsDead;
}

/// <summary>Whom a change is for: the own side if nothing else is said.</summary>
public delegate bool Who(Fight fight, CardInfoBattle side);

/// <summary>Corrections that a combat begins with.</summary>
[Flags]
public enum Corrections { Support = 1, Formation = 2, Terrain = 4, Company = Support | Formation, All = Company | Terrain }

/// <summary>
/// What a card changes in combats: a condition, and one verb for each thing that follows from it.
/// The card shows itself only when something follows.
/// </summary>
public sealed class InCombat : Ability
{
    private readonly Hook[] _at;
    private readonly Func<Fight, int> _times;
    private readonly List<Verb> _verbs = [];
    private readonly Changes _changes = new();

    internal InCombat(CardEffect card, Hook[] at, Func<Fight, int> times) : base(card) => (_at, _times) = (at, times);

    /// <summary>More attack, action or defence.</summary>
    public InCombat Gain(int attack = 0, int action = 0, int defence = 0, Who? to = null) => Then(to, async (side, times) =>
    {
        Change(side, times);
        Made(side, Duration.Combat, () =>
        {
            Change(side, -times);
            return side.Combat.ShowNumbers();
        });
        await Status(side, (attack + action + defence) * times > 0);

        void Change(CardInfoBattle changed, int by)
        {
            changed.AddAttack(attack * by);
            changed.AddAction(action * by);
            changed.AddDefence(defence * by);
        }
    });

    public InCombat Lose(int attack = 0, int action = 0, int defence = 0, Who? to = null) => Gain(-attack, -action, -defence, to);

    /// <summary>Heals, or wounds with less than 0. The skill that did it takes it back when it is switched off.</summary>
    public InCombat Life(int value, Who? to = null)
    {
        Card.Heals |= value > 0 && to is null;
        return Then(to, (side, times) =>
        {
            side.Character.AddLife(value * times);
            Made(side, Duration.Combat, () =>
            {
                if (!side.Character.DeadFlg) side.Character.GiveBackLife(-value * times);
                return side.Combat.ShowNumbers();
            });
            return Status(side, value * times > 0);
        });
    }

    public InCombat Fall(Who? to = null) => Then(to, (side, _) =>
    {
        side.Character.AddLife(-side.Life);
        return Status(side, false);
    });

    /// <summary>Takes no damage.</summary>
    public InCombat Unhurt(Who? to = null) => Show(CombatFlag.Invincible, to, true);

    /// <summary>Strikes at any distance, seen or not.</summary>
    public InCombat StrikeAnywhere(Who? to = null) => Show(CombatFlag.IgnoreAttackRange, to, true);

    /// <summary>May not strike.</summary>
    public InCombat HoldBack(Who? to = null) => Show(CombatFlag.CantAttack, to, false);

    public InCombat StrikeFirst(Who? to = null, Duration? duration = null) => First(to, true, duration);

    /// <summary>Lets the other side strike first.</summary>
    public InCombat YieldFirst(Who? to = null) => First(to, false);

    /// <summary>More attacks than one in each exchange.</summary>
    public InCombat Attacks(int more, Who? to = null) => Buff(UnitBuff.AttackNumber, to, unit => unit.AddBuffAttackNumber(more, Turns.Forever, Card.Source));

    /// <summary>Sends so many percent of each damage back.</summary>
    public InCombat Reflect(int percent, Who? to = null) => Buff(UnitBuff.Reflection, to, unit => unit.AddBuffReflect(percent, Turns.Forever, Card.Source));

    /// <summary>Takes away corrections that the combat began with, good and bad ones.</summary>
    public InCombat Strip(Corrections what, Who? to = null) => Times(what, -1, to);

    /// <summary>Counts corrections that the combat began with twice.</summary>
    public InCombat Double(Corrections what, Who? to = null) => Times(what, 1, to);

    /// <summary>Takes away all that the side's defence has gained or lost so far.</summary>
    public InCombat StripDefence(Who? to = null) => Defence(-1, to);

    /// <summary>Turns what the side's defence has gained so far into a loss, and a loss into a gain.</summary>
    public InCombat ReverseDefence(Who? to = null) => Defence(-2, to);

    /// <summary>Corrections of the attack can't be told from it any more, so nobody strips or doubles them.</summary>
    public InCombat SettleAttack(Who? to = null, Duration? duration = null) => Then(to, (side, _) =>
    {
        var support = side.CombatCorrect.AttackSupport;
        side.CombatCorrect.AttackSupport = 0;
        Made(side, duration ?? Duration.Combat, () => side.CombatCorrect.AttackSupport += support);
        return Task.CompletedTask;
    });

    /// <summary>Switches something on for a side, without showing it.</summary>
    public InCombat Set(CombatFlag flag, Who? to = null, Duration? duration = null) => Then(to, (side, _) =>
    {
        side.Add(flag, Card.Source);
        Made(side, duration ?? Duration.Presence, () => side.Remove(flag, Card.Source));
        return Task.CompletedTask;
    }, flag is not (CombatFlag.BanDenrei or CombatFlag.CancelDenrei));

    /// <summary>The side can't play messengers.</summary>
    public InCombat BanDenrei(Who? to = null, Duration? duration = null) => Set(CombatFlag.BanDenrei, to, duration);

    /// <summary>What each messenger of the side costs.</summary>
    public InCombat DenreiCost(int cost, Who? to = null) => Then(to, (side, _) =>
    {
        var before = side.FixDenreiCost;
        side.FixDenreiCost = cost;
        Made(side, Duration.Combat, () => side.FixDenreiCost = before);
        return Task.CompletedTask;
    });

    /// <summary>Switches off the skills of units.</summary>
    public InCombat BanSkills(Func<Fight, IEnumerable<BattleCharacter>> units, Duration duration) => Then(null, async (side, _) =>
    {
        var source = Card.Source;
        var banned = units(new(side, side.Foe)).ToList();
        Made(side, duration, () => Battle.Together(banned, unit => unit.RemoveSkillBanList(source)));
        await Battle.Together(banned, unit => unit.AddSkillBanList(source));
        await Battle.Combat.ShowNumbers();
    }, false);

    /// <summary>Shows that a side has become stronger or weaker by something that doesn't show it itself.</summary>
    public InCombat Status(bool up, Who? to = null) => Then(to, (side, _) => Status(side, up));

    /// <summary>No messengers, no attacks: the combat ends here.</summary>
    public InCombat CallOff() => Does(fight => fight.Combat.IsCancelled = true);

    /// <summary>Anything else, and the way back if there is one.</summary>
    public InCombat Does(Func<Fight, Task> act, Func<Task>? undo = null, Duration? duration = null) => Then(null, async (side, _) =>
    {
        if (undo != null) Made(side, duration ?? Duration.Combat, undo);
        await act(new(side, side.Foe));
    }, false);

    public InCombat Does(Action<Fight> act) => Does(fight =>
    {
        act(fight);
        return Task.CompletedTask;
    });

    internal override Task On(Hook hook) => _at.Contains(hook) ? Act(hook) : _changes.On(hook);

    private async Task Act(Hook hook)
    {
        var fight = Card.Fight;
        var times = _times(fight);
        if (times == 0 || _verbs.Count > 0 && !_verbs.Exists(verb => Sides(fight, verb).Count > 0)) return;
        // Before the attacks the card has already shown itself.
        if (hook is not (Hook.BeforeAttack or Hook.BeforeAttackOutSide)) await Card.UseCardAnim();
        foreach (var verb in _verbs) await Battle.Together(Sides(fight, verb), side => verb.Do(side, times));
    }

    private List<CardInfoBattle> Sides(Fight fight, Verb verb)
    {
        var sides = new List<CardInfoBattle>(2);
        if (IsMeant(fight.Me)) sides.Add(fight.Me);
        if (IsMeant(fight.Foe)) sides.Add(fight.Foe);
        return sides;

        bool IsMeant(CardInfoBattle side) => verb.To(fight, side) && (!verb.TouchesUnit || Card.CanEffect(side.Character));
    }

    private InCombat Then(Who? to, Func<CardInfoBattle, int, Task> act, bool touchesUnit = true)
    {
        _verbs.Add(new(to ?? CardEffect.Me, act, touchesUnit));
        return this;
    }

    private InCombat Show(CombatFlag flag, Who? to, bool up) => Set(flag, to, Duration.Combat).Status(up, to);

    private InCombat Buff(UnitBuff kind, Who? to, Action<BattleCharacter> give) => Then(to, (side, _) =>
    {
        give(side.Character);
        Made(side, Duration.Presence, () => side.Character.RemoveBuff(kind, Card.Source));
        return Status(side, true);
    });

    private InCombat First(Who? to, bool first, Duration? duration = null)
    {
        to ??= CardEffect.Me;
        return Then((fight, side) => to(fight, side) && side == fight.Combat.First != first, async (side, _) =>
        {
            var favoured = first ? side : side.Foe;
            await side.Combat.ChangeFirstAttack();
            // Handed back only by those who still have it and live.
            Made(side, duration ?? Duration.Combat, () => favoured == side.Combat.First && !favoured.IsDead ? side.Combat.ChangeFirstAttack() : Task.CompletedTask);
        });
    }

    private InCombat Times(Corrections what, int factor, Who? to) => Then(to, (side, _) =>
    {
        var correct = side.CombatCorrect;
        var support = what.HasFlag(Corrections.Support) ? correct.AttackSupport * factor : 0;
        var formation = what.HasFlag(Corrections.Formation) ? correct.DefenceFormation * factor : 0;
        var terrain = what.HasFlag(Corrections.Terrain) ? correct.DefenceTerrain * factor : 0;
        return Correct(side, support, formation, terrain, formation + terrain);
    });

    /// <summary>As <see cref="Times"/>, with whatever else has changed the defence since.</summary>
    private InCombat Defence(int factor, Who? to) => Then(to, (side, _) =>
        Correct(side, 0, side.CombatCorrect.DefenceFormation * factor, side.CombatCorrect.DefenceTerrain * factor, side.DefenceCorrect * factor));

    private async Task Correct(CardInfoBattle side, int support, int formation, int terrain, int defence)
    {
        var correct = side.CombatCorrect;
        Change(1);
        Made(side, Duration.Combat, () =>
        {
            Change(-1);
            return side.Combat.ShowNumbers();
        });
        await Status(side, support + defence > 0);

        void Change(int by)
        {
            correct.AttackSupport += support * by;
            correct.DefenceFormation += formation * by;
            correct.DefenceTerrain += terrain * by;
            side.AddAttack(support * by);
            side.AddDefence(defence * by);
        }
    }

    private void Made(CardInfoBattle side, Duration duration, Func<Task> undo)
    {
        _changes.Add(duration, undo);
        side.Combat.Involve(Card);
    }

    private void Made(CardInfoBattle side, Duration duration, Action undo) => Made(side, duration, () =>
    {
        undo();
        return Task.CompletedTask;
    });

    private Task Status(CardInfoBattle side, bool up) => Battle.Show(new CombatStatus(side, up));

    /// <summary>One thing to do, for each side that is meant. What touches the unit itself may be warded off by it.</summary>
    private sealed record Verb(Who To, Func<CardInfoBattle, int, Task> Do, bool TouchesUnit);
}
