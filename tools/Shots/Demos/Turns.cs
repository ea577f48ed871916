using Battle;
using Battle.View;
using Engine;

namespace Shots;

/// <summary>The banners of some turns, in every weather.</summary>
[Scene("Turns")]
internal sealed class Turns : Scene
{
    private const float Small = 0.5f;

    private static readonly (int Turn, TimeType Time, WeatherType Weather)[] All =
    [
        (1, TimeType.MORNING, WeatherType.SUNNY), (10, TimeType.NOON, WeatherType.CLOUDY), (15, TimeType.NIGHT, WeatherType.RAINY),
        (20, TimeType.MORNING, WeatherType.THUNDERSTORM), (21, TimeType.NIGHT, WeatherType.FOG), (120, TimeType.NIGHT, WeatherType.SUNNY),
    ];

    public Turns() : base(new(1080, 1280)) { }

    [Demo]
    internal static Task TurnBanners(App app)
    {
        app.Scenes.ChangeScene("Turns");
        return Task.CompletedTask;
    }

    public override void Shown()
    {
        foreach (var (i, (turn, time, weather)) in All.Index())
        {
            var place = Add(new Node { Clip = true, Pivot = default }).Sized(720, 1280).At(i % 3 * 360, i / 3 * 640).Scaled(Small);
            place.Add(new Sprite("table"));
            var banner = place.Add(new TurnBanner(turn, time, weather));
            Start(async () =>
            {
                await banner.Open();
                banner.TellWeather();
            });
        }
    }
}
