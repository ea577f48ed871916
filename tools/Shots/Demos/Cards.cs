using Cards;
using Engine;
using Kiban;
using Model;

namespace Shots;

/// <summary>A card of each colour, kind and rarity.</summary>
[Scene("CardSheet")]
internal sealed class CardSheet : Scene
{
    private const int Columns = 11, Rows = 6;
    private const float Card = 150, Gap = 8;

    public CardSheet() : base(new(Columns * (Card + Gap) + Gap, Rows * (Card * 1.45f + Gap) + Gap)) { }

    [Demo]
    internal static Task Cards(App app) => Delivery.Show(app, "CardSheet");

    public override Task Load()
    {
        Add(new Box(Width, Height, new(70, 60, 50)));
        foreach (var (row, color) in "赤青緑白黒黄".Index())
            for (var column = 0; column < Columns; column++)
            {
                // No messenger is a legend.
                var (kind, rarity) = column < 7 ? (column / 4, column % 4) : (2, column - 7);
                if (Find(color, kind, rarity) is not { } card) continue;
                var items = new CardInfoItems(card);
                if (column == 1) items.SetParams(card.warload_action, card.warload_power + 2, card.warload_life - 1);
                var view = Add(new CardInfo(Card)).At(Gap + column * (Card + Gap), Gap + row * (Card * 1.45f + Gap));
                view.SetCard(items);
            }
        return Task.CompletedTask;
    }

    private MgCard? Find(char color, int kind, int rarity) =>
        Delivery.Cards(this).Find(card => card.mg_card_color.name[0] == color && card.type == kind && card.mg_card_rarity.sort == rarity + 1);
}

/// <summary>Every card there is, colour by colour. Worth a large window.</summary>
[Scene("CardCollection")]
internal sealed class CardCollection : Scene
{
    private const int Columns = 26;
    private const float Card = 100, Gap = 5;

    public CardCollection() : base(new(Columns * (Card + Gap) + Gap, 17 * (Card * 1.45f + Gap) + Gap)) { }

    [Demo]
    internal static Task AllCards(App app) => Delivery.Show(app, "CardCollection");

    public override Task Load()
    {
        Add(new Box(Width, Height, new(70, 60, 50)));
        foreach (var (i, card) in Delivery.Cards(this).OrderBy(card => card.mg_card_color.sort).ThenBy(card => card.type).ThenBy(card => card.card_number).Index())
            Add(new CardInfo(Card)).At(Gap + i % Columns * (Card + Gap), Gap + i / Columns * (Card * 1.45f + Gap)).SetCard(new(card, isThumbNail: true));
        return Task.CompletedTask;
    }
}

/// <summary>How long a page of ten cards takes until every picture of it is there.</summary>
[Scene("CardSpeed")]
internal sealed class CardSpeed : Scene
{
    [Demo]
    internal static Task Speed(App app) => Delivery.Show(app, "CardSpeed");

    public override async Task Load()
    {
        var views = Enumerable.Range(0, 10).Select(i => Add(new CardInfo(136)).At(8 + i % 5 * 142, 300 + i / 5 * 210)).ToArray();
        var cards = Delivery.Cards(this);
        var textures = Stage!.Textures;
        var (shown, whole, again) = (new List<double>(), new List<double>(), 0);
        for (var page = 0; page < 20; page++)
        {
            var ten = cards.GetRange(page * 10, 10);
            var start = Stage.Loop.Now;
            await Show(ten);
            shown.Add((Stage.Loop.Now - start).TotalMilliseconds);
            await Task.WhenAll(ten.SelectMany(card => new[] { card.GetTexture(textures), card.GetNameTexture(textures) }));
            whole.Add((Stage.Loop.Now - start).TotalMilliseconds);
            again = Math.Max(again, await Show(ten));
        }
        Console.WriteLine(FormattableString.Invariant(
            $"ten new cards: shown in {shown.Order().ElementAt(10):0} ms, sharp in {whole.Order().ElementAt(10):0} ms; ten known ones: {again} frames"));

        async Task<int> Show(List<MgCard> ten)
        {
            foreach (var (view, card) in views.Zip(ten)) view.SetCard(new(card));
            var frames = 0;
            for (; !views.All(IsThere); frames++) await Stage!.Loop.NextFrame();
            return frames;
        }
    }

    private static bool IsThere(Node node) =>
        !node.Visible || node is not Sprite { Image: null or { Texture: null } } && node.Children.All(IsThere);
}
