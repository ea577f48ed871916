/*
 * Registers the pieces for story and lesson screens as one sheet: scroll, answer strip, lesson
 * rows and small signs. Simple shapes are drawn right in Make, larger ones in methods of their
 * own, and all of them run when the sheet is written. Outlines come from drawing order: wide dark
 * lines first, narrower or lighter ones over them, then the fill.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What stories are told with: the scrolls that people hang on, answers to choose from, and signs for the reader.</summary>
static class StorySheet
{
    public static Sheet Make() => new Sheet("adventure")
        .Add("ADV_card_frame", 440, 740, Scroll)
        .Add("story_choice", 640, 124, Choice)
        .Add("story_title", 700, 220, c => Title.OnStroke(c, "", 700, 220, Palette.Sumi, 5))
        .Add("lesson_row", 672, 104, c => LessonRow(c, 'U'))
        .Add("lesson_row_next", 672, 104, c => LessonRow(c, 'R'))
        .Add("lesson_arrow", 100, 80, c =>
        {
            using var arrow = Svg("M8 40L46 10V27H80Q92 27 92 40T80 53H46V70Z");
            // Half of each line falls outside the shape and the fill covers the inner half. What
            // stays is 3.5 of pale rim and 2 of dark around it.
            c.Line(arrow, 11, Palette.Sumi);
            c.Line(arrow, 7, Palette.Washi);
            c.Fill(arrow, Down(10, 70, Palette.Vermilion.Shade(.2f), Palette.Vermilion, Palette.Vermilion.Shade(-.2f)));
        })
        .Add("story_next", 52, 42, c => c.Cut(Polygon(new(5, 5), new(47, 5), new(26, 36)), 3, Palette.Vermilion))
        .Add("story_log", 40, 34, Lines)
        .Add("story_skip", 52, 34, c =>
        {
            // The second triangle begins at 26, just where the point of the first ends.
            foreach (var x in new[] { 4f, 26f }) c.Cut(Polygon(new(x, 4), new(x + 22, 17), new(x, 30)), 2, Palette.PaleGold);
        });

    /// <summary>A hanging scroll without its picture: brocade around a window, gold strips, and a rod with knobs.</summary>
    private static void Scroll(SKCanvas c)
    {
        const float left = 14, right = 426;
        c.Line(Svg("M164 34L220 6L276 34"), 4, Palette.Sumi);
        c.Line(Svg("M164 34L220 6L276 34"), 2, Stuff.GoldLeaf);
        using var window = Box(26, 84, 414, 646);
        // The window is cut out of the cloth, so it stays transparent and a picture laid below
        // shows through.
        using var cloth = Box(left, 44, right, 706).Op(window, SKPathOp.Difference);
        c.Fill(cloth, Palette.Sumi.Fade(.7f), 5);
        c.Fill(cloth, Cloth.Of('B', .9f));
        c.Fill(cloth, Across(left, right, Palette.Sumi.Fade(.45f), Palette.Sumi.Fade(0), Palette.Sumi.Fade(.45f)));
        // The upper strip ends at 85 and the lower begins at 646, which hides the cut edges of the
        // window at 84 and 646. The upright strips do the same at 26 and 414.
        foreach (var y in new[] { 70f, 646f }) c.Cut(Box(left, y, right, y + 15), 1.6f, Stuff.GoldLeaf);
        foreach (var x in new[] { 24f, 412f }) c.Fill(Box(x, 84, x + 4, 646), Stuff.GoldLeaf);
        // Drawn inside the window only, so just the inner half of the line remains, as a shade
        // that the frame casts on the picture.
        c.Within(window, () => c.Line(window, 8, Palette.Sumi.Fade(.6f), 4));
        SKColor[] wood = [new(0x8c, 0x3a, 0x28), new(0x5a, 0x22, 0x18), new(0x28, 0x0e, 0x0a)];
        // The rods follow after the cloth because they cover its ends at 44 and 706; the knobs in
        // turn cover the ends of the lower rod.
        c.Cut(RoundRect(new(6, 32, 434, 48), 4), 2.4f, Down(32, 48, wood));
        c.Cut(RoundRect(new(6, 696, 434, 722), 6), 2.4f, Down(696, 722, wood));
        foreach (var x in new[] { 2f, 416f }) c.Cut(RoundRect(new(x, 690, x + 22, 728), 5), 2.4f, Stuff.GoldLeaf);
    }

    /// <summary>A strip of paper with golden clouds and a vermilion end for its number.</summary>
    private static void Choice(SKCanvas c)
    {
        using var strip = RoundRect(new(6, 6, 634, 114), 4);
        c.Save();
        c.Translate(0, 4);
        c.Fill(strip, Palette.Sumi.Fade(.8f), 3);
        c.Restore();
        c.Fill(strip, Stuff.Paper);
        c.Within(strip, () =>
        {
            // Both clouds run past the strip's right end at 634 and are cut there. The red end and
            // its gold strip come after them.
            Scenery.GoldCloud(c, 470, 14, 190, 44, 3, 1);
            Scenery.GoldCloud(c, 530, 92, 140, 36, 6, 1);
            c.Fill(Box(6, 6, 102, 114), Palette.Vermilion);
            c.Fill(Box(6, 6, 102, 114), Stuff.PrintGrain);
            c.Fill(Box(101, 6, 104, 114), Stuff.GoldLeaf);
        });
        // Last, so that the outline covers the edges of all that was cut at the strip.
        c.Line(strip, 2.2f, Palette.Sumi);
    }

    /// <summary>A row with a narrow cloth for its number.</summary>
    private static void LessonRow(SKCanvas c, char colour) => Board.Row(c, 672, 104, cloth =>
    {
        // The callback gets the rectangle of the narrow cloth from Board.Row and fills only that.
        // The shade is darker at both sides, so the cloth looks slightly rounded.
        c.Fill(cloth, Cloth.Of(colour, .8f));
        c.Fill(cloth, Across(cloth.Left, cloth.Right, Palette.Sumi.Fade(.25f), Palette.Sumi.Fade(0), Palette.Sumi.Fade(.25f)));
    }, 44);

    private static void Lines(SKCanvas c)
    {
        // Three strokes of unequal length, 11 apart, at y = 6, 17 and 28; the longest ends at 37
        // of 40.
        foreach (var (i, width) in new[] { 34f, 26, 31 }.Index())
            c.Fill(Brush.Taper(Svg($"M3 {6 + i * 11}h{width}"), 5, .3f, .6f), Palette.PaleGold);
    }
}
