using Art.Materials;
using Art.Scenes;
using Art.Sheets;
using Model;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Delivery;

/// <summary>The banner that calls to an event: its name over two hosts that march towards each other.</summary>
public static class EventBanner
{
    private const int Width = 640, Height = 180;
    private static readonly SKRect All = new(0, 0, Width, Height);

    public static byte[] Draw(MgCampaign campaign) => Picture.Webp(Width, Height, c =>
    {
        Scenery.Sky(c, All, new(0x23, 0x2c, 0x4c), new(0xc9, 0x70, 0x4c), new(0xf0, 0xcf, 0x96));
        Scenery.Sun(c, 320, 88, 58, Palette.Vermilion);
        Scenery.Ridge(c, new(0, 60, Width, 150), 52, new(0x3b, 0x44, 0x5c), new(0xcf, 0x9f, 0x78), 7, .6f);
        Scenery.Host(c, new(-20, 0, 250, 176), new(0x30, 0x18, 0x16), Palette.Vermilion, Mon.Kind.Diamonds, 6, 17);
        Scenery.Host(c, new(390, 0, 660, 176), new(0x1c, 0x24, 0x38), Palette.Indigo.Shade(.15f), Mon.Kind.Plum, 5, 17);
        Scenery.GoldCloud(c, -90, 8, 300, 44, 3);
        Scenery.GoldCloud(c, 440, 132, 300, 44, 4);
        Scenery.Printed(c, All);
        Title.Gild(c, campaign.name, Width / 2, 88, 92, Palette.Sumi, Width - 90);
        c.Line(Box(2, 2, Width - 2, Height - 2), 8, Palette.Sumi);
        c.Line(Box(7, 7, Width - 7, Height - 7), 3, Stuff.GoldLeaf);
    });
}
