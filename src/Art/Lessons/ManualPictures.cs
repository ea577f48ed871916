/*
 * Prepares the manual's pictures: boards that show where each unit type may go and strike, and
 * tiles that show what each ground changes. All cuts the two tables into pages and pairs each file
 * name with a function, so nothing is painted until a caller invokes it. Page wraps the shared
 * background and finish around DrawUnits or DrawGrounds, which paint through a PageBrush. Reach
 * comes from UnitReach, whereas the ground values stand in the table here.
 */
using Art.Delivery;
using Art.Materials;
using Art.Scenes;
using Art.Sheets;
using Model;
using SkiaSharp;
using static Kiban.Config;

namespace Art.Lessons;

/// <summary>What a kind of ground does for who stands on it: defence, sight, life each turn. A test holds it against the rules.</summary>
sealed record GroundNote(string Sprite, string Name, int Defence = 0, int Sight = 0, int Life = 0);

/// <summary>The pictures of the rule manual: how far each unit type goes and strikes, and what the ground does.</summary>
static class ManualPictures
{
    private const int Width = 1000, Height = 420;

    /// <summary>
    /// Neighbours in this list share a picture, two by two, so eight entries give manual_units1 to
    /// manual_units4. Moving an entry changes what a file shows.
    /// </summary>
    private static readonly (CharacterType Unit, string Name, string Card)[] Units =
    [
        (CharacterType.ASHIGARU, "足軽", "GC-07"), (CharacterType.KIHEI, "騎馬", "GC-09"), (CharacterType.YUMISYU, "弓", "GC-11"), (CharacterType.TEPPOU, "鉄砲", "GU-16"),
        (CharacterType.SOUHEI, "僧兵", "GW-27"), (CharacterType.KOSHIMOTO, "腰元", "GU-17"), (CharacterType.NINJA, "忍者", "GR-29"), (CharacterType.TAISYO, "大将", "GU-05"),
    ];

    /// <summary>In the order of the game's terrain codes.</summary>
    public static readonly GroundNote[] Grounds =
    [
        new("flat", "平地"), new("woods", "森", Sight: -1), new("castle", "城", Defence: 1, Sight: 1), new("village", "村", Life: 1),
        new("river", "河川", Defence: -2), new("kosen", "枯川", Defence: 1), new("bridge", "橋"), new("sea", "海", Defence: -2),
        new("scaffold", "櫓", Sight: 2), new("castle_wall", "城壁", Defence: 1),
        new("snow", "雪原"), new("flame", "炎", Life: -2),
    ];

    /// <summary>Which cards are to be seen.</summary>
    public static IEnumerable<MgCard> Shown(IEnumerable<MgCard> cards) => cards.Where(card => Units.Any(unit => unit.Card == card.card_number));

    public static IEnumerable<(string File, Func<byte[]> Draw)> All(IEnumerable<MgCard> shown)
    {
        // Runs at the call itself, not when a picture is drawn, so a card number that occurs twice
        // throws here.
        var cards = shown.ToDictionary(card => card.card_number);
        return
        [
            .. Units.Chunk(2).Select((pair, i) => ($"manual_units{i + 1}.webp", Page(b => DrawUnits(b, pair)))),
            .. Grounds.Chunk(6).Select((half, i) => ($"manual_ground{i + 1}.webp", Page(b => DrawGrounds(b, half)))),
        ];

        // Returns a function that paints afresh at each call, with its own brush but the same
        // cards.
        Func<byte[]> Page(Action<PageBrush> draw) => () => Picture.Webp(Width, Height, c =>
        {
            var brush = new PageBrush(c, cards);
            brush.Sprite("boards", 0, 0, Width, Height);
            draw(brush);
            Scenery.Printed(c, SKRect.Create(Width, Height));
        });
    }

    private static void DrawUnits(PageBrush b, (CharacterType Unit, string Name, string Card)[] units)
    {
        const float cell = 76, top = 20;
        foreach (var (i, (unit, name, card)) in units.Index())
        {
            // The second board starts at 514. Five cells of 76 take 380, which leaves room for the
            // name before the next board.
            var left = 22 + i * 492f;
            b.Field(left, top, cell, "・・・・・", "・・・・・", "・・・・・", "・・・・・", "・・・・・");
            for (var x = -2; x <= 2; x++)
                for (var y = -2; y <= 2; y++)
                {
                    // Offsets run from -2 to 2 around the unit, so adding 2 gives the column and
                    // row: offset -2 is the left or top cell, 0 the middle.
                    var (cellLeft, cellTop) = (left + (x + 2) * cell, top + (y + 2) * cell);
                    if (x == 0 && y == 0) b.Unit(card, true, cellLeft, cellTop, cell, 0, 0, unit == CharacterType.TAISYO);
                    else if (UnitReach.Moves(unit, x, y)) b.Lit(cellLeft, cellTop, cell);
                    else b.Dark(cellLeft, cellTop, cell, cell);
                    // Asked apart from movement, because a cell may be struck without being open
                    // to a step. Drawn last, the seal shows on lit and dark cells alike.
                    if (UnitReach.Strikes(unit, x, y)) b.Seal('攻', cellLeft + cell / 2, cellTop + cell / 2, cell * .62f);
                }
            var side = left + 5 * cell + 14;
            // One character below the other, 72 apart, makes the name run downwards.
            foreach (var (k, letter) in name.Index()) b.Write($"{letter}", side, 62 + k * 72, 66, Palette.PaleGold, face: Fonts.Brush);
        }
    }

    private static void DrawGrounds(PageBrush b, GroundNote[] grounds)
    {
        const float tile = 150;
        foreach (var (i, ground) in grounds.Index())
        {
            // Three to a row: i = 4 gives column 1, row 1, hence x 347 and y 236. The whole-number
            // division has to happen before the factor 200f.
            var (x, y) = (20 + i % 3 * 327f, 36 + i / 3 * 200f);
            b.Canvas.Fill(SKRect.Create(x - 5, y - 5, tile + 10, tile + 10), Palette.Sumi);
            b.Sprite($"terrain_{ground.Sprite}", x, y, tile, tile);
            b.Write(ground.Name, x + tile + 16, y + 30, 54, Palette.PaleGold, face: Fonts.Brush);
            // Only what differs from 0 gets a row, and rows close up: castle shows defence and
            // sight, village life alone.
            var notes = new[] { ("防御", ground.Defence), ("視界", ground.Sight), ("兵力", ground.Life) }.Where(note => note.Item2 != 0);
            foreach (var (k, (word, value)) in notes.Index())
            {
                b.Write(word, x + tile + 16, y + 88 + k * 46, 36, Palette.Washi);
                // The format writes the plus sign that Change needs to choose its colour.
                b.Change($"{value:+0;-0}", x + tile + 122, y + 88 + k * 46, 40);
            }
            // Takes the place of a second row, at nearly the same height. It is free because
            // village and flame change life and nothing else.
            if (ground.Life != 0) b.Write("毎ターン", x + tile + 16, y + 132, 30, Palette.Washi);
            if (!notes.Any()) b.Write("変化なし", x + tile + 16, y + 88, 30, Palette.Washi.Fade(.7f));
        }
    }
}
