using Microsoft.Xna.Framework;
using Model;

namespace Client.Tests;

public sealed class CardTests : IDisposable
{
    private readonly Game _game = new();

    public void Dispose() => _game.Dispose();

    internal static MgCard General(string number = "GR-01", int level = 1, string rarity = "レア", int sex = 0) => new()
    {
        id = number, card_number = number, name = number, type = Config.CardType.BUSYO, card_level = level, sex = sex, warload_action = 4, warload_power = 5, warload_life = 6,
        mg_card_color = new() { name = "赤" }, mg_card_rarity = new() { name = rarity },
        mg_card_warload1 = new() { name = "突撃", description = "長い説明", description_simple = "説明" },
    };

    private static MgCard Messenger => new()
    {
        card_number = "MU-01", type = Config.CardType.DENREI, mg_card_color = new() { name = "青" }, mg_card_rarity = new() { name = "コモン" },
        mg_card_orderly1 = new() { action_cost = 3 },
    };

    private static MgCard Stratagem(int order) => new()
    {
        card_number = "SY-01", type = Config.CardType.KEIRYAKU, mg_card_color = new() { name = "黄" }, mg_card_rarity = new() { name = "レジェンド" },
        mg_card_tactics1 = new() { action_order = order },
    };

    [Fact]
    public void A_card_wears_the_pieces_of_its_kind_colour_and_rarity()
    {
        static (string?, string?, string?, int) Pieces(MgCard card, bool leads = false) =>
            new CardInfoItems(card, leads) is var items ? (items.FrameSprite, items.NamePlateSprite, items.Icon, items.Stars) : default;

        Assert.Equal(("card-color_Red", "card-rare", "soldier_feudalluck", 3), Pieces(General()));
        Assert.Equal("soldier_general", Pieces(General(), true).Item3);
        Assert.Equal("soldier_principal", Pieces(General(sex: 1), true).Item3);
        Assert.Equal(("card_color_Blue_3", "card-common", null, 1), Pieces(Messenger));
        Assert.Equal(("card_color_Yellow_2", "card-legend", "card-icon_keiryaku", 4), Pieces(Stratagem(2)));
        Assert.Equal("card-icon_hankei", Pieces(Stratagem(0)).Item3);
        Assert.Equal((null, null, null, 0), Pieces(new() { warload_type = Config.CharacterType.TAISYO }));
    }

    [Fact]
    public void Changed_values_are_green_above_and_red_below_the_printed_ones() => _game.Play(async () =>
    {
        var view = (await _game.Open()).Add(new CardInfo(400));
        var items = new CardInfoItems(General());
        items.SetParams(4, 7, -1);
        view.SetCard(items);
        Assert.Equal([("4", BitmapFont.COLOR_WHITE), ("7", BitmapFont.COLOR_GREEN), ("0", BitmapFont.COLOR_RED)], Numbers(view));

        view.SetCard(new(Messenger));
        Assert.Equal([("3", BitmapFont.COLOR_WHITE)], Numbers(view));
        view.SetCard(new(Stratagem(0)));
        Assert.Empty(Numbers(view));
    });

    private static IEnumerable<(string, Color)> Numbers(Node node) => !node.Visible ? []
        : node is BitmapFont { Value: not "" } number ? [(number.Value, number.Color)]
        : node.Children.SelectMany(Numbers);
}
