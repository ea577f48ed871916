namespace Engine;

/// <summary>What the pointer and the key cursor reach among the nodes of a scene.</summary>
internal static class Reach
{
    /// <summary>How much farther a key has to go to what lies beside its way.</summary>
    private const float Aside = 8;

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

    /// <summary>The touchable node whose middle is nearest to a place.</summary>
    public static Node? Nearest(Node top, Vector2 place) => Touchable(top).MinBy(node => Vector2.Distance(node.Area.Centre, place));

    /// <summary>What a key leads to: the nearest touchable node that begins where this one ends. A list is left only at its ends.</summary>
    public static Node? Next(Node top, Node from, Key key)
    {
        // Seen as if the way led to the right.
        var turn = Matrix3x2.CreateRotation(MathF.PI / 2 * key switch { Key.Up => 1, Key.Left => 2, Key.Down => 3, _ => 0 });
        var start = AreaOf(from);
        var list = WithParents(from).TakeWhile(node => node != top).FirstOrDefault(node => node is IRevealer);
        return (list == null ? null : NextIn(list)) ?? NextIn(top);

        Rect AreaOf(Node node) => node.Area.Transform(turn);

        // Neighbours may touch, and turning isn't exact.
        Node? NextIn(Node within) => Touchable(within).Where(node => AreaOf(node).X > start.Right - 1).MinBy(node => Distance(AreaOf(node)));

        float Distance(Rect to)
        {
            var aside = Math.Max(0, Math.Max(to.Y - start.Bottom, start.Y - to.Bottom));
            return Vector2.Distance(start.Centre, Vector2.Clamp(start.Centre, to.Position, to.Position + to.Size)) + Aside * aside;
        }
    }

    /// <summary>Whether a node lies in another, or is it.</summary>
    public static bool IsWithin(Node node, Node top) => WithParents(node).Contains(top);

    public static bool IsShown(Node node) => WithParents(node).All(at => at.Visible);

    public static IEnumerable<Node> WithParents(Node node)
    {
        for (var at = node; at != null; at = at.Parent) yield return at;
    }

    /// <summary>What can be touched within a node, except for what is cut off there. Who touches the node itself means no certain place.</summary>
    private static IEnumerable<Node> Touchable(Node within)
    {
        foreach (var node in within.Children.Where(node => node.Visible))
        {
            if (node.Touch?.Tap != null || node.Touch?.Key != null) yield return node;
            foreach (var found in Touchable(node).Where(found => !node.Clip || node.Area.Contains(found.Area.Centre))) yield return found;
        }
    }
}
