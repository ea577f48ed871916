using Kiban;
using Model;

namespace Service.Calls;

/// <summary>Opponents whose decks the computer plays.</summary>
public sealed class Matching(Session session)
{
    private Http Http => session.Services.Http;

    private SaveData SaveData => session.Services.SaveData;

    private NextBattle Fought => session.Handover.Battle;

    public Task<List<InvasionResult>> Invasion(string accountId) => Http.Post<List<InvasionResult>>($"matching/invasion", ("id", accountId));

    public Task<List<InvasionResult>> Campaign(string campaignId) => Http.Get<List<InvasionResult>>($"mg_campaign/invasion/{campaignId}");

    public Task<UgBattleInvasion> InvasionBattleResult(string rootId, string enemyId, Config.BattleResult result) =>
        Report(new() { id = rootId, ug_player_id = enemyId, result = (int)result, deck_number = Fought.Player.DeckNumber });

    public Task<UgBattleInvasion> CampaignBattleResult(string rootId, string enemyId, Config.BattleResult result) => Report(new()
    {
        id = rootId, ug_player_id = enemyId, result = (int)result, deck_number = Fought.Player.DeckNumber,
        mg_campaign_id = Fought.CampaignId, mg_campaign_progress_id = Fought.CampaignProgressId, enemy_deck_number = Fought.Enemy.DeckNumber,
    });

    /// <summary>Tells how the last battle has ended, if the server could not be reached then.</summary>
    public async Task ReportLast()
    {
        var report = await SaveData.ReadOr(Config.RESULT_FILE, new InvasionReport());
        if (report.id != SaveData.Account.ug_root_id) return;
        try
        {
            await Report(report);
        }
        catch (WebFailure failure)
        {
            if (failure.IsRefusal) await Keep(new()); // else the next start tries again
        }
    }

    private async Task<UgBattleInvasion> Report(InvasionReport report)
    {
        await Keep(report);
        await SaveData.UpdateUser(); // what has been booked since the battle began is no gain of this one
        var record = await Send(report);
        await Keep(new());
        return record;
    }

    private Task Keep(InvasionReport report) => SaveData.TrySave(Config.RESULT_FILE, report);

    private Task<UgBattleInvasion> Send(InvasionReport report)
    {
        (string, object)[] form = [("id", report.id), ("ug_player_id", report.ug_player_id), ("result", report.result), ("deck_number", report.deck_number)];
        return report.mg_campaign_id == ""
            ? Http.Post<UgBattleInvasion>($"matching/invasion/result", form)
            : Http.Post<UgBattleInvasion>($"matching/invasion/result_campaign",
            [
                .. form,
                ("mg_campaign_id", report.mg_campaign_id), ("mg_campaign_progress_id", report.mg_campaign_progress_id), ("enemy_deck_number", report.enemy_deck_number),
            ]);
    }
}
