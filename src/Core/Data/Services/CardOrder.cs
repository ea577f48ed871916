using Kiban;

namespace Service;

/// <summary>The one order of cards in all lists of the game.</summary>
public static class CardOrder
{
    private static readonly Comparison<Model.MgCard> ByDeck = (a, b) => CheckCommon(a, b, 1);

    /// <summary>Sorts in place; cards that compare equal keep their places.</summary>
    /// <param name="general">The number of the card whose copies go first.</param>
    public static void Sort(List<Model.MgCard> cards, SortCondition condition, bool descending, string? general = null)
    {
        var compare = Comparer(condition, descending ? -1 : 1);
        var copies = cards.ToLookup(card => card.card_number); // who never sells has thousands: each card finds its place once
        var sorted = new List<Model.MgCard>(copies.Count);
        // A free messenger compares by its number with those that cost something, so it can contradict their order: it takes its place last.
        foreach (var card in copies.Select(same => same.First()).OrderBy(card => card.type == Config.CardType.DENREI && Cost(card) is null))
        {
            var place = sorted.Count;
            while (place > 0 && Compare(card, sorted[place - 1]) < 0) place--;
            sorted.Insert(place, card);
        }
        cards.Clear();
        cards.AddRange(sorted.SelectMany(card => copies[card.card_number]));

        int Compare(Model.MgCard a, Model.MgCard b)
        {
            if (general is null) return compare(a, b);
            if (a.card_number == b.card_number) return 0;
            return a.card_number == general ? -1 : b.card_number == general ? 1 : compare(a, b);
        }
    }

    private static Comparison<Model.MgCard> Comparer(SortCondition condition, int order) => condition switch
    {
        SortCondition.DEFAULT or SortCondition.NAME => (a, b) => CheckCardNumber(a, b, order),
        SortCondition.ACTION => Then(Config.CardType.BUSYO, card => card.warload_action, order, Then(Config.CardType.DENREI, Cost, order, ByDeck)),
        SortCondition.RARE => (a, b) => Or(order * a.mg_card_rarity.sort.CompareTo(b.mg_card_rarity.sort), ByDeck, a, b),
        SortCondition.POWER => Then(Config.CardType.BUSYO, card => card.warload_power, order, ByDeck),
        SortCondition.TYPE => Then(Config.CardType.BUSYO, card => (int)card.warload_type, order, ByDeck),
        SortCondition.LIFE => Then(Config.CardType.BUSYO, card => card.warload_life, order, ByDeck),
        SortCondition.DECK => (a, b) => CheckCommon(a, b, order),
        _ => (_, _) => 0,
    };

    /// <summary>Compares two cards of one kind by a value, and all else, or equal ones, as told. A card without the value compares by it with none.</summary>
    private static Comparison<Model.MgCard> Then(int kind, Func<Model.MgCard, int?> value, int order, Comparison<Model.MgCard> otherwise) => (a, b) =>
        a.type == kind && b.type == kind && value(a) is { } first && value(b) is { } second
            ? Or(order * first.CompareTo(second), otherwise, a, b)
            : otherwise(a, b);

    private static int Or(int result, Comparison<Model.MgCard> otherwise, Model.MgCard a, Model.MgCard b) => result != 0 ? result : otherwise(a, b);

    private static int? Cost(Model.MgCard card) => card.mg_card_orderly1?.action_cost is >= 1 and var cost ? cost : null;

    private static int CheckCommon(Model.MgCard a, Model.MgCard b, int order)
    {
        var byType = order * Rank(a.type).CompareTo(Rank(b.type));
        if (byType != 0) return byType;
        // White goes last within its kind, whatever the direction.
        var byColor = (a.mg_card_color_id == Config.COLOR_WHITE).CompareTo(b.mg_card_color_id == Config.COLOR_WHITE);
        return byColor != 0 ? byColor : CheckCardNumber(a, b, order);
    }

    private static int CheckCardNumber(Model.MgCard a, Model.MgCard b, int order) => order * Math.Sign(string.CompareOrdinal(a.card_number, b.card_number));

    /// <summary>Generals, then stratagems, then messengers.</summary>
    private static int Rank(int type) => type switch { Config.CardType.BUSYO => 0, Config.CardType.KEIRYAKU => 1, _ => 2 };
}
