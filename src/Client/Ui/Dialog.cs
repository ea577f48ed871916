namespace Ui;

/// <summary>
/// A window over its scene that takes all input until it is answered: <c>await new Confirm("…").Show(this)</c>.
/// The answer comes while the dialog still fades away.
/// </summary>
public abstract class Dialog<T> : Node, IKeyTaker
{
    private const double FadeTime = 0.2;
    private const float Edge = 44;

    private readonly TaskCompletionSource<T> _answer = new();
    private readonly Sprite _window = new("panel", 600, 0);
    private readonly Text _text;
    private bool _fading;

    protected Dialog(string text)
    {
        Layer = 100;
        Modal = true;
        _text = _window.Add(new Text(text, 30, Palette.Ink) { Wrap = _window.Width - 2 * Edge, Align = 0.5f });
    }

    /// <summary>The text may change while the dialog is shown.</summary>
    public string Text { get => _text.Value; set => _text.Value = value; }

    /// <summary>Where the lines of the text stand: 0 left, 0.5 in the middle, 1 right.</summary>
    public float TextAlign { get => _text.Align; set => _text.Align = value; }

    /// <summary>Off, the dialog takes neither taps nor keys.</summary>
    public bool KeyEnable { get; set; } = true;

    protected bool IsOpen => KeyEnable && !_fading && !_answer.Task.IsCompleted;

    protected ISound Sound => Stage!.Sound;

    /// <summary>The room below the text that the dialog's buttons need.</summary>
    protected abstract float Footer { get; }

    public async Task<T> Show(Scene scene)
    {
        Size = scene.Size;
        Alpha = 0;
        scene.Add(this);
        Stage!.Input.Selected = null;
        using var gone = Lifetime.Register(() => _answer.TrySetCanceled(Lifetime));
        _fading = true;
        await this.FadeTo(1, FadeTime);
        _fading = false;
        return await _answer.Task;
    }

    /// <summary>Takes the dialog away without an answer: who awaits it is cancelled.</summary>
    public void Close()
    {
        Remove();
        _answer.TrySetCanceled();
    }

    /// <summary>Puts the buttons below the text.</summary>
    protected abstract void Lay(Sprite window, float top);

    protected void Answer(T answer, string sound)
    {
        if (!IsOpen) return;
        Sound.PlaySE(sound);
        End(answer);
    }

    /// <summary>Answers in silence, whatever the dialog is doing.</summary>
    protected void End(T answer)
    {
        if (_answer.Task.IsCompleted) return;
        _ = Stage!.Run(async () =>
        {
            await this.FadeTo(0, FadeTime);
            Remove();
        });
        _answer.TrySetResult(answer);
    }

    bool IKeyTaker.TakeKey(Key key) => !IsOpen || Press(key);

    /// <summary>True when the key was of use. Others move a cursor over the dialog's buttons and press them.</summary>
    protected abstract bool Press(Key key);

    protected override void Entered()
    {
        if (_window.Parent != null) return;
        Add(new Box(Width, Height, new Color(Palette.Ink, 150)));
        Add(_window).Centre(Width / 2, Height / 2);
        var room = Math.Max(_text.Height, 96);
        _text.Centre(_window.Width / 2, Edge + room / 2);
        var top = Edge + room + (Footer > 0 ? 24 : 0);
        _window.Size = new(_window.Width, top + Footer + Edge);
        Lay(_window, top);
    }
}
