/*
 * Draws brush lettering onto the canvas it is handed. Write and Gild turn the text into a path,
 * then lay a faded wide rim, a solid narrower rim and the fill, in that order, since the fill must
 * cover the inner half of the rims. OnStroke lays a stroke and a splash of ink first and hands the
 * words to one of the two.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Words written with the brush, with a rim that keeps them readable on any ground.</summary>
static class Title
{
    public static void Write(SKCanvas c, string text, float x, float y, float size, SKColor ink, SKColor rim, float fit = float.MaxValue)
    {
        using var letters = Lettering(text, Fonts.Brush, size, x, y, fit);
        c.Line(letters, size * .13f, rim.Fade(.55f), size * .05f);
        c.Line(letters, size * .09f, rim);
        c.Fill(letters, ink);
    }

    public static void Gild(SKCanvas c, string text, float x, float y, float size, SKColor rim, float fit = float.MaxValue)
    {
        using var letters = Lettering(text, Fonts.Brush, size, x, y, fit);
        c.Line(letters, size * .15f, rim.Fade(.6f), size * .06f);
        c.Line(letters, size * .10f, rim);
        c.Fill(letters, Stuff.GoldLeaf);
        var b = letters.Bounds;
        // The gradient runs between the letters' own bounds, so it spans their height at any size;
        // its alpha falls from 215 to 20, and the gold shows more towards the foot.
        c.Fill(letters, Down(b.Top, b.Bottom, new SKColor(255, 248, 220, 215), new SKColor(255, 236, 180, 20)));
    }

    /// <summary>A stroke of ink with words on it, as banners of turn and outcome are.</summary>
    public static void OnStroke(SKCanvas c, string text, float width, float height, SKColor ink, int seed, bool gold = true)
    {
        using var line = Build(b => { b.MoveTo(width * .04f, height * .54f); b.QuadTo(width * .5f, height * .42f, width * .97f, height * .5f); });
        Brush.Stroke(c, line, height * .74f, ink, seed, .55f);
        Brush.Splash(c, width * .9f, height * .5f, height * .48f, 24, ink, seed);
        if (gold) Gild(c, text, width / 2, height / 2, height * .62f, Palette.Sumi, width * .84f);
        else Write(c, text, width / 2, height / 2, height * .62f, Palette.Washi, Palette.Sumi, width * .84f);
    }
}
