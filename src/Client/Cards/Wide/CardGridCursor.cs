namespace Cards;

/// <summary>Where a key has led on a page of cards.</summary>
public enum GridStep { Refused, Moved, LeftEdge }

/// <summary>
/// A place among cards that lie in pages of five columns, moved by keys. It never comes to rest on an empty place,
/// but may be left on one when cards go.
/// </summary>
public sealed class CardGridCursor(int rows)
{
    public const int Columns = 5;

    /// <summary>All cards of the list.</summary>
    public int Count { get; set; }

    /// <summary>From 1. It stays where it is when cards go, even behind the last page.</summary>
    public int Page { get; private set; } = 1;
    public int Column { get; private set; }
    public int Row { get; private set; }

    public int PageSize => rows * Columns;
    public int MaxPage => (Count + PageSize - 1) / PageSize;
    public int Index => (Page - 1) * PageSize + Row * Columns + Column;
    public bool IsFilled => Index < Count;

    public GridStep Move(Key key) => key switch
    {
        Key.Up => Row > 0 && Go(Column, Row - 1) ? GridStep.Moved : GridStep.Refused,
        Key.Down => Down(),
        Key.Right => Right(),
        Key.Left => Left(),
        _ => GridStep.Refused,
    };

    public bool Turn(int by)
    {
        if (by > 0 ? Page >= MaxPage : Page <= 1) return false;
        Page += by;
        Home();
        return true;
    }

    /// <summary>To the first card of the page.</summary>
    public void Home() => (Column, Row) = (0, 0);

    /// <summary>To the first card of all.</summary>
    public void Restart()
    {
        Page = 1;
        Home();
    }

    /// <summary>The card under the cursor may have been the last one: then the one before it is next.</summary>
    public void StepBack()
    {
        if (IsFilled || Index == 0) return;
        var at = Index - 1;
        (Page, Row, Column) = (at / PageSize + 1, at % PageSize / Columns, at % Columns);
    }

    /// <summary>Onto the next row, or as far left on it as there are cards.</summary>
    private GridStep Down()
    {
        if (Row + 1 >= rows) return GridStep.Refused;
        for (var column = Column; column >= 0; column--)
            if (Go(column, Row + 1)) return GridStep.Moved;
        return GridStep.Refused;
    }

    private GridStep Right()
    {
        if (Column + 1 < Columns) return Go(Column + 1, Row) ? GridStep.Moved : GridStep.Refused;
        if (Page >= MaxPage) return GridStep.Refused;
        (Page, Column) = (Page + 1, 0);
        if (!IsFilled) Row = 0;
        return GridStep.Moved;
    }

    private GridStep Left()
    {
        if (Column > 0) Column--;
        else if (Page == 1) return GridStep.LeftEdge;
        else
        {
            (Page, Column) = (Page - 1, Columns - 1);
            if (!IsFilled) Home();
        }
        return GridStep.Moved;
    }

    private bool Go(int column, int row)
    {
        var (oldColumn, oldRow) = (Column, Row);
        (Column, Row) = (column, row);
        if (IsFilled) return true;
        (Column, Row) = (oldColumn, oldRow);
        return false;
    }
}
