namespace Battle;

/// <summary>A stratagem being carried out. It trusts nothing that was chosen earlier: units may have died or been protected since.</summary>
/// <param name="aim">What the player chooses with it.</param>
/// <param name="canTurn">It has a number that a counter can turn from a benefit into a harm, or back.</param>
public abstract class CardEffectKeiryaku(Keiryaku? aim = null, bool canTurn = false) : CardEffect
{
    internal Keiryaku Aim => aim ?? Keiryaku.Nothing;
    internal bool CanTurn => canTurn;

    public ReserveCard Played { get; private set; } = null!;

    /// <summary>What its numbers are multiplied by: −1 when a counter has turned it around.</summary>
    protected int Coefficient { get; private set; }

    /// <summary>The chosen units that it can touch.</summary>
    protected List<BattleCharacter> Targets { get; private set; } = [];

    /// <summary>The chosen cell.</summary>
    protected CellPosition TargetPos => Played.TargetCellList[0];

    internal void Bind(Battle battle, ReserveCard keiryaku)
    {
        Played = keiryaku;
        Coefficient = keiryaku.Coefficient;
        Bind(battle, keiryaku.Card, keiryaku.Player);
        foreach (var number in keiryaku.TargetBusyoList)
            if (battle.BattleMap.GetCharacter(number) is { } unit && CanEffect(unit)) Targets.Add(unit);
    }

    internal override bool CanEffect(BattleCharacter unit) => CanEffect(Played, unit);

    /// <summary>A counter may keep the stratagem from changing numbers.</summary>
    internal override Task ChangeLife(IReadOnlyList<BattleCharacter> units, int value) =>
        Played.CanEffectLife ? base.ChangeLife(units, value) : Task.CompletedTask;

    internal override Task AddBuff(IReadOnlyList<BattleCharacter> units, int action = 0, int power = 0, int life = 0, int turn = Turns.Forever)
    {
        if (!Played.CanEffectAction) action = 0;
        if (!Played.CanEffectPower) power = 0;
        if (!Played.CanEffectLife) life = 0;
        return action == 0 && power == 0 && life == 0 ? Task.CompletedTask : base.AddBuff(units, action, power, life, turn);
    }

    /// <summary>For this turn.</summary>
    protected static Task Give(IReadOnlyList<BattleCharacter> units, params UnitFlag[] flags)
    {
        foreach (var unit in units)
            foreach (var flag in flags) unit.Flags.SetTurns(flag, 1);
        return Task.CompletedTask;
    }

    /// <summary>For this turn.</summary>
    protected Task BanSkills(IReadOnlyList<BattleCharacter> units) => Battle.Together(units, unit => unit.SetSkillBanTurn(1));

    /// <summary>Holds a weather for so many turns, unless as many of another are settled already.</summary>
    protected Task HoldWeather(WeatherType weather, int turns)
    {
        if (Battle.BattleWeather.Queue.Count(next => next != weather) < turns) Battle.SetWeather(weather, turns);
        return Task.CompletedTask;
    }
}
