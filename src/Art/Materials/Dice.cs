namespace Art.Materials;

/// <summary>Chance that always falls alike for the same text.</summary>
sealed class Dice
{
    readonly Random random;

    public Dice(string text)
    {
        uint hash = 2166136261;
        foreach (var letter in text) hash = (hash ^ letter) * 16777619;
        hash = (hash ^ hash >> 15) * 2246822519;
        hash = (hash ^ hash >> 13) * 3266489917;
        random = new((int)(hash & int.MaxValue));
    }

    public int Next(int sides) => random.Next(sides);
    public float Share() => random.NextSingle();
    public string Of(params ReadOnlySpan<string> choices) => choices[random.Next(choices.Length)];
    public T OfEnum<T>(params ReadOnlySpan<T> choices) where T : struct, Enum => choices[random.Next(choices.Length)];
}
