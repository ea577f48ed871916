/*
 * Pins down how many random numbers an action takes and what they lead to, because two clients
 * that draw differently from one table drift apart. Side builds a battle whose table comes from a
 * function of the position, starting at 0. Each test acts on that side and checks the cards
 * together with Random.Position, so a change in the order or count of draws fails even when the
 * cards look right.
 */
using Model;

namespace Battle.Tests;

/// <summary>What both clients draw from the shared table: exactly so many numbers, with exactly this outcome.</summary>
public class ChanceTests
{
    private static BattlePlayer Side(Func<int, int> number, int cards = 5)
    {
        var battle = new Battle(new()
        {
            First = new(PlayerType.PLAYER, new ScriptedCommander(), Cards.Busyo("GX-90"), Cards.Deck(cards)),
            Second = new(PlayerType.ENEMY, new ScriptedCommander(), Cards.Busyo("GX-91"), []),
            Random = new([.. Enumerable.Range(0, BattleRandom.Length).Select(number)], 0),
        });
        return battle.Sides[0];
    }

    /// <summary>
    /// The last character names the card, which is enough for piles of fewer than ten.
    /// </summary>
    private static string Names(IEnumerable<MgCard> cards) => string.Concat(cards.Select(card => card.CardNumber[^1]));

    [Fact]
    public void A_shuffle_changes_each_card_with_any_of_the_pile()
    {
        // Card i changes places with the card at the number drawn, reduced to the pile: the 7 for
        // the fourth card means 7 % 5 = 2.
        var side = Side(i => i switch { 0 => 3, 1 => 4, 2 => 0, 3 => 7, _ => 1 });
        side.Deck.Shuffle();
        // 12345 → 42315 → 45312 → 35412 → 35142 → 32145
        Assert.Equal(("32145", 5), (Names(side.Deck.Cards), side.Battle.Random.Position));
    }

    [Fact]
    public void A_search_draws_again_for_a_card_already_found_and_always_shuffles()
    {
        // Cards 1, 3, 4 and 5 match. The first 2 finds card 4, the next 2 hits it again and is
        // drawn anew, and the 0 finds card 1. That makes three draws, and three more shuffle what
        // is left.
        var side = Side(i => i < 2 ? 2 : 0);
        var found = side.Deck.GetCardByCondition(card => card.CardNumber != "GX-02", 2);
        Assert.Equal(("41", 3 + 3), (Names(found), side.Battle.Random.Position));
        Assert.Empty(side.Deck.GetCardByCondition(_ => false, 2));
        Assert.Equal(3 + 3 + 3, side.Battle.Random.Position);
    }

    [Fact]
    public void A_table_of_equal_numbers_does_not_hold_up_a_search() =>
        Assert.Equal("4123", Names(Side(_ => 3).Deck.GetCardByCondition(_ => true, 4)));

    [Fact]
    public async Task Morale_comes_back_by_chance_as_far_as_there_are_cards()
    {
        var side = Side(_ => 0, cards: 3);
        await side.DecreaseMorale(-2);
        Assert.Equal(("12", 1), (Names(side.Deck.Discard), side.Morale));
        await side.RecoverMorale(8);
        // Only two cards can come back, whatever is asked for. The sum reads as one number to pick
        // a card and then one for each card of the pile it joins: 1 + 2, then 1 + 3.
        Assert.Equal((3, 1 + 2 + 1 + 3), (side.Morale, side.Battle.Random.Position));
    }

    [Theory]
    [InlineData(999, 0)]
    [InlineData(1000, 0)]
    [InlineData(1000, 1000)]
    [InlineData(1000, -1)]
    public void A_damaged_table_is_refused(int length, int position)
    {
        var numbers = Enumerable.Repeat(99, length).ToArray();
        // 99 is the highest number allowed, so one 100 spoils a table that is right in length and
        // position. In the other cases the numbers are good and only the length or the position is
        // wrong.
        if (length == 1000 && position == 0) numbers[7] = 100;
        Assert.Throws<ArgumentException>(() => new BattleRandom(numbers, position));
    }
}
