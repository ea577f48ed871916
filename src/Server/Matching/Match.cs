using static Kiban.Config;

namespace Server.Matching;

/// <summary>One player of a match.</summary>
internal sealed record Side(long PlayerId, int Deck);

/// <summary>A match between two players, kept long enough to answer every report.</summary>
internal sealed record Match(string Token, Side[] Sides, DateTimeOffset Since)
{
    /// <summary>How it ended, as each player says.</summary>
    public Dictionary<long, BattleResult> Claims { get; } = [];

    /// <summary>Who has been in the battle.</summary>
    public HashSet<long> Fighters { get; } = [];

    /// <summary>Who has reported and waits to be told.</summary>
    public HashSet<long> Waiting { get; } = [];

    /// <summary>How it is booked; nothing for a match that doesn't count.</summary>
    public Dictionary<long, BattleResult>? Results { get; set; }

    public bool Has(long player) => Sides.Any(side => side.PlayerId == player);

    /// <summary>Nobody admits a loss without having lost. Any other claim waits for the other player's.</summary>
    /// <param name="isOverdue">The other player has had the time to report.</param>
    public Dictionary<long, BattleResult>? Decide(bool isOverdue)
    {
        var (player, result) = Claims.MinBy(claim => claim.Value != BattleResult.LOSE);
        if (result != BattleResult.LOSE)
        {
            if (Claims.Count == Sides.Length) result = BattleResult.DRAW; // not both can have won
            else if (!isOverdue) return null;
            else if (Fighters.Count < Sides.Length) return []; // there was no battle
        }
        return Sides.ToDictionary(side => side.PlayerId, side => side.PlayerId == player ? result : Other(result));
    }

    private static BattleResult Other(BattleResult result) => result switch
    {
        BattleResult.WIN => BattleResult.LOSE,
        BattleResult.LOSE => BattleResult.WIN,
        _ => result,
    };
}
