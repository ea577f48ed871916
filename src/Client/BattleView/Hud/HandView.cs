namespace Battle.View;

/// <summary>The local person's cards.</summary>
internal sealed class HandView : Node
{
    private readonly Table _table;

    public HandView(Table table)
    {
        _table = table;
        Size = new(Config.SCREEN_WIDTH, 190);
    }

    /// <summary>Lifts the hand over everything that lies over the board, for the time of a combat; null puts it back.</summary>
    public void Lift(float? top)
    {
        if (top is { } y) _table.Front.Add(this).At(0, y);
        else _table.Hud.Add(this).At(0, 944);
    }
}
