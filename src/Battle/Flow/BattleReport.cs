using Kiban;
using static Battle.BattlePhase;

namespace Battle;

/// <summary>What follows a battle: the next screens learn how it ended, the server books it, and the game goes on somewhere.</summary>
public sealed class BattleReport(Session session)
{
    private StaticVars Vars => session.StaticVars;

    /// <summary>Reports the end and gives the name of the screen that follows.</summary>
    /// <exception cref="Service.WebFailure">The server didn't take the report.</exception>
    public async Task<string> Send(Outcome outcome)
    {
        if (outcome.IsDisconnected) return "TitleSP";
        var result = outcome.Phase switch
        {
            RESULT_PLAYER_WIN or CONCEED_WIN => Config.BattleResult.WIN,
            RESULT_DRAW => Config.BattleResult.DRAW,
            _ => Config.BattleResult.LOSE,
        };
        Vars.TutorialBattleResult = Vars.BattleResult = result;
        if (Vars.TutorialBattle) return "TutorialSP";
        if (Vars.FriendBattle) return "FriendSP";
        if (!Vars.NetworkBattle) await SendInvasion(result);
        return "BattleResultSP";
    }

    private async Task SendInvasion(Config.BattleResult result)
    {
        var (own, enemy) = (Vars.PlayerInfo.playerId, Vars.EnemyInfo.playerId);
        Vars.NextInvasion = null;
        Vars.NextInvasion = Vars.CampaignBattle
            ? await session.Services.Matching.CampaignBattleResult(own, enemy, result)
            : await session.Services.Matching.InvasionBattleResult(own, enemy, result);
    }
}
