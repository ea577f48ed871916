namespace Battle.View;

/// <summary>How a key cursor jumps between the cells of a set.</summary>
internal static class Cells
{
    /// <summary>
    /// Up and down: the nearest cell of the next row that has any. Left and right: the next one in the same row, or else the nearest of the
    /// next column that has any; so the arrows reach every cell. Both go on around the edge. ZL and ZR: the one before or after, row by row.
    /// </summary>
    public static CellPosition? Next(BoardView board, BoardGrid cells, CellPosition from, Key key)
    {
        // Rows and columns are those that the player sees.
        var seen = new List<CellPosition>();
        foreach (var cell in cells) seen.Add(board.Turn(cell));
        var at = board.Turn(from);
        var found = key switch
        {
            Key.Up => Jump(seen, at, cell => cell.Y, cell => cell.X, -1),
            Key.Down => Jump(seen, at, cell => cell.Y, cell => cell.X, 1),
            Key.Left => Beside(seen, at, -1) ?? Jump(seen, at, cell => cell.X, cell => cell.Y, -1),
            Key.Right => Beside(seen, at, 1) ?? Jump(seen, at, cell => cell.X, cell => cell.Y, 1),
            Key.ZR => Step(seen, at, 1),
            Key.ZL => Step(seen, at, -1),
            _ => (CellPosition?)null,
        };
        return found is { } next ? board.Turn(next) : null;
    }

    private static CellPosition? Beside(List<CellPosition> cells, CellPosition from, int way)
    {
        var row = cells.FindAll(cell => cell.Y == from.Y && (cell.X - from.X) * way > 0);
        return row.Count > 0 ? row.MinBy(from.Distance) : null;
    }

    private static CellPosition? Jump(List<CellPosition> cells, CellPosition from, Func<CellPosition, int> along, Func<CellPosition, int> across, int way)
    {
        for (var i = 1; i <= CellPosition.Size; i++)
        {
            var line = (along(from) - 1 + way * i + 2 * CellPosition.Size) % CellPosition.Size + 1;
            var row = cells.FindAll(cell => along(cell) == line);
            if (row.Count > 0) return row.OrderBy(from.Distance).ThenBy(across).First();
        }
        return null;
    }

    private static CellPosition? Step(List<CellPosition> cells, CellPosition from, int way)
    {
        static int Index(CellPosition cell) => cell.Y * CellPosition.Size + cell.X;
        var others = cells.Where(cell => cell != from).OrderBy(Index).ToList();
        if (others.Count == 0) return null;
        var next = way > 0 ? others.FindIndex(cell => Index(cell) > Index(from)) : others.FindLastIndex(cell => Index(cell) < Index(from));
        return next >= 0 ? others[next] : others[way > 0 ? 0 : ^1];
    }
}
