/*
 * Checks when KeiryakuRules plays a stratagem, which targets it picks and how many random numbers
 * it takes, and how Computer then spends a hand. The cases share one board and ground, changed by
 * a word or two from Change before the rule is asked for the second side. Units are named by the
 * letters of the board, so that expected targets can be looked up in it.
 */
namespace Battle.Tests;

public class KeiryakuRulesTests
{
    /// <summary>The computer's are the small letters. It doesn't see the leader and the horseman.</summary>
    private const string Board = """
        g y t . .
        a k . m n
        . . . . .
        . A . Y .
        K . T . .
        """;

    /// <summary>
    /// Lies cell by cell under the board: w is under both a and A, v under Y and ~ under K.
    /// </summary>
    private const string Ground = """
        . . . . .
        w . . . .
        . . . . .
        . w . v .
        ~ . . . .
        """;

    /// <summary>The draws are those that the rule takes, 0 for a success. Played without a target is "x", not played "-".</summary>
    [Theory]
    [InlineData("SB-01", "", "-")]
    [InlineData("SB-01", "", "Y", "veteran Y")]
    [InlineData("SB-02", "0", "A")]
    [InlineData("SB-02", "00", "Y", "strong Y")]
    [InlineData("SB-02", "11", "-")]
    [InlineData("SB-10", "0", "x")]
    [InlineData("SB-12", "110", "a")]
    [InlineData("SG-06", "0", "t")]
    [InlineData("SG-12", "0", "n")]
    [InlineData("SG-12", "1", "-")]
    [InlineData("SR-02", "10", "Y")]
    [InlineData("SR-03", "", "-")]
    [InlineData("SR-03", "0", "x", "veiled gya")]
    [InlineData("SR-07", "10", "Y")]
    [InlineData("SR-09", "0", "x")]
    [InlineData("SR-11", "0", "x")]
    [InlineData("SR-12", "0", "Y")]
    [InlineData("SU-01", "1110", "(3, 4)")]
    [InlineData("SU-01", "111111111", "-")]
    [InlineData("SU-02", "10", "Y")]
    [InlineData("SU-03", "", "A")]
    [InlineData("SU-03", "", "Y", "banned A")]
    [InlineData("SU-03", "", "Y", "hidden A")]
    [InlineData("SU-03", "", "Y", "veiled A")]
    [InlineData("SU-08", "1", "-")]
    [InlineData("SU-08", "", "x", "rain")]
    [InlineData("SU-11", "110", "a")]
    [InlineData("SU-12", "0", "x")]
    [InlineData("SW-03", "", "-")]
    [InlineData("SW-03", "", "t", "wounded tk")]
    [InlineData("SW-03", "10", "m", "wounded km")]
    [InlineData("SW-08", "", "-")]
    [InlineData("SW-08", "", "t g", "ahead t")]
    [InlineData("SW-09", "", "a")]
    [InlineData("SW-11", "0", "A")]
    [InlineData("SW-14", "0", "x")]
    [InlineData("SW-14", "", "-", "dying t")]
    [InlineData("SY-02", "10", "Y")]
    [InlineData("SY-04", "", "-")]
    [InlineData("SY-04", "0", "x", "wounded t")]
    [InlineData("SY-06", "1", "-")]
    [InlineData("SY-08", "0", "x")]
    [InlineData("SY-09", "", "K")]
    [InlineData("SY-10", "", "-")]
    [InlineData("SY-10", "0", "m", "wounded k")]
    [InlineData("SX-01", "0", "x")]
    public void Each_stratagem_has_its_moment_its_target_and_its_draws(string card, string draws, string targets, string change = "")
    {
        // The draws are fixed in advance. For SU-01 "1110" means three refusals and a success,
        // which picks the empty cell (3, 4); after nine refusals it is not played.
        var table = new Table(Board, Ground, random: Table.Draws(draws));
        Change(table, change);
        var chosen = KeiryakuRules.Targets(Cards.Keiryaku(card), table.Second);
        // Null and an empty list differ: null means that the card is kept, an empty list that it
        // is played without a target.
        Assert.Equal(targets, chosen switch
        {
            null => "-",
            [] => "x",
            _ => string.Join(" ", chosen.Select(Name)),
        });
        // The position starts at 0, so it counts the draws taken. A rule that draws once too often
        // or too seldom fails even with the right target.
        Assert.Equal(draws.Length, table.Battle.Random.Position);

        string Name(CellPosition pos) => table.Map.GetCharacter(pos) is { } unit ? $"{Letter(unit)}" : $"{pos}";
    }

    [Fact]
    public async Task Of_equal_stratagems_it_plays_one_and_generals_come_to_their_leader()
    {
        var table = new Table("""
            t . . . .
            . . . . .
            . . . . .
            . . . . .
            . . . . T
            """, random: Table.Draws("00"));
        var second = Cards.Busyo("GX-51", level: 2, line: 7);
        table.Second.CreateBusyo(Cards.Busyo("GX-50", line: 7), new(4, 1));
        table.Second.Hand.Add([Cards.Keiryaku(), Cards.Busyo("GX-60"), second, Cards.Keiryaku(), Cards.Denrei(), Cards.Busyo("GX-61")]);
        await new Computer().UseHand(table.Second);
        // One of the two equal stratagems is played, and the two other generals take the cells
        // beside the leader at (1, 1). A played stratagem has no place on the board and shows as
        // x.
        Assert.Equal(["x", "(1, 2)", "-", "-", "-", "(2, 1)"],
            table.Second.Hand.Cards.Select(card => !card.IsUseReserve ? "-" : card.ReservePos.IsOnBoard ? $"{card.ReservePos}" : "x"));
    }

    /// <summary>
    /// The type's number is the index into the letters, so their order has to follow the enum's
    /// values. The first side has the capitals.
    /// </summary>
    private static char Letter(BattleCharacter unit) =>
        unit.Player.Index == 0 ? "AKYGSMNT"[(int)unit.CharacterType] : "akygsmnt"[(int)unit.CharacterType];

    private static void Change(Table table, string change)
    {
        var words = change.Split(' ');
        if (words is ["rain"]) table.Battle.SetWeather(WeatherType.RAINY, 9);
        // An empty change splits into one empty word and ends here, as does "rain" once the
        // weather is set.
        if (words is not [var how, var who]) return;
        // Each letter of the second word is a unit, and case counts: "km" means two of the
        // computer's units, "A" one of the opponent's.
        foreach (var unit in table.Battle.GetAllCharacter().Where(unit => who.Contains(Letter(unit))))
        {
            switch (how)
            {
                case "veteran": unit.Card.card_level = 2; break;
                case "strong": unit.AddBuffPower(3, 9, null); break;
                // The flag depends on the owner, so that either way it is the computer's stratagem
                // that can't aim at the unit.
                case "veiled": unit.Flags.Add(unit.Player.Index == 1 ? UnitFlag.NoKeiryakuTargetPlayer : UnitFlag.NoKeiryakuTargetEnemy, ""); break;
                case "hidden": unit.Flags.Add(UnitFlag.Stealth, ""); break;
                case "banned": unit.AddSkillBanList("").GetAwaiter().GetResult(); break;
                // Leaves at most half of a full life: of 5 it takes 3, of 4 it takes 2, since the
                // division drops the remainder.
                case "wounded": unit.AddLife(-(unit.MaxLife + 1) / 2); break;
                // Life 2 is just what SW-14 costs its leader, so playing it would be fatal.
                case "dying": unit.AddLife(2 - unit.Life); break;
                case "ahead": table.Map.MoveCharacter(unit.Pos, new(3, 3)); break;
                default: throw new ArgumentException(how);
            }
        }
    }
}
