namespace Ui;

/// <summary>A window with a text in the middle of the scene, and what the player can answer below it.</summary>
public abstract class Dialog<T> : Popup<T>
{
    private const float Edge = 38, LargeText = 36, SmallText = 28;

    private readonly Sprite _window = new("dialog", 624, 0);
    private readonly Text _text;

    protected Dialog(string text)
    {
        Shade = 0.72f;
        _text = _window.Add(new Text(text, LargeText, Palette.Ink) { Align = 0.5f });
    }

    /// <summary>The text may change while the dialog is shown.</summary>
    public string Text { get => _text.Value; set => _text.Value = value; }

    /// <summary>Where the lines of the text stand: 0 left, 0.5 in the middle, 1 right.</summary>
    public float TextAlign { get => _text.Align; set => _text.Align = value; }

    /// <summary>The room below the text that the dialog's buttons need.</summary>
    protected abstract float Footer { get; }

    /// <summary>Puts the buttons below the text.</summary>
    protected abstract void Lay(Sprite window, float top);

    protected override void Build()
    {
        Add(_window).Centre(Width / 2, Height / 2);
        // Lines stay as they were written, if they can.
        var width = _window.Width - 2 * Edge;
        _text.FontSize = Math.Clamp(LargeText * width / _text.Width, SmallText, LargeText);
        _text.Wrap = width;
        var room = Math.Max(_text.Height, 120);
        _text.Centre(_window.Width / 2, Edge + room / 2);
        var top = Edge + room + (Footer > 0 ? 20 : 0);
        _window.Size = new(_window.Width, top + Footer + Edge);
        Lay(_window, top);
    }
}
