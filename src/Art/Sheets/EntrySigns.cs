/*
 * Makes one sheet of menu icons out of drawings of differing sizes. Make walks the Signs table and
 * passes each drawing to Fit, which paints it large on a surface of its own, has Used measure what
 * was painted, and draws that part scaled down into the icon. A drawing therefore needs no set
 * size, but has to lie around the origin.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The things that stand for the entries of a menu, each fitted into the same square.</summary>
static class EntrySigns
{
    private const int Side = 96, Room = 84;

    public static Sheet Make()
    {
        var sheet = new Sheet("entries");
        foreach (var (name, draw) in Signs) sheet.Add("entry_" + name, Side, Side, c => Fit(c, draw));
        return sheet;
    }

    private static readonly (string Name, Action<SKCanvas> Draw)[] Signs =
    [
        ("invasion", Props.Gate), ("online", Props.Swords), ("friend", Props.Shogi), ("lesson", Props.Fan),
        ("deck", Props.Box), ("merchant", Props.Coins), ("recruit", Props.Letter), ("develop", Props.Hoe),
        ("notice", Props.Conch), ("mission", Props.Tag), ("viewer", Props.Mirror), ("friends", Props.Cup),
        ("sound", Props.Drum), ("manual", Props.Map), ("credit", Writing), ("title", Props.Torii),
        ("music", Biwa), ("voice", Props.Mask),
    ];

    private static void Fit(SKCanvas c, Action<SKCanvas> draw)
    {
        const int size = 1000;
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        // The origin goes to the middle of the surface, so a drawing may reach 500 in each
        // direction; what lies beyond is cut off before it is measured.
        surface.Canvas.Translate(size / 2, size / 2);
        draw(surface.Canvas);
        using var picture = surface.Snapshot();
        using var pixels = picture.PeekPixels();
        var used = Used(pixels);
        // The longer side becomes 84 and the other keeps the proportion: 420 by 210 gives a scale
        // of .2, so 84 by 42, placed at (6, 27).
        var scale = Room / (float)Math.Max(used.Width, used.Height);
        var place = SKRect.Create((Side - used.Width * scale) / 2, (Side - used.Height * scale) / 2, used.Width * scale, used.Height * scale);
        c.DrawImage(picture, used, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private static SKRect Used(SKPixmap pixels)
    {
        int left = pixels.Width, top = pixels.Height, right = 0, bottom = 0;
        for (var y = 0; y < pixels.Height; y++)
            for (var x = 0; x < pixels.Width; x++)
            {
                // Fainter pixels don't count, so a soft fringe can't shrink the picture; the fit
                // needs at least one pixel of 40 or more. The + 1 below makes right and bottom
                // exclusive, so a single pixel is 1 wide.
                if (pixels.GetPixelColor(x, y).Alpha < 40) continue;
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
            }
        return new(left, top, right, bottom);
    }

    private static void Writing(SKCanvas c)
    {
        c.Fill(Brush.Taper(Svg("M-170 190Q-60 150 10 186T120 176"), 34, .5f, .1f), Palette.Sumi);
        c.Cut(Svg("M150 -230L174 -216L14 70L-18 52Z"), 7, new SKColor(0xd8, 0xac, 0x6c));
        c.Cut(Svg("M-18 52L14 70Q-2 120 -66 160Q-52 96 -18 52Z"), 7, new SKColor(0x3c, 0x34, 0x34));
    }

    /// <summary>The lute of the blind singers.</summary>
    private static void Biwa(SKCanvas c)
    {
        c.RotateDegrees(32);
        var wood = new SKColor(0xb8, 0x64, 0x2c);
        c.Cut(Svg("M-14 -60L-12 -210L-34 -250L30 -262L34 -236L12 -206L14 -60Z"), 8, wood.Shade(-.35f));
        c.Cut(Svg("M0 -110C44 -80 112 10 112 94C112 164 58 196 0 196S-112 164 -112 94C-112 10 -44 -80 0 -110Z"), 8, Across(-112, 112, wood.Shade(.3f), wood, wood.Shade(-.3f)));
        c.Cut(Svg("M-58 104H58V126H-58Z"), 5, wood.Shade(-.5f));
        // The outer strings spread from 9 at the neck to 21.6 at the bridge. Invariant formatting
        // keeps the decimal point; with a comma the path would read one number as two.
        foreach (var x in new[] { -9f, -3, 3, 9 }) c.Line(Svg(FormattableString.Invariant($"M{x} -205L{x * 2.4f} 110")), 3, Palette.Washi);
        foreach (var side in new[] { -1f, 1 }) c.Line(Svg(FormattableString.Invariant($"M{side * 62} 20Q{side * 80} 46 {side * 62} 72")), 6, Palette.Sumi);
    }
}
