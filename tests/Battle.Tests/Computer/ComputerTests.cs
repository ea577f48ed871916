/*
 * Checks what Computer decides when it places its leader, discards and plays its hand, and that
 * its deliberation leaves the battle as it was. The small tests set up a board, call one method of
 * Computer and read the result from the returned position, the piles or the reservation marks on
 * the hand's cards. The last test plays whole battles between computers wrapped in Watched, which
 * compares the state of the battle before and after a choice.
 */
namespace Battle.Tests;

public class ComputerTests
{
    /// <summary>
    /// The two strings are the rows nearest the computer's edge, with ~ for water. Row 0 stands for
    /// either row: when both are flooded, only the wet cell is checked.
    /// </summary>
    [Theory]
    [InlineData(". . . . .", ". . . . .", 1, false)]
    [InlineData("~ ~ . ~ ~", ". . . . .", 1, false)]
    [InlineData("~ ~ ~ ~ ~", ". ~ ~ ~ ~", 2, false)]
    [InlineData("~ ~ ~ ~ ~", "~ ~ ~ ~ ~", 0, true)]
    public async Task Its_leader_starts_on_dry_ground_as_far_back_as_it_can(string back, string front, int row, bool isWet)
    {
        var table = new Table($"""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . T
            """, $"""
            {back}
            {front}
            . . . . .
            . . . . .
            . . . . .
            """);
        // One lucky placing would prove little if the choice is random, so it is repeated.
        for (var i = 0; i < 20; i++)
        {
            var (pos, _) = await new Computer().PlaceTaisyo(table.Second, table.Second.HomeRows);
            Assert.True(row == 0 || pos.Y == row, $"{pos}");
            Assert.Equal(isWet, table.Map.GetCell(pos).IsWater);
        }
    }

    [Fact]
    public async Task It_keeps_its_latest_cards()
    {
        var side = new Table("""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . T
            """).Second;
        // Seven cards are two more than stay. The oldest, at the front of the hand, go to the
        // discard pile in their order.
        side.Hand.Add(Cards.Deck(7));
        await new Computer().Discard(side);
        Assert.Equal(["GX-03", "GX-04", "GX-05", "GX-06", "GX-07"], side.Hand.Cards.Select(card => card.Card.CardNumber));
        Assert.Equal(["GX-01", "GX-02"], side.Deck.Discard.Select(card => card.CardNumber));
    }

    [Theory]
    [InlineData("GX-01", "(5, 4) (4, 4)")]
    [InlineData("GY-01", "(4, 4) (3, 5)")] // Dies with whoever stands beside it.
    [InlineData("GB-13", "(5, 4)")] // Dies when there is no card to throw away.
    public async Task It_spares_a_general_with_a_drawback(string general, string places)
    {
        // The general with the drawback is the A at (5, 5). With GY-01 the cell (5, 4) right above
        // it is avoided, and with GB-13 one of the two cards stays in the hand to be thrown away.
        var side = new Table("""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . T A
            """, card: Cards.Busyo(general)).First;
        side.Hand.Add([Cards.Busyo("GX-30"), Cards.Busyo("GX-31")]);
        await new Computer().UseHand(side);
        Assert.Equal(places, string.Join(" ", side.Hand.Cards.Where(card => card.IsUseReserve).Select(card => card.ReservePos)));
    }

    /// <summary>Each of them takes 2 from its leader.</summary>
    [Theory]
    [InlineData(5, "GR-04 GW-58", "GR-04 GW-58")]
    [InlineData(4, "GR-04 GW-58", "GR-04")]
    [InlineData(4, "SW-14 GR-04", "SW-14")]
    [InlineData(4, "GW-58 SW-07", "GW-58")]
    [InlineData(2, "GX-30 GW-61", "GX-30")]
    [InlineData(2, "GX-30 GW-61", "GX-30 GW-61", false)]
    public async Task Its_leader_outlives_all_that_it_plays_in_a_turn(int life, string hand, string played, bool isChristian = true)
    {
        // With life 5 two cards cost 4 and leave 1; with life 4 they would leave 0, so only one is
        // played. GX-30 costs nothing, so it is still played at life 2, while GW-61 is held back
        // only if the leader is Christian.
        var side = new Table("""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . T
            """, random: Table.Draws("0000")).First;
        if (isChristian) side.Taisyo!.Flags.Add(UnitFlag.Christian, "test");
        // AddLife takes a difference, so this sets the life to exactly the given number.
        side.Taisyo!.AddLife(life - side.Taisyo.Life);
        // The first letter decides the kind of card: S makes a stratagem, anything else a general.
        side.Hand.Add(hand.Split(' ').Select(number => number[0] == 'S' ? Cards.Keiryaku(number) : Cards.Busyo(number)));
        await new Computer().UseHand(side);
        Assert.Equal(played, string.Join(" ", side.Hand.Cards.Where(card => card.IsUseReserve).Select(card => card.Card.CardNumber)));
    }

    [Fact]
    public void It_plays_whole_battles_and_its_thinking_leaves_no_trace() =>
        Assert.All(Enumerable.Range(0, 50), seed =>
        {
            // Collects what the battle reports while it runs; a single line fails the seed, even
            // if the battle reaches its end.
            var lines = new List<string>();
            var battle = SoakTests.Deal(seed, lines, _ => new Watched(new Computer()));
            // Nothing here waits for a player or a picture, so the task has to be complete as soon
            // as Play returns.
            var playing = new BattleFlow(battle).Play();
            Assert.True(playing.IsCompletedSuccessfully, $"{battle.CurrentPhase} of turn {battle.CurrentTurn}: {playing.Exception}");
            Assert.Empty(lines);
        });

    /// <summary>Nothing but the place in the random table may differ after a choice; marks on cards are no part of the board.</summary>
    private sealed class Watched(ICommander commander) : ICommander
    {
        /// <summary>
        /// Placing the leader and discarding are passed on unwatched; the other choices go through
        /// Watch.
        /// </summary>
        public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => commander.PlaceTaisyo(side, cells);
        public Task Discard(BattlePlayer side) => commander.Discard(side);
        public Task UseHand(BattlePlayer side) => Watch(side, Done(commander.UseHand));
        public Task UseHankei(BattlePlayer side) => Watch(side, Done(commander.UseHankei));
        public Task UseDenrei(BattlePlayer side) => Watch(side, Done(commander.UseDenrei));
        public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => Watch(unit.Player, _ => commander.Move(unit, cells));
        public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => Watch(unit.Player, _ => commander.Attack(unit, targets));

        /// <summary>
        /// Takes the state before and after the choice and hands the choice on unchanged. The side
        /// is needed only to reach its battle.
        /// </summary>
        private static async Task<T> Watch<T>(BattlePlayer side, Func<BattlePlayer, Task<T>> choose)
        {
            var before = Lines();
            var choice = await choose(side);
            Assert.Equal(before, Lines());
            return choice;

            // The formation is a mark, too.
            IEnumerable<string> Lines() => BattleState.Lines(side.Battle).Skip(1).Where(line => !line.Contains("formation")).ToList();
        }

        /// <summary>
        /// Turns a choice without a result into one with a result, so that one Watch serves both
        /// kinds. The true means nothing.
        /// </summary>
        private static Func<BattlePlayer, Task<bool>> Done(Func<BattlePlayer, Task> choose) => async side =>
        {
            await choose(side);
            return true;
        };
    }
}
