namespace Battle.View;

/// <summary>The board as the local person sees it: his own side is always the lower one.</summary>
internal sealed class BoardView : Node
{
    public const float Cell = 132;

    private readonly Battle _battle;
    private readonly Dictionary<BattleCharacter, Piece> _pieces = [];

    public BoardView(Battle battle)
    {
        _battle = battle;
        Size = new(Cell * CellPosition.Size);
        Ground = Add(new Node()).Sized(Width, Height);
        Marks = Add(new Node()).Sized(Width, Height);
        Pieces = Add(new Node()).Sized(Width, Height);
        Effects = Add(new Node()).Sized(Width, Height);
    }

    public Node Ground { get; }
    /// <summary>Lies on the ground, below the pieces.</summary>
    public Node Marks { get; }
    public Node Pieces { get; }
    /// <summary>Lies over the pieces.</summary>
    public Node Effects { get; }

    /// <summary>The middle of a cell, in the board's units.</summary>
    public Vector2 Centre(CellPosition cell)
    {
        var seen = IsTurned ? cell.Flip() : cell;
        return new((seen.X - 0.5f) * Cell, (seen.Y - 0.5f) * Cell);
    }

    /// <summary>The cell under a point of the board, or none.</summary>
    public CellPosition At(Vector2 point)
    {
        var cell = CellPosition.Raw((int)MathF.Floor(point.X / Cell) + 1, (int)MathF.Floor(point.Y / Cell) + 1);
        return !cell.IsOnBoard ? CellPosition.None : IsTurned ? cell.Flip() : cell;
    }

    /// <summary>What stands for a unit. It is hidden while the local person doesn't see the unit.</summary>
    public Piece Piece(BattleCharacter unit)
    {
        if (!_pieces.TryGetValue(unit, out var piece)) _pieces[unit] = piece = Pieces.Add(new Piece(unit)).Centre(Centre(unit.Pos).X, Centre(unit.Pos).Y);
        return piece;
    }

    /// <summary>Puts every unit on its cell as it is now.</summary>
    public void Refresh()
    {
        foreach (var unit in _battle.GetAllCharacter()) Piece(unit);
    }

    private bool IsTurned => _battle.Player.Index == 1;
}
