using Battle;
using Battle.View;

namespace Client.Tests;

/// <summary>What happens in a battle, shown on a table on which nothing else happens.</summary>
public sealed class ShowTests : IDisposable
{
    private readonly Game _game = new();
    private readonly Director _director = new();
    private TestBattle _scene = null!;

    public void Dispose() => _game.Dispose();

    private Battle.Battle Battle => _scene.Battle;
    private BattlePlayer Mine => Battle.Player;
    private BattlePlayer His => Battle.Enemy;

    [Fact]
    public void Every_event_has_a_display()
    {
        var events = typeof(BattleEvent).Assembly.GetTypes().Where(type => type is { IsAbstract: false, IsPublic: true } && type.IsAssignableTo(typeof(BattleEvent)));
        Assert.Empty(events.Except(_director.Shown).Select(type => type.Name));
    }

    [Theory]
    [InlineData("opening", 1.6)]
    [InlineData("turn", 3.6)]
    [InlineData("skill", 4.7)]
    [InlineData("rank", 2.9)]
    [InlineData("stratagem", 4.7)]
    [InlineData("counter", 3.85)]
    public void A_display_takes_its_time(string name, double seconds) => Play(async () =>
    {
        Assert.Equal(seconds, await Time(Moment(name)), 0.1);
    });

    [Theory]
    [InlineData("skill", 0.3, 4.7)]
    [InlineData("skill", 0.8, 1.1)]
    [InlineData("stratagem", 2, 2.3)]
    [InlineData("turn", 0.5, 0.8)]
    [InlineData("turn", 1.6, 1.9)]
    public void A_press_hastens_what_has_landed(string name, double press, double seconds) => Play(async () =>
    {
        var time = Time(Moment(name));
        await _game.Loop.Delay(press);
        _scene.Table.Haste.Press();
        Assert.Equal(seconds, await time, 0.1);
    });

    [Theory]
    [InlineData("turn", 2)]
    [InlineData("skill", 1.6)]
    [InlineData("stratagem", 1.6)]
    [InlineData("counter", 2.15)]
    public void What_is_known_is_told_briefly(string name, double seconds) => Play(async () =>
    {
        await Time(Moment(name));
        Assert.Equal(seconds, await Time(Moment(name)), 0.15);
    });

    [Fact]
    public void What_happens_on_the_board_is_seen_during_a_combat_too() => Play(async () =>
    {
        var table = _scene.Table;
        table.Middle.Add(new CombatPanel(Mine.TaisyoCard, His.TaisyoCard, isMineFirst: true));
        table.Curtain.Fall();
        Assert.False(table.Board.Visible);
        var shown = Time(new MoraleEffect(Mine, -1));
        await _game.Loop.Delay(0.5);
        Assert.Equal((true, 0), (table.Board.Visible, table.Middle.Alpha));
        await shown;
        await _game.Loop.Delay(0.5);
        Assert.Equal((false, 1), (table.Board.Visible, table.Middle.Alpha));
    });

    [Fact]
    public void Of_two_copies_only_the_thrown_one_burns() => Play(async () =>
    {
        var (hand, cards) = (_scene.Table.Hud.Hand, Mine.Hand.Cards);
        Mine.Hand.Add([Mine.TaisyoCard, Mine.TaisyoCard]);
        hand.Refresh(isSunk: false);
        await Time(new DiscardEffect(Mine, [cards[1]]));
        Assert.Equal([1, 0], cards.Select(card => hand.View(card)!.Alpha));
    });

    [Fact]
    public void A_double_tap_turns_one_page_of_a_lesson() => Play(async () =>
    {
        using var pages = new Bundles(("tutorialbattle", [("page.png", Bundles.Png)]));
        _game.Stage.Textures.Bundles = pages;
        var turned = 0;
        _ = Read();
        await _game.Loop.Delay(2);
        foreach (var expected in new[] { 1, 2 })
        {
            for (var tap = 0; tap < 2; tap++)
            {
                _scene.Table.Haste.Press();
                await _game.Loop.Delay(0.4);
            }
            Assert.Equal(expected, turned);
            await _game.Loop.Delay(2);
        }

        async Task Read()
        {
            for (; turned < 3; turned++) await _director.Show(new TutorialPage("page.png"));
        }
    });

    [Theory]
    [InlineData(WeatherType.RAINY, WeatherType.CLOUDY, TimeType.NOON, "se_012")]
    [InlineData(WeatherType.RAINY, WeatherType.FOG, TimeType.NOON, null)]
    [InlineData(WeatherType.THUNDERSTORM, WeatherType.THUNDERSTORM, TimeType.NOON, "se_030")]
    [InlineData(WeatherType.THUNDERSTORM, WeatherType.RAINY, TimeType.NIGHT, "se_015")]
    [InlineData(WeatherType.SUNNY, WeatherType.FOG, TimeType.MORNING, "se_016")]
    [InlineData(WeatherType.SUNNY, WeatherType.SUNNY, TimeType.NIGHT, "se_017")]
    [InlineData(WeatherType.SUNNY, WeatherType.SUNNY, TimeType.NOON, null)]
    public void The_sky_is_heard_when_a_turn_begins(WeatherType weather, WeatherType before, TimeType time, string? cue) =>
        Assert.Equal(cue, ShowPhase.SoundOf(weather, before, time));

    [Theory]
    [InlineData(false, true, true, true, true, "M22")]
    [InlineData(true, true, true, true, true, "M23")]
    [InlineData(true, true, false, true, true, "M22")]
    [InlineData(true, true, false, true, false, "M23")]
    [InlineData(true, false, false, true, true, "M23")]
    [InlineData(true, false, true, false, true, "M21")]
    [InlineData(false, false, true, true, true, "M21")]
    [InlineData(false, false, true, false, true, "M23")]
    public void The_music_knows_how_a_combat_will_end(bool isMineFirst, bool isDanger, bool isDeadly, bool canStrike, bool canBeStruck, string cue) =>
        Assert.Equal(cue, Music.OfFight(isMineFirst, isDanger, isDeadly, canStrike, canBeStruck));

    [Fact]
    public void A_card_that_is_played_is_heard() => Play(async () =>
    {
        await Time(Moment("skill"));
        await Time(Moment("stratagem"));
        Assert.Equal(["se_214", "se_215"], _game.Sound.Heard);
    });

    [Fact]
    public void Of_several_who_come_together_one_is_heard_to_his_end() => Play(async () =>
    {
        var crowd = new Crowd(_game.Loop);
        var voices = new Voices(crowd, new(1));
        var unit = new BattleCharacter(Battle, Mine, Mine.TaisyoCard, false);
        voices.Enter(unit);
        voices.Enter(unit);
        Assert.Equal(1, crowd.Voices);
        await _game.Loop.Delay(2);
        voices.Enter(unit);
        Assert.Equal(2, crowd.Voices);
    });

    /// <summary>Each voice takes a second.</summary>
    private sealed class Crowd(MainLoop loop) : Rehearsal.Silence
    {
        public int Voices { get; private set; }

        public override Task PlayVoice(string cue, string sheet = "")
        {
            Voices++;
            return loop.Delay(1);
        }
    }

    private BattleEvent Moment(string name) => name switch
    {
        "opening" => new FightStart(),
        "turn" => new PhaseStart(BattlePhase.TURN_START),
        "skill" => new UseCard(Mine.TaisyoCard, Mine, UseCardEffect.SKILL),
        "rank" => new UseCard(Mine.TaisyoCard, His, UseCardEffect.LEVEL_UP),
        "stratagem" => new KeiryakuOffered(new(His, Mine.TaisyoCard)),
        _ => new HankeiAnim(new(Mine, Mine.TaisyoCard)),
    };

    private async Task<double> Time(BattleEvent shown)
    {
        var start = _game.Loop.Now;
        await _director.Show(shown);
        return (_game.Loop.Now - start).TotalSeconds;
    }

    private void Play(Func<Task> test) => _game.Play(async () =>
    {
        _scene = new(1);
        _scene.Join(_game.Scenes);
        _game.Stage.Add(_scene);
        await _scene.Load();
        _director.Open(_scene.Table);
        await test();
    });
}
