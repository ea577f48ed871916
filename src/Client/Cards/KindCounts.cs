using Model;

namespace Cards;

/// <summary>How many picked cards there are of each kind and of each rarity.</summary>
public sealed class KindCounts : Node
{
    private const float Step = 106;

    private readonly Text[] _counts;
    private readonly RarityCounts _rarities;

    public KindCounts(bool isDeck)
    {
        _counts = [.. CardLists.Kinds.Select((kind, i) =>
        {
            Add(new Text(kind, 28)).At(i * Step, 0, 0, 0.5f);
            return Add(new Text("", 32) { StrokeWidth = 0.7f, StrokeColor = Palette.Paper }).At(i * Step + 58, 0, 0, 0.5f);
        })];
        _rarities = Add(new RarityCounts(isDeck) { Pivot = default }).At(0, 38).Scaled(0.94f);
    }

    public void Show(IReadOnlyCollection<MgCard> cards)
    {
        foreach (var (kind, text) in _counts.Index()) text.Value = $"{cards.Count(card => card.type == kind)}";
        _rarities.Show(cards);
    }
}
