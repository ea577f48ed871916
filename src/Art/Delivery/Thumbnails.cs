using Kiban;
using Model;
using SkiaSharp;

namespace Art.Delivery;

/// <summary>Small copies of the cards' pictures, for lists and for the board. They lie together, so that no list has to open a bundle for each card.</summary>
static class Thumbnails
{
    public static IEnumerable<(string, byte[])> Cards(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open) =>
        Copies(cards, open, card => card.card_ms_asset_manager, 160, 232).Concat(Copies(cards, open, card => card.card_name_ms_asset_manager, 36, 174));

    public static IEnumerable<(string, byte[])> Icons(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open) =>
        Copies(cards, open, card => card.card_icon_ms_asset_manager, 51, 51);

    private static IEnumerable<(string, byte[])> Copies(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open, Func<MgCard, MsAssetManager> link, int width, int height) =>
        cards.AsParallel().AsOrdered().Select(card =>
        {
            var name = link(card).bundle_name;
            using var bundle = open(card);
            using var large = SKImage.FromEncodedData(bundle.Read(name)!);
            using var small = Picture.Scale(large, width, height);
            return (name + ".webp", Picture.Webp(small));
        });
}
