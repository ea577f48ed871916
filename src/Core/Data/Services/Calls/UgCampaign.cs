using Kiban;
using Model;

namespace Service.Calls;

/// <summary>The player's part in an event.</summary>
public sealed class UgCampaign(Session session)
{
    public Model.UgCampaign? ugCampaign { get; private set; }

    /// <summary>Results against each of the event's opponents.</summary>
    public IReadOnlyList<UgCampaignProgress> ugCampaignProgress { get; private set; } = [];

    public async Task<Model.UgCampaign> Get(string campaignId)
    {
        var (http, account) = (session.Services.Http, session.Services.SaveData.Account);
        ugCampaign = await http.Post<Model.UgCampaign>($"ug_campaign/get/", ("ug_root_id", account.ug_root_id), ("mg_campaign_id", campaignId));
        ugCampaignProgress = await http.Get<List<UgCampaignProgress>>($"ug_campaign_progress/get/{account.ug_root.id}/{campaignId}");
        return ugCampaign;
    }
}
