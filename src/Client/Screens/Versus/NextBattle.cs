using Model;

namespace Screens.Versus;

/// <summary>What the battle has to know of the two who meet and of what it is fought for.</summary>
/// <param name="DeckNumber">The own deck.</param>
/// <param name="EnemyId">The game-data id of who owns the other deck.</param>
public sealed record NextBattle(int DeckNumber, string EnemyId, string EnemyName, int EnemyDeckNumber, MgStage Stage)
{
    /// <summary>What both clients call their battle; empty when the computer plays the other deck.</summary>
    public string Token { get; init; } = "";
    public bool IsHost { get; init; }
    public bool IsFriend { get; init; }
    public string CampaignId { get; init; } = "";
    public string CampaignProgressId { get; init; } = "";
    public string WeatherId { get; init; } = "";
    /// <summary>The story that a victory is followed by.</summary>
    public string ScenarioId { get; init; } = "";

    public void Begin(IScreen screen)
    {
        var (vars, account) = (screen.Session.StaticVars, screen.Session.Services.SaveData.Account);
        var isNetwork = Token != "";
        (vars.PlayerInfo.playerId, vars.PlayerInfo.name, vars.PlayerInfo.deckNumber, vars.PlayerInfo.isHost) = (account.ug_root.id, account.name, DeckNumber, IsHost);
        (vars.EnemyInfo.playerId, vars.EnemyInfo.name, vars.EnemyInfo.deckNumber, vars.EnemyInfo.isHost) = (EnemyId, EnemyName, EnemyDeckNumber, isNetwork && !IsHost);
        (vars.NetworkToken, vars.NetworkBattle, vars.FriendBattle, vars.TutorialBattle) = (Token, isNetwork, IsFriend, false);
        (vars.CampaignId, vars.CampaignProgressId, vars.WeatherId, vars.scenarioId) = (CampaignId, CampaignProgressId, WeatherId, ScenarioId);
        vars.BattleMap = Stage;
        screen.ChangeScene(SceneName.BATTLE, showLoading: true);
    }
}
