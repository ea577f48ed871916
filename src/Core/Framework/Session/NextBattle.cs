using Model;

namespace Kiban;

/// <summary>Who meets in a battle, where, and what it is fought for. The screens that follow the battle read it, too.</summary>
/// <param name="Player">The side of this client's player.</param>
public sealed record NextBattle(BattlePlayerInfo Player, BattlePlayerInfo Enemy, MgStage? Stage = null)
{
    /// <summary>What both clients call their battle, the end of every topic of it; empty when the computer plays the other deck.</summary>
    public string Token { get; init; } = "";

    /// <summary>Whether this client makes and sends what both battles share.</summary>
    public bool IsHost { get; init; }
    public bool IsFriend { get; init; }

    public string CampaignId { get; init; } = "";
    public string CampaignProgressId { get; init; } = "";
    public string WeatherId { get; init; } = "";

    /// <summary>The story that a victory is followed by.</summary>
    public string ScenarioId { get; init; } = "";

    /// <summary>The number of the lesson that it is fought in; 0 for none.</summary>
    public int Lesson { get; init; }

    /// <summary>Whether the computer's leader walks up to enemies that it sees, so that beginners get at it.</summary>
    public bool HasCarelessEnemy { get; init; }

    public bool IsOnline => Token != "";
    public bool IsCampaign => CampaignId != "";

    /// <summary>The screen on which it was chosen.</summary>
    public string Origin => Lesson > 0 ? SceneName.TUTORIAL
        : IsFriend ? SceneName.FRIEND
        : IsOnline ? SceneName.MATCHING
        : IsCampaign ? SceneName.CAMPAIGN : SceneName.INVASION;
}
