namespace Battle.View;

/// <summary>A word in single letters of gold. They come one after another.</summary>
internal sealed class GoldWord : Node
{
    private readonly Sprite[] _letters;

    /// <param name="step">From the middle of one letter to that of the next.</param>
    public GoldWord(string word, float size, float step)
    {
        Size = new(step * (word.Length - 1) + size, size);
        _letters = [.. word.Select((letter, i) => Add(new Sprite($"gold_{letter}", size, size)).Centre(size / 2 + i * step, size / 2).Faded(0))];
    }

    /// <summary>Each letter slams down.</summary>
    public Task Slam(double apart = 0.1) => Task.WhenAll(_letters.Select((letter, i) => Slam(letter, i * apart)));

    private static async Task Slam(Sprite letter, double later)
    {
        await letter.Later(later);
        letter.Scale = new(1.6f);
        _ = letter.FadeTo(1, 0.06);
        await letter.ScaleTo(1, 0.12, Eases.In);
    }
}
