using Model;

namespace Battle;

public enum WeatherType { SUNNY, CLOUDY, RAINY, THUNDERSTORM, FOG }

public enum TimeType { MORNING, NOON, NIGHT }

/// <summary>A weather that may follow, and its chance in percent when it is tried.</summary>
public readonly record struct WeatherProb(WeatherType WeatherType, int Prob);

/// <summary>With what a battle begins, and what follows each weather.</summary>
public sealed record WeatherTable(WeatherType Initial, IReadOnlyDictionary<WeatherType, IReadOnlyList<WeatherProb>> Next)
{
    public static readonly WeatherTable BuiltIn = new(WeatherType.SUNNY, new Dictionary<WeatherType, IReadOnlyList<WeatherProb>>
    {
        [WeatherType.SUNNY] = [new(WeatherType.SUNNY, 50), new(WeatherType.CLOUDY, 40), new(WeatherType.FOG, 10)],
        [WeatherType.CLOUDY] = [new(WeatherType.SUNNY, 30), new(WeatherType.CLOUDY, 40), new(WeatherType.RAINY, 30)],
        [WeatherType.RAINY] =
            [new(WeatherType.CLOUDY, 45), new(WeatherType.RAINY, 35), new(WeatherType.THUNDERSTORM, 10), new(WeatherType.FOG, 10)],
        [WeatherType.THUNDERSTORM] = [new(WeatherType.RAINY, 70), new(WeatherType.THUNDERSTORM, 30)],
        [WeatherType.FOG] = [new(WeatherType.SUNNY, 40), new(WeatherType.RAINY, 50), new(WeatherType.FOG, 10)],
    });

    public static WeatherTable Of(IReadOnlyCollection<MgWeatherRatio> ratios) => new(
        (WeatherType)(ratios.FirstOrDefault(ratio => ratio.initial == 1)?.type ?? 0),
        ratios.DistinctBy(ratio => ratio.type).ToDictionary(ratio => (WeatherType)ratio.type,
            IReadOnlyList<WeatherProb> (ratio) => [.. ratio.Next().Select(next => new WeatherProb((WeatherType)next.Weather, next.Weight))]));

    /// <summary>The candidates in the order in which they are tried.</summary>
    public IReadOnlyList<WeatherProb> After(WeatherType weather) =>
        Next.TryGetValue(weather, out var candidates) && candidates.Count > 0 ? candidates : BuiltIn.Next[weather];
}

/// <summary>The weather of this turn and of those already settled. One client draws it for both.</summary>
public sealed class BattleWeather(WeatherTable table)
{
    /// <summary>Never empty; the present weather is its head.</summary>
    public List<WeatherType> Queue { get; } = [table.Initial];

    public WeatherType Current => Queue[0];
    public WeatherType Previous { get; private set; } = WeatherType.SUNNY;

    /// <summary>Holds a weather for this turn and the next ones.</summary>
    public void Set(WeatherType type, int turns)
    {
        if (turns < 1) return;
        Replace([.. Enumerable.Repeat(type, turns)]);
    }

    /// <summary>Takes over what the other client has drawn.</summary>
    public void Replace(IReadOnlyList<WeatherType> queue)
    {
        Previous = Current;
        Queue.Clear();
        Queue.AddRange(queue);
    }

    /// <summary>One turn passes. With <paramref name="alwaysSunny"/> nothing is left to chance.</summary>
    public void ChangeWeather(LocalRandom random, bool alwaysSunny)
    {
        Previous = Current;
        if (Queue.Count == 1) Queue.Add(alwaysSunny ? WeatherType.SUNNY : GetNextWeather(random));
        Queue.RemoveAt(0);
    }

    /// <summary>Each candidate is tried with a draw of its own; if all fail, the likeliest comes.</summary>
    private WeatherType GetNextWeather(LocalRandom random)
    {
        var candidates = table.After(Current);
        foreach (var candidate in candidates)
            if (candidate.Prob >= random.Next(101)) return candidate.WeatherType;
        return candidates.MaxBy(candidate => candidate.Prob).WeatherType;
    }
}
