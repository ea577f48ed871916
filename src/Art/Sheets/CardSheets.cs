/*
 * Draws what surrounds and marks a card's picture: frames, name plates, badges, glows, and the
 * figures used on cards and pieces and in general text. Make yields a sheet of three frames for
 * each cloth colour, then one each for marks, board digits and numbers. The frame methods cut
 * their own window, let Border paint cloth and gold around it, and add their ornaments on top.
 * Lettering is built from layered lines, the dark wide one first, so that it stays readable on any
 * ground.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What lies around a card's picture: frames by kind and colour, name plates by rarity, marks and numbers.</summary>
static class CardSheets
{
    public const int Width = 400, Height = 580;

    /// <summary>
    /// An iterator: a sheet is built when the caller reaches it, and enumerating a second time
    /// builds them all again.
    /// </summary>
    public static IEnumerable<Sheet> Make()
    {
        foreach (var (colour, word) in Cloth.Names) yield return Frames(colour, word);
        yield return Marks();
        yield return Digits();
        yield return Numbers();
    }

    /// <summary>
    /// General takes the places and tints of its medallions from here and Marks the places and
    /// words of the labels, so a label stays centred on its medallion. Steps of 124 leave 16
    /// between medallions that are 108 wide.
    /// </summary>
    private static readonly (float X, string Word, SKColor Tint)[] Values = [(76, "動", new(0x3c, 0x7a, 0x56)), (200, "武", new(0xb4, 0x2c, 0x20)), (324, "兵", new(0x2e, 0x5a, 0x9c))];

    /// <summary>A sheet for each colour: a battle needs only those of its two decks.</summary>
    private static Sheet Frames(char colour, string word) => new Sheet($"card_frame/{word}")
        .Add($"card-color_{word}", Width, Height, c => General(c, colour))
        .Add($"card_color_{word}_2", Width, Height, c => Stratagem(c, colour))
        .Add($"card_color_{word}_3", Width, Height, c => Messenger(c, colour));

    /// <summary>Woven cloth between two gold lines, on lacquer.</summary>
    private static void Border(SKCanvas c, char colour, SKPath window)
    {
        using var outer = RoundRect(SKRect.Create(1, 1, Width - 2, Height - 2), 16);
        // The cloth is the card's outline less the window, which leaves the window open for the
        // picture. The window belongs to the caller, who disposes it.
        using var frame = outer.Op(window, SKPathOp.Difference);
        // Clipped to the window, this line keeps its inner half and becomes a shadow cast 8 deep
        // on the picture's rim.
        c.Within(window, () => c.Line(window, 16, Palette.Sumi.Fade(.55f), 6));
        c.Fill(frame, Cloth.Of(colour, .62f));
        c.Fill(frame, Down(0, Height, SKColors.White.Fade(.16f), SKColors.Transparent, Palette.Sumi.Fade(.38f)));
        c.Line(window, 5.5f, Palette.Sumi);
        c.Line(window, 3.2f, Stuff.GoldLeaf);
        c.Within(outer, () =>
        {
            // Half of the 13 falls outside the clip, which leaves 6.5 of ink. The gold line at 7
            // covers 5.8 to 8.2 and so hides the seam between ink and cloth.
            c.Line(outer, 13, Palette.Sumi);
            c.Line(RoundRect(SKRect.Create(7, 7, Width - 14, Height - 14), 11), 2.4f, Stuff.GoldLeaf);
        });
    }

    /// <summary>Three lacquer medallions hold action, power and troops.</summary>
    private static void General(SKCanvas c, char colour)
    {
        using var window = Svg("M32 20H368Q380 20 380 32V470Q300 492 200 492T20 470V32Q20 20 32 20Z");
        Border(c, colour, window);
        // Painted after the border, because the medallions reach up to y 458 and cover parts of
        // the window's lower edge, which ends at 492 in the middle.
        foreach (var (x, _, tint) in Values) Medallion(c, x, 512, 54, tint);
    }

    /// <summary>A hanging scroll: the picture in a cut-cornered window, cloth above its lower rod.</summary>
    private static void Stratagem(SKCanvas c, char colour)
    {
        using var window = Svg("M54 26H346V42H362V58H374V446H362V462H346V478H54V462H38V446H26V58H38V42H54Z");
        Border(c, colour, window);
        // The cloud is drawn for the top left corner, and each turn of 90 fits it to the next one
        // clockwise. Save and Restore keep the moves from adding up.
        foreach (var (x, y, turn) in new[] { (34f, 34f, 0f), (366f, 34f, 90f), (366f, 470f, 180f), (34f, 470f, 270f) })
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            using var cloud = Svg("M-16 -16H26C28 -8 20 -4 14 -6C14 2 4 4 0 0C4 8 0 14 -6 14C-4 20 -8 28 -16 26Z");
            c.Cut(cloud, 2.4f, Stuff.GoldLeaf);
            c.Restore();
        }
        using var plaque = Svg("M92 500H308L326 526L308 552H92L74 526Z");
        c.Fill(plaque, Palette.Sumi.Fade(.7f), 4);
        c.Cut(plaque, 5, Stuff.GoldLeaf);
        c.Fill(Svg("M96 506H304L318 526L304 546H96L82 526Z"), Down(506, 546, new SKColor(0x3c, 0x2e, 0x2a), Palette.Sumi));
    }

    /// <summary>A letter: the window's lower edge is folded up and sealed.</summary>
    private static void Messenger(SKCanvas c, char colour)
    {
        using var window = Svg("M32 20H368Q380 20 380 32V456L200 502L20 456V32Q20 20 32 20Z");
        Border(c, colour, window);
        // Follows the window's lower edge 14 below it: 456 becomes 470 and 502 becomes 516. The
        // medallion then covers the point of the fold.
        c.Line(Svg("M20 470L200 516L380 470"), 1.8f, Stuff.GoldLeaf);
        Medallion(c, 200, 512, 54, new(0x7a, 0x4e, 0x28));
    }

    /// <summary>Lacquer in a gold rim, dark enough in the middle for a number of any colour.</summary>
    private static void Medallion(SKCanvas c, float x, float y, float radius, SKColor tint)
    {
        c.Fill(Circle(x, y + 4, radius + 1), Palette.Sumi.Fade(.8f), 4);
        c.Fill(Circle(x, y, radius), Stuff.GoldLeaf);
        // The face is 5 smaller than the gold disc, and that difference is the rim. The gradient
        // still runs to the full radius, so its last tint is not quite reached at the face's edge.
        c.Fill(Circle(x, y, radius - 5), Round(x, y, radius, tint.Shade(-.62f), tint.Shade(-.5f), tint, tint.Shade(.1f)));
        c.Line(Circle(x, y, radius - 5), 1.6f, Palette.Sumi);
    }

    /// <summary>What the numbers mean, for a card that is large enough to read it.</summary>
    private static void Labels(SKCanvas c, params ReadOnlySpan<(float X, string Word)> labels)
    {
        foreach (var (x, word) in labels)
        {
            using var label = Lettering(word, Fonts.Print, 26, x, 17);
            c.Line(label, 7, Palette.Sumi);
            c.Line(label, .8f, Palette.PaleGold);
            c.Fill(label, Palette.PaleGold);
        }
    }

    private static Sheet Marks()
    {
        var sheet = new Sheet("Battle/card")
            .Add("card-common", 76, 330, c => Plate(c, SKShader.CreateColor(new(0xd9, 0xc8, 0xa0)), new(0x6a, 0x54, 0x36)))
            .Add("card-uncommon", 76, 330, c => Plate(c, Down(0, 330, new(0xf2, 0xf4, 0xf6), new(0xa9, 0xb4, 0xc0), new(0xe0, 0xe6, 0xea), new(0x8c, 0x98, 0xa6)), new(0x44, 0x50, 0x60)))
            .Add("card-rare", 76, 330, c => Plate(c, Stuff.GoldLeaf, new(0x7a, 0x4a, 0x12)))
            .Add("card-legend", 76, 330, Legend)
            .Add("card-star", 44, 44, Star)
            .Add("card-labels", Width, 34, c => Labels(c, [.. Values.Select(value => (value.X, value.Word))]))
            .Add("card-label_cost", 60, 34, c => Labels(c, (30, "費")))
            .Add("card-light", Width + 60, Height + 60, Light)
            .Add("card-gleam", Width, Height, Gleam)
            .Add("card-cover", 64, 64, c => c.Fill(RoundRect(SKRect.Create(1, 1, 62, 62), 7), Palette.Sumi.Fade(.66f)), new(16))
            .Add("card-taisyo", 44, 44, c => Seal(c, "将"))
            .Add("card-favorite", 44, 44, Heart);
        foreach (var (name, badge) in Badges.Units) sheet.Add(name, 84, 84, c => badge(c));
        // Each number from 0 to 30 gets a green and a red picture, and those with two figures a
        // wider one.
        for (var n = 0; n <= 30; n++)
        {
            // A for loop has one n for all its rounds. Without this copy, a lambda run after the
            // loop would read 31 instead of its own number. The name and the width are worked out
            // at once and can use n itself.
            int value = n;
            sheet.Add($"card-number_{n}_up", n > 9 ? 76 : 48, 60, c => Number(c, $"{value}", new(0x8c, 0xf0, 0x2c)));
            sheet.Add($"card-number_{n}_down", n > 9 ? 76 : 48, 60, c => Number(c, $"{value}", new(0xf4, 0x3c, 0x2c)));
        }
        return sheet
            .Add("card-number_plus", 40, 60, c => Number(c, "＋", new(0x8c, 0xf0, 0x2c)))
            .Add("card-number_minus", 40, 60, c => Number(c, "－", new(0xf4, 0x3c, 0x2c)));
    }

    private static void Number(SKCanvas c, string text, SKColor colour)
    {
        // The centre and the greatest width come from the canvas's clip, so one method serves
        // pictures 40, 48 and 76 wide. It therefore needs a canvas that is clipped to the picture
        // alone.
        using var digits = Lettering(text, Fonts.Print, 56, c.LocalClipBounds.MidX, 30, c.LocalClipBounds.Width - 10);
        c.Line(digits, 9, Palette.Sumi);
        c.Line(digits, 2.6f, colour);
        c.Fill(digits, colour);
        c.Fill(digits, Down(8, 52, SKColors.White.Fade(.5f), SKColors.White.Fade(0)));
    }

    /// <summary>A hanging strip for the name, written from top to bottom.</summary>
    private static void Plate(SKCanvas c, SKShader face, SKColor edge)
    {
        using var strip = Svg("M10 6H66L72 14V312L38 326L4 312V14Z");
        c.Fill(strip, Palette.Sumi.Fade(.7f), 3);
        c.Fill(strip, face);
        // Light on the left and shade on the right are laid over the face, so flat colours,
        // gradients and gold leaf alike look slightly rounded.
        c.Fill(strip, Across(4, 72, SKColors.White.Fade(.35f), SKColors.White.Fade(0), Palette.Sumi.Fade(.22f)));
        c.Fill(strip, Stuff.PrintGrain);
        c.Line(strip, 2.6f, edge);
        using var rule = Svg("M14 13H62L65 18V306L38 317L11 306V18Z");
        c.Line(rule, 1.1f, edge.Fade(.75f));
    }

    public static void Legend(SKCanvas c)
    {
        Plate(c, Down(0, 330, new(0xc8, 0x34, 0x24), new(0x7c, 0x16, 0x14), new(0xa8, 0x24, 0x1c)), Palette.PaleGold);
        // This has to match the strip in Plate, or the gold would leave the plate's edge. At 4.2
        // it hides the 2.6 line that Plate drew there; the pale gold passed to Plate still shows
        // in the inner rule.
        using var strip = Svg("M10 6H66L72 14V312L38 326L4 312V14Z");
        c.Line(strip, 4.2f, Stuff.GoldLeaf);
        c.Line(strip, 1, Palette.Sumi.Fade(.6f));
    }

    private static void Star(SKCanvas c)
    {
        using var star = Polygon([.. Enumerable.Range(0, 10).Select(i =>
        {
            // Ten points, 36 degrees apart and clockwise from the top, lie in turn on the outer
            // and the inner radius. Point 0 is at 22, 4.5 and point 1 at about 27.2, 15.9.
            float angle = i * MathF.PI / 5, r = i % 2 == 0 ? 18.5f : 8.8f;
            return new SKPoint(22 + MathF.Sin(angle) * r, 23 - MathF.Cos(angle) * r);
        })]);
        c.Line(star, 6, Palette.Sumi);
        c.Fill(star, Down(4, 40, new SKColor(0xff, 0xf2, 0xb8), Palette.Gold, Palette.DarkGold.Shade(.2f)));
    }

    /// <summary>The glow around a general who has risen in rank.</summary>
    private static void Light(SKCanvas c)
    {
        using var card = RoundRect(SKRect.Create(30, 30, Width, Height), 16);
        c.Save();
        // With the card itself clipped out, the outer halves of the lines remain and the middle
        // stays clear. The picture is 30 larger on every side, so it belongs 30 left of and above
        // the card.
        c.ClipPath(card, SKClipOperation.Difference, true);
        c.Line(card, 30, new SKColor(0xff, 0xd8, 0x6a, 220), 11);
        c.Line(card, 8, new SKColor(0xff, 0xf4, 0xc8, 255), 3);
        c.Restore();
    }

    /// <summary>A slanting band of light.</summary>
    private static void Gleam(SKCanvas c)
    {
        // Each band moves 180 to the left on its way down: the first covers x 240 to 360 at the
        // top and 60 to 180 at the bottom.
        foreach (var (x, width, alpha) in new[] { (150f, 120f, .34f), (250f, 26f, .5f) })
            c.Fill(Svg($"M{x + 90} 0H{x + 90 + width}L{x + width - 90} {Height}H{x - 90}Z"), SKColors.White.Fade(alpha), 9);
    }

    private static void Seal(SKCanvas c, string word)
    {
        using var seal = RoundRect(SKRect.Create(3, 3, 38, 38), 7);
        c.Fill(seal, Palette.Sumi.Fade(.7f), 2);
        c.Cut(seal, 1.6f, Palette.Vermilion);
        c.Fill(Lettering(word, Fonts.Brush, 34, 22, 22, 32), Palette.Washi);
    }

    private static void Heart(SKCanvas c)
    {
        using var heart = Svg("M22 39C4 27 3 17 6 11C10 4 19 5 22 13C25 5 34 4 38 11C41 17 40 27 22 39Z");
        c.Line(heart, 5, Palette.Sumi);
        c.Fill(heart, Down(6, 40, new SKColor(0xff, 0x8c, 0x9c), new SKColor(0xc8, 0x24, 0x4c)));
        c.Line(heart, 1.4f, Palette.Washi);
    }

    /// <summary>The font of the game's numbers: white, so that it takes any tint, in an ink edge that keeps dark.</summary>
    private static Sheet Numbers()
    {
        // The edge of 8 and a spare 3 make a margin of 11 around each sign, which leaves 78 of the
        // height for the glyph.
        const int height = 100, edge = 8;
        var sheet = new Sheet("numbers");
        foreach (var sign in "0123456789+-/,.:×%")
        {
            using var font = new SKFont(Fonts.Print, 100);
            using var path = font.GetTextPath(sign.ToString());
            var bounds = path.TightBounds;
            // The figures stand on one line; what reaches beyond them is drawn smaller or moved until its edge fits.
            float room = height - 2 * (edge + 3), fit = Math.Min(1, room / bounds.Height);
            // The baseline is 86 unless the glyph would then leave the margins. One reaching from
            // 72 above to 1 below may stand between 83 and 88 and stays at 86; one from 12 above
            // to 16 below is lifted to 73.
            float line = Math.Clamp(86, edge + 3 - bounds.Top * fit, height - edge - 3 - bounds.Bottom * fit);
            // Taking off the scaled left bound makes the ink begin at x 11, whatever space the
            // font puts before the sign.
            using var glyph = path.Moved(SKMatrix.CreateScale(fit, fit).PostConcat(SKMatrix.CreateTranslation(edge + 3 - bounds.Left * fit, line)));
            // Unlike glyph, outline is not in a using, because the lambda draws with it after this
            // round has ended.
            var outline = glyph.Moved(SKMatrix.Identity);
            sheet.Add($"number_{sign}", (int)MathF.Ceiling(bounds.Width * fit) + 2 * (edge + 3), height, c =>
            {
                // This line is 21 wide and reaches 10.5 outward, just inside the margin of 11. The
                // white one covers 2.5 of that, so 8 of ink show.
                c.Line(outline, 2 * edge + 5, Palette.Sumi);
                c.Line(outline, 5, SKColors.White);
                c.Fill(outline, SKColors.White);
                c.Fill(outline, Down(height * .3f, height * .9f, SKColors.Transparent, Palette.Sumi.Fade(.3f)));
            });
        }
        return sheet;
    }

    /// <summary>Power and life of the pieces on the board.</summary>
    private static Sheet Digits()
    {
        var sheet = new Sheet("Battle/parameter");
        for (var n = 0; n < 10; n++)
        {
            // Declared inside the loop, so that each pair of lambdas keeps its own figure.
            var text = $"{n}";
            sheet.Add($"atk_{n}_act", 40, 52, c => Small(c, text, new(0xff, 0xe4, 0xd0)));
            sheet.Add($"act_{n}_act", 40, 52, c => Small(c, text, new(0xd4, 0xe8, 0xff)));
        }
        return sheet;
    }

    /// <summary>Readable on a piece at half its size.</summary>
    private static void Small(SKCanvas c, string text, SKColor shade)
    {
        using var digit = Lettering(text, Fonts.Print, 56, 20, 26, 30);
        // Ink of 11 under white of 3.4 leaves a dark edge of 3.8, and the tint appears towards the
        // foot of the figure.
        c.Line(digit, 11, Palette.Sumi);
        c.Line(digit, 3.4f, SKColors.White);
        c.Fill(digit, Down(14, 46, SKColors.White, shade));
    }
}
