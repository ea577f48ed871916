using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>Clothes worn without armour or over it.</summary>
sealed class Robe(Turn turn, Dress dress, char colour, Mon.Kind mark)
{
    public void DrawKimono(SKCanvas c, bool winged, SKColor skin)
    {
        c.Cut(Smooth(true, turn[-19, 40, 0], turn[19, 40, 0], turn[26, 96, 10], turn[0, 120, 30], turn[-26, 96, 10]), 3, skin.Shade(-.1f));
        using var body = Smooth(true, turn[-30, 74, 0], turn[30, 74, 0], turn[92, 100, 0], turn[128, 160, 0], turn[146, 300, 0], turn[-146, 300, 0], turn[-128, 160, 0], turn[-92, 100, 0]);
        c.Cut(body, 3.6f, Cloth.Of(colour, .8f));
        c.Fill(body, Across(-140, 140, SKColors.White.Fade(.14f), SKColors.Transparent, Palette.Sumi.Fade(.42f)));
        foreach (var side in new[] { -1f, 1f })
            c.Fill(Brush.Taper(Smooth(false, turn[side * 66, 130, 40], turn[side * 84, 190, 40], turn[side * 78, 290, 40]), 5), Palette.Sumi.Fade(.55f));
        // Collars cross right over left, the innermost first.
        SKColor[] layers = [new(0xf4, 0xee, 0xe0), dress.SecondCord, dress.Cord, dress.Robe];
        for (var i = 0; i < layers.Length; i++)
            foreach (var side in new[] { 1f, -1f })
            {
                float d = i * 9;
                using var collar = Smooth(false, turn[side * (21 + d), 68, -6], turn[side * (25 + d), 88, 20], turn[side * -(2 - d * .6f), 150 + d, 58], turn[side * -(24 - d), 200 + d, 60]);
                c.Line(collar, 14, Palette.Sumi);
                c.Line(collar, 10.5f, layers[i]);
            }
        using var sash = Smooth(true, turn[-74, 176, 40], turn[0, 188, 66], turn[74, 176, 40], turn[80, 230, 40], turn[0, 244, 66], turn[-80, 230, 40]);
        c.Cut(sash, 3.4f, Across(sash.Bounds.Left, sash.Bounds.Right, dress.SecondCord.Shade(.1f), dress.SecondCord, dress.SecondCord.Shade(-.3f)));
        c.Line(Smooth(false, turn[-77, 203, 40], turn[0, 216, 67], turn[77, 203, 40]), 7, dress.Robe);
        c.Line(Smooth(false, turn[-77, 203, 40], turn[0, 216, 67], turn[77, 203, 40]), 3, dress.Trim);
        if (!winged) return;
        foreach (var side in new[] { -1f, 1f })
        {
            using var wing = Polygon(turn[side * 30, 74, 6], turn[side * 148, 84, -6], turn[side * 140, 112, 0], turn[side * 74, 300, 40], turn[side * 26, 300, 50], turn[side * 50, 130, 44]);
            c.Cut(wing, 3.6f, Across(wing.Bounds.Left, wing.Bounds.Right, dress.Plate.Shade(.22f), dress.Plate, dress.Plate.Shade(-.3f)));
            for (var i = 1; i < 4; i++) c.Fill(Brush.Taper(Build(b => { b.MoveTo(turn[side * (44 + i * 24), 84, 8]); b.LineTo(turn[side * (44 + i * 9), 260, 40]); }), 1.8f), Palette.Sumi.Fade(.6f));
            var at = turn[side * 84, 122, 34];
            Mon.Draw(c, mark, at.X, at.Y, 14, dress.Trim.Shade(.4f));
        }
    }

    /// <summary>The sleeveless coat of commanders, open over the breastplate.</summary>
    public void DrawSurcoat(SKCanvas c)
    {
        foreach (var side in new[] { -1f, 1f })
        {
            SKPoint P(float x, float y, float z) => turn[side * x, y, z];
            using var panel = Smooth(true, P(36, 60, 4), P(72, 72, 0), P(128, 88, 0), P(142, 122, 0), P(126, 160, 10), P(132, 300, 0), P(58, 300, 58), P(50, 200, 60), P(52, 118, 56), P(44, 84, 36));
            c.Cut(panel, 3.8f, Cloth.Of(colour, .8f));
            c.Fill(panel, Across(panel.Bounds.Left, panel.Bounds.Right, SKColors.White.Fade(.15f), Palette.Sumi.Fade(.35f)));
            using var lapel = Smooth(true, P(34, 56, 6), P(58, 60, 4), P(82, 118, 46), P(66, 172, 58), P(50, 196, 60), P(50, 118, 56), P(42, 84, 36));
            c.Cut(lapel, 3, dress.SecondCord);
            c.Within(lapel, () => c.Line(lapel, 5, dress.Trim));
            var at = P(104, 134, 30);
            c.Fill(Circle(at.X, at.Y, 19), Palette.Sumi.Fade(.35f));
            Mon.Draw(c, mark, at.X, at.Y, 16, dress.Trim.Shade(.4f));
        }
    }

    /// <summary>Prayer beads, each as large as a plum.</summary>
    public void DrawBeads(SKCanvas c)
    {
        using var string1 = Smooth(false, turn[-62, 84, 0], turn[-52, 140, 44], turn[0, 176, 64], turn[52, 140, 44], turn[62, 84, 0]);
        using var measure = new SKPathMeasure(string1);
        for (var d = 6f; d < measure.Length; d += 19)
        {
            measure.GetPosition(d, out var at);
            c.Cut(Circle(at.X, at.Y, 9), 2.8f, Round(at.X - 3, at.Y - 3, 13, new SKColor(0xb0, 0x70, 0x44), new SKColor(0x54, 0x28, 0x18)));
        }
    }
}
