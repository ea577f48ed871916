namespace Screens.Market;

/// <summary>The koban that the store sells.</summary>
public sealed class KobanShelf : Node
{
    private const float RowHeight = 200, Step = 216;

    public KobanShelf(Shop shop)
    {
        var cheapest = shop.Packs.Select(pack => pack.ms_purchase_item.point).Where(price => price > 0).DefaultIfEmpty(int.MaxValue).Min();
        foreach (var (i, koban) in Shop.Products.Index())
        {
            var row = Add(new Row("mission_button_limit", () => shop.BuyKoban(i), height: RowHeight)).At(0, i * Step);
            for (var coin = 0; coin <= i; coin++) row.Add(new Sprite("koban_big")).Centre(57 + (coin - i / 2f) * 18, RowHeight / 2 - 2);
            row.Add(new Text(Commons.ToCommaNumber(koban), 56, Palette.Ink) { StrokeWidth = 1, StrokeColor = Palette.Ink }).At(144, 78, 0, 0.5f);
            row.Add(new Text($"パック{koban / cheapest}個分", 26, Palette.Note)).At(146, 132, 0, 0.5f);
            // The whole row takes the tap; the button only says so.
            row.Add(new Sprite("button_red", 168, 88)).At(480, 54).Add(new Text("買う", 36) { StrokeWidth = 1.5f }).Centre(84, 42);
        }
    }
}
