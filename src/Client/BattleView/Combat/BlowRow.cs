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
    private readonly Node _reasons = new();
    /// <summary>Those of the attack and those of the defence, line by line.</summary>
    private readonly List<(Node Attack, int AttackBy, Node Defence, int DefenceBy)> _lines = [];
    private CombatValues _attacker, _defender;
    private int _strikes;

    public BlowRow(bool isMine)
    {
        _isMine = isMine;
        Size = new(Config.SCREEN_WIDTH, RowHeight);
        Add(new Sprite(isMine ? "combat_correction_brush_blue" : "combat_correction_brush_red"));
        Add(_reasons);
        AddSide(isMine, "武", _attack);
        AddSide(!isMine, "防", _defence);
        Add(_danger).Centre(isMine ? 688 : 40, 94).Hidden();
        Add(_refused).Centre(isMine ? 264 : 456, 63).Hidden();
    }

    /// <summary>Writes down what is counted in, before it is.</summary>
    public void Explain(CombatCorrect attacker, CombatCorrect defender)
    {
        _reasons.Clear();
        _lines.Clear();
        var (left, right) = _isMine ? (186, 446) : (164, 430);
        var (attack, defence) = _isMine ? (left, right) : (right, left);
        AddLine(40, (attack, "支援", attacker.AttackSupport), (defence, "隊列", defender.DefenceFormation));
        AddLine(86, (attack, "兵種", attacker.AttackBusyoType), (defence, "地形", defender.DefenceTerrain));
        _reasons.Alpha = 0;
        _ = _reasons.FadeTo(1, 0.17);
    }

    /// <summary>Counts one of the two lines in.</summary>
    public void Count(int line)
    {
        var (attack, attackBy, defence, defenceBy) = _lines[line];
        if (attackBy != 0) _ = Jump(attack);
        if (defenceBy != 0) _ = Jump(defence);
        Set(_attacker with { Attack = Math.Max(0, _attacker.Attack + attackBy) }, _defender with { Defence = Math.Max(1, _defender.Defence + defenceBy) }, _strikes);
    }

    /// <summary>Shows new numbers; those that have changed jump. Who can't strike is told so before he tries.</summary>
    public void Set(CombatValues attacker, CombatValues defender, int strikes)
    {
        _refused.Visible = strikes == 0;
        foreach (var line in _lines) line.Attack.Visible = strikes > 0;
        Set(_attack, attacker.Attack, _attacker.Attack);
        Set(_defence, defender.Defence, _defender.Defence);
        (_attacker, _defender, _strikes) = (attacker, defender, strikes);
        var isDeadly = defender.Defence > 0 && attacker.Attack * strikes >= defender.Defence;
        if (isDeadly && !_danger.Visible) _ = Stamp(_danger);
        _danger.Visible = isDeadly;
    }

    private static Task Stamp(Sprite seal)
    {
        seal.Scale = new(2);
        return seal.ScaleTo(1, 0.12);
    }

    private static void Set(BitmapFont number, int value, int before)
    {
        number.Value = value.ToString();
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

    private void AddLine(float y, (float X, string Word, int Value) attack, (float X, string Word, int Value) defence) =>
        _lines.Add((AddReason(y, attack), attack.Value, AddReason(y, defence), defence.Value));

    private Node AddReason(float y, (float X, string Word, int Value) told)
    {
        var (x, word, value) = told;
        var reason = _reasons.Add(new Node()).Sized(110, 40).At(x, y, 0, 0.5f).Faded(value == 0 ? 0.6f : 1);
        reason.Add(new Text(word, 28)).At(0, 20, 0, 0.5f);
        reason.Add(new BitmapFont(value > 0 ? $"+{value}" : value.ToString(), 42) { Color = ColorOf(value) }).At(62, 20, 0, 0.5f);
        return reason;
    }

    private static Task Jump(Node node)
    {
        node.Scale = new(1.35f);
        return node.ScaleTo(1, 0.25);
    }

    private static Color ColorOf(int value) => value > 0 ? BitmapFont.COLOR_GREEN : value < 0 ? BitmapFont.COLOR_RED : BitmapFont.COLOR_WHITE;
}
