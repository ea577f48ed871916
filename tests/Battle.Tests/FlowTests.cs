using Model;
using static Battle.BattlePhase;

namespace Battle.Tests;

public class FlowTests
{
    private readonly LogView _log = new();
    private readonly ScriptedCommander _first = new() { Taisyo = new(3, 5) };
    private readonly ScriptedCommander _second = new() { Taisyo = new(3, 1) };

    [Fact]
    public void A_battle_goes_through_its_phases_in_order_until_a_side_has_no_cards_left()
    {
        var battle = Play();
        BattlePhase[] opening = [INIT_SET_TAISYO, INIT_SET_BUSYO, INIT_DRAW_CARD, INIT_FIGHT_START];
        BattlePhase[] turn =
        [
            TURN_START, TURN_START_BUSYO_SKILL, TURN_START_TERRAIN_EFFECT, DRAW, DISCARD, USE_HAND,
            EXECUTE_HAND, EXECUTE_HAND_RANKUP, JINKEI, EXECUTE_HAND_BUSYO_SKILL, AFTER_EXECUTE_BUSYO_SKILL, EXECUTE_HAND_STRATAGEM,
            BEFORE_TACTICS, ACTION_ORDER, TACTICS, COMBAT, TACTICS, COMBAT, TURN_END_BUSYO_SKILL, ADVANCE_TIME,
        ];
        Assert.Equal([.. opening, .. turn, .. turn], Phases()[..(4 + 2 * turn.Length)]);
        Assert.Equal((RESULT_DRAW, 25), (battle.Outcome.Phase, battle.CurrentTurn));
        Assert.Equal("引分_士気崩壊", _log.Of<Result>().Single().Banner);
    }

    [Fact]
    public void A_quiet_turn_of_three_units_takes_two_draws_for_each_pass_of_skills()
    {
        var at = new List<int>();
        _first.Busyo.Add(new(Cards.Busyo("GX-60"), new(3, 4)));
        _first.Hand[1] = _first.Hand[2] = side => at.Add(side.Battle.Random.Position);
        Play();
        // After the ranks, after the deployment, after each unit's stay, at the turn's end and at the next one's start.
        Assert.Equal(2 * (1 + 1 + 3 + 1 + 1), (at[1] - at[0] + BattleRandom.Length) % BattleRandom.Length);
    }

    [Theory]
    [InlineData(true, false, RESULT_ENEMY_WIN, "敗北_大将敗走")]
    [InlineData(false, true, RESULT_PLAYER_WIN, "勝利_大将撃破")]
    [InlineData(true, true, RESULT_DRAW, "引分")]
    public void A_fallen_leader_ends_the_battle_at_once(bool first, bool second, BattlePhase result, string banner)
    {
        _first.Hand[2] = side =>
        {
            if (first) side.Taisyo!.AddLife(-99);
            if (second) side.Foe.Taisyo!.AddLife(-99);
        };
        Assert.Equal(result, Play().Outcome.Phase);
        Assert.Equal(banner, _log.Of<Result>().Single().Banner);
        Assert.Equal([EXECUTE_HAND, END], Phases()[^2..]);
    }

    [Fact]
    public void Morale_counts_only_when_the_turn_ends()
    {
        _first.Hand[3] = side => _ = side.Foe.DecreaseMorale(99);
        Assert.Equal(RESULT_PLAYER_WIN, Play().Outcome.Phase);
        Assert.Equal([ADVANCE_TIME, END], Phases()[^2..]);
    }

    [Fact]
    public async Task Giving_up_ends_the_battle_in_the_middle_of_a_choice_and_only_once()
    {
        _first.Thinking = new TaskCompletionSource().Task;
        var battle = Battle();
        var playing = new BattleFlow(battle).Play();
        Assert.Equal((USE_HAND, false), (battle.CurrentPhase, playing.IsCompleted));
        battle.Outcome.Concede();
        battle.Outcome.WinByConcession("too late");
        Assert.Equal((CONCEDE_LOSE, "降参しました"), ((await playing).Phase, battle.Outcome.Text));
    }

    [Fact]
    public void Drawing_fills_the_hand_and_a_full_one_still_gets_a_card()
    {
        var hands = new List<int>();
        for (var turn = 1; turn <= 5; turn++) _first.Hand[turn] = side =>
        {
            hands.Add(side.Hand.Count);
            if (side.Battle.CurrentTurn == 3) side.BanTurnStartDrawTurn = 2;
            if (side.Battle.CurrentTurn == 4) side.Buffs.Add(SideBuff.Draw, -4, 2);
            else if (side.Battle.CurrentTurn > 1) side.Hand.Cards[..3].ForEach(card => card.IsDiscardReserve = true);
        };
        Play();
        Assert.Equal([5, 5, 5, 2, 3], hands);
        Assert.Equal([5, 1, 3, 1], _log.Of<PlayerDraw>().Where(draw => draw.Player.IsLocal).Take(4).Select(draw => draw.Cards.Count));
    }

    [Fact]
    public void Generals_come_and_rise_and_the_formation_works_once()
    {
        _first.Jinkei = JinkeiType.LIFE;
        _first.Hand[1] = side => Reserve(side, Cards.Busyo("GX-60", line: 7), new CellPosition(3, 4));
        _first.Hand[2] = side =>
        {
            Reserve(side, Cards.Busyo("GX-61", level: 2, line: 7, life: 9), new CellPosition(3, 4));
            side.UseJinkei = true;
            side.Taisyo!.AddLife(-5);
        };
        _first.Hand[3] = side =>
        {
            Assert.Equal(("GX-61", 9), (side.BusyoList.Single().CardNumber, side.BusyoList.Single().Life));
            Assert.Equal(side.Taisyo!.MaxLife - 1, side.Taisyo.Life);
            side.UseJinkei = true;
        };
        Play();
        Assert.Single(_log.Of<UseJinkei>());
        Assert.Equal(UseCardEffect.LEVEL_UP, _log.Of<UseCard>().First().Effect);
    }

    [Fact]
    public void The_sides_answer_a_stratagem_in_turn_until_one_has_no_answer()
    {
        var asked = new List<int>();
        _first.Hand[1] = side =>
        {
            Reserve(side, Cards.Keiryaku());
            side.Hand.Add([Cards.Hankei()]);
            side.Foe.Hand.Add([Cards.Hankei(), Cards.Hankei()]);
        };
        _first.Hankei = _second.Hankei = side =>
        {
            asked.Add(side.Index);
            return asked.Count < 3 ? side.Hand.Cards.Find(card => card.Card.IsHankei()) : null;
        };
        var battle = Play();
        Assert.Equal([1, 0, 1], asked);
        Assert.Equal([1, 0], _log.Of<HankeiAnim>().Select(shown => shown.Hankei.Player.Index));
        Assert.Single(battle.Sides[0].Deck.Discard, card => card.CardNumber == "SX-01");
    }

    [Fact]
    public void Who_is_barred_from_counters_is_told_so()
    {
        _first.Hand[1] = side =>
        {
            Reserve(side, Cards.Keiryaku());
            side.Foe.Hand.Add([Cards.Hankei()]);
            side.Foe.BanHankeiTurn = 1;
        };
        Play();
        Assert.Equal("反計できません", _log.Of<Notice>().Single().Text);
    }

    [Fact]
    public void A_stratagem_for_two_units_follows_them_by_number()
    {
        _first.Busyo.Add(new(Cards.Busyo("GX-60"), new(3, 4)));
        _first.Hand[1] = side =>
        {
            side.Hand.Add([Cards.Keiryaku("SW-08")]);
            Assert.False(side.SetReserve(side.Hand.Cards[^1], new CellPosition(3, 4), new CellPosition(3, 4)));
            Assert.True(side.SetReserve(side.Hand.Cards[^1], new CellPosition(3, 5), new CellPosition(3, 4)));
        };
        Play();
        Assert.Equal([0, 2], _log.Of<KeiryakuOffered>().Single().Keiryaku.TargetBusyoList);
    }

    [Fact]
    public void Lessons_show_each_page_once_under_a_sun_that_stands_still()
    {
        var battle = Play(settings => settings with { Lesson = 1 });
        Assert.Equal(["c1_op01", "c1_op02", "c1_str01", "c1_tac01"], _log.Of<TutorialPage>().Select(page => page.Picture[24..^4]));
        Assert.Equal((WeatherType.SUNNY, TimeType.MORNING), (battle.CurrentWeather, battle.CurrentTime));
    }

    [Fact]
    public void A_forced_weather_holds_for_its_turns_and_the_sun_keeper_for_as_long_as_it_lives()
    {
        var weathers = new List<WeatherType>();
        _first.Busyo.Add(new(Cards.Busyo("GU-01"), new(3, 4)));
        _first.Hand[1] = side => side.Battle.SetWeather(WeatherType.FOG, 2);
        for (var turn = 2; turn <= 9; turn++) _first.Hand[turn] = side => weathers.Add(side.Battle.CurrentWeather);
        Play();
        Assert.Equal([WeatherType.FOG, .. Enumerable.Repeat(WeatherType.SUNNY, 7)], weathers);
    }

    private Battle Play(Func<BattleSettings, BattleSettings>? change = null)
    {
        var battle = Battle(change);
        var playing = new BattleFlow(battle).Play();
        Assert.True(playing.IsCompleted, $"Stands still in {battle.CurrentPhase}.");
        playing.GetAwaiter().GetResult();
        return battle;
    }

    private Battle Battle(Func<BattleSettings, BattleSettings>? change = null)
    {
        var settings = new BattleSettings
        {
            First = new(PlayerType.PLAYER, _first, Cards.Busyo("GX-90"), Cards.Deck()),
            Second = new(PlayerType.NPC, _second, Cards.Busyo("GX-91"), Cards.Deck()),
            LocalRandom = new(1),
            View = _log,
        };
        return new(change?.Invoke(settings) ?? settings);
    }

    private List<BattlePhase> Phases() => [.. _log.Of<PhaseStart>().Select(start => start.Phase)];

    private static void Reserve(BattlePlayer side, MgCard card, params CellPosition[] cells)
    {
        side.Hand.Add([card]);
        Assert.True(side.SetReserve(side.Hand.Cards[^1], cells));
    }
}
