using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>The ornaments by which a general is known across the field. Shapes stand on the origin and rise to negative y.</summary>
static class Crest
{
    /// <summary>Ornaments on the brow, in the order in which they are dealt out.</summary>
    public static readonly IReadOnlyList<(string Name, Func<SKPath> Shape)> Front =
    [
        ("crescent", () => Svg("M0 4C-58 0 -92 -48 -84 -116C-72 -70 -44 -42 0 -40C44 -42 72 -70 84 -116C92 -48 58 0 0 4Z")),
        ("hoe", () => Mirror("M0 4L-4 -8C-26 -18 -44 -44 -48 -84L-62 -112L-42 -104L-26 -122C-34 -78 -18 -44 0 -30Z")),
        ("sun", () => Join(Circle(0, -46, 30), Rays(16, 0, -46, 36, 58, 5))),
        ("antlers", () => Mirror("M0 4L-5 -16C-34 -26 -46 -44 -50 -66L-80 -78L-52 -80C-54 -96 -62 -112 -76 -128C-56 -120 -44 -106 -41 -88L-22 -112C-24 -92 -30 -80 -40 -72C-36 -52 -22 -38 0 -34Z")),
        ("sword", () => Join(Svg("M0 -146L9 -126L7 -34H-7L-9 -126Z M-20 -34H20V-25H-20Z M-6 -25H6V4H-6Z"), Mirror("M-8 -4C-34 -12 -52 -32 -56 -62C-42 -44 -28 -34 -8 -30Z"))),
        ("fan", () => Join(Fan(-46, 46, 76, 9), Circle(0, -4, 8))),
        ("flames", () => Mirror("M0 4C-34 2 -52 -20 -46 -52C-42 -42 -36 -36 -30 -36C-40 -62 -28 -84 -34 -106C-16 -94 -10 -76 -14 -58C-6 -70 -4 -92 0 -118Z")),
        ("horns", () => Mirror("M0 4C-40 4 -78 -22 -88 -70C-92 -92 -86 -114 -76 -130C-78 -96 -64 -54 0 -32Z")),
        ("dragonfly", () => Join(Svg("M0 4L-5 -50L0 -84L5 -50Z"), Circle(0, -84, 8), Mirror("M-4 -66C-34 -96 -74 -96 -88 -84C-72 -70 -36 -60 -4 -60Z M-4 -56C-34 -60 -66 -50 -76 -36C-54 -32 -24 -40 -4 -50Z"))),
        ("trident", () => Svg("M-6 4V-30H-36V-90L-42 -84L-32 -116L-22 -84L-26 -88V-42H-7V-104L-14 -98L0 -138L14 -98L7 -104V-42H26V-88L22 -84L32 -116L42 -84L36 -90V-30H6V4Z")),
        ("moon", () => Svg("M22 -6C-34 -4 -58 -48 -32 -92C-20 -110 2 -118 20 -114C-10 -102 -22 -74 -8 -50C4 -28 32 -26 52 -42C48 -20 38 -8 22 -6Z")),
        ("waves", () => Svg("M-70 0C-76 -40 -50 -66 -24 -56C-40 -54 -44 -38 -32 -32C-36 -72 0 -100 34 -78C12 -80 4 -62 14 -50C30 -70 62 -66 70 -40C56 -48 46 -40 50 -28C58 -16 66 -8 70 0Z")),
        ("ears", () => Mirror("M-4 4C-16 -8 -44 -52 -48 -110C-50 -138 -36 -152 -26 -136C-12 -108 -4 -52 -2 -18Z")),
        ("ginkgo", () => Svg("M-4 4L-4 -24C-34 -26 -62 -48 -70 -82C-50 -94 -24 -104 -4 -102L0 -70L4 -102C24 -104 50 -94 70 -82C62 -48 34 -26 4 -24L4 4Z")),
        ("wings", () => Mirror("M-2 4C-26 0 -40 -14 -44 -30L-62 -26C-62 -38 -60 -44 -56 -50L-78 -50C-76 -64 -70 -70 -64 -74L-88 -80C-80 -94 -68 -96 -58 -96L-76 -116C-40 -116 -8 -80 -2 -30Z")),
        ("disc", () => Join(Circle(0, -44, 42))),
        ("stars", () => Join(Circle(0, -44, 15), Mon.Turned(6, Circle(0, -33, 12)).Moved(SKMatrix.CreateTranslation(0, -44)))),
        ("butterfly", () => Join(Svg("M0 2L-4 -50L0 -66L4 -50Z"), Mirror("M-4 -44C-20 -88 -62 -104 -84 -88C-86 -64 -64 -46 -34 -40C-56 -34 -62 -16 -50 -4C-34 0 -14 -14 -4 -34Z"))),
        ("mountain", () => Svg("M-84 0L-52 -54L-38 -38L0 -108L38 -38L52 -54L84 0Z")),
        ("lightning", () => Mirror("M0 4L-30 -34L-14 -38L-52 -82L-30 -80L-62 -128L0 -66Z")),
        ("shell", () => Join(Fan(-64, 64, 66, 7), Svg("M-22 4H22L14 -14H-14Z"))),
        ("torii", () => Svg("M-66 -98C-30 -88 30 -88 66 -98L62 -80C58 -79 54 -78 50 -78V-66H40V4H28V-66H-28V4H-40V-66H-50V-78C-54 -78 -58 -79 -62 -80Z")),
        ("feathers", () => Join([.. Enumerable.Range(-2, 5).Select(i => Svg("M0 4C-12 -34 -14 -84 0 -128C14 -84 12 -34 0 4Z").Moved(SKMatrix.CreateRotationDegrees(i * 21)))])),
        ("bamboo", () => Join([.. new[] { -64f, -32, 0, 32, 64 }.Select(a => Svg("M0 0C-13 -28 -10 -62 0 -96C10 -62 13 -28 0 0Z").Moved(SKMatrix.CreateRotationDegrees(a)))])),
        ("demon", () => Join(Svg("M-36 -26C-44 -48 -32 -68 0 -68C32 -68 44 -48 36 -26C36 -8 26 8 12 10H-12C-26 8 -36 -8 -36 -26Z"), Mirror("M-16 -62C-42 -68 -54 -90 -46 -124C-38 -100 -24 -88 -6 -68Z"))),
        ("whirl", () => Join(Mon.Shape(Mon.Kind.Tomoe).Moved(SKMatrix.CreateScaleTranslation(.95f, .95f, 0, -48)))),
        ("flower", () => Join(Mon.Turned(12, Svg("M0 -10C-10 -24 -10 -46 0 -50C10 -46 10 -24 0 -10Z"), Circle(0, 0, 9)).Moved(SKMatrix.CreateTranslation(0, -48)))),
        ("letter", () => Join(Circle(0, -44, 40))),
        ("cross", () => Svg("M-8 4V-52H-42V-68H-8V-112H8V-68H42V-52H8V4Z")),
    ];

    /// <summary>How many may be worn by anyone; the cross behind them is for christians.</summary>
    public static int Dealt => Front.Count - 1;

    public static int Index(string name) => Front.Select((crest, i) => (crest.Name, i)).First(crest => crest.Name == name).i;

    /// <summary>Ornaments at the sides of the bowl; drawn for the right side, the left is their mirror image.</summary>
    public static readonly IReadOnlyList<Func<SKPath>?> Side =
    [
        null,
        () => Svg("M0 0C34 2 58 -22 62 -62C66 -94 58 -118 48 -134C50 -100 40 -60 0 -28Z"),
        null,
        () => Svg("M0 0C18 -6 30 -22 34 -42L60 -48L38 -58C40 -74 52 -88 66 -96C48 -96 34 -88 28 -72L14 -92C14 -76 18 -64 24 -54C20 -40 12 -30 0 -26Z"),
        () => Svg("M0 0C30 -20 54 -60 52 -112C30 -92 10 -60 0 -22Z M8 0C44 -8 78 -36 88 -78C58 -66 28 -42 8 -8Z"),
        null,
        () => Svg("M0 2C22 -10 52 -14 92 -2C70 -18 66 -26 98 -34C66 -40 56 -46 78 -66C44 -62 14 -48 0 -24Z"),
    ];

    public static SKPath Mirror(string half)
    {
        var shape = Svg(half);
        return Join(shape, shape.Moved(SKMatrix.CreateScale(-1, 1)));
    }

    private static SKPath Join(params SKPath[] parts)
    {
        var all = parts[0];
        foreach (var part in parts.Skip(1)) all = all.Op(part, SKPathOp.Union);
        return all;
    }

    private static SKPath Rays(int count, float x, float y, float inner, float outer, float half) => Build(b =>
    {
        for (var i = 0; i < count; i++)
            b.AddPath(Polygon(new(-half, -inner), new(0, -outer), new(half, -inner)), SKMatrix.CreateRotationDegrees(i * 360f / count).PostConcat(SKMatrix.CreateTranslation(x, y)));
    });

    private static SKPath Fan(float from, float to, float length, int ribs)
    {
        var points = new List<SKPoint> { new(0, 0) };
        for (var i = 0; i <= ribs * 2; i++)
        {
            float angle = (from + (to - from) * i / (ribs * 2)) * MathF.PI / 180, far = length * (i % 2 == 0 ? 1.5f : 1.38f);
            points.Add(new(MathF.Sin(angle) * far, -MathF.Cos(angle) * far));
        }
        return Polygon(points.ToArray());
    }
}
