namespace Battle.Tests;

public class TacticsTests
{
    private const string Board = """
        . . . . t
        . . a . .
        . . . . .
        . . K . .
        T . . . .
        """;

    [Theory]
    [InlineData(9, 0, true)] // The mover wins and takes the cell.
    [InlineData(0, 9, false)]
    [InlineData(0, 0, null)] // Both live and the mover walks back.
    public async Task Who_runs_into_a_hidden_enemy_fights_for_its_cell(int mine, int theirs, bool? wins)
    {
        var table = new Table(Board, card: Cards.Busyo(type: Kiban.Config.CharacterType.KIHEI));
        var (mover, hidden) = (table[3, 4], table[3, 2]);
        hidden.Flags.Add(UnitFlag.Stealth, "test");
        mover.AddBuffPower(mine - 2, Turns.Forever, null);
        hidden.AddBuffPower(theirs - 2, Turns.Forever, null);
        table.Commander.Moves = (_, cells) => cells[hidden.Pos] ? hidden.Pos : throw new InvalidOperationException("It can be seen.");
        var tactics = new Tactics(table.Battle);
        await tactics.Act(mover);
        Assert.Equal(new(3, 4), mover.Pos);
        var draws = table.Battle.Random.Position;
        await tactics.Fight(mover);
        Assert.Equal(table.Second, table.Battle.Combat.FirstPlayer);
        Assert.Equal(wins == true ? new(3, 2) : new(3, 4), mover.Pos);
        Assert.Equal(wins == true ? mover : hidden, table.Map.GetCharacter(new CellPosition(3, 2)));
        // Two passes of four units in the combat, and one of three after it when somebody fell.
        Assert.Equal(wins == null ? 6 : 8, (table.Battle.Random.Position - draws + BattleRandom.Length) % BattleRandom.Length);
    }

    [Fact]
    public async Task A_unit_that_can_do_nothing_is_not_asked_and_one_that_is_held_may_still_strike()
    {
        var table = new Table(Board);
        var unit = table[3, 4];
        unit.MoveRestriction = unit.AttackRestriction = 1;
        table.Commander.Moves = (_, _) => throw new InvalidOperationException("There is nothing to choose.");
        await new Tactics(table.Battle).Act(unit);

        unit.AttackRestriction = 0;
        table.Map.MoveCharacter(new(3, 2), new(3, 3));
        table.Commander.Moves = (_, cells) => cells.First;
        table.Commander.Attacks = (_, targets) => targets.First;
        var tactics = new Tactics(table.Battle);
        await tactics.Act(unit);
        await tactics.Fight(unit);
        Assert.Equal((new(3, 4), table.First), (unit.Pos, table.Battle.Combat.FirstPlayer));
        Assert.Single(table.Log.Of<CombatStart>());
    }

    [Fact]
    public async Task A_unit_out_of_control_is_led_by_the_computer()
    {
        var computer = new ScriptedCommander { Moves = (_, _) => new(3, 3) };
        var person = new ScriptedCommander { Moves = (_, _) => new(2, 4) };
        var table = new Table(Board, commander: new SelfWilled(person, computer));
        table[3, 4].Flags.SetTurns(UnitFlag.CantControl, 1);
        await new Tactics(table.Battle).Act(table[3, 4]);
        Assert.True(table.Map.HasCharacter(new(3, 3)));
        await new Tactics(table.Battle).Act(table[1, 5]);
        Assert.True(table.Map.HasCharacter(new(2, 4)));
    }
}
