using Model;
using Service;

namespace Cards;

/// <summary>A card and how many copies of it a list holds; its owner decides what they stand for.</summary>
public sealed class DeckCardSub(MgCard card)
{
    public MgCard Card => card;
    public int Number { get; private set; } = 1;

    /// <summary>There may be less than none for a while.</summary>
    public void Add(int copies) => Number += copies;

    public void Sub(int copies) => Number -= copies;
}

/// <summary>Cards in pages of whole rows, each card once.</summary>
public sealed class CardList(int pageShowCount)
{
    private const int MaxCol = 5;

    private readonly List<DeckCardSub> _listCards = [];

    public IReadOnlyList<DeckCardSub> ListCards => _listCards;

    /// <summary>Every copy of every card.</summary>
    public IEnumerable<MgCard> Cards => _listCards.SelectMany(entry => Enumerable.Repeat(entry.Card, Math.Max(0, entry.Number)));

    /// <summary>From 1, and never behind the last page.</summary>
    public int Page { get => Math.Clamp(field, 1, Math.Max(1, MaxPage)); set; } = 1;
    public int PageShowCount { get; set; } = pageShowCount;
    public int PageSize => PageShowCount / MaxCol * MaxCol;
    public int MaxPage => (_listCards.Count + PageSize - 1) / PageSize;

    public IEnumerable<DeckCardSub> Shown => _listCards.Skip((Page - 1) * PageSize).Take(PageSize);

    public DeckCardSub? FindEntry(string cardNumber) => _listCards.Find(entry => entry.Card.card_number == cardNumber);

    /// <summary>One copy more.</summary>
    public void Add(MgCard card)
    {
        if (FindEntry(card.card_number) is { } entry) entry.Add(1);
        else _listCards.Add(new(card));
    }

    /// <summary>One copy less. The last one takes its entry with it.</summary>
    public void Remove(DeckCardSub entry)
    {
        if (entry.Number > 1) entry.Sub(1);
        else _listCards.Remove(entry);
    }

    public void SetPage(string cardNumber)
    {
        var place = _listCards.FindIndex(entry => entry.Card.card_number == cardNumber);
        if (place >= 0) Page = place / PageSize + 1;
    }

    /// <param name="first">The number of the card that goes before all others.</param>
    public void Sort(SortCondition condition, bool descending, string? first = null)
    {
        var cards = _listCards.ConvertAll(entry => entry.Card);
        var entries = _listCards.ToDictionary(entry => entry.Card.card_number);
        CardOrder.Sort(cards, condition, descending, first);
        _listCards.Clear();
        _listCards.AddRange(cards.Select(card => entries[card.card_number]));
    }

    public void Clear()
    {
        _listCards.Clear();
        Page = 1;
    }
}
