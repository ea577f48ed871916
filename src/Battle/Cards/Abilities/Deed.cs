using Model;

namespace Battle;

/// <summary>When a card shows itself as it acts.</summary>
public enum CutIn
{
    Always,
    /// <summary>Only when there is something to do.</summary>
    IfAny,
    Never,
}

/// <summary>Something that a card does at one moment. Nothing of it is taken back.</summary>
public sealed class Deed : Ability
{
    private readonly Hook _hook;
    private readonly CutIn _cutIn;
    private readonly Func<bool> _when;
    private readonly Func<IEnumerable<BattleCharacter>> _units;
    private bool _isOne;
    private readonly List<(Func<List<BattleCharacter>, bool> HasWork, Func<List<BattleCharacter>, Task> Do)> _steps = [];

    internal Deed(CardEffect card, Hook hook, CutIn cutIn, Func<bool>? when, Func<IEnumerable<BattleCharacter>>? units) : base(card) =>
        (_hook, _cutIn, _when, _units) = (hook, cutIn, when ?? (() => true), units ?? (() => []));

    /// <summary>Chance picks one of the units. Comes first.</summary>
    public Deed OneOfThem()
    {
        _isOne = true;
        return this;
    }

    /// <summary>Shows who is meant.</summary>
    public Deed Mark() => ToUnits(units => Card.TargetAnim(units));

    /// <summary>Heals the units that are meant, or wounds them with less than 0.</summary>
    public Deed Life(int value) => ToUnits(units => Card.ChangeLife(units, value));

    public Deed Kill() => ToUnits(Card.Kill);

    /// <summary>For the rest of the battle.</summary>
    public Deed Buff(int action = 0, int power = 0, int life = 0) => ToUnits(units => Card.AddBuff(units, action, power, life));

    /// <summary>Back to the rank they came with.</summary>
    public Deed LevelDown() => ToUnits(Card.LevelDown);

    /// <summary>They can't move or attack for so many turns, this one included.</summary>
    public Deed Hold(int move = 0, int attack = 0) => ToUnits(units => Card.Hold(units, move, attack));

    /// <summary>Takes cards of a kind from the own draw pile into the hand, by chance.</summary>
    public Deed Search(Predicate<MgCard> test, int num) => Does(() => Card.Search(test, num));

    /// <summary>Throws cards of a kind away by chance, so many from each hand that is meant.</summary>
    public Deed Discard(Side whose, int num, Predicate<MgCard>? test = null) => Does(() => Card.DiscardRandom(whose, num, test), () => Card.HasCards(whose, test));

    /// <summary>Throws all cards of a kind away.</summary>
    public Deed DiscardAll(Side whose, Predicate<MgCard>? test = null) => Does(() => Card.DiscardAll(whose, test), () => Card.HasCards(whose, test));

    /// <summary>Wins morale back, or loses some with less than 0.</summary>
    public Deed Morale(Side whose, int value) => Does(() => Card.ChangeMorale(whose, value),
        () => Card.Players(whose).Exists(player => value < 0 ? player.Morale > 0 : player.Deck.Discard.Count > 0));

    public Deed Weather(WeatherType weather, int turns = 1) => Does(() => Card.SetWeather(weather, turns));

    /// <summary>Something with the units that are meant. Without any there is nothing to do.</summary>
    public Deed ToUnits(Func<List<BattleCharacter>, Task> act)
    {
        _steps.Add((units => units.Count > 0, act));
        return this;
    }

    /// <summary>Anything else.</summary>
    public Deed Does(Func<Task> act, Func<bool>? hasWork = null)
    {
        _steps.Add((_ => hasWork == null || hasWork(), _ => act()));
        return this;
    }

    public Deed Does(Action act) => Does(() =>
    {
        act();
        return Task.CompletedTask;
    });

    internal override Task On(Hook hook) => hook == _hook && _when() ? Act() : Task.CompletedTask;

    private async Task Act()
    {
        var units = _units().Where(Card.CanEffect).ToList();
        if (_cutIn == CutIn.IfAny && !_steps.Exists(step => step.HasWork(units))) return;
        if (_cutIn != CutIn.Never) await Card.UseCardAnim();
        if (_isOne && units.Count > 0) units = [Battle.Random.Pick(units)];
        foreach (var (hasWork, act) in _steps)
            if (hasWork(units)) await act(units);
    }
}
