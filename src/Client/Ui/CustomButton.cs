namespace Ui;

/// <summary>A button with a text, a picture or any other nodes on it. Switched off, it greys what it carries.</summary>
public class CustomButton : Node
{
    private readonly Sprite _face;
    private readonly Func<Task> _tap;
    /// <summary>The button's own scale, while it is pressed.</summary>
    private Vector2? _rest;

    public CustomButton(string text, Func<Task> tap, string face = "button", float width = 280, float height = 88) : this(face, tap, width, height)
    {
        Label = Add(new Text(text, Math.Min(36, height * 0.4f), EnableTextColor) { Fit = width - 32, StrokeWidth = 1.5f }).Centre(width / 2, height / 2 - 2);
    }

    public CustomButton(string text, Action tap, string face = "button", float width = 280, float height = 88)
        : this(text, Touches.Async(tap), face, width, height) { }

    protected CustomButton(string face, Func<Task> tap, float width, float height)
    {
        _tap = tap;
        _face = Add(width > 0 ? new Sprite(face, width, height) : new Sprite(face));
        Size = new(width, height);
        Touch = new() { Tap = Tap, Press = Press, Hover = over => Shade(over ? new(255, 240, 205) : Color.White) };
    }

    /// <summary>A button for whatever is added to it.</summary>
    public static CustomButton Blank(string face, Func<Task> tap, float width, float height) => new(face, tap, width, height);

    /// <summary>A button that is only a picture, in its own size.</summary>
    public static CustomButton Picture(string face, Func<Task> tap) => new(face, tap, 0, 0);

    public static CustomButton Picture(string face, Action tap) => Picture(face, Touches.Async(tap));

    public Text? Label { get; }
    public Color EnableTextColor { get; set; } = Color.White;
    public Color DisableTextColor { get; set; } = Palette.Faded;

    /// <summary>What a tap on the button does while it is switched off.</summary>
    public Action? Refused { get; set; }

    public string Face { set => _face.Name = value; }

    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            SetTextColor(value ? EnableTextColor : DisableTextColor);
            // A touch that has just ended mustn't brighten it again.
            _face.StopMotions();
            _face.Color = value ? Color.White : Palette.Faded;
        }
    } = true;

    /// <summary>Tints every picture and text on the button.</summary>
    public void SetTextColor(Color color)
    {
        foreach (var child in Children.Where(child => child != _face)) Tint(child, color);
    }

    protected override void Entered()
    {
        if (Size == default) Size = _face.Size;
    }

    private static void Tint(Node node, Color color)
    {
        if (!node.Visible) return;
        node.Color = color;
        foreach (var child in node.Children) Tint(child, color);
    }

    private Task Tap()
    {
        if (IsEnable) return _tap();
        Refused?.Invoke();
        return Task.CompletedTask;
    }

    private void Press(bool down)
    {
        if (down && !IsEnable) return;
        _ = Squeeze(down);
        Shade(down ? new(200, 190, 180) : Color.White);
    }

    private async Task Squeeze(bool down)
    {
        var rest = _rest ??= Scale;
        var scale = rest * (down ? 0.94f : 1);
        await this.ScaleTo(scale.X, scale.Y, down ? 0.05 : 0.15, Eases.OutBack);
        if (Scale == rest) _rest = null;
    }

    private void Shade(Color color)
    {
        if (IsEnable) _ = _face.TintTo(color, 0.1);
    }
}
