/*
 * Holds the shared opaque colours and the arithmetic that derives others from them; Shade is a Mix
 * towards white or black.
 */
using SkiaSharp;

namespace Art.Materials;

/// <summary>The pigments on the studio's shelf.</summary>
static class Palette
{
    public static readonly SKColor Sumi = new(0x1b, 0x15, 0x12);
    public static readonly SKColor Washi = new(0xef, 0xe3, 0xc8);
    public static readonly SKColor Gold = new(0xc9, 0xa1, 0x4a);
    public static readonly SKColor PaleGold = new(0xf0, 0xd8, 0x92);
    public static readonly SKColor DarkGold = new(0x7c, 0x5a, 0x20);
    public static readonly SKColor Vermilion = new(0xb3, 0x26, 0x1e);
    public static readonly SKColor Indigo = new(0x1f, 0x3a, 0x5f);
    public static readonly SKColor Ochre = new(0xc0, 0x8a, 0x2b);

    /// <summary>Lightness moved by a share of what is left towards white (above 0) or black (below 0).</summary>
    public static SKColor Shade(this SKColor c, float by) => c.Mix(by > 0 ? SKColors.White : SKColors.Black, Math.Abs(by));

    /// <summary>
    /// Keep t within 0 to 1, as a result beyond a byte is not clamped. Alpha is mixed as well, so
    /// shading a see-through colour makes it denser.
    /// </summary>
    public static SKColor Mix(this SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t),
        (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t),
        (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    /// <summary>
    /// Replaces the old alpha instead of multiplying it; .5 gives 127.
    /// </summary>
    public static SKColor Fade(this SKColor c, float alpha) => c.WithAlpha((byte)(255 * Math.Clamp(alpha, 0, 1)));
}
