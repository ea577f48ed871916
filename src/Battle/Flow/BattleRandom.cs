namespace Battle;

/// <summary>
/// The table of numbers that both clients share. Whatever both work out alike draws from it, at the same points and in the same order.
/// </summary>
public sealed class BattleRandom
{
    public const int Length = 1000;
    public const int Values = 100;

    private readonly int[] _array;

    public BattleRandom(LocalRandom source)
    {
        _array = new int[Length];
        for (var i = 0; i < Length; i++) _array[i] = source.Next(Values);
        Position = source.Next(Length);
    }

    /// <summary>A table made elsewhere.</summary>
    public BattleRandom(IReadOnlyList<int> array, int position)
    {
        if (array.Count != Length || position is < 0 or >= Length || array.Any(value => value is < 0 or >= Values))
            throw new ArgumentException("Not the table of a battle.");
        _array = [.. array];
        Position = position;
    }

    public IReadOnlyList<int> Array => _array;

    /// <summary>Where the next number is read; after the last comes the first.</summary>
    public int Position { get; private set; }

    public int Get()
    {
        var value = _array[Position];
        Position = Position + 1 == Length ? 0 : Position + 1;
        return value;
    }

    /// <summary>A position in a list of this length. Uses up one number in any case.</summary>
    public int Index(int length) => Get() % Math.Max(1, length);

    /// <summary>One of a list that isn't empty.</summary>
    public T Pick<T>(IReadOnlyList<T> list) => list[Index(list.Count)];

    /// <summary>A number from min to max, both included.</summary>
    public int Range(int min, int max) => min + Index(max - min + 1);

    /// <summary>One chance in so many.</summary>
    public bool OneIn(int n) => Index(n) == 0;

    /// <summary>A fair order for effects that act at one moment. Takes one number less than the list is long.</summary>
    public void Shuffle<T>(List<T> list)
    {
        for (var i = list.Count - 1; i > 0; i--)
        {
            var j = Index(i + 1);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }

    /// <summary>Different positions of a list.</summary>
    public List<int> PickDistinct(int length, int count)
    {
        var picked = new List<int>();
        while (picked.Count < Math.Min(length, count)) picked.Add(Other(length, picked));
        return picked;
    }

    /// <summary>A position of a list other than these, drawn until one comes. A table that never gives one doesn't hold up the battle.</summary>
    public int Other(int length, params List<int> than)
    {
        for (var draws = 0; draws < Length; draws++)
            if (Index(length) is var index && !than.Contains(index)) return index;
        return Enumerable.Range(0, length).First(free => !than.Contains(free));
    }
}
