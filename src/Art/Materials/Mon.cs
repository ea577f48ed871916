using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Materials;

/// <summary>Family marks: one colour, cut out of a circle.</summary>
static class Mon
{
    public enum Kind { Tomoe, Plum, Diamonds }

    public static void Draw(SKCanvas canvas, Kind kind, float x, float y, float radius, SKColor colour)
    {
        using var mark = Shape(kind).Moved(SKMatrix.CreateScale(radius / 50, radius / 50).PostConcat(SKMatrix.CreateTranslation(x, y)));
        canvas.Fill(mark, colour);
    }

    /// <summary>The mark within a circle of radius 50 around the origin.</summary>
    public static SKPath Shape(Kind kind) => kind switch
    {
        Kind.Tomoe => Turned(3, Svg("M0 -4C-6 -20 -2 -42 18 -44C36 -44 44 -28 42 -14C40 4 26 20 8 22C24 12 30 2 26 -8C20 -2 8 2 0 -4Z")),
        Kind.Plum => Turned(5, Circle(0, -27, 18), Circle(0, 0, 9)),
        _ => Turned(4, Polygon(new(0, -48), new(22, -25), new(0, -2), new(-22, -25))),
    };

    /// <summary>The same shape repeated around the centre.</summary>
    public static SKPath Turned(int times, SKPath part, SKPath? middle = null) => Build(b =>
    {
        for (var i = 0; i < times; i++) b.AddPath(part, SKMatrix.CreateRotationDegrees(360f * i / times));
        if (middle != null) b.AddPath(middle);
    });
}
