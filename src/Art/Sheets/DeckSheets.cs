/*
 * Builds three sheets of sprites for decks: the slots of the deck list, the clans' standards and
 * the small marks round cards. Make hands them out, and each private builder adds named sprites
 * with a size and a drawing callback. The callbacks run the painters below, which work in the
 * sprite's own pixels and lay paint from back to front, so the order of calls decides what covers
 * what. Many sprite names are put together from the tables, so renaming an entry there renames its
 * sprite.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Places for decks, the tray on which one is laid out, and the marks around cards in lists.</summary>
static class DeckSheets
{
    /// <summary>
    /// Slot and Place take their outer edges from these, but the divisions inside Slot are fixed
    /// numbers and don't follow a change of size.
    /// </summary>
    private const int SlotWidth = 328, SlotHeight = 160;

    private static readonly (string Name, SKColor Tint, string Word)[] Values =
    [
        ("action", new(0x2c, 0x72, 0x50), "行動"), ("power", new(0xb0, 0x2a, 0x20), "武力"), ("life", new(0x2a, 0x56, 0x9c), "兵力"), ("cost", new(0x7a, 0x4e, 0x28), "費用"),
    ];

    /// <summary>
    /// Name ends up in the sprite's name, Colour picks the cloth and the crest's paint, and Clan
    /// serves twice, as the key of the crest and as the painted text.
    /// </summary>
    private static readonly (string Name, char Colour, string Clan)[] Clans =
    [
        ("blue", 'U', "織田"), ("red", 'R', "武田"), ("black", 'B', "伊達"), ("green", 'G', "上杉"), ("yellow", 'Y', "毛利"),
    ];

    public static IEnumerable<Sheet> Make() => [Slots(), Standards(), Marks()];

    private static Sheet Slots()
    {
        var sheet = new Sheet("deck_list");
        foreach (var (name, colour) in MenuSheets.Colours) sheet.Add($"deck_edit_{name}", SlotWidth, SlotHeight, c => Slot(c, colour));
        return sheet
            .Add("deck_edit_unused", SlotWidth, SlotHeight, c => Place(c, Palette.Sumi.Fade(.82f), Palette.Gold.Fade(.75f)))
            .Add("deck_edit_lock", SlotWidth, SlotHeight, c => Place(c, Palette.Sumi.Fade(.5f), Palette.DarkGold.Fade(.6f)));
    }

    /// <summary>The leader's picture at the left; the name on the deck's cloth, what it holds on paper.</summary>
    private static void Slot(SKCanvas c, char colour)
    {
        const float left = 117, cloth = 56;
        var board = new SKRect(1.5f, 1.5f, SlotWidth - 1.5f, SlotHeight - 5);
        Board.Shadow(c, board);
        // The rectangles below run out to the edges of the sprite and count on this clip for the
        // board's shape. The dark panel comes after the cloth because it has to cover the cloth's
        // first 117 pixels, and the gold strips come last to hide both seams.
        c.Within(Board.Inner(board, 2.4f), () =>
        {
            c.Fill(SKRect.Create(SlotWidth, SlotHeight), Stuff.Paper);
            c.Fill(new SKRect(0, 0, SlotWidth, cloth), Cloth.Of(colour, .8f));
            c.Fill(new SKRect(0, 0, SlotWidth, cloth), Down(0, cloth, SKColors.White.Fade(.06f), Palette.Sumi.Fade(.26f)));
            c.Fill(new SKRect(0, 0, left, SlotHeight), Palette.Sumi);
            c.Fill(new SKRect(left, cloth, SlotWidth, cloth + 2.4f), Stuff.GoldLeaf);
            c.Fill(new SKRect(left, 0, left + 3, SlotHeight), Stuff.GoldLeaf);
        });
    }

    private static void Place(SKCanvas c, SKColor face, SKColor line)
    {
        var board = new SKRect(3, 3, SlotWidth - 3, SlotHeight - 6);
        c.Fill(Board.Shape(board), face);
        c.Line(Board.Inner(board, 1), 2, line);
        Board.Hairline(c, board, 6, line.Fade(.25f));
    }

    /// <summary>The five camps' standards: crest and name on their cloth, hung from a lacquered bar.</summary>
    private static Sheet Standards()
    {
        var sheet = new Sheet("clans");
        foreach (var (name, colour, clan) in Clans) sheet.Add($"clan_{name}", 128, 288, c => Standard(c, colour, clan));
        return sheet;
    }

    private static void Standard(SKCanvas c, char colour, string clan)
    {
        // The cloth starts at y 14 and the bar, drawn at the end, reaches down to 20, so the bar
        // hides the upper hem by six pixels. Keep the bar after the cloth.
        using var cloth = Svg("M13 14H115V272L96 282L64 268L32 282L13 272Z");
        c.Fill(cloth, Palette.Sumi.Fade(.75f), 4);
        c.Line(cloth, 3, Palette.Sumi);
        c.Fill(cloth, Cloth.Of(colour, .8f));
        c.Within(cloth, () =>
        {
            c.Fill(cloth, Across(13, 115, Palette.Sumi.Fade(.3f), SKColors.White.Fade(.08f), Palette.Sumi.Fade(0), Palette.Sumi.Fade(.34f)));
            c.Line(cloth, 8, Stuff.GoldLeaf);
        });
        c.Cut(Circle(64, 72, 36), 2, Stuff.Paper);
        Mon.Draw(c, Mon.Of(clan, 0), 64, 72, 27, Cloth.Ground(colour));
        using var name = Column(clan, Fonts.Brush, new(30, 126, 98, 252));
        // The wide ink line goes first; the washi line and the fill then cover its inner part. Of
        // the 3 pixels that the ink reaches outside the letters, .8 turn light and 2.2 stay as a
        // dark rim.
        c.Line(name, 6, Palette.Sumi);
        c.Line(name, 1.6f, Palette.Washi);
        c.Fill(name, Palette.Washi);
        c.Cut(RoundRect(new(5, 5, 123, 20), 5), 2, Down(5, 20, new SKColor(0x8c, 0x34, 0x28), new SKColor(0x48, 0x16, 0x12)));
        foreach (var x in new[] { 5f, 111f }) c.Cut(RoundRect(new(x, 3, x + 12, 22), 3), 1.6f, Stuff.GoldLeaf);
    }

    private static Sheet Marks()
    {
        var sheet = new Sheet("deck_marks")
            .Add("deck_tray", 240, 160, Tray, new Slice(24))
            .Add("slip", 240, 96, Slip, new Slice(22))
            .Add("tag_count", 60, 36, Tag, new Slice(14))
            .Add("card_place", 128, 186, c =>
            {
                using var place = RoundRect(new(2, 2, 126, 184), 6);
                c.Fill(place, Palette.Sumi.Fade(.55f));
                c.Line(place, 1.6f, Palette.DarkGold.Fade(.7f));
            })
            .Add("plus", 48, 48, c => c.Fill(Svg("M21 2H27V21H46V27H27V46H21V27H2V21H21Z"), Palette.PaleGold))
            .Add("lock", 56, 56, Lock)
            .Add("sign_heart", 56, 56, c => c.Cut(Svg("M28 50C10 36 4 26 8 15C13 5 24 7 28 16C32 7 43 5 48 15C52 26 46 36 28 50Z"), 3, Down(6, 50, new SKColor(0xff, 0x7c, 0x88), new SKColor(0xd4, 0x28, 0x40))))
            .Add("sign_large", 56, 56, c => Arrows(c, apart: true))
            .Add("sign_small", 56, 56, c => Arrows(c, apart: false));
        // Add's result is dropped here, so the loop relies on Add changing this sheet in place.
        foreach (var (name, tint, word) in Values) sheet.Add($"medal_{name}", 112, 112, c => Value(c, tint, word));
        // Named as the name plates: the higher the rarer.
        return sheet
            .Add("rare_1", 28, 32, c => Rarity(c, SKShader.CreateColor(new(0xd9, 0xc8, 0xa0)), new(0x6a, 0x54, 0x36)))
            .Add("rare_2", 28, 32, c => Rarity(c, Down(2, 30, new(0xf2, 0xf4, 0xf6), new(0xa9, 0xb4, 0xc8)), new(0x44, 0x50, 0x60)))
            .Add("rare_3", 28, 32, c => Rarity(c, Stuff.GoldLeaf, new(0x7a, 0x4a, 0x12)))
            .Add("rare_4", 28, 32, c => Rarity(c, Down(2, 30, new(0xd8, 0x38, 0x28), new(0x9c, 0x20, 0x1a)), Palette.PaleGold));
    }

    private static void Tray(SKCanvas c)
    {
        var board = new SKRect(2, 1, 238, 156);
        Board.Gilded(c, board, Stuff.BlackLacquer, 2.4f, 14);
        c.Fill(Board.Inner(board, 5, 14), Palette.Sumi.Fade(.45f));
    }

    private static void Slip(SKCanvas c)
    {
        var board = new SKRect(2, 1, 238, 92);
        Board.Shadow(c, board);
        using var paper = Board.Inner(board, 1.6f);
        c.Fill(paper, Stuff.Paper);
        // The line runs along the paper's edge and the clip cuts off its outer half, so about 4.5
        // of its 9 pixels darken the rim.
        c.Within(paper, () => c.Line(paper, 9, new SKColor(0x9c, 0x73, 0x3a, 90), 4));
    }

    private static void Tag(SKCanvas c)
    {
        var board = new SKRect(1, 1, 59, 34);
        // Three nested fills make the frame: insets of 1.4 and 3.4 leave a gold ring 2 pixels wide
        // between ink and ink.
        c.Fill(Board.Shape(board, 8), Palette.Sumi);
        c.Fill(Board.Inner(board, 1.4f, 8), Palette.Gold);
        c.Fill(Board.Inner(board, 3.4f, 8), Palette.Sumi.Shade(.03f));
    }

    private static void Lock(SKCanvas c)
    {
        // The bow is drawn before the body, which starts at y 26 and so hides the bow's open ends
        // at 28.
        using var bow = Svg("M16 28V18C16 2 40 2 40 18V28");
        c.Line(bow, 9, Palette.Sumi);
        c.Line(bow, 5, new SKColor(0xb8, 0xa8, 0x80));
        c.Cut(RoundRect(new(8, 26, 48, 52), 3), 2.4f, Down(26, 52, new SKColor(0xd8, 0xc8, 0x98), new SKColor(0x98, 0x84, 0x54)));
        c.Fill(Svg("M28 33a4 4 0 0 1 2 7.4V46H26V40.4A4 4 0 0 1 28 33Z"), Palette.Sumi);
    }

    /// <summary>Two arrows on a slant, away from each other or towards each other.</summary>
    private static void Arrows(SKCanvas c, bool apart)
    {
        // Just one arrow is written out; the loop turns it half round about the middle for its
        // partner. With apart, the tip at (46, 10) comes back at (10, 46); otherwise the tip at
        // (33, 23) comes back at (23, 33).
        using var arrow = apart ? Svg("M32 24L46 10M34 9H47V22") : Svg("M47 9L33 23M33 10V23H46");
        foreach (var turn in new[] { 0, 180 })
        {
            c.Save();
            c.RotateDegrees(turn, 28, 28);
            c.Line(arrow, 8, Palette.Sumi);
            c.Line(arrow, 4, Palette.Washi);
            c.Restore();
        }
    }

    /// <summary>A medallion for a number, which the window writes, with its word below.</summary>
    private static void Value(SKCanvas c, SKColor tint, string word)
    {
        c.Fill(Circle(56, 50, 46), Palette.Sumi.Fade(.8f), 3);
        c.Fill(Circle(56, 48, 46), Stuff.GoldLeaf);
        c.Fill(Circle(56, 48, 42), Round(56, 48, 44, tint.Shade(-.2f), tint, tint.Shade(.12f)));
        c.Line(Circle(56, 48, 42), 1.6f, Palette.Sumi);
        // The label starts at y 83 while the disc reaches 94, so it must be painted after the
        // disc. The word is set at (56, 96.5), the middle of this rectangle, and has to move with
        // it.
        var label = new SKRect(22, 83, 90, 110);
        c.Fill(Board.Shape(label, 7), Palette.Sumi);
        c.Line(Board.Inner(label, 1.4f, 7), 1.6f, Palette.Gold);
        using var text = Lettering(word, Fonts.Print, 23, 56, 96.5f);
        c.Line(text, 1, Palette.Washi);
        c.Fill(text, Palette.Washi);
    }

    /// <summary>
    /// Takes the face as a shader, so that flat colours, gradients and gold leaf share one painter.
    /// The face covers the inner half of the ink line, and the thin edge goes on last so that
    /// neither hides it.
    /// </summary>
    private static void Rarity(SKCanvas c, SKShader face, SKColor edge)
    {
        using var strip = Svg("M4 3H24L25 5V24L14 30L3 24V5Z");
        c.Line(strip, 4, Palette.Sumi);
        c.Fill(strip, face);
        c.Line(strip, 1.6f, edge);
    }
}
