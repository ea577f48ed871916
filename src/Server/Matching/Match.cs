using static Kiban.Config;

namespace Server.Matching;

/// <summary>One player of a match.</summary>
internal sealed record Side(long PlayerId, int Deck);

/// <summary>A match between two players, kept long enough to answer every report.</summary>
internal sealed record Match(string Token, Side[] Sides, DateTimeOffset Since)
{
    public static readonly TimeSpan TimeToReport = TimeSpan.FromSeconds(20), TimeToNotice = TimeSpan.FromSeconds(28); // the games wait longer

    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(12); // the games give a sign of life every five

    /// <summary>How it ended, as each player says.</summary>
    public Dictionary<long, BattleResult> Claims { get; init; } = [];

    /// <summary>When the first player said so.</summary>
    public DateTimeOffset FirstClaim { get; set; }

    /// <summary>Who has been in the battle, with the latest sign of life from there.</summary>
    public Dictionary<long, DateTimeOffset> Fighters { get; init; } = [];

    /// <summary>Who didn't want an opponent any more when this one was found. His game may have heard of the match all the same, and come.</summary>
    public HashSet<long> Withdrawn { get; init; } = [];

    /// <summary>Who has reported and waits to be told.</summary>
    public HashSet<long> Waiting { get; init; } = [];

    /// <summary>How it is booked; nothing for a match that doesn't count.</summary>
    public Dictionary<long, BattleResult>? Results { get; set; }

    public bool Has(long player) => Sides.Any(side => side.PlayerId == player);

    /// <summary>Both have been in the battle, and this one is there still.</summary>
    public bool IsFoughtBy(long player, DateTimeOffset now) => Results is null && Fighters.Count == Sides.Length && !IsSilent(player, now);

    public void Claim(long player, BattleResult result, DateTimeOffset now)
    {
        if (Claims.Count == 0) FirstClaim = now;
        if (result == BattleResult.LOSE) Claims[player] = result;
        else Claims.TryAdd(player, result);
        // Who had fallen silent by then has lost, even if he comes back: his machine may only have slept.
        if (result == BattleResult.WIN && Fighters.Count == Sides.Length)
            foreach (var silent in Fighters.Keys.Where(other => other != player && IsSilent(other, now))) Claims.TryAdd(silent, BattleResult.LOSE);
        Waiting.Add(player);
    }

    /// <summary>A game reports only once all is said in the battle: who says more there has claimed too early what isn't decided.</summary>
    public void FightOn(long player)
    {
        if (Claims.GetValueOrDefault(player) != BattleResult.LOSE) Claims.Remove(player);
    }

    /// <summary>
    /// Nobody admits a loss without having lost. Any other claim waits for the other player's:
    /// who is still in the battle, which the first one may have left, has longer to notice that. If he fights on even then,
    /// nobody has won. Nothing as long as it is open.
    /// </summary>
    public Dictionary<long, BattleResult>? Decide(DateTimeOffset now)
    {
        if (Claims.Count == 0) return null;
        if (Withdrawn.Any(player => !Fighters.ContainsKey(player))) return [];
        var (player, result) = Claims.MinBy(claim => claim.Value != BattleResult.LOSE);
        if (result != BattleResult.LOSE)
        {
            var waited = now - FirstClaim;
            if (Claims.Count == Sides.Length) result = BattleResult.DRAW; // not both can have won
            else if (waited < TimeToReport) return null;
            else if (Fighters.Count < Sides.Length) return []; // there was no battle
            else if (Fighters.Keys.Any(other => other != player && !IsSilent(other, now)))
            {
                if (waited < TimeToNotice) return null;
                result = BattleResult.DRAW;
            }
        }
        return Sides.ToDictionary(side => side.PlayerId, side => side.PlayerId == player ? result : Other(result));
    }

    private bool IsSilent(long fighter, DateTimeOffset now) => now - Fighters[fighter] >= Silence;

    private static BattleResult Other(BattleResult result) => result switch
    {
        BattleResult.WIN => BattleResult.LOSE,
        BattleResult.LOSE => BattleResult.WIN,
        _ => result,
    };
}
