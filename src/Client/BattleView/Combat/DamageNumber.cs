namespace Battle.View;

/// <summary>The number of a wound, as large as a general.</summary>
internal sealed class DamageNumber(int value) : Node
{
    private const float Drawn = 360, DigitHeight = 475, Overlap = 46, Widest = 340;

    protected override void Entered()
    {
        if (Children.Count > 0) return;
        var digits = value.ToString().Select(digit => Add(new Sprite($"damage_{digit}"))).ToArray();
        var width = digits.Sum(digit => digit.Width - Overlap) + Overlap;
        var scale = Math.Min(DigitHeight / Drawn, Widest / width);
        var x = 0f;
        foreach (var digit in digits)
        {
            digit.At(x, 0).Size *= scale;
            x += digit.Width - Overlap * scale;
        }
        Size = new Vector2(width, Drawn) * scale;
    }
}
