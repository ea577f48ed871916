using Kiban;
using Model;
using Service;

namespace Core.Tests;

public class CardOrderTests
{
    private static MgCard General(string number, int value, string color = Config.COLOR_RED) => new()
    {
        id = number, card_number = number, type = Config.CardType.BUSYO, mg_card_color_id = color, mg_card_rarity = new() { sort = value },
        warload_action = value, warload_power = value, warload_life = value, warload_type = (Config.CharacterType)value,
    };

    private static MgCard Messenger(string number, int cost) => new()
    {
        id = number, card_number = number, type = Config.CardType.DENREI, mg_card_orderly1 = new() { action_cost = cost }, mg_card_rarity = new() { sort = 1 },
    };

    private static MgCard Stratagem(string number) => new() { id = number, card_number = number, type = Config.CardType.KEIRYAKU, mg_card_rarity = new() { sort = 1 } };

    private static readonly MgCard[] Cards =
    [
        Messenger("MR-01", 3), General("GR-02", 1), Stratagem("SR-01"), General("GW-01", 2, Config.COLOR_WHITE), General("GR-01", 2), Messenger("MR-02", 0), Messenger("MR-03", 1),
    ];

    [Theory]
    [InlineData(SortCondition.NAME, false, "GR-01 GR-02 GW-01 MR-01 MR-02 MR-03 SR-01")]
    [InlineData(SortCondition.NAME, true, "SR-01 MR-03 MR-02 MR-01 GW-01 GR-02 GR-01")]
    [InlineData(SortCondition.ACTION, false, "GR-02 GR-01 GW-01 SR-01 MR-03 MR-01 MR-02")]
    [InlineData(SortCondition.ACTION, true, "GR-01 GW-01 GR-02 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.RARE, false, "GR-02 SR-01 MR-01 MR-02 MR-03 GR-01 GW-01")]
    [InlineData(SortCondition.RARE, true, "GR-01 GW-01 GR-02 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.POWER, false, "GR-02 GR-01 GW-01 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.POWER, true, "GR-01 GW-01 GR-02 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.TYPE, true, "GR-01 GW-01 GR-02 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.LIFE, false, "GR-02 GR-01 GW-01 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.DECK, false, "GR-01 GR-02 GW-01 SR-01 MR-01 MR-02 MR-03")]
    [InlineData(SortCondition.DECK, true, "MR-03 MR-02 MR-01 SR-01 GR-02 GR-01 GW-01")]
    public void Cards_are_in_order(SortCondition condition, bool descending, string expected)
    {
        var cards = Cards.ToList();
        CardOrder.Sort(cards, condition, descending);
        Assert.Equal(expected, string.Join(' ', cards.Select(card => card.card_number)));
    }

    [Fact]
    public void The_commander_goes_first()
    {
        List<MgCard> cards = [.. Cards, .. Cards];
        CardOrder.Sort(cards, SortCondition.POWER, descending: true, general: "MR-02");
        Assert.Equal(["MR-02", "MR-02", "GR-01", "GR-01"], cards.Take(4).Select(card => card.card_number));
    }
}
