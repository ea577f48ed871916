namespace Server.Missions;

/// <summary>Shows a player's standing in the event that is on.</summary>
internal static class CampaignCalls
{
    public static object? Get(Ask ask)
    {
        var campaign = Current(ask, "mg_campaign_id");
        CampaignBook.Join(ask.Db, ask.Player, campaign, ask.Now);
        ask.Player.Offer(ask.Master.CampaignStages);
        return CampaignBook.Find(ask.Db, ask.Player, campaign);
    }

    public static object Progress(Ask ask) => CampaignBook.Stages(ask.Db, ask.Master, ask.Player, Current(ask, "campaign"));

    private static string Current(Ask ask, string field) =>
        ask.Master.Campaign?.id is { } id && id == ask.Text(field) ? id : throw Refusal.Unknown("campaign");
}
