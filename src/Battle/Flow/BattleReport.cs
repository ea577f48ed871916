using System.Text.Json;
using Kiban;
using Model;
using Service;
using static Battle.BattlePhase;

namespace Battle;

/// <summary>What follows one battle: the next screens learn how it ended, the server books it, and the game goes on somewhere.</summary>
public sealed class BattleReport(Session session)
{
    private const double RefereeTime = 30 + NetworkManager.Absence;

    private Task<UgBattleInvasion>? _invasion;

    private Handover Handover => session.Handover;
    private NextBattle Fought => Handover.Battle;

    /// <summary>Tells at once how it has ended: who closes the window now has won all the same, and no opponent waits until this player has seen enough.</summary>
    public void Announce(Outcome outcome)
    {
        if (outcome.IsDisconnected || Fought.IsFriend) return;
        var result = ResultOf(outcome);
        if (Fought.IsOnline) _ = Publish(ReportOf(result));
        else if (Fought.Lesson == 0) _invasion = Invasion(result);
        else if (result == Config.BattleResult.WIN) _ = session.Services.SaveData.WinLesson(Fought.Lesson);
    }

    /// <summary>Reports the end and gives the name of the screen that follows.</summary>
    /// <exception cref="WebFailure">The server didn't take the report.</exception>
    public async Task<string> Send(Outcome outcome)
    {
        if (outcome.IsDisconnected) return SceneName.TITLE;
        var result = ResultOf(outcome);
        Handover.BattleResult = result;
        if (Fought.Lesson > 0 || Fought.IsFriend) return Fought.Origin;
        await (Fought.IsOnline ? SendOnline(result) : SendInvasion(result));
        return SceneName.BATTLE_RESULT;
    }

    private Task<UgBattleInvasion> Invasion(Config.BattleResult result) => Fought.IsCampaign
        ? session.Services.Matching.CampaignBattleResult(Fought.Player.Id, Fought.Enemy.Id, result)
        : session.Services.Matching.InvasionBattleResult(Fought.Player.Id, Fought.Enemy.Id, result);

    private async Task SendInvasion(Config.BattleResult result)
    {
        Handover.NextInvasion = null;
        if (_invasion is null or { IsFaulted: true }) _invasion = Invasion(result);
        Handover.NextInvasion = await _invasion;
    }

    /// <summary>The referee's word counts, whatever this client has seen.</summary>
    private async Task SendOnline(Config.BattleResult result)
    {
        var verdict = await Ask(ReportOf(result));
        Handover.NextBattleOnline = verdict.ugBattleOnline;
        Handover.IsMatchBooked = verdict.win || verdict.lose || verdict.draw;
        if (verdict.win) Handover.BattleResult = Config.BattleResult.WIN;
        else if (verdict.lose) Handover.BattleResult = Config.BattleResult.LOSE;
        else if (verdict.draw) Handover.BattleResult = Config.BattleResult.DRAW;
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
        id = Fought.Player.Id,
        token = Fought.Token,
        draw = result == Config.BattleResult.DRAW,
        lose = result == Config.BattleResult.LOSE,
        mg_campaign_id = Fought.CampaignId,
        mg_campaign_progress_id = Fought.CampaignProgressId,
        ug_player_id = Fought.Enemy.Id,
        enemy_deck_number = Fought.Enemy.DeckNumber,
    };

    private static Config.BattleResult ResultOf(Outcome outcome) => outcome.Phase switch
    {
        RESULT_PLAYER_WIN or CONCEDE_WIN => Config.BattleResult.WIN,
        RESULT_DRAW => Config.BattleResult.DRAW,
        _ => Config.BattleResult.LOSE,
    };
}
