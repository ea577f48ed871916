/*
 * Draws the pieces and the cell marks of the battle board into one sheet. Make registers the marks
 * with their sizes, then adds a plain piece, a leader's piece and a front edge for either side.
 * Piece and Edge take their outline from the same Shape, so that the edge can be laid over the
 * piece. The marks are built from layered lines, wide soft ones first and narrow bright ones last,
 * and their coordinates are tied to the picture sizes given in Make.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What lies on the board: the lacquered pieces that carry the generals, and the marks of the cells. Blue is the player's side, red the other.</summary>
static class BoardSheet
{
    /// <summary>
    /// Shared by the pieces and the target mark, which glows in His, so a change here recolours
    /// both.
    /// </summary>
    public static readonly SKColor Mine = new(0x1f, 0x56, 0xa4), His = new(0xc2, 0x28, 0x1c);

    private static readonly SKColor Lit = new(0xff, 0xd0, 0x60), LitEdge = new(0xff, 0xf2, 0xc4);

    public static Sheet Make()
    {
        var sheet = new Sheet("Battle/board")
            .Add("mark_lit", 148, 148, c => Frame(c, Lit, LitEdge, 3.4f))
            .Add("mark_acting", 148, 148, c => Frame(c, Lit.Fade(.6f), Palette.PaleGold, 5))
            .Add("mark_target", 148, 148, Target)
            .Add("mark_reach", 132, 132, Reach)
            .Add("mist_bar", 80, 10, c => c.Fill(RoundRect(SKRect.Create(2, 2, 76, 6), 3), new SKColor(0xa8, 0xc0, 0xd0, 48), 1), new Slice(8, 4))
            .Add("mark_drop", 220, 220, Drop)
            .Add("mark_ban", 132, 132, Ban)
            .Add("value_power", 56, 56, c => Badges.Disc(c, 56, new(0xb4, 0x1c, 0x18)))
            .Add("value_life", 56, 56, c => Badges.Disc(c, 56, new(0x1c, 0x48, 0x94)))
            .Add("board_frame", 240, 240, BoardFrame, new Slice(24));
        // The three names are new in each round, so every lambda keeps its own colour and
        // direction even if it is run after the loop.
        foreach (var (name, colour, up) in new[] { ("blue", Mine, true), ("red", His, false) })
            sheet.Add($"piece_{name}", 132, 140, c => Piece(c, colour, up, isLeader: false))
                .Add($"piece_{name}_leader", 132, 140, c => Piece(c, colour, up, isLeader: true))
                .Add($"piece_{name}_edge", 132, 40, c => Edge(c, colour, up));
        return sheet;
    }

    /// <summary>Five corners, as the pieces of a board game have them: whoever it belongs to, it points at the other side.</summary>
    private static SKPath Shape(bool up) => up
        ? Svg("M66 5L106 17L123 126Q123 131 118 131H14Q9 131 9 126L26 17Z")
        : Svg("M14 6H118Q123 6 123 11L108 119L66 131L24 119L9 11Q9 6 14 6Z");

    private static void Piece(SKCanvas c, SKColor colour, bool up, bool isLeader)
    {
        using var body = Shape(up);
        c.Save();
        // The same outline, 5 lower and much darker, becomes the thickness of the piece. It
        // reaches y 136 of the 140 available, and the face painted after Restore covers the rest
        // of it.
        c.Translate(0, 5);
        c.Line(body, 5, Palette.Sumi.Fade(.5f), 2.5f);
        c.Line(body, 2.6f, Palette.Sumi);
        c.Fill(body, colour.Shade(-.62f));
        c.Restore();
        c.Line(body, 2.6f, Palette.Sumi);
        c.Fill(body, Down(5, 131, colour.Shade(.2f), colour, colour.Shade(-.34f)));
        // Lines are centred on the outline, so inside it half their width shows: the leader's gold
        // of 15 gives a rim of 7.5. A plain piece gets 3 of light colour with 1.2 of dark over it.
        c.Within(body, () =>
        {
            if (isLeader)
            {
                // A ray is built around the origin and repeated there, then the whole ring is
                // moved to 66, 60. Moving before turning would swing the rays around the wrong
                // point.
                using var rays = Mon.Turned(18, Polygon(new(-6, -120), new(0, -8), new(6, -120))).Moved(SKMatrix.CreateTranslation(66, 60));
                c.Fill(rays, Palette.PaleGold.Fade(.5f));
            }
            c.Fill(SKRect.Create(132, 140), Stuff.PrintGrain);
            if (isLeader) c.Line(body, 15, Stuff.GoldLeaf);
            c.Line(body, isLeader ? 2 : 6, colour.Shade(.62f));
            if (isLeader) return;
            c.Line(body, 2.4f, colour.Shade(-.4f));
        });
    }

    /// <summary>The front of the piece, behind which the general stands.</summary>
    private static void Edge(SKCanvas c, SKColor colour, bool up)
    {
        // Shows rows 98 to 138 of the piece in a picture 40 high, so it fits the piece when laid
        // 98 below its top. The curve starts at y 102 at the sides and rises to 98 in the middle.
        c.Translate(0, -98);
        using var body = Shape(up);
        c.Within(body, () =>
        {
            using var front = Svg("M0 102Q66 94 132 102V140H0Z");
            c.Fill(front, Down(98, 131, colour.Shade(.08f), colour.Shade(-.42f)));
            c.Line(Svg("M0 102Q66 94 132 102"), 4.4f, Palette.Sumi);
            c.Line(Svg("M0 102Q66 94 132 102"), 2.4f, Palette.PaleGold);
        });
    }

    private static void Frame(SKCanvas c, SKColor glow, SKColor edge, float width)
    {
        using var cell = RoundRect(SKRect.Create(11, 11, 126, 126), 6);
        c.Line(cell, 13, glow.Fade(.75f), 4.5f);
        c.Within(cell, () =>
        {
            // The glow is faint in the middle and strong at the rim. Its radius of 94 reaches
            // beyond the cell's corners, which are about 89 from the centre at 74, 74.
            c.Fill(cell, Round(74, 74, 94, glow.Fade(.06f), glow.Fade(.2f), glow.Fade(.85f)));
            c.Line(cell, 22, glow.Fade(.5f), 8);
        });
        c.Line(cell, width + 2.4f, Palette.Sumi.Fade(.55f));
        c.Line(cell, width, edge);
    }

    private static void Target(SKCanvas c)
    {
        using var cell = RoundRect(SKRect.Create(11, 11, 126, 126), 4);
        c.Line(cell, 12, His.Fade(.8f), 4);
        c.Fill(cell, new SKColor(0xff, 0x50, 0x38, 110));
        using var corner = Svg("M6 42V6H42V15H15V42Z");
        for (var i = 0; i < 4; i++)
        {
            using var _ = new SKAutoCanvasRestore(c);
            // The bracket is drawn for the top left corner and turned clockwise about the centre
            // of the picture. The restore at the end of each round lets i * 90 count from the
            // unturned canvas.
            c.RotateDegrees(i * 90, 74, 74);
            c.Cut(corner, 2.4f, SKColors.White);
        }
    }

    private static void Reach(SKCanvas c)
    {
        // Dashes of 15 with gaps of 9, begun 4 into the pattern, so the first dash is 11 long. The
        // pale line beneath is 2 wider and also shows through the gaps.
        using var paint = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4.4f, Color = new(0xd8, 0x34, 0x24), PathEffect = SKPathEffect.CreateDash([15, 9], 4),
        };
        using var cell = RoundRect(SKRect.Create(7, 7, 118, 118), 5);
        c.Line(cell, 6.4f, Palette.Washi.Fade(.35f));
        c.DrawPath(cell, paint);
    }

    private static void Drop(SKCanvas c)
    {
        using var cell = RoundRect(SKRect.Create(46, 46, 128, 128), 6);
        // The cell keeps 46 free on all sides for this glow, whose line alone reaches 20 outward
        // before it is softened.
        c.Line(cell, 40, Lit.Fade(.75f), 15);
        c.Line(cell, 16, LitEdge, 4);
        c.Fill(cell, LitEdge.Fade(.3f));
        c.Line(cell, 6, SKColors.White);
    }

    private static void Ban(SKCanvas c)
    {
        c.Fill(SKRect.Create(132, 132), Palette.Sumi.Fade(.4f));
        // The length of the path's text is passed on as a number, so editing a path can change how
        // its stroke comes out. Both texts have 20 characters.
        foreach (var stroke in new[] { "M26 24Q62 62 108 108", "M108 24Q66 62 24 108" }) Brush.Stroke(c, Svg(stroke), 15, Palette.Vermilion, stroke.Length, .5f);
    }

    private static void BoardFrame(SKCanvas c)
    {
        using var outer = RoundRect(SKRect.Create(4, 4, 232, 232), 4);
        c.Line(outer, 7, Palette.Sumi.Fade(.8f), 2);
        // The gold covers 4.3 to 9.7 from the picture's edge, and the two thin lines after it
        // close its outer and inner rims. The middle stays unpainted.
        c.Line(RoundRect(SKRect.Create(7, 7, 226, 226), 3), 5.4f, Stuff.GoldLeaf);
        c.Line(RoundRect(SKRect.Create(4, 4, 232, 232), 4), 1.2f, Palette.DarkGold);
        c.Line(RoundRect(SKRect.Create(10.4f, 10.4f, 219.2f, 219.2f), 2), 1.6f, Palette.Sumi);
    }
}
