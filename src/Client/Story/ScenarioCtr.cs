namespace Story;

/// <summary>Stories are told in this overlay. Who wants one told asks <see cref="StoryTelling"/>.</summary>
[Scene(SceneName.ADVENTURE)]
public sealed class ScenarioCtr : Scene, IKeyTaker, IHintGiver
{
    private const double BackTime = 0.5;
    private static readonly Hint Log = new("記録", Key.X);
    private static readonly Hint[] Reading = [new("先へ", Key.A), Log, new("早送り", Key.Y)], Choosing = [Hint.ChooseDown, Hint.Ok, Log];

    private readonly StoryStage _stage = new();
    internal MessageWindow Window { get; } = new();
    private readonly ChoiceList _choices = new();
    private StoryPlayer _player = null!;
    private CustomButton _skip = null!;

    public ScenarioCtr() => Layer = 10;

    /// <summary>With keys the question is read first.</summary>
    private bool IsChoosing => _choices.Count > 0 && !_player.IsReading;

    IReadOnlyList<Hint> IHintGiver.Hints => IsChoosing ? Choosing : Reading;

    public override Task Load()
    {
        _player = new(Session, Sound, _stage, Window, _choices);
        Add(new Box(Width, Height, Palette.Ink));
        Add(_stage);
        Add(Window).At(8, 838);
        Add(_choices);
        Sign(new CustomButton("記録", ShowLog, width: 220, height: 76), "story_log", 56, 128).At(12, 1184);
        _skip = Sign(new CustomButton("早送り", Skip, width: 220, height: 76), "story_skip", 170, 88).At(488, 1184);
        this.OnTap(_player.Tap);
        Touch!.Press = down => _player.IsTouched = down;
        Scenes.Changing += BreakOff;
        return Task.CompletedTask;
    }

    protected override void Left() => Scenes.Changing -= BreakOff;

    /// <summary>The screen below is being left: nobody waits for the end any more.</summary>
    private void BreakOff(string from, string to) => _ = Scenes.SceneRemove(Name, fadeOut: false);

    /// <summary>Tells a delivered story to its end. One that can't be read is over at once.</summary>
    public Task StartScenario(string fileName) => Tell(() => StoryBook.Load(Session, fileName));

    /// <summary>Tells a story that came as text.</summary>
    public Task StartScript(string script) => Tell(() => StoryBook.Open(Session, script));

    public bool TakeKey(Key key)
    {
        if (key == Key.X) _ = Stage!.Run(ShowLog);
        else if (key == Key.Y) Skip();
        // A cursor only chooses; nobody needs one to read on.
        else if (IsChoosing) return false;
        else if (key.IsOk) _player.Tap();
        return true;
    }

    internal async Task Tell(Func<Task<StoryBook>> open)
    {
        Hush();
        try
        {
            await _player.Tell(await open(), Lifetime);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Session.Log.Error("Story", error);
        }
        Hush();
    }

    private void Hush()
    {
        _ = Sound.StopBGM();
        Sound.StopSeAll();
        Sound.StopVoice();
    }

    private CustomButton Sign(CustomButton button, string sign, float signX, float textX)
    {
        button.Add(new Sprite(sign)).Centre(signX, 37);
        button.Label!.Centre(textX, 36);
        return Add(button);
    }

    private void Skip()
    {
        _player.ToggleSkip();
        _skip.Face = _player.IsSkip ? "button_red" : "button";
    }

    private async Task ShowLog()
    {
        Sound.PlaySE(Config.SE.OK);
        _player.IsLog = true;
        await new StoryLog(_player.Said).Show(this);
        _player.IsLog = false;
        _player.Wait(BackTime);
    }
}
