namespace Engine;

/// <summary>How a motion gets from 0 to 1.</summary>
public delegate float Ease(float time);

public static class Eases
{
    public static readonly Ease Linear = t => t;
    public static readonly Ease Out = t => t * (2 - t);
    public static readonly Ease In = t => t * t;
    public static readonly Ease InOut = t => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static readonly Ease InOutCubic = t => t < 0.5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t);
    /// <summary>Shoots a little over the end and comes back.</summary>
    public static readonly Ease OutBack = t => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);
}
