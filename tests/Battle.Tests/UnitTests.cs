namespace Battle.Tests;

public class UnitTests
{
    private readonly Table _table = new("""
        . . . . t
        . . . . a
        . . . . .
        . A . . .
        T . . . .
        """, card: Cards.Busyo(action: 3, life: 6));

    private BattleCharacter Unit => _table[2, 4];

    [Fact]
    public void A_life_debuff_leaves_one_life_to_the_healthy_and_kills_the_wounded()
    {
        Unit.AddBuffLife(-10, Turns.Forever, null);
        Assert.Equal((1, 1), (Unit.Life, Unit.MaxLife));
        var other = _table[5, 2];
        other.AddLife(-2);
        other.AddBuffLife(-10, Turns.Forever, null);
        Assert.Equal((0, 1), (other.Life, other.MaxLife));
    }

    [Fact]
    public async Task What_was_given_for_some_turns_ends_and_never_kills()
    {
        Unit.AddBuffLife(3, 1, null);
        Unit.AddBuffAction(2, 1, null);
        Unit.AddBuffPower(1, 0, "no end");
        Unit.AddBuffPower(4, 2, null);
        Unit.AddLife(-8);
        Unit.UseAction(4);
        await Unit.NextTurn();
        Assert.Equal((1, 6, 0, 3), (Unit.Life, Unit.MaxLife, Unit.Action, Unit.MaxAction));
        Assert.Equal(2 + 1 + 4, Unit.Power);
        await Unit.NextTurn();
        Assert.Equal(2 + 1, Unit.Power);
    }

    [Fact]
    public void An_action_debuff_is_cut_to_what_there_is()
    {
        Unit.AddBuffAction(-5, 1, "a");
        Unit.AddBuffAction(-1, 1, "b");
        Assert.Equal(0, Unit.MaxAction);
        Assert.Equal(-3, Unit.Buffs.Sum(UnitBuff.Action));
        Unit.RemoveBuff(UnitBuff.Action, "a");
        Assert.Equal((3, 3), (Unit.Action, Unit.MaxAction));
    }

    [Fact]
    public void A_flag_is_on_as_long_as_any_source_holds_it()
    {
        Assert.True(Unit.Flags.Add(UnitFlag.BanHeal, "a"));
        Assert.False(Unit.Flags.Add(UnitFlag.BanHeal, "a"));
        Unit.Flags.Add(UnitFlag.BanHeal, "b");
        Unit.Flags.Remove(UnitFlag.BanHeal, "a");
        Unit.AddLife(-3);
        Unit.AddLife(2);
        Assert.Equal(3, Unit.Life);
        Unit.Flags.Remove(UnitFlag.BanHeal, "b");
        Unit.AddLife(9);
        Assert.Equal(6, Unit.Life);
    }

    [Fact]
    public async Task The_skill_is_told_once_when_bans_begin_and_once_when_the_last_ends()
    {
        var effect = Watch(Unit);
        await Unit.AddSkillBanList("a");
        await Unit.AddSkillBanList("b");
        await Unit.RemoveSkillBanList("a");
        Assert.Equal(["off"], effect.Heard);
        await Unit.RemoveSkillBanList("b");
        Assert.Equal(["off", "on"], effect.Heard);

        effect.Heard.Clear();
        await Unit.SetSkillBanTurn(2);
        await Unit.SetSkillBanTurn(1);
        await Unit.NextTurn();
        Assert.Equal(["off"], effect.Heard);
        await Unit.NextTurn();
        Assert.Equal(["off", "on"], effect.Heard);

        // A ban of another kind comes and goes meanwhile, or stays longer.
        foreach (var outlasts in new[] { false, true })
        {
            effect.Heard.Clear();
            await Unit.SetSkillBanTurn(1);
            await Unit.AddSkillBanList("a");
            if (!outlasts) await Unit.RemoveSkillBanList("a");
            await Unit.NextTurn();
            if (outlasts) await Unit.RemoveSkillBanList("a");
            Assert.Equal(["off", "on"], effect.Heard);
        }
    }

    [Fact]
    public async Task Lifting_a_ban_does_not_wake_the_skill_of_the_dead()
    {
        var effect = Watch(Unit);
        await Unit.AddSkillBanList("a");
        Unit.AddLife(-9);
        await Unit.RemoveSkillBanList("a");
        Assert.Equal(["off"], effect.Heard);
    }

    [Fact]
    public async Task A_new_rank_starts_fresh_and_the_way_back_leads_to_the_first_card()
    {
        var effect = Watch(Unit);
        Unit.Flags.Add(UnitFlag.Stealth, "a");
        Unit.AddBuffPower(5, Turns.Forever, "a");
        Unit.AddBuffAttackNumber(1, Turns.Forever, "a");
        Unit.AddBuffAttackNumber(1, 1, null);
        Unit.AddLife(-3);
        await Unit.RankUp(Cards.Busyo("GX-70", power: 4, life: 8, level: 2));
        await Unit.RankUp(Cards.Busyo("GX-71", power: 6, life: 9, level: 3));
        Assert.Equal(["off"], effect.Heard);
        Assert.Equal((6, 9, 2, false), (Unit.Power, Unit.Life, Unit.AttackNumber, Unit.IsStealth));
        Assert.False(Unit.CanAction);
        await Unit.RankDown();
        Assert.Equal(("GX-01", 1), (Unit.CardNumber, Unit.LevelCards.Count));
    }

    [Fact]
    public async Task A_unit_on_loan_ages_once_a_turn_and_goes_home_after_two()
    {
        var loan = _table[5, 2];
        Watch(loan);
        loan.AddBuffPower(3, 3, null);
        await loan.Betrayal(2);
        Assert.Equal([Unit, loan], _table.First.BusyoList);
        Assert.Empty(_table.Second.BusyoList);
        var time = new TimeAdvance(_table.Battle);
        await time.Advance();
        Assert.Equal((_table.First, 1), (loan.Player, loan.BetrayalTurn));
        await time.Advance();
        Assert.Equal((_table.Second, 2 + 3), (loan.Player, loan.Power));
        await time.Advance();
        Assert.Equal(2, loan.Power);
    }

    [Fact]
    public async Task A_unit_dies_once_and_its_card_is_thrown_away()
    {
        var effect = Watch(Unit);
        var unit = Unit;
        unit.AddLife(-6);
        await unit.Dead();
        await _table.Battle.EffectResult();
        Assert.Equal(["off"], effect.Heard);
        Assert.False(_table.Map.HasCharacter(new(2, 4)));
        Assert.Equal([unit.Card], _table.First.Deck.Discard);
        Assert.Null(_table.Map.GetCharacter(unit.CharacterNum));
    }

    private Watching Watch(BattleCharacter unit)
    {
        var effect = new Watching();
        effect.Bind(unit);
        unit.CardEffect = effect;
        return effect;
    }

    private sealed class Watching : CardEffectBusyo
    {
        public List<string> Heard { get; } = [];

        public override Task ActiveEffect()
        {
            Heard.Add("on");
            return Task.CompletedTask;
        }

        public override Task DisableEffect()
        {
            Heard.Add("off");
            return Task.CompletedTask;
        }
    }
}
