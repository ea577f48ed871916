/*
 * Builds four pairs of texts in the order of Rarities, and Show fills them by walking both arrays
 * together. A rarity's place thus decides its icon, its position and its numbers at once. Limits
 * appear only for a deck.
 */
using Model;

namespace Cards;

/// <summary>How many cards of each rarity there are, the rarest first; with the most that a deck may hold, if they are for one.</summary>
public sealed class RarityCounts : Node
{
    /// <summary>
    /// Reordering this needs new icons too: the constructor gives index 0 the sprite rare_4 and
    /// index 3 rare_1.
    /// </summary>
    public static readonly string[] Rarities = [Config.RARITY_LEGEND, Config.RARITY_RARE, Config.RARITY_UNCOMMON, Config.RARITY_COMMON];

    private const float Step = 82;

    private readonly (Text Count, Text Limit)[] _texts;
    private readonly bool _isDeck;

    public RarityCounts(bool isDeck)
    {
        _isDeck = isDeck;
        Size = new(4 * Step, 32);
        _texts = [.. Rarities.Select((_, i) =>
        {
            Add(new Sprite($"rare_{4 - i}")).Centre(14 + i * Step, 16);
            return (Add(new Text("0", 28) { StrokeWidth = 0.7f, StrokeColor = Palette.Paper, Fit = Step - 36 }).At(31 + i * Step, 16, 0, 0.5f), Add(new Text("", 24, Palette.Faded)).At(0, 17, 0, 0.5f));
        })];
    }

    public void Show(IEnumerable<MgCard> cards)
    {
        var numbers = cards.CountBy(card => card.mg_card_rarity_id).ToDictionary();
        foreach (var (rarity, (count, limit)) in Rarities.Zip(_texts))
        {
            // CountBy has no entry for a rarity without cards, so the default of 0 is shown.
            var number = numbers.GetValueOrDefault(rarity);
            var most = DeckRules.RarityLimit(rarity);
            count.Value = $"{number}";
            // A limit as large as the whole deck's tells the player nothing, so its text stays
            // empty and the colour unchanged.
            if (!_isDeck || most == Config.DECK_LIMIT) continue;
            count.Color = count.StrokeColor = number < most ? Palette.Paper : Palette.PaleGold;
            limit.Value = $"/{most}";
            // Must follow the new count, whose width decides where the limit begins.
            limit.Position = new(count.Position.X + count.Width, limit.Position.Y);
        }
    }
}
