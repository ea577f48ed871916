using Art.Materials;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.People;

/// <summary>Sleeve, splints and fist.</summary>
sealed class Limbs(Dress dress, SKColor skin, bool armoured)
{
    /// <summary>The lower arm, from elbow to wrist.</summary>
    public void Forearm(SKCanvas c, SKPoint elbow, SKPoint wrist)
    {
        float dx = wrist.X - elbow.X, dy = wrist.Y - elbow.Y, length = MathF.Sqrt(dx * dx + dy * dy);
        c.Save();
        c.Translate(elbow.X, elbow.Y);
        c.RotateRadians(MathF.Atan2(dy, dx));
        if (armoured)
        {
            using var sleeve = Smooth(true, new(-22, -20), new(length * .4f, -25), new(length * .85f, -16), new(length, -12), new(length, 12), new(length * .85f, 16), new(length * .4f, 25), new(-22, 20));
            c.Cut(sleeve, 3.4f, Down(-24, 24, dress.Robe.Shade(.2f), dress.Robe, dress.Robe.Shade(-.35f)));
            for (var i = -1; i <= 1; i++)
            {
                using var splint = RoundRect(SKRect.Create(length * .25f, i * 11 - 4.2f, length * .62f, 8.4f), 3.5f);
                c.Cut(splint, 2.4f, Down(i * 11 - 4, i * 11 + 4, dress.Plate.Shade(.4f), dress.Plate, dress.Plate.Shade(-.3f)));
            }
            c.Cut(RoundRect(SKRect.Create(length * .86f, -15, 9, 30), 3), 2.4f, dress.Trim);
        }
        else
        {
            // A wide sleeve falls away from the wrist.
            using var sleeve = Smooth(true, new(-30, -22), new(length * .5f, -22), new(length * .9f, -14), new(length * .92f, 14), new(length * .6f, 52), new(-10, 64), new(-40, 30));
            c.Cut(sleeve, 3.4f, Down(-24, 60, dress.Cord.Shade(.12f), dress.Cord, dress.Cord.Shade(-.3f)));
            c.Line(Smooth(false, new(length * .92f, 14), new(length * .6f, 50), new(-10, 62)), 5, dress.SecondCord);
        }
        c.Restore();
    }

    /// <summary>Four fingers and a thumb around a shaft that runs up and down through the origin.</summary>
    public void Fist(SKCanvas c, float side)
    {
        c.Save();
        c.Scale(side, 1);
        if (armoured)
        {
            using var guard = Smooth(true, new(3, -21), new(22, -17), new(25, 0), new(21, 17), new(3, 21));
            c.Cut(guard, 3, Across(0, 26, dress.Plate.Shade(.36f), dress.Plate.Shade(-.2f)));
            c.Cut(Circle(13, 0, 5), 2, dress.Trim);
        }
        else c.Cut(Smooth(true, new(3, -19), new(19, -15), new(22, 0), new(18, 15), new(3, 19)), 3, skin);
        for (var i = 0; i < 4; i++)
        {
            using var finger = RoundRect(SKRect.Create(-14 + (i == 3 ? 2 : 0), -19 + i * 9.8f, 25, 9.8f), 4.6f);
            c.Cut(finger, 2.3f, Across(-14, 12, skin.Shade(-.12f), skin));
        }
        using var thumb = Smooth(true, new(8, -17), new(-2, -24), new(-11, -21), new(-9, -14), new(4, -10));
        c.Cut(thumb, 2.3f, skin.Shade(.05f));
        c.Restore();
    }
}
