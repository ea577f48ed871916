namespace Battle.View;

/// <summary>A card on its way from the hand to a cell or to the tray.</summary>
internal sealed class Carrying(Table table, HandView hand)
{
    /// <summary>So much further sideways than up or down goes a finger that looks through the hand. Any other one is carrying its card away.</summary>
    private const float Flat = 3;

    private HandCardView? _card;
    private Vector2 _taken;
    private Node? _copy;
    private bool _isOut;

    public bool Start(Drag drag)
    {
        (_card, _taken, _isOut) = (hand.Under(drag.Start), drag.Start, false);
        return _card != null;
    }

    public void Move(Drag drag)
    {
        if (_card == null) return;
        if (!_isOut)
        {
            if (hand.IsOver(drag.Position))
            {
                var way = drag.Position - _taken;
                if (Math.Abs(way.X) < Flat * Math.Abs(way.Y) || hand.Under(drag.Position) is not { } other || other == _card) return;
                (_card, _taken) = (other, drag.Position);
                table.Select(other.Card);
                return;
            }
            _isOut = true;
            if (table.Person.Question?.CanDrag(_card.Card) == true) TakeOut();
        }
        if (_copy == null) return;
        _copy.Position = drag.Position;
        var cell = Target(drag.Position);
        table.Board.Choice.Drop = cell;
        var isOverTray = IsOverTray(drag.Position);
        table.Hud.Tray.Name = isOverTray ? "tray_open" : "tray";
        _copy.Alpha = cell.IsOnBoard || isOverTray ? 1 : 0.7f;
    }

    /// <summary>A drag that never left the hand is a tap; one that was refused is nothing.</summary>
    public void End(Drag drag, Vector2 speed)
    {
        var (card, isCarried) = (_card?.Card, _copy != null);
        Cancel();
        if (card == null) return;
        if (!_isOut) table.Person.Tap(card);
        else if (!isCarried) return;
        else if (IsOverTray(drag.Position)) table.Person.Discard(card);
        else if (Target(drag.Position) is { IsOnBoard: true } cell) table.Person.Drop(card, cell);
    }

    /// <summary>The card goes back: its question is closed.</summary>
    public void Cancel()
    {
        if (_card != null) _card.IsAway = false;
        _copy?.Remove();
        (_card, _copy) = (null, null);
        table.Board.Choice.Drop = CellPosition.None;
        table.Hud.Tray.Name = "tray";
        ShowTray();
        table.Board.IsDimmed = false;
    }

    /// <summary>It lies there while a card is carried, and all the time while cards have to go.</summary>
    public void ShowTray() => table.Hud.IsTrayOpen = table.Person.Question is { CanDiscard: true } question && (_copy != null || question is ThrowAway);

    /// <summary>The whole lower edge of the screen takes what may be thrown away, not the tray alone.</summary>
    private bool IsOverTray(Vector2 point) => table.Person.Question is { CanDiscard: true } && point.Y > table.Hud.Tray.Area.Y;

    private void TakeOut()
    {
        _copy = table.Front.Add(new HandCardView(_card!.Card, table.Person.Question));
        _copy.Origin = new(0.5f, 0.7f);
        _card.IsAway = true;
        ShowTray();
        table.Board.IsDimmed = true;
    }

    /// <summary>The cell that would take the card here. What needs no cell may be dropped anywhere above the hand.</summary>
    private CellPosition Target(Vector2 point)
    {
        if (table.Person.Question is not { } question) return CellPosition.None;
        var cell = table.Board.At(table.Board.FromScene(point));
        if (question.NeedsNoCell) return point.Y < hand.Position.Y ? cell.IsOnBoard ? cell : Question.Anywhere : CellPosition.None;
        return cell.IsOnBoard && question.Cells[cell] ? cell : CellPosition.None;
    }
}
