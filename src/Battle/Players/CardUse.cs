namespace Battle;

/// <summary>Whether a card can be played in the strategy phase: on which cells and on how many of them, or why not.</summary>
public readonly record struct CardUse(int Targets, BoardGrid Cells, string? Refusal)
{
    /// <summary>A card that never is played in this phase gives no reason.</summary>
    public static readonly CardUse No = new(0, BoardGrid.Empty, "");

    public bool CanUse => Refusal == null;

    public static CardUse On(BoardGrid cells, int targets = 1) => new(targets, cells, null);

    public static CardUse Refuse(string text) => new(0, BoardGrid.Empty, text);
}
