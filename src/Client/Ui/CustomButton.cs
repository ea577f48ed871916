namespace Ui;

/// <summary>A button with a text or any other nodes on it. Switched off, it greys what it carries.</summary>
public class CustomButton : Node
{
    private readonly Sprite _face;

    public CustomButton(string text, Action tap, string face = "button", float width = 280, float height = 88)
        : this(face, width, height) => Caption(text, height).OnTap(tap);

    public CustomButton(string text, Func<Task> tap, string face = "button", float width = 280, float height = 88)
        : this(face, width, height) => Caption(text, height).OnTap(tap);

    /// <summary>A button without a text, of the picture's own size when none is given.</summary>
    public CustomButton(string face, float width = 0, float height = 0)
    {
        _face = Add(width > 0 ? new Sprite(face, width, height) : new Sprite(face));
        Size = new(width, height);
        Touch = new()
        {
            Press = down =>
            {
                _ = _face.TintTo(down ? new Color(200, 190, 180) : Color.White, 0.1);
                _ = this.ScaleTo(down ? 0.95f : 1, 0.1);
            },
            Hover = over => _ = _face.TintTo(over ? new Color(255, 244, 220) : Color.White, 0.15),
        };
    }

    public Text? Label { get; private set; }
    public Color EnableTextColor { get; set; } = Color.White;
    public Color DisableTextColor { get; set; } = Palette.Faded;

    /// <summary>Off, the button takes no touch.</summary>
    public bool IsEnable
    {
        get;
        set
        {
            field = value;
            SetTextColor(value ? EnableTextColor : DisableTextColor);
            _face.Color = value ? Color.White : Palette.Faded;
        }
    } = true;

    /// <summary>The sound of a tap, or nothing when the handler makes its own.</summary>
    public string? Sound { get; set; }

    public string Face
    {
        set => _face.Name = value;
    }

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

    private CustomButton Caption(string text, float height)
    {
        Label = Add(new Text(text, height * 0.36f, EnableTextColor) { Fit = Width - 32, StrokeWidth = 1.5f }).Centre(Width / 2, height / 2);
        return this;
    }
}
