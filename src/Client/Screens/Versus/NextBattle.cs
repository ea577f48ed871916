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

    /// <summary>The number of the lesson that it is fought in; 0 for none.</summary>
    public int Lesson { get; init; }
    /// <summary>Who owns the own deck, if not the player himself.</summary>
    public (string Id, string Name)? Owner { get; init; }

    public void Begin(IScreen screen)
    {
        var (vars, account) = (screen.Session.StaticVars, screen.Session.Services.SaveData.Account);
        var isNetwork = Token != "";
        var (id, name) = Owner ?? (account.ug_root.id, account.name);
        (vars.PlayerInfo.playerId, vars.PlayerInfo.name, vars.PlayerInfo.deckNumber, vars.PlayerInfo.isHost) = (id, name, DeckNumber, IsHost);
        (vars.EnemyInfo.playerId, vars.EnemyInfo.name, vars.EnemyInfo.deckNumber, vars.EnemyInfo.isHost) = (EnemyId, EnemyName, EnemyDeckNumber, isNetwork && !IsHost);
        (vars.NetworkToken, vars.NetworkBattle, vars.FriendBattle) = (Token, isNetwork, IsFriend);
        (vars.Lesson, vars.TutorialBattle, vars.TutorialBattleResult) = (Lesson, Lesson > 0, Config.BattleResult.LOSE); // until the battle says otherwise
        (vars.CampaignId, vars.CampaignProgressId, vars.WeatherId, vars.scenarioId) = (CampaignId, CampaignProgressId, WeatherId, ScenarioId);
        vars.BattleMap = Stage;
        screen.ChangeScene(SceneName.BATTLE, showLoading: true);
    }
}
