/*
 * Gives the lesson and manual pages a small vocabulary of board cells, units, cards, arrows, seals
 * and text, painted straight onto one canvas. Most game parts go through Sprite, which looks a
 * name up in a table shared by all brushes, while the explaining marks are drawn as paths. Unit
 * and Card work in fixed measures of their own and scale the canvas to the wanted size, restoring
 * it afterwards. Nothing is kept between calls, so whatever is drawn later lies on top.
 */
using Art.Delivery;
using Art.Materials;
using Art.Sheets;
using Kiban;
using Model;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Lessons;

/// <summary>Draws on a lesson page what the battle shows, out of the battle's own sprites, and the marks that explain it.</summary>
sealed class PageBrush(SKCanvas c, IReadOnlyDictionary<string, MgCard> cards)
{
    private const string Numerals = "一二三";
    /// <summary>
    /// Built once, on first use; Lazy lets the pages that LessonPages draws in parallel share it.
    /// Of sprites with the same name the first one counts, as a repeated key would make
    /// ToDictionary throw.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Sprite>> Sprites = new(() => BuiltIn.Sheets.SelectMany(sheet => sheet.Sprites).DistinctBy(sprite => sprite.Name).ToDictionary(sprite => sprite.Name));

    public SKCanvas Canvas => c;

    /// <summary>A sprite of the game; what it has of borders keeps its size.</summary>
    public void Sprite(string name, float x, float y, float width, float height)
    {
        // An unknown name throws, so a misspelt sprite stops the page instead of leaving a hole.
        var sprite = Sprites.Value[name];
        using var picture = Picture.Draw(sprite.Width, sprite.Height, sprite.Draw);
        var place = SKRect.Create(x, y, width, height);
        // Slice holds the border widths, whereas the nine-patch wants the edges of the stretching
        // middle. A sprite 100 wide with borders of 10 stretches between 10 and 90.
        if (sprite.Slice is { } s) c.DrawImageNinePatch(picture, new(s.Left, s.Top, sprite.Width - s.Right, sprite.Height - s.Bottom), place, SKFilterMode.Linear);
        else c.DrawImage(picture, place, Picture.Fine);
    }

    /// <summary>A sprite around a point, by its width.</summary>
    public void Sign(string name, float x, float y, float width)
    {
        var sprite = Sprites.Value[name];
        // Keeps the proportions: a sprite of 200 by 100 asked for at width 92 becomes 46 high.
        var height = width * sprite.Height / sprite.Width;
        Sprite(name, x - width / 2, y - height / 2, width, height);
    }

    /// <summary>Some cells of the board, a row of signs for each row: plain, woods, castle, village, river.</summary>
    public void Field(float x, float y, float cell, params string[] rows)
    {
        // The first row sets the width of the frame, so there must be at least one row and all
        // should be equally long.
        float width = rows[0].Length * cell, height = rows.Length * cell;
        c.Fill(SKRect.Create(x - 7, y - 7, width + 14, height + 14), Palette.Sumi);
        c.Line(Box(x - 4, y - 4, x + width + 4, y + height + 4), 3, Stuff.GoldLeaf);
        foreach (var (i, row) in rows.Index())
            foreach (var (k, sign) in row.Index())
            {
                // Any sign not named here becomes plain ground, which is why the pages write a dot
                // for it.
                var name = sign switch { '森' => "woods", '城' => "castle", '村' => "village", '川' => "river", _ => "flat" };
                Sprite($"terrain_{name}", x + k * cell, y + i * cell, cell, cell);
                c.Line(Box(x + k * cell, y + i * cell, x + k * cell + cell, y + i * cell + cell), 2, Palette.Sumi.Fade(.7f));
            }
    }

    /// <summary>A cell that may be touched.</summary>
    public void Lit(float x, float y, float cell) => Sign("mark_lit", x + cell / 2, y + cell / 2, cell * 148 / 132);

    /// <summary>
    /// Veils what is already there; what is drawn afterwards stays clear, and overlapping veils add
    /// up.
    /// </summary>
    public void Dark(float x, float y, float width, float height) => c.Fill(SKRect.Create(x, y, width, height), Palette.Sumi.Fade(.62f));

    /// <summary>A general on his cell, as on the board. A value of 0 isn't shown.</summary>
    public void Unit(string number, bool isMine, float x, float y, float cell, int power, int life, bool isLeader = false)
    {
        var side = isMine ? "blue" : "red";
        c.Save();
        c.Translate(x, y);
        // From here to Restore a cell measures 132, whatever its size on the page. The shift comes
        // before the scale so that x and y remain page pixels.
        c.Scale(cell / 132);
        Sprite($"piece_{side}{(isLeader ? "_leader" : "")}", 0, -4, 132, 140);
        // Without the card the piece and its values are still drawn, only portrait and icon are
        // missing.
        var card = cards.GetValueOrDefault(number);
        if (card != null)
        {
            using var bust = new CardPictures(card).Bust(isMine ? 0 : 1, 400);
            c.DrawImage(bust, SKRect.Create(18, -3, 96, 108), Picture.Fine);
        }
        // Covers the lower end of the portrait, which reaches down to 105, and so has to follow
        // it.
        Sprite($"piece_{side}_edge", 0, 94, 132, 40);
        if (card != null && new CardInfoItems(card, isLeader).Icon is { } icon) Sprite(icon, 1, -3, 44, 44);
        foreach (var (value, name, middle) in new[] { (power, "value_power", 26f), (life, "value_life", 106f) })
        {
            if (value == 0) continue;
            Sign(name, middle, 103, 54);
            Number($"{value}", middle, 103, 43);
        }
        c.Restore();
    }

    public void Number(string text, float x, float y, float height, SKColor? colour = null)
    {
        // One outline serves three passes. The dark line goes first and is the widest; half of it
        // stays visible outside the digits, about 4.7 at a height of 43.
        using var digits = Lettering(text, Fonts.Print, height * 1.02f, x, y);
        c.Line(digits, height * .22f, Palette.Sumi);
        c.Line(digits, height * .05f, colour ?? SKColors.White);
        c.Fill(digits, colour ?? SKColors.White);
    }

    /// <summary>What somebody gains or loses.</summary>
    public void Change(string text, float x, float y, float height) =>
        Number(text, x, y, height, text[0] == '+' ? new SKColor(0x8c, 0xf0, 0x2c) : new SKColor(0xff, 0x60, 0x48));

    /// <summary>A card of the hand.</summary>
    public void Card(string number, float x, float y, float width)
    {
        // A card that wasn't handed over leaves its place empty, without an error.
        if (!cards.TryGetValue(number, out var card)) return;
        var info = new CardInfoItems(card);
        c.Save();
        c.Translate(x, y);
        // Card measures are 400 by 580, so a width of 160 gives a height of 232.
        c.Scale(width / 400);
        c.Save();
        // The clip is given in card measures and must be set before the picture's own shift and
        // scale. The inner Restore lifts it again, as the frame fills the whole card.
        c.ClipRect(SKRect.Create(6, 6, 388, 568));
        c.Translate(6, 6);
        c.Scale(388f / Scenes.Backdrop.Width);
        new CardPictures(card).Illustrate(c);
        c.Restore();
        if (info.FrameSprite is { } frame) Sprite(frame, 0, 0, 400, 580);
        if (info.NamePlateSprite is { } plate) Sprite(plate, 306, 14, 76, 330);
        c.Save();
        c.Translate(314, 30);
        new CardPictures(card).Name(c);
        c.Restore();
        Sprite(info.Icon ?? "card-icon_denrei", 12, 10, 84, 84);
        var isStratagem = card.type == Config.CardType.KEIRYAKU;
        // Stars stand 38 apart. On a stratagem the row is centred on 200: two stars start at 159
        // and 197 and end at 241. On other cards it starts at the left, higher up.
        for (var i = 0; i < info.Stars; i++) Sprite("card-star", (isStratagem ? 197 - 19 * info.Stars : 22) + 38 * i, isStratagem ? 503 : 414, 44, 44);
        if (card.type == Config.CardType.BUSYO)
        {
            // Unlike on the board, a 0 is written here too. A stratagem gets no number at all.
            foreach (var (value, middle) in new[] { (info.Action, 76f), (info.Power, 200f), (info.Life, 324f) }) Number($"{value}", middle, 511, 72);
            Sprite("card-labels", 0, 540, 400, 34);
        }
        else if (card.type == Config.CardType.DENREI) Number($"{info.DenreiCost}", 200, 511, 72);
        c.Restore();
    }

    /// <summary>The number that a sentence below calls a place by.</summary>
    public void Seal(int number, float x, float y, float size = 66) => Seal(Numerals[number - 1], x, y, size);

    public void Seal(char letter, float x, float y, float size)
    {
        // Discs from large to small leave rings: at size 66 the radii are 33, 29 and 27.5. The
        // rings keep their width at any size, so size must stay above 11 for the red disc to
        // exist.
        c.Fill(Circle(x, y + 3, size / 2), Palette.Sumi.Fade(.8f), 2);
        c.Fill(Circle(x, y, size / 2), Stuff.GoldLeaf);
        c.Fill(Circle(x, y, size / 2 - 4), Palette.Sumi);
        c.Fill(Circle(x, y, size / 2 - 5.5f), Round(x - 6, y - 8, size, Palette.Vermilion.Shade(.12f), Palette.Vermilion, Palette.Vermilion.Shade(-.3f)));
        c.Fill(Lettering(letter.ToString(), Fonts.Brush, size * .62f, x, y), Palette.Washi);
    }

    /// <summary>A broad arrow along a curve.</summary>
    public void Arrow(string curve, float width = 34, SKColor? colour = null)
    {
        using var line = Svg(curve);
        using var measure = new SKPathMeasure(line);
        float length = measure.Length, head = width * 1.5f;
        measure.GetPositionAndTangent(length, out var tip, out var way);
        using var shaft = new SKPathBuilder();
        // The shaft stops short of the tip so that its blunt end hides under the point. At width
        // 30 the head is 45 long and the shaft ends 40.5 before the tip, overlapping the point by
        // 4.5.
        measure.GetSegment(0, length - head * .9f, shaft, true);
        using var body = shaft.Detach();
        // A place measured from the tip: along follows the curve's final direction, aside goes at
        // a right angle to it.
        SKPoint At(float along, float aside) => new(tip.X + way.X * along - way.Y * aside, tip.Y + way.Y * along + way.X * aside);
        using var point = Polygon(At(0, 0), At(-head, head * .9f), At(-head, -head * .9f));
        // Each pass paints shaft and point together, the widest first, so the rims run around the
        // whole arrow with no seam where the two meet.
        foreach (var (rim, ink) in new[] { (13f, Palette.Sumi), (8f, Palette.Washi.Shade(.3f)), (0f, colour ?? Palette.Vermilion) })
        {
            c.Line(body, width + rim, ink);
            if (rim > 0) c.Line(point, rim, ink);
            c.Fill(point, ink);
        }
    }

    /// <summary>A hand that touches this point.</summary>
    public void Finger(float x, float y)
    {
        c.Save();
        c.Translate(x, y);
        // The fingertip lies at the local origin, so the hand turns about the touched point and
        // keeps pointing at it.
        c.RotateDegrees(-14);
        using var hand = Svg("M-9 8C-9 -4 9 -4 9 8V44C14 38 24 40 25 48C31 44 39 47 40 54C46 52 52 56 52 64V84C52 96 44 104 40 108H0C-10 100 -24 84 -30 72C-34 62 -22 56 -16 64L-9 72Z");
        c.Line(hand, 5, Palette.Sumi);
        c.Fill(hand, Down(0, 108, new SKColor(0xf6, 0xdc, 0xb8), new SKColor(0xe2, 0xb8, 0x8c)));
        foreach (var crease in new[] { "M25 50V66", "M40 56V70" }) c.Line(Svg(crease), 2.4f, Palette.Sumi.Fade(.7f));
        // Drawn last, to cover the open end of the wrist.
        c.Cut(Box(-4, 104, 46, 124), 3, Palette.Indigo);
        c.Restore();
    }

    /// <summary>Two cells that help each other.</summary>
    public void Cord(float x, float y)
    {
        // The links end 12 from the middle and the disc has a radius of 15, so it hides their
        // inner ends.
        foreach (var (from, to) in new[] { (x - 42, x - 12), (x + 12, x + 42) }) c.Cut(Box(from, y - 8, to, y + 8), 3, Stuff.GoldLeaf);
        c.Cut(Circle(x, y, 15), 3.4f, Palette.PaleGold);
        foreach (var stroke in new[] { $"M{x - 8} {y}H{x + 8}", $"M{x} {y - 8}V{y + 8}" }) c.Line(Svg(stroke), 4, Palette.Sumi);
    }

    /// <summary>A line of text that begins at a point; y is its middle.</summary>
    public void Write(string text, float x, float y, float size, SKColor ink, float fit = 9999, SKTypeface? face = null)
    {
        using var font = new SKFont(face ?? Fonts.Print, size);
        // Only ever shrinks: at size 37 and fit 500, a text measuring 555 comes out at about 33.3.
        font.Size = Math.Min(size, size * fit / font.MeasureText(text));
        // Text is placed by its baseline, so y is moved down by a share of the size, and of the
        // reduced size at that.
        using var letters = font.GetTextPath(text, new SKPoint(x, y + font.Size * .36f));
        c.Fill(letters, ink);
        // Only the default face is thickened; a face that is passed in keeps its own weight.
        if (face == null) c.Line(letters, font.Size * .018f, ink);
    }

    /// <summary>A slip of paper.</summary>
    public void Paper(float x, float y, float width, float height) => Sprite("panel_paper", x, y, width, height);
}
