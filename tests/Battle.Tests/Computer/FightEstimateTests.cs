/*
 * Checks the forecast that FightEstimate makes for an attacker and a defender, without a fight
 * being fought. Each test describes the two units in a Bout, gives one or both a card with a
 * skill, and reads from the estimate the attack, the defence, whether damage is possible or
 * whether the attacker stays out of reach. The order of the arguments matters: the first unit is
 * the one that strikes.
 */
namespace Battle.Tests;

public class FightEstimateTests
{
    /// <summary>
    /// The result is attack/defence of the unit with the card. GR-23 shows a limit: against power 4
    /// its 2 rises to 4, but a power of 5 stays 5. GW-13 shows a condition: its attack is 4 against
    /// a lone foe and 2 against a guarded one.
    /// </summary>
    [Theory]
    [InlineData("GB-23", "N2/5 > N2/5", "2/6")]
    [InlineData("GG-02", "N2/5 > N2/5 castle", "5/6")]
    [InlineData("GG-04", "N3/6 > N2/5", "1/6")]
    [InlineData("GG-04", "N1/6 > N2/5", "0/6")]
    [InlineData("GG-05", "N2/6 > N2/5", "6/6")]
    [InlineData("GG-06", "M2/5 > N2/5", "3/5")]
    [InlineData("GG-17", "N3/5 > N2/5 rare", "1/5")]
    [InlineData("GG-18", "N2/5 > N2/5 tired", "4/5")]
    [InlineData("GG-19", "N2/5 > N2/5 tired", "5/5")]
    [InlineData("GG-21", "N2/5 > N2/5 rain", "4/7")]
    [InlineData("GG-24", "N2/5 > N2/5 helped", "3/6")]
    [InlineData("GG-25", "N2/5 > N2/5", "2/5")]
    [InlineData("GR-13", "N2/5 > A2/5", "4/5")]
    [InlineData("GR-14", "N2/5 > A2/5", "4/5")]
    [InlineData("GR-15", "N2/5 > N2/5", "2/6")]
    [InlineData("GR-18", "N2/5 > T2/5", "4/5")]
    [InlineData("GR-19", "N2/5 > N2/5 helped", "4/6")]
    [InlineData("GR-20", "N2/5 > N2/5 helped", "6/6")]
    [InlineData("GR-22", "N5/5 > N2/5", "2/5")]
    [InlineData("GR-23", "N2/5 > N4/5", "4/5")]
    [InlineData("GR-23", "N5/5 > N4/5", "5/5")]
    [InlineData("GR-24", "N2/5 > K2/5", "4/7")]
    [InlineData("GU-02", "N2/5 > N2/5", "4/5")]
    [InlineData("GU-03", "N2/5 > N2/5", "4/5")]
    [InlineData("GU-06", "N2/5 > N2/5", "2/6")]
    [InlineData("GU-07", "N2/5 > N2/5", "2/6")]
    [InlineData("GU-23", "N2/5 > N2/5 night", "4/7")]
    [InlineData("GW-04", "N2/5 > N2/5 guarded", "4/5")]
    [InlineData("GW-12", "N4/5 > N5/5", "1/5")]
    [InlineData("GW-13", "N2/5 > N2/5", "4/5")]
    [InlineData("GW-13", "N2/5 > N2/5 guarded", "2/5")]
    [InlineData("GW-15", "N2/5 > N2/5 rare", "4/5")]
    [InlineData("GW-16", "N2/5 > N2/5 rare", "5/5")]
    [InlineData("GW-22", "N2/5 > N2/5", "5/5")]
    [InlineData("GW-30", "N2/5 > N3/5", "4/5")]
    [InlineData("GW-35", "N4/5 > N5/5", "2/5")]
    [InlineData("GY-09", "N2/5 > N2/5 full", "4/5")]
    [InlineData("GY-14", "N2/5 > N2/5", "6/5")]
    [InlineData("GY-19", "N2/4 > N2/5", "4/4")]
    [InlineData("GX-01", "K2/5 > Y2/5", "4/5")]
    public void Each_skill_counts_as_the_computer_expects(string card, string line, string numbers)
    {
        var bout = new Bout(line, card);
        var fight = FightEstimate.Of(bout.Me, bout.Foe);
        Assert.Equal(numbers, $"{fight.Attack}/{fight.Defence}");
    }

    [Fact]
    public async Task A_skill_that_is_off_counts_for_nothing()
    {
        var bout = new Bout("N2/5 > N2/5", "GY-14");
        // Must follow the building of the bout, which gives the unit its card. GY-14 counts 6 with
        // its skill on, so the 2 left here is the bare power.
        await bout.Me.SetSkillActive(false);
        Assert.Equal(2, FightEstimate.Of(bout.Me, bout.Foe).Attack);
    }

    /// <summary>
    /// The card belongs to the defender, so the estimate is asked from the foe's side. GX-01 shows
    /// the limits without such a skill: power 0 does no harm, nor does power 1 in a castle.
    /// </summary>
    [Theory]
    [InlineData("GU-28", "T2/5", false)]
    [InlineData("GU-04", "N2/5", false)]
    [InlineData("GU-04", "M2/5", true)]
    [InlineData("GG-23", "S2/5", false)]
    [InlineData("GG-23", "N2/5", true)]
    [InlineData("GR-32", "G2/5", false)]
    [InlineData("GR-32", "N2/5", true)]
    [InlineData("GR-45", "K2/5", false)]
    [InlineData("GR-45", "N2/5", true)]
    [InlineData("GU-22", "N2/5", true)]
    [InlineData("GU-22", "N2/5", false, " night")]
    [InlineData("GX-01", "N0/5", false)]
    [InlineData("GX-01", "N1/5", false, " castle")]
    public void Some_can_only_be_hurt_by_few(string card, string attacker, bool canDamage, string words = "")
    {
        // The extra words carry their own leading space; without it "N2/5" and "night" would
        // become one word that Bout can't read.
        var bout = new Bout($"N2/5 < {attacker}{words}", card);
        Assert.Equal(canDamage, FightEstimate.Of(bout.Foe, bout.Me).CanDamage);
    }

    [Fact]
    public void The_spear_that_pierces_everything_hurts_them_all()
    {
        var bout = new Bout("N2/5 > N2/5", "GR-37");
        // Bout gives a card only to Me, so the foe gets its own here. GU-28 is unhurt even by a
        // leader in the test above.
        Bout.Become(bout.Foe, "GU-28");
        Assert.True(FightEstimate.Of(bout.Me, bout.Foe).CanDamage);
    }

    /// <summary>
    /// Bout leaves a cell free between an archer and its target, but puts any other attacker right
    /// beside the foe. There an archer can't shoot back, which is why A against Y is out of reach
    /// as well.
    /// </summary>
    [Theory]
    [InlineData("Y2/5 > A2/5", true)]
    [InlineData("Y2/5 > Y2/5", false)]
    [InlineData("A2/5 > Y2/5", true)]
    [InlineData("G2/5 > A2/5", false)]
    public void Who_strikes_from_out_of_reach_is_safe(string line, bool isOutSide)
    {
        var bout = new Bout(line);
        Assert.Equal(isOutSide, FightEstimate.Of(bout.Me, bout.Foe).IsOutSide);
    }
}
