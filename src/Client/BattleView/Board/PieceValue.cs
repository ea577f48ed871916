namespace Battle.View;

/// <summary>A number from 0 to 99 on a disc.</summary>
internal sealed class PieceValue : Node
{
    private const float DigitHeight = 44, DigitWidth = 34, Step = 19;

    private readonly string _kind;
    private readonly Sprite _tens = new(DigitWidth, DigitHeight), _ones = new(DigitWidth, DigitHeight);

    public PieceValue(string disc, string kind)
    {
        _kind = kind;
        Size = new(54);
        Add(new Sprite(disc, 54, 54));
        Add(_tens).Centre(27 - Step / 2, 27);
        Add(_ones).Centre(27, 27);
    }

    public int Value
    {
        set
        {
            value = Math.Clamp(value, 0, 99);
            _tens.Visible = value > 9;
            if (value > 9) _tens.Name = Digit(value / 10);
            _ones.Name = Digit(value % 10);
            _ones.Position = new(value > 9 ? 27 + Step / 2 : 27, 27);
        }
    }

    private string Digit(int digit) => $"{_kind}_{digit}_act";
}
