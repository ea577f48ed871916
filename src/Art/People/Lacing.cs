using Art.Materials;
using SkiaSharp;

namespace Art.People;

enum Weave { Plain, Striped, Fading, Tipped }

/// <summary>Armour is rows of lacquered plates hung on coloured cords; this draws one row around a round body.</summary>
sealed class Lacing(Dress dress, Weave weave)
{
    private SKColor Cord(int row, int rows) => weave switch
    {
        Weave.Striped when row % 2 == 1 => dress.SecondCord,
        Weave.Fading => dress.Cord.Mix(dress.SecondCord, row / (float)Math.Max(1, rows - 1)),
        Weave.Tipped when row >= rows - 2 => dress.SecondCord,
        _ => dress.Cord,
    };

    public void Rows(SKCanvas c, Turn turn, (float X, float Z, float Y) top, (float X, float Z, float Y) bottom, float from, float to, int rows)
    {
        for (var row = rows - 1; row >= 0; row--)
        {
            var upper = Between(top, bottom, row / (float)rows);
            var lower = Between(top, bottom, (row + 1.12f) / rows);
            lower = (lower.X + 2, lower.Z + 2, lower.Y);
            Row(c, turn, upper, lower, from, to, Cord(row, rows));
        }
    }

    private void Row(SKCanvas c, Turn turn, (float X, float Z, float Y) top, (float X, float Z, float Y) bottom, float from, float to, SKColor cord)
    {
        using var band = turn.Band(top, bottom, from, to);
        var bounds = band.Bounds;
        c.Cut(band, 2.2f, Drawing.Across(bounds.Left, bounds.Right, cord.Shade(.12f), cord, cord.Shade(-.28f)));
        using var gaps = Drawing.Build(b =>
        {
            float step = 4.6f / Math.Max(top.X, 20);
            for (var angle = from + step; angle < to; angle += step)
            {
                if (!turn.Faces(angle)) continue;
                var (s, k) = MathF.SinCos(angle);
                b.MoveTo(turn[top.X * s, top.Y, top.Z * k]);
                b.LineTo(turn[bottom.X * s, bottom.Y, bottom.Z * k]);
            }
        });
        c.Line(gaps, .9f, cord.Shade(-.55f).Fade(.75f));
        using var plate = turn.Band(top, Between(top, bottom, .36f), from, to);
        c.Fill(plate, Drawing.Across(bounds.Left, bounds.Right, dress.Plate.Shade(.30f), dress.Plate, dress.Plate.Shade(-.35f)));
        using var shine = turn.Arc(Between(top, bottom, .08f), from, to);
        c.Line(shine, .9f, dress.Trim.Fade(.8f));
        using var edge = turn.Arc(Between(top, bottom, .36f), from, to);
        c.Line(edge, 1.1f, Palette.Sumi.Fade(.8f));
    }

    private static (float X, float Z, float Y) Between((float X, float Z, float Y) a, (float X, float Z, float Y) b, float t) =>
        (a.X + (b.X - a.X) * t, a.Z + (b.Z - a.Z) * t, a.Y + (b.Y - a.Y) * t);
}
