/*
 * Registers the rank badges and deck numbers as one sheet of icons, to be painted later when the
 * sheet is written. Each rank gets four sprites from the same method: fan or shield, at 80 and at
 * 200. Each deck number gets two that differ only in their colours. The drawing methods keep no
 * state and work everything out from their arguments.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Badges, rows and pictures of the screens around a battle.</summary>
static class MenuSheets
{
    private const int Ranks = 20, Decks = 12;

    public static IEnumerable<Sheet> Make() => [Icons()];

    private static Sheet Icons()
    {
        var sheet = new Sheet("icons");
        for (var n = 1; n <= Ranks; n++)
        {
            // The loop variable is shared by all turns, and the callbacks run after the loop has
            // ended, when n is 21. The copy gives each callback its own rank.
            int rank = n;
            foreach (var (suffix, size) in new[] { ("", 80), ("big", 200) })
                sheet.Add($"online_menu_lank_{n:D2}{suffix}", size, size, c => Rank(c, size, rank, fan: true))
                    .Add($"invasion_menu_lank_{n:D2}{suffix}", size, size, c => Rank(c, size, rank, fan: false));
        }
        for (var n = 1; n <= Decks; n++)
        {
            var text = $"{n}";
            sheet.Add($"deck_edit_{n}", 64, 64, c => DeckNumber(c, text, Palette.Gold, Palette.Washi))
                .Add($"deck_edit_{n}unused", 64, 64, c => DeckNumber(c, text, Palette.DarkGold, new(0xb0, 0xa8, 0x9c)));
        }
        return sheet;
    }

    /// <summary>
    /// From plain to dear; Rank picks one by its place, so the order matters.
    /// </summary>
    private static readonly SKColor[] Steps = [new(0x7c, 0x5a, 0x38), new(0x5c, 0x64, 0x6c), new(0xa0, 0x62, 0x34), new(0xb4, 0xbe, 0xc8), new(0xd6, 0xa8, 0x44)];

    /// <summary>Online ranks are commander's fans, ranks of invasion are castle shields; each five steps the metal grows dearer.</summary>
    private static void Rank(SKCanvas c, int size, int rank, bool fan)
    {
        // All that follows is drawn for a size of 200; at 80 the scale is .4.
        c.Scale(size / 200f);
        // Four ranks share a metal: 1 to 4 take the first, 5 to 8 the second, 17 to 20 the last.
        var metal = Steps[Math.Min((rank - 1) / 4, Steps.Length - 1)];
        using var body = fan
            ? Svg("M100 14C142 6 184 30 184 70C184 98 152 96 150 116C152 134 134 148 110 150V186H90V150C66 148 48 134 50 116C48 96 16 98 16 70C16 30 58 6 100 14Z")
            : Svg("M100 10L124 26L176 22C172 60 184 76 180 106C174 146 136 168 100 190C64 168 26 146 20 106C16 76 28 60 24 22L76 26Z");
        c.Fill(body, Palette.Sumi.Fade(.8f), 6);
        c.Cut(body, 8, Down(10, 190, metal.Shade(.5f), metal, metal.Shade(-.4f)));
        // Shrunk towards a point inside the body, so that metal stays visible all round as a rim.
        using var inner = body.Moved(SKMatrix.CreateScale(.86f, .86f, 100, fan ? 84 : 98));
        c.Fill(inner, fan ? Down(20, 150, new SKColor(0x8c, 0x22, 0x1c), new SKColor(0x3c, 0x10, 0x10)) : Down(20, 180, new SKColor(0x24, 0x4a, 0x80), new SKColor(0x10, 0x1c, 0x34)));
        c.Line(inner, 2.5f, metal.Shade(.6f));
        string[] signs = ["一", "二", "三", "四", "五", "六", "七", "八", "九", "十"];
        // Up to 10 one sign is enough. Rank 13 becomes ten and signs[2], three; 20 is written as
        // two and ten. Rank 21 would reach past the end of signs, so Ranks cannot grow without a
        // change here.
        var text = rank <= 10 ? signs[rank - 1] : rank == 20 ? "二十" : "十" + signs[rank - 11];
        float middle = fan ? 78 : 88;
        if (text.Length == 1) Title.Gild(c, text, 100, middle, 96, Palette.Sumi, 92);
        else
        {
            Title.Gild(c, text[..1], 100, middle - 27, 58, Palette.Sumi, 60);
            Title.Gild(c, text[1..], 100, middle + 27, 58, Palette.Sumi, 60);
        }
        // Counts 1 to 4 within each metal and starts again: rank 4 has four, rank 5 has one. The
        // row is centred on 100, so three stand at 78, 100 and 122.
        int stars = (rank - 1) % 4 + 1;
        for (var i = 0; i < stars; i++) c.Cut(Circle(100 + (i - (stars - 1) / 2f) * 22, fan ? 132 : 152, 7), 3, Palette.PaleGold);
    }

    /// <summary>A small board of lacquer, gilded while a deck lies in its place.</summary>
    private static void DeckNumber(SKCanvas c, string text, SKColor edge, SKColor ink)
    {
        var board = new SKRect(3, 5, 61, 57);
        Board.Shadow(c, board, 14);
        // The dark board on top lies 3 further in, which leaves a rim of that width in the edge
        // colour.
        c.Fill(Board.Inner(board, 1.6f, 14), edge);
        c.Fill(Board.Inner(board, 4.6f, 14), Palette.Sumi.Shade(.04f));
        using var number = Lettering(text, Fonts.Print, 40, 32, 31, 44);
        c.Line(number, 1.6f, ink);
        c.Fill(number, ink);
    }

    public static readonly (string Name, char Colour)[] Colours = [("blue", 'U'), ("red", 'R'), ("black", 'B'), ("green", 'G'), ("yellow", 'Y'), ("white", 'W')];
}
