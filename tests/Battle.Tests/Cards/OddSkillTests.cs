/*
 * Stages small duels to pin down skills that bend the usual rules: exchanged strength, the right
 * to strike first, growth, upkeep, chained deaths and turn order. A Duel sets Me at (3, 4) against
 * Foe at (3, 3), and Add or Deploy puts more units around them. The tests then run Fight, or call
 * the hooks of Battle.Effects themselves, and compare the units, the sides or the cards that were
 * shown. Where a ban matters, it comes from GW-51 as the foe or straight from the ban methods of a
 * unit.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

/// <summary>Generals with rules of their own.</summary>
public class OddSkillTests
{
    /// <summary>
    /// The water is the middle cell, (3, 3), where the foe stands; it takes 2 from the foe's life
    /// for the combat.
    /// </summary>
    private const string Water = """
        . . . . .
        . . . . .
        . . ~ . .
        . . . . .
        . . . . .
        """;

    /// <summary>The foe stands in water and has support: without a skill "1 2 6 - 5 3 3".</summary>
    [Theory]
    [InlineData("GR-08", "1 2 6 - 5 3 7")]
    [InlineData("GG-20", "1 2 6 - 5 3 5")]
    [InlineData("GB-09", "1 2 6 - 3 3 3")]
    [InlineData("GB-10", "1 2 6 - 3 3 5")]
    [InlineData("GR-22", "5 2 6 - 1 3 3")]
    [InlineData("GR-23", "5 2 6 - 1 3 3")]
    [InlineData("GB-34", "1 2 6 - 3 5 3")]
    public void A_skill_turns_strength_around_and_back_when_it_is_banned(string number, string numbers)
    {
        // The numbers are attack, action and life, this side first. The foe's 5 is power 3 and 2
        // by support, its last 3 is life 5 less 2 for water. GR-08 turns that loss into a gain
        // (7), GB-10 takes away both support and loss (3 and 5), and GB-34 exchanges the foe's
        // attack and action.
        foreach (var banned in new[] { false, true })
        {
            // Both foes get the same action, power and priority, so the two passes differ in
            // nothing but the ban.
            var duel = new Duel(Busyo(number, power: 1, life: 6), Busyo(banned ? "GW-51" : "GX-02", action: 3, power: 3, priority: 1), Water);
            // Support comes from standing next to the opponent: (2, 4) touches Me at (3, 4).
            duel.Add(duel.Second, Busyo("GX-03"), 2, 4);
            Assert.Equal(banned ? "1 2 6 - 5 3 3" : numbers, duel.Fight().Numbers());
        }
    }

    [Fact]
    public void Exchanged_strength_lasts_and_exchanged_corrections_do_not()
    {
        var duel = new Duel(Busyo("GB-34", life: 9), Busyo("GX-02", action: 4, power: 2, life: 9));
        // The buff is part of what is exchanged: power 2 + 1 = 3 becomes the action, and action 4
        // becomes the power. MaxAction has to follow, or the next turn would not keep the
        // exchange.
        duel.Foe.AddBuffPower(1, Turns.Forever, "test");
        duel.Fight();
        Assert.Equal((3, 3, 4), (duel.Foe.Action, duel.Foe.MaxAction, duel.Foe.Power));
        duel = new Duel(Busyo("GR-23", power: 1, life: 9), Busyo("GX-02", power: 4, life: 9));
        // This support lifts Me from 1 to 3 in the combat, yet afterwards the powers are 4 and 1:
        // the 2 does not travel with the exchange.
        duel.Add(duel.First, Busyo("GX-03"), 2, 3);
        duel.Fight();
        Assert.Equal((4, 1), (duel.Me.Power, duel.Foe.Power));
    }

    [Theory]
    [InlineData("GR-12", KIHEI, ASHIGARU, true)]
    [InlineData("GR-12", KIHEI, KIHEI, true)]
    [InlineData("GR-12", ASHIGARU, KIHEI, false)]
    [InlineData("GR-10", ASHIGARU, ASHIGARU, true)]
    [InlineData("GR-09", ASHIGARU, ASHIGARU, true)]
    public void Others_strike_first_thanks_to_it(string number, Kiban.Config.CharacterType mine, Kiban.Config.CharacterType foes, bool mineFirst)
    {
        var duel = new Duel(Busyo("GX-01", mine), Busyo("GX-02", foes));
        duel.Deploy(Busyo(number, priority: 1), 1, 5);
        // The foe attacks here, so this side can be first only through the unit at (1, 5). The
        // card is shown only when it made the difference.
        duel.Fight(duel.Foe);
        Assert.Equal((mineFirst, mineFirst ? number : ""), (duel.MySide.IsFirst, duel.Shown()));
        if (number != "GR-09") return;
        // GR-09 helps only in the turn it was played, so one turn later the same fight goes to the
        // attacker again.
        duel.Battle.CurrentTurn++;
        Assert.False(duel.Fight(duel.Foe).MySide.IsFirst);
    }

    [Theory]
    [InlineData("GR-09", true)]
    [InlineData("GR-10", false)]
    public void Only_a_lasting_right_to_strike_first_ends_with_the_skill(string number, bool mineFirst)
    {
        // GW-51 bans skills during the combat. The right from GR-10 hangs on its skill and is
        // lost; the one from GR-09 was given when it was deployed and stays.
        var duel = new Duel(Busyo(), Busyo("GW-51", priority: 1));
        duel.Deploy(Busyo(number), 1, 5);
        Assert.Equal(mineFirst, duel.Fight(duel.Foe).MySide.IsFirst);
    }

    [Fact]
    public void Who_falls_back_to_a_card_has_not_just_played_it()
    {
        var duel = new Duel(Busyo("GR-09"), Busyo("GX-02"));
        // RankDown brings GR-09 back on top without deploying it, so the bonus for a card just
        // played must not start again.
        duel.Me.RankUp(Busyo("GX-03", level: 2));
        duel.Me.RankDown();
        Assert.False(duel.Fight(duel.Foe).MySide.IsFirst);
    }

    /// <summary>Each side has 2 by support; the foe's grows once more as this side takes it over.</summary>
    [Fact]
    public void Who_follows_the_foes_attack_follows_an_exchange_too()
    {
        var duel = new Duel(Busyo("GR-23", power: 1, priority: 1), Busyo("GY-36", power: 4));
        duel.Add(duel.First, Busyo("GX-03"), 2, 3);
        duel.Add(duel.Second, Busyo("GX-04"), 4, 4);
        // Support makes it 3 against 6. The exchange turns that into 6 against 3, and the foe,
        // which follows this side's gain, adds 2 more: 5.
        Assert.Equal("6 2 5 - 5 2 5", duel.Fight().Numbers());
    }

    [Fact]
    public void Who_cannot_be_hurt_falls_to_the_mist()
    {
        var duel = new Duel(Busyo("GR-37"), Busyo("GG-37"));
        Assert.Equal("me:2 foe:2", duel.Fight().Attacks());
        // A blow of 2 cannot fell a foe with 9 life, so its death here has to come from the skill.
        // Me still takes the answering 2, from 5 to 3.
        duel = new Duel(Busyo("GR-37"), Busyo("GY-22", life: 9));
        duel.Fight();
        Assert.Equal((3, true), (duel.Me.Life, duel.Foe.DeadFlg));
    }

    [Fact]
    public void Growth_ends_with_the_skill()
    {
        var duel = new Duel(Busyo("GG-07", power: 9), Busyo("GX-02"));
        duel.Fight();
        var grown = duel.Add(duel.First, Busyo("GG-14"), 1, 5);
        var powers = new List<int>();
        // The turn counter moves after the body, so the first TurnEnd belongs to the turn of
        // arrival and brings no growth. The power rises at the second and the fourth.
        for (var turn = 0; turn < 4; turn++, duel.Battle.CurrentTurn++)
        {
            duel.Battle.Effects.TurnEnd();
            powers.Add(grown.Power);
        }
        Assert.Equal([2, 3, 3, 4], powers);
        Assert.Equal(11, duel.Me.Power);
        // The two kinds of ban, by turns and by named source, must both take the grown power back
        // at once: 4 to 2 and 11 to 9.
        grown.SetSkillBanTurn(1);
        duel.Me.AddSkillBanList("test");
        Assert.Equal((2, 9), (grown.Power, duel.Me.Power));
    }

    [Fact]
    public void Who_has_just_come_may_act_at_once()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        Assert.False(duel.Foe.CanAction);
        var rider = duel.Add(duel.First, Busyo("GR-02"), 1, 5);
        // The hook is called by hand for the rider alone: GR-02 frees only itself, while GR-03
        // below frees the units of both sides.
        duel.Battle.Effects.InvokeEffect(rider.CardEffect, Hook.Execution);
        Assert.Equal((true, false), (rider.CanAction, duel.Me.CanAction));
        duel.Add(duel.First, Busyo("GR-03"), 2, 5);
        duel.Battle.Effects.BeforeTacticsSkill();
        Assert.Equal((true, true), (duel.Foe.CanAction, duel.Me.CanAction));
    }

    [Fact]
    public void Upkeep_is_paid_with_cards_or_with_life()
    {
        var duel = new Duel(Busyo("GB-13"), Busyo("GX-02"));
        duel.First.Hand.Add([Denrei()]);
        duel.Battle.Effects.TurnStart();
        Assert.Equal((0, 1, false), (duel.First.Hand.Count, duel.First.Deck.Discard.Count, duel.Me.IsDead));
        // The hand is empty now, so the second upkeep costs the general's life instead of a card.
        duel.Battle.Effects.TurnStart();
        Assert.True(duel.Me.IsDead);
        duel = new(Busyo("GB-13"), Busyo("GX-02"));
        duel.Add(duel.First, Busyo("GB-13"), 1, 5);
        duel.Add(duel.First, Busyo("GG-09", priority: 1), 2, 5); // Finds nothing to bring back yet.
        duel.First.Hand.Add(Deck(3));
        // Two GB-13 take one card each from a hand of three. The 2 in the discard pile also show
        // that GG-09 came before them and fetched none of these cards back.
        duel.Battle.Effects.TurnStart();
        Assert.Equal((1, 2), (duel.First.Hand.Count, duel.First.Deck.Discard.Count));
    }

    [Fact]
    public void A_spear_finds_a_general_but_no_leader()
    {
        var duel = new Duel(Busyo("GB-41"), Busyo("GX-02"));
        duel.Battle.Effects.InvokeEffect(duel.Me.CardEffect, Hook.Execution);
        Assert.True(duel.Foe.IsDead);
        var other = duel.Add(duel.First, Busyo("GB-41"), 1, 2);
        // With only the leader left to find there is no draw: a number taken in vain would shift
        // all later chance for both clients.
        var position = duel.Battle.Random.Position;
        duel.Battle.Effects.InvokeEffect(other.CardEffect, Hook.Execution);
        Assert.Equal((false, position), (duel.Second.Taisyo!.IsDead, duel.Battle.Random.Position));
        Assert.Empty(duel.Table.Lines);
    }

    [Fact]
    public void The_weather_always_becomes_another()
    {
        var duel = new Duel(Busyo("GR-46"), Busyo("GX-02"));
        // The new weather may come by chance, so one try could pass by luck; twenty make a
        // repeated weather likely to show.
        for (var i = 0; i < 20; i++)
        {
            var before = duel.Battle.CurrentWeather;
            duel.Battle.Effects.InvokeEffect(duel.Me.CardEffect, Hook.Execution);
            Assert.NotEqual(before, duel.Battle.CurrentWeather);
        }
    }

    [Fact]
    public void Death_goes_from_neighbour_to_neighbour_of_one_side()
    {
        var duel = new Duel(Busyo(), Busyo("GY-01"));
        // The cells form a path from Me: (2, 4) touches (3, 4), (1, 4) touches (2, 4), and (1, 5)
        // touches (1, 4). The unit at (4, 5) touches Me only at a corner and lives.
        var chain = new[] { (2, 4), (1, 4), (1, 5) }.Select(cell => duel.Add(duel.First, Busyo("GY-01"), cell.Item1, cell.Item2)).ToList();
        var far = duel.Add(duel.First, Busyo("GY-01"), 4, 5);
        // A ban on the first link does not stop the chain. The foe touches Me and has the same
        // card, but is spared as one of the other side.
        chain[0].AddSkillBanList("test");
        duel.Me.AddLife(-9);
        duel.Battle.EffectResult();
        Assert.All(chain, unit => Assert.True(unit.DeadFlg));
        Assert.Equal((false, false), (far.IsDead, duel.Foe.IsDead));
    }

    [Fact]
    public void Pirates_make_a_navy_and_fight_better_on_water()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"), Water);
        var pirate = duel.Add(duel.Second, Busyo("GY-35"), 1, 2);
        Assert.Equal("2 2 5 - 4 2 3", duel.Fight().Numbers());
        duel.Battle.Effects.AfterExecuteBusyoSkill();
        // The 3 has another reason now: the first fight left the foe 3 of its 5 life, and as a
        // navy it loses nothing more to the water. The attack is still 4, so the bonus was not
        // added twice. Me was hurt too, hence only the end is compared.
        Assert.EndsWith("- 4 2 3", duel.Fight().Numbers());
        Assert.Equal((true, false), (duel.Foe.IsSuigun, duel.Me.IsSuigun));
        pirate.AddSkillBanList("test");
        Assert.False(duel.Foe.IsSuigun);
    }

    [Fact]
    public void Who_follows_the_foes_attack_loses_with_it_too()
    {
        var duel = new Duel(Busyo("GY-36", action: 9), Busyo("GX-02"));
        duel.Send(duel.Second, Denrei("MU-05"));
        // The foe's messenger raises the foe by 2, and GY-36 goes from 2 to 4 with it.
        Assert.StartsWith("4 ", duel.Fight().Numbers());
        duel.Send(duel.First, Denrei("MW-01"));
        // The first three characters are attack and action: the attack has sunk to 0, and the
        // messenger's cost leaves 8 of 9.
        Assert.Equal("0 8", duel.Fight().Numbers()[..3]);
    }

    [Fact]
    public void The_other_leader_waits_for_all_others()
    {
        var duel = new Duel(Busyo("GY-39"), Busyo("GX-02"));
        var leader = duel.Second.Taisyo!;
        // With 9 more action the leader would move first, so its last place after Update can come
        // only from the skill of GY-39.
        leader.AddBuffAction(9, Turns.Forever, null);
        duel.Battle.CurrentTurn++;
        duel.Battle.BusyoOrder.Create();
        Assert.Equal(leader, duel.Battle.BusyoOrder.MoveOrder[0]);
        duel.Battle.Effects.AfterExecuteBusyoSkill();
        duel.Battle.BusyoOrder.Update();
        Assert.Equal(leader, duel.Battle.BusyoOrder.MoveOrder[^1]);
    }
}
