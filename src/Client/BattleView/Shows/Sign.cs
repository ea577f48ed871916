using Model;

namespace Battle.View;

/// <summary>A name that turns into view like a board on its hinges.</summary>
internal sealed class Sign : Node
{
    private const float Widest = 706;

    private readonly Node _name;

    private Sign(Node name) => _name = name;

    /// <summary>One of the pictures that come with the program.</summary>
    public static Sign Of(string picture) => new(new Sprite(picture));

    /// <summary>A card's picture of its name or, when that hasn't come in time, the name as it is written elsewhere.</summary>
    public static Sign Of(MgCard card, Task<Image> picture) => new(picture.IsCompletedSuccessfully ? new Sprite(picture.Result)
        : new Text(new CardInfoItems(card).Skill is { Length: > 1 } skill ? skill : card.name, 110, Palette.PaleGold) { Face = Face.Brush, StrokeWidth = 4, Fit = 640 });

    protected override void Entered()
    {
        if (_name.Parent != null) return;
        Add(_name);
        Size = _name.Size * Math.Min(1, Widest / _name.Width);
        _name.Centre(Width / 2, Height / 2).Scaled(Width / _name.Width);
        Scale = new(1, 0);
        _ = Turn();
    }

    private async Task Turn()
    {
        await this.ScaleTo(1.05f, 1.2f, 0.25);
        await this.ScaleTo(1, 0.25);
    }
}
