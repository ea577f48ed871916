namespace Ui;

/// <summary>A column of rows of which only some fit on the screen. The one that has the keys is always in sight.</summary>
public sealed class RowWindow : Node
{
    /// <summary>Room for what stands out around a row.</summary>
    private const float Edge = 24;

    private readonly Node _strip = new();
    private readonly IReadOnlyList<Node> _rows;
    private readonly float _step;
    private readonly int _most;
    private int _top;

    public RowWindow(IReadOnlyList<Node> rows, float width, float step, int most)
    {
        (_rows, _step, _most) = (rows, step, most);
        Size = new(width, most * step);
        var window = Add(new Node { Clip = true }).Sized(width + 2 * Edge, Height + Edge).At(-Edge, -Edge);
        window.Add(_strip).At(Edge, Edge);
        foreach (var (i, row) in rows.Index()) _strip.Add(row).At(0, i * step);
    }

    /// <summary>Brings a row into sight and the baton to it.</summary>
    /// <param name="frame">Laid around it, if anything.</param>
    public void Show(int selected, Node? frame = null)
    {
        if (_rows.Count == 0) return;
        _top = Math.Clamp(_top, selected - _most + 1, selected);
        // Those above the first one would show in the room around it.
        foreach (var (i, row) in _rows.Index()) row.Visible = i >= _top;
        _ = _strip.MoveTo(Edge, Edge - _top * _step, 0.1);
        if (frame != null) _strip.Add(frame).At(-11, selected * _step - 12);
        Guide.Of(Scene!).Point(_rows[selected]);
    }
}
