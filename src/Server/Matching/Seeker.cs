using System.Text.Json.Serialization;

namespace Server.Matching;

/// <summary>A player who looks for an opponent.</summary>
internal sealed record Seeker(string ClientId, long PlayerId, int Deck, string Name, string General, int Rank, bool AnyRank, DateTimeOffset Since)
{
    /// <summary>Who has met nobody near his rank for so long fights anybody.</summary>
    public static readonly TimeSpan Choosy = TimeSpan.FromSeconds(20);

    private const int NearRanks = 2;

    /// <summary>His connection; none while it has failed.</summary>
    [JsonIgnore]
    public Visitor? Line { get; set; }

    [JsonIgnore]
    public Side Side => new(PlayerId, Deck);

    public bool Suits(Seeker other, DateTimeOffset now) =>
        (AnyRank && other.AnyRank) || Math.Abs(Rank - other.Rank) <= NearRanks || now - Since >= Choosy || now - other.Since >= Choosy;
}
