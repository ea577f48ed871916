namespace Battle.View;

/// <summary>Takes the field.</summary>
internal sealed class ShowSet : Show<SetAnim>
{
    protected override async Task Play(SetAnim shown)
    {
        var piece = Board.Piece(shown.Unit);
        if (!shown.Seen) return;
        piece.Scale = new(1.15f);
        await piece.ScaleTo(1, 0.15);
    }
}
