namespace Ui;

/// <summary>
/// Lies over its scene and takes all input until it is answered: <c>await new Confirm("…").Show(this)</c>.
/// The answer comes while it still fades away. One that only closes answers with anything.
/// </summary>
public abstract class Popup<T> : Node, IKeyTaker, IHintGiver
{
    private const double FadeTime = 0.2;

    private readonly TaskCompletionSource<T> _answer = new();
    private Node? _selected;
    private IDisposable? _guiding;
    private IReadOnlyList<Hint> _hints = [];
    private bool _fading;

    protected Popup() => (Layer, Modal) = (100, true);

    /// <summary>Off, it takes neither taps nor keys.</summary>
    public bool KeyEnable { get; set; } = true;

    /// <summary>How dark the scene behind it becomes.</summary>
    protected float Shade { get; init; } = 0.6f;

    /// <summary>What keys do while it lies over a screen.</summary>
    protected virtual IReadOnlyList<Hint> Hints => [Hint.Choose, Hint.Ok, Hint.Back];

    IReadOnlyList<Hint> IHintGiver.Hints => _hints;

    /// <summary>Whether what the scene speaks of stays bright.</summary>
    protected virtual bool IsAboutScene => false;

    /// <summary>What the key cursor stands on at first, where there is one.</summary>
    protected virtual Node? First => null;

    /// <summary>The button at the upper left.</summary>
    protected Node? FirstButton => Reach.Nearest(this, default);

    protected bool IsOpen => KeyEnable && !_fading && !_answer.Task.IsCompleted;

    protected ISound Sound => Stage!.Sound;

    public async Task<T> Show(Scene scene)
    {
        Size = scene.Size;
        Alpha = 0;
        var lit = IsAboutScene && scene is ISpotlight spotlight ? spotlight.Lit.Select(node => node.Area) : [];
        Add(new Veil(Size, new(Palette.Ink, Shade), lit));
        scene.Add(this);
        ShowHints();
        Build();
        // The key cursor belongs to what lies on top, and returns to where it was.
        _selected = Stage!.Input.Selected;
        Stage.Input.Selected = Stage.Input.HasKeys ? First : null;
        using var gone = Lifetime.Register(() => _answer.TrySetCanceled(Lifetime));
        _fading = true;
        await this.FadeTo(1, FadeTime);
        _fading = false;
        return await _answer.Task;
    }

    /// <summary>Takes it away without an answer: who awaits that is cancelled.</summary>
    public void Withdraw()
    {
        GiveBack();
        Remove();
        _answer.TrySetCanceled();
    }

    /// <summary>Puts together what is to be seen. It is on stage and as large as its scene.</summary>
    protected abstract void Build();

    /// <summary>Tells the keys anew when they do something else from now on.</summary>
    protected void ShowHints()
    {
        _guiding?.Dispose();
        _hints = Hints;
        if (Scene!.IsWide) _guiding = Guide.Of(Scene).Over(this, _hints);
    }

    /// <summary>Vermilion means "act here": the first of these buttons has it, or the one that the keys would press.</summary>
    protected void Redden(params IReadOnlyList<CustomButton> buttons)
    {
        CustomButton? red = null;
        this.EachFrame(buttons, _ =>
        {
            if (_answer.Task.IsCompleted) return false;
            var chosen = buttons.FirstOrDefault(button => button == Stage!.Input.Selected) ?? buttons[0];
            if (chosen == red) return true;
            foreach (var button in buttons) button.Face = button == chosen ? "button_red" : "button";
            red = chosen;
            return true;
        });
    }

    /// <summary>The player's answer. Before it is open and after the first one there is none.</summary>
    protected void Answer(T answer, string sound)
    {
        if (!IsOpen) return;
        Sound.PlaySE(sound);
        End(answer);
    }

    /// <summary>Answers in silence, whatever it is doing.</summary>
    protected void End(T answer)
    {
        if (_answer.Task.IsCompleted) return;
        GiveBack();
        _ = Stage!.Run(async () =>
        {
            await this.FadeTo(0, FadeTime);
            Remove();
        });
        _answer.TrySetResult(answer);
    }

    /// <summary>The scene has the keys again.</summary>
    private void GiveBack()
    {
        if (!_answer.Task.IsCompleted) Stage?.Input.Selected = Stage.Input.HasKeys ? _selected : null;
        _guiding?.Dispose();
    }

    bool IKeyTaker.TakeKey(Key key) => !IsOpen || Press(key);

    /// <summary>True when the key was of use. Others move a cursor over the buttons and press them.</summary>
    protected abstract bool Press(Key key);
}
