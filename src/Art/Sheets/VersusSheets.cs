/*
 * Builds the sheets for choosing an opponent or a deck, for the inked words around a battle and
 * for its outcome; Make puts them in one sequence. Rows, Plaques and Strips make one picture per
 * colour of MenuSheets, the first two through Framed, which paints the cloth and the picture's
 * place for Board.Row. Strokes and Outcome lay the ink first and then set the letters one by one
 * with Title.Gild. Many picture names are put together from the names in the lists, so renaming an
 * entry renames its picture.
 */
using Art.Materials;
using Art.Scenes;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>Opponents and decks to choose, the moment before a battle, and what remains after it.</summary>
static class VersusSheets
{
    /// <summary>
    /// The names are also tested in Outcome, for win and lose, and the words must have two letters,
    /// since the spacing there centres two.
    /// </summary>
    private static readonly (string Name, string Word)[] Outcomes = [("win", "勝利"), ("lose", "敗北"), ("draw", "引分")];

    public static IEnumerable<Sheet> Make() => [Rows(), Plaques(), Strips(), Marks(), Strokes(), Outcome(), .. Skies()];

    private static Sheet Rows()
    {
        var sheet = new Sheet("matching");
        foreach (var (name, colour) in MenuSheets.Colours)
            sheet.Add($"invasion_menu_status_{name}", 672, 200, c => Framed(c, 672, 200, colour, new(12, 12, 188, 182)));
        return sheet;
    }

    private static Sheet Plaques()
    {
        var sheet = new Sheet("deck_plaques");
        foreach (var (name, colour) in MenuSheets.Colours)
            sheet.Add($"deck_plaque_{name}", 520, 288, c => Framed(c, 520, 288, colour, new(12, 12, 188, 270)));
        return sheet;
    }

    /// <summary>Paper beside cloth, on which a picture's place is framed with gold.</summary>
    public static void Framed(SKCanvas c, int width, int height, char colour, SKRect picture, int clothWidth = 200) => Board.Row(c, width, height, r =>
    {
        c.Fill(r, Cloth.Of(colour, .8f));
        c.Fill(r, Down(r.Top, r.Bottom, SKColors.White.Fade(.06f), Palette.Sumi.Fade(.18f)));
        // Three rectangles, each covering the middle of the last: ink 4 beyond the picture, gold
        // 2.6 beyond, then the place itself, which leaves 1.4 of ink around 2.6 of gold.
        c.Fill(SKRect.Inflate(picture, 4, 4), Palette.Sumi);
        c.Fill(SKRect.Inflate(picture, 2.6f, 2.6f), Stuff.GoldLeaf);
        c.Fill(picture, Palette.Sumi);
    }, clothWidth);

    private static Sheet Strips()
    {
        var sheet = new Sheet("versus_strips");
        foreach (var (name, colour) in MenuSheets.Colours)
            sheet.Add($"versus_strip_{name}", 736, 140, c =>
            {
                var all = SKRect.Create(736, 140);
                c.Fill(all, Cloth.Of(colour, .8f));
                c.Fill(all, Down(0, 140, Palette.Sumi.Fade(.42f), Palette.Sumi.Fade(.62f)));
                c.Line(Box(1, 1, 735, 139), 3, Stuff.GoldLeaf);
                Board.Hairline(c, SKRect.Create(8, 4, 720, 132), 6, Palette.PaleGold.Fade(.5f));
            });
        return sheet;
    }

    private static Sheet Marks()
    {
        var sheet = new Sheet("versus_marks")
            .Add("button_paper", 240, 80, c =>
            {
                var board = new SKRect(1, 1, 239, 76);
                Board.Gilded(c, board, Stuff.Paper);
                Board.Hairline(c, board, 9, Palette.Vermilion.Fade(.7f));
            }, new Slice(24))
            .Add("attack", 76, 76, c => Word(c, "攻", 76, Palette.Vermilion))
            .Add("mark_win", 44, 44, c => Word(c, "勝", 44, Palette.Vermilion))
            .Add("mark_lose", 44, 44, c => Word(c, "敗", 44, Palette.Indigo))
            .Add("mark_none", 44, 44, c =>
            {
                c.Fill(Circle(22, 22, 17), Palette.DarkGold.Fade(.14f));
                c.Line(Circle(22, 22, 17), 2, Palette.DarkGold.Fade(.6f));
            })
            .Add("moon", 480, 480, c =>
            {
                // The glow lies under the disc and fades to nothing at a radius of 236, so it
                // shows as a ring 36 wide outside the disc's 200 and ends before the picture's
                // edge at 240.
                c.Fill(Circle(240, 240, 236), Round(240, 240, 236, Palette.PaleGold.Fade(.4f), Palette.PaleGold.Fade(.25f), Palette.PaleGold.Fade(0)));
                c.Fill(Circle(240, 240, 200), Down(40, 440, new SKColor(0xf2, 0xe4, 0xb8), new SKColor(0xd8, 0xbc, 0x84)));
                c.Within(Circle(240, 240, 200), () => Scenery.Printed(c, SKRect.Create(480, 480)));
            })
            .Add("mist", 720, 160, c =>
            {
                foreach (var (left, top, width) in new[] { (-60f, 56f, 420f), (330f, 40f, 300f), (470f, 76f, 320f), (140f, 96f, 420f) })
                    c.Fill(RoundRect(SKRect.Create(left, top, width, 58), 29), Down(top, top + 58, new SKColor(0x7c, 0x78, 0x9c, 0xe0), new SKColor(0x54, 0x54, 0x78, 0xf0)));
            });
        for (var storeys = 2; storeys <= 4; storeys++)
        {
            // A for loop has one variable for its passes, so a drawer run after the loop would
            // find storeys at 5; these copies belong to one pass. The width grows by 10 a storey:
            // 72, 82 and 92.
            var (roofs, width) = (storeys, 52f + storeys * 10);
            sheet.Add($"castle_{storeys}", 240, 190, c =>
            {
                c.Fill(Svg("M0 190Q60 152 120 152T240 190Z"), Down(150, 190, new SKColor(0x8c, 0x9a, 0x70), new SKColor(0xb4, 0xb4, 0x88)));
                Scenery.Keep(c, 120, 166, width, roofs, Palette.Indigo.Shade(.12f), new(0xf4, 0xec, 0xd8), Palette.Sumi);
            });
        }
        return sheet;
    }

    private static void Word(SKCanvas c, string word, float size, SKColor colour)
    {
        Badges.Disc(c, size, colour);
        using var sign = Lettering(word, Fonts.Brush, size * .56f, size / 2, size / 2);
        c.Line(sign, size * .05f, Palette.Sumi.Fade(.7f));
        c.Fill(sign, Palette.Washi.Shade(.3f));
    }

    /// <summary>Ink across the whole window, with great words on it.</summary>
    private static Sheet Strokes()
    {
        var sheet = new Sheet("versus_strokes");
        foreach (var (name, word, slant) in new[] { ("versus", "対決", 36f), ("ready", "いざ出陣", 6f), ("search", "索敵中", 6f), ("missing", "見つからず", 6f), ("found", "敵将発見", 6f) })
            sheet.Add($"stroke_{name}", 720, 300, c =>
            {
                // The line starts and ends 40 outside the picture, which keeps its ends out of
                // sight. It stands lower by the slant on the left and higher by it on the right:
                // with 36 it goes from 186 to 114, through 150 in the middle.
                using var line = Build(b => { b.MoveTo(-40, 150 + slant); b.QuadTo(360, 150, 760, 150 - slant); });
                // The word's length stands where the seed goes, so ready and found, both of four
                // letters and slant 6, ask for the same stroke, and a longer or shorter word
                // changes the ink too.
                Brush.Stroke(c, line, 196, Palette.Sumi, word.Length, .16f);
                Brush.Splash(c, 650, 150 - slant, 130, 30, Palette.Sumi, 4);
                var (size, apart) = word.Length switch { 2 => (176f, 210f), 3 => (120f, 146f), _ => (104f, 116f) };
                foreach (var (i, letter) in word.Index())
                {
                    // Counts from the word's middle, so the letters stay centred on 360. For two
                    // letters it is -.5 and .5, giving x = 255 and 465; with a slant of 36 they
                    // stand at y = 155.4 and 144.6, rising with the stroke.
                    var across = i - (word.Length - 1) / 2f;
                    Title.Gild(c, $"{letter}", 360 + across * apart, 150 - across * slant * .3f, size, Palette.Sumi);
                }
            });
        return sheet;
    }

    private static Sheet Outcome()
    {
        var sheet = new Sheet("battle_result");
        foreach (var (name, word) in Outcomes)
            sheet.Add($"result_{name}_text", 680, 230, c =>
            {
                using var line = Build(b => { b.MoveTo(24, 126); b.QuadTo(340, 104, 656, 112); });
                Brush.Stroke(c, line, 172, Palette.Sumi, word[0], .22f);
                Brush.Splash(c, 600, 110, 100, 26, Palette.Sumi, 3);
                foreach (var (i, letter) in word.Index())
                {
                    var x = 340 + (i - .5f) * 196;
                    Title.Gild(c, $"{letter}", x, 113, 152, Palette.Sumi);
                    if (name == "win") continue;
                    // Same font, size and place as Gild was given, so the silver covers the gold
                    // and Gild's rim stays around it.
                    using var silver = Lettering($"{letter}", Fonts.Brush, 152, x, 113);
                    c.Fill(silver, Down(40, 190, new SKColor(0xf4, 0xf6, 0xf8), name == "lose" ? new SKColor(0x94, 0xa4, 0xbc) : new SKColor(0xc8, 0xbc, 0xa0)));
                }
            });
        return sheet;
    }

    private static IEnumerable<Sheet> Skies()
    {
        var all = SKRect.Create(720, 760);
        return
        [
            new Sheet("sp/battle_result")
                .Add("result_win", 720, 760, c =>
                {
                    Scenery.Sky(c, all, new(0x1e, 0x36, 0x5c), new(0x7c, 0x50, 0x58), new(0xc0, 0x6c, 0x48));
                    // The ray has its tip at the origin and is moved to 360, 400 after the
                    // turning, so that the tips meet there, under the sun drawn next. At 900 long
                    // the rays pass the picture's corners, the farthest being about 538 away.
                    using var rays = Mon.Turned(22, Polygon(new(-52, -900), new(52, -900), new(0, 0))).Moved(SKMatrix.CreateTranslation(360, 400));
                    c.Fill(rays, Palette.PaleGold.Fade(.32f));
                    Scenery.Sun(c, 360, 330, 262, Palette.Vermilion);
                    Scenery.GoldCloud(c, -80, 56, 320, 76, 3);
                    Scenery.GoldCloud(c, 540, 130, 300, 80, 5);
                    Scenery.Printed(c, all);
                })
                .Add("result_lose", 720, 760, c =>
                {
                    Scenery.Sky(c, all, new(0x14, 0x1c, 0x2c), new(0x30, 0x3c, 0x4e), new(0x48, 0x50, 0x5c));
                    // Same numbers as the sun in result_win and the disc in result_draw, so the
                    // disc keeps its place whichever outcome shows.
                    c.Fill(Circle(360, 330, 262), new SKColor(0x6c, 0x7c, 0x8c, 0x90));
                    Scenery.Printed(c, all);
                })
                .Add("result_draw", 720, 760, c =>
                {
                    Scenery.Sky(c, all, new(0x50, 0x58, 0x60), new(0x88, 0x84, 0x7c), new(0xb0, 0xa0, 0x84));
                    c.Fill(Circle(360, 330, 262), Palette.Washi.Fade(.55f));
                    Scenery.Mist(c, new(0, 160, 720, 420), Palette.Washi);
                    Scenery.Mist(c, new(0, 440, 720, 720), Palette.Washi);
                    Scenery.Printed(c, all);
                }),
        ];
    }
}
