/*
 * Draws two sheets for a combat: a picture of each kind of attack, 540 by 300, and the ten figures
 * of damage. Make builds both, and the painting itself is handed to Add as lambdas that take a
 * canvas. Swung and Thrust serve the blades and the spears, while arrows, gun and stars are
 * painted in place. Whatever a lambda captures has to outlive the method or loop round that made
 * it.
 */
using Art.Materials;
using Art.People;
using SkiaSharp;
using static Art.Materials.Drawing;

namespace Art.Sheets;

/// <summary>What strikes in a combat, and what it costs the other.</summary>
static class BlowSheets
{
    public static IEnumerable<Sheet> Make() => [Weapons(), Damage()];

    /// <summary>What flies or swings at the other, from left to right: the weapon of each kind of troops.</summary>
    private static Sheet Weapons()
    {
        var dress = Dress.Of('R', 0);
        // The transform set in here is not undone, so the trail is painted first, in plain picture
        // units, and the weapon last. Anything added after the weapon would be turned and scaled
        // with it.
        void Swung(SKCanvas c, Arms arms, float scale, float turn, SKColor trail)
        {
            using var arc = Svg("M20 60C190 40 420 110 520 250C400 150 210 110 20 60Z");
            c.Fill(arc, trail.Fade(.8f), 3);
            c.Fill(arc, SKColors.White.Fade(.85f));
            c.Translate(250, 170);
            // A turn of 90 makes what points up in the weapon's drawing point right. The extra
            // turn tips it clockwise, so 14 aims it 14 degrees below the horizontal.
            c.RotateDegrees(90 + turn);
            c.Scale(scale);
            Weapon.Draw(c, arms, dress, new(0xb8, 0x28, 0x1e));
        }
        void Thrust(SKCanvas c, Arms arms)
        {
            // Streaks end at x 400 and start at 380 minus their length: a length of 300 runs from
            // 80 to 400.
            foreach (var (y, length) in new[] { (100f, 300f), (200f, 360f), (128f, 200f), (178f, 240f) }) c.Fill(Brush.Taper(Svg($"M{380 - length} {y}H400"), 9), Palette.Washi.Fade(.8f));
            c.Translate(236, 150);
            c.RotateDegrees(90);
            c.Scale(.96f, .96f);
            Weapon.Draw(c, arms, dress, new(0xb8, 0x28, 0x1e));
        }
        return new Sheet("Battle/attack")
            .Add("attackAshigaru", 540, 300, c => Thrust(c, Arms.Spear))
            .Add("attackKihei", 540, 300, c => Thrust(c, Arms.CrossSpear))
            .Add("attackTaisyo", 540, 300, c => Swung(c, Arms.GreatSword, 1.05f, 14, Palette.Gold))
            .Add("attackHimesyo", 540, 300, c => Swung(c, Arms.Glaive, .95f, 14, new(0xf4, 0x9c, 0xb0)))
            .Add("attackKoshimoto", 540, 300, c => Swung(c, Arms.Glaive, .9f, 20, new(0xc8, 0x9c, 0xe8)))
            .Add("attackSouhei", 540, 300, c => Swung(c, Arms.Glaive, 1, 8, new(0xe8, 0xe4, 0xd8)))
            .Add("attackYumisyu", 540, 300, c =>
            {
                foreach (var (x, y) in new[] { (120f, 70f), (30f, 150f), (160f, 232f) })
                {
                    // The streak is painted before the scale and the arrow after it. Its 160 units
                    // become 288, so the arrow at x 120 covers 120 to 408, inside a streak from 90
                    // to 420.
                    c.Fill(Brush.Taper(Svg($"M{x - 30} {y}H{x + 300}"), 14), Palette.Washi.Fade(.5f));
                    c.Save();
                    c.Translate(x, y);
                    c.Scale(1.8f);
                    Weapon.Arrow(c, new(0, 0), new(160, 0));
                    c.Restore();
                }
            })
            .Add("attackTeppou", 540, 300, c =>
            {
                c.Save();
                c.Translate(84, 160);
                c.Scale(-1, 1);
                Weapon.Gun(c, dress);
                c.Restore();
                foreach (var (x, y, r) in new[] { (300f, 120f, 46f), (344f, 178f, 40f), (270f, 176f, 40f) }) c.Fill(Circle(x, y, r), new SKColor(0xe8, 0xe0, 0xd4, 200), 9);
                c.Cut(Mon.Turned(9, Svg("M-11 -16L0 -74L11 -16Z"), Circle(0, 0, 24)).Moved(SKMatrix.CreateTranslation(312, 150)), 5, new SKColor(0xff, 0xc8, 0x48));
                c.Fill(Circle(312, 150, 20), SKColors.White);
                foreach (var y in new[] { 118f, 152f, 186f })
                {
                    // The trails fan out: each starts at two fifths of its ball's distance from y
                    // 150, so the ball at 118 has a trail from 137.2.
                    c.Fill(Brush.Taper(Svg($"M350 {150 + (y - 150) * .4f}L510 {y}"), 10, .05f, .8f), new SKColor(0xff, 0xe8, 0xb0, 220));
                    c.Cut(Circle(512, y, 10), 4, new SKColor(0x58, 0x58, 0x60));
                }
            })
            .Add("attackNinja", 540, 300, c =>
            {
                foreach (var (x, y, size) in new[] { (440f, 80f, 1.3f), (330f, 168f, 1.7f), (470f, 232f, 1.2f) })
                {
                    c.Fill(Brush.Taper(Svg($"M{x - 300} {y + 12}L{x} {y}"), 26 * size, .02f, .8f), Palette.Washi.Fade(.55f));
                    // PostConcat applies the turn, then the size, then the place, so a star turns
                    // about its own middle. Its x doubles as the angle in degrees, which gives the
                    // three stars different turns.
                    c.Cut(Mon.Turned(4, Svg("M-7 -7L0 -34L9 -6Z"), Circle(0, 0, 6)).Moved(SKMatrix.CreateRotationDegrees(x).PostConcat(SKMatrix.CreateScale(size, size)).PostConcat(SKMatrix.CreateTranslation(x, y))), 4, new SKColor(0x9c, 0xa4, 0xb0));
                }
            });
    }

    /// <summary>The figures of a wound, as large as a general.</summary>
    private static Sheet Damage()
    {
        var sheet = new Sheet("Battle/damage");
        for (var n = 0; n < 10; n++)
        {
            using var raw = Lettering($"{n}", Fonts.Print, 400, 0, 0);
            var bounds = raw.TightBounds;
            // The 84 extra columns leave about 42 on either side. The widest line, 66, reaches 33
            // beyond the outline and so stays in the picture.
            int width = (int)bounds.Width + 84;
            using var placed = raw.Moved(SKMatrix.CreateScale(1, 276 / bounds.Height).PostConcat(SKMatrix.CreateTranslation(width / 2f, 180)));
            // The path is kept as text because placed is disposed when this round ends, while the
            // lambda may run later. Each drawing parses a path of its own.
            var digit = placed.ToSvgPathData();
            sheet.Add($"damage_{n}", width, 360, c =>
            {
                using var path = Svg(digit);
                // Widest line first, since each later one covers the middle of the last: 66 under
                // 46 leaves 10 of ink showing, and 46 under 24 leaves 11 of white.
                c.Line(path, 66, Palette.Sumi);
                c.Line(path, 46, Palette.Washi);
                c.Line(path, 24, new SKColor(0xc8, 0x2a, 0x1c));
                c.Fill(path, new SKColor(0xc8, 0x2a, 0x1c));
                c.Line(path, 8, Down(30, 330, new SKColor(0xf4, 0x6c, 0x3c), new SKColor(0xd8, 0x38, 0x22)));
                c.Fill(path, Down(30, 330, new SKColor(0xf4, 0x6c, 0x3c), new SKColor(0xd8, 0x38, 0x22)));
            });
        }
        return sheet;
    }
}
