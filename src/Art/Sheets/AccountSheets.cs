/*
 * Declares the pictures of the five warlords, the adviser, the speaker's name board and three
 * small diamonds. Make pairs picture names and sizes with drawing methods, and Warlord turns one
 * table row into a sheet of two pictures that share one CardPictures. Each drawing method works in
 * pixels of the size given to Add, so that size and the coordinates in the method must change
 * together.
 */
using Art.Delivery;
using Art.Materials;
using Art.People;
using Art.Scenes;
using Kiban;
using SkiaSharp;
using static Art.Materials.Drawing;
using static Kiban.Config.CharacterType;

namespace Art.Sheets;

/// <summary>What a new player meets first, before anything has been delivered: the adviser, the warlords, and the signs around them.</summary>
static class AccountSheets
{
    private const int Width = 720, Height = 1044;

    /// <summary>Who leads the five camps, as on his most precious card.</summary>
    private static readonly (string Camp, string Number, string Name, Config.CharacterType Unit, int Level)[] Warlords =
    [
        ("blue", "GU-23", "織田信長", KIHEI, 2), ("red", "GR-01", "武田信玄", ASHIGARU, 1), ("black", "GB-33", "伊達政宗", KIHEI, 2),
        ("green", "GG-09", "上杉謙信", KIHEI, 2), ("yellow", "GY-39", "毛利元就", YUMISYU, 2),
    ];

    public static IEnumerable<Sheet> Make() =>
    [
        .. Warlords.Select(Warlord),
        new Sheet("adviser").Add("adviser", Width, Height, Adviser),
        new Sheet("account")
            .Add("name_tag", 216, 60, NameTag, new Slice(56, 10))
            .Add("dot", 16, 16, c => Dot(c, new(0x8a, 0x6c, 0x70)))
            .Add("dot_done", 16, 16, c => Dot(c, Palette.Gold))
            .Add("dot_on", 16, 16, c => Dot(c, Palette.PaleGold)),
    ];

    /// <summary>
    /// Camp goes only into the sheet and picture names; the card itself is made from number, name,
    /// level and unit. The row for "blue" gives warlord_blue and warlord_blue_name.
    /// </summary>
    private static Sheet Warlord((string Camp, string Number, string Name, Config.CharacterType Unit, int Level) who)
    {
        var card = new CardPictures(new()
        {
            card_number = who.Number, name = who.Name, card_level = who.Level, warload_type = who.Unit,
            mg_card_rarity_id = Config.RARITY_LEGEND, mg_card_rarity = new() { sort = 4 },
        });
        return new Sheet($"warlord_{who.Camp}")
            .Add($"warlord_{who.Camp}", Backdrop.Width, Backdrop.Height, card.Illustrate)
            .Add($"warlord_{who.Camp}_name", 76, 330, c =>
            {
                CardSheets.Legend(c);
                c.Translate(8, 16);
                card.Name(c);
            });
    }

    /// <summary>An old hand with a war fan, who has seen many young lords off.</summary>
    private static void Adviser(SKCanvas c)
    {
        c.Save();
        // The cast makes this a float division, so the backdrop is scaled by the exact ratio.
        // Restore drops that scale before the portrait sets its own place and size.
        c.Scale(Width / (float)Backdrop.Width);
        Backdrop.Draw(c, 'U', Mon.Kind.Tomoe, 4, 4, 1);
        c.Restore();
        c.Save();
        c.Translate(338, 476);
        c.Scale(2.3f);
        var face = new Features(false, new(0xe8, 0xc0, 0x96), new(0xc8, 0xc4, 0xbe), Beard.Goatee, Paint.None, .95f, 2, .4f, false, 0);
        var helmet = new HelmetPlan(Bowl.Ribbed, 0, 0, "", Mon.Kind.Tomoe, false);
        new Portrait(new('U', Dress.Of('U', 2), Weave.Tipped, Mon.Kind.Tomoe, "cap", helmet, face,
            Mask.None, false, Coat.Winged, false, "", Arms.WarFan, Kiban.Config.CharacterType.TAISYO, 122, 1, 4)) { Lean = 1 }.Draw(c);
        c.Restore();
        Scenery.Printed(c, SKRect.Create(Width, Height));
        // What stands below him lies on dark ground.
        c.Fill(new SKRect(0, 640, Width, Height), Down(640, 860, Palette.Sumi.Fade(0), Palette.Sumi));
    }

    /// <summary>The board above a speech that tells who speaks.</summary>
    private static void NameTag(SKCanvas c)
    {
        const float cut = 24;
        var r = new SKRect(1.5f, 1.5f, 214.5f, 55);
        Board.Gilded(c, r, Stuff.BlackLacquer, 2.4f, cut);
        // The centres 26 and 190 add up to the width of 216, so the marks mirror each other. Each
        // reaches 9 to either side, 17 to 35 and 181 to 199, and so stays within 56 of its end,
        // the figure given to the slice.
        foreach (var x in new[] { 26f, 190 })
        {
            using var mark = Polygon(new(x, 14), new(x + 9, 28), new(x, 42), new(x - 9, 28));
            c.Fill(mark, Stuff.GoldLeaf);
            // Invariant formatting keeps the point as decimal separator, since path data reads a
            // comma as a break between numbers.
            c.Line(Svg(FormattableString.Invariant($"M{x - 5} 21L{x + 5} 35M{x + 5} 21L{x - 5} 35")), 1.2f, Palette.Sumi);
        }
    }

    private static void Dot(SKCanvas c, SKColor colour) => c.Cut(Polygon(new(8, 1), new(15, 8), new(8, 15), new(1, 8)), 1.2f, colour);
}
