/*
 * Checks skills that work around a combat or over a turn: on neighbours, on sides, on the hand and
 * on the discard pile. Each test builds a duel with a fighter and a leader on both sides, places
 * further units, and then fights or calls the turn hooks itself. Those hooks run only when a test
 * calls them, so their order is part of what is tested. Results are read as short strings of
 * numbers, attacks and shown skills, or from the state of the units.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class BlueBusyoTests
{
    [Theory]
    [InlineData(2, 4, "me:2 me:2 foe:2")]
    [InlineData(2, 3, "me:4 foe:2 foe:2")] // An enemy, too.
    [InlineData(5, 3, "me:2 foe:2")]
    public void A_gunner_next_to_it_shoots_twice(int x, int y, string attacks)
    {
        // On (2, 4) the gunner stands beside its own fighter only. On (2, 3) it stands beside the
        // foe instead, so the foe shoots twice and the first side's attack has 2 points of
        // support: 2 + 2 = 4.
        var duel = new Duel(Busyo("GX-01", TEPPOU), Busyo("GX-02", TEPPOU, life: 9));
        duel.Add(duel.First, Busyo("GU-03"), x, y);
        for (var i = 0; i < 2; i++)
        {
            // Life is refilled so that the second round starts like the first. The same attacks
            // must come out again, which shows that the extra shot doesn't pile up from combat to
            // combat.
            duel.Me.AddLife(9);
            duel.Foe.AddLife(9);
            Assert.Equal(attacks, duel.Fight().Attacks());
        }
        Assert.Equal((1, 1), (duel.Me.AttackNumber, duel.Foe.AttackNumber));
    }

    /// <summary>Both fighters have support and formation: 4 2 6 each.</summary>
    [Theory]
    [InlineData("GU-07", 2, 4, "4 2 7 - 4 2 6")]
    [InlineData("GU-07", 4, 3, "4 2 6 - 4 2 6")]
    [InlineData("GU-11", 2, 4, "6 2 7 - 4 2 6")]
    [InlineData("GU-11", 4, 3, "4 2 6 - 6 2 7")]
    [InlineData("GU-29", 1, 5, "6 2 7 - 6 2 7")]
    [InlineData("GU-19", 1, 5, "4 2 6 - 2 2 5")]
    public void A_companion_changes_the_numbers(string number, int x, int y, string numbers)
    {
        // Support comes from a friend beside the opponent (attack 2 + 2), formation from a friend
        // beside the unit itself (defence 5 + 1). GU-11 adds 2 and 1 to whichever fighter it
        // touches, GU-29 does so for both from afar, and GU-19 takes support and formation from
        // the foe, which falls back to 2 2 5.
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Add(duel.First, Busyo("GX-03"), 3, 5);
        duel.Add(duel.First, Busyo("GX-04"), 3, 2);
        duel.Add(duel.Second, Busyo("GX-05"), 2, 3);
        duel.Add(duel.Second, Busyo("GX-06"), 4, 4);
        duel.Deploy(Busyo(number), x, y);
        Assert.Equal(numbers, duel.Fight().Numbers());
    }

    [Fact]
    public void Who_comes_home_from_the_enemy_has_company_again()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Add(duel.First, Busyo("GX-03"), 2, 4);
        duel.Deploy(Busyo("GU-19"), 1, 5);
        // For one turn the fighter belongs to the other side, so its former friend GU-19 now works
        // against it and sets the flag.
        duel.Me.Betrayal(1);
        duel.Battle.Effects.AfterExecuteBusyoSkill();
        Assert.True(duel.Me.Flags[UnitFlag.DisableFormation]);
        duel.Me.NextTurn();
        // The hook has to run again after the return, as it brings the flags up to date. The
        // defence of 6 is 5 plus 1 for the friend on (2, 4); with formation still disabled it
        // would be 5.
        duel.Battle.Effects.AfterExecuteBusyoSkill();
        Assert.Equal("2 2 6 - 2 2 5", duel.Fight().Numbers());
    }

    [Fact]
    public void Its_mood_changes_the_attack_by_two_at_most_and_draws_two_numbers()
    {
        // With 999 life both outlast 60 combats: even an attack of 7 each time takes only 420. The
        // power of 5 gives the range 3 to 7, and so many rounds are there to let each value turn
        // up.
        var duel = new Duel(Busyo("GU-26", power: 5, life: 999), Busyo("GX-02", life: 999));
        var attacks = new HashSet<int>();
        for (var i = 0; i < 60; i++)
        {
            var position = duel.Battle.Random.Position;
            Assert.Equal("GU-26", duel.Fight().Shown());
            attacks.Add(duel.MySide.Attack);
            Assert.Equal((position + 8) % BattleRandom.Length, duel.Battle.Random.Position); // And twice three for the order of four units.
        }
        Assert.Equal([3, 4, 5, 6, 7], attacks.Order());
    }

    [Theory]
    [InlineData(4, 1, true)]
    [InlineData(5, 1, false)] // The army is too large.
    [InlineData(3, 0, false)] // Nobody but the leader stands beside it.
    public void An_enemy_beside_it_comes_over_for_a_turn(int army, int enemies, bool comes)
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        // The army includes the envoy: fighter, leader and envoy are three, so the loop adds army
        // - 3 more units.
        for (var i = 3; i < army; i++) duel.Add(duel.First, Busyo("GX-03"), i - 2, 5);
        duel.Battle.BattleMap.MoveCharacter(duel.Second.Taisyo!.Pos, new(3, 2));
        // With no fighter beside the envoy, only the leader on (3, 2) touches its cell (2, 2), and
        // a leader doesn't come over.
        if (enemies == 0) duel.Battle.BattleMap.MoveCharacter(duel.Foe.Pos, new(5, 1));
        var envoy = duel.Deploy(Busyo("GU-35"), enemies == 0 ? 2 : 4, enemies == 0 ? 2 : 3);
        Assert.Equal((comes ? duel.First : duel.Second, comes ? "GU-35" : ""), (duel.Foe.Player, duel.Shown()));
        new TimeAdvance(duel.Battle).Advance();
        Assert.Equal((duel.Second, duel.First), (duel.Foe.Player, envoy.Player));
    }

    [Fact]
    public void Enemies_beside_it_are_held_and_it_is_no_target_in_its_first_turn()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Deploy(Busyo("GU-46"), 2, 3);
        // Only the enemy is held, for moving and attacking alike; the friend stays free.
        Assert.Equal((1, 1, 0), (duel.Foe.MoveRestriction, duel.Foe.AttackRestriction, duel.Me.MoveRestriction));
        var hidden = duel.Deploy(Busyo("GU-45"), 4, 3);
        Assert.True(hidden.Flags[UnitFlag.InvalidAttackTarget]);
        new TimeAdvance(duel.Battle).Advance();
        duel.Battle.Effects.TurnStart();
        Assert.False(hidden.Flags[UnitFlag.InvalidAttackTarget]);
        // Losing and regaining the skill must not start the protection anew once the first turn is
        // over.
        hidden.AddSkillBanList("test");
        hidden.RemoveSkillBanList("test");
        Assert.False(hidden.Flags[UnitFlag.InvalidAttackTarget]);
    }

    [Fact]
    public void Messengers_of_peace_come_to_the_hand_at_the_end_of_the_turn()
    {
        var duel = new Duel(Busyo("GU-36"), Busyo("GX-02"));
        for (var i = 0; i < 2; i++)
        {
            duel.Send(duel.Second, Denrei("MU-09"));
            duel.Fight();
        }
        // Between the combats and the end of the turn the messengers lie neither in the new
        // owner's hand nor in the sender's discard pile.
        Assert.Equal((0, 0), (duel.First.Hand.Count, duel.Second.Deck.Discard.Count));
        duel.Battle.Effects.TurnEnd();
        Assert.Equal("MU-09 MU-09", string.Join(" ", duel.First.Hand.Cards));
        duel.Send(duel.Second, Denrei("MU-09"));
        duel.Fight();
        // The general falls before the turn ends, so the third messenger can't reach the hand and
        // is discarded along with it.
        duel.Me.AddLife(-9);
        duel.Battle.EffectResult();
        Assert.Equal(2, duel.First.Deck.Discard.Count); // The messenger and the general.
    }

    [Theory]
    [InlineData("", "SX-01 SX-02", "")]
    [InlineData("cancel", "SX-02", "SX-01")]
    [InlineData("take", "SX-02", "")] // A counter has sent it elsewhere.
    [InlineData("ban", "", "SX-01 SX-02")]
    [InlineData("next turn", "", "SX-01 SX-02")]
    [InlineData("fight", "GU-31", "SX-01 SX-02")]
    public void Stratagems_of_the_turn_come_back_once(string happens, string hand, string discard)
    {
        var duel = new Duel(Busyo("GU-31"), Busyo("GX-02"));
        var (battle, keiryaku) = (duel.Battle, duel.Battle.KeiryakuQueue);
        battle.Effects.InvokeEffect(duel.Me.CardEffect, Hook.Execution);
        keiryaku.Add(duel.First, Keiryaku("SX-01"), []);
        keiryaku.Add(duel.Second, Keiryaku("SX-03"), []);
        keiryaku.Add(duel.First, Keiryaku("SX-02"), []);
        // Taken before the steps run, while SX-01 is still the first entry.
        var first = keiryaku.All[0];
        battle.Effects.AfterExecuteBusyoSkill();
        if (happens == "cancel") first.Canceled = true;
        if (happens == "take") first.HandReturn = true;
        new KeiryakuSteps(battle).Run();
        // The ban comes after the stratagems were played but before the turn ends, so the return
        // depends on the skill at the end of the turn and not at the time of play.
        if (happens == "ban") duel.Me.AddSkillBanList("test");
        if (happens == "fight") duel.Fight();
        if (happens == "next turn") new TimeAdvance(battle).Advance();
        if (happens == "next turn") battle.Effects.AfterExecuteBusyoSkill();
        battle.Effects.TurnEnd();
        // The hand is sorted because its order doesn't matter here; the discard pile is compared
        // in its own order. SX-03 of the other side stays discarded in every case.
        Assert.Equal(hand, string.Join(" ", duel.First.Hand.Cards.Select(card => card.ToString()).Order()));
        Assert.Equal(discard, string.Join(" ", duel.First.Deck.Discard.Select(card => card.CardNumber)));
        Assert.Equal("SX-03", duel.Second.Deck.Discard.Single().CardNumber);
    }
}
