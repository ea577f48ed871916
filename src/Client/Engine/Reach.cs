namespace Engine;

/// <summary>What the pointer and the key cursor reach among the nodes of a scene.</summary>
internal static class Reach
{
    /// <summary>What lies less far in a key's direction stands beside, whatever its exact middle is.</summary>
    private const float Beyond = 32;

    /// <summary>Adds the front node under a point that touching means anything to, and those that it lies in. False when there is none.</summary>
    public static bool AddPath(Node node, Vector2 point, List<Node> path)
    {
        if (!node.Visible || !Matrix3x2.Invert(node.Matrix, out var back)) return false;
        var inside = Vector2.Transform(point, back);
        var hit = new Rect(default, node.Size).Contains(inside);
        if (!hit && node.Clip && !node.Modal) return false;
        for (var i = node.Children.Count - 1; i >= 0; i--)
        {
            if (!AddPath(node.Children[i], inside, path)) continue;
            // What a modal node lies in is out of reach, too.
            if (!path[^1].Modal) path.Add(node);
            return true;
        }
        if (!node.Modal && !(hit && node.Touch != null)) return false;
        path.Add(node);
        return true;
    }

    /// <summary>The front node that keeps all input to itself.</summary>
    public static Node? TopModal(Node node)
    {
        if (!node.Visible) return null;
        for (var i = node.Children.Count - 1; i >= 0; i--)
            if (TopModal(node.Children[i]) is { } found) return found;
        return node.Modal ? node : null;
    }

    /// <summary>The nearest touchable node in a key's direction. When the key cursor is nowhere yet, the first one, or the nearest to where it has been.</summary>
    public static Node? Next(Node top, Node? from, Key key, Vector2? place = null)
    {
        // A list is left only at its ends, though something beside it may be nearer than its next row.
        if (from != null && WithParents(from).TakeWhile(node => node != top).FirstOrDefault(node => node is IRevealer) is { } list && Next(list, from, key) is { } row) return row;
        var way = key switch { Key.Left => -Vector2.UnitX, Key.Right => Vector2.UnitX, Key.Up => -Vector2.UnitY, _ => Vector2.UnitY };
        var start = from?.Area ?? new(place ?? default, default);
        return Touchable(top)
            .Where(node => node != from && node != top) // a frame around everything points at nothing
            .Select(node => (Node: node, Way: node.Area.Centre - start.Centre))
            .Where(to => from == null || Vector2.Dot(to.Way, way) > Beyond)
            .OrderBy(to => from != null ? to.Way.Length() + 2 * Aside(start, to.Node.Area, way) : place != null ? to.Way.Length() : to.Way.Y * 4 + to.Way.X)
            .FirstOrDefault().Node;
    }

    /// <summary>How far a node lies beside the way. One that is wholly above or below, and reaches there, doesn't, wherever its middle is.</summary>
    private static float Aside(Rect from, Rect to, Vector2 way) =>
        way.Y == 0 ? Math.Abs(to.Centre.Y - from.Centre.Y)
        : to.Y < from.Bottom && to.Bottom > from.Y ? Math.Abs(to.Centre.X - from.Centre.X)
        : Math.Max(0, Math.Max(to.X - from.Right, from.X - to.Right));

    /// <summary>Whether a node lies in another, or is it.</summary>
    public static bool IsWithin(Node node, Node top) => WithParents(node).Contains(top);

    public static bool IsShown(Node node) => WithParents(node).All(at => at.Visible);

    public static IEnumerable<Node> WithParents(Node node)
    {
        for (var at = node; at != null; at = at.Parent) yield return at;
    }

    private static IEnumerable<Node> Touchable(Node node)
    {
        if (!node.Visible) yield break;
        if (node.Touch?.Tap != null || node.Touch?.Key != null) yield return node;
        foreach (var child in node.Children)
            foreach (var found in Touchable(child)) yield return found;
    }
}
