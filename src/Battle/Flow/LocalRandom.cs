using System.Runtime.InteropServices;

namespace Battle;

/// <summary>Chance that one client alone draws from. What comes of it reaches the other client as a decision.</summary>
public sealed class LocalRandom(int seed)
{
    private readonly Random _random = new(seed);

    public LocalRandom() : this(Random.Shared.Next())
    {
    }

    /// <summary>From 0 to below the limit.</summary>
    public int Next(int limit) => _random.Next(limit);

    public bool OneIn(int n) => Next(n) == 0;

    public T Pick<T>(IReadOnlyList<T> list) => list[_random.Next(list.Count)];

    public CellPosition Pick(BoardGrid cells)
    {
        var skip = _random.Next(cells.Count);
        foreach (var cell in cells)
            if (skip-- == 0) return cell;
        return CellPosition.None;
    }

    public void Shuffle<T>(List<T> list) => _random.Shuffle(CollectionsMarshal.AsSpan(list));
}
