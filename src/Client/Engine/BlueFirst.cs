using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>
/// Textures that keep blue before red, as displays and decoded pictures do. To a graphics card that is all the same;
/// a machine without one fills and draws them three times as fast. The window's library only makes others.
/// </summary>
internal static class BlueFirst
{
    private const int Texture2D = 0x0DE1, BoundTexture2D = 0x8069, Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401;

    private static readonly GetInteger GlGetInteger = Sdl.Gl<GetInteger>("glGetIntegerv");
    private static readonly BindTexture GlBindTexture = Sdl.Gl<BindTexture>("glBindTexture");
    private static readonly TexImage2D GlTexImage2D = Sdl.Gl<TexImage2D>("glTexImage2D");
    private static readonly TexSubImage2D GlTexSubImage2D = Sdl.Gl<TexSubImage2D>("glTexSubImage2D");

    private delegate void GetInteger(int name, out int value);
    private delegate void BindTexture(int target, int texture);
    private delegate void TexImage2D(int target, int level, int kept, int width, int height, int border, int given, int type, nint pixels);
    private delegate void TexSubImage2D(int target, int level, int x, int y, int width, int height, int given, int type, ref byte pixels);

    public static Texture2D Create(GraphicsDevice device, int width, int height)
    {
        // The library never hears of the true size, or it would take the memory once more.
        var texture = new Texture2D(device, 1, 1);
        using (new Bound(texture)) GlTexImage2D(Texture2D, 0, Rgba, width, height, 0, Bgra, Bytes, 0);
        return texture;
    }

    /// <summary>Brings some rows of a picture to its texture.</summary>
    public static void Write(Texture2D texture, Pixmap picture, int top, int rows)
    {
        using (new Bound(texture)) GlTexSubImage2D(Texture2D, 0, 0, top, picture.Width, rows, Bgra, Bytes, ref picture.Pixels[top * picture.Width * 4]);
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    private static extern ref int NumberOf(Microsoft.Xna.Framework.Graphics.Texture texture);

    /// <summary>The texture that is spoken of, until the one that the window's library has left there comes back.</summary>
    private readonly ref struct Bound
    {
        private readonly int _before;

        public Bound(Texture2D texture)
        {
            GlGetInteger(BoundTexture2D, out _before);
            GlBindTexture(Texture2D, NumberOf(texture));
        }

        public void Dispose() => GlBindTexture(Texture2D, _before);
    }
}
