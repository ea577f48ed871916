namespace Battle;

/// <summary>
/// One battle: both sides, the board, the order, chance, weather and time. Everything in a battle reaches everything else through it.
/// The board lies as the first side sees it, on both clients of an online battle.
/// </summary>
public sealed class Battle
{
    private readonly BattleAnime _anime;
    private int _uniqueNumber;

    public Battle(BattleSettings settings)
    {
        Settings = settings;
        LocalRandom = settings.LocalRandom;
        Random = settings.Random ?? new BattleRandom(LocalRandom);
        BattleWeather = new(settings.Weather);
        _anime = new(settings.View, Log);
        BattleMap = new(this);
        BattleMap.SetTerrain(settings.Terrain);
        Reservations = new(this);
        BusyoOrder = new(this);
        Effects = new(this);
        Combat = new(this);
        KeiryakuQueue = new(this);
        Outcome = new(this);
        Tutorial = new(this);
        Sides = [new(this, 0, settings.First), new(this, 1, settings.Second)];
        Link = settings.Link(this);
        Player = settings.Second.PlayerType == PlayerType.PLAYER && settings.First.PlayerType != PlayerType.PLAYER ? Sides[1] : Sides[0];
    }

    public BattleSettings Settings { get; }
    public BattleAdjust Adjust => Settings.Adjust;
    public IBattleLink Link { get; }

    /// <summary>Wherever both sides are treated in turn, they are in this order: the host's first, or the local person's when there is no host.</summary>
    public IReadOnlyList<BattlePlayer> Sides { get; }
    /// <summary>The local person's side, and the other. Only what is shown may depend on who is who.</summary>
    public BattlePlayer Player { get; }
    public BattlePlayer Enemy => Player.Foe;

    public BattleMap BattleMap { get; }
    public Reservations Reservations { get; }
    public BusyoOrder BusyoOrder { get; }
    public CardEffectController Effects { get; }
    public Combat Combat { get; }
    public KeiryakuQueue KeiryakuQueue { get; }
    /// <summary>The counters to the stratagem now resolving, the first played first.</summary>
    public List<ReserveCard> HankeiStack { get; } = [];

    public BattleRandom Random { get; }
    public LocalRandom LocalRandom { get; }

    public Outcome Outcome { get; }
    internal TutorialScript Tutorial { get; }

    public BattlePhase CurrentPhase { get; internal set; }
    public int CurrentTurn { get; internal set; } = 1;
    /// <summary>The unit whose turn it is to move and attack.</summary>
    public BattleCharacter? CurrentChara { get; internal set; }

    public BattleWeather BattleWeather { get; }
    public WeatherType CurrentWeather => BattleWeather.Current;
    public bool IsRaining => CurrentWeather is WeatherType.RAINY or WeatherType.THUNDERSTORM;
    public TimeType CurrentTime
    {
        get;
        set
        {
            field = value;
            _ = Show(new TimeWeatherChanged());
        }
    }

    /// <summary>The latest card that holds the time of day, also while its skill is off. It alone has a say.</summary>
    internal string? FixedTimeCard { get; set; }
    /// <summary>The time of day that is held now.</summary>
    public TimeType? FixedTime { get; internal set; }

    /// <summary>Every unit on the board in the order that both clients share.</summary>
    public List<BattleCharacter> GetAllCharacter() => BattleMap.GetAllCharacter();

    /// <summary>Shows something and waits for it where it takes time. When somebody has left the battle, what was going on stops here.</summary>
    public Task Show(BattleEvent shown)
    {
        Outcome.Ended.ThrowIfCancellationRequested();
        return _anime.Show(shown);
    }

    /// <summary>Shows how the battle ends, whatever it was that ended it.</summary>
    internal Task ShowEnd(BattleEvent shown) => _anime.Show(shown);

    /// <summary>Lets effects act at one moment: each works to its end in order, then their pictures play side by side.</summary>
    public Task Together<T>(IReadOnlyList<T> items, Func<T, Task> step) => _anime.Together(items, step);

    /// <summary>Puts a question to a player. What still waits to be shown comes first; the end of the battle ends the waiting.</summary>
    internal async Task<T> Ask<T>(Func<Task<T>> question)
    {
        await _anime.CatchUp();
        return await question().WaitAsync(Outcome.Ended);
    }

    internal async Task Ask(Func<Task> question)
    {
        await _anime.CatchUp();
        await question().WaitAsync(Outcome.Ended);
    }

    /// <summary>Both sides decide at the same time; what they decided is carried out in their order.</summary>
    internal Task<T[]> AskBoth<T>(Func<BattlePlayer, Task<T>> question) => Task.WhenAll(Sides.Select(side => Ask(() => question(side))));

    internal Task AskBoth(Func<BattlePlayer, Task> question) => Task.WhenAll(Sides.Select(side => Ask(() => question(side))));

    /// <summary>What follows wherever units may have died: all hear of it, the dead leave, and the battle may be over.</summary>
    public async Task EffectResult()
    {
        UpdateVision();
        await Effects.DeadOther();
        var dead = GetAllCharacter().FindAll(unit => unit.IsDead);
        if (dead.Count > 0)
        {
            await Together(dead, unit => unit.Dead());
            foreach (var unit in dead) unit.Player.DeadCharacter(unit);
            UpdateVision(); // The dead no longer see for their side.
        }
        BusyoOrder.MoveOrder.RemoveAll(unit => unit.IsGone);
        Outcome.Check();
    }

    /// <summary>Has the local person see what there is to see now.</summary>
    public void UpdateVision()
    {
        if (_anime.IsSilent) return;
        var seen = Player.SeenEnemies() | Player.Cells();
        foreach (var side in Sides)
            foreach (var unit in side.CharacterList) unit.IsVisible = unit.Pos.IsOnBoard && seen[unit.Pos];
        _ = Show(new VisionChanged());
    }

    public void SetWeather(WeatherType type, int turns)
    {
        BattleWeather.Set(type, turns);
        _ = Show(new TimeWeatherChanged());
        UpdateVision();
    }

    public void Log(string line) => Settings.Log(line);

    internal int UniqueNumber() => _uniqueNumber++;
}
