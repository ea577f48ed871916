using Model;

namespace Kiban;

/// <summary>One side of a battle: who owns the deck, and which of his decks it is.</summary>
/// <param name="Id">The owner's game-data id.</param>
public sealed record BattlePlayerInfo(string Id = Config.TUTORIAL_PLAYER_ID, string Name = "プレイヤー", int DeckNumber = 1)
{
    public static BattlePlayerInfo Of(UpRoot account, int deckNumber = 1) => new(account.ug_root.id, account.name, deckNumber);
}
