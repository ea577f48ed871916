using Kiban;
using Model;
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class WhiteBusyoTests
{
    /// <summary>Each fights one who is stronger and supported, with a servant of either side beside it.</summary>
    [Theory]
    [InlineData("GW-12", ASHIGARU, true, "0 2 6 - 5 2 6 me:0 foe:5")]
    [InlineData("GW-19", ASHIGARU, true, "2 2 6 - 5 2 6 me:2 foe:5")]
    [InlineData("GW-19", ASHIGARU, false, "0 2 6 - 5 2 6 foe:5 me:0")]
    [InlineData("GW-25", ASHIGARU, true, "4 4 6 - 5 2 6 me:4 foe:5")]
    [InlineData("GW-30", ASHIGARU, true, "4 2 6 - 5 2 6 me:4 foe:5")]
    [InlineData("GW-50", ASHIGARU, false, "2 2 6 - 5 2 6 foe:5 me:2")] // As much life as the other.
    [InlineData("GW-54", ASHIGARU, true, "2 2 6 - 5 2 6 foe:5 me:2")]
    [InlineData("GW-54", ASHIGARU, false, "2 2 6 - 5 2 6 foe:5 me:2")]
    [InlineData("GW-55", ASHIGARU, true, "2 2 6 - 5 2 6 foe:5 me:2")]
    [InlineData("GW-55", NINJA, true, "2 2 6 - 5 2 6 foe:0 me:2")]
    public void Skills_weigh_both_sides(string number, Config.CharacterType foe, bool attacks, string course)
    {
        var duel = new Duel(Busyo(number), Busyo("GX-02", foe, power: 3));
        duel.Add(duel.First, Busyo("GX-03", KOSHIMOTO), 3, 5);
        duel.Add(duel.Second, Busyo("GX-04", KOSHIMOTO), 2, 4);
        duel.Add(duel.Second, Busyo("GX-05"), 3, 2);
        duel.Fight(attacks ? duel.Me : duel.Foe);
        Assert.Equal(course, $"{duel.Numbers()} {duel.Attacks()}");
    }

    [Fact]
    public void Nobody_is_its_own_neighbour_also_when_it_runs_into_an_enemy()
    {
        var duel = new Duel(Busyo("GW-25", KOSHIMOTO), Busyo("GX-02"));
        Assert.Equal("", duel.Fight(type: CombatType.SURPRISE).Shown());
    }

    [Theory]
    [InlineData("GW-24", 0, 0, 9)] // Everybody beside it but leaders.
    [InlineData("GW-31", 4, 5, 9)]
    [InlineData("GW-32", 0, 5, 9)]
    public void Who_falls_takes_others_along(string number, int foe, int friend, int leader)
    {
        var duel = new Duel(Busyo(number), Busyo("GX-02", power: 9, life: 9));
        var beside = duel.Add(duel.First, Busyo("GX-03"), 2, 4);
        duel.Battle.BattleMap.MoveCharacter(duel.First.Taisyo!.Pos, new(4, 4));
        duel.Fight();
        Assert.Equal((foe, friend, leader), (duel.Foe.Life, beside.Life, duel.First.Taisyo.Life));
        duel = new(Busyo(number), Busyo("GX-02"));
        Assert.Equal(("", 3), (duel.Fight().Shown(), duel.Foe.Life));
    }

    [Fact]
    public void Christians_are_helped_and_harmed()
    {
        var duel = new Duel(Christian("GX-01"), Christian("GX-02"));
        var leader = duel.First.Taisyo!;
        duel.Deploy(Busyo("GW-60"), 1, 5);
        duel.Battle.BattleMap.MoveCommit();
        Assert.Equal((3, 3, 2, 2), (duel.Me.Power, duel.Me.Action, duel.Foe.Power, leader.Power));
        var lady = duel.Deploy(Busyo("GU-49"), 2, 5);
        duel.Battle.BattleMap.MoveCommit();
        Assert.Equal(3, leader.Power);
        duel.Deploy(Busyo("GW-61"), 1, 4);
        Assert.Equal((3, 3, 7, 9), (duel.Me.Life, duel.Foe.Life, leader.Life, duel.Second.Taisyo!.Life));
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
        duel.Battle.Effects.AfterExecuteBusyoSill();
        duel.Battle.Effects.TurnStart();
        Assert.Equal((3, 3, 3, 3, 3), (duel.Me.Power, duel.Me.Life, late.Power, duel.Foe.Power, duel.Foe.Action));
        foreach (var giver in givers) giver.AddLife(-9);
        duel.Battle.EffectResult();
        Assert.Equal((2, 2, 2, 2), (duel.Me.Power, late.Power, duel.Foe.Power, duel.Foe.Action));
    }

    [Fact]
    public void For_the_turn_of_its_coming_nobody_attacks_and_the_order_is_reversed()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Deploy(Busyo("GW-41"), 1, 5);
        duel.Deploy(Busyo("GW-56"), 2, 5);
        Assert.True(duel.Battle.BusyoOrder.IsReverse);
        Assert.All(duel.Battle.GetAllCharacter(), unit => Assert.Equal((unit.CardNumber == "GW-56" ? 0 : 1, 0), (unit.AttackRestriction, unit.MoveRestriction)));
        new TimeAdvance(duel.Battle).Advance();
        Assert.False(duel.Battle.BusyoOrder.IsReverse);
        Assert.All(duel.Battle.GetAllCharacter(), unit => Assert.Equal(0, unit.AttackRestriction));
    }

    private static MgCard Christian(string number)
    {
        var card = Busyo(number);
        card.christian_flag = 1;
        return card;
    }
}
