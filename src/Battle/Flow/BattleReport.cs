using System.Text.Json;
using Kiban;
using Model;
using Service;
using static Battle.BattlePhase;

namespace Battle;

/// <summary>What follows a battle: the next screens learn how it ended, the server books it, and the game goes on somewhere.</summary>
public sealed class BattleReport(Session session)
{
    private const double RefereeTime = 30;

    private StaticVars Vars => session.StaticVars;

    /// <summary>Tells the referee at once how a match has ended, so that nobody has to wait until the other person has seen enough.</summary>
    public void Announce(Outcome outcome)
    {
        if (Vars is { NetworkBattle: true, FriendBattle: false, TutorialBattle: false } && !outcome.IsDisconnected) _ = Publish(ReportOf(ResultOf(outcome)));
    }

    /// <summary>Reports the end and gives the name of the screen that follows.</summary>
    /// <exception cref="WebFailure">The server didn't take the report.</exception>
    public async Task<string> Send(Outcome outcome)
    {
        if (outcome.IsDisconnected) return SceneName.TITLE;
        var result = ResultOf(outcome);
        Vars.TutorialBattleResult = Vars.BattleResult = result;
        if (Vars.TutorialBattle) return SceneName.TUTORIAL;
        if (Vars.FriendBattle) return SceneName.FRIEND;
        await (Vars.NetworkBattle ? SendOnline(result) : SendInvasion(result));
        return SceneName.BATTLE_RESULT;
    }

    private async Task SendInvasion(Config.BattleResult result)
    {
        var (own, enemy) = (Vars.PlayerInfo.playerId, Vars.EnemyInfo.playerId);
        Vars.NextInvasion = null;
        Vars.NextInvasion = Vars.CampaignBattle
            ? await session.Services.Matching.CampaignBattleResult(own, enemy, result)
            : await session.Services.Matching.InvasionBattleResult(own, enemy, result);
    }

    /// <summary>The referee's word counts, whatever this client has seen.</summary>
    private async Task SendOnline(Config.BattleResult result)
    {
        var verdict = await Ask(ReportOf(result));
        Vars.NextBattleOnline = verdict.ugBattleOnline;
        if (verdict.win) Vars.BattleResult = Config.BattleResult.WIN;
        else if (verdict.lose) Vars.BattleResult = Config.BattleResult.LOSE;
        else if (verdict.draw) Vars.BattleResult = Config.BattleResult.DRAW;
    }

    private async Task<OnlineBattleResponse> Ask(OnlineResult report)
    {
        try
        {
            return JsonHelper.FromJson<OnlineBattleResponse>(await session.Loop.InTime(RefereeTime, async cancel =>
            {
                await Publish(report);
                return await session.Mqtt.Receive(MqttTopic.Battle, $"{MqttTopic.BattleResultReturn}/{report.id}", cancel);
            }));
        }
        catch (TimeoutException error)
        {
            throw new WebFailure("The referee doesn't answer.", cause: error);
        }
        catch (JsonException error)
        {
            throw new WebFailure("The referee's answer can't be read.", cause: error);
        }
    }

    private Task Publish(OnlineResult report) =>
        session.Mqtt.Publish(MqttTopic.Battle, $"{MqttTopic.BattleResult}/{report.token}", JsonHelper.ToJson(report));

    private OnlineResult ReportOf(Config.BattleResult result) => new()
    {
        id = Vars.PlayerInfo.playerId,
        token = Vars.NetworkToken,
        draw = result == Config.BattleResult.DRAW,
        lose = result == Config.BattleResult.LOSE,
        mg_campaign_id = Vars.CampaignId,
        mg_campaign_progress_id = Vars.CampaignProgressId,
        ug_player_id = Vars.EnemyInfo.playerId,
        enemy_deck_number = Vars.EnemyInfo.deckNumber,
    };

    private static Config.BattleResult ResultOf(Outcome outcome) => outcome.Phase switch
    {
        RESULT_PLAYER_WIN or CONCEED_WIN => Config.BattleResult.WIN,
        RESULT_DRAW => Config.BattleResult.DRAW,
        _ => Config.BattleResult.LOSE,
    };
}
