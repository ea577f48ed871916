namespace Kiban;

/// <summary>One side of the next battle.</summary>
public sealed class BattlePlayerInfo
{
    public string name { get; set; } = "プレイヤー";
    public string playerId { get; set; } = Config.TUTORIAL_PLAYER_ID;
    public int deckNumber { get; set; } = 1;
    public bool isHost { get; set; } // this side makes and sends what both battles share
}
