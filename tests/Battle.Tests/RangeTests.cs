namespace Battle.Tests;

public class RangeTests
{
    [Fact]
    public void A_seen_enemy_cuts_off_the_straight_way_behind_it()
    {
        var table = new Table("""
            . . . . t
            . . . . .
            . . . . .
            . . a . .
            T . K . .
            """);
        Table.Same("""
            . . . . .
            . . . . .
            . . . . .
            . . . . .
            . x x x x
            """, table.Map.GetMovableCell(table[3, 5]));
        table[3, 5].Flags.Add(UnitFlag.ThroughEnemy, "test");
        Assert.True(table.Map.GetMovableCell(table[3, 5])[new(3, 3)]);
    }

    [Theory]
    [InlineData(PlayerType.ENEMY, true)]
    [InlineData(PlayerType.NPC, false)]
    public void A_hidden_enemy_neither_shows_nor_blocks_except_the_computer(PlayerType foe, bool passes)
    {
        var table = new Table("""
            . . . . t
            . . . . .
            . . A . k
            . . . . .
            T . . . .
            """, foe: foe);
        table[3, 3].Flags.Add(UnitFlag.Stealth, "test");
        table[5, 3].Flags.Add(UnitFlag.MoveRange, "test");
        Assert.False(table.Second.Sees(table[3, 3]));
        var cells = table.Map.GetMovableCell(table[5, 3]);
        Assert.True(cells[new(3, 3)]);
        Assert.Equal(passes, cells[new(2, 3)]);
        table.Map.MoveCharacter(new(5, 3), new(4, 3));
        Assert.True(table.Second.Sees(table[3, 3]));
        Assert.False(table.Map.GetMovableCell(table[4, 3])[new(3, 3)]);
    }

    [Fact]
    public void A_gunner_hits_the_first_enemy_in_its_line_and_nobody_in_the_rain()
    {
        var table = new Table("""
            . . . . t
            . . . . .
            . . y . .
            . . a . .
            T . G . k
            """);
        Table.Same("""
            . . . . .
            . . . . .
            . . . . .
            . . x . .
            . . . . x
            """, table.Map.GetAttackTargets(table[3, 5]));
        table.Battle.SetWeather(WeatherType.RAINY, 1);
        Assert.True(table.Map.GetAttackTargets(table[3, 5]).IsEmpty);
        table[3, 5].Flags.SetTurns(UnitFlag.IgnoreWeatherAttack, 1);
        Assert.Equal(2, table.Map.GetAttackTargets(table[3, 5]).Count);
    }

    [Fact]
    public void An_unseen_enemy_stops_a_gunners_line()
    {
        var table = new Table("""
            . . . . t
            . . y . .
            . . a . .
            . . . . .
            T . G . .
            """);
        table[3, 3].Flags.Add(UnitFlag.Stealth, "test");
        table[3, 5].Flags.Add(UnitFlag.AttackRange, "test");
        Assert.True(table.First.Sees(table[3, 2]));
        Assert.True(table.Map.GetAttackTargets(table[3, 5]).IsEmpty);
    }

    [Fact]
    public void A_bowman_strikes_from_afar_only_and_some_can_not_be_struck()
    {
        var table = new Table("""
            . . a . t
            . a a . .
            . . Y . k
            . . . . .
            T . . . .
            """);
        table[5, 3].Flags.Add(UnitFlag.InvalidAttackTarget, "test");
        Table.Same("""
            . . x . .
            . x . . .
            . . . . .
            . . . . .
            . . . . .
            """, table.Map.GetAttackTargets(table[3, 3]));
    }

    [Theory]
    [InlineData(WeatherType.SUNNY, TimeType.MORNING, 3)]
    [InlineData(WeatherType.RAINY, TimeType.NIGHT, 1)]
    [InlineData(WeatherType.FOG, TimeType.NOON, 1)]
    public void Sight_depends_on_weather_and_time_and_always_reaches_the_next_cells(WeatherType weather, TimeType time, int range)
    {
        var table = new Table("""
            . . . . t
            . . . . .
            . . A . .
            . . . . .
            T . . . N
            """);
        table.Battle.SetWeather(weather, 1);
        table.Battle.CurrentTime = time;
        Assert.Equal(range, table.First.GetVisionRange(table[3, 3]));
        Assert.Equal(3, table.First.GetVisionRange(table[5, 5]));
        table.First.Buffs.Add(SideBuff.Vision, 99, 1);
        Assert.Equal(BoardGrid.All, table.First.Vision());
    }

    [Fact]
    public void The_surroundings_help_in_a_combat()
    {
        var table = new Table("""
            . . . . t
            . . M . .
            . . k A .
            . . A . .
            T . . . .
            """, terrain: """
            . . . . .
            . . . . .
            . . . . .
            . . ~ . .
            . . . . .
            """);
        var (mine, foe) = (table[3, 4], table[3, 3]);
        var correct = table.First.CalcCombatCorrect(mine, foe);
        Assert.Equal((2, 2, 0, -2), (correct.AttackSupport, correct.AttackBusyoType, correct.DefenceFormation, correct.DefenceTerrain));
        mine.Flags.Add(UnitFlag.Suigun, "test");
        mine.Flags.SetTurns(UnitFlag.DisableSupport, 1);
        correct = table.First.CalcCombatCorrect(mine, foe);
        Assert.Equal((2, 0), (correct.AttackTotal, correct.DefenceTotal));
        Assert.Equal(0, table.Second.CalcCombatCorrect(foe, mine).AttackTotal);
    }

    [Fact]
    public void In_a_surprise_both_have_the_ground_and_the_neighbours_of_the_cell_they_fight_for()
    {
        var table = new Table("""
            . . . . t
            . a a . .
            . . . . .
            . . A . .
            T . . . .
            """, terrain: """
            . . . . .
            . . c . .
            . . . . .
            . . ~ . .
            . . . . .
            """);
        var correct = table.First.CalcSurpriseCombatCorrect(table[3, 4], table[3, 2], new(3, 2));
        Assert.Equal((1, 1), (correct.DefenceFormation, correct.DefenceTerrain));
    }

    [Fact]
    public void No_cell_is_in_no_grid_and_changes_none()
    {
        Assert.False(BoardGrid.All[CellPosition.None]);
        Assert.Equal((BoardGrid.Empty, BoardGrid.Empty, BoardGrid.All), (BoardGrid.Of(CellPosition.None), BoardGrid.Empty | CellPosition.None, BoardGrid.All - CellPosition.None));
    }
}
