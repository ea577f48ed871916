using Model;

namespace Cards;

/// <summary>How many picked cards there are of each kind and of each rarity.</summary>
public sealed class KindCounts : Node
{
    private const float Step = 106;

    private readonly Text[] _counts;
    private readonly RarityCounts _rarities;

    /// <param name="isLine">As the head of a tray; otherwise the rarities stand below the kinds.</param>
    public KindCounts(bool isDeck, bool isLine = false)
    {
        var size = isLine ? 24 : 28;
        _counts = [.. CardLists.Kinds.Select((kind, i) =>
        {
            Add(new Text(kind, size)).At(i * Step, 0, 0, 0.5f);
            return Add(new Text("", size + 4) { StrokeWidth = 0.7f, StrokeColor = Palette.Paper, Fit = Step - 2 * size - 8 }).At(i * Step + 2 * size + 2, 0, 0, 0.5f);
        })];
        _rarities = Add(new RarityCounts(isDeck) { Pivot = default });
        if (isLine) _rarities.At(330, -16);
        else _rarities.At(0, 38).Scaled(0.94f);
    }

    public void Show(IReadOnlyCollection<MgCard> cards)
    {
        foreach (var (kind, text) in _counts.Index()) text.Value = $"{cards.Count(card => card.type == kind)}";
        _rarities.Show(cards);
    }
}
