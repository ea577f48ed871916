namespace Engine;

/// <summary>
/// Cuts a picture with borders for the area that it shall fill. The borders keep their size.
/// The middle repeats, every other time mirrored, so that paper keeps its grain and no seam shows.
/// </summary>
internal sealed class Slices
{
    private readonly List<Slice> _rows = [], _columns = [];
    private readonly List<(Rect Place, Rect Source, bool IsMiddle)> _pieces = [];

    /// <summary>The middle, which may need no blending, comes first and in one go. The list holds until the next picture is cut.</summary>
    public List<(Rect Place, Rect Source, bool IsMiddle)> Cut(Rect area, Rect source, SpriteBorders borders)
    {
        var shrink = Math.Min(1, Math.Min(area.Width / (borders.Left + borders.Right + 0.01f), area.Height / (borders.Top + borders.Bottom + 0.01f)));
        Cut(_rows, area.Y, area.Height, source.Y, source.Height, borders.Top, borders.Bottom, shrink);
        Cut(_columns, area.X, area.Width, source.X, source.Width, borders.Left, borders.Right, shrink);
        _pieces.Clear();
        foreach (var isMiddle in (ReadOnlySpan<bool>)[true, false])
            foreach (var row in _rows)
                foreach (var column in _columns)
                    if ((row.IsMiddle && column.IsMiddle) == isMiddle)
                        _pieces.Add((new(column.At, row.At, column.Length, row.Length), new(column.From, row.From, column.Span, row.Span), isMiddle));
        return _pieces;
    }

    private static void Cut(List<Slice> slices, float at, float length, float from, float span, float before, float after, float shrink)
    {
        slices.Clear();
        var (first, last) = (before * shrink, after * shrink);
        var (middle, pattern) = (length - first - last, span - before - after);
        if (first > 0) slices.Add(new(at, first, from, before));
        if (middle > 0 && pattern > 0)
        {
            // A middle of a few pixels is meant to be stretched.
            var times = pattern < 32 ? 1 : 1 + 2 * (int)MathF.Round((middle / pattern - 1) / 2);
            var each = middle / times;
            for (var i = 0; i < times; i++)
                slices.Add(i % 2 == 0 ? new(at + first + i * each, each, from + before, pattern, true) : new(at + first + i * each, each, from + before + pattern, -pattern, true));
        }
        if (last > 0) slices.Add(new(at + length - last, last, from + span - after, after));
    }

    /// <summary>A row or column: where it is drawn, and where it comes from.</summary>
    private readonly record struct Slice(float At, float Length, float From, float Span, bool IsMiddle = false);
}
