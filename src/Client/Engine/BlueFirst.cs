using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>
/// Textures that keep blue before red, as displays do. To a graphics card that is all the same;
/// a machine without one draws them three times as fast. The window's library only makes others.
/// </summary>
internal static class BlueFirst
{
    private const int Texture2D = 0x0DE1, BoundTexture2D = 0x8069, Rgba = 0x1908, Bgra = 0x80E1, Bytes = 0x1401;

    private delegate void GetInteger(int name, out int value);
    private delegate void BindTexture(int target, int texture);
    private delegate void TexImage2D(int target, int level, int kept, int width, int height, int border, int given, int type, nint pixels);

    public static Texture2D Create(GraphicsDevice device, int width, int height)
    {
        var texture = new Texture2D(device, width, height);
        var bind = Sdl.Gl<BindTexture>("glBindTexture");
        Sdl.Gl<GetInteger>("glGetIntegerv")(BoundTexture2D, out var bound);
        bind(Texture2D, NumberOf(texture));
        Sdl.Gl<TexImage2D>("glTexImage2D")(Texture2D, 0, Rgba, width, height, 0, Bgra, Bytes, 0);
        bind(Texture2D, bound);
        return texture;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "glTexture")]
    private static extern ref int NumberOf(Microsoft.Xna.Framework.Graphics.Texture texture);
}
