namespace Battle.View;

/// <summary>A phase begins: its music, and for the larger ones a banner.</summary>
internal sealed class ShowPhase : Show<PhaseStart>
{
    private static readonly Dictionary<string, Color> Inks = new()
    {
        ["赤"] = Ribbon.Red, ["青"] = Ribbon.Blue, ["緑"] = new(0x24, 0x50, 0x34), ["黄"] = new(0xa8, 0x70, 0x14),
    };

    /// <summary>One picture of each sheet that the great moments need: they must not wait for it then.</summary>
    private static readonly string[] Needed =
        ["brush", "disc", "gold_勝", "gold_戦", "turnstart_paper", "combat_field_blue", "strike_blue", "attackKihei", "damage_0", "burst", "combat_text_up_01"];

    protected override Task Play(PhaseStart shown)
    {
        Table.Show();
        if (shown.Phase == BattlePhase.TURN_START)
        {
            Board.SetActing(null);
            Hud.Order.Begin();
        }
        return shown.Phase switch
        {
            BattlePhase.INIT_SET_TAISYO => Prepare(),
            BattlePhase.TURN_START => Turn(),
            BattlePhase.USE_HAND => Banner("戦略"),
            BattlePhase.ACTION_ORDER => Tactics(),
            BattlePhase.END => Darken(),
            _ => Task.CompletedTask,
        };
    }

    private Task Prepare()
    {
        foreach (var name in Needed) Table.Stage!.Pictures[name].Want();
        return Task.CompletedTask;
    }

    private Task Tactics()
    {
        Table.Music.Tactics();
        return Banner("戦闘");
    }

    /// <summary>Scroll, weather, and a look at both: a short one when nothing is new. A press goes on at any time.</summary>
    private async Task Turn()
    {
        if (Battle.CurrentTurn > 1) Table.Music.Strategy();
        var (weather, time) = (Battle.CurrentWeather, Battle.CurrentTime);
        var banner = Overlay.Add(new TurnBanner(Battle.CurrentTurn, time, weather));
        using var pace = Table.Haste.Listen();
        await Task.WhenAny(banner.Open(), pace.Pressed);
        Sound.PlaySE("se_126");
        banner.TellWeather();
        await pace.Wait(0.2);
        var sound = SoundOf(weather, Battle.BattleWeather.Previous, time);
        if (sound != null) Sound.PlaySE(sound);
        await pace.Wait(Table.Haste.IsKnown($"{weather} {time == TimeType.NIGHT}") ? 0.7 : 2.35);
        if (sound != null) Sound.StopSe(sound);
        await banner.Vanish(0.3);
    }

    internal static string? SoundOf(WeatherType weather, WeatherType before, TimeType time) => (weather, before, time) switch
    {
        (WeatherType.RAINY, WeatherType.SUNNY or WeatherType.CLOUDY, _) => "se_012",
        (WeatherType.THUNDERSTORM, WeatherType.THUNDERSTORM, _) => "se_030",
        (WeatherType.THUNDERSTORM, _, _) => "se_015",
        (WeatherType.SUNNY, _, TimeType.MORNING) => "se_016",
        (WeatherType.SUNNY, _, TimeType.NIGHT) => "se_017",
        _ => null,
    };

    /// <summary>In the player's own colour.</summary>
    private async Task Banner(string word)
    {
        var ribbon = Overlay.Add(new Ribbon(Inks.GetValueOrDefault(Battle.Player.TeamColor, new(0x24, 0x1e, 0x28)), 210)).Centre(360, 560);
        var letters = ribbon.Add(new GoldWord(word, 200, 220)).Centre(360, 105);
        _ = ribbon.Open(0.2);
        _ = letters.Slam();
        Sound.PlaySE("se_127");
        await Pause(Table.Haste.IsKnown(word) ? 0.45 : 1);
        _ = ribbon.Vanish(0.2);
    }

    /// <summary>The last picture stays until the player has seen enough.</summary>
    private async Task Darken()
    {
        _ = Hud.Bottom.FadeTo(0, 0.3);
        // Below may lie a broken card, whose name stays to be read.
        Table.Front.Add(new Sprite("message", 270, 64)).Centre(360, 1246);
        var sign = Table.Front.Add(new Text(Table.Stage!.Input.HasKeys ? "ボタンを押して次へ" : "タップして次へ", 28, Palette.PaleGold) { StrokeWidth = 3 }).Centre(360, 1246);
        sign.Blink(0.2f, 1, 1.2);
        await Table.Haste.Pressed();
        var night = Table.Front.Add(new Box(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT, Color.Black)).Faded(0);
        await night.FadeTo(1, 1);
    }
}

/// <summary>The signs of the opening run in from both sides and meet.</summary>
internal sealed class ShowFightStart : Show<FightStart>
{
    protected override async Task Play(FightStart shown)
    {
        await Table.Music.Stop();
        var stage = Overlay.Add(new Node()).Sized(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
        stage.Add(new Box(stage.Width, stage.Height, new Color(Palette.Ink, 128)));
        var band = stage.Add(new Ribbon(Ribbon.Red, 230)).Centre(360, 560);
        _ = band.Open(0.4);
        var signs = "合戦開始".Select((sign, i) => stage.Add(new Sprite($"gold_{sign}")).Centre(i < 2 ? -500 + 170 * i : 880 + 170 * i, 560)).ToArray();
        await Task.WhenAll(signs.Select((sign, i) => sign.MoveTo(105 + 170 * i, 560, 0.4, Eases.Linear)));
        Table.Voices.Herald("kassenkaishi");
        var burst = stage.Add(new Sprite("burst", 900, 900)).Centre(360, 560).Scaled(0.5f);
        _ = burst.ScaleTo(1.08f, 0.2);
        _ = burst.Vanish(0.2);
        foreach (var sign in signs)
        {
            stage.Add(sign);
            sign.Scale = new(1.25f);
            _ = sign.ScaleTo(1, 0.25);
        }
        await Pause(1);
        await stage.Vanish(0.2);
        Table.Music.Strategy();
    }
}
