using Model;
using Service;

namespace Screens.Versus;

/// <summary>A battle of an event's story. It opens when the one before it has been won.</summary>
public sealed record StoryBattle(Opponent Opponent, bool IsOpen, bool IsWon)
{
    public string Name => Opponent.Row.scenario_name;
}

/// <summary>The event that runs now: castles as for an invasion, opponents of its own, or the battles of a story.</summary>
public sealed class CampaignModel(IScreen screen) : InvasionModel(screen)
{
    /// <summary>Nothing when no event runs any more.</summary>
    public MgCampaign? Event => Services.MgCampaign.mgCampaign;
    public bool IsStory => Kind == CampaignType.STORY;
    public IReadOnlyList<StoryBattle> Battles { get; private set; } = [];

    private CampaignType? Kind => (CampaignType?)Event?.match_type;

    public int Points => Services.UgCampaign.ugCampaign?.point ?? 0;

    /// <summary>How many points still lack for the next reward; nothing when there is none left.</summary>
    public int? Missing => Services.MgCampaign.mgMission.FirstOrDefault(mission => mission.number > Points)?.number - Points;

    public override async Task Load()
    {
        // Who has left the menu open over the month's end comes to the next event.
        if (await Services.MgCampaign.Get(Event?.id ?? "") is null) await Services.MgCampaign.Get();
        if (Event is not { } campaign)
        {
            Screen.ChangeScene(SceneName.MAIN_MENU);
            return;
        }
        await Services.UgCampaign.Get(campaign.id);
        await Services.MgCampaign.GetMission(campaign.id);
        await base.Load();
        if (!IsStory) return;
        var won = Services.UgCampaign.ugCampaignProgress.Where(battle => battle.win_count > 0).Select(battle => battle.mg_campaign_progress_id).ToHashSet();
        Battles = [.. Opponents.Select((opponent, i) => new StoryBattle(opponent, i == 0 || IsWon(Opponents[i - 1]), IsWon(opponent)))];

        bool IsWon(Opponent opponent) => won.Contains(opponent.Row.mg_campaign_progress_id);
    }

    /// <param name="tell">Tells the story that comes before the battle, by its script.</param>
    public async Task Begin(StoryBattle battle, Func<string, Task> tell)
    {
        if (!battle.IsOpen) await Screen.Refuse("一つ前の戦いに勝つと\n挑めるようになります");
        if (!battle.IsOpen || !TryLeave(needsDeck: true)) return;
        Screen.Sound.PlaySE(Config.SE.OK);
        var script = "";
        var next = await Prepare(async () =>
        {
            var story = battle.Opponent.Row.mg_scenario_id_before;
            if (story != "") script = (await Services.MgScenario.Get(story)).GetScript();
            return await BattleWith(battle.Opponent);
        });
        if (next is null) return;
        if (script != "") await tell(script);
        Screen.Begin(next);
    }

    protected override async Task<IEnumerable<InvasionResult>> Find() => Kind switch
    {
        CampaignType.INVASION => await base.Find(),
        CampaignType.OWN or CampaignType.STORY => await Services.Matching.Campaign(Event!.id),
        var type => throw new WebFailure($"match type error: {type}"),
    };

    protected override Task<MgStage?> StageOf(Opponent opponent) =>
        opponent.Row.mg_stage_id == "" ? base.StageOf(opponent) : Services.MgStage.Get(opponent.Row.mg_stage_id);

    protected override NextBattle BattleWith(Opponent opponent, MgStage stage) => base.BattleWith(opponent, stage) with
    {
        CampaignId = Event!.id, CampaignProgressId = opponent.Row.mg_campaign_progress_id,
        WeatherId = opponent.Row.mg_weather_id, ScenarioId = opponent.Row.mg_scenario_id_after,
    };
}
