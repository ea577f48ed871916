using System.Collections.Frozen;

namespace Battle;

/// <summary>What the computer minds about generals whose skill harms their own side.</summary>
internal static class Drawbacks
{
    /// <summary>They harm whoever stands beside them, or die with him.</summary>
    private static readonly FrozenSet<string> Lonely = FrozenSet.Create("GB-03", "GY-01");
    /// <summary>They lose life each turn: with them as its leader a side has to win soon.</summary>
    private static readonly FrozenSet<string> Ailing = FrozenSet.Create("GG-41", "GY-42");
    /// <summary>When they come they take life from their own leader.</summary>
    private static readonly FrozenSet<string> Disloyal = FrozenSet.Create("GR-04", "GW-58");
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

    /// <summary>Whether the leader outlives a card that takes life from everybody.</summary>
    public static bool CanPay(BattlePlayer side) => side.Taisyo!.Life > Toll;

    public static bool IsWelcome(BattlePlayer side, string number) => !Disloyal.Contains(number) || CanPay(side);

    public static bool HasAilingLeader(BattlePlayer side) => Ailing.Contains(side.Taisyo!.CardNumber);

    /// <summary>Whether the side can do without one more card of its hand.</summary>
    public static bool CanSpareCard(BattlePlayer side) =>
        !side.CharacterList.Exists(unit => unit.CardNumber == Wasteful) || side.Hand.Cards.Count(card => !card.IsReserve) > 1;
}
