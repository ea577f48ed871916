using Art.Materials;
using SkiaSharp;

namespace Art.People;

/// <summary>
/// Seen from the front, x runs right, y down and z towards the viewer. Turning the head or nodding moves what lies
/// in front more than what lies behind, which makes flat shapes look round.
/// </summary>
readonly struct Turn(float yaw, float pitch)
{
    private readonly float _sin = MathF.Sin(yaw), _cos = MathF.Cos(yaw), _sinPitch = MathF.Sin(pitch), _cosPitch = MathF.Cos(pitch);

    public float Yaw => yaw;

    public SKPoint this[float x, float y, float z]
    {
        get
        {
            float depth = z * _cos - x * _sin;
            return new(x * _cos + z * _sin, y * _cosPitch + depth * _sinPitch);
        }
    }

    /// <summary>Whether the outside of an upright round body faces the viewer at this angle from its front.</summary>
    public bool Faces(float angle) => MathF.Cos(angle + yaw) > 0;

    /// <summary>Part of a ring around the upright axis: radius and height above and below, from one angle to another.</summary>
    public SKPath Band((float X, float Z, float Y) top, (float X, float Z, float Y) bottom, float from, float to)
    {
        const int steps = 14;
        var points = new SKPoint[(steps + 1) * 2];
        for (var i = 0; i <= steps; i++)
        {
            var (s, c) = MathF.SinCos(from + (to - from) * i / steps);
            points[i] = this[top.X * s, top.Y, top.Z * c];
            points[^(i + 1)] = this[bottom.X * s, bottom.Y, bottom.Z * c];
        }
        return Drawing.Polygon(points);
    }

    /// <summary>A line around the upright axis.</summary>
    public SKPath Arc((float X, float Z, float Y) ring, float from, float to)
    {
        var points = new SKPoint[15];
        for (var i = 0; i < points.Length; i++)
        {
            var (s, c) = MathF.SinCos(from + (to - from) * i / (points.Length - 1));
            points[i] = this[ring.X * s, ring.Y, ring.Z * c];
        }
        return Drawing.Smooth(false, points);
    }
}
