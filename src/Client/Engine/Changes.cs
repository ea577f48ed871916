using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds out where a picture differs from the one before it: the window is parted into fields,
/// and each remembers what was drawn on it, in which order.
/// </summary>
internal sealed class Changes
{
    private const int Field = 32;
    /// <summary>Each area is drawn by itself, so a few larger ones cost less than many small ones.</summary>
    private const int MostAreas = 6;
    /// <summary>So many pixels more are no reason for another area.</summary>
    private const int LittleWaste = 40_000;
    private const ulong Prime = 0x9E3779B97F4A7C15;

    private readonly int _columns, _rows;
    private readonly List<Rect> _areas = [];
    private ulong[] _last = [], _next;

    public Changes(Vector2 window)
    {
        Size = window;
        (_columns, _rows) = ((int)window.X / Field + 1, (int)window.Y / Field + 1);
        _next = new ulong[_columns * _rows];
    }

    public Vector2 Size { get; }

    /// <summary>Something is drawn in this place; what looks alike has the same key.</summary>
    public void Add(Rect place, ulong key)
    {
        var (left, right) = (Math.Max(0, (int)place.X / Field), Math.Min(_columns - 1, (int)place.Right / Field));
        var (top, bottom) = (Math.Max(0, (int)place.Y / Field), Math.Min(_rows - 1, (int)place.Bottom / Field));
        for (var row = top; row <= bottom; row++)
            for (var column = left; column <= right; column++)
                Mix(ref _next[row * _columns + column], key);
    }

    public static ulong Key<T>(ReadOnlySpan<T> data, int more) where T : unmanaged
    {
        var key = (ulong)more;
        foreach (var part in MemoryMarshal.Cast<T, ulong>(data)) Mix(ref key, part);
        return key;
    }

    /// <summary>Ends the picture: what has to be drawn for it.</summary>
    public IReadOnlyList<Rect> Take()
    {
        _areas.Clear();
        if (_last.Length == 0)
        {
            _last = new ulong[_next.Length];
            _areas.Add(new(default, Size));
        }
        else
        {
            for (var row = 0; row < _rows; row++) FindIn(row);
            while (_areas.Count > 1 && JoinTwo()) { }
        }
        (_last, _next) = (_next, _last);
        Array.Clear(_next);
        return _areas;
    }

    private static void Mix(ref ulong key, ulong more) => key = (BitOperations.RotateLeft(key, 23) ^ more) * Prime;

    private void FindIn(int row)
    {
        for (var column = 0; column < _columns; column++)
        {
            var from = column;
            while (column < _columns && _last[row * _columns + column] != _next[row * _columns + column]) column++;
            if (column > from) Add(new Rect(from * Field, row * Field, (column - from) * Field, Field));
        }
    }

    /// <summary>Continues the area above, if it is as wide.</summary>
    private void Add(Rect found)
    {
        var above = _areas.FindIndex(area => area.Bottom == found.Y && area.X == found.X && area.Width == found.Width);
        if (above < 0) _areas.Add(found);
        else _areas[above] = _areas[above].Around(found);
    }

    /// <summary>Makes one of the two areas that have the least between them, if that saves more than it wastes.</summary>
    private bool JoinTwo()
    {
        var (least, first, second) = (float.MaxValue, 0, 0);
        for (var i = 0; i < _areas.Count; i++)
            for (var j = i + 1; j < _areas.Count; j++)
            {
                var waste = _areas[i].Around(_areas[j]).Surface - _areas[i].Surface - _areas[j].Surface;
                if (waste < least) (least, first, second) = (waste, i, j);
            }
        if (_areas.Count <= MostAreas && least > LittleWaste) return false;
        _areas[first] = _areas[first].Around(_areas[second]);
        _areas.RemoveAt(second);
        return true;
    }
}
