using Art.Materials;
using Art.Scenes;
using Model;
using SkiaSharp;

namespace Art.Delivery;

/// <summary>A picture for the notice of new packs: three of them before the red sun.</summary>
public static class NewsPicture
{
    private const int Width = 672, Height = 280;
    private const float PackWidth = 178, PackHeight = PackWidth * 500 / 340;

    public static byte[] Draw(IReadOnlyList<MgPack> packs, IReadOnlyList<MgCard> cards)
    {
        using var picture = Picture.Draw(Width, Height, c =>
        {
            c.Fill(SKRect.Create(Width, Height), Drawing.Down(0, Height, new SKColor(0x20, 0x36, 0x54), new SKColor(0x50, 0x40, 0x60)));
            Scenery.Sun(c, Width / 2, 250, 236, Palette.Vermilion);
            Scenery.GoldCloud(c, -90, 6, 300, 70, 4);
            Scenery.GoldCloud(c, 520, 200, 260, 60, 8);
            Scenery.Printed(c, SKRect.Create(Width, Height));
            foreach (var (i, pack) in packs.Take(3).Index())
            {
                using var image = new PackPicture(pack, cards).Whole();
                // The first one stands in the middle, a little before the others.
                var (x, y) = (Width / 2 + new[] { 0, -204, 204 }[i], i == 0 ? 12 : 30);
                c.DrawImage(image, SKRect.Create(x - PackWidth / 2, y, PackWidth, PackHeight), Picture.Fine);
            }
        });
        return Picture.Webp(picture);
    }
}
