namespace Battle.Tests;

public class TacticsChoiceTests
{
    private const string Near = """
        . . . . t
        . . a . .
        . . A . .
        . . . . .
        . . . . T
        """;

    private const string Apart = """
        . . . . t
        . . a . .
        . . . . .
        . . A . .
        . . . . T
        """;

    private const string Alone = """
        . . t . .
        . . . . .
        . . . a .
        . . . . .
        T . . . .
        """;

    private const string Outnumbered = """
        t . . . .
        . . . a .
        . . . . .
        . . . . .
        A A . . T
        """;

    private const string Leader = """
        . . . . .
        . . t . .
        . . A . .
        . . . . .
        . . . . T
        """;

    private const string Ahead = """
        . . . . .
        . . t . .
        . . . . .
        . . A . .
        . . . . T
        """;

    private const string Guarded = """
        . . . . .
        . . t . .
        . . . . .
        . . A A .
        . . . . T
        """;

    private const string Beside = """
        . . . a t
        . . . . .
        . . . . .
        . . . . .
        T . . . .
        """;

    /// <summary>The draws are those that the choice takes, 0 for a success.</summary>
    [Theory]
    [InlineData("a kill is sure", 'a', Apart, "weak A", "", "(3, 3) > (3, 4)")]
    [InlineData("and best from the castle", 'a', Near, "weak A castle", "", "(4, 3) > (3, 3)")]
    [InlineData("a fair fight is left to chance", 'a', Apart, "", "0", "(3, 3) > (3, 4)")]
    [InlineData("who can't be hurt is left alone", 'a', Apart, "charmed A", "", "(4, 1) > -")]
    [InlineData("who can't move attacks from where it is", 'a', Near, "weak A held a castle", "", "(3, 2) > (3, 3)")]
    [InlineData("and does nothing else", 'a', Apart, "weak A held a", "", "- > -")]
    [InlineData("alone it goes to the first of its own", 'a', Alone, "", "", "(3, 2) > -")]
    [InlineData("but who harms its own goes away from them", 'a', Beside, "lonely", "", "(3, 1) > -")]
    [InlineData("outnumbered it goes forward", 'a', Outnumbered, "", "10", "(4, 3) > -")]
    [InlineData("a leader doesn't risk its life", 't', Leader, "wounded t", "", "- > -")]
    [InlineData("unless it strikes the other down", 't', Leader, "wounded t weak A", "", "(3, 2) > (3, 3)")]
    [InlineData("and goes ahead for it, too", 't', Ahead, "weak A", "", "(3, 3) > (3, 4)")]
    [InlineData("but not among others", 't', Guarded, "weak A", "", "- > -")]
    [InlineData("and takes no step towards an enemy it sees", 't', Ahead, "", "", "- > -")]
    public void It_attacks_where_it_pays_and_leaves_the_board_as_it_was(string why, char who, string board, string change, string draws, string choice)
    {
        var table = new Table(board, random: Table.Draws(draws));
        Change(table, change.Split(' '));
        var unit = table.Second.CharacterList.Find(unit => unit.IsTaisyo == (who == 't'))!;
        var before = BattleState.Lines(table.Battle).Skip(1).ToList();
        var (pos, enemy, _) = new TacticsChoice(unit, unit.CanMove ? table.Map.GetMovableCell(unit) : BoardGrid.Of(unit.Pos)).Choose();
        Assert.Equal((choice, draws.Length), ($"{Draw(pos)} > {Draw(enemy)}", table.Battle.Random.Position));
        Assert.True(before.SequenceEqual(BattleState.Lines(table.Battle).Skip(1)), why);

        static string Draw(CellPosition cell) => cell.IsOnBoard ? $"{cell}" : "-";
    }

    [Theory]
    [InlineData(Near)]
    [InlineData(Apart)]
    [InlineData(Alone)]
    [InlineData(Outnumbered)]
    public void Both_sides_do_the_same_from_their_own_ends(string board)
    {
        var turned = string.Concat(board.Reverse().Select(sign => char.IsUpper(sign) ? char.ToLower(sign) : char.ToUpper(sign)));
        var (second, first) = (Choose(new Table(board, random: Table.Draws("0000")).Second), Choose(new Table(turned, random: Table.Draws("0000")).First));
        Assert.Equal(second, (first.Pos.Flip(), first.EnemyPos.IsOnBoard ? first.EnemyPos.Flip() : first.EnemyPos));

        static (CellPosition Pos, CellPosition EnemyPos) Choose(BattlePlayer side)
        {
            var unit = side.BusyoList[0];
            var choice = new TacticsChoice(unit, side.Battle.BattleMap.GetMovableCell(unit)).Choose();
            return (choice.Pos, choice.EnemyPos);
        }
    }

    private static void Change(Table table, string[] words)
    {
        var (own, foe) = (table.Second.BusyoList.FirstOrDefault(), table.First.BusyoList.FirstOrDefault());
        if (words.Contains("weak")) foe!.AddLife(-4);
        if (words.Contains("charmed")) Bout.Become(foe!, "GU-28");
        if (words.Contains("lonely")) Bout.Become(own!, "GB-03");
        if (words.Contains("held")) own!.MoveRestriction = 1;
        if (words.Contains("wounded")) table.Second.Taisyo!.AddLife(-7);
        if (words.Contains("castle")) table.Map.GetCell(new(4, 3)).TerrainType = TerrainType.CASTLE;
    }
}
