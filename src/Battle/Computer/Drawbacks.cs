using System.Collections.Frozen;

namespace Battle;

/// <summary>What the computer minds about generals whose skill harms their own side.</summary>
internal static class Drawbacks
{
    /// <summary>They harm whoever stands beside them, or die with him.</summary>
    private static readonly FrozenSet<string> Lonely = FrozenSet.Create("GB-03", "GY-01");
    /// <summary>They lose life each turn: with them as its leader a side has to win soon.</summary>
    private static readonly FrozenSet<string> Ailing = FrozenSet.Create("GG-41", "GY-42");
    /// <summary>They take life from their own leader, too: generals as they come, stratagems from everybody.</summary>
    private static readonly FrozenSet<string> Costly = FrozenSet.Create("GR-04", "GW-58", "SW-07", "SW-14");
    /// <summary>Takes as much, but only from Christians.</summary>
    private const string Persecutor = "GW-61";
    private const int Toll = 2;
    /// <summary>It dies as soon as its side has no card left to throw away.</summary>
    private const string Wasteful = "GB-13";

    /// <summary>The cells on which a general, new or on the board, would be company that harms.</summary>
    public static BoardGrid BadCompany(BattlePlayer side, string number, BattleCharacter? self = null)
    {
        var cells = BoardGrid.Empty;
        foreach (var other in side.CharacterList)
            if (other != self && (Lonely.Contains(number) || Lonely.Contains(other.CardNumber))) cells |= BoardGrid.Beside(other.Pos);
        return cells;
    }

    /// <summary>Whether the leader outlives one more card that takes life from him, after those already chosen for this turn.</summary>
    public static bool CanPay(BattlePlayer side) =>
        side.Taisyo!.Life > Toll * (1 + side.Hand.Cards.Count(card => card.IsUseReserve && IsCostly(side, card.Card.CardNumber)));

    public static bool IsWelcome(BattlePlayer side, string number) => !IsCostly(side, number) || CanPay(side);

    public static bool HasAilingLeader(BattlePlayer side) => Ailing.Contains(side.Taisyo!.CardNumber);

    /// <summary>Whether the side can do without one more card of its hand.</summary>
    public static bool CanSpareCard(BattlePlayer side) =>
        !side.CharacterList.Exists(unit => unit.CardNumber == Wasteful) || side.Hand.Cards.Count(card => !card.IsReserve) > 1;

    private static bool IsCostly(BattlePlayer side, string number) => Costly.Contains(number) || number == Persecutor && side.Taisyo!.IsChristian;
}
