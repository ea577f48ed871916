namespace Battle.View;

/// <summary>A scroll with the turn's number before the sun or the moon of its hour, and below it what the weather changes.</summary>
internal sealed class TurnBanner : Node
{
    private const float RollTop = 397, PaperHeight = 225;

    private static readonly Color[] Skies = [new(0xff, 0xc4, 0x94), new(0xff, 0xf0, 0xc0), new(0xea, 0xe2, 0xae)];
    private static readonly string[] Weathers = ["晴", "曇", "雨", "雷雨", "霧"];

    private readonly Sprite _disc, _time, _cloud = new("gold_cloud"), _roller = new("turnstart_makimono02");
    private readonly Node _paper = new() { Clip = true };
    private readonly Ribbon _weather = new(Palette.Ink, 170);

    public TurnBanner(int turn, TimeType time, WeatherType weather)
    {
        Size = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        Add(new Box(Width, Height, new Color(Palette.Ink, time == TimeType.NIGHT ? 150 : 128)));
        _disc = Add(new Sprite("disc") { Color = Skies[(int)time] }).Centre(440, 290);
        _time = _disc.Add(new Sprite($"turnstart_weathertext{(int)time + 1:D2}")).Centre(250, 190);
        Add(_cloud).At(-60, 300);
        Add(_paper).At(Width, RollTop);
        Unroll(turn);
        Add(_roller).Centre(Width + 60, RollTop + PaperHeight / 2).Hidden();
        Add(_weather).Centre(360, 764).Hidden();
        _weather.Add(new Sprite(SkySigns.Weather(time, weather), 130, 130)).Centre(120, 85);
        _weather.Add(new Text(Weathers[(int)weather], 92) { Face = Face.Brush, Fit = 150 }).Centre(262, 85);
        _weather.Add(new Text(Change(weather, time), 32) { Fit = 350 }).At(348, 85, 0, 0.5f);
        if (weather is WeatherType.RAINY or WeatherType.THUNDERSTORM) Rain = Add(new Rain(Size)).Faded(0);
    }

    private Rain? Rain { get; }

    /// <summary>The sky rises, the scroll opens. Ends 0.75 seconds later.</summary>
    public async Task Open()
    {
        Alpha = 0;
        _ = this.FadeTo(1, 0.3);
        _disc.Position += new Vector2(0, 260);
        _ = _disc.MoveTo(440, 290, 0.5);
        _cloud.Position -= new Vector2(360, 0);
        _ = _cloud.MoveTo(-60, 300, 0.7);
        await this.Later(0.25);
        _roller.Visible = true;
        _ = _roller.MoveTo(108, _roller.Position.Y, 0.5);
        await _paper.Animate(nameof(Open), 0.5, t =>
        {
            var left = Width + (108 - Width) * t;
            (_paper.Position, _paper.Size) = (new(left, RollTop), new(Width - left, PaperHeight));
            _paper.Children[0].Position = new(108 - left, 0);
        });
        _roller.Name = "turnstart_makimono01";
    }

    public void TellWeather()
    {
        _weather.Visible = true;
        _ = _weather.Open(0.3);
        _ = Rain?.FadeTo(1, 0.4);
    }

    private static string Change(WeatherType weather, TimeType time)
    {
        var sight = BattlePlayer.Sight(weather, time) is > 1 and var cells ? $"{cells}マス先まで見える" : "見えるのは隣のマスまで";
        return weather is WeatherType.RAINY or WeatherType.THUNDERSTORM ? sight + "\n鉄砲は撃てない" : sight;
    }

    /// <summary>Large the number, and small the word behind it.</summary>
    private void Unroll(int turn)
    {
        var paper = _paper.Add(new Node()).Sized(Width - 108, PaperHeight);
        // Each sheet of 400 lies a little over the one before, or a small window shows a seam.
        for (var x = 0f; x < paper.Width; x += 398) paper.Add(new Sprite("turnstart_paper")).At(x, 0);
        var number = Kanji.Number(Math.Min(turn, 99));
        var (size, word) = number.Length switch { 1 => (176f, 330f), 2 => (146f, 270f), _ => (118f, 210f) };
        var left = (paper.Width - number.Length * size - word) / 2;
        foreach (var (i, sign) in number.Index())
            paper.Add(new Sprite($"turnstart_number{"一二三四五六七八九十".IndexOf(sign) + 1:D2}", size, size)).Centre(left + (i + 0.5f) * size, PaperHeight / 2);
        paper.Add(new Sprite("turnstart_turn", word, word / 3)).Centre(left + number.Length * size + word / 2, PaperHeight / 2 + size * 0.12f);
    }
}
