namespace Cards;

/// <summary>
/// Cards side by side. The slots are made once; each follows its card to a new place and shows another one when its card has gone.
/// </summary>
internal sealed class CardGrid(Func<CardSlot> make) : Node
{
    private const float MoveTime = 0.15f;

    private readonly Stack<CardSlot> _free = [];

    /// <summary>Those that show a card, in their order.</summary>
    public CardSlot[] Slots { get; private set; } = [];

    /// <param name="place">The middle of each card, by its number.</param>
    /// <param name="turn">Where the page comes from: 1 from the right, -1 from the left, 0 when it only changes.</param>
    public void Show(IEnumerable<DeckCardSub> entries, Func<DeckCardSub, CardMark> mark, Func<int, Vector2> place, float scale = 1, int turn = 0)
    {
        var old = Slots.ToDictionary(slot => slot.Entry!);
        var shown = entries.Select(entry => (Entry: entry, Slot: old.Remove(entry, out var slot) ? slot : null)).ToArray();
        foreach (var slot in old.Values)
        {
            slot.Free();
            _free.Push(slot);
        }
        Slots = [.. shown.Select((each, i) =>
        {
            var at = place(i);
            var slot = each.Slot ?? Take().Centre(at.X + turn * 50, at.Y).Scaled(scale);
            slot.SetEntry(each.Entry, mark(each.Entry));
            _ = slot.ScaleTo(scale, MoveTime);
            _ = slot.MoveTo(at.X, at.Y, MoveTime);
            return slot;
        })];
    }

    private CardSlot Take()
    {
        if (!_free.TryPop(out var slot)) return Add(make());
        slot.StopMotions();
        slot.Visible = true;
        return slot;
    }
}
