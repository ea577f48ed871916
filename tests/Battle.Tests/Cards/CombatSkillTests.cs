/*
 * Checks skills that act within a single combat and must leave nothing behind. A test sets up the
 * two fighters, adds partners or messengers, runs the combat and compares numbers, order of
 * attacks and shown skills. Many then fight again or look at the units afterwards, because a
 * bonus, a ban or a loan of life has to end with the combat. Midway runs a step inside the combat,
 * so that a unit can fall or change while its skill is at work.
 */
using static Battle.Tests.Cards;

namespace Battle.Tests;

public class CombatSkillTests
{
    /// <summary>Attack, action and defence of both as they go into the attacks; without a skill "2 2 6 - 2 2 5".</summary>
    [Theory]
    [InlineData("GW-04", "4 2 7 - 2 2 6", true)] // Both have somebody beside them.
    [InlineData("GW-04", "2 2 6 - 2 2 5", false)]
    [InlineData("GU-10", "6 2 8 - 4 2 6", true)]
    [InlineData("GU-23", "4 2 8 - 2 2 5", false)]
    [InlineData("GG-05", "6 2 6 - 2 2 5", false)]
    [InlineData("GW-27", "2 2 6 - 2 2 4", false)]
    [InlineData("GW-02", "2 2 6 - 2 2 5", false)] // No partner.
    [InlineData("GW-15", "2 2 6 - 2 2 5", false)]
    [InlineData("GW-37", "4 2 6 - 2 2 5", false)]
    public void A_skill_changes_the_numbers_of_its_combat_only(string number, string numbers, bool company)
    {
        // The life of 6 gives the defence of 6 in the plain numbers. Company adds 1 to it, so
        // GW-04 shows 7, and its attack of 4 is 2 plus 2 from the skill.
        var duel = new Duel(Busyo(number, life: 6), Busyo("GX-02"));
        if (company)
        {
            duel.Add(duel.First, Busyo("GX-03"), 2, 4);
            duel.Add(duel.Second, Busyo("GX-04"), 4, 3);
            // These two stand beside the opponents of their own side and bring support, so the foe
            // has 2 + 2 = 4 attack even without a skill.
            if (number == "GU-10") duel.Add(duel.First, Busyo("GX-05"), 3, 2);
            if (number == "GU-10") duel.Add(duel.Second, Busyo("GX-06"), 3, 5);
        }
        Assert.Equal(numbers, duel.Fight().Numbers());
        // Refills both, since defence follows life and the damage of the first combat would
        // otherwise show in the second.
        duel.Me.AddLife(9);
        duel.Foe.AddLife(9);
        Assert.Equal(numbers, duel.Fight().Numbers());
    }

    [Theory]
    [InlineData("GG-05", "2 2 6 - 2 2 5", "me:2 foe:2")]
    [InlineData("GU-23", "2 2 6 - 2 2 5", "me:2 foe:2")]
    [InlineData("GY-22", "2 2 6 - 2 2 5", "me:2 foe:2")]
    [InlineData("GW-14", "2 2 6 - 2 2 5", "foe:2 me:2", true)]
    [InlineData("GW-27", "2 2 6 - 2 2 5", "me:2 foe:2")]
    public void A_skill_switched_off_in_the_combat_takes_everything_back(string number, string numbers, string attacks, bool foeAttacks = false)
    {
        // GW-51 works after the tested skill, as the order of the shown names confirms, so it has
        // to undo changes already made. For GW-14 the foe opens the combat: with the skill off,
        // the foe also strikes first.
        var duel = new Duel(Busyo(number, life: 6), Busyo("GW-51", priority: 1));
        duel.Fight(foeAttacks ? duel.Foe : duel.Me);
        Assert.Equal($"{number} GW-51", duel.Shown());
        Assert.Equal((numbers, attacks), (duel.Numbers(), duel.Attacks()));
        Assert.True(duel.Me.SkillActive);
    }

    [Fact]
    public void Who_bans_every_skill_gives_them_back_also_when_it_falls_or_falls_in_rank()
    {
        var duel = new Duel(Busyo("GW-51", life: 1, level: 2), Busyo("GG-05", life: 9, priority: 1));
        var watcher = duel.Add(duel.Second, Busyo("GU-09"), 1, 2);
        // RankDown needs a card beneath the present one to fall back to.
        duel.Me.LevelCards.Insert(0, Busyo());
        duel.Midway(() =>
        {
            Assert.Equal((false, 0), (watcher.SkillActive, watcher.BuffVision));
            // The card that issued the ban is gone before the unit dies, yet the ban must still be
            // lifted from the watcher and the foe. The watcher's bonus to vision drops to 0 and
            // comes back as 1.
            duel.Me.RankDown();
            duel.Me.AddLife(-9);
        }).Fight();
        Assert.Equal((true, 1, true), (watcher.SkillActive, watcher.BuffVision, duel.Foe.SkillActive));
    }

    [Fact]
    public void With_a_partner_beside_it_a_skill_strips_the_foe_and_lets_the_dead_rest()
    {
        var duel = new Duel(Busyo("GW-02", power: 5), Busyo("GU-23", priority: 1), """
            . . . . .
            . . . . .
            . . ~ . .
            . . . . .
            . . . . .
            """);
        duel.Add(duel.First, Busyo("GW-08"), 2, 4);
        duel.Add(duel.Second, Busyo("GX-03"), 2, 3);
        // The foe stands on water, has a friend beside it and a skill of its own, yet fights with
        // its bare 2 2 5. The attack of 5 brings it to 0, and settling the borrowed life must not
        // revive it. The time that GU-23 holds fixed is released too.
        Assert.Equal("5 2 6 - 2 2 5", duel.Fight().Numbers());
        Assert.Equal((0, true, null), (duel.Foe.Life, duel.Foe.DeadFlg, duel.Battle.FixedTime));
        duel = new(Busyo("GW-02", power: 0, life: 1), Busyo("GX-02"));
        duel.Add(duel.Second, Busyo("GW-09"), 4, 4);
        duel.Fight();
        // The stripping unit dies here, and the foe's skill still has to be active again.
        Assert.Equal((true, true), (duel.Me.IsDead, duel.Foe.SkillActive));
    }

    [Fact]
    public void A_partner_on_either_side_brings_the_first_strike()
    {
        var duel = new Duel(Busyo("GW-01"), Busyo("GX-02"));
        duel.Add(duel.Second, Busyo("GW-09"), 3, 5);
        // The foe opens the combat but strikes second. Its 4 is 2 plus 2 for the support of GW-09,
        // which stands beside the opponent.
        Assert.Equal("me:2 foe:4", duel.Fight(duel.Foe).Attacks());
    }

    [Fact]
    public void A_fallen_unit_has_kept_the_first_strike()
    {
        var duel = new Duel(Busyo("GW-14"), Busyo("GX-02"));
        duel.Midway(() => duel.Me.AddLife(-9)).Fight(duel.Foe);
        Assert.Equal(duel.First, duel.Battle.Combat.FirstPlayer);
    }

    [Theory]
    [InlineData("GR-41")]
    [InlineData("GB-44")]
    public void A_side_without_messengers_has_them_again_in_the_next_combat(string number)
    {
        var duel = new Duel(Busyo(number), Busyo("GX-02"));
        duel.Send(duel.First, Denrei());
        duel.Send(duel.Second, Denrei());
        duel.Fight();
        Assert.Equal((false, true), (duel.MySide.IsUseDenrei, duel.FoeSide.IsUseDenrei));
        // With the skill banned, the second combat must set the permission afresh and not carry
        // over the false of the first.
        duel.Me.SetSkillBanTurn(1);
        duel.Fight();
        Assert.True(duel.MySide.IsUseDenrei);
    }

    [Fact]
    public void Numbers_that_are_held_do_not_change_and_cheap_messengers_are_cheap()
    {
        var duel = new Duel(Busyo("GY-28"), Busyo("GG-46"));
        duel.Send(duel.First, Denrei("MU-05", cost: 2));
        duel.Send(duel.Second, Denrei("MU-05", cost: 2));
        // Both messengers cost 2. The first side pays in full, 2 - 2 = 0, while GG-46 pays only 1
        // and keeps 1.
        Assert.Equal("2 0 5 - 2 1 5", duel.Fight().Numbers());
    }

    [Fact]
    public void Three_who_are_strong_together_strengthen_each_other_on_either_side()
    {
        var duel = new Duel(Busyo("GW-05"), Busyo("GW-06"));
        var third = duel.Add(duel.First, Busyo("GW-03"), 1, 5);
        // Each number is 2 above the plain 2 2 5, although the three belong to different sides.
        Assert.Equal("4 4 7 - 4 4 7", duel.Fight().Numbers());
        // Outside a combat the death has to be carried out by hand: take the life, mark the unit
        // dead, then let its player remove it. The others lost 4 of their 7 before, hence the
        // defence of 3.
        third.AddLife(-9);
        third.Dead();
        third.Player.DeadCharacter(third);
        Assert.Equal("2 2 3 - 2 2 3", duel.Fight().Numbers());
    }

    [Fact]
    public void Chance_calls_a_combat_off_with_one_number_each()
    {
        var duel = new Duel(Busyo("GR-07", life: 99), Busyo("GX-02", life: 99));
        var called = 0;
        for (var i = 0; i < 40; i++)
        {
            var random = duel.Battle.Random;
            var position = random.Position;
            // Reads the number that decides before the combat draws it. Even calls the combat off
            // after 3 + 1 = 4 draws; odd lets it go on, and the second order of units makes it 3 +
            // 1 + 3 = 7.
            var even = random.Array[(position + 3) % BattleRandom.Length] % 2 == 0; // Three numbers for the order of four units.
            duel.Fight();
            Assert.Equal(even ? ("GR-07", "") : ("", "me:2 foe:2"), (duel.Shown(), duel.Attacks()));
            Assert.Equal((position + (even ? 4 : 7)) % BattleRandom.Length, random.Position);
            called += even ? 1 : 0;
        }
        // Both outcomes must have occurred, or one branch above was never checked. The 99 life is
        // enough for 40 combats at 2 points each.
        Assert.InRange(called, 1, 39);
    }

    [Fact]
    public void Messengers_used_in_the_combat_come_back_to_a_survivor()
    {
        var duel = new Duel(Busyo("GW-18"), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MU-04"));
        duel.Fight();
        Assert.Equal(("GW-18 MU-04 GW-18", 1, 0), (duel.Shown(), duel.First.Hand.Count, duel.First.Deck.Discard.Count));
    }
}
