using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>A picture, or a part of a sheet: what a sprite shows. Its texture may still be on its way.</summary>
public sealed class Image(Rect area, SpriteBorders? borders = null)
{
    public Texture2D? Texture { get; set; }
    /// <summary>In the texture's pixels.</summary>
    public Rect Area => area;
    public SpriteBorders? Borders => borders;
    public Vector2 Size => area.Size;

    /// <summary>Fetches the texture of a picture that nobody has needed until now.</summary>
    internal Action? Fetch { get; set; }

    internal void Want()
    {
        if (Texture == null) Fetch?.Invoke();
    }

    public static Image Of(Texture2D texture) => new(new(0, 0, texture.Width, texture.Height)) { Texture = texture };

    /// <summary>A part of this picture, in its own pixels.</summary>
    public Image Part(Rect part) => new(new(area.Position + part.Position, part.Size)) { Texture = Texture };
}
