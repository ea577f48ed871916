using static Battle.BattlePhase;

namespace Battle.Tests;

public class FlowTests
{
    private readonly LogView _log = new();
    private readonly ScriptedCommander _first = new() { Taisyo = new(3, 5) };
    private readonly ScriptedCommander _second = new() { Taisyo = new(3, 1) };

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

    private static Outcome Play(Battle battle)
    {
        var playing = new BattleFlow(battle).Play();
        Assert.True(playing.IsCompleted, $"Stands still in {battle.CurrentPhase}.");
        return playing.GetAwaiter().GetResult();
    }

    [Fact]
    public void A_battle_goes_through_its_phases_in_order_until_a_side_has_no_cards_left()
    {
        var battle = Battle();
        Assert.Equal(RESULT_DRAW, Play(battle).Phase);
        BattlePhase[] opening = [INIT_SET_TAISYO, INIT_SET_BUSYO, INIT_DRAW_CARD, INIT_FIGHT_START];
        BattlePhase[] turn =
        [
            TURN_START, TURN_START_BUSYO_SKILL, TURN_START_TERRAIN_EFFECT, DRAW, DISCARD, USE_HAND,
            EXECUTE_HAND, EXECUTE_HAND_RANKUP, JINKEI, EXECUTE_HAND_BUSYO_SKILL, AFTER_EXECUTE_BUSYO_SKILL, EXECUTE_HAND_STRATAGEM,
            BEFORE_TACTICS, ACTION_ORDER, TACTICS, COMBAT, TACTICS, COMBAT, TURN_END_BUSYO_SKILL, ADVANCE_TIME,
        ];
        var phases = _log.Of<PhaseStart>().Select(start => start.Phase).ToList();
        Assert.Equal([.. opening, .. turn, .. turn], phases[..(4 + 2 * turn.Length)]);
        Assert.Equal(END, phases[^1]);
        Assert.Equal(25, battle.CurrentTurn);
    }
}
