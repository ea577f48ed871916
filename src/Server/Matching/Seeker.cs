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

    public bool Suits(Seeker other) => (AnyRank && other.AnyRank) || Math.Abs(Rank - other.Rank) <= NearRanks;
}
