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
}
