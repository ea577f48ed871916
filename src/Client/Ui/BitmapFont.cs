namespace Ui;

/// <summary>The numbers of cards and counters. Its scale is set apart from the size at which the font is drawn.</summary>
public sealed class BitmapFont : Node, ILabel
{
    public static readonly Color COLOR_WHITE = Color.White;
    public static readonly Color COLOR_RED = new(248, 0, 0);
    public static readonly Color COLOR_GREEN = new(108, 255, 0);

    // In the pictures' pixels: their height, and how far the edges of neighbours lie over each other.
    private const float GlyphHeight = 100, Overlap = 14;

    private readonly List<Image> _glyphs = [];

    public BitmapFont(string text = "", float size = 40, float bitmapFontScale = 1)
    {
        (Size, FontSize, Value, BitmapFontScale) = (new(0, size), size, text, bitmapFontScale);
        UpdateScale();
    }

    /// <summary>Digits and the signs that go with them.</summary>
    public string Value
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Stage != null) Entered();
        }
    }

    public float FontSize { get; }

    /// <summary>The scale at which the font's glyphs have their own size.</summary>
    public float BitmapFontScale { get; }

    public float FontScale
    {
        get;
        set
        {
            field = value;
            UpdateScale();
        }
    } = 1;

    /// <summary>Green for what is above its usual value, red for what is below.</summary>
    public static Color ColorOf(int value, int usual) => value > usual ? COLOR_GREEN : value < usual ? COLOR_RED : COLOR_WHITE;

    /// <summary>Shows a number in the colour that compares it with its usual value.</summary>
    public void Show(int value, int usual) => (Value, Color) = (value.ToString(), ColorOf(value, usual));

    public void UpdateScale() => Scale = new(FontScale <= 0 || BitmapFontScale <= 0 ? 0 : FontScale / BitmapFontScale);

    protected override void Entered()
    {
        _glyphs.Clear();
        _glyphs.AddRange(Value.Select(sign => Stage!.Pictures[$"number_{sign}"]));
        foreach (var glyph in _glyphs) glyph.Want();
        Size = new((_glyphs.Sum(glyph => glyph.Size.X - Overlap) + (_glyphs.Count > 0 ? Overlap : 0)) * FontSize / GlyphHeight, FontSize);
        Redraw();
    }

    protected override void Draw(Canvas canvas)
    {
        var (x, scale) = (0f, FontSize / GlyphHeight);
        foreach (var glyph in _glyphs)
        {
            canvas.Draw(glyph, new(x, 0, glyph.Size.X * scale, FontSize), Color);
            x += (glyph.Size.X - Overlap) * scale;
        }
    }
}
