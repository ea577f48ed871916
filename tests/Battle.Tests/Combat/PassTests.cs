/*
 * Checks in what order skills of one moment run, how many random numbers a pass draws, and that an
 * exception thrown by a skill or by the view leaves a fight able to end. Each test builds a Duel
 * or a Table, runs a pass of effects or BattleStart, and reads the log, the lives or the position
 * in the random table. That position moves on with the draws, so a foretold order must be worked
 * out before the pass runs.
 */
using static Battle.Tests.Cards;

namespace Battle.Tests;

/// <summary>In which order skills act that act at one moment.</summary>
public class PassTests
{
    [Fact]
    public void Each_pass_takes_its_numbers_from_the_shared_table()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Add(duel.First, Busyo("GX-03"), 1, 5);
        var random = duel.Battle.Random;
        var position = random.Position;
        duel.Battle.Effects.TurnEnd();
        // The counts add up from the start: 4 after the turn's end, 8 more for the fight, and none
        // for BeforeTacticsSkill, which leaves the sum at 12.
        Assert.Equal(4, Draws());
        duel.Fight();
        Assert.Equal(4 + 2 * 4, Draws());
        duel.Battle.Effects.BeforeTacticsSkill();
        Assert.Equal(4 + 2 * 4, Draws());

        // The position wraps at the table's end, so the length is added before the remainder: from
        // Length - 1 to 3 gives 4, not a negative number.
        int Draws() => (random.Position - position + BattleRandom.Length) % BattleRandom.Length;
    }

    [Fact]
    public void Skills_of_new_generals_go_by_priority_and_the_dead_stay_silent()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        var order = new List<ReservedBusyo>();
        // They come with priorities 3, 1 and 2, so neither the order of arrival nor that of the
        // sides yields the expected 1, 2, 3.
        Come(duel.First, "GW-17", 1, 3, 3);
        Come(duel.Second, "GW-58", 2, 3, 1);
        Come(duel.First, "GU-34", 1, 4, 2);
        duel.First.Hand.Add(Deck(1));
        duel.First.Taisyo!.AddLife(2 - duel.First.Taisyo.Life);
        duel.Battle.Effects.BusyoExecute();
        Assert.Equal("GW-58 GU-34 GW-17", duel.Shown());
        Assert.True(duel.First.Taisyo.DeadFlg);
        duel.Table.Log.Shown.Clear();
        // This kills GW-17. The second pass runs on the same reservations, which nobody has to add
        // again.
        duel.Battle.BattleMap.GetCharacter(new CellPosition(1, 3))!.AddLife(-9);
        duel.Battle.Effects.BusyoExecute();
        Assert.Equal("GW-58", duel.Shown());

        void Come(BattlePlayer side, string number, int x, int y, int priority)
        {
            var unit = duel.Add(side, Busyo(number, priority: priority), x, y);
            duel.Battle.Reservations.Busyo[side.Index].Add(new(unit.Pos, unit.Card, side));
        }
    }

    [Fact]
    public void Equals_keep_the_order_in_which_they_were_shuffled()
    {
        var duel = new Duel(Busyo("GG-41"), Busyo("GG-41"));
        for (var x = 1; x <= 5; x++)
        {
            duel.Add(duel.First, Busyo("GG-41", priority: x % 2), x, 2);
            if (x < 5) duel.Add(duel.Second, Busyo("GG-41", priority: x % 2), x, 5);
        }
        // The leaders take part in the shuffle and go only afterwards; without them it would draw
        // other numbers. OrderBy is stable, so units of equal priority stay as shuffled.
        var expected = duel.Battle.GetAllCharacter();
        new BattleRandom(duel.Battle.Random.Array, duel.Battle.Random.Position).Shuffle(expected);
        expected.RemoveAll(unit => unit.IsTaisyo);
        duel.Table.Log.Shown.Clear();
        duel.Battle.Effects.TurnStart();
        Assert.Equal(expected.OrderBy(unit => unit.Card.mg_card_warload1!.effect_priority), duel.Table.Log.Of<BusyoDamageAnim>().Select(shown => shown.Unit));
    }

    [Fact]
    public void A_skill_that_fails_does_not_stop_the_battle()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Me.CardEffect = new FailingSkill();
        duel.Me.CardEffect.Bind(duel.Me);
        var fight = duel.Battle.Combat.BattleStart(CombatType.NORMAL, duel.Me, duel.Foe);
        // The task must be finished without being awaited, and the exception must have become the
        // one line in the log.
        Assert.True(fight.IsCompletedSuccessfully);
        Assert.StartsWith("GX-01 BeforeCombat", Assert.Single(duel.Table.Lines));
        Assert.Equal((3, 3), (duel.Me.Life, duel.Foe.Life));
    }

    [Fact]
    public void A_picture_that_fails_changes_nothing()
    {
        var table = new Table("""
            t . . . .
            . . . . .
            . . a . .
            . . A . .
            . . . . T
            """, card: Busyo("GY-21"), view: new FailingView());
        var fight = table.Battle.Combat.BattleStart(CombatType.NORMAL, table[3, 4], table[3, 3]);
        Assert.True(fight.IsCompletedSuccessfully);
        Assert.All(table.Lines, line => Assert.StartsWith("UseCard", line));
        Assert.Equal((5, 5), (table[3, 4].Life, table[3, 3].Life));
    }

    private sealed class FailingSkill : CardEffectBusyo
    {
        /// <summary>
        /// Throws in the call itself, before there is a task that could carry the exception;
        /// FailingView does the same.
        /// </summary>
        public override Task BeforeCombat() => throw new InvalidOperationException("No skill.");
    }

    private sealed class FailingView : IBattleView
    {
        public Task Show(BattleEvent shown) => shown is UseCard ? throw new InvalidOperationException("No picture.") : Task.CompletedTask;
    }
}
