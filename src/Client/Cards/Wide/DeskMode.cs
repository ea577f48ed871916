using Model;

namespace Cards;

/// <summary>One kind of cards on a wide screen.</summary>
/// <param name="IsPick">These are the picked ones, each copy for itself.</param>
public sealed record CardTab(string Name, Func<IEnumerable<DeckCardSub>> Entries, bool IsPick = false, int Rows = 2)
{
    /// <summary>Only the screen itself opens it.</summary>
    public bool IsApart { get; init; }

    /// <summary>Told while there are no cards.</summary>
    public string Hint { get; init; } = "";

    internal CardGridCursor Cursor { get; } = new(Rows);
}

/// <summary>An entry of the menu beside the cards.</summary>
public sealed record DeskItem(string Name, Func<Task> Do);

/// <summary>To the left of the first card: the menu, or nothing, with or without a sound.</summary>
public enum EdgeRule { Menu, Silent, Sound }

/// <summary>What the keys do while the cards have them.</summary>
/// <param name="A">With the card under the cursor, if anything.</param>
public sealed record DeskMode(Action<MgCard>? A, Action B)
{
    /// <summary>With the card under the cursor. By default that is shown whole.</summary>
    public Action<MgCard>? X { get; init; }

    /// <summary>What the keys are said to do; nothing is said of those without a word.</summary>
    public string WordA { get; init; } = "";
    public string WordB { get; init; } = "";
    public string WordX { get; init; } = "詳細";

    /// <summary>Other kinds can be opened, and the menu from anywhere.</summary>
    public bool IsFree { get; init; } = true;

    public EdgeRule Edge { get; init; } = EdgeRule.Menu;

    /// <summary>The player has gone back to the menu.</summary>
    public Action? Left { get; init; }
}
