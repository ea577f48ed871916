/*
 * Checks messenger cards played in a combat: their order, their cost, and where they go
 * afterwards. Send chooses cards for a player and returns the refusal for each, or null; Fight
 * then lets them act. Shown tells which cards appeared and in what order, and Numbers what they
 * did to both sides. Items and cards sent back are in the hand only after TurnEnd, so the tests
 * about returning cards call it before they look.
 */
using static Battle.Tests.Cards;
using static Kiban.Config.CharacterType;

namespace Battle.Tests;

public class DenreiTests
{
    [Fact]
    public void Messengers_act_by_their_order_then_the_first_striker_then_from_the_right_of_the_hand()
    {
        var duel = new Duel(Busyo(action: 9), Busyo("GX-02", action: 9));
        duel.Send(duel.First, Denrei("MU-05", order: 2), Denrei("MB-04", order: 2));
        duel.Send(duel.Second, Denrei("MU-04", order: 2), Denrei("MG-08", order: 1));
        // MG-08 has the lowest order and starts. Among those of order 2 the first striker's come
        // before the foe's, and of his two the right one, MB-04, goes first. MG-08 shows itself
        // again at the end.
        Assert.Equal("MG-08 MB-04 MU-05 MU-04 MG-08", duel.Fight().Shown());
        Assert.Equal("4 7 1 - 2 7 5", duel.Numbers());
    }

    [Fact]
    public void A_messenger_is_paid_when_it_acts_and_refused_when_there_is_too_little()
    {
        var duel = new Duel(Busyo(action: 3), Busyo("GX-02"));
        var refusals = duel.Send(duel.First, Denrei("MU-05", cost: 2), Denrei("MB-04", cost: 2), Busyo());
        Assert.Equal("4 1 5 - 2 2 5", duel.Fight().Numbers());
        // Of 3 action the first card takes 2, and the 1 left is too little for the second. The
        // third is no messenger at all.
        Assert.Equal([null, "行動力が不足しています", "伝令カードではありません"], refusals);
        // The cost counts only within the combat: the unit itself still has its 3.
        Assert.Equal(3, duel.Me.Action);
    }

    [Fact]
    public void An_item_comes_back_only_to_a_unit_that_lives()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MU-05"));
        duel.Send(duel.Second, Denrei("MU-05"));
        // With 4 life the foe falls to the first blow, 2 and 2 by the item. Its item goes to the
        // discard pile, while the survivor's stays with it.
        duel.Foe.AddLife(-1);
        duel.Fight();
        Assert.Empty(duel.First.Deck.Discard);
        Assert.Single(duel.Second.Deck.Discard);
        duel.Battle.Effects.TurnEnd();
        // A second TurnEnd must not bring the same item back again.
        duel.Battle.Effects.TurnEnd();
        Assert.Equal(["MU-05"], duel.First.Hand.Cards.Select(card => card.Card.CardNumber));
    }

    [Fact]
    public void A_combat_called_off_still_cleans_up()
    {
        var duel = new Duel(Busyo(type: TEPPOU, action: 9), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MU-05", order: 3), Denrei("MU-09", order: 2), Denrei("MU-04"));
        Assert.Equal("MU-04 MU-09 MU-05", duel.Fight().Shown());
        Assert.Equal("", duel.Attacks());
        // All three cards are used up, even the item of a unit that lives, and the additional
        // attack of MU-04 is gone.
        Assert.Equal((3, 1), (duel.First.Deck.Discard.Count, duel.Me.AttackNumber));
        duel.Send(duel.First, Denrei("MU-04"));
        // Two attacks, not three: nothing is left of the combat that was called off.
        Assert.Equal("me:2 me:2 foe:2", duel.Fight().Attacks());
    }

    [Fact]
    public void A_death_counts_more_than_a_cancellation()
    {
        var duel = new Duel(Busyo("GW-10"), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MU-09"));
        // Me dies before the messengers act, so MU-09 does not appear and the side pays 2 morale.
        duel.Midway(() => duel.Me.AddLife(-9));
        var morale = duel.First.Morale;
        Assert.Equal("GW-10", duel.Fight().Shown());
        Assert.Equal(morale - 2, duel.First.Morale);
    }

    [Theory]
    [InlineData("GU-21")]
    [InlineData("GW-20")]
    [InlineData("GB-11")]
    public void Who_is_barred_from_messengers_learns_by_whom(string number)
    {
        var duel = new Duel(Busyo(), Busyo(number));
        duel.Battle.Effects.InvokeEffect(duel.Foe.CardEffect, Hook.Execution);
        // The side needs a messenger in hand, so that there is something it is barred from.
        duel.First.Hand.Add([Denrei()]);
        duel.Fight();
        // The notice carries the card of the general who bars, so the player can see the reason.
        Assert.Equal(new Notice(duel.First, "伝令カードを使用できません", duel.Foe.Card), duel.Table.Log.Of<Notice>().First(notice => notice.Player == duel.First));
    }

    [Fact]
    public void Cancelled_messengers_cost_nothing_and_leave_play()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MW-04"));
        duel.Send(duel.Second, Denrei("MU-05"));
        Assert.Equal("MW-04", duel.Fight().Shown());
        // MU-05 was stopped before it acted: the foe keeps 2 action and 2 attack, while MW-04 cost
        // its own side 1.
        Assert.Equal("2 1 5 - 2 2 5", duel.Numbers());
        Assert.Empty(duel.Second.Deck.Discard);
    }

    [Fact]
    public void Messengers_sent_back_exist_once_also_when_sent_back_twice()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MG-04", order: 2), Denrei("MG-04", order: 2));
        duel.Send(duel.Second, Denrei("MU-05"), Denrei("MB-04", order: 3));
        duel.Fight();
        duel.Battle.Effects.TurnEnd();
        // Two MG-04 send the same cards back, and each must be in the hand once. The sorting makes
        // the order in the hand irrelevant.
        Assert.Equal(["MU-05", "MB-04"], duel.Second.Hand.Cards.Select(card => card.Card.CardNumber).OrderDescending());
        // The fifth character from the end is the foe's attack, as long as its numbers have one
        // digit. The 4 shows that MU-05 had acted before it was sent back.
        Assert.Equal(4, duel.Numbers()[^5] - '0');
    }

    [Fact]
    public void Own_messengers_come_back_after_the_combat()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Send(duel.First, Denrei("MG-08"), Denrei("MU-05"));
        duel.Fight();
        duel.Battle.Effects.TurnEnd();
        Assert.Equal(2, duel.First.Hand.Count);
        Assert.Empty(duel.First.Deck.Discard);
    }

    [Fact]
    public void Who_brings_no_messenger_back_does_not_show_itself_for_it()
    {
        var duel = new Duel(Busyo("GR-05"), Busyo("GX-02"));
        duel.Second.Hand.Add([Denrei("MG-08")]);
        // MG-08 appears once and not twice as above, since it finds no other messenger to bring
        // back.
        Assert.Equal("GR-05 MG-08", duel.Fight().Shown());
    }

    [Theory]
    [InlineData("GG-36")]
    [InlineData("GG-37")]
    public void Who_falls_beside_the_other_is_not_far_from_it(string number)
    {
        var duel = new Duel(Busyo("GR-05"), Busyo(number));
        // AddLife takes a difference, so this leaves just 1 life whatever the card began with.
        duel.Me.AddLife(1 - duel.Me.Life);
        duel.Second.Hand.Add([Denrei("MB-10")]); // Stolen, it costs the thief's last life.
        Assert.Equal("GR-05 MB-10", duel.Fight().Shown());
    }

    [Theory]
    [InlineData("MY-05", "GX-01")]
    [InlineData("", "GR-05")]
    public void A_stolen_messenger_acts_for_the_thief_and_is_the_thiefs_card(string denrei, string thief)
    {
        var duel = new Duel(Busyo(thief), Busyo("GX-02"));
        if (denrei != "") duel.Send(duel.First, Denrei(denrei));
        // The general in the hand must be passed over: only the messenger can be stolen.
        duel.Second.Hand.Add([Busyo("GX-09"), Denrei("MU-05")]);
        duel.Fight();
        Assert.StartsWith("4 ", duel.Numbers());
        duel.Battle.Effects.TurnEnd();
        // The stolen item returns to the thief's hand. The former owner keeps only the general,
        // and his discard pile stays empty.
        Assert.Contains(duel.First.Hand.Cards, card => card.Card.CardNumber == "MU-05");
        Assert.Single(duel.Second.Hand.Cards);
        Assert.Empty(duel.Second.Deck.Discard);
    }
}
