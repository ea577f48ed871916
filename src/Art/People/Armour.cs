/*
 * Draws the body armour in three separate passes, torso, throat and one shoulder guard per call,
 * so that the caller can put other things between them. Positions come from the turn, which maps
 * body coordinates to the canvas, and later shapes cover earlier ones: robe, lacing, breastplate,
 * straps.
 */
using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>Neck, breastplate and shoulder guards, from the chin down.</summary>
sealed class Armour(Turn turn, Dress dress, Lacing lacing, Mon.Kind mark)
{
    public void DrawTorso(SKCanvas c)
    {
        using var robe = Smooth(true, turn[-44, 62, 0], turn[44, 62, 0], turn[104, 84, 0], turn[128, 130, 0], turn[138, 300, 0], turn[-138, 300, 0], turn[-128, 130, 0], turn[-104, 84, 0]);
        c.Cut(robe, 3.4f, Across(robe.Bounds.Left, robe.Bounds.Right, dress.Robe.Shade(.1f), dress.Robe, dress.Robe.Shade(-.3f)));
        lacing.Rows(c, turn, (88, 62, 122), (80, 60, 300), -1.5f, 1.5f, 9);

        // The breastplate's upper edge is one plate, and the straps come over the shoulders.
        using var plate = turn.Band((80, 56, 98), (89, 64, 124), -1.25f, 1.25f);
        c.Cut(plate, 3, Across(plate.Bounds.Left, plate.Bounds.Right, dress.Plate.Shade(.32f), dress.Plate, dress.Plate.Shade(-.3f)));
        // The trim is stroked along the plate's own edge but clipped to its inside, so half of the
        // 4.5 shows and the dark outline stays clear.
        c.Within(plate, () => c.Line(plate, 4.5f, dress.Trim));
        foreach (var side in new[] { -1f, 1f })
        {
            using var strap = Smooth(true, turn[side * 46, 74, 20], turn[side * 70, 78, 18], turn[side * 72, 112, 44], turn[side * 50, 112, 52]);
            c.Cut(strap, 2.6f, dress.Plate.Shade(.12f));
            c.Within(strap, () => c.Line(strap, 4, dress.Trim));
            var at = turn[side * 62, 132, 50];
            Mon.Draw(c, mark, at.X, at.Y, 0, dress.Trim);
        }
    }

    public void DrawThroat(SKCanvas c) => lacing.Rows(c, turn, (46, 40, 58), (72, 62, 104), -1.3f, 1.3f, 3);

    public void DrawShoulder(SKCanvas c, float side, float lift = 0)
    {
        c.Save();
        var at = turn[side * 114, 84, 0];
        c.Translate(at.X, at.Y);
        // For side 1 the angle is negative, which swings the lower end outwards; a lift of 20
        // makes it 33 degrees.
        c.RotateDegrees(side * (-13 - lift));
        var round = new Turn(turn.Yaw * .5f + side * .34f, .08f);
        lacing.Rows(c, round, (44, 34, 8), (50, 40, 128), -1.35f, 1.35f, 7);
        // The cap comes after the rows to cover their upper edge.
        using var cap = round.Band((38, 28, -10), (45, 35, 12), -1.4f, 1.4f);
        c.Cut(cap, 3, Across(-46, 46, dress.Plate.Shade(.36f), dress.Plate, dress.Plate.Shade(-.35f)));
        c.Within(cap, () => c.Line(cap, 4.5f, dress.Trim));
        c.Restore();
    }
}
