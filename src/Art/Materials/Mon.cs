/*
 * Chooses a family mark for a name and draws it as a single filled path. Of looks the name up
 * among the houses and falls back on Any, which deals from Common; Draw takes the resulting Kind,
 * gets its outline from Shape and brings it to the wanted place and size. The outlines are put
 * together from small helpers around the origin, and the fill rule that All and Turned set decides
 * whether overlapping parts join or cut each other out.
 */
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Materials;

/// <summary>Family marks: one colour, cut out of a circle.</summary>
static class Mon
{
    /// <summary>
    /// The order counts: Common is built in the order of these values, so a kind put in between or
    /// moved changes which mark a given number is dealt. A new kind also needs its own arm in
    /// Shape, because the last arm there draws Pine for whatever is not listed.
    /// </summary>
    public enum Kind
    {
        Tomoe, Plum, Diamonds, Melon, Hollyhock, Paulownia, TwoBars, ThreeBars, SixCoins, CrossRing, ThreeStars, Scales, Well, Bellflower,
        SnakeEye, NineStars, SevenStars, Sorrel, Tortoise, Wheel, StackedDiamonds, FourEyes, Wave, Bamboo, Wisteria, Fan, Moon, Feathers, Pine,
    }

    private static readonly Dictionary<string, Kind> Houses = new()
    {
        ["武田"] = Kind.Diamonds, ["織田"] = Kind.Melon, ["徳川"] = Kind.Hollyhock, ["松平"] = Kind.Hollyhock, ["本多"] = Kind.Hollyhock, ["豊臣"] = Kind.Paulownia,
        ["足利"] = Kind.TwoBars, ["今川"] = Kind.TwoBars, ["最上"] = Kind.TwoBars, ["伊達"] = Kind.ThreeBars, ["吉川"] = Kind.ThreeBars, ["真田"] = Kind.SixCoins,
        ["島津"] = Kind.CrossRing, ["毛利"] = Kind.ThreeStars, ["小早川"] = Kind.Tomoe, ["北条"] = Kind.Scales, ["井伊"] = Kind.Well, ["明智"] = Kind.Bellflower,
        ["加藤"] = Kind.SnakeEye, ["細川"] = Kind.NineStars, ["九鬼"] = Kind.SevenStars, ["長宗我部"] = Kind.Sorrel, ["宇喜多"] = Kind.Sorrel, ["酒井"] = Kind.Sorrel,
        ["直江"] = Kind.Tortoise, ["榊原"] = Kind.Wheel, ["三好"] = Kind.StackedDiamonds, ["小笠原"] = Kind.StackedDiamonds, ["尼子"] = Kind.FourEyes, ["六角"] = Kind.FourEyes,
        ["斎藤"] = Kind.Wave, ["上杉"] = Kind.Bamboo, ["長尾"] = Kind.Bamboo, ["黒田"] = Kind.Wisteria, ["大久保"] = Kind.Wisteria, ["佐竹"] = Kind.Fan, ["前田"] = Kind.Plum,
        ["筒井"] = Kind.Plum, ["山内"] = Kind.Diamonds, ["村上"] = Kind.Wave, ["立花"] = Kind.Sorrel, ["大友"] = Kind.Fan, ["服部"] = Kind.Feathers, ["相馬"] = Kind.SevenStars,
        ["佐久間"] = Kind.Tomoe, ["宇佐美"] = Kind.Tomoe, ["成田"] = Kind.TwoBars, ["山中"] = Kind.FourEyes, ["南部"] = Kind.Diamonds, ["津軽"] = Kind.Bellflower, ["千葉"] = Kind.Moon,
    };

    /// <summary>The mark of a house by the surname; a name without a known house is dealt one.</summary>
    public static Kind Of(string name, int otherwise)
    {
        // Names are compared from the start, so a full name with the surname first finds its
        // house. The comparison is by character code, free of language rules. No house here begins
        // with another's name; if one did, the entry met first would win. An empty name matches
        // none and is dealt a mark.
        foreach (var (house, mark) in Houses)
            if (name.StartsWith(house, StringComparison.Ordinal)) return mark;
        return Any(otherwise);
    }

    /// <summary>One of those that nobody takes for a great house's.</summary>
    public static Kind Any(int dice) => Common[dice % Common.Length];

    /// <summary>
    /// Ten of the 29 kinds are left out, so 19 are dealt: 21 gives 21 % 19 = 2, which is TwoBars.
    /// The number must not be negative, as the remainder would then be a negative index. Some kinds
    /// dealt here, such as Tomoe, also belong to a listed house.
    /// </summary>
    private static readonly Kind[] Common = [.. Enum.GetValues<Kind>().Except(
    [
        Kind.Diamonds, Kind.Melon, Kind.Hollyhock, Kind.Paulownia, Kind.SixCoins, Kind.CrossRing, Kind.ThreeStars, Kind.Scales, Kind.ThreeBars, Kind.Bamboo,
    ])];

    public static void Draw(SKCanvas canvas, Kind kind, float x, float y, float radius, SKColor colour)
    {
        // Shapes are drawn for a radius of 50, so a radius of 25 halves them. The scale has to
        // come before the move, or the position would be scaled too.
        using var mark = Shape(kind).Moved(SKMatrix.CreateScale(radius / 50, radius / 50).PostConcat(SKMatrix.CreateTranslation(x, y)));
        canvas.Fill(mark, colour);
    }

    /// <summary>The mark within a circle of radius 50 around the origin.</summary>
    public static SKPath Shape(Kind kind) => kind switch
    {
        Kind.Tomoe => Turned(3, Svg("M0 -4C-6 -20 -2 -42 18 -44C36 -44 44 -28 42 -14C40 4 26 20 8 22C24 12 30 2 26 -8C20 -2 8 2 0 -4Z")),
        Kind.Plum => Turned(5, Circle(0, -27, 18), Circle(0, 0, 9)),
        Kind.Diamonds => Turned(4, Polygon(new(0, -48), new(22, -25), new(0, -2), new(-22, -25))),
        Kind.Melon => Turned(4, Svg("M-3 -12C-30 -16 -30 -46 0 -48C30 -46 30 -16 3 -12Z M0 -22C14 -24 14 -38 0 -39C-14 -38 -14 -24 0 -22Z"), Circle(0, 0, 9)),
        Kind.Hollyhock => Ringed(Turned(3, Svg("M0 -4C-8 -12 -26 -16 -20 -32C-14 -42 -4 -40 0 -34C4 -40 14 -42 20 -32C26 -16 8 -12 0 -4Z"))),
        Kind.Paulownia => All(Svg("M0 46C-14 36 -14 20 0 8C14 20 14 36 0 46Z M-8 38C-28 42 -42 30 -48 14C-32 12 -14 16 -6 26Z M8 38C28 42 42 30 48 14C32 12 14 16 6 26Z M-3 8V-16H3V8Z M-22 10L-30 -8L-25 -9L-16 10Z M22 10L30 -8L25 -9L16 10Z"),
            Circle(0, -42, 6), Circle(-8, -30, 6), Circle(8, -30, 6), Circle(0, -20, 6), Circle(-32, -16, 6), Circle(-25, -4, 5), Circle(32, -16, 6), Circle(25, -4, 5), Circle(-38, -4, 5), Circle(38, -4, 5)),
        Kind.TwoBars => Ringed(Svg("M-41 -18H41V-4H-41Z M-41 5H41V19H-41Z")),
        Kind.ThreeBars => Ringed(Svg("M-24 -36H-12V36H-24Z M-6 -42H6V42H-6Z M12 -36H24V36H12Z")),
        Kind.SixCoins => All([.. from x in new[] { -30f, 0, 30 } from y in new[] { -16f, 16 } select Coin(x, y)]),
        Kind.CrossRing => Ringed(Svg("M-8 -42H8V-8H42V8H8V42H-8V8H-42V-8H-8Z")),
        Kind.ThreeStars => All(Svg("M-38 -46H38V-32H-38Z"), Circle(0, -10, 17), Circle(-20, 24, 17), Circle(20, 24, 17)),
        Kind.Scales => All(Polygon(new(0, -46), new(24, -4), new(-24, -4)), Polygon(new(-25, 0), new(-1, 42), new(-49, 42)), Polygon(new(25, 0), new(49, 42), new(1, 42))),
        Kind.Well => Svg("M-24 -46H-11V-24H11V-46H24V-24H46V-11H24V11H46V24H24V46H11V24H-11V46H-24V24H-46V11H-24V-11H-46V-24H-24Z M-11 -11V11H11V-11Z"),
        Kind.Bellflower => Turned(5, Svg("M-3 -8L-22 -30L0 -49L22 -30L3 -8Z"), Circle(0, 0, 8)),
        Kind.SnakeEye => Circle(0, 0, 48).Op(Circle(0, 0, 21), SKPathOp.Difference),
        Kind.NineStars => Turned(8, Circle(0, -37, 11.5f), Circle(0, 0, 20)),
        Kind.SevenStars => Turned(6, Circle(0, -34, 14), Circle(0, 0, 14)),
        Kind.Sorrel => Turned(3, Svg("M0 -3L-30 -24C-32 -42 -10 -50 0 -36C10 -50 32 -42 30 -24Z"), Circle(0, 0, 6)),
        Kind.Tortoise => All(Hexagon(48).Op(Hexagon(38), SKPathOp.Difference), Turned(4, Polygon(new(0, -27), new(13, -14), new(0, -1), new(-13, -14)))),
        Kind.Wheel => Ringed(Turned(8, Svg("M-3.5 -10H3.5V-42H-3.5Z"), Circle(0, 0, 13))),
        Kind.StackedDiamonds => All(Polygon(new(0, -48), new(17, -36), new(0, -24), new(-17, -36)), Polygon(new(0, -25), new(30, -7), new(0, 11), new(-30, -7)), Polygon(new(0, 6), new(46, 27), new(0, 48), new(-46, 27))),
        Kind.FourEyes => All([.. from x in new[] { -24f, 24 } from y in new[] { -24f, 24 } select Square(x, y, 21).Op(Square(x, y, 8), SKPathOp.Difference)]),
        Kind.Wave => Ringed(Svg("M-42 20C-40 -12 -14 -34 14 -26C28 -22 32 -6 20 0C22 -12 8 -16 -2 -6C-10 6 4 18 18 16C28 14 36 8 42 2C38 28 14 42 -6 40C-24 38 -36 32 -42 20Z")),
        Kind.Bamboo => All([.. new[] { -100f, -55, 0, 55, 100 }.Select(a => Svg("M0 4C-12 -14 -10 -34 0 -50C10 -34 12 -14 0 4Z").Moved(SKMatrix.CreateRotationDegrees(a))), Svg("M-4 2H4V48H-4Z")]),
        Kind.Wisteria => Mirrored("M-1 -44C-36 -46 -52 -14 -46 12C-40 34 -18 46 -1 46L-1 34C-16 32 -28 22 -32 8C-36 -12 -22 -32 -1 -32Z M-4 -20C-20 -16 -24 2 -16 14C-10 24 -4 26 -3 26C-6 10 0 -6 -4 -20Z"),
        Kind.Fan => Ringed(Svg("M0 34L-36 -14C-20 -34 20 -34 36 -14Z M-12 6A13 13 0 0 0 12 6L6 14H-6Z")),
        Kind.Moon => All(Svg("M-6 -46A46 46 0 1 0 40 22A36 36 0 1 1 -6 -46Z"), Circle(14, -8, 13)),
        Kind.Feathers => All(new[] { 38f, -38 }.Select(a => Svg("M-3 50H3V10L13 2V-42L0 -50L-13 -42V2L-3 10Z M-13 -20L0 -12L13 -20V-14L0 -6L-13 -14Z").Moved(SKMatrix.CreateRotationDegrees(a))).ToArray()),
        _ => All(Svg("M-46 6C-44 -16 -24 -14 -22 -4C-24 -34 24 -34 22 -4C24 -14 44 -16 46 6C30 14 -30 14 -46 6Z M-28 36C-26 18 -12 20 -10 26C-8 12 8 12 10 26C12 20 26 18 28 36C16 42 -16 42 -28 36Z"), Svg("M-4 8H4V28H-4Z")),
    };

    /// <summary>
    /// The ring lies between the radii 42 and 49, and the inner mark is clipped at 43 so that long
    /// bars cannot run out through it. All fills by the even-odd rule, so where the mark reaches
    /// the ring, the strip from 42 to 43 is covered twice and stays open.
    /// </summary>
    private static SKPath Ringed(SKPath inner) => All(Circle(0, 0, 49).Op(Circle(0, 0, 42), SKPathOp.Difference), inner.Op(Circle(0, 0, 43), SKPathOp.Intersect));

    private static SKPath Coin(float x, float y) => Circle(x, y, 14.5f).Op(Square(x, y, 5.2f), SKPathOp.Difference);

    private static SKPath Square(float x, float y, float half) => Box(x - half, y - half, x + half, y + half);

    /// <summary>
    /// The first corner lies straight below the centre, so the hexagon stands on a point and has
    /// upright sides.
    /// </summary>
    private static SKPath Hexagon(float r) => Polygon([.. Enumerable.Range(0, 6).Select(i => new SKPoint(MathF.Sin(i * MathF.PI / 3) * r, MathF.Cos(i * MathF.PI / 3) * r))]);

    private static SKPath Mirrored(string half)
    {
        var shape = Svg(half);
        // The half must keep to its own side of x = 0, since an overlap with its mirror image
        // would be cut out by All. Wisteria stops at x = -1, which leaves a gap of 2 down the
        // middle.
        return All(shape, shape.Moved(SKMatrix.CreateScale(-1, 1)));
    }

    private static SKPath All(params SKPath[] parts) => Build(b =>
    {
        // Under the even-odd rule a place covered by two parts is empty. That is how Pine's trunk
        // shows as a gap where it runs across the boughs, and why parts meant to join must not
        // overlap.
        b.FillType = SKPathFillType.EvenOdd;
        foreach (var part in parts) b.AddPath(part);
    });

    /// <summary>The same shape repeated around the centre.</summary>
    public static SKPath Turned(int times, SKPath part, SKPath? middle = null) => Build(b =>
    {
        // The part's own rule is kept, unlike in All. With the usual winding rule overlapping
        // copies join, as Plum's petals do: they have a radius of 18 but stand only about 32
        // apart. Melon still gets its holes, because its inner outline runs the other way round.
        b.FillType = part.FillType;
        // Five copies stand 72 degrees apart, the first as drawn, so a part is designed pointing
        // up. The middle is added once and not turned.
        for (var i = 0; i < times; i++) b.AddPath(part, SKMatrix.CreateRotationDegrees(360f * i / times));
        if (middle != null) b.AddPath(middle);
    });
}
