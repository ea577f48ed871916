/*
 * Checks single messengers by sending them into one combat and comparing numbers, order of
 * attacks, life and piles. Some meet GY-13, which is closed to messengers, to separate those it
 * stops from those that work regardless. Where chance decides, the table of random numbers is
 * written by the test, so the draws can be counted.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

/// <summary>What single messengers do.</summary>
public class DenreiCardTests
{
    [Theory]
    [InlineData("MG-07")]
    [InlineData("MB-07")]
    [InlineData("MR-04")]
    public void Who_is_closed_to_messengers_stays_as_it_is(string number)
    {
        var duel = new Duel(Busyo("GY-13", life: 7), Busyo("GX-02", TEPPOU, 4, 3));
        duel.Send(duel.First, Denrei(number, cost: 0));
        // These are the plain values of both units: nothing is added, taken or killed.
        Assert.Equal("2 2 7 - 3 4 5", duel.Fight().Numbers());
        Assert.False(duel.Me.IsDead);
    }

    [Theory]
    [InlineData("MB-10", "me:2 foe:0")]
    [InlineData("MY-08", "foe:3 me:2")]
    public void Some_messengers_ask_nobody(string number, string course)
    {
        var duel = new Duel(Busyo("GY-13", life: 7), Busyo("GX-02", TEPPOU, 4, 3));
        duel.Send(duel.First, Denrei(number));
        Assert.Equal(course, duel.Fight().Attacks());
    }

    [Fact]
    public void An_attack_that_is_as_high_as_the_action_points_makes_up_for_every_loss()
    {
        var duel = new Duel(Busyo(action: 4), Busyo("GX-02"));
        duel.Send(duel.Second, Denrei("MW-01"));
        duel.Send(duel.First, Denrei("MR-07", order: 2));
        // Of 4 action points 3 are left, and the attack is set to the same 3, whatever MW-01 did
        // to it before.
        Assert.StartsWith("3 3 ", duel.Fight().Numbers());
    }

    /// <summary>Life of both after the combat, 1 and 3 when nothing is paid.</summary>
    [Theory]
    [InlineData("MG-10", 3, 3)]
    [InlineData("MU-10", 3, 3)]
    [InlineData("MY-10", 1, 1)]
    public void An_item_wants_its_price_each_time(string number, int mine, int foes)
    {
        foreach (var paid in new[] { true, false })
        {
            var duel = new Duel(Busyo(), Busyo("GX-02"));
            duel.Me.AddLife(-2);
            // One card of each kind is offered, but the single discarded card shows that only one
            // is the price. With an empty hand the combat runs plainly: 5 - 2 - 2 = 1 against 5 -
            // 2 = 3.
            if (paid) duel.First.Hand.Add([Busyo(), Keiryaku(), Denrei()]);
            duel.Send(duel.First, Denrei(number));
            duel.Fight();
            Assert.Equal(paid ? (mine, foes, 1) : (1, 3, 0), (duel.Me.Life, duel.Foe.Life, duel.First.Deck.Discard.Count));
            // The item returns to the hand at the end of the turn, paid for or not.
            duel.Battle.Effects.TurnEnd();
            Assert.Contains(duel.First.Hand.Cards, card => card.Card.CardNumber == number);
        }
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(0, 0, false, 4)] // No room for it, so chance isn't asked.
    public void A_foe_that_lives_may_change_sides(int chance, int draws, bool joins, int others = 0)
    {
        // Before the last word a combat of so many units needs twice their number less one.
        var order = 2 * (4 + others - 1);
        // The ones feed the draws for the order of units, and the last digit is the one the
        // messenger reads; 0 means that the foe joins. Four units use 2 * 3 = 6 draws, so the
        // decision is the seventh.
        var table = new string('1', order) + chance;
        var duel = new Duel(Busyo(), Busyo("GX-02"), random: Table.Draws(table));
        for (var i = 0; i < others; i++) duel.Add(duel.First, Busyo($"GX-1{i}"), i + 1, 5);
        duel.Send(duel.First, Denrei("MY-09"));
        duel.Fight();
        Assert.Equal((joins ? duel.First : duel.Second, order + draws), (duel.Foe.Player, duel.Battle.Random.Position));
    }
}
