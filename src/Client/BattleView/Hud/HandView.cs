namespace Battle.View;

/// <summary>The local person's cards. Sliding along them selects one after the other; carried out of the hand, a card goes to the board or to the tray.</summary>
internal sealed class HandView : Node
{
    public const float Raised = 944, Sunk = 1000;
    private const float Margin = 32, CardHeight = 190, Lifted = 20;
    private const double MoveTime = 0.3;

    private readonly Table _table;
    private readonly List<HandCardView> _cards = [];
    private float _goal = Raised;

    public HandView(Table table)
    {
        _table = table;
        Size = new(Config.SCREEN_WIDTH, CardHeight);
        Carrying = new(table, this);
        Touch = new() { Press = Press, Tap = Tap, Hold = Read, DragStart = Carrying.Start, Drag = Carrying.Move, DragEnd = Carrying.End };
    }

    public Carrying Carrying { get; }

    /// <summary>So many of the last cards are still on their way from the pile.</summary>
    public int Coming { private get; set; }

    /// <summary>Where a card of the hand comes to rest, in the scene's units.</summary>
    public Rect Place(HandCard card) => View(card) is { } view ? new(view.Goal + new Vector2(0, _goal), view.Size) : default;

    /// <summary>Where a card of the hand lies, for a display that begins there.</summary>
    public HandCardView? View(HandCard card) => _cards.Find(view => view.Card == card);

    /// <summary>The same for a card that has just left the hand; of two copies either will do.</summary>
    public HandCardView? View(Model.MgCard card) => _cards.Find(view => view.Card.Card == card);

    /// <summary>Reads the hand anew: what is new slides in from the right, what has gone leaves.</summary>
    public void Refresh(bool isSunk)
    {
        var hand = _table.Battle.Player.Hand.Cards;
        foreach (var view in _cards.FindAll(view => !hand.Contains(view.Card)))
        {
            _cards.Remove(view);
            _ = Stage!.Run(() => view.Vanish(0.2));
        }
        foreach (var card in hand.SkipLast(Coming))
        {
            if (_cards.Exists(view => view.Card == card)) continue;
            _cards.Add(Add(new HandCardView(card)).At(Width, 0));
        }
        var selected = isSunk ? -1 : hand.FindIndex(card => card == _table.Person.Selected);
        foreach (var view in _cards)
        {
            var index = hand.IndexOf(view.Card);
            view.Refresh(_table.Person.Question, isSunk);
            view.Go(PlaceOf(index, hand.Count, selected), index == selected ? -Lifted : 0, MoveTime);
        }
        var goal = isSunk ? Sunk : Raised;
        if (goal != _goal) _ = this.MoveTo(0, _goal = goal, MoveTime);
    }

    /// <summary>Many cards lie over each other; only the selected one is seen whole.</summary>
    private static float PlaceOf(int index, int count, int selected)
    {
        const float whole = HandCardView.CardWidth, room = Config.SCREEN_WIDTH - 2 * Margin - whole;
        var isOpen = selected >= 0 && selected < count - 1;
        var step = Math.Min(whole, isOpen ? (room - whole) / Math.Max(1, count - 2) : room / Math.Max(1, count - 1));
        return Margin + step * index + (isOpen && index > selected ? whole - step : 0);
    }

    /// <summary>The front card under the pointer.</summary>
    public HandCardView? Under(Vector2 point)
    {
        var inside = FromScene(point);
        return _cards.FindLast(view => new Rect(view.Goal, view.Size).Contains(inside));
    }

    public bool IsOver(Vector2 point) => FromScene(point) is var inside && inside.Y > -Lifted - 6 && inside.Y < CardHeight;

    private HandCard? Pointed => Under(Stage!.Input.Pointer(Scene!))?.Card;

    private void Press(bool down)
    {
        if (down && Pointed is { } card) _table.Select(card);
    }

    private Task Tap()
    {
        if (Pointed is { } card) _table.Person.Tap(card);
        return Task.CompletedTask;
    }

    private Task Read() => Pointed is { } card ? _table.Read(card) : Task.CompletedTask;
}
