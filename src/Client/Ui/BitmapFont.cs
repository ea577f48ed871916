namespace Ui;

/// <summary>The numbers of cards and counters. Its scale is set apart from the size at which the font is drawn.</summary>
public sealed class BitmapFont : Text
{
    public static readonly Color COLOR_WHITE = Color.White;
    public static readonly Color COLOR_RED = new(248, 0, 0);
    public static readonly Color COLOR_GREEN = new(108, 255, 0);

    public BitmapFont(string text = "", float size = 40, float bitmapFontScale = 1) : base(text, size, COLOR_WHITE)
    {
        StrokeWidth = size / 14;
        BitmapFontScale = bitmapFontScale;
        UpdateScale();
    }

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

    public void UpdateScale() => Scale = new(FontScale <= 0 || BitmapFontScale <= 0 ? 0 : FontScale / BitmapFontScale);
}
