namespace Ui;

/// <summary>
/// An animation made once and shown with different pictures: its parts name entries of a table of pictures,
/// and every part follows when an entry changes.
/// </summary>
public abstract class SpriteAnimation : Node
{
    private readonly List<(Sprite Part, int Index)> _parts = [];

    /// <summary>Plays from the beginning and ends with the last movement.</summary>
    public abstract Task Play();

    /// <summary>Replaces entry number index: all its parts show the new picture from the next frame on.</summary>
    public void ChangeTexture(Image image, int index)
    {
        foreach (var (part, entry) in _parts)
            if (entry == index) part.Image = image;
    }

    protected Sprite Part(int index, float width, float height)
    {
        var part = new Sprite(width, height);
        _parts.Add((part, index));
        return part;
    }
}
