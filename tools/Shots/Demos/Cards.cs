using Engine;
using Kiban;
using Model;
using Ui;

namespace Shots;

/// <summary>A card of each colour, kind and rarity.</summary>
[Scene("CardSheet")]
internal sealed class CardSheet : Scene
{
    private const int Columns = 12, Rows = 6;
    private const float Card = 150, Gap = 8;

    private static Delivery _delivery = null!;

    public CardSheet() : base(Columns * (Card + Gap) + Gap, Rows * (Card * 1.45f + Gap) + Gap) { }

    [Demo]
    internal static async Task Cards(App app)
    {
        _delivery = await Delivery.Open(app);
        app.Scenes.ChangeScene("CardSheet");
    }

    public override Task Load()
    {
        Add(new Box(Width, Height, new(70, 60, 50)));
        foreach (var (row, color) in "赤青緑白黒黄".Index())
            for (var column = 0; column < Columns; column++)
            {
                var (kind, rarity) = (column / 4, column % 4);
                if (Find(color, kind, rarity) is not { } card) continue;
                var items = new CardInfoItems(card);
                if (column == 1) items.SetParams(card.warload_action, card.warload_power + 2, card.warload_life - 1);
                var view = Add(new CardInfo(Card)).At(Gap + column * (Card + Gap), Gap + row * (Card * 1.45f + Gap));
                view.SetCard(items);
            }
        return Task.CompletedTask;
    }

    private static MgCard? Find(char color, int kind, int rarity) =>
        _delivery.Master.Cards.Find(card => card.mg_card_color.name[0] == color && card.type == kind && card.mg_card_rarity.sort == rarity + 1);
}
