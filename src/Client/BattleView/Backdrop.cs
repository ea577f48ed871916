namespace Battle.View;

/// <summary>The wooden table, only where nothing hides it.</summary>
internal sealed class Backdrop(BoardView board) : Node
{
    private static readonly Rect[] Parts = [new(0, 244, 32, 670), new(688, 244, 32, 670), new(0, 912, 720, 368)];

    private static readonly Rect Under = new(32, 244, 656, 670);

    private Image? _wood;

    protected override void Entered()
    {
        _wood = Stage!.Pictures["table"];
        _wood.Want();
    }

    protected override void Draw(Canvas canvas)
    {
        foreach (var part in Parts) Draw(canvas, part);
        if (!board.Visible) Draw(canvas, Under);
    }

    private void Draw(Canvas canvas, Rect part) => canvas.Draw(_wood!, part, part with { X = part.X + _wood!.Area.X, Y = part.Y + _wood.Area.Y }, Color.White);
}
