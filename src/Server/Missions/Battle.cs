using Model;
using Server.Accounts;
using static Kiban.Config;

namespace Server.Missions;

/// <summary>A battle as one of its two players fought it.</summary>
public sealed record Battle(Player Player, BattleResult Result, bool Online, UgDeck? Deck, UgDeck? EnemyDeck)
{
    public bool Won => Result == BattleResult.WIN;
}
