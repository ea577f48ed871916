namespace Battle.View;

/// <summary>Weather and time of day.</summary>
internal sealed class SkySigns : Node
{
    private readonly Battle _battle;
    private readonly Sprite _weather = new(58, 58), _time = new(50, 50);

    public SkySigns(Battle battle)
    {
        _battle = battle;
        Size = new(120, 58);
        Add(_weather).Centre(30, 29);
        Add(_time).Centre(90, 29);
    }

    public void Refresh()
    {
        _weather.Name = Weather(_battle.CurrentTime, _battle.CurrentWeather);
        _time.Name = $"battle-part_weather-text{(int)_battle.CurrentTime + 1:D2}";
    }

    public static string Weather(TimeType time, WeatherType weather) => weather switch
    {
        WeatherType.CLOUDY => "battle_part_clouding",
        WeatherType.RAINY => "battle_part_rain",
        WeatherType.THUNDERSTORM => "battle_part_thunder",
        WeatherType.FOG => "battle_part_mist",
        _ => time == TimeType.NIGHT ? "battle_part_sunny night" : "battle_part_sunny",
    };
}
