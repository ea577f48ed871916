/*
 * Turns a plain path into something that looks brushed, in three independent ways. Taper returns a
 * closed outline for the caller to fill, Stroke paints many thin hairs side by side along the
 * path, and Splash scatters dots around a point. Chance comes from a generator seeded by the
 * caller, so equal arguments repeat the same marks.
 */
using SkiaSharp;

namespace Art.Materials;

/// <summary>A line drawn by hand: it swells, tapers, and runs dry.</summary>
static class Brush
{
    /// <summary>The outline of a line that is thick in the middle and ends in points.</summary>
    public static SKPath Taper(SKPath line, float width, float start = .15f, float end = .05f)
    {
        using var measure = new SKPathMeasure(line);
        // One sample for about every 5 units of length, but at least 6, so that short lines still
        // bend.
        int steps = Math.Max(6, (int)(measure.Length / 5));
        var left = new SKPoint[steps + 1];
        var right = new SKPoint[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            measure.GetPositionAndTangent(t * measure.Length, out var at, out var along);
            float swell = MathF.Sin(MathF.PI * Math.Clamp(.06f + t * .9f, 0, 1));
            // The curve alone gives about .37 of the half width at the start and .29 at the end;
            // start and end are lower bounds that take hold when larger.
            float half = width / 2 * Math.Max(t < .5f ? start : end, MathF.Pow(swell, .6f));
            left[i] = new(at.X - along.Y * half, at.Y + along.X * half);
            // Filled from the back, so that joining the two arrays goes up one side and down the
            // other without crossing.
            right[steps - i] = new(at.X + along.Y * half, at.Y - along.X * half);
        }
        return Drawing.Polygon([.. left, .. right]);
    }

    /// <summary>A broad stroke of a loaded brush: full where it is set down, streaked where the ink runs out.</summary>
    public static void Stroke(SKCanvas canvas, SKPath line, float width, SKColor colour, int seed = 1, float dry = .5f)
    {
        // All hairs draw from this one sequence in turn. An added or removed draw changes every
        // hair after it.
        var random = new Random(seed);
        using var measure = new SKPathMeasure(line);
        float length = measure.Length;
        int hairs = Math.Max(12, (int)(width / 1.6f));
        int steps = Math.Max(8, (int)(length / 8));
        var spine = new (SKPoint At, SKPoint Along)[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            measure.GetPositionAndTangent(length * i / steps, out var at, out var along);
            spine[i] = (at, along);
        }

        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, Color = colour };
        for (var h = 0; h < hairs; h++)
        {
            // Hairs sit at the middle of their share of the width, strictly between -1 and 1, so
            // the root below never gets a negative number.
            float across = (h + .5f) / hairs * 2 - 1;
            float edge = MathF.Sqrt(1 - across * across);
            float from = (1 - edge) * .05f + random.NextSingle() * .015f;
            // Outer hairs start later and stop earlier, which rounds the ends. The product of two
            // random numbers is mostly small, so few hairs stop far ahead; at dry .5 it takes off
            // less than .175.
            float to = 1 - (1 - edge) * .06f - random.NextSingle() * random.NextSingle() * dry * .35f;
            float thickness = width / hairs * (1.1f + random.NextSingle() * .9f);
            float drift = (random.NextSingle() - .5f) * width * .02f;
            using var hair = new SKPathBuilder();
            var drawing = false;
            var gap = 0;
            for (var i = 0; i <= steps; i++)
            {
                float t = i / (float)steps;
                if (t < from || t > to) { drawing = false; continue; }
                if (gap > 0) { gap--; drawing = false; continue; }
                // Breaks grow likelier towards the end: at dry .5 the chance per step is .0375
                // halfway and .15 at the end. A gap of at least 1 makes the next step lift the
                // hair.
                if (random.NextSingle() < dry * t * t * .30f) { gap = random.Next(1, 3 + (int)(dry * 5)); continue; }
                float swell = .86f + .14f * MathF.Sin(t * 3.1f);
                float offset = across * width / 2 * swell + drift * t;
                var (at, along) = spine[i];
                var point = new SKPoint(at.X - along.Y * offset, at.Y + along.X * offset);
                if (drawing) hair.LineTo(point); else hair.MoveTo(point);
                drawing = true;
            }
            using var path = hair.Detach();
            paint.StrokeWidth = thickness;
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>Drops of ink thrown off a stroke.</summary>
    public static void Splash(SKCanvas canvas, float x, float y, float reach, int drops, SKColor colour, int seed = 1)
    {
        var random = new Random(seed);
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        for (var i = 0; i < drops; i++)
        {
            float turn = random.NextSingle() * MathF.Tau, far = MathF.Pow(random.NextSingle(), .7f) * reach;
            // The cube keeps most drops small: at reach 100 they range from .6 to 5.6, and half
            // stay below about 1.2.
            float size = reach * .05f * MathF.Pow(random.NextSingle(), 3) + .6f;
            canvas.DrawCircle(x + MathF.Cos(turn) * far, y + MathF.Sin(turn) * far, size, paint);
        }
    }
}
