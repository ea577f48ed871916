namespace Battle.View;

/// <summary>One picture on every cell of a set. It may be larger than a cell.</summary>
internal sealed class Marks(BoardView board, string picture) : Node
{
    private Image? _image;

    public BoardGrid Cells { get; set => Set(ref field, value); }

    protected override void Entered()
    {
        _image = Stage!.Pictures[picture];
        _image.Want();
    }

    protected override void Draw(Canvas canvas)
    {
        if (_image is not { } image) return;
        foreach (var cell in Cells) canvas.Draw(image, new(board.Centre(cell) - image.Size / 2, image.Size), Color);
    }
}
