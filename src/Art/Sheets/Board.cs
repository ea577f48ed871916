using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The shape that everything on a menu has: a board with its corners cut, edged with ink and a line of gold.</summary>
static class Board
{
    public const float Corner = 11;

    public static SKPath Shape(SKRect r, float cut = Corner) => Polygon(
        new(r.Left + cut, r.Top), new(r.Right - cut, r.Top), new(r.Right, r.Top + cut), new(r.Right, r.Bottom - cut),
        new(r.Right - cut, r.Bottom), new(r.Left + cut, r.Bottom), new(r.Left, r.Bottom - cut), new(r.Left, r.Top + cut));

    /// <summary>The same board, smaller by an even margin.</summary>
    public static SKPath Inner(SKRect r, float margin, float cut = Corner) => Shape(SKRect.Inflate(r, -margin, -margin), Math.Max(1, cut - margin * .58f));

    public static void Shadow(SKCanvas c, SKRect r, float cut = Corner)
    {
        using var shade = Shape(SKRect.Create(r.Left, r.Top + 3, r.Width, r.Height), cut);
        c.Fill(shade, Palette.Sumi.Fade(.75f), 1.8f);
        using var ink = Shape(r, cut);
        c.Fill(ink, Palette.Sumi);
    }

    /// <summary>Edge, gold line, face and hairline: a button, a purse, a big entry.</summary>
    public static void Gilded(SKCanvas c, SKRect r, SKShader face, float gold = 3, float cut = Corner)
    {
        Shadow(c, r, cut);
        c.Fill(Inner(r, 1.2f, cut), Stuff.GoldLeaf);
        using var inner = Inner(r, 1.2f + gold, cut);
        c.Fill(inner, Palette.Sumi);
        using var field = Inner(r, 2.4f + gold, cut);
        c.Fill(field, face);
    }

    public static void Hairline(SKCanvas c, SKRect r, float margin, SKColor colour) => c.Line(Inner(r, margin), 1.1f, colour);

    /// <summary>A row of a list: cloth with room for a picture, a gold line, paper for the text.</summary>
    public static void Row(SKCanvas c, float width, float height, Action<SKRect> cloth, float clothWidth = 112)
    {
        var r = new SKRect(1.5f, 1.5f, width - 1.5f, height - 5);
        Shadow(c, r);
        using var body = Inner(r, 1.4f);
        c.Within(body, () =>
        {
            c.Fill(SKRect.Create(width, height), Stuff.Paper);
            c.Fill(new SKRect(clothWidth, 0, clothWidth + 18, height), Across(clothWidth, clothWidth + 18, new SKColor(0x9c, 0x73, 0x3a, 70), new SKColor(0x9c, 0x73, 0x3a, 0)));
            cloth(new(0, 0, clothWidth, height));
            c.Fill(new SKRect(clothWidth, 0, clothWidth + 3, height), Stuff.GoldLeaf);
        });
    }
}
