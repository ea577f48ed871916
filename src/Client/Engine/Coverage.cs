namespace Engine;

/// <summary>What a part of a picture does to that which lies behind it.</summary>
internal enum Cover : byte { Part, All, None }

/// <summary>Which fields of a picture hide all that lies behind them, and which hide nothing: neither needs to be mixed with it.</summary>
internal sealed class Coverage
{
    private const int Field = 4;

    private readonly int _columns, _rows;
    private readonly Cover[] _fields;

    public Coverage(Pixmap picture)
    {
        (_columns, _rows) = ((picture.Width + Field - 1) / Field, (picture.Height + Field - 1) / Field);
        _fields = new Cover[_columns * _rows];
        for (var row = 0; row < _rows; row++)
            for (var column = 0; column < _columns; column++)
                _fields[row * _columns + column] = Look(picture, column * Field, row * Field);
    }

    public Cover Of(Rect part)
    {
        var (left, top) = ((int)part.X / Field, (int)part.Y / Field);
        var (right, bottom) = (Math.Min(_columns, (int)MathF.Ceiling(part.Right / Field)), Math.Min(_rows, (int)MathF.Ceiling(part.Bottom / Field)));
        if (left >= right || top >= bottom) return Cover.Part;
        var first = _fields[top * _columns + left];
        for (var row = top; row < bottom; row++)
            if (_fields.AsSpan(row * _columns + left, right - left).ContainsAnyExcept(first)) return Cover.Part;
        return first;
    }

    private static Cover Look(Pixmap picture, int left, int top)
    {
        var (all, none) = (255, 0);
        var pixels = picture.Pixels;
        for (var y = top; y < Math.Min(top + Field, picture.Height); y++)
            for (var x = left; x < Math.Min(left + Field, picture.Width); x++)
            {
                var alpha = pixels[(y * picture.Width + x) * 4 + 3];
                (all, none) = (all & alpha, none | alpha);
            }
        return all == 255 ? Cover.All : none == 0 ? Cover.None : Cover.Part;
    }
}
