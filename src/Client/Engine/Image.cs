namespace Engine;

/// <summary>A picture, or a part of a sheet: what a sprite shows. Its texture may still be on its way.</summary>
public sealed class Image(Rect area, SpriteBorders? borders = null)
{
    public Texture? Texture
    {
        get;
        set
        {
            field = value;
            Cover = value?.CoverOf(Middle) ?? Cover.Part;
        }
    }

    /// <summary>In the texture's pixels.</summary>
    public Rect Area => area;
    public SpriteBorders? Borders => borders;
    public Vector2 Size => area.Size;

    /// <summary>That of the picture or, if it has borders, of what lies between them.</summary>
    internal Cover Cover { get; private set; }

    /// <summary>Brings the texture, if it isn't there, and notes that it is needed.</summary>
    internal Action? Fetch { get; set; }

    internal void Want() => Fetch?.Invoke();

    public static Image Of(Texture texture) => new(new(default, texture.Size)) { Texture = texture };

    /// <summary>A part of this picture, in its own pixels.</summary>
    public Image Part(Rect part) => new(new(area.Position + part.Position, part.Size)) { Texture = Texture };

    private Rect Middle => borders is { } b
        ? new(area.X + b.Left, area.Y + b.Top, area.Width - b.Left - b.Right, area.Height - b.Top - b.Bottom)
        : area;
}
