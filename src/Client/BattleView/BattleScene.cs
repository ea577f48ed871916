namespace Battle.View;

/// <summary>The battle: made from what the screens before it have left, played to its end, then reported.</summary>
[Scene(SceneName.BATTLE)]
public class BattleScene : Scene
{
    private protected Table Table { get; private set; } = null!;

    public override async Task Load()
    {
        var (person, director) = (new Person(), new Director());
        var settings = await Prepare(person);
        Table = Add(new Table(new(settings with { View = View(director) }), person));
        director.Open(Table);
    }

    public override void Shown() => Start(Play);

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
