using System.Text.Json.Serialization;

namespace Server.Matching;

/// <summary>A player who looks for an opponent.</summary>
internal sealed record Seeker(string ClientId, long PlayerId, int Deck, string Name, string General, int Rank, bool AnyRank, DateTimeOffset Since)
{
    private const int NearRanks = 2;

    /// <summary>His connection; none while it has failed.</summary>
    [JsonIgnore]
    public Visitor? Line { get; set; }

    [JsonIgnore]
    public Side Side => new(PlayerId, Deck);

    /// <summary>He has waited in vain for somebody near his rank.</summary>
    public bool TakesAnybody { get; init; }

    public bool Suits(Seeker other) =>
        TakesAnybody || other.TakesAnybody || (AnyRank && other.AnyRank) || Math.Abs(Rank - other.Rank) <= NearRanks;
}
