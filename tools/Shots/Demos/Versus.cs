using Kiban;
using Model;

namespace Shots;

/// <summary>Opponents of this machine's real server, and results that it books. The variable RESULT names the outcome: WIN, LOSE or DRAW.</summary>
internal static class Versus
{
    private static Config.BattleResult Wish => Enum.Parse<Config.BattleResult>(Environment.GetEnvironmentVariable("RESULT") ?? "WIN", ignoreCase: true);

    [Demo]
    internal static Task Invasion(App app) => Player.Enter(app, SceneName.INVASION);

    /// <summary>Run twice, with two profiles, they find each other.</summary>
    [Demo]
    internal static Task Matching(App app) => Player.Enter(app, SceneName.MATCHING);

    [Demo]
    internal static Task Event(App app) => Player.Enter(app, SceneName.CAMPAIGN, prepare: session => session.Services.MgCampaign.Get());

    [Demo]
    internal static Task InvasionResult(App app) => Player.Enter(app, SceneName.BATTLE_RESULT, prepare: async session =>
    {
        var (services, handover) = (session.Services, session.Handover);
        var opponent = (await services.Matching.Invasion(services.SaveData.Account.id))[0];
        handover.Battle = new(BattlePlayerInfo.Of(services.SaveData.Account), new(opponent.ug_root.id));
        await End(session, Wish);
    });

    /// <summary>The first battle of the event, with what follows it.</summary>
    [Demo]
    internal static Task EventResult(App app) => Player.Enter(app, SceneName.BATTLE_RESULT, prepare: async session =>
    {
        var (services, handover) = (session.Services, session.Handover);
        var campaign = await services.MgCampaign.Get() ?? throw new InvalidOperationException("There is no event.");
        await services.UgCampaign.Get(campaign.id);
        var stage = (await services.Matching.Campaign(campaign.id))[0];
        handover.Battle = new(BattlePlayerInfo.Of(services.SaveData.Account), new(stage.ug_root.id, DeckNumber: stage.ug_root.ug_deck!.number))
        {
            CampaignId = campaign.id, CampaignProgressId = stage.mg_campaign_progress_id, ScenarioId = stage.mg_scenario_id_after,
        };
        await End(session, Wish);
    });

    /// <summary>A match against a second player, who admits what the first one claims.</summary>
    [Demo]
    internal static Task OnlineResult(App app) => Player.Enter(app, SceneName.BATTLE_RESULT, prepare: async session =>
    {
        var rival = await Friends.Join(session, "お市", Config.COLOR_BLUE);
        await Task.WhenAll(Player.FindOpponent(session), Player.FindOpponent(rival));
        await Task.WhenAll(End(session, Wish), End(rival, Wish switch { Config.BattleResult.WIN => Config.BattleResult.LOSE, Config.BattleResult.LOSE => Config.BattleResult.WIN, _ => Wish }));
    });

    private static async Task End(Session session, Config.BattleResult result)
    {
        var (battle, matching) = (session.Handover.Battle, session.Services.Matching);
        session.Handover.BattleResult = result;
        if (battle.IsCampaign) await matching.CampaignBattleResult(battle.Player.Id, battle.Enemy.Id, result);
        else if (!battle.IsOnline) await matching.InvasionBattleResult(battle.Player.Id, battle.Enemy.Id, result);
        else
        {
            var report = new OnlineResult { id = battle.Player.Id, token = battle.Token, draw = result == Config.BattleResult.DRAW, lose = result == Config.BattleResult.LOSE };
            await session.Mqtt.Publish(MqttTopic.Battle, $"{MqttTopic.BattleResult}/{report.token}", JsonHelper.ToJson(report));
            await session.Mqtt.Receive(MqttTopic.Battle, $"{MqttTopic.BattleResultReturn}/{report.id}");
        }
    }
}
