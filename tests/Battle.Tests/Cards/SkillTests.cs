/*
 * Checks skills that work when a general is deployed, while it stands on the map, or at the start
 * of a turn. The tests share one setup, a duel of two plain generals, and put the general in
 * question beside them with Deploy. MoveCommit, TurnStart, AfterExecuteBusyoSkill and EffectResult
 * are called by hand at the moment a game would reach them. Most of the tests also take the cause
 * away again, by ban, move, betrayal or death, and expect the effect to go with it.
 */
using Model;
using static Battle.Tests.Cards;

namespace Battle.Tests;

/// <summary>What generals do outside combats.</summary>
public class SkillTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so decks, hands and the position in the
    /// random table start afresh.
    /// </summary>
    private readonly Duel _duel = new(Busyo(), Busyo("GX-02"));

    private Battle Battle => _duel.Battle;

    /// <summary>
    /// The default cell (2, 4) is next to Me at (3, 4) and touches Foe at (3, 3) only at a corner.
    /// </summary>
    private BattleCharacter Deploy(MgCard card, int x = 2, int y = 4, bool second = false) => _duel.Deploy(card, x, y, second);

    [Theory]
    [InlineData("MX-01", 21)] // The find itself, and one number for each card that is left.
    [InlineData("GX-01", 20)]
    public void A_search_shuffles_the_pile_also_when_it_finds_nothing(string card, int numbers)
    {
        var cards = _duel.First.Deck.Cards;
        cards.RemoveRange(0, 9);
        // Twenty cards are left after the removal. With MX-01 there are 21: one number finds it
        // and 20 shuffle the rest. Without it nothing is drawn for the find, only the 20.
        if (card == "MX-01") cards.Add(Denrei(card));
        var position = Battle.Random.Position;
        Deploy(Busyo("GW-17"));
        // The position wraps around at the end of the table, so the expected one has to wrap as
        // well.
        Assert.Equal((position + numbers) % BattleRandom.Length, Battle.Random.Position);
        Assert.Equal(card == "MX-01" ? 1 : 0, _duel.First.Hand.Count);
        Assert.Equal("GW-17", _duel.Shown());
    }

    [Fact]
    public void A_card_that_comes_into_a_full_hand_costs_another()
    {
        // Five cards fill the hand. The card that is found still comes in, and one card goes to
        // the discard pile, so the count stays 5.
        _duel.First.Hand.Add(Deck(5));
        _duel.First.Deck.Cards.Add(Busyo("GX-50", level: 2));
        Deploy(Busyo("GG-13"));
        Assert.Equal((5, 1), (_duel.First.Hand.Count, _duel.First.Deck.Discard.Count));
    }

    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(1, 0, "GU-34")]
    [InlineData(4, 2, "GU-34")]
    public void Two_cards_are_thrown_away_by_chance_if_there_are_any(int held, int left, string shown)
    {
        // At most two cards go: 4 leaves 2, 1 leaves 0. With an empty hand nothing happens, and
        // then the general is not shown either.
        _duel.First.Hand.Add(Deck(held));
        Deploy(Busyo("GU-34"));
        Assert.Equal((left, held - left, shown), (_duel.First.Hand.Count, _duel.First.Deck.Discard.Count, _duel.Shown()));
    }

    [Fact]
    public void What_a_unit_has_by_its_skill_goes_and_comes_with_it()
    {
        var unit = Deploy(Busyo("GU-09"));
        Assert.Equal(1, unit.BuffVision);
        // Two rounds show that ban and return balance: a bonus added twice or taken twice would
        // miss 1 or 0 in the second.
        for (var i = 0; i < 2; i++)
        {
            unit.AddSkillBanList("test");
            Assert.Equal(0, unit.BuffVision);
            unit.RemoveSkillBanList("test");
            Assert.Equal(1, unit.BuffVision);
        }
        // A new rank replaces the skill, so the vision of GU-09 goes and the flag of GU-41 comes.
        unit.RankUp(Busyo("GU-41", level: 2));
        Assert.Equal((0, true), (unit.BuffVision, unit.Flags[UnitFlag.ThroughEnemy]));
        unit.AddLife(-9);
        unit.Dead();
        Assert.False(unit.Flags[UnitFlag.ThroughEnemy]);
        // GW-42 gives its flag to a deployed unit but not to a leader, which is made here directly
        // with true as its last argument.
        var leader = new BattleCharacter(Battle, _duel.First, Busyo("GW-42"), true);
        Assert.False(leader.Flags[UnitFlag.AttackRange]);
        Assert.True(Deploy(Busyo("GW-42"), 1, 5).Flags[UnitFlag.AttackRange]);
        Assert.Equal("GW-42", _duel.Shown());
    }

    [Fact]
    public void Neighbours_are_strengthened_as_long_as_they_are_neighbours_and_friends()
    {
        var captain = Deploy(Busyo("GU-39"));
        Battle.BattleMap.MoveCommit();
        Assert.Equal((3, 3, 2), (_duel.Me.Power, _duel.Me.Action, _duel.Foe.Power));
        // At (2, 3) the captain leaves Me and touches the foe, who must gain nothing as an enemy.
        Battle.BattleMap.MoveCharacter(captain.Pos, new(2, 3));
        Battle.BattleMap.MoveCommit();
        Assert.Equal((2, 2, 2), (_duel.Me.Power, _duel.Me.Action, _duel.Foe.Power));
        // The captain changes sides without moving and without a MoveCommit, so the betrayal
        // itself has to renew what neighbours get. NextTurn ends it, and the foe loses the bonus.
        captain.Betrayal(1);
        Assert.Equal((2, 3), (_duel.Me.Power, _duel.Foe.Power));
        captain.NextTurn();
        Assert.Equal((2, 2), (_duel.Me.Power, _duel.Foe.Power));
    }

    [Fact]
    public void A_night_card_works_at_night_and_only_while_it_lives()
    {
        var ghost = Deploy(Busyo("GW-49"));
        Assert.Equal(2, _duel.Me.Power);
        // The owl stands on the other side and still makes night for all; the ghost then
        // strengthens its own side only, leader included.
        var owl = Deploy(Busyo("GU-23"), 4, 4, true);
        Assert.Equal(TimeType.NIGHT, Battle.CurrentTime);
        Battle.Effects.TurnStart();
        Assert.Equal((3, 3, 2), (_duel.Me.Power, _duel.First.Taisyo!.Power, _duel.Foe.Power));
        ghost.AddLife(-9);
        owl.AddLife(-9);
        // AddLife alone only takes the life. EffectResult settles the deaths, and with them go
        // both the power and the fixed time.
        Battle.EffectResult();
        Assert.Equal((2, null), (_duel.Me.Power, Battle.FixedTime));
    }

    [Fact]
    public void Who_comes_later_sees_further_too_and_a_new_rank_does_not_cost_it()
    {
        var scout = Deploy(Busyo("GY-04"));
        var late = Deploy(Busyo("GX-03"), 1, 5);
        _duel.Me.RankUp(Busyo("GX-04", level: 2));
        // This hook hands the bonus to those who came after the scout or changed rank. It runs
        // twice in this test, and the 2 must not become 4.
        Battle.Effects.AfterExecuteBusyoSkill();
        Assert.Equal((2, 2, 2, 0), (late.BuffVision, _duel.Me.BuffVision, scout.BuffVision, _duel.Foe.BuffVision));
        _duel.Me.RankDown();
        Battle.Effects.AfterExecuteBusyoSkill();
        Assert.Equal(2, _duel.Me.BuffVision);
        // A ban on the giver takes the bonus from all three at once, without another hook.
        scout.AddSkillBanList("test");
        Assert.Equal((0, 0, 0), (late.BuffVision, _duel.Me.BuffVision, scout.BuffVision));
    }

    [Fact]
    public void Strength_is_paid_with_life_until_death()
    {
        var unit = Deploy(Busyo("GG-41", life: 2));
        Battle.Effects.TurnStart();
        Assert.Equal((3, 1), (unit.Power, unit.Life));
        // Life 2 pays for two turns: 2 to 1 with power 3, then 1 to 0. The unit leaves its cell
        // only once EffectResult has run.
        Battle.Effects.TurnStart();
        Battle.EffectResult();
        Assert.Null(Battle.BattleMap.GetCharacter(new CellPosition(2, 4)));
    }

    [Fact]
    public void Deployment_changes_weather_ground_ranks_and_order()
    {
        // The higher rank gives the deployments something to undo: Me falls back to level 1 and to
        // that card's life of 5 instead of 8.
        _duel.Me.RankUp(Busyo("GX-05", life: 8, level: 2));
        var cell = Deploy(Busyo("GR-26")).Pos;
        Deploy(Busyo("GR-06"), 1, 5);
        Deploy(Busyo("GR-35"), 3, 5);
        var turner = Deploy(Busyo("GW-57"), 1, 4);
        Assert.Equal((2, WeatherType.RAINY), (Battle.BattleMap.GetTerrainEffect(cell).Defence, Battle.CurrentWeather));
        Assert.Equal((1, 5, true), (_duel.Me.Card.card_level, _duel.Me.Life, Battle.BusyoOrder.IsReverse));
        // The reversed order belongs to the unit that turned it, so it must end with that unit's
        // death.
        turner.AddLife(-9);
        turner.Dead();
        Assert.False(Battle.BusyoOrder.IsReverse);
    }
}
