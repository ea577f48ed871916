namespace Battle;

/// <summary>Stages name them by their place in this list: a new one comes last.</summary>
public enum TerrainType { FLAT, WOODS, CASTLE, VILLAGE, RIVER, KOSEN, BRIDGE, SEA, SCAFFOLD, CASTLE_WALL, SNOW, FLAME }

/// <summary>What a cell does for the unit on it: sight, defence in combat, life at each turn start.</summary>
public readonly record struct TerrainEffect(int Vision, int Defence, int Recover)
{
    /// <summary>1 for good ground, -1 for bad.</summary>
    public int Sign() => Math.Sign(Vision + Defence + Recover);

    public static TerrainEffect Of(TerrainType terrain) => terrain switch
    {
        TerrainType.WOODS => new(-1, 0, 0),
        TerrainType.CASTLE => new(1, 1, 0),
        TerrainType.VILLAGE => new(0, 0, 1),
        TerrainType.RIVER or TerrainType.SEA => new(0, -2, 0),
        TerrainType.KOSEN or TerrainType.CASTLE_WALL => new(0, 1, 0),
        TerrainType.SCAFFOLD => new(2, 0, 0),
        TerrainType.FLAME => new(0, 0, -2),
        _ => default,
    };
}
