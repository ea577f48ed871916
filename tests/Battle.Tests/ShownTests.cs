using static Battle.BattlePhase;

namespace Battle.Tests;

/// <summary>What the window is told.</summary>
public class ShownTests
{
    private readonly LogView _log = new();
    private readonly ScriptedCommander _first = new() { Taisyo = new(3, 5) };
    private readonly ScriptedCommander _second = new() { Taisyo = new(3, 1) };

    [Fact]
    public void Who_leaves_in_a_combat_sees_nothing_more_of_it()
    {
        _first.Busyo.Add(new(Cards.Busyo("GX-60"), new(3, 4)));
        _second.Busyo.Add(new(Cards.Busyo("GX-61"), new(3, 2)));
        _first.Moves = (unit, cells) => cells[new(3, 3)] ? new(3, 3) : unit.Pos;
        _first.Attacks = (_, targets) => targets.First;
        Battle battle = null!;
        battle = Battle(new Watcher(_log, shown =>
        {
            if (shown is CombatStart) battle.Outcome.Concede();
        }));
        Play(battle);
        Assert.Equal(["CombatStart", "Result", "PhaseStart"], _log.Shown[^3..].ConvertAll(shown => shown.GetType().Name));
    }

    [Fact]
    public void The_own_leader_appears_before_the_other_side_has_chosen()
    {
        var thinking = new TaskCompletionSource();
        _second.Placing = thinking.Task;
        var battle = Battle(_log);
        var playing = new BattleFlow(battle).Play();
        Assert.Equal(battle.Player.Taisyo, _log.Of<SetAnim>().Single().Unit);
        thinking.SetResult();
        Assert.True(playing.IsCompletedSuccessfully);
        Assert.Equal(battle.Enemy.Taisyo, _log.Of<SetAnim>().ElementAt(1).Unit);
    }

    [Fact]
    public void A_lesson_explains_a_phase_before_its_banner()
    {
        Play(Battle(_log, lesson: 3));
        Assert.Equal("TutorialBattle/tutorial_c3_str02.dds", (_log.Shown[_log.Shown.IndexOf(new PhaseStart(USE_HAND)) - 1] as TutorialPage)?.Picture);
    }

    [Fact]
    public void Only_cards_that_leave_the_draw_pile_cost_morale()
    {
        var duel = new Duel(Cards.Busyo(), Cards.Busyo("GX-02"));
        Play("SR-02", duel.Me.CharacterNum);
        Assert.Empty(duel.Table.Log.Of<MoraleEffect>());
        Play("SR-05");
        Assert.Equal(-2, duel.Table.Log.Of<MoraleEffect>().Single().Value);

        void Play(string number, params int[] targets)
        {
            var played = new ReserveCard(duel.First, Cards.Keiryaku(number));
            played.TargetBusyoList.AddRange(targets);
            duel.Battle.Effects.ExecuteKeiryaku(played);
        }
    }

    [Fact]
    public void The_ground_tells_what_it_gives_and_what_it_takes()
    {
        var table = new Table("""
            t . . . .
            . A K . .
            . . . . .
            . . . . .
            . . . . T
            """, """
            . . . . .
            . v f . .
            . . . . .
            . . . . .
            . . . . .
            """);
        var (villager, burning) = (table[2, 2], table[3, 2]);
        villager.AddLife(-2);
        Assert.True(new Strategy(table.Battle).TerrainEffect().IsCompletedSuccessfully);
        Assert.Equal([new BusyoHealAnim(villager, 1), new BusyoDamageAnim(burning, -2)], table.Log.Of<UnitEvent>());
    }

    [Fact]
    public void Who_loses_his_rank_shows_what_he_loses()
    {
        var duel = new Duel(Cards.Busyo(), Cards.Busyo("GX-02", action: 2, power: 3, life: 5));
        duel.Foe.RankUp(Cards.Busyo("GX-03", action: 3, power: 5, life: 9, level: 2));
        duel.Foe.AddLife(-1);
        var played = new ReserveCard(duel.First, Cards.Keiryaku("SB-01"));
        played.TargetBusyoList.Add(duel.Foe.CharacterNum);
        duel.Battle.Effects.ExecuteKeiryaku(played);
        Assert.Equal(new ParamChangeAnim(duel.Foe, -1, -2, -3), duel.Table.Log.Of<ParamChangeAnim>().Single());
    }

    [Theory]
    [InlineData(9, 29)]
    [InlineData(1, 30)] // The messenger comes back onto the draw pile when she falls.
    public void Messengers_that_come_back_show_in_the_morale(int life, int morale)
    {
        var duel = new Duel(Cards.Busyo("GW-18", life: life), Cards.Busyo("GX-02"));
        duel.Send(duel.First, Cards.Denrei());
        duel.Fight(duel.Foe);
        Assert.Equal(morale, duel.First.Morale);
        Assert.Equal(morale, duel.Table.Log.Of<MoraleEffect>().LastOrDefault(shown => shown.Player == duel.First)?.Morale ?? 29);
    }

    /// <summary>In fog, where each side sees the next cell only.</summary>
    [Theory]
    [InlineData(2, 3, true)]
    [InlineData(2, 1, false)]
    public void A_walk_into_sight_is_seen(int fromX, int toX, bool seen)
    {
        var table = new Table("""
            t . . . .
            . a . . .
            . . A . .
            . . . . .
            . . . . T
            """);
        table.Battle.SetWeather(WeatherType.FOG, 3);
        Assert.Equal(seen, new MoveBusyo(table[fromX, 2], new(toX, 2)).Seen);
    }

    private static void Play(Battle battle) => Assert.True(new BattleFlow(battle).Play().IsCompletedSuccessfully);

    private Battle Battle(IBattleView view, int lesson = 0) => new(new()
    {
        First = new(PlayerType.PLAYER, _first, Cards.Busyo("GX-90"), Cards.Deck()),
        Second = new(PlayerType.NPC, _second, Cards.Busyo("GX-91"), Cards.Deck()),
        LocalRandom = new(1),
        View = view,
        Lesson = lesson,
    });

    private sealed class Watcher(LogView log, Action<BattleEvent> watch) : IBattleView
    {
        public Task Show(BattleEvent shown)
        {
            watch(shown);
            return log.Show(shown);
        }
    }
}
