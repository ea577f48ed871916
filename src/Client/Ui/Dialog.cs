namespace Ui;

/// <summary>A window with a text in the middle of the scene, and what the player can answer below it.</summary>
public abstract class Dialog<T> : Popup<T>
{
    private const float SmallText = 28;

    private readonly Sprite _window = new("dialog", 624, 0);
    private readonly Text _text;

    protected Dialog(string text)
    {
        Shade = 0.72f;
        _text = _window.Add(new Text(text, SmallText, Palette.Ink) { Align = 0.5f });
    }

    /// <summary>The room below the text that the dialog's buttons need.</summary>
    protected abstract float Footer { get; }

    /// <summary>Puts the buttons below the text.</summary>
    protected abstract void Lay(Sprite window, float top);

    protected override void Build()
    {
        // A wide scene's dialogs are read from further away, and lie always in the same place.
        var isWide = Scene!.IsWide;
        var (edge, largeText, least) = isWide ? (60, 42, 440) : (38f, 36f, 0f);
        if (isWide) _window.Size = new(860, 0);
        Add(_window).Centre(Width / 2, Height / 2);
        // Lines stay as they were written, if they can.
        var width = _window.Width - 2 * edge;
        _text.FontSize = largeText;
        while (_text.Width > width && _text.FontSize > SmallText) _text.FontSize--;
        _text.Wrap = width;
        var footer = Footer > 0 ? Footer + 20 : 0;
        var room = Math.Max(Math.Max(_text.Height, 120), least - 2 * edge - footer);
        _text.Centre(_window.Width / 2, edge + room / 2);
        _window.Size = new(_window.Width, edge + room + footer + edge);
        if (isWide) _window.Position = new(Width / 2, Math.Max(_window.Height / 2 + 20, Height / 2 - 140));
        Lay(_window, edge + room + footer - Footer);
    }
}
