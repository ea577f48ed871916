namespace Battle.View;

/// <summary>The board as the local person sees it: his own side is always the lower one.</summary>
internal sealed class BoardView : Node
{
    public const float Cell = 132;

    private readonly Battle _battle;
    private readonly Dictionary<BattleCharacter, Piece> _pieces = [];
    private readonly Box _dim;

    public BoardView(Battle battle, Model.MgStage? stage)
    {
        _battle = battle;
        Size = new(Cell * CellPosition.Size);
        Ground = Add(new Ground(this, battle, stage));
        _dim = Add(new Box(Width, Height, Color.Black)).Faded(0);
        Marks = Add(new Node()).Sized(Width, Height);
        Choice = Marks.Add(new ChoiceMarks(this));
        Sky = Add(new SkyView(Size));
        Pieces = Add(new Node()).Sized(Width, Height);
        Plans = Add(new Plans(this));
        Add(Choice.Over);
        Add(new Sprite("board_frame", Width + 16, Height + 16)).At(-8, -8);
        Effects = Add(new Node()).Sized(Width, Height);
    }

    public Ground Ground { get; }
    /// <summary>Lies on the ground, below the pieces.</summary>
    public Node Marks { get; }
    public ChoiceMarks Choice { get; }
    public Plans Plans { get; }
    public Node Pieces { get; }
    /// <summary>Rain and fog, which hide no piece's numbers.</summary>
    public SkyView Sky { get; }
    /// <summary>Lies over the pieces and the frame.</summary>
    public Node Effects { get; }

    /// <summary>The ground steps back behind what is lit on it.</summary>
    public bool IsDimmed { set => _ = _dim.FadeTo(value ? 0.25f : 0, 0.2); }

    /// <summary>From the battle's cells to those that are seen, and back: the guest of an online battle sits at the other end.</summary>
    public CellPosition Turn(CellPosition cell) => _battle.Player.Index == 1 ? cell.Flip() : cell;

    /// <summary>The middle of a cell, in the board's units.</summary>
    public Vector2 Centre(CellPosition cell)
    {
        var seen = Turn(cell);
        return new((seen.X - 0.5f) * Cell, (seen.Y - 0.5f) * Cell);
    }

    /// <summary>A cell's rectangle, in the board's units.</summary>
    public Rect CellArea(CellPosition cell) => new(Centre(cell) - new Vector2(Cell / 2), new(Cell));

    /// <summary>The cell under a point of the board, or none.</summary>
    public CellPosition At(Vector2 point)
    {
        var cell = CellPosition.Raw((int)MathF.Floor(point.X / Cell) + 1, (int)MathF.Floor(point.Y / Cell) + 1);
        return cell.IsOnBoard ? Turn(cell) : CellPosition.None;
    }

    /// <summary>What stands for a unit. It is hidden while the local person doesn't see the unit.</summary>
    public Piece Piece(BattleCharacter unit)
    {
        if (_pieces.TryGetValue(unit, out var piece)) return piece;
        piece = _pieces[unit] = Pieces.Add(new Piece(unit)).Hidden(!unit.IsVisible);
        Place(piece);
        return piece;
    }

    /// <summary>Whatever has happened to the units, their numbers are those of this moment.</summary>
    public void ShowValues()
    {
        foreach (var piece in _pieces.Values) piece.ShowValues();
    }

    /// <summary>The unit whose turn it is stands out from the others; none, when nobody's is or he isn't seen.</summary>
    public void SetActing(BattleCharacter? unit)
    {
        Choice.Acting.Cells = unit == null ? BoardGrid.Empty : BoardGrid.Of(unit.Pos);
        foreach (var (other, piece) in _pieces)
            if (other != unit) _ = piece.ScaleTo(1, 0.15);
        if (unit != null) _ = Pieces.Add(Piece(unit)).ScaleTo(1.1f, 0.15);
    }

    /// <summary>Writes on the pieces which turn each unit has, once that is settled.</summary>
    public void ShowOrder(IEnumerable<(BattleCharacter Unit, int Number, bool IsDone)> order)
    {
        var turns = order.ToDictionary(turn => turn.Unit);
        foreach (var (unit, piece) in _pieces)
        {
            var turn = turns.GetValueOrDefault(unit);
            piece.SetOrder(turn.Number, turn.IsDone);
        }
    }

    /// <summary>Puts a unit's piece where the unit stands.</summary>
    public void Place(Piece piece) => piece.Centre(Centre(piece.Unit.Pos).X, Centre(piece.Unit.Pos).Y);

    /// <summary>Reads the units anew: who is there, who is seen, and what they can do now.</summary>
    public void Refresh()
    {
        var units = _battle.GetAllCharacter();
        foreach (var (unit, piece) in _pieces.ToArray())
            if (!units.Contains(unit))
            {
                _pieces.Remove(unit);
                piece.Remove();
            }
        foreach (var unit in units) Piece(unit).Refresh();
        Ground.Refresh();
    }

    /// <summary>Weather and time of day as they are now.</summary>
    public void ShowSky(double seconds)
    {
        var weather = _battle.CurrentWeather;
        Ground.Darken(_battle.CurrentTime == TimeType.NIGHT, weather switch { WeatherType.SUNNY => 0, WeatherType.CLOUDY => 0.5f, _ => 1 }, seconds);
        Sky.Show(weather);
    }
}
