/*
 * Checks the odds that DenreiRules gives a messenger in the midst of a fight, and which messenger
 * Computer then picks from its hand. A Bout builds the two units from a line of text, and Fight
 * starts their combat with a scripted commander on the side of Me. When the combat asks that
 * commander for a messenger, the test's callback gets the side's CardInfoBattle and stores what it
 * finds in a local variable. The assertion comes after the combat has ended.
 */
namespace Battle.Tests;

/// <summary>How often the computer sends each messenger: never (0), surely (1), or once in so many times.</summary>
public class DenreiRulesTests
{
    /// <summary>
    /// Most messengers have a line in which they are sent and one that differs in the point that
    /// matters. MB-02 goes surely when power 9 meets a leader with life 5, but not with power 2.
    /// The odds are compared as a number, so no draw is involved: 2 means every second time.
    /// </summary>
    [Theory]
    [InlineData("MB-01", "M2/5 > N2/5", 1)]
    [InlineData("MB-01", "M2/2 > N2/5", 0)]
    [InlineData("MB-02", "N9/5 > T2/5", 1)]
    [InlineData("MB-02", "N2/5 > T2/5", 0)]
    [InlineData("MB-02", "T9/5 > T2/5", 0)]
    [InlineData("MB-03", "N2/5 > N2/5 castle", 2)]
    [InlineData("MB-03", "N2/5 > N2/5", 0)]
    [InlineData("MB-04", "N2/5 < N2/5", 2)]
    [InlineData("MB-04", "N9/5 < N2/5", 1)]
    [InlineData("MB-04", "N2/5 > N2/5", 0)]
    [InlineData("MB-05", "N2/2 > N2/5", 2)]
    [InlineData("MB-05", "T2/2 > N2/5", 1)]
    [InlineData("MB-05", "N2/5 > N2/5", 0)]
    [InlineData("MB-06", "N2/5 > N2/5 guarded", 2)]
    [InlineData("MB-06", "N2/5 > N2/5", 0)]
    [InlineData("MB-07", "N2/4 > N2/5", 2)]
    [InlineData("MB-07", "N2/5 > N2/5", 0)]
    [InlineData("MB-08", "N2/5 > N2/5", 2)]
    [InlineData("MB-08", "N2/5 > T2/5", 0)]
    [InlineData("MB-09", "N2/5 > N2/5", 2)]
    [InlineData("MB-09", "N2/5 > N2/5 castle", 0)]
    [InlineData("MB-10", "N2/5 < Y2/5", 3)]
    [InlineData("MB-10", "N2/1 < Y2/5", 0)]
    [InlineData("MG-01", "N2/5 > N2/5", 2)]
    [InlineData("MG-01", "N2/2 > N2/5", 0)]
    [InlineData("MG-03", "A2/5 > N2/5", 1)]
    [InlineData("MG-03", "N2/5 > N2/5", 0)]
    [InlineData("MG-05", "N2/5 > N2/5", 1)]
    [InlineData("MG-05", "N2/5 < N2/5", 0)]
    [InlineData("MG-06", "N2/5 > N3/5", 2)]
    [InlineData("MG-06", "N3/5 > N3/5", 0)]
    [InlineData("MG-09", "T2/5 < N9/5", 1)]
    [InlineData("MG-09", "N2/5 > N2/5", 2)]
    [InlineData("MG-10", "N2/5-1 > N2/5", 3)]
    [InlineData("MG-10", "N2/5 > N2/5", 0)]
    [InlineData("MR-01", "N3/2 > N2/5", 1)]
    [InlineData("MR-01", "N3/5 > N2/5", 0)]
    [InlineData("MR-01", "N3/2 > T2/5", 0)]
    [InlineData("MR-03", "N2/5 > N2/5 castle", 2)]
    [InlineData("MR-03", "N2/5 > N2/5", 0)]
    [InlineData("MR-04", "N2/5 > N2/5", 2)]
    [InlineData("MR-04", "T2/5 > N2/5", 0)]
    [InlineData("MR-06", "K2/5 > N2/5", 2)]
    [InlineData("MR-06", "K9/5 > N2/5", 0)]
    [InlineData("MR-08", "N2/5 > N2/5 night", 2)]
    [InlineData("MR-08", "N2/5 > N2/5", 0)]
    [InlineData("MR-09", "N2/5 < G2/5", 2)]
    [InlineData("MR-09", "N2/5 > G2/5", 0)]
    [InlineData("MR-10", "N2/3 < N2/5", 3)]
    [InlineData("MR-10", "N2/2 < N2/5", 0)]
    [InlineData("MU-04", "G2/5 > N2/5", 1)]
    [InlineData("MU-04", "N2/5 > N2/5", 0)]
    [InlineData("MU-05", "N2/5 > N2/4", 1)]
    [InlineData("MU-05", "N2/5 > N2/5", 2)]
    [InlineData("MU-05", "N2/5 > N2/2", 0)]
    [InlineData("MU-06", "N5/5 > N2/5", 1)]
    [InlineData("MU-06", "N2/5 > N2/5", 0)]
    [InlineData("MU-07", "N2/5 > N2/5 veteran", 1)]
    [InlineData("MU-07", "N2/5 > N2/5", 0)]
    [InlineData("MU-09", "N9/5 > N2/5", 0)]
    [InlineData("MU-09", "T2/5 < N9/5", 1)]
    [InlineData("MU-10", "N2/5 > N2/5 full", 3)]
    [InlineData("MU-10", "N2/5 > N2/5", 0)]
    [InlineData("MW-01", "N2/5 > N2/5", 2)]
    [InlineData("MW-01", "T2/5 < N9/5", 1)]
    [InlineData("MW-02", "N2/5 > N2/5 guarded", 2)]
    [InlineData("MW-02", "N9/5 > N2/5 guarded", 0)]
    [InlineData("MW-03", "N2/5-1 > N2/5", 2)]
    [InlineData("MW-03", "N2/5 > N2/5", 0)]
    [InlineData("MW-05", "N2/5 > N2/5", 2)]
    [InlineData("MW-05", "N9/5 > N2/5", 0)]
    [InlineData("MY-01", "N2/5 > N2/5", 2)]
    [InlineData("MY-01", "N2/5 < N2/5", 1)]
    [InlineData("MY-01", "N2/2 > N2/5", 0)]
    [InlineData("MY-02", "N2/5 < N2/5", 2)]
    [InlineData("MY-02", "N2/5 > N2/5", 0)]
    [InlineData("MY-03", "N2/5-1 > N2/5", 2)]
    [InlineData("MY-03", "N2/5 > N2/5", 0)]
    [InlineData("MY-04", "N2/2 < N2/5", 2)]
    [InlineData("MY-04", "N9/2 > N2/5", 0)]
    [InlineData("MY-06", "Y2/5 > N2/5", 2)]
    [InlineData("MY-06", "N2/5 > N2/5", 0)]
    [InlineData("MY-07", "N2/5-1 > N2/5", 2)]
    [InlineData("MY-07", "N2/5 > N2/5", 0)]
    [InlineData("MY-10", "N2/5 > N2/5", 0)]
    [InlineData("MX-01", "N2/5 > N2/5", 2)]
    public void Each_messenger_has_its_moment(string card, string line, int oneIn)
    {
        // No rule answers -1, so the test also fails if the combat never asks for a messenger.
        // Starting from 0 would look like "never".
        var odds = -1;
        // The card is made twice: one copy is judged, the other lies in the hand while the combat
        // runs.
        Fight(new(line), side => odds = DenreiRules.Odds(Cards.Denrei(card), new(side)), Cards.Denrei(card));
        Assert.Equal(oneIn, odds);
    }

    [Fact]
    public async Task It_sends_what_its_unit_can_pay_and_of_equal_ones_the_first()
    {
        // Power 9 makes MU-06 a sure choice, while MU-04 has no use for an N. The first MU-06 is
        // too dear with its 3, and of the two equal ones with 1 the earlier is taken.
        var bout = new Bout("N9/5 > N2/5");
        var sent = "";
        Fight(bout, side =>
        {
            // The callback is no async method, so the choice has to be finished here, before the
            // marks are read.
            new Computer().UseDenrei(side.Player).GetAwaiter().GetResult();
            // Read inside the callback, since Fight empties the hand right after it.
            sent = string.Join(" ", side.Player.Hand.Cards.Select(card => card.IsUseReserve ? "x" : "."));
        }, Cards.Denrei("MU-06", 3), Cards.Denrei("MU-06", 1), Cards.Denrei("MU-06", 1), Cards.Denrei("MU-04", 1));
        Assert.Equal(". x . .", sent);
    }

    /// <summary>
    /// Runs one combat and calls midway at the moment when the side of Me may send a messenger. It
    /// is that side which is asked, whether it attacks or is attacked.
    /// </summary>
    private static void Fight(Bout bout, Action<CardInfoBattle> midway, params Model.MgCard[] hand)
    {
        var side = bout.Me.Player;
        // The cards must be in the hand before the combat starts, as the commander is asked during
        // it.
        side.Hand.Add(hand);
        ((ScriptedCommander)side.Commander).Denrei = _ =>
        {
            midway(bout.Battle.Combat.GetCardInfo(side));
            // Takes the cards away again, so that a messenger marked by midway is not played and
            // the combat goes on without it.
            side.Hand.Clear();
        };
        // BattleStart takes the attacker first. With "<" in the line that is the foe, so the two
        // change places.
        var (first, second) = bout.IsAttacker ? (bout.Me, bout.Foe) : (bout.Foe, bout.Me);
        bout.Battle.Combat.BattleStart(CombatType.NORMAL, first, second).GetAwaiter().GetResult();
    }
}
