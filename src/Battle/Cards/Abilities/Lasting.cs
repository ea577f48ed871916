namespace Battle;

/// <summary>What units have as long as a card's skill is on: its own unit from the beginning, or others, as the board changes.</summary>
public sealed class Lasting : Ability
{
    private readonly Func<IEnumerable<BattleCharacter>> _units;
    private readonly Hook[] _renewed;
    private readonly List<(Action<BattleCharacter, string> Give, Action<BattleCharacter, string> Take)> _gifts = [];
    /// <summary>Who holds it, and since which change of rank: each one loses everything and gets it afresh.</summary>
    private readonly List<(BattleCharacter Unit, int RankChanges)> _held = [];
    private bool _fromBeginning;
    private bool _isGrowing;
    private bool _isShown;

    internal Lasting(CardEffect card, Func<IEnumerable<BattleCharacter>> units, Hook[] renewed) : base(card) => (_units, _renewed) = (units, renewed);

    public Lasting Power(int value) => Buff(UnitBuff.Power, (unit, source) => unit.AddBuffPower(value, Turns.Forever, source));
    public Lasting Action(int value) => Buff(UnitBuff.Action, (unit, source) => unit.AddBuffAction(value, Turns.Forever, source));
    public Lasting Vision(int value) => Buff(UnitBuff.Vision, (unit, source) => unit.AddBuffVision(value, Turns.Forever, source));
    public Lasting Attacks(int more) => Buff(UnitBuff.AttackNumber, (unit, source) => unit.AddBuffAttackNumber(more, Turns.Forever, source));
    /// <summary>Sends so many percent of each damage back.</summary>
    public Lasting Reflect(int percent) => Buff(UnitBuff.Reflection, (unit, source) => unit.AddBuffReflect(percent, Turns.Forever, source));

    public Lasting Flag(params ReadOnlySpan<UnitFlag> flags)
    {
        foreach (var flag in flags) _gifts.Add(((unit, source) => unit.Flags.Add(flag, source), (unit, source) => unit.Flags.Remove(flag, source)));
        return this;
    }

    /// <summary>Holds as soon as the card is in play, not only from its first renewal on.</summary>
    public Lasting FromBeginning()
    {
        _fromBeginning = true;
        return this;
    }

    /// <summary>Who has it keeps it, also when the condition no longer holds.</summary>
    public Lasting Growing()
    {
        _isGrowing = true;
        return this;
    }

    /// <summary>The card shows itself when it is played, unless nobody has anything of it.</summary>
    public Lasting Shown()
    {
        _isShown = true;
        return this;
    }

    internal override void Created()
    {
        if (_fromBeginning) Renew();
    }

    internal override Task On(Hook hook)
    {
        if (hook is Hook.DisableEffect or Hook.Deathrattle) TakeBack();
        else if (hook == Hook.ActiveEffect || _renewed.Contains(hook)) Renew();
        return hook == Hook.Execution && _isShown && _held.Count > 0 ? Card.UseCardAnim() : Task.CompletedTask;
    }

    private void Renew()
    {
        if (!_isGrowing) TakeBack();
        foreach (var unit in _units())
        {
            if (unit.IsDead || _held.Contains((unit, unit.RankChanges))) continue;
            foreach (var (give, _) in _gifts) give(unit, Card.Source);
            _held.Add((unit, unit.RankChanges));
        }
    }

    private void TakeBack()
    {
        foreach (var (unit, rankChanges) in _held)
            if (unit.RankChanges == rankChanges)
                foreach (var (_, take) in _gifts) take(unit, Card.Source);
        _held.Clear();
    }

    private Lasting Buff(UnitBuff kind, Action<BattleCharacter, string> give)
    {
        _gifts.Add((give, (unit, source) => unit.RemoveBuff(kind, source)));
        return this;
    }
}

/// <summary>Something of the battle or of a side that is switched as long as a card's skill is on.</summary>
internal sealed class While(CardEffect card, Action on, Action off) : Ability(card)
{
    private bool _isOn;

    internal override void Created() => Switch(true);

    internal override Task On(Hook hook)
    {
        if (hook == Hook.ActiveEffect) Switch(true);
        else if (hook is Hook.DisableEffect or Hook.Deathrattle) Switch(false);
        return Task.CompletedTask;
    }

    private void Switch(bool value)
    {
        if (_isOn == value) return;
        _isOn = value;
        (value ? on : off)();
    }
}
