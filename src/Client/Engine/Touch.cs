namespace Engine;

/// <summary>A finger, or the mouse, that moves over the scene while it is down. All in the scene's units.</summary>
public readonly record struct Drag(Vector2 Start, Vector2 Position, Vector2 Step)
{
    public Vector2 Way => Position - Start;
}

/// <summary>What a node does when it is touched. A handler that is still at work is not started again.</summary>
public sealed class Touch
{
    public Func<Task>? Tap { get; set; }
    /// <summary>The finger has stayed for <see cref="Config.LONG_TAP_TIME"/>; there will be no tap.</summary>
    public Func<Task>? Hold { get; set; }
    /// <summary>The finger came down on the node, or has left it.</summary>
    public Action<bool>? Press { get; set; }
    public Action<bool>? Hover { get; set; }

    /// <summary>A finger came down on the node or on something in it. True when that only stopped a movement: then it is no tap.</summary>
    public Func<bool>? Catch { get; set; }

    /// <summary>The finger begins to move. Who answers false leaves the movement to the nodes around it.</summary>
    public Func<Drag, bool>? DragStart { get; set; }
    public Action<Drag>? Drag { get; set; }
    /// <summary>The finger has gone, with this speed in units a second.</summary>
    public Action<Drag, Vector2>? DragEnd { get; set; }
    public Func<float, bool>? Wheel { get; set; }

    /// <summary>A key while the key cursor is on the node. True when it was of use.</summary>
    public Func<Key, bool>? Key { get; set; }

    internal Task Running { get; set; } = Task.CompletedTask;
}

/// <summary>Makes any node touchable in one line.</summary>
public static class Touches
{
    extension<T>(T node) where T : Node
    {
        public T OnTap(Func<Task> tap)
        {
            node.Touching.Tap = tap;
            return node;
        }

        public T OnTap(Action tap) => node.OnTap(Async(tap));

        public T OnHold(Func<Task> hold)
        {
            node.Touching.Hold = hold;
            return node;
        }

        public T OnHold(Action hold) => node.OnHold(Async(hold));

        public T OnDrag(Func<Drag, bool> start, Action<Drag> drag, Action<Drag, Vector2> end)
        {
            (node.Touching.DragStart, node.Touching.Drag, node.Touching.DragEnd) = (start, drag, end);
            return node;
        }

        private Touch Touching => node.Touch ??= new();
    }

    internal static Func<Task> Async(Action action) => () =>
    {
        action();
        return Task.CompletedTask;
    };
}
