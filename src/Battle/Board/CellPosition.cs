namespace Battle;

/// <summary>
/// A cell of the 5 × 5 board, x from left to right and y from top to bottom as the first side sees it.
/// Both clients of an online battle use the host's frame; only the guest's window turns the board around.
/// </summary>
public readonly record struct CellPosition
{
    public const int Size = 5;

    /// <summary>No cell: the unit stays without a target.</summary>
    public static readonly CellPosition None = Raw(-1, -1);

    /// <summary>The nearest cell of the board.</summary>
    public CellPosition(int x, int y) : this(Math.Clamp(x, 1, Size), Math.Clamp(y, 1, Size), true)
    {
    }

    private CellPosition(int x, int y, bool _) => (X, Y) = (x, y);

    public int X { get; }
    public int Y { get; }

    public bool IsOnBoard => X is >= 1 and <= Size && Y is >= 1 and <= Size;

    /// <summary>0 to 24, column by column: the order in which both clients go through the board.</summary>
    internal int Index => (X - 1) * Size + Y - 1;

    /// <summary>Keeps the values as they are, off the board too.</summary>
    public static CellPosition Raw(int x, int y) => new(x, y, true);

    internal static CellPosition At(int index) => Raw(index / Size + 1, index % Size + 1);

    /// <summary>The same cell seen from the other end of the board.</summary>
    public CellPosition Flip() => Raw(Size + 1 - X, Size + 1 - Y);

    /// <summary>Steps along the rows and columns between two cells.</summary>
    public int Distance(CellPosition other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y);

    public bool IsBeside(CellPosition other) => Distance(other) == 1;

    public override string ToString() => $"({X}, {Y})";
}
