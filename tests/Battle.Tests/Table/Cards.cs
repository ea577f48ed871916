using Kiban;
using Model;

namespace Battle.Tests;

/// <summary>Small cards for tests. Numbers that no effect is made for do nothing but stand and fight.</summary>
public static class Cards
{
    public static MgCard Busyo(string number = "GX-01", Config.CharacterType type = Config.CharacterType.ASHIGARU,
        int action = 2, int power = 2, int life = 5, int level = 1, int line = 0, int priority = 0) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.BUSYO,
        warload_type = type, warload_action = action, warload_power = power, warload_life = life,
        card_level = level, upgrade_card_number = line,
        mg_card_warload1 = new() { effect_priority = priority },
    };

    public static MgCard Denrei(string number = "MX-01", int cost = 1, int order = 1) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.DENREI,
        mg_card_orderly1 = new() { action_cost = cost, action_order = order },
    };

    public static MgCard Keiryaku(string number = "SX-01", int order = 1) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.KEIRYAKU,
        mg_card_tactics1 = new() { action_order = order },
    };

    /// <summary>A counter-stratagem.</summary>
    public static MgCard Hankei(string number = "SX-02") => Keiryaku(number, 0);

    /// <summary>So many different generals.</summary>
    public static List<MgCard> Deck(int count = 29) => [.. Enumerable.Range(1, count).Select(i => Busyo($"GX-{i:00}"))];

    /// <summary>A card for each effect there is, with numbers that follow from its name.</summary>
    public static readonly List<MgCard> All = [.. typeof(CardEffect).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(CardEffect)) && !type.IsAbstract)
        .OrderBy(type => type.Name, StringComparer.Ordinal).Select(Of)];

    private static MgCard Of(Type effect)
    {
        var (number, dice) = (effect.Name.Insert(2, "-"), new Random(int.Parse(effect.Name[2..]) + effect.Name[1]));
        if (effect.IsSubclassOf(typeof(CardEffectHankei))) return Hankei(number);
        if (effect.IsSubclassOf(typeof(CardEffectKeiryaku))) return Keiryaku(number, dice.Next(1, 5));
        if (effect.IsSubclassOf(typeof(CardEffectDenrei))) return Denrei(number, dice.Next(3), dice.Next(1, 4));
        var card = Busyo(number, (Config.CharacterType)dice.Next(7), dice.Next(1, 5), dice.Next(1, 5), dice.Next(2, 8), priority: dice.Next(3));
        (card.christian_flag, card.mg_card_rarity.name) = (dice.Next(2), dice.Next(2) == 0 ? "コモン" : "レア");
        return card;
    }
}
