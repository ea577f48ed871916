using Battle;
using Battle.View;
using Model;

namespace Rehearsal;

/// <summary>
/// The computer against itself, on a stage that nobody sees. Whatever runs for the first time halts for a moment;
/// after this, most displays of a battle and the computer's plans have had their first time.
/// </summary>
internal sealed class TrialBattle : BattleScene
{
    private const int Cards = 30;
    private static readonly TimeSpan Step = TimeSpan.FromSeconds(0.25), Longest = TimeSpan.FromMinutes(20);

    private bool IsOver => Table?.Battle.CurrentPhase == BattlePhase.END;

    /// <summary>Nothing is shared with the game that goes on meanwhile.</summary>
    /// <exception cref="TimeoutException">The battle doesn't end.</exception>
    public static void Play()
    {
        var clock = new JumpClock();
        using var session = new Session(new MainLoop(clock), new Settings(), "");
        using var fonts = new Fonts();
        using var stop = new CancellationTokenSource();
        var stage = new Stage(session, fonts, new Pictures(session.Loop, ""), new Silence());
        var battle = new TrialBattle();
        session.Loop.Post(_ => _ = stage.Run(stop.Token), null);
        session.Loop.Post(_ => _ = stage.Run(() => battle.Open(stage)), null);
        while (!battle.IsOver && clock.Now < Longest)
        {
            clock.Advance(Step);
            session.Loop.Frame();
        }
        if (!battle.IsOver) throw new TimeoutException("The rehearsed battle doesn't end.");
        stage.Remove(battle);
        stop.Cancel();
        session.Loop.Frame();
    }

    protected override Task<int> CastleRank() => Task.FromResult(1);

    protected override Task<BattleSettings> Prepare(ICommander person) =>
        Task.FromResult(new BattleSettings { First = Side(PlayerType.PLAYER, 0), Second = Side(PlayerType.NPC, Cards) });

    protected override Task<string> Report(Outcome outcome) => Task.FromResult("");

    /// <summary>What this battle has shown, the player hasn't seen.</summary>
    protected override void Left() { }

    private async Task Open(Stage stage)
    {
        // For the same reason nothing is read from his files.
        stage.Session.Handover.KnownShows.Add("");
        Join(new SceneManager(stage, isPad: false));
        stage.Add(this);
        await Load();
        Shown();
    }

    private static BattleSide Side(PlayerType type, int first) =>
        new(type, new Computer(), Card('G', first), [.. Enumerable.Range(first + 1, Cards).Select(index => Card("MGGSGG"[index % 6], index))]);

    /// <summary>Numbers of real cards, so that all kinds of effects are met; the rest of them is made up.</summary>
    private static MgCard Card(char kind, int index)
    {
        var number = $"{kind}{"RUGBY"[index % 5]}-{1 + index / 2:00}";
        MgCard card = new() { id = number, card_number = number, name = number };
        switch (kind)
        {
            case 'M':
                (card.type, card.mg_card_orderly1) = (Config.CardType.DENREI, new() { action_cost = 1, action_order = 1 });
                break;
            case 'S':
                (card.type, card.mg_card_tactics1) = (Config.CardType.KEIRYAKU, new() { action_order = index % 4 / 2 });
                break;
            default:
                (card.type, card.mg_card_warload1, card.card_level, card.warload_type) = (Config.CardType.BUSYO, new(), 1, (Config.CharacterType)(index % 7));
                (card.warload_action, card.warload_power, card.warload_life) = (1 + index % 4, 3 + index % 4, 3 + index % 5);
                break;
        }
        return card;
    }
}
