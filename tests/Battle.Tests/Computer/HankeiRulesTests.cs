/*
 * Checks the odds that HankeiRules gives a counter as the answer to a stratagem just played. The
 * text of a case says who played it, what it is aimed at and what else holds; the test turns this
 * into a ReserveCard and changes to the table, then asks for the odds of the computer's side.
 * Nothing is drawn or played.
 */
namespace Battle.Tests;

/// <summary>How often the computer answers with each counter: never (0), surely (1), or once in so many times.</summary>
public class HankeiRulesTests
{
    [Theory]
    [InlineData("SB-04", "foe at foe", 1)]
    [InlineData("SB-04", "foe at own", 0)]
    [InlineData("SB-06", "foe", 2)]
    [InlineData("SB-06", "own", 0)]
    [InlineData("SB-08", "foe", 3)]
    [InlineData("SB-08", "foe at veteran", 1)]
    [InlineData("SB-08", "own at veteran", 0)]
    [InlineData("SB-11", "foe at own", 3)]
    [InlineData("SB-11", "foe", 0)]
    [InlineData("SG-04", "foe at foe", 1)]
    [InlineData("SG-04", "own at foe", 0)]
    [InlineData("SG-07", "foe", 2)]
    [InlineData("SG-08", "own", 2)]
    [InlineData("SG-10", "foe at own", 3)]
    [InlineData("SG-10", "foe at own full", 0)]
    [InlineData("SR-01", "foe", 2)]
    [InlineData("SR-01", "own", 0)]
    [InlineData("SR-01", "own answered", 2)]
    [InlineData("SR-04", "own at foe", 1)]
    [InlineData("SR-04", "foe", 0)]
    [InlineData("SR-10", "foe", 3)]
    [InlineData("SU-05", "foe", 2)]
    [InlineData("SU-06", "foe at own", 1)]
    [InlineData("SU-06", "foe", 0)]
    [InlineData("SU-10", "foe", 2)]
    [InlineData("SW-02", "own at own", 2)]
    [InlineData("SW-02", "foe", 0)]
    [InlineData("SW-04", "own answered", 2)]
    [InlineData("SW-15", "own", 3)]
    [InlineData("SY-03", "foe at foe", 1)]
    [InlineData("SY-05", "foe at veteran", 1)]
    [InlineData("SY-05", "foe at own", 0)]
    [InlineData("SY-11", "foe at own", 3)]
    [InlineData("SX-02", "foe at own", 0)]
    public void Each_counter_has_its_moment(string card, string played, int oneIn)
    {
        var table = new Table("""
            t . . . .
            . . a . .
            . . . . .
            . . A . .
            . . . . T
            """);
        // Both words are seen from the computer, the second side: "foe at own" is the opponent's
        // stratagem aimed at the computer's unit.
        var words = played.Split(' ');
        var (side, owner) = (table.Second, words[0] == "own" ? table.Second : table.First);
        var keiryaku = new ReserveCard(owner, Cards.Keiryaku());
        // A target needs three words, so "foe" and "own answered" have none. "veteran" falls to
        // the unit at (3, 2), the computer's own.
        if (words.Length > 2) keiryaku.TargetBusyoList.Add(table[3, words[2] == "foe" ? 4 : 2].CharacterNum);
        if (words.Contains("veteran")) table[3, 2].Card.card_level = 2;
        // The counter on the stack comes from the opponent of whoever played the stratagem. So
        // "own answered" lets the computer defend its own card: SR-01 goes from 0 to 2.
        if (words.Contains("answered")) table.Battle.HankeiStack.Add(new(owner.Foe, Cards.Hankei()));
        if (words.Contains("full")) side.Foe.Hand.Add(Cards.Deck(5));
        Assert.Equal(oneIn, HankeiRules.Odds(Cards.Hankei(card), new(side, keiryaku)));
    }
}
