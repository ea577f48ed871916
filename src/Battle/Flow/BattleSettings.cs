using Model;

namespace Battle;

/// <summary>What one side brings to the table. The cards are the whole deck without the leader, in the order in which they lie.</summary>
public sealed record BattleSide(PlayerType PlayerType, ICommander Commander, MgCard Taisyo, IReadOnlyList<MgCard> Cards)
{
    public string Name { get; init; } = "";
    /// <summary>The colour of its banners, as one character.</summary>
    public string TeamColor { get; init; } = "白";
}

/// <summary>Everything that a battle needs from outside.</summary>
public sealed record BattleSettings
{
    /// <summary>The host's side first; in a battle on one client the local person's.</summary>
    public required BattleSide First { get; init; }
    public required BattleSide Second { get; init; }

    /// <summary>The terrain of the 25 cells, row by row.</summary>
    public IReadOnlyList<TerrainType> Terrain { get; init; } = new TerrainType[25];
    public WeatherTable Weather { get; init; } = WeatherTable.BuiltIn;
    public BattleAdjust Adjust { get; init; } = new();

    /// <summary>The lesson that this battle is, or 0.</summary>
    public int Lesson { get; init; }

    public IBattleView View { get; init; } = new SilentView();
    /// <summary>The way to the other client, if there is one.</summary>
    internal Func<Battle, IBattleLink> Link { get; init; } = _ => new NoLink();
    public LocalRandom LocalRandom { get; init; } = new();
    /// <summary>The shared table; made here when none is given.</summary>
    public BattleRandom? Random { get; init; }
    public Action<string> Log { get; init; } = _ => { };
}
