namespace Battle.View;

/// <summary>The battle: made from what the screens before it have left, played to its end, then reported.</summary>
[Scene(SceneName.BATTLE)]
public class BattleScene : Screen, IScreen, IKeyTaker
{
    private protected Table Table { get; private set; } = null!;

    public override async Task Load()
    {
        var director = new Director();
        var person = new Person(this, await CastleRank(), Lifetime);
        var settings = await Prepare(person);
        Table = Add(new Table(new(settings with { View = View(director) }), person, Session.StaticVars.BattleMap));
        director.Open(Table);
    }

    public override void Shown()
    {
        base.Shown();
        Table.Refresh();
        Start(Play);
    }

    bool IKeyTaker.TakeKey(Key key) => Table.Haste.Press() || Table.Keys.Take(key);

    /// <summary>Closes with what the person is asked.</summary>
    async Task<bool> IScreen.Ask(string text)
    {
        var question = new Confirm(text);
        using var closed = Table.Person.Question?.Closed.Register(question.Withdraw);
        return await question.Show(this);
    }

    /// <summary>The highest formation that the player may use.</summary>
    protected virtual async Task<int> CastleRank()
    {
        var ranks = Session.Services.UgAbilityRank;
        if (ranks.ugAbilityRank == null) await ranks.Get();
        return ranks.castle?.rank ?? 0;
    }

    protected virtual Task<BattleSettings> Prepare(ICommander person) => new BattlePreparation(Session).Prepare(person);

    protected virtual IBattleView View(IBattleView director) => director;

    /// <summary>Gives the name of the screen that follows.</summary>
    protected virtual Task<string> Report(Outcome outcome) => new BattleReport(Session).Send(outcome);

    private async Task Play()
    {
        var outcome = await new BattleFlow(Table.Battle).Play();
        try
        {
            Scenes.ChangeScene(await Report(outcome));
        }
        catch (Service.WebFailure)
        {
            await Scenes.ShowError(ErrorText.SERVER_CONNECT);
        }
    }
}
