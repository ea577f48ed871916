using Model;
using Service;

namespace Screens.Versus;

/// <summary>Three castles, one of which the player's deck attacks.</summary>
public class InvasionModel(IScreen screen)
{
    public const int Most = 3;

    private bool _isOver;

    public DeckChoice Decks { get; } = new(screen);
    public IReadOnlyList<Opponent> Opponents { get; private set; } = [];
    public InvasionRecord Record { get; private set; } = new(0, 0, "", 0);

    protected IScreen Screen => screen;
    protected Service.Services Services => screen.Session.Services;

    public virtual async Task Load()
    {
        _ = screen.Sound.PlayBGM("M04");
        await Decks.Load();
        Record = await InvasionRecord.Load(screen.Session);
        Opponents = await Task.WhenAll((await Find()).Select(row => Opponent.Of(Services, row)));
        Decks.IsOpen = true;
    }

    /// <param name="meet">Shows the two who will fight.</param>
    public async Task Attack(Opponent opponent, Func<Contender, Contender, Task> meet)
    {
        if (!TryLeave(needsDeck: true) || await Prepare(() => BattleWith(opponent)) is not { } battle) return;
        var own = new Contender(Services.SaveData.Account.name, Decks.Current!.General, Record.Class > 0 ? Icon.GetInvasionRankBig(Record.Class) : "", $"{Commons.ToCommaNumber(Record.Kokudaka)} 石");
        using var noInput = screen.Lock(); // he is on his way to the battle: no friend calls him away any more
        await meet(opponent.Contender, own);
        screen.Begin(battle);
    }

    public void Leave()
    {
        if (!TryLeave()) return;
        screen.Sound.PlaySE(Config.SE.CANCEL);
        screen.ChangeScene(SceneName.MAIN_MENU);
    }

    /// <summary>Who can be attacked.</summary>
    protected virtual async Task<IEnumerable<InvasionResult>> Find() => (await Services.Matching.Invasion(Services.SaveData.Account.id)).Take(Most);

    protected virtual Task<MgStage?> StageOf(Opponent opponent) => Services.MgStage.GetRandom();

    protected async Task<NextBattle> BattleWith(Opponent opponent) =>
        BattleWith(opponent, await StageOf(opponent) ?? throw new WebFailure("There is no such stage."));

    protected virtual NextBattle BattleWith(Opponent opponent, MgStage stage) =>
        new(BattlePlayerInfo.Of(Services.SaveData.Account, Decks.Current!.Number), new(opponent.Row.ug_root.id, opponent.Name, opponent.DeckNumber), stage) { HasCarelessEnemy = opponent.IsForBeginners };

    /// <summary>Fetches all that is needed on the way, before anything of it is shown. Nothing when that has failed: then the player can choose anew.</summary>
    protected async Task<NextBattle?> Prepare(Func<Task<NextBattle>> fetch)
    {
        NextBattle? battle = null;
        if (!await screen.Online(async () => battle = await fetch())) (_isOver, Decks.IsOpen) = (false, true);
        return battle;
    }

    /// <summary>True for the first step that leads away from here; after it there is no other.</summary>
    protected bool TryLeave(bool needsDeck = false)
    {
        if (_isOver || !Decks.IsOpen) return false;
        if (needsDeck && Decks.Current is null)
        {
            screen.Sound.PlaySE(Config.SE.BEEP);
            return false;
        }
        (_isOver, Decks.IsOpen) = (true, false);
        return true;
    }
}
