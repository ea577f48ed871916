/*
 * Checks stratagems together with the counters that cancel, turn round, copy or redirect them.
 * Nearly everything goes through Play, which wounds the units, queues one stratagem of the first
 * side and hands the listed counters to the commanders in the order they are asked. It returns the
 * played card, so that a test can look at its flags and targets besides the board. A test may call
 * Play several times on the same duel, and units, hands and piles then carry over.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class KeiryakuTests
{
    /// <summary>
    /// xUnit creates a new instance for each case, so the duel is never shared between tests. Both
    /// fighters have 9 life, which Play lowers to 5.
    /// </summary>
    private readonly Duel _duel = new(Busyo(life: 9), Busyo("GX-02", life: 9));

    private Battle Battle => _duel.Battle;

    /// <summary>Plays a stratagem of the first side; the sides counter in turn, the second one first.</summary>
    private ReserveCard Play(string keiryaku, BattleCharacter[] targets, params string[] hankei)
    {
        // At 5 of 9 a unit has room for a gain of 3 as well as a loss of 3, so 8, 5 and 2 tell
        // help, nothing and harm apart. Units that are already wounded are left alone, which
        // matters when Play is called again.
        foreach (var unit in Battle.GetAllCharacter())
            if (unit.Life == unit.MaxLife) unit.AddLife(-4);
        Battle.KeiryakuQueue.Clear();
        Battle.KeiryakuQueue.Add(_duel.First, Keiryaku(keiryaku), targets.Select(unit => unit.Pos));
        Battle.KeiryakuQueue.Sort();
        // One queue serves both sides: each question takes the next number, whoever is asked. When
        // it is empty the answer is null, and the side lets the stratagem pass.
        var answers = new Queue<string>(hankei);
        foreach (var side in Battle.Sides)
        {
            side.Hand.Add([Hankei("SX-09")]);
            ((ScriptedCommander)side.Commander).Hankei = _ =>
            {
                if (!answers.TryDequeue(out var number)) return null;
                // The counter enters the hand only at the moment it is chosen, and the last card
                // of the hand is therefore the one to return.
                side.Hand.Add([Hankei(number)]);
                return side.Hand.Cards[^1];
            };
        }
        var steps = new KeiryakuSteps(Battle).Run();
        // The scripted commanders answer at once, so the run must be finished here. Without this
        // check a pending or failed task would go unnoticed, as Play doesn't await it.
        Assert.True(steps.IsCompletedSuccessfully);
        Assert.Empty(_duel.Table.Lines);
        return Battle.KeiryakuQueue.Current!;
    }

    [Theory]
    [InlineData(8)]
    [InlineData(5, "SW-04")]
    [InlineData(8, "SW-04", "SW-04")]
    [InlineData(5, "SW-04", "SW-04", "SW-04")]
    [InlineData(5, "SU-05", "SW-04")] // Nobody may answer it.
    [InlineData(5, "SB-11")]
    [InlineData(2, "SW-02")]
    [InlineData(8, "SW-02", "SW-02")]
    [InlineData(8, "SW-02", "SW-04")]
    public void Counters_counter_counters(int life, params string[] hankei)
    {
        // SW-03 gives 3 life: 5 becomes 8. One SW-04 cancels it (5), a second cancels the first
        // (8), a third restores the cancelling (5). SW-02 turns the gain into a loss, 5 - 3 = 2,
        // and marks the card as harm; twice turned, it helps again.
        var isHarm = Play("SW-03", [_duel.Me], hankei).Debuff;
        Assert.Equal((life, life < 5), (_duel.Me.Life, isHarm));
    }

    [Theory]
    [InlineData(29, 0, "SG-07")]
    [InlineData(30, 0, "SU-10")]
    [InlineData(29, 0, "SG-07", "SB-11", "SG-07")]
    [InlineData(30, 0, "SU-10", "SB-11", "SG-07")]
    [InlineData(29, 1, "SU-05")]
    public void A_countered_card_exists_once(int pile, int discarded, params string[] hankei)
    {
        Play("SW-03", [_duel.Me], hankei);
        var deck = _duel.First.Deck;
        // Without the played card the pile has 29 cards. So 30 means that it went into the pile,
        // and 29 with none discarded that it went to the hand.
        Assert.Equal((pile, discarded), (deck.Cards.Count, deck.Discard.Count(card => card.CardNumber == "SW-03")));
        // Two counters may both want to move the card, so it is counted over pile, discard and
        // hand together.
        Assert.Equal(1, deck.Cards.Concat(deck.Discard).Concat(_duel.First.Hand.Cards.Select(card => card.Card)).Count(card => card.CardNumber == "SW-03"));
    }

    [Fact]
    public void Two_units_change_places_if_both_can_be_touched()
    {
        var other = _duel.Add(_duel.First, Busyo("GX-03"), 1, 5);
        // One untouchable unit is enough to stop the whole exchange. The flag is kept under the
        // name of its source, so it has to be removed with the same name.
        other.Flags.Add(UnitFlag.NoKeiryakuEffectPlayer, "test");
        Play("SW-08", [_duel.Me, other]);
        Assert.Equal(new(1, 5), other.Pos);
        other.Flags.Remove(UnitFlag.NoKeiryakuEffectPlayer, "test");
        Play("SW-08", [_duel.Me, other]);
        Assert.Equal((new CellPosition(3, 4), new CellPosition(1, 5)), (other.Pos, _duel.Me.Pos));
    }

    [Theory]
    [InlineData(8)]
    [InlineData(2, "SW-02")]
    [InlineData(5, "SB-11")]
    public void A_servant_gives_its_life_for_the_others(int life, params string[] hankei)
    {
        var servant = _duel.Add(_duel.First, Busyo("GX-03", KOSHIMOTO), 2, 4);
        Play("SY-10", [servant], hankei);
        // The servant dies in every case, even when the effect is cancelled (5) or turned into
        // harm (2). The foe stays at 5.
        Assert.Equal((true, life, 5), (servant.DeadFlg, _duel.Me.Life, _duel.Foe.Life));
    }

    [Fact]
    public void A_copied_stratagem_works_for_the_other_side_first()
    {
        var one = _duel.Add(_duel.Second, Busyo("GX-03"), 4, 3);
        var places = new[] { one.Pos, _duel.Foe.Pos, _duel.Second.Taisyo!.Pos };
        Play("SW-08", [_duel.Me, _duel.First.Taisyo!], "SW-15");
        // The copy exchanges two of the three units of the other side. Which two is left open, so
        // only the number of changed places is checked.
        Assert.Equal(2, new[] { one, _duel.Foe, _duel.Second.Taisyo! }.Zip(places).Count(pair => pair.First.Pos != pair.Second));
        Assert.Equal(new(5, 5), _duel.Me.Pos);
    }

    [Fact]
    public void A_copied_stratagem_spares_who_cant_be_chosen()
    {
        var (ninja, _) = Company();
        // Flags everybody but the ninja, each unit with the flag that keeps the second side from
        // choosing it: one for its own units, one for its enemies. The copy can then only fall on
        // the ninja, 5 + 3 = 8.
        foreach (var unit in Battle.GetAllCharacter())
            if (unit != ninja) unit.Flags.Add(unit.Player == _duel.Second ? UnitFlag.NoKeiryakuTargetPlayer : UnitFlag.NoKeiryakuTargetEnemy, "test");
        Play("SW-03", [_duel.Me], "SW-15");
        Assert.Equal(8, ninja.Life);
    }

    [Fact]
    public void A_general_goes_back_to_the_hand_and_takes_its_skill_along()
    {
        var owl = _duel.Add(_duel.First, Busyo("GU-23"), 2, 4);
        var cards = _duel.First.Deck.Cards.Count;
        Play("SR-02", [owl], "SY-11");
        Assert.Null(Battle.BattleMap.GetCharacter(new CellPosition(2, 4)));
        // The fixed time belonged to the skill of GU-23 and ends when it leaves the map. The
        // general goes to the hand, so the pile keeps its size and no death is logged.
        Assert.Equal((null, cards), (Battle.FixedTime, _duel.First.Deck.Cards.Count));
        Assert.Empty(_duel.Table.Log.Of<Dead>());
        Assert.Contains(_duel.First.Hand.Cards, card => card.Card.CardNumber == "GU-23");
        Assert.Equal(1, owl.MoveRestriction);
    }

    /// <summary>A ninja of the first side and a risen rider of the second.</summary>
    private (BattleCharacter Ninja, BattleCharacter Rider) Company() =>
        (_duel.Add(_duel.First, Busyo("GX-05", NINJA, 4, 1, 9), 4, 4), _duel.Add(_duel.Second, Busyo("GX-06", KIHEI, 3, 5, 9, level: 2), 2, 2));

    [Fact]
    public void Action_points_go_round_and_stay_as_many()
    {
        var (ninja, rider) = Company();
        var units = Battle.GetAllCharacter();
        Play("SG-02", []);
        // The values 4 of the ninja, 3 of the rider and four times 2 are dealt out anew: the same
        // set, but not with both at their old owners.
        Assert.Equal([2, 2, 2, 2, 3, 4], units.Select(unit => unit.MaxAction).Order());
        Assert.False((ninja.MaxAction, rider.MaxAction) == (4, 3));
        ninja.NextTurn();
        Play("SG-02", [], "SB-11");
        // The total is still 4 + 3 + 4 * 2 = 15 after one unit alone has passed its turn and a
        // second, cancelled play.
        Assert.Equal(9, units.Sum(unit => unit.MaxAction) - 6);
    }

    [Fact]
    public void In_the_melee_nobody_keeps_its_place_and_nobody_gets_lost()
    {
        Company();
        var units = Battle.GetAllCharacter();
        var places = units.ConvertAll(unit => unit.Pos);
        Play("SB-07", []);
        Assert.All(units.Zip(places), one => Assert.NotEqual(one.Second, one.First.Pos));
        // The old list follows the units, while a new call lists them by place. Equal places in
        // equal order show that the same cells are taken, though each unit has moved.
        Assert.Equal(places, Battle.GetAllCharacter().ConvertAll(unit => unit.Pos));
    }

    [Theory]
    [InlineData("SG-04")]
    [InlineData("SU-06")]
    [InlineData("SR-10")]
    [InlineData("SY-05")]
    [InlineData("SB-08")]
    public void A_counter_decides_whom_a_stratagem_hits(string hankei)
    {
        var (_, rider) = Company();
        var (mine, other) = (_duel.First.Taisyo!, _duel.Second.Taisyo!);
        foreach (var target in new[] { other, rider })
        {
            var played = Play("SW-03", [target], hankei, "SB-11"); // Changes no numbers.
            var leader = target == other;
            // The pattern joins the two numbers before the && applies, so SY-05 and SB-08 both
            // cancel only when the target is not the leader.
            Assert.Equal(hankei is "SY-05" or "SB-08" && !leader, played.Canceled);
            Assert.Equal(hankei != "SU-06", played.CanEffectEnemyBusyo);
            // SR-10 turns a stratagem against the leader onto the leader of the side that played
            // it; any other target stays the same.
            if (hankei == "SR-10") Assert.Equal(leader ? mine.CharacterNum : rider.CharacterNum, played.TargetBusyoList.Single());
            Assert.Single(played.TargetBusyoList);
        }
    }

    [Theory]
    [InlineData("SR-02", "SB-04")]
    [InlineData("SW-09", "SB-04", "SG-10")]
    [InlineData("SW-09", "SG-10")]
    public void A_general_goes_back_to_its_owners_hand(string keiryaku, params string[] hankei)
    {
        var (ninja, _) = Company();
        Play(keiryaku, [ninja], hankei);
        // In some cases the ninja is won over by the second side first. Its card must still reach
        // the first hand, because the owner counts and not the side it stands on.
        Assert.Equal((true, false), (Holds(_duel.First), Holds(_duel.Second)));

        bool Holds(BattlePlayer side) => side.Hand.Cards.Exists(card => card.Card == ninja.Card);
    }

    [Fact]
    public void A_target_is_won_over_for_a_turn_or_sent_home_if_there_is_room()
    {
        var (ninja, _) = Company();
        Play("SW-09", [ninja], "SB-04");
        Assert.Equal(_duel.Second, ninja.Player);
        ninja.NextTurn();
        Assert.Equal(_duel.First, ninja.Player);
        // Fills the first hand up to 5 cards. The foe can still be sent home, as its own side has
        // room, but the ninja has to stay on the map.
        _duel.First.Hand.Add(Deck(5 - _duel.First.Hand.Count));
        Play("SW-09", [_duel.Foe], "SG-10");
        Assert.Null(Battle.BattleMap.GetCharacter(_duel.Foe.CharacterNum));
        Play("SW-09", [ninja], "SG-10");
        Assert.Equal(ninja, Battle.BattleMap.GetCharacter(ninja.CharacterNum));
    }

    [Fact]
    public void A_new_rank_comes_at_once_to_whom_it_is_for()
    {
        var deck = _duel.First.Deck.Cards;
        var unit = _duel.Add(_duel.First, Busyo("GG-13", line: 7), 2, 4);
        deck.Add(Busyo("GU-09", level: 2, line: 7));
        Play("SW-12", []);
        Assert.Equal(("GU-09", 1, 29), (unit.CardNumber, unit.BuffVision, deck.Count));
        deck.Add(Busyo("GU-10", level: 2, line: 8));
        Play("SW-12", []);
        Assert.Equal(("GU-09", "GU-10"), (unit.CardNumber, _duel.First.Hand.Cards[^1].Card.CardNumber));

        var lent = _duel.Add(_duel.Second, Busyo("GG-14", line: 9), 2, 3);
        // GG-14 now fights for the first side but is only lent, so a card of its line must not be
        // laid on it and goes to the hand instead.
        Assert.True(lent.Betrayal(1).IsCompletedSuccessfully);
        deck.Add(Busyo("GU-11", level: 2, line: 9));
        Play("SW-12", []);
        Assert.Equal(("GG-14", "GU-11"), (lent.CardNumber, _duel.First.Hand.Cards[^1].Card.CardNumber));
    }

    [Fact]
    public void Weather_that_is_settled_for_long_does_not_change_for_less()
    {
        Play("SW-06", []);
        Play("SR-08", []);
        Play("SW-13", []);
        // SW-06 has settled all three places of the queue, and neither later stratagem changes one
        // of them.
        Assert.Equal([WeatherType.SUNNY, WeatherType.SUNNY, WeatherType.SUNNY], Battle.BattleWeather.Queue);
        // Once the weather has moved on by a step, the same SR-08 that failed before fills the
        // whole queue.
        Battle.BattleWeather.ChangeWeather(Battle.LocalRandom, false);
        Play("SR-08", []);
        Assert.Equal([WeatherType.FOG, WeatherType.FOG, WeatherType.FOG], Battle.BattleWeather.Queue);
    }

    [Theory]
    [InlineData("SG-06", "TerrainEffect { Vision = 1, Defence = 2, Recover = 0 }")]
    [InlineData("SY-06", "TerrainEffect { Vision = 1, Defence = 1, Recover = 2 }")]
    [InlineData("SR-12", "TerrainEffect { Vision = 1, Defence = 0, Recover = 0 }")]
    public void A_cell_changes_for_good(string number, string effect)
    {
        var cell = Battle.BattleMap.GetCell(_duel.Me.Pos);
        cell.TerrainType = TerrainType.CASTLE;
        Play(number, [_duel.Me]);
        // Three turns pass to show that the castle doesn't come back.
        for (var turn = 0; turn < 3; turn++) cell.NextTurn();
        Assert.Equal(effect, cell.GetTerrainEffect().ToString());
    }

    [Fact]
    public void All_go_home_and_their_leader_recovers()
    {
        var leader = _duel.First.Taisyo!;
        Company();
        Play("SY-04", []);
        Assert.Equal((1, leader.MaxLife, 5), (_duel.First.CharacterCount, leader.Life, _duel.Foe.Life));
        // The three cards are the fighter, the ninja and the counter that Play put in the hand.
        Assert.Equal(3, _duel.First.Hand.Count);
        // The leader is at full life again, so Play wounds it anew; SW-02 then turns the recovery
        // into a loss that kills it.
        Play("SY-04", [], "SW-02");
        Assert.True(leader.IsDead);
    }

    [Fact]
    public void The_first_spear_acts_first()
    {
        var (ninja, _) = Company();
        Play("SU-11", [_duel.Foe]);
        // Confirms the premise that a unit added now counts as having come this turn. Such a unit
        // isn't moved to the front, while the leader is.
        Assert.Equal(ninja.SetTurn, Battle.CurrentTurn);
        Assert.NotEqual(_duel.Foe, Battle.BusyoOrder.MoveOrder[0]); // Has only just come.
        Play("SU-11", [_duel.Second.Taisyo!]);
        Assert.Equal(_duel.Second.Taisyo, Battle.BusyoOrder.MoveOrder[0]);
    }
}
