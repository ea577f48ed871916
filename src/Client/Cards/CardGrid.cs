namespace Cards;

/// <summary>
/// One page of a card list, its cards as large as the room allows. The slots are made once; each follows its card
/// to a new place and shows another one when its card has gone.
/// </summary>
internal sealed class CardGrid : Node
{
    private const float Gap = 6, MoveTime = 0.18f;
    private static readonly Vector2 Cell = CardInfo.FaceSize * (CardSlot.SlotWidth / CardInfo.FaceSize.X) + new Vector2(Gap);

    private readonly int _fewest;
    private readonly Func<CardSlot> _make;
    private readonly Stack<CardSlot> _free = [];

    /// <param name="fewest">The cards grow no larger than if there were so many.</param>
    public CardGrid(float width, float height, int fewest, Func<CardSlot> make) => (Size, _fewest, _make) = (new(width, height), fewest, make);

    /// <summary>Those that show a card, in the page's order.</summary>
    public CardSlot[] Slots { get; private set; } = [];

    /// <param name="turn">Where the page comes from: 1 from the right, -1 from the left, 0 when it only changes.</param>
    public void Show(IReadOnlyList<DeckCardSub> entries, int turn = 0)
    {
        var old = Slots.ToDictionary(slot => slot.Entry!);
        Slots = [.. entries.Select(entry => old.Remove(entry, out var slot) ? slot : null!)];
        foreach (var slot in old.Values)
        {
            slot.Free();
            _free.Push(slot);
        }
        var (columns, scale) = Fit(Math.Max(_fewest, entries.Count));
        var cell = Cell * scale;
        var left = (Width - columns * cell.X) / 2;
        foreach (var (i, entry) in entries.Index())
        {
            var (x, y) = (left + (i % columns + 0.5f) * cell.X, (i / columns + 0.5f) * cell.Y);
            if (Slots[i] is { } stays) _ = stays.ScaleTo(scale, MoveTime);
            else Slots[i] = Take().Centre(x + turn * 50, y).Scaled(scale);
            Slots[i].SetEntry(entry);
            _ = Slots[i].MoveTo(x, y, MoveTime);
        }
    }

    private CardSlot Take()
    {
        if (!_free.TryPop(out var slot)) return Add(_make());
        slot.StopMotions();
        slot.Visible = true;
        return slot;
    }

    /// <summary>The number of columns that leaves the cards largest.</summary>
    private (int Columns, float Scale) Fit(int count) => Enumerable.Range(1, count)
        .Select(columns => (columns, Math.Min(Width / (columns * Cell.X), Height / ((count + columns - 1) / columns * Cell.Y))))
        .MaxBy(fit => fit.Item2);
}
