/*
 * Checks board rules on a fresh duel per case: how weather and night shorten sight, how water
 * borrows life during a combat, and how a formation recovers discarded cards.
 */
using static Battle.Tests.Cards;

namespace Battle.Tests;

public class BoardRuleTests
{
    [Theory]
    [InlineData(WeatherType.SUNNY, 3, 2)]
    [InlineData(WeatherType.CLOUDY, 3, 2)]
    [InlineData(WeatherType.RAINY, 2, 1)]
    [InlineData(WeatherType.THUNDERSTORM, 1, 1)]
    [InlineData(WeatherType.FOG, 1, 1)]
    public void Weather_and_night_shorten_sight(WeatherType weather, int day, int night)
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.Battle.SetWeather(weather, 1);
        Assert.Equal(day, duel.First.GetVisionRange(duel.Me));
        duel.Battle.CurrentTime = TimeType.NIGHT;
        Assert.Equal(night, duel.First.GetVisionRange(duel.Me));
    }

    /// <summary>Water takes two points of defence, and so of life, for as long as the combat lasts.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 5)]
    [InlineData(3, 6)]
    public void A_combat_gives_back_what_it_borrowed_but_no_more_than_there_was(int healed, int life)
    {
        // The foe has no power, so only water and healing move the life: 9 - 4 = 5, and water
        // leaves 3. Healing 1 makes 4, which is filled up to 5; healing 3 makes 6, already above
        // 5, so nothing is added.
        var duel = new Duel(Busyo(life: 9), Busyo("GX-02", power: 0), new string('~', 25));
        duel.Me.AddLife(-4);
        duel.Midway(() => duel.Me.AddLife(healed)).Fight();
        Assert.Equal(life, duel.Me.Life);
    }

    [Fact]
    public async Task The_formation_of_morale_brings_eight_cards_back()
    {
        var duel = new Duel(Busyo(), Busyo("GX-02"));
        duel.First.Deck.Discard.AddRange(Deck(10));
        duel.First.JinkeiType = JinkeiType.MORALE;
        var before = duel.First.Morale;
        await Jinkei.Use(duel.First);
        // Eight of the ten discarded cards leave the pile, so 2 remain, and morale rises by the
        // same eight.
        Assert.Equal((before + 8, 2), (duel.First.Morale, duel.First.Deck.Discard.Count));
    }
}
