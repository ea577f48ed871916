/*
 * Registers a picture frame and three notice tags for web pages, with borders of 12 that keep
 * their size when the sprites are stretched.
 */
using Art.Materials;
using SkiaSharp;

namespace Art.Sheets;

/// <summary>What stands on the pages of the game's site: tags for the kinds of notices, and the frame of a picture.</summary>
static class PageSheet
{
    public static Sheet Make()
    {
        var sheet = new Sheet("page").Add("window_line", 96, 96, Frame, new Slice(12));
        foreach (var (name, cloth) in new[] { ("tag_news", 'U'), ("tag_event", 'Y'), ("tag_guide", 'G') })
            sheet.Add(name, 120, 40, c => Tag(c, cloth), new Slice(12));
        return sheet;
    }

    private static void Tag(SKCanvas c, char cloth)
    {
        using var board = Board.Shape(new(0, 0, 120, 40), 7);
        c.Fill(board, Cloth.Of(cloth, .7f));
        c.Fill(board, Palette.Sumi.Fade(.14f));
    }

    private static void Frame(SKCanvas c)
    {
        // Both lines run along the same path, the dark one first, so 1.8 of it shows on each side
        // of the gold. The margin is half the dark width, which puts its outer edge exactly on the
        // picture's.
        foreach (var (margin, width, colour) in new[] { (3f, 6f, Palette.Sumi), (3f, 2.4f, Palette.Gold) })
        {
            using var line = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = colour, IsAntialias = true };
            c.DrawRect(SKRect.Inflate(SKRect.Create(96, 96), -margin, -margin), line);
        }
    }
}
