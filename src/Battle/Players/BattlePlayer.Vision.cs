namespace Battle;

/// <summary>What a side sees. Worked out afresh each time it is asked, so that it is never out of date.</summary>
public sealed partial class BattlePlayer
{
    private const int VisionMin = 1;

    /// <summary>How far ordinary units see, by weather, on a day and at night.</summary>
    private static readonly (int Day, int Night)[] SightByWeather = [(3, 2), (3, 2), (2, 1), (1, 0), (0, 0)];

    public BoardGrid Vision()
    {
        var vision = BoardGrid.Empty;
        foreach (var unit in BusyoList) vision |= BoardGrid.Within(unit.Pos, GetVisionRange(unit));
        if (Taisyo is { Pos.IsOnBoard: true }) vision |= BoardGrid.Within(Taisyo.Pos, GetVisionRange(Taisyo));
        return vision;
    }

    public int GetVisionRange(BattleCharacter unit)
    {
        var range = unit.IgnoreWeatherTime ? Sight(WeatherType.SUNNY, TimeType.NOON) : Sight(Battle.CurrentWeather, Battle.CurrentTime);
        return Math.Max(VisionMin, range + Battle.BattleMap.GetTerrainEffect(unit.Pos).Vision + Buffs.Sum(SideBuff.Vision) + unit.BuffVision);
    }

    /// <summary>How far ordinary units see on open ground. The cells next to them they always see.</summary>
    public static int Sight(WeatherType weather, TimeType time)
    {
        var (day, night) = SightByWeather[(int)weather];
        return time == TimeType.NIGHT ? night : day;
    }

    /// <summary>The cells on which its units stand.</summary>
    public BoardGrid Cells()
    {
        var cells = BoardGrid.Empty;
        foreach (var unit in BusyoList) cells |= unit.Pos;
        return Taisyo is { Pos.IsOnBoard: true } ? cells | Taisyo.Pos : cells;
    }

    /// <summary>The cells of the opposing units that this side sees.</summary>
    public BoardGrid SeenEnemies()
    {
        var seen = BoardGrid.Empty;
        var vision = Vision();
        var own = Cells();
        foreach (var unit in Foe.BusyoList)
            if (IsSeen(unit, unit.Pos, vision, own)) seen |= unit.Pos;
        return Foe.Taisyo is { Pos.IsOnBoard: true } taisyo && IsSeen(taisyo, taisyo.Pos, vision, own) ? seen | taisyo.Pos : seen;
    }

    /// <summary>Its own units always, others as far as sight reaches, hidden ones only from the next cell.</summary>
    public bool Sees(BattleCharacter unit) => SeesAt(unit, unit.Pos);

    /// <summary>Whether it would see the unit on another cell.</summary>
    public bool SeesAt(BattleCharacter unit, CellPosition pos) => IsThere(unit) && (unit.Player == this || IsSeen(unit, pos, Vision(), Cells()));

    /// <summary>The cells that a unit of this side may enter as far as the side knows.</summary>
    public BoardGrid SettableCells()
    {
        var cells = BoardGrid.All - SeenEnemies();
        foreach (var unit in BusyoList)
            if (IsThere(unit)) cells -= unit.Pos;
        if (Taisyo is { Pos.IsOnBoard: true } && IsThere(Taisyo)) cells -= Taisyo.Pos;
        foreach (var cell in Battle.BattleMap.Cells)
            if (!cell.CanInvation) cells -= cell.Pos;
        return cells;
    }

    /// <summary>The enemies that cut off a way and can be aimed at. The computer knows of hidden ones, too.</summary>
    public BoardGrid KnownEnemies() => PlayerType == PlayerType.NPC ? Foe.Cells() : SeenEnemies();

    private static bool IsSeen(BattleCharacter unit, CellPosition pos, BoardGrid vision, BoardGrid own) =>
        vision[pos] && IsThere(unit) && (!unit.IsStealth || !(BoardGrid.Beside(pos) & own).IsEmpty);

    private static bool IsThere(BattleCharacter unit) => !unit.HasLeft && (!unit.IsDead || !unit.DeadFlg);
}
