using System.Numerics;

namespace Battle;

/// <summary>A set of cells, one bit each. Read in the order that both clients share: x outside, y inside.</summary>
public readonly record struct BoardGrid(uint Bits)
{
    public static readonly BoardGrid Empty = default;
    public static readonly BoardGrid All = new((1u << CellPosition.Size * CellPosition.Size) - 1);

    private static readonly BoardGrid[][] Diamonds = Enumerable.Range(0, 9).Select(distance => Make((from, to) => from.Distance(to) <= distance)).ToArray();
    private static readonly BoardGrid[] Squares = Make((from, to) => Math.Abs(from.X - to.X) <= 1 && Math.Abs(from.Y - to.Y) <= 1);
    private static readonly BoardGrid[] Neighbours = Make((from, to) => from.IsBeside(to));

    public bool this[CellPosition cell] => (Bits & Bit(cell)) != 0;

    public bool IsEmpty => Bits == 0;
    public int Count => BitOperations.PopCount(Bits);
    public CellPosition First => IsEmpty ? CellPosition.None : CellPosition.At(BitOperations.TrailingZeroCount(Bits));

    public static BoardGrid Of(CellPosition cell) => new(Bit(cell));

    public static BoardGrid Where(Func<CellPosition, bool> test)
    {
        var grid = Empty;
        foreach (var cell in All)
            if (test(cell)) grid |= cell;
        return grid;
    }

    public static BoardGrid Rows(params ReadOnlySpan<int> rows)
    {
        var grid = Empty;
        foreach (var y in rows)
            for (var x = 1; x <= CellPosition.Size; x++) grid |= new CellPosition(x, y);
        return grid;
    }

    /// <summary>The cells that are at most so many steps away.</summary>
    public static BoardGrid Within(CellPosition centre, int distance) => distance < 0 ? Empty : Diamonds[Math.Min(distance, 8)][centre.Index];

    /// <summary>The 3 × 3 square around a cell, itself included.</summary>
    public static BoardGrid Around(CellPosition centre) => Squares[centre.Index];

    /// <summary>The up to four cells above, below, left and right.</summary>
    public static BoardGrid Beside(CellPosition cell) => Neighbours[cell.Index];

    /// <summary>For each cell of the board the cells that stand in this relation to it.</summary>
    internal static BoardGrid[] Make(Func<CellPosition, CellPosition, bool> related)
    {
        var grids = new BoardGrid[CellPosition.Size * CellPosition.Size];
        foreach (var from in All) grids[from.Index] = Where(to => related(from, to));
        return grids;
    }

    public static BoardGrid operator |(BoardGrid a, BoardGrid b) => new(a.Bits | b.Bits);
    public static BoardGrid operator |(BoardGrid a, CellPosition b) => new(a.Bits | Bit(b));
    public static BoardGrid operator &(BoardGrid a, BoardGrid b) => new(a.Bits & b.Bits);
    public static BoardGrid operator -(BoardGrid a, BoardGrid b) => new(a.Bits & ~b.Bits);
    public static BoardGrid operator -(BoardGrid a, CellPosition b) => new(a.Bits & ~Bit(b));

    /// <summary>None for a place off the board, which would otherwise pass for one of its cells.</summary>
    private static uint Bit(CellPosition cell) => cell.IsOnBoard ? 1u << cell.Index : 0;

    public Enumerator GetEnumerator() => new(Bits);

    public override string ToString()
    {
        var cells = new List<string>();
        foreach (var cell in this) cells.Add(cell.ToString());
        return string.Join(" ", cells);
    }

    public struct Enumerator(uint bits)
    {
        public CellPosition Current { get; private set; }

        public bool MoveNext()
        {
            if (bits == 0) return false;
            Current = CellPosition.At(BitOperations.TrailingZeroCount(bits));
            bits &= bits - 1;
            return true;
        }
    }
}
