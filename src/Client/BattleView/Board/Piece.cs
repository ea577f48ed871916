namespace Battle.View;

/// <summary>A unit as a lacquered game piece. Its middle is that of its cell.</summary>
internal sealed class Piece : Node
{
    private readonly Sprite _figure = new(96, 108);

    public Piece(BattleCharacter unit)
    {
        Unit = unit;
        Size = new(BoardView.Cell);
        Add(_figure).At(18, 0);
    }

    public BattleCharacter Unit { get; }

    protected override void Entered() => _ = _figure.Show(Unit.Card.GetFanTexture(Stage!.Textures));
}
