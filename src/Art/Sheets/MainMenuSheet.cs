/*
 * Draws the main menu's buttons from one table, each closed and, but for 決戦, also open under the
 * name with _on. Make picks name, size and state; Draw lays the board, then the face, then the
 * letters.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>The five great buttons of the main menu: gold on lacquer, and ink on paper while their sub menu is open.</summary>
static class MainMenuSheet
{
    /// <summary>
    /// The order counts, since the first entry alone gets red cloth and larger letters. Each word
    /// has two letters, which Draw relies on to centre them.
    /// </summary>
    private static readonly (string Name, string Word, int Width, int Height)[] Buttons =
    [
        ("main_syutsujin", "出陣", 443, 136), ("main_kessen", "決戦", 213, 136),
        ("main_naisei", "内政", 213, 112), ("main_jouhou", "情報", 213, 112), ("main_settei", "設定", 213, 112),
    ];

    public static Sheet Make()
    {
        var sheet = new Sheet("main_menu");
        foreach (var (name, word, width, height) in Buttons)
        {
            var isFirst = name == Buttons[0].Name;
            sheet.Add(name, width, height, c => Draw(c, word, width, height, isFirst, isOpen: false));
            if (word != "決戦") sheet.Add(name + "_on", width, height, c => Draw(c, word, width, height, isFirst, isOpen: true));
        }
        return sheet;
    }

    private static void Draw(SKCanvas c, string word, float width, float height, bool isFirst, bool isOpen)
    {
        var body = new SKRect(1.5f, 1, width - 1.5f, height - 5);
        Board.Gilded(c, body, isOpen ? Stuff.Paper : Stuff.BlackLacquer);
        using var face = Board.Inner(body, 5.4f);
        // An open button skips both branches, so the bare paper stays for the ink letters.
        if (!isOpen && isFirst)
        {
            c.Fill(face, Cloth.Of('R', 1.1f));
            c.Fill(face, Down(0, height, Palette.Vermilion.Shade(.08f).Fade(.45f), Palette.Vermilion.Shade(-.35f).Fade(.6f)));
        }
        else if (!isOpen) c.Fill(face, Down(0, height, new SKColor(0x5a, 0x40, 0x38, 120), new SKColor(0x2a, 0x18, 0x16, 60)));
        Board.Hairline(c, body, 9, isOpen ? Palette.Vermilion.Fade(.8f) : Palette.PaleGold.Fade(.45f));
        // Great words stand apart, as on a shop's board.
        var (size, apart) = isFirst ? (92f, 87f) : (60f, 54f);
        foreach (var (i, letter) in word.Index())
        {
            // Puts the letters half of apart to either side of the middle: at a width of 443 they
            // stand at x 178 and 265, at 213 at 79.5 and 133.5.
            var (x, y) = (width / 2 + (i - .5f) * apart, height / 2 - 2);
            if (isOpen) c.Fill(Lettering($"{letter}", Fonts.Brush, size, x, y), Palette.Sumi);
            else Title.Gild(c, $"{letter}", x, y, size, Palette.Sumi);
        }
    }
}
