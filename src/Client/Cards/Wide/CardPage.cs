namespace Cards;

/// <summary>A page of a desk's cards, with the frame around the one under the cursor, arrows and the page's number.</summary>
internal sealed class CardPage : Node
{
    public const float CardWidth = 168, CellWidth = 185, CellHeight = 260, RowWidth = 921;

    private readonly CardDesk _desk;
    private readonly CardGrid _grid;
    private readonly Sprite _focus = new("focus", 196, 274), _left = new("arrow_left"), _right = new("arrow_right");
    private readonly Sprite _shade = new("shadow", 0, 0) { Alpha = 0.5f };
    private readonly Text _page = new("", 34), _hint = new("", 34, Palette.Faded) { Align = 0.5f };

    public CardPage(CardDesk desk)
    {
        _desk = desk;
        _grid = Add(new CardGrid(() => new(CardWidth)));
        Add(_focus);
        Add(_shade).At(-48, -30);
        Add(_left);
        Add(_right);
        Add(_page);
        Add(_hint).Centre(RowWidth / 2, CellHeight);
    }

    /// <summary>Has the keys while the cards have them.</summary>
    public Node? Focus => _desk.Current is null ? null : _focus;

    public void Show()
    {
        var (cursor, isTall) = (_desk.Cursor, _desk.Open.Rows > 2);
        _grid.Show(_desk.Shown, _desk.Mark, Place);
        _focus.Visible = _desk.Current is not null;
        if (_desk.Current is { } current)
        {
            var at = Place(cursor.Row * CardGridCursor.Columns + cursor.Column);
            _focus.Centre(at.X, at.Y);
            _ = _grid.Slots.First(slot => slot.Entry == current).ScaleTo(1.05f, 0.08);
        }
        _hint.Value = _desk.Entries.Count == 0 ? _desk.Open.Hint : "";
        _shade.Size = new(RowWidth + 96, _desk.Open.Rows * CellHeight + 76);
        _shade.Visible = _desk.IsInMenu;
        var middle = isTall ? 410 : 270;
        _left.Centre(-30, middle).Hidden(cursor.Page <= 1);
        _right.Centre(RowWidth + 34, middle).Hidden(cursor.Page >= cursor.MaxPage);
        _page.At(RowWidth - 4, isTall ? 825 : 545, 1, 0.5f).Hidden(cursor.MaxPage < 1);
        _page.Value = $"{cursor.Page}/{cursor.MaxPage}";
    }

    private static Vector2 Place(int i) =>
        new((i % CardGridCursor.Columns + 0.5f) * CellWidth, (i / CardGridCursor.Columns + 0.5f) * CellHeight);
}
