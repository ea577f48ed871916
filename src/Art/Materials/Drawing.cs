/*
 * Wraps the path, paint and gradient calls of SkiaSharp that the other drawing code shares. Path
 * makers build through an SKPathBuilder and return a new path that belongs to the caller; the
 * canvas extensions make a paint for one call and dispose it, but leave the path and shader alone.
 * Cut is put together from Line and Fill, and the lettering methods from glyph outlines and Moved.
 */
using SkiaSharp;

namespace Art.Materials;

/// <summary>Short ways to say what a canvas is asked for all the time.</summary>
static class Drawing
{
    /// <summary>
    /// Text that cannot be parsed gives null, which is turned into an exception here, at the place
    /// where the bad data is known.
    /// </summary>
    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data) ?? throw new FormatException(data);

    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static SKPath Polygon(params ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(points, true);
        return builder.Detach();
    }

    /// <summary>A soft curve through all points.</summary>
    public static SKPath Smooth(bool closed, params ReadOnlySpan<SKPoint> p)
    {
        using var builder = new SKPathBuilder();
        int n = p.Length;
        // At least one point is needed, since the first is read before any check.
        builder.MoveTo(p[0]);
        for (var i = 0; i < (closed ? n : n - 1); i++)
        {
            // Each curve from a to b also looks at the point before and the one after. A closed
            // shape wraps round: with four points and i = 3 these are p[2], p[3], p[0] and p[1].
            // An open one repeats its end points instead.
            SKPoint before = closed ? p[(i + n - 1) % n] : p[Math.Max(0, i - 1)], a = p[i], b = p[(i + 1) % n];
            SKPoint after = closed ? p[(i + 2) % n] : p[Math.Min(n - 1, i + 2)];
            // The handles are a sixth of the way between a point's two neighbours, so the curve
            // passes each point without a kink. For the open points (0,0), (60,0), (60,60) the
            // first curve gets the handles (10,0) and (50,-10).
            builder.CubicTo(a.X + (b.X - before.X) / 6, a.Y + (b.Y - before.Y) / 6, b.X - (after.X - a.X) / 6, b.Y - (after.Y - a.Y) / 6, b.X, b.Y);
        }
        if (closed) builder.Close();
        return builder.Detach();
    }

    public static SKPath Box(float left, float top, float right, float bottom) => Build(b => b.AddRect(new(left, top, right, bottom)));
    public static SKPath Oval(float left, float top, float right, float bottom) => Build(b => b.AddOval(new(left, top, right, bottom)));
    public static SKPath RoundRect(SKRect rect, float radius) => Build(b => b.AddRoundRect(new SKRoundRect(rect, radius)));
    public static SKPath Circle(float x, float y, float radius) => Build(b => b.AddCircle(x, y, radius));

    public static void Fill(this SKCanvas canvas, SKPath path, SKColor colour, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        canvas.DrawPath(path, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath path, SKShader shader, SKBlendMode mode = SKBlendMode.SrcOver, float alpha = 1)
    {
        // With a shader set, the paint's colour counts only by its alpha, so white faded by alpha
        // thins the whole fill.
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = mode, Color = SKColors.White.Fade(alpha) };
        canvas.DrawPath(path, paint);
    }

    public static void Fill(this SKCanvas canvas, SKRect rect, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour };
        canvas.DrawRect(rect, paint);
    }

    public static void Fill(this SKCanvas canvas, SKRect rect, SKShader shader, SKBlendMode mode = SKBlendMode.SrcOver, float alpha = 1)
    {
        using var paint = new SKPaint { Shader = shader, BlendMode = mode, Color = SKColors.White.Fade(alpha) };
        canvas.DrawRect(rect, paint);
    }

    /// <summary>A cut shape: its ink line stands outside and is heavier below, as if the block had pressed there.</summary>
    public static void Cut(this SKCanvas canvas, SKPath path, float line, SKColor colour) => canvas.Cut(path, line, SKShader.CreateColor(colour));

    public static void Cut(this SKCanvas canvas, SKPath path, float line, SKShader fill)
    {
        // The order matters: the stroke is centred on the edge, and the fill laid over it last
        // hides the inner half. At a line of 3 this leaves 1.5 at the top, and the shifted second
        // stroke adds 1.26 below and .84 to the right. A see-through fill would let the inner half
        // show.
        canvas.Line(path, line, Palette.Sumi);
        canvas.Save();
        canvas.Translate(line * .28f, line * .42f);
        canvas.Line(path, line, Palette.Sumi);
        canvas.Restore();
        canvas.Fill(path, fill);
    }

    /// <summary>Draws only inside a shape.</summary>
    public static void Within(this SKCanvas canvas, SKPath shape, Action draw)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        draw();
        canvas.Restore();
    }

    public static void Line(this SKCanvas canvas, SKPath path, float width, SKColor colour, float blur = 0)
    {
        using var paint = Pen(width);
        paint.Color = colour;
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        canvas.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas canvas, SKPath path, float width, SKShader shader)
    {
        using var paint = Pen(width);
        paint.Shader = shader;
        canvas.DrawPath(path, paint);
    }

    private static SKPaint Pen(float width) => new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>
    /// Clamp carries the end colours on beyond top and bottom, so a shape larger than the span has
    /// no bare parts.
    /// </summary>
    public static SKShader Down(float top, float bottom, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colours, SKShaderTileMode.Clamp);

    public static SKShader Across(float left, float right, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(left, 0), new(right, 0), colours, SKShaderTileMode.Clamp);

    public static SKShader Round(float x, float y, float radius, params SKColor[] colours) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colours, SKShaderTileMode.Clamp);

    /// <summary>Text as an outline, centred on a point and scaled to fit the given width.</summary>
    public static SKPath Lettering(string text, SKTypeface face, float size, float x, float y, float fit = float.MaxValue)
    {
        using var font = new SKFont(face, size);
        using var raw = font.GetTextPath(text);
        var bounds = raw.TightBounds;
        if (bounds.IsEmpty) return new();
        // Text is only ever shrunk: a width of 200 with a fit of 100 gives .5, while a width of 80
        // stays at 1. The height is not checked.
        float scale = Math.Min(1, fit / bounds.Width);
        return raw.Moved(SKMatrix.CreateTranslation(-bounds.MidX, -bounds.MidY)
            .PostConcat(SKMatrix.CreateScale(scale, scale)).PostConcat(SKMatrix.CreateTranslation(x, y)));
    }

    /// <summary>Text from top to bottom, one character under the other, fitted into a column.</summary>
    public static SKPath Column(string text, SKTypeface face, SKRect column)
    {
        using var font = new SKFont(face, 100);
        using var all = new SKPathBuilder();
        float step = 100;
        for (var i = 0; i < text.Length; i++)
        {
            using var glyph = font.GetTextPath(text[i].ToString());
            // These long strokes lie flat in a line of text and must stand upright in a column.
            var upright = text[i] is 'ー' or '～' ? glyph.Moved(SKMatrix.CreateRotationDegrees(90)) : glyph;
            var bounds = upright.TightBounds;
            // Glyphs are centred on x = 0, with their middles a fixed 100 apart whatever their own
            // height.
            using var placed = upright.Moved(SKMatrix.CreateTranslation(-bounds.MidX, i * step - bounds.MidY));
            all.AddPath(placed);
        }
        using var path = all.Detach();
        var size = path.TightBounds;
        // The floor of 70 keeps narrow letters from being blown up to the column's width: at a
        // width of 20 in a column of 35 the scale is at most .5, not 1.75.
        float scale = Math.Min(column.Width / Math.Max(size.Width, 70), column.Height / size.Height);
        return path.Moved(SKMatrix.CreateTranslation(-size.MidX, -size.MidY)
            .PostConcat(SKMatrix.CreateScale(scale, scale)).PostConcat(SKMatrix.CreateTranslation(column.MidX, column.MidY)));
    }

    public static SKPath Moved(this SKPath path, SKMatrix by)
    {
        // The copy leaves the given path as it was, so callers may dispose or reuse it after this.
        var moved = new SKPath(path);
        moved.Transform(by);
        return moved;
    }
}
