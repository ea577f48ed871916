using System.Buffers.Binary;
using System.Text;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>What a quad's pixels are made of.</summary>
internal enum Shade { Color, Picture, TintedPicture, GreyPicture }

/// <summary>
/// What is done for each pixel of a quad. The window's library has one shader for all, picture times colour; where the processor draws,
/// a quad takes half as long without the part that it doesn't need. So these lines take that shader's place in its file.
/// </summary>
internal sealed class Shaders : IDisposable
{
    private const string Library = "Microsoft.Xna.Framework.Platform.Graphics.Effect.Resources.SpriteEffect.ogl.mgfxo";
    private const string Begin = "#ifdef GL_ES\r\nprecision mediump float;", Inputs = "uniform sampler2D ps_s0; varying vec4 vFrontColor; varying vec4 vTexCoord0; ";
    /// <summary>Where an effect's file has the number by which the library knows it again.</summary>
    private const int Number = 6;

    private static readonly string[] Lines =
    [
        "void main() { gl_FragColor = vFrontColor; }",
        "void main() { gl_FragColor = texture2D(ps_s0, vTexCoord0.xy); }",
        "void main() { gl_FragColor = texture2D(ps_s0, vTexCoord0.xy) * vFrontColor; }",
        "void main() { vec4 p = texture2D(ps_s0, vTexCoord0.xy); gl_FragColor = vec4(vec3(dot(p.rgb, vec3(0.3, 0.59, 0.11))), p.a) * vFrontColor; }",
    ];

    private readonly GraphicsDevice _device;
    private readonly Effect[] _effects;

    public Shaders(GraphicsDevice device)
    {
        _device = device;
        using var file = typeof(Effect).Assembly.GetManifestResourceStream(Library)!;
        var library = new byte[file.Length];
        file.ReadExactly(library);
        _effects = [.. Lines.Select((line, i) => new Effect(device, Replace(library, Inputs + line, (byte)i)))];
    }

    /// <summary>For all that is drawn from now on, in pixels of a picture of this size.</summary>
    public void Fit(System.Numerics.Vector2 size)
    {
        var toScreen = Matrix.CreateOrthographicOffCenter(0, size.X, size.Y, 0, 0, -1);
        foreach (var effect in _effects) effect.Parameters["MatrixTransform"].SetValue(toScreen);
    }

    public void Use(Shade shade) => _effects[(int)shade].CurrentTechnique.Passes[0].Apply();

    /// <summary>
    /// A driver makes its code when it first meets a shader with this kind of picture and target, which takes longer than a frame.
    /// What is drawn beside the window's picture comes late in a game: here each of its kinds is met, one in a frame.
    /// </summary>
    public async Task Rehearse(Canvas canvas, MainLoop loop)
    {
        // Drivers tell sizes that are powers of two from others.
        using var sketch = new RenderTarget2D(_device, 3, 3);
        using var picture = BlueFirst.Create(_device, 3, 3);
        using var glyphs = new Texture2D(_device, 4, 4);
        (RenderTarget2D? Target, Texture2D? Texture, Shade Shade, bool IsOpaque)[] kinds =
        [
            (sketch, null, Shade.Color, false), (sketch, null, Shade.Color, true),
            (sketch, picture, Shade.Picture, false), (sketch, picture, Shade.Picture, true),
            (sketch, picture, Shade.TintedPicture, false), (sketch, glyphs, Shade.TintedPicture, false),
            (null, sketch, Shade.Picture, false), (null, sketch, Shade.TintedPicture, false), (null, sketch, Shade.GreyPicture, false),
        ];
        foreach (var (target, texture, shade, isOpaque) in kinds)
        {
            canvas.Try(target, texture, shade, isOpaque);
            await loop.NextFrame();
        }
    }

    public void Dispose()
    {
        foreach (var effect in _effects) effect.Dispose();
    }

    private static byte[] Replace(byte[] library, string shader, byte number)
    {
        var effect = library.AsSpan().ToArray();
        effect[Number] ^= (byte)(number + 1);
        var start = library.AsSpan().IndexOf(Encoding.ASCII.GetBytes(Begin));
        var length = BinaryPrimitives.ReadInt32LittleEndian(library.AsSpan(start - 4));
        Encoding.ASCII.GetBytes(shader.PadRight(length)).CopyTo(effect, start);
        return effect;
    }
}
