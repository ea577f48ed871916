namespace Battle.View;

/// <summary>What a combat would begin with, as far as it can be told before messengers and skills.</summary>
internal sealed class Forecast
{
    public Forecast(BattleCharacter attacker, BattleCharacter defender)
    {
        (Attacker, Defender) = (new(attacker, defender), new(defender, attacker));
        CanStrikeBack = attacker.Battle.BattleMap.GetAttackTargets(defender)[attacker.Pos];
    }

    public Fighter Attacker { get; }
    public Fighter Defender { get; }
    public bool CanStrikeBack { get; }

    /// <summary>One of the two with its surroundings counted in.</summary>
    public sealed class Fighter(BattleCharacter unit, BattleCharacter foe)
    {
        private readonly CombatCorrect _correct = unit.Player.CalcCombatCorrect(unit, foe);

        public BattleCharacter Unit => unit;
        public int Attack => Math.Max(0, unit.Power + _correct.AttackTotal);
        public int Life => Math.Max(1, unit.Life + _correct.DefenceTotal);
    }
}
