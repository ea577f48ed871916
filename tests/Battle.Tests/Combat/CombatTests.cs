/*
 * Checks the course of a combat: who strikes, what counts towards attack and life, and when it
 * ends. A duel is built with chosen strengths, and Fight runs it to the end. Midway puts in a step
 * that runs inside the combat before the first blow, where the sides, MySide and FoeSide, can
 * still be changed or questioned. Attacks then tells the blows in order with their damage, and
 * Numbers the strength of both sides.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class CombatTests
{
    [Theory]
    [InlineData(2, 2, false, "me:2 foe:2")]
    [InlineData(5, 9, false, "me:5")]
    [InlineData(2, 3, true, "foe:3 me:2")]
    public void Who_strikes_first_is_safe_from_the_dead(int power, int foePower, bool surprise, string attacks)
    {
        var duel = new Duel(Busyo(power: power), Busyo("GX-02", power: foePower));
        duel.Fight(type: surprise ? CombatType.SURPRISE : CombatType.NORMAL);
        // A blow of 5 fells a foe with 5 life, so no answer appears although the foe has 9 power.
        // In a surprise the foe's blow comes first.
        Assert.Equal(attacks, duel.Attacks());
        Assert.Equal((duel.Foe.IsDead, false), (duel.Foe.DeadFlg, duel.Foe.IsCombat));
    }

    [Fact]
    public void Surroundings_count_and_the_life_they_cost_comes_back()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02", KIHEI), """
            . . . . .
            . . . . .
            . . ~ . .
            . . c . .
            . . . . .
            """);
        duel.Add(duel.First, Busyo("GX-03"), 2, 3);
        // The loss of 3 is more than the power of 2, and support and type come on top of it. The
        // castle adds 1 to life 5, the river takes 2.
        duel.Me.AddBuffPower(-3, 1, null);
        Assert.Equal("4 2 6 - 2 2 3", duel.Fight().Numbers()); // Support and type; castle; river.
        duel = new(Busyo(power: 1), Busyo("GX-02"), """
            . . . . .
            . . . . .
            . . ~ . .
            . . . . .
            . . . . .
            """);
        // The river takes the foe from 5 to 3 and the blow of 1 to 2; after the combat the 2 come
        // back: 4.
        Assert.Equal(4, duel.Fight().Foe.Life);
    }

    [Fact]
    public void Defence_pays_its_debts_then_heals_then_protects_and_never_wakes_the_dead()
    {
        var duel = new Duel(Busyo(life: 3), Busyo("GX-02", power: 0));
        duel.Midway(() =>
        {
            var side = duel.MySide;
            // Life 3 cannot pay 5, but terrain or cards must not kill: it stops at 1, and the full
            // -5 is remembered as a debt.
            side.AddDefence(-5);
            Assert.Equal((1, 1, -5), (side.Life, side.Defence, side.DefenceCorrect));
            // The 10 first settle the debt of 5, which restores life to 3. The other 5 protect, so
            // Defence is 3 + 5 = 8.
            side.AddDefence(10);
            Assert.Equal((3, 8, 5), (side.Life, side.Defence, side.DefenceCorrect));
            // Damage of 8 uses up protection and life together. Later changes of defence, down or
            // up, must leave the dead at 0.
            side.LifeDamage(8);
            side.AddDefence(-1);
            side.AddDefence(9);
            Assert.Equal((0, 0), (side.Life, side.Defence));
        }).Fight();
        Assert.True(duel.Me.DeadFlg);
        Assert.Equal("", duel.Attacks());
    }

    [Fact]
    public void A_change_of_attack_is_copied_once_however_many_copy()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Midway(() =>
        {
            duel.MySide.Add(CombatFlag.SyncAttackBuff, "one");
            duel.FoeSide.Add(CombatFlag.SyncAttackBuff, "other");
            // Both sides copy each other. The 2 goes over once and does not come back, or the
            // attacks would drive each other up without end.
            duel.MySide.AddAttack(2);
        }).Fight();
        Assert.Equal("4 2 5 - 4 2 5", duel.Numbers());
    }

    [Fact]
    public void Damage_is_sent_back_even_by_the_invincible_and_each_attack_costs_morale()
    {
        var duel = new Duel(Busyo(power: 5), Busyo("GX-02", power: 0));
        var morale = duel.Second.Morale;
        duel.Foe.AddBuffReflect(50, 1, "test");
        duel.Midway(() =>
        {
            duel.FoeSide.Add(CombatFlag.Invincible, "test");
            duel.MySide.MoraleAttack = 2;
        }).Fight();
        // Half of 5, rounded down, goes back: 3 are dealt and 2 returned, though the foe itself
        // cannot be hurt.
        Assert.Equal("me:3/2 foe:0", duel.Attacks());
        duel.Foe.RemoveBuff(UnitBuff.Reflection, "test");
        // The step given to Midway runs in this fight too, so the foe is invincible again. Both
        // attacks cost 2 morale, the missed one as well, which makes 4.
        duel.Fight();
        Assert.Equal("me:0 foe:0", duel.Attacks());
        Assert.True(duel.MySide.AttackMissed);
        Assert.Equal(morale - 4, duel.Second.Morale);
    }

    /// <summary>Life 5 against 5.</summary>
    [Theory]
    [InlineData(5, 9, 1, 0, false, "foe")]
    [InlineData(4, 5, 1, 0, false, "me")]
    [InlineData(4, 4, 1, 0, false, "")]
    [InlineData(3, 9, 2, 0, false, "foe")]
    [InlineData(9, 4, 1, 0, true, "")]
    [InlineData(8, 1, 1, 50, true, "me")] // Its own blow takes 4 of them.
    [InlineData(5, 9, 2, 100, false, "me")]
    public void Who_will_fall_is_known_before_the_first_blow(int power, int foePower, int attacks, int reflection, bool invincible, string falls)
    {
        var duel = new Duel(Busyo(power: power), Busyo("GX-02", power: foePower));
        // A unit has one attack by itself, so only the additional ones are given as a buff.
        duel.Me.AddBuffAttackNumber(attacks - 1, 1, "test");
        if (reflection > 0) duel.Foe.AddBuffReflect(reflection, 1, "test");
        var told = "";
        duel.Midway(() =>
        {
            if (invincible) duel.FoeSide.Add(CombatFlag.Invincible, "test");
            // The forecast is taken before any blow and must name the same sides that are dead at
            // the end. With 3 power and 2 attacks, 6 damage fells the foe before its answer of 9;
            // with 8 power and half sent back, Me loses 4 and then 1.
            told = Fallen(duel.Battle.Combat.IsInDanger);
        }).Fight();
        Assert.Equal((falls, falls), (told, Fallen(side => side.IsDead)));

        string Fallen(Func<CardInfoBattle, bool> test) => string.Join(" ", new[] { (duel.MySide, "me"), (duel.FoeSide, "foe") }.Where(one => test(one.Item1)).Select(one => one.Item2));
    }

    [Theory]
    [InlineData(1, false, "me:1 foe:2 me:1 foe:2 me:1 foe:2")]
    [InlineData(2, false, "me:2 foe:2 me:2 foe:2 me:2")]
    [InlineData(0, true, "me:0 foe:0")]
    public void A_death_match_ends_with_a_death_or_when_nobody_gets_hurt(int power, bool invincible, string attacks)
    {
        var duel = new Duel(Busyo(power: power), Busyo("GX-02"));
        var told = (false, false);
        duel.Midway(() =>
        {
            duel.Battle.Combat.IsDeathMatch = true;
            if (invincible) duel.MySide.Add(CombatFlag.Invincible, "test");
            // The forecast has to follow all rounds: with 1 against 2, Me falls in the third (5 -
            // 6), with 2 against 2 the foe does, as it is struck first. If nobody can be hurt, one
            // round is enough.
            told = (duel.Battle.Combat.IsInDanger(duel.MySide), duel.Battle.Combat.IsInDanger(duel.FoeSide));
        }).Fight();
        Assert.Equal(attacks, duel.Attacks());
        Assert.Equal((duel.Me.IsDead, duel.Foe.IsDead), told);
    }

    [Fact]
    public void Who_can_not_reach_or_see_the_other_strikes_in_vain()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02", life: 9));
        var archer = duel.Add(duel.First, Busyo("GX-03", YUMISYU), 3, 5);
        duel.Fight(archer);
        // The archer at (3, 5) is two cells from the foe, who cannot strike back so far. The one
        // refusal in the log is the foe's, and the archer keeps its 5 life.
        Assert.Equal("攻撃範囲外のため、攻撃できません", duel.Table.Log.Of<AttackRefused>().Single().Text);
        Assert.Equal((3, 5), (duel.Foe.Life, archer.Life));
    }
}
