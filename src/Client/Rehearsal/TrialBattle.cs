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

    /// <summary>Takes a second of one processor; nothing is shared with the game that goes on meanwhile.</summary>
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
        Task.FromResult(new BattleSettings { First = Side(PlayerType.PLAYER), Second = Side(PlayerType.NPC) });

    protected override Task<string> Report(Outcome outcome) => Task.FromResult("");

    /// <summary>What this battle has shown, the player hasn't seen.</summary>
    protected override void Left() { }

    private async Task Open(Stage stage)
    {
        // For the same reason nothing is read from his files.
        stage.Session.StaticVars.KnownShows.Add("");
        Join(new SceneManager(stage, isPad: false));
        stage.Add(this);
        await Load();
        Shown();
    }

    private static BattleSide Side(PlayerType type) => new(type, new Computer(), General(0), [.. Enumerable.Range(1, Cards).Select(Card)]);

    private static MgCard Card(int number) => (number % 6) switch
    {
        0 => new() { id = $"{number}", card_number = $"{number}", name = "稽古", type = Config.CardType.DENREI, mg_card_orderly1 = new() { action_cost = 1, action_order = 1 } },
        3 => new() { id = $"{number}", card_number = $"{number}", name = "稽古", type = Config.CardType.KEIRYAKU, mg_card_tactics1 = new() { action_order = 1 } },
        _ => General(number),
    };

    private static MgCard General(int number) => new()
    {
        id = $"{number}", card_number = $"{number}", name = "稽古", type = Config.CardType.BUSYO, card_level = 1, mg_card_warload1 = new(),
        warload_type = (Config.CharacterType)(number % 7), warload_action = 1 + number % 4, warload_power = 3 + number % 4, warload_life = 3 + number % 5,
    };
}
