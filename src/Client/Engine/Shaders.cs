using System.Text;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>What a quad's pixels are made of.</summary>
internal enum Shade { Color, Picture, TintedPicture }

/// <summary>
/// The window's library has one shader for all quads: picture times colour. Where the processor draws, a quad takes
/// half as long without the part that it doesn't need; so there are two shorter shaders, made of that one.
/// </summary>
internal sealed class Shaders : IDisposable
{
    private const string Library = "Microsoft.Xna.Framework.Platform.Graphics.Effect.Resources.SpriteEffect.ogl.mgfxo";
    /// <summary>Where an effect's file has the number by which the library knows it again.</summary>
    private const int Number = 6;

    private readonly Effect[] _effects;

    public Shaders(GraphicsDevice device)
    {
        using var file = typeof(Effect).Assembly.GetManifestResourceStream(Library)!;
        var whole = new byte[file.Length];
        file.ReadExactly(whole);
        _effects =
        [
            new Effect(device, Shorten(whole, Shade.Color, "texture2D(ps_s0, ps_t0.xy)", "vec4(1.0)")),
            new Effect(device, Shorten(whole, Shade.Picture, "ps_r0 * ps_v0", "ps_r0")),
            new Effect(device, whole),
        ];
    }

    /// <summary>For all that is drawn from now on, in pixels of a picture of this size.</summary>
    public void Begin(System.Numerics.Vector2 size)
    {
        var toScreen = Matrix.CreateOrthographicOffCenter(0, size.X, size.Y, 0, 0, -1);
        foreach (var effect in _effects) effect.Parameters["MatrixTransform"].SetValue(toScreen);
    }

    public void Use(Shade shade) => _effects[(int)shade].CurrentTechnique.Passes[0].Apply();

    public void Dispose()
    {
        foreach (var effect in _effects) effect.Dispose();
    }

    private static byte[] Shorten(byte[] whole, Shade shade, string part, string shorter)
    {
        var effect = whole.AsSpan().ToArray();
        effect[Number] ^= (byte)(1 + shade);
        Encoding.ASCII.GetBytes(shorter.PadRight(part.Length)).CopyTo(effect, whole.AsSpan().IndexOf(Encoding.ASCII.GetBytes(part)));
        return effect;
    }
}
