namespace Battle.View;

/// <summary>Points from one cell to another.</summary>
internal sealed class Arrow : Node
{
    private const float Thick = 46, Gap = 50;

    private readonly Sprite _light;

    public Arrow(Vector2 from, Vector2 to, string kind)
    {
        var way = to - from;
        var length = Math.Max(46, way.Length() - 2 * Gap);
        var range = Math.Clamp((int)MathF.Round(way.Length() / BoardView.Cell), 1, 3);
        Size = new(length, Thick);
        Origin = new(0.5f);
        Position = (from + to) / 2;
        Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        Add(new Sprite($"{kind}_arrow_{range:D2}", length, Thick));
        _light = Add(new Sprite($"{kind}_arrow_{range:D2}light", length, Thick));
        Add(new Sprite($"arrow_{range:D2}line", length, Thick));
    }

    protected override void Entered() => _light.Blink(0, 0.9f, 0.7);

    /// <summary>Of the cells in each of the eight directions the farthest.</summary>
    public static IEnumerable<CellPosition> Farthest(CellPosition from, BoardGrid cells)
    {
        var all = new List<CellPosition>();
        foreach (var cell in cells - from) all.Add(cell);
        return all.GroupBy(cell => (Math.Sign(cell.X - from.X), Math.Sign(cell.Y - from.Y))).Select(way => way.MaxBy(from.Distance));
    }
}
