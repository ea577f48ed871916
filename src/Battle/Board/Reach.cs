using static Kiban.Config;

namespace Battle;

/// <summary>How far each kind of unit moves and strikes.</summary>
internal static class Reach
{
    /// <summary>The cells in the same row or column that are at most so many steps away, from each cell of the board.</summary>
    private static readonly BoardGrid[][] Lines = [.. Enumerable.Range(0, 4).Select(steps =>
        BoardGrid.Make((from, to) => (from.X == to.X || from.Y == to.Y) && from.Distance(to) <= steps))];

    public static BoardGrid Move(CharacterType type, bool wide, CellPosition from) => type switch
    {
        CharacterType.KIHEI => Line(from, wide ? 3 : 2),
        CharacterType.YUMISYU or CharacterType.TEPPOU => Line(from, wide ? 2 : 1),
        _ => wide ? BoardGrid.Within(from, 2) : BoardGrid.Around(from),
    };

    public static BoardGrid Attack(CharacterType type, bool wide, CellPosition from) => type switch
    {
        CharacterType.YUMISYU => BoardGrid.Within(from, wide ? 3 : 2) - BoardGrid.Within(from, 1),
        CharacterType.TEPPOU => Line(from, wide ? 3 : 2) - from,
        _ => Line(from, wide ? 2 : 1) - from,
    };

    private static BoardGrid Line(CellPosition from, int steps) => Lines[steps][from.Index];
}
