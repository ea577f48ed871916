namespace Battle.View;

/// <summary>Rain, lightning and fog over the whole board. Shows one weather at a time and changes only when that is another one.</summary>
internal sealed class SkyView : Node
{
    private const int Drops = 26;

    private WeatherType _shown;
    private Node? _weather;

    public SkyView(Vector2 size)
    {
        Size = size;
        Clip = true;
    }

    private Random Random => Stage!.Session.Random;

    public void Show(WeatherType weather)
    {
        if (weather is WeatherType.SUNNY or WeatherType.CLOUDY) weather = WeatherType.SUNNY;
        if (weather == _shown) return;
        _shown = weather;
        if (_weather is { } old) _ = Stage!.Run(() => Leave(old));
        _weather = weather switch
        {
            WeatherType.FOG => Fog(),
            WeatherType.RAINY => Rain("raindrop"),
            WeatherType.THUNDERSTORM => Storm(),
            _ => null,
        };
    }

    private static async Task Leave(Node weather)
    {
        await weather.FadeTo(0, 1);
        weather.Remove();
    }

    private Node Fog()
    {
        var fog = Add(new Node()).Sized(Width, Height).Faded(0);
        for (var i = 0; i < 3; i++)
        {
            var (layer, slow) = (fog.Add(new Sprite($"fog_{i + 1}", 900, 330)).At(-120, 10 + i * 190), 9 + i * 3);
            layer.Alpha = 0.55f;
            // Whole steps: in something so soft nobody sees them, and between two of them the picture rests.
            layer.Swing(layer, slow, t => layer.Position = new(MathF.Round(-200 + 160 * t), layer.Position.Y));
        }
        _ = fog.FadeTo(1, 2);
        return fog;
    }

    private Node Rain(string drop)
    {
        var rain = Add(new Node()).Sized(Width, Height).Faded(0);
        for (var i = 0; i < Drops; i++)
        {
            var sprite = rain.Add(new Sprite(drop)).Faded(0.55f);
            var (speed, fall) = (900 + Random.Next(500), -Random.Next((int)Height));
            sprite.Position = new(Random.Next((int)Width), fall);
            sprite.EachFrame(sprite, seconds =>
            {
                var y = sprite.Position.Y + speed * seconds;
                sprite.Position = y < Height ? new(sprite.Position.X, y) : new(Random.Next((int)Width), -180);
                return true;
            });
        }
        _ = rain.FadeTo(1, 0.5);
        return rain;
    }

    private Node Storm()
    {
        var storm = Rain("raindrop_strong");
        var flash = storm.Add(new Box(Width, Height, new(0xe8, 0xf0, 0xff))).Faded(0);
        _ = Stage!.Run(async () =>
        {
            while (storm.Parent != null)
            {
                await Delay(2 + Random.NextDouble() * 10);
                if (storm.Parent == null) return;
                var bolt = storm.Add(new Sprite("lightning", 130, 460)).At(40 + Random.Next((int)Width - 200), -20);
                flash.Alpha = 0.5f;
                _ = flash.FadeTo(0, 0.5);
                await bolt.FadeTo(0, 0.45);
                bolt.Remove();
            }
        });
        return storm;
    }
}
