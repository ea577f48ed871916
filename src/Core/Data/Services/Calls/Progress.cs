using Kiban;
using Model;

namespace Service.Calls;

/// <summary>How far the player's land has grown.</summary>
public sealed class UgAbilityRank(Session session)
{
    public Model.UgAbilityRank? ugAbilityRank { get; private set; }

    public Model.MgAbilityRank? city => CurrentRank(Config.AbilityType.CITY); // its value: per cent off the price of cards
    public Model.MgAbilityRank? cityNext => NextRank(Config.AbilityType.CITY);
    public Model.MgAbilityRank? village => CurrentRank(Config.AbilityType.VILLAGE); // its value: decks the player may use
    public Model.MgAbilityRank? villageNext => NextRank(Config.AbilityType.VILLAGE);
    public Model.MgAbilityRank? castle => CurrentRank(Config.AbilityType.CASTLE); // its rank: the highest formation to use
    public Model.MgAbilityRank? castleNext => NextRank(Config.AbilityType.CASTLE);

    public Model.MgAbilityRank? CurrentRank(Config.AbilityType type) => session.Services.MgAbilityRank.CurrentRank(type, Rank(type));

    public Model.MgAbilityRank? NextRank(Config.AbilityType type) => session.Services.MgAbilityRank.NextRank(type, Rank(type));

    public async Task<Model.UgAbilityRank> Get() =>
        await Analyze(await session.Services.Http.Get<Model.UgAbilityRank>($"ug_ability_rank/get/{session.Services.SaveData.Account.ug_root.id}"));

    public async Task<Model.UgAbilityRank> RankUp(Config.AbilityType type)
    {
        var root = session.Services.SaveData.Account.ug_root_id;
        var grown = await Analyze(await session.Services.Http.Post<Model.UgAbilityRank>($"ug_ability_rank/rank_up/", ("ug_root_id", root), ("type", (int)type)));
        await session.Services.SaveData.UpdateUser();
        return grown;
    }

    private async Task<Model.UgAbilityRank> Analyze(Model.UgAbilityRank ability)
    {
        await session.Services.MgAbilityRank.All();
        ugAbilityRank = ability;
        return city is null || village is null || castle is null ? throw new WebFailure("Analize Ability") : ability;
    }

    private int Rank(Config.AbilityType type)
    {
        var text = type switch
        {
            Config.AbilityType.CITY => ugAbilityRank?.mg_ability_rank_id_01,
            Config.AbilityType.VILLAGE => ugAbilityRank?.mg_ability_rank_id_02,
            Config.AbilityType.CASTLE => ugAbilityRank?.mg_ability_rank_id_03,
            _ => null,
        };
        return int.TryParse(text, out var rank) ? rank : 0;
    }
}

/// <summary>The player's missions.</summary>
public sealed class UgMission(Session session)
{
    private const int LastLesson = 5;

    /// <summary>What the player has done in each category of missions; null until asked for.</summary>
    public List<UgMissionProgress>? progress { get; private set; }

    private Http Http => session.Services.Http;

    private string RootId => session.Services.SaveData.Account.ug_root.id;

    public async Task<List<UgMissionLog>> All()
    {
        var missions = await Http.Get<List<UgMissionLog>>($"ug_mission/all/{RootId}/");
        // The lessons are won on this machine, so it knows first.
        foreach (var log in missions)
            if (log is { status: UgMissionLog.Open, mg_mission: { mission_number: 0, number: >= 1 and <= LastLesson } lesson }
                && session.Services.SaveData.TutorialParam.phase > lesson.number)
                log.status = UgMissionLog.Achieved;
        return missions;
    }

    public async Task<List<UgMissionProgress>> UpdateProgress()
    {
        var now = await Http.Get<List<UgMissionProgress>>($"ug_mission/progress/{RootId}/");
        progress ??= [];
        progress.Clear();
        progress.AddRange(now);
        return progress;
    }

    public async Task<List<UgMissionProgress>> Progress() => progress ?? await UpdateProgress();

    public UgMissionProgress? GetProgressCategory(string categoryId) => progress?.Find(each => each.mg_mission_category_id == categoryId);

    /// <summary>Claims the reward.</summary>
    public Task Complete(string missionId) => Http.Post($"ug_mission/complete/", ("ug_root_id", session.Services.SaveData.Account.ug_root_id), ("id", missionId));
}

/// <summary>Opens packs.</summary>
public sealed class UgPack(Session session)
{
    /// <summary>The cards that were in the pack; they are the player's now.</summary>
    public async Task<List<Model.MgCard>> Purchase(Model.MgPack pack)
    {
        var account = session.Services.SaveData.Account.id;
        var cards = await session.Services.Http.Post<List<Model.UgCard>>($"ug_pack/purchase", ("up_root_id", account), ("mg_pack_id", pack.id));
        cards.ForEach(session.Services.UgCard.Add);
        await session.Services.SaveData.UpdateUser();
        return [.. cards.Select(card => card.mg_card).OfType<Model.MgCard>()];
    }
}

/// <summary>The player's part in an event.</summary>
public sealed class UgCampaign(Session session)
{
    public Model.UgCampaign? ugCampaign { get; private set; }

    /// <summary>Results against each of the event's opponents.</summary>
    public IReadOnlyList<UgCampaignProgress> ugCampaignProgress { get; private set; } = [];

    public async Task<Model.UgCampaign> Get(string campaignId)
    {
        var (http, account) = (session.Services.Http, session.Services.SaveData.Account);
        ugCampaign = await http.PostOrNothing<Model.UgCampaign>($"ug_campaign/get/", ("ug_root_id", account.ug_root_id), ("mg_campaign_id", campaignId));
        var mine = ugCampaign ?? throw new WebFailure("ug_campaign");
        ugCampaignProgress = await http.Get<List<UgCampaignProgress>>($"ug_campaign_progress/get/{account.ug_root.id}/{campaignId}");
        return mine;
    }
}
