namespace Ui;

/// <summary>How the content of a menu comes to its place once the screen is to be seen.</summary>
public static class Rising
{
    private const float Way = 24;
    private const double Time = 0.2, Apart = 0.03;
    private const int Most = 6;

    /// <summary>One after the other, from a little below; what comes after the sixth comes with it.</summary>
    public static void Rise(this IEnumerable<Node> nodes)
    {
        foreach (var (i, node) in nodes.Index())
        {
            var (place, alpha) = (node.Position, node.Alpha);
            var start = Math.Min(i, Most - 1) * Apart;
            _ = node.Animate(nameof(Rise), start + Time, t =>
            {
                var share = Eases.Out((float)Math.Clamp((t * (start + Time) - start) / Time, 0, 1));
                node.Position = place + new Vector2(0, Way * (1 - share));
                node.Alpha = alpha * share;
            }, Eases.Linear);
        }
    }
}
