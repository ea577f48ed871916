namespace Battle.View;

/// <summary>
/// One blow to come, read as a sentence: what the attacker strikes with and what stands against it, each beside the reasons for its number.
/// </summary>
internal sealed class BlowRow : Node
{
    private const float RowHeight = 126;

    private readonly bool _isMine;
    private readonly BitmapFont _attack = new("0", 128), _defence = new("0", 128);
    private readonly Sprite _danger = new("combat_danger"), _refused = new("cannot_attack", 228, 72);
    private readonly Reasons _whyAttack = new(), _whyDefence = new();
    /// <summary>Both numbers before any card has changed them.</summary>
    private (int Attack, int Defence)? _counted;
    private CombatValues _attacker, _defender;

    public BlowRow(bool isMine)
    {
        _isMine = isMine;
        Size = new(Config.SCREEN_WIDTH, RowHeight);
        Add(new Sprite(isMine ? "combat_correction_brush_blue" : "combat_correction_brush_red"));
        Add(_whyAttack).At(isMine ? 186 : 430, 0);
        Add(_whyDefence).At(isMine ? 446 : 164, 0);
        AddSide(isMine, "武", _attack);
        AddSide(!isMine, "防", _defence);
        Add(_danger).Centre(isMine ? 688 : 40, 94).Hidden();
        Add(_refused).Centre(isMine ? 264 : 456, 63).Hidden();
    }

    /// <summary>Writes down what is counted in, before it is.</summary>
    public void Explain(CombatCorrect attacker, CombatCorrect defender)
    {
        _whyAttack.Explain(("支援", attacker.AttackSupport), ("兵種", attacker.AttackBusyoType));
        _whyDefence.Explain(("隊列", defender.DefenceFormation), ("地形", defender.DefenceTerrain));
        _counted = null;
        _danger.Visible = false;
    }

    /// <summary>Counts one of the two lines in.</summary>
    public void Count(int line)
    {
        Set(_attacker with { Attack = Math.Max(0, _attacker.Attack + _whyAttack.Count(line)) },
            _defender with { Defence = Math.Max(1, _defender.Defence + _whyDefence.Count(line)) });
        _counted = null;
    }

    /// <summary>Shows new numbers; those that have changed jump. Who can't strike is told so before he tries.</summary>
    public void Set(Standing attacker, Standing defender)
    {
        (_whyAttack.Visible, _refused.Visible) = (attacker.CanStrike, !attacker.CanStrike);
        Set(attacker.Values, defender.Values);
        if (defender.IsInDanger && !_danger.Visible) _ = Stamp(_danger);
        _danger.Visible = defender.IsInDanger;
    }

    private void Set(CombatValues attacker, CombatValues defender)
    {
        Set(_attack, attacker.Attack, _attacker.Attack, attacker.Card.warload_power);
        Set(_defence, defender.Defence, _defender.Defence, defender.Card.warload_life);
        (_attacker, _defender) = (attacker, defender);
        var (attack, defence) = _counted ??= (attacker.Attack, defender.Defence);
        (_whyAttack.ByCards, _whyDefence.ByCards) = (attacker.Attack - attack, defender.Defence - defence);
    }

    private static Task Stamp(Sprite seal)
    {
        seal.Scale = new(2);
        return seal.ScaleTo(1, 0.12);
    }

    private static void Set(BitmapFont number, int value, int before, int printed)
    {
        number.Show(value, printed);
        number.FontScale = value > 9 ? 104 / 128f : 1;
        if (value == before) return;
        var rest = number.FontScale;
        _ = number.Animate(nameof(Set), 0.25, t => number.FontScale = rest * (1.4f - 0.4f * t));
    }

    private void AddSide(bool isLeft, string label, BitmapFont number)
    {
        Add(new Text(label, 44) { Face = Face.Brush }).Centre(isLeft ? 40 : 688, label == "防" ? 42 : 44);
        Add(number).Centre(isLeft ? 116 : 608, 62);
    }
}
