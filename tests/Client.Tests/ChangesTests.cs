namespace Client.Tests;

public sealed class ChangesTests
{
    private static readonly Rect Window = new(0, 0, 720, 1280);

    private readonly Changes _changes = new(Window.Size);

    [Fact]
    public void Only_what_differs_is_drawn_again()
    {
        Assert.Equal([Window], Draw((Window, 1), (new(100, 100, 20, 20), 2)));
        Assert.Empty(Draw((Window, 1), (new(100, 100, 20, 20), 2)));
        // Moved: both its old and its new place.
        var moved = Draw((Window, 1), (new(600, 900, 20, 20), 2));
        Assert.Equal(2, moved.Count);
        Assert.Contains(moved, area => area.Contains(new(100, 100)));
        Assert.Contains(moved, area => area.Contains(new(600, 900)));
        // What lies above another thing isn't what lies below it.
        Draw((Window, 1), (new(0, 0, 40, 40), 2), (new(0, 0, 40, 40), 3));
        Assert.NotEmpty(Draw((Window, 1), (new(0, 0, 40, 40), 3), (new(0, 0, 40, 40), 2)));
    }

    [Fact]
    public void Many_changes_make_a_few_areas_that_hold_them_all()
    {
        Draw((Window, 1));
        var sparks = Enumerable.Range(0, 30).Select(i => new Rect(i * 211 % 700, i * 397 % 1260, 9, 9)).ToArray();
        var areas = Draw([(Window, 1), .. sparks.Select(spark => (spark, 2ul))]);
        Assert.InRange(areas.Count, 1, 10);
        Assert.All(sparks, spark => Assert.Contains(areas, area => area.Intersect(spark) == spark));
    }

    private List<Rect> Draw(params (Rect Place, ulong Key)[] things)
    {
        foreach (var (place, key) in things) _changes.Add(place, key);
        return [.. _changes.Take()];
    }
}
