namespace Battle.View;

/// <summary>Shows on the board what is asked: the cells that answer, the one chosen, the unit that acts, and where it could go or strike.</summary>
internal sealed class ChoiceMarks : Node
{
    private readonly BoardView _board;
    private readonly Node _arrows;
    private readonly Marks _lit, _reach, _target, _chosen, _drop;

    public ChoiceMarks(BoardView board)
    {
        Over = new();
        _target = Over.Add(new Marks(board, "mark_target"));
        _board = board;
        _reach = Add(new Marks(board, "mark_reach"));
        _lit = Add(new Marks(board, "mark_lit"));
        _arrows = Add(new Node());
        Acting = Add(new Marks(board, "mark_acting"));
        _chosen = Add(new Marks(board, "mark_drop"));
        _drop = Add(new Marks(board, "mark_drop"));
    }

    /// <summary>What of it lies over the pieces.</summary>
    public Node Over { get; }

    /// <summary>The unit whose turn it is.</summary>
    public Marks Acting { get; }

    /// <summary>The cell under a card that is being dragged.</summary>
    public CellPosition Drop { set => _drop.Cells = value.IsOnBoard ? BoardGrid.Of(value) : BoardGrid.Empty; }

    public void Show(Question? question)
    {
        var cells = question?.Cells ?? BoardGrid.Empty;
        var chosen = question is { Chosen.IsOnBoard: true } ? BoardGrid.Of(question.Chosen) : BoardGrid.Empty;
        if (question is UseHand hand)
            foreach (var cell in hand.Targets) chosen |= cell;
        var targets = (question as UnitQuestion)?.Targets ?? BoardGrid.Empty;
        // Under a fight or a stratagem there is no board to drop a card on.
        _lit.Cells = question is PlayAnywhere ? BoardGrid.Empty : cells - chosen;
        _chosen.Cells = chosen - targets;
        _target.Cells = chosen & targets;
        _reach.Cells = question is AttackTarget { Unit: var attacker } ? attacker.AttackRange - cells - attacker.Pos : BoardGrid.Empty;
        _arrows.Clear();
        if (question is not UnitQuestion { Unit.Pos: var from }) return;
        ShowArrows(from, cells - targets, "move");
        ShowArrows(from, targets, "attack");
    }

    private void ShowArrows(CellPosition from, BoardGrid cells, string kind)
    {
        foreach (var to in Arrow.Farthest(from, cells)) _arrows.Add(new Arrow(_board.Centre(from), _board.Centre(to), kind));
    }
}
