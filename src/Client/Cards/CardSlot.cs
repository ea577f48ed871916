namespace Cards;

/// <summary>A card in a list, with the marks that the list's owner puts on it.</summary>
public sealed class CardSlot : Node
{
    public const float SlotWidth = 136;

    private readonly CardInfo _card = new(SlotWidth);
    private readonly Sprite _cover, _select, _taisyo, _favorite;
    private readonly Badge _count = new();

    public CardSlot()
    {
        Size = _card.Size;
        _card.SetFontScale(1.2f);
        Add(_card);
        _cover = Add(new Sprite("card-cover", Width, Height)).Hidden();
        _taisyo = Add(new Sprite("card-taisyo")).Centre(24, Height * 0.38f).Hidden();
        _favorite = Add(new Sprite("card-favorite")).Centre(24, Height * 0.58f).Hidden();
        Add(_count).Centre(Width - 20, Height * 0.67f);
        _select = Add(new Sprite("cursor", Width + 20, Height + 20)).At(-10, -10).Hidden();
    }

    public DeckCardSub? Entry { get; private set; }

    /// <summary>Greyed: it can't be taken.</summary>
    public bool IsCovered { get => _cover.Visible; set => _cover.Visible = value; }
    /// <summary>Leads the deck.</summary>
    public bool IsTaisyo { get => _taisyo.Visible; set => _taisyo.Visible = value; }
    public bool IsFavorite { get => _favorite.Visible; set => _favorite.Visible = value; }
    public bool IsSelected { get => _select.Visible; set => _select.Visible = value; }
    /// <summary>The number on the card's edge; none for 0.</summary>
    public int Count { get => _count.Count; set => _count.Count = value; }

    /// <summary>Shows an entry with the usual marks: how many there are, and a cover when there are none left.</summary>
    internal void SetEntry(DeckCardSub entry)
    {
        if (Entry != entry) _card.SetCard(new(entry.Card, isThumbNail: true));
        Entry = entry;
        (IsCovered, IsTaisyo, IsFavorite, Count) = (entry.Number < 1, false, false, entry.Number > 1 ? Math.Min(99, entry.Number) : 0);
    }

    internal void Free()
    {
        Entry = null;
        IsSelected = false;
        Visible = false;
    }
}
