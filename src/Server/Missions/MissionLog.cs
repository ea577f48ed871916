namespace Server.Missions;

/// <summary>One mission as it was given to one player: a row of the table.</summary>
internal sealed class MissionLog
{
    public long Id { get; init; }
    public long PlayerId { get; init; }
    public string MissionId { get; init; } = "";
    public DateTime Date { get; init; }
    public DateTime EndDate { get; init; }
    public DateTime LimitDate { get; init; }
    public int Progress { get; set; }
    public bool Received { get; set; }
}

/// <summary>The wins of one player that count for one category of missions: a row of the table.</summary>
internal sealed class MissionProgress
{
    public long PlayerId { get; init; }
    public string CategoryId { get; init; } = "";
    public DateTime Date { get; init; }
    public DateTime EndDate { get; init; }
    public int OnlineWin { get; init; }
    public int InvasionWin { get; init; }
}
