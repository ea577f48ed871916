/*
 * Shows one entry of a list and is made to be used again for another. SetEntry compares the new
 * entry and mark with what is shown, so that the costly part, the card itself, is set only when it
 * differs, while signs and count are written each time. Free empties the slot but keeps its nodes;
 * the next SetEntry then sets the card anew.
 */
namespace Cards;

/// <summary>A card in a list, with what the list has written on it.</summary>
public sealed class CardSlot : Node
{
    public const float SlotWidth = 128;

    private readonly CardInfo _card;
    private readonly Sprite _cover, _select, _taisyo, _favorite;
    private readonly Sprite _tag = new("tag_count", 0, 0);
    private readonly Text _count;

    /// <param name="isCut">Shows the upper part of the card alone.</param>
    public CardSlot(float width = SlotWidth, bool isCut = false)
    {
        _card = Add(new CardInfo(width, isCut) { HasLight = false });
        _card.SetFontScale(1.2f);
        Size = _card.Size;
        var mark = width * 0.32f;
        _cover = Add(new Sprite("card-cover", Width, Height)).Hidden();
        _taisyo = Add(new Sprite("card-taisyo", mark, mark)).At(4, width * 0.3f).Hidden();
        _favorite = Add(new Sprite("card-favorite", mark, mark)).At(4, width * 0.3f).Hidden();
        _count = _tag.Add(new Text("", width * 0.18f, Palette.PaleGold) { StrokeWidth = 0.7f, StrokeColor = Palette.PaleGold });
        // Where it hides neither a name nor a value.
        if (isCut) Add(_tag).At(0, Height - 2, 0, 1);
        else Add(_tag).At(Width - 3, Height * 0.76f, 1, 1);
        _select = Add(new Sprite("focus", Width + 20, Height + 20)).At(-10, -10).Hidden();
    }

    /// <summary>Only a deck's leader lies here.</summary>
    internal bool IsForLeader { get; init; }

    public DeckCardSub? Entry { get; private set; }

    public bool IsSelected { get => _select.Visible; set => _select.Visible = value; }

    /// <summary>
    /// Does not touch Visible, so after Free the caller has to show the slot again.
    /// </summary>
    internal void SetEntry(DeckCardSub entry, CardMark mark)
    {
        // A leader's slot draws its card as leader whatever the mark says; the taisyo sign below
        // follows the mark alone.
        var isLeader = IsForLeader || mark.IsTaisyo;
        // CardInfoItems is read only if the entry is the same, which means that a card has been
        // set before. The jump must be decided here, while _count still holds the old words; a
        // slot that gets another card doesn't jump.
        if (Entry != entry || _card.CardInfoItems!.IsTaisyo != isLeader) _card.SetCard(isLeader ? CardLists.Leader(entry.Card, isThumbNail: true) : new(entry.Card, isThumbNail: true));
        else if (mark.Count > 0 && _count.Value != Words(mark.Count)) _ = Jump();
        Entry = entry;
        (_cover.Visible, _taisyo.Visible, _favorite.Visible, _tag.Visible) = (mark.IsCovered, mark.IsTaisyo, mark.IsFavorite, mark.Count > 0);
        _count.Value = Words(mark.Count);
        // Each digit more needs its room.
        _tag.Size = new Vector2(0.3f + 0.08f * $"{mark.Count}".Length, 0.26f) * Width;
        // Centred anew each time, since the tag has just changed its size: at width 128 it is
        // about 49 wide for one digit and 59 for two.
        _count.Centre(_tag.Width / 2, _tag.Height / 2 - 1);
    }

    internal void Free()
    {
        Entry = null;
        IsSelected = false;
        Visible = false;
    }

    /// <summary>
    /// SetEntry compares these words and not the numbers, so a step from 120 to 121 reads ×99 both
    /// times and causes no jump.
    /// </summary>
    private static string Words(int count) => $"×{Math.Min(99, count)}";

    private Task Jump()
    {
        _tag.Scale = new(1.3f);
        return _tag.ScaleTo(1, 0.15);
    }
}
