/*
 * Turns a text into a fixed seed, so the same text and the same order of calls give the same
 * results; an added call shifts those after it.
 */
namespace Art.Materials;

/// <summary>Chance that always falls alike for the same text.</summary>
sealed class Dice
{
    private readonly Random _random;

    public Dice(string text)
    {
        uint hash = 2166136261;
        foreach (var letter in text) hash = (hash ^ letter) * 16777619;
        hash = (hash ^ hash >> 15) * 2246822519;
        hash = (hash ^ hash >> 13) * 3266489917;
        // Clearing the top bit keeps the seed from going negative in the cast.
        _random = new((int)(hash & int.MaxValue));
    }

    public int Next(int sides) => _random.Next(sides);
    public float Share() => _random.NextSingle();
    public string Of(params ReadOnlySpan<string> choices) => choices[_random.Next(choices.Length)];
    public T OfEnum<T>(params ReadOnlySpan<T> choices) where T : struct, Enum => choices[_random.Next(choices.Length)];
}
