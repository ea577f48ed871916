/*
 * Checks skills that reach units by what they are, Christians, monks or servants, and not only by
 * whose they are. Each test places the givers, calls the hook that renews their effect, and
 * compares units on both sides. Two of the tests then remove the giver or let it change sides, and
 * expect the strength to go back.
 */
using Model;
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class WhiteBusyoTests
{
    [Fact]
    public void Nobody_is_its_own_neighbour_also_when_it_runs_into_an_enemy()
    {
        var duel = new Duel(Busyo("GW-25", KOSHIMOTO), Busyo("GX-02"));
        // GW-25 is of the type KOSHIMOTO itself and has no friend beside it. Were it counted as
        // its own neighbour, it would show its card.
        Assert.Equal("", duel.Fight(type: CombatType.SURPRISE).Shown());
    }

    [Fact]
    public void Christians_are_helped_and_harmed()
    {
        var duel = new Duel(Christian("GX-01"), Christian("GX-02"));
        var leader = duel.First.Taisyo!;
        duel.Deploy(Busyo("GW-60"), 1, 5);
        duel.Battle.BattleMap.MoveCommit();
        Assert.Equal((3, 3, 2, 2), (duel.Me.Power, duel.Me.Action, duel.Foe.Power, leader.Power));
        // GU-49 makes its own leader a Christian, so the leader gets the bonus of GW-60 that it
        // did not have a moment ago.
        var lady = duel.Deploy(Busyo("GU-49"), 2, 5);
        duel.Battle.BattleMap.MoveCommit();
        Assert.Equal(3, leader.Power);
        duel.Deploy(Busyo("GW-61"), 1, 4);
        // GW-61 takes 2 from Christians of both sides: 5 to 3 twice, and 9 to 7 for the leader.
        // The other leader is none yet and keeps 9.
        Assert.Equal((3, 3, 7, 9), (duel.Me.Life, duel.Foe.Life, leader.Life, duel.Second.Taisyo!.Life));
        // With the lady the faith changes sides: the first leader falls back to 2, and the second
        // becomes a Christian.
        lady.Betrayal(1);
        duel.Battle.BattleMap.MoveCommit();
        Assert.Equal((2, true), (leader.Power, duel.Second.Taisyo.IsChristian));
    }

    [Fact]
    public void Monks_and_servants_of_both_sides_are_strengthened_also_those_who_come_later()
    {
        var duel = new Duel(Busyo("GX-01", SOUHEI), Busyo("GX-02", KOSHIMOTO));
        duel.Me.AddLife(-3);
        BattleCharacter[] givers = [duel.Deploy(Busyo("GW-63"), 1, 5), duel.Deploy(Busyo("GW-26"), 2, 5, true)];
        var late = duel.Add(duel.Second, Busyo("GX-03", SOUHEI), 5, 1);
        // The latecomer came by Add after the givers, so it gets its power only when this hook
        // runs. TurnStart then heals Me from 2 to 3.
        duel.Battle.Effects.AfterExecuteBusyoSkill();
        duel.Battle.Effects.TurnStart();
        Assert.Equal((3, 3, 3, 3, 3), (duel.Me.Power, duel.Me.Life, late.Power, duel.Foe.Power, duel.Foe.Action));
        foreach (var giver in givers) giver.AddLife(-9);
        duel.Battle.EffectResult();
        Assert.Equal((2, 2, 2, 2), (duel.Me.Power, late.Power, duel.Foe.Power, duel.Foe.Action));
    }

    private static MgCard Christian(string number)
    {
        var card = Busyo(number);
        // The flag is set on the card before the duel is built from it.
        card.christian_flag = 1;
        return card;
    }
}
