using Kiban;
using Model;

namespace Service.Calls;

/// <summary>Opponents whose decks the computer plays.</summary>
public sealed class Matching(Session session)
{
    private Http Http => session.Services.Http;

    private NextBattle Fought => session.Handover.Battle;

    public Task<List<InvasionResult>> Invasion(string accountId) => Http.Post<List<InvasionResult>>($"matching/invasion", ("id", accountId));

    public Task<List<InvasionResult>> Campaign(string campaignId) => Http.Get<List<InvasionResult>>($"mg_campaign/invasion/{campaignId}");

    public Task<UgBattleInvasion> InvasionBattleResult(string rootId, string enemyId, Config.BattleResult result) =>
        Http.Post<UgBattleInvasion>($"matching/invasion/result", Result(rootId, enemyId, result));

    public Task<UgBattleInvasion> CampaignBattleResult(string rootId, string enemyId, Config.BattleResult result) =>
        Http.Post<UgBattleInvasion>($"matching/invasion/result_campaign",
        [
            .. Result(rootId, enemyId, result),
            ("mg_campaign_id", Fought.CampaignId), ("mg_campaign_progress_id", Fought.CampaignProgressId), ("enemy_deck_number", Fought.Enemy.DeckNumber),
        ]);

    private (string, object)[] Result(string rootId, string enemyId, Config.BattleResult result) =>
        [("id", rootId), ("ug_player_id", enemyId), ("result", (int)result), ("deck_number", Fought.Player.DeckNumber)];
}
