namespace Battle.Tests.Lines;

/// <summary>Writes down how a combat goes: with what the two go into the attacks, who strikes whom, and what is left.</summary>
sealed class Course(Scene scene)
{
    /// <summary>Marks what belongs to the combat itself.</summary>
    public const string In = "in combat ";

    private readonly Facts _before = Facts.Of(scene);
    private readonly Facts _facts = [];
    private readonly Dictionary<string, int> _lives = [];

    public void Look(BattleEvent shown)
    {
        if (shown is AttackStart start)
        {
            Enter(start.First);
            Enter(start.First.Foe);
            Tell(start.First, Facts.First);
        }
        else if (shown is Attack attack)
        {
            var strokes = new Fact(Name(attack.Attacker), In + Facts.Strokes);
            _facts[strokes] = (_facts.GetValueOrDefault(strokes) as int? ?? 0) + 1;
            if (attack is { Damage: 0, Reflected: 0 } && attack.Attacker.Attack > 0) Tell(attack.Defender, "unhurt");
            if (attack.Reflected > 0) Tell(attack.Defender, "sends damage back");
            Remember(attack.Attacker);
            Remember(attack.Defender);
        }
        else if (shown is AttackRefused refused) Tell(refused.Side, "can't strike");
    }

    /// <summary>What has become of everything. Of the life of the two only what the attacks haven't taken.</summary>
    public Facts End()
    {
        if (_lives.Count == 0) _facts[new(Facts.Field, Facts.NoAttacks)] = true;
        foreach (var (name, life) in _lives) _before[new(name, "life")] = life;
        foreach (var (fact, value) in Facts.Of(scene).Since(_before)) _facts[fact.What is "life" or "power" or "action" ? fact with { What = fact.What + " afterwards" } : fact] = value;
        return _facts;
    }

    private void Enter(CardInfoBattle side)
    {
        _facts[new(Name(side), In + "attack")] = side.Attack;
        _facts[new(Name(side), In + "action")] = side.Action;
        _facts[new(Name(side), In + "defence")] = side.DefenceCorrect;
        _facts[new(Name(side), In + "life")] = side.Life + side.Armor - side.DefenceCorrect;
        Remember(side);
    }

    private void Tell(CardInfoBattle side, string what) => _facts[new(Name(side), In + what)] = true;

    private void Remember(CardInfoBattle side) => _lives[Name(side)] = side.Life;

    private string Name(CardInfoBattle side) => scene.Names[side.Character];
}
