namespace Ui;

/// <summary>A window with a text in the middle of the scene, and what the player can answer below it.</summary>
public abstract class Dialog<T> : Popup<T>
{
    private const float Edge = 44;

    private readonly Sprite _window = new("panel", 600, 0);
    private readonly Text _text;

    protected Dialog(string text) =>
        _text = _window.Add(new Text(text, 30, Palette.Ink) { Wrap = _window.Width - 2 * Edge, Align = 0.5f });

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
        var room = Math.Max(_text.Height, 96);
        _text.Centre(_window.Width / 2, Edge + room / 2);
        var top = Edge + room + (Footer > 0 ? 24 : 0);
        _window.Size = new(_window.Width, top + Footer + Edge);
        Lay(_window, top);
    }
}
