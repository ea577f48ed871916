using Kiban;
using Model;
using SkiaSharp;

namespace Art.Delivery;

/// <summary>Small pictures of all cards on a few large ones. Each page NAME_n lies in its bundle with the list of its sprites.</summary>
static class ThumbnailAtlas
{
    private const int Page = 2048;

    /// <summary>One place on a page may be known by several names.</summary>
    private sealed record Small(string[] Names, SKImage Image);

    public static IEnumerable<(string, byte[])> Thumbnails(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open) =>
        Pages("thumb_card", 160, 232, Collect(cards, open, card => [card.card_ms_asset_manager.bundle_name, card.card_viewer_ms_asset_manager.bundle_name]))
            .Concat(Pages("thumb_name", 36, 174, Collect(cards, open, card => [card.card_name_ms_asset_manager.bundle_name])));

    public static IEnumerable<(string, byte[])> Icons(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open) =>
        Pages("icon_card", 51, 51, Collect(cards, open, card => [card.card_icon_ms_asset_manager.bundle_name]));

    private static List<Small> Collect(IReadOnlyList<MgCard> cards, Func<MgCard, AssetPack> open, Func<MgCard, string[]> names) =>
    [
        .. cards.AsParallel().AsOrdered().Select(card =>
        {
            using var bundle = open(card);
            return new Small(names(card), SKImage.FromEncodedData(bundle.Read(names(card)[0])!));
        }),
    ];

    private static IEnumerable<(string, byte[])> Pages(string name, int width, int height, List<Small> pictures)
    {
        const int gap = 2;
        int columns = Page / (width + gap), rows = Page / (height + gap);
        foreach (var (number, chunk) in pictures.Chunk(columns * rows).Index())
        {
            var sprites = new List<SpriteRegion>();
            int used = (chunk.Length + columns - 1) / columns * (height + gap);
            using var page = Picture.Draw(Math.Min(chunk.Length, columns) * (width + gap), used, canvas =>
            {
                foreach (var (i, picture) in chunk.Index())
                {
                    int x = i % columns * (width + gap), y = i / columns * (height + gap);
                    using (picture.Image) canvas.DrawImage(picture.Image, SKRect.Create(x, y, width, height), Picture.Fine);
                    sprites.AddRange(picture.Names.Select(sprite => new SpriteRegion(sprite, x, y, width, height)));
                }
            });
            yield return ($"{name}_{number}.webp", Picture.Webp(page));
            yield return ($"{name}_{number}.tsv", System.Text.Encoding.UTF8.GetBytes(SpriteSheet.Format(sprites)));
        }
    }
}
