using Kiban;

namespace Battle;

/// <summary>How far each kind of unit moves and strikes, from every cell of the board.</summary>
internal static class Reach
{
    private static readonly BoardGrid[] Square = BoardGrid.Make((from, to) => Math.Abs(from.X - to.X) <= 1 && Math.Abs(from.Y - to.Y) <= 1);
    private static readonly BoardGrid[] Diamond2 = Steps(0, 2);
    private static readonly BoardGrid[] Cross = Steps(0, 1);
    private static readonly BoardGrid[] Lines2 = Lines(0, 2);
    private static readonly BoardGrid[] Lines3 = Lines(0, 3);
    private static readonly BoardGrid[] Neighbours = Steps(1, 1);
    private static readonly BoardGrid[] Straight2 = Lines(1, 2);
    private static readonly BoardGrid[] Straight3 = Lines(1, 3);
    private static readonly BoardGrid[] Ring2 = Steps(2, 2);
    private static readonly BoardGrid[] Ring23 = Steps(2, 3);

    public static BoardGrid Move(Config.CharacterType type, bool wide, CellPosition from) => (type switch
    {
        Config.CharacterType.KIHEI => wide ? Lines3 : Lines2,
        Config.CharacterType.YUMISYU or Config.CharacterType.TEPPOU => wide ? Lines2 : Cross,
        _ => wide ? Diamond2 : Square,
    })[from.Index];

    public static BoardGrid Attack(Config.CharacterType type, bool wide, CellPosition from) => (type switch
    {
        Config.CharacterType.YUMISYU => wide ? Ring23 : Ring2,
        Config.CharacterType.TEPPOU => wide ? Straight3 : Straight2,
        _ => wide ? Straight2 : Neighbours,
    })[from.Index];

    private static BoardGrid[] Steps(int min, int max) => BoardGrid.Make((from, to) => from.Distance(to) >= min && from.Distance(to) <= max);

    private static BoardGrid[] Lines(int min, int max) =>
        BoardGrid.Make((from, to) => (from.X == to.X || from.Y == to.Y) && from.Distance(to) >= min && from.Distance(to) <= max);
}
