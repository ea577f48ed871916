using Model;

namespace Story;

/// <summary>
/// Tells a story row by row. Rows run until one of them wants time: for a message to be read, for something to be seen, for a choice.
/// </summary>
public sealed class StoryPlayer(Session session, ISound sound, StoryStage stage, MessageWindow window, ChoiceList choices)
{
    private readonly List<Task> _pending = [];
    private List<ScenarioScript> _rows = [];
    private int _next;
    private bool _touchEndsWait;
    private double _wait;

    public StoryBook Book { get; private set; } = null!;
    /// <summary>What the rows of a story may call.</summary>
    public CallTable Calls { get; } = new();

    public StoryStage Stage => stage;
    public MessageWindow Window => window;
    public ISound Sound => sound;

    /// <summary>What has been said so far.</summary>
    public List<(string Speaker, string Text)> Said { get; } = [];

    /// <summary>A message is before the reader.</summary>
    public bool IsReading { get; private set; }

    /// <summary>The story runs by itself and without its effects until there is something to choose.</summary>
    public bool IsSkip { get; set; }

    /// <summary>While the reader looks at what has been said, the story waits.</summary>
    public bool IsLog { get; set; }

    /// <summary>A finger rests on the picture.</summary>
    public bool IsTouched { get; set; }

    /// <summary>Ends with the story. One that loses its way ends, too.</summary>
    public async Task Tell(StoryBook book, CancellationToken stop)
    {
        Book = book;
        Enter(book.First);
        var commands = new StoryCommands(this);
        while (RunRows(commands)) await Pause(stop);
    }

    /// <summary>The reader wants to go on.</summary>
    public void Tap()
    {
        if (!IsReading || _wait > 0 || IsLog || IsSkip) return;
        sound.PlaySE(Config.SE.PAGE);
        if (!window.Message.IsComplete) window.Message.Tap();
        else IsReading = false;
    }

    public void ToggleSkip()
    {
        sound.PlaySE(Config.SE.OK);
        IsSkip = !IsSkip;
    }

    /// <summary>What is still to come before the story may go on.</summary>
    public void Await(Task coming) => _pending.Add(coming);

    public void Wait(double seconds, bool touchEnds = false) => (_wait, _touchEndsWait) = (seconds, touchEnds);

    public void Say(string speaker, string text, string voice)
    {
        IsReading = true;
        sound.StopVoice();
        window.Show(speaker.Replace(" ", ""), new Message(text));
        Said.Add((window.Speaker, window.Message.Text));
        if (voice == "") return;
        _ = sound.PlayVoice(voice);
        stage.Light(window.Speaker);
    }

    /// <summary>It may be taken as soon as it is seen, though the question is still being said.</summary>
    public void Offer(string text, string scene) => choices.Add(text, () =>
    {
        (IsReading, _wait) = (false, 0);
        Go(scene);
    });

    /// <summary>Goes on with another scene, if there is one of this name.</summary>
    public void Go(string name)
    {
        if (Book.Scenes.TryGetValue(name, out var scene)) Enter(scene);
        else session.Log.Write($"存在しないシーンです\n{name}");
    }

    private void Enter(ScenarioScene scene) => (_rows, _next) = (scene.script, 0);

    /// <summary>False when the story is over. At the end of its scene it waits for a choice.</summary>
    private bool RunRows(StoryCommands commands)
    {
        while (_next < _rows.Count && _rows[_next].Function != "END")
        {
            var row = _rows[_next++];
            if (row.Function == "") return true;
            if (row.Function == "EXIT") return false;
            if (commands.Run(row, session.Log)) return true;
        }
        if (choices.Count > 0) return true;
        session.Log.Write("Story: nothing leads on from here");
        return false;
    }

    /// <summary>The time that a row has asked for, then the reader's, then that of the pictures.</summary>
    private async Task Pause(CancellationToken stop)
    {
        var last = session.Loop.Now;
        do
        {
            await session.Loop.NextFrame();
            stop.ThrowIfCancellationRequested();
            var passed = (session.Loop.Now - last).TotalSeconds;
            last = session.Loop.Now;
            if (IsReading) window.Message.Advance(passed);
            if (!IsLog) _wait = IsSkip || _touchEndsWait && IsTouched ? 0 : Math.Max(0, _wait - passed);
            if (IsSkip && IsReading) Hurry();
            _pending.RemoveAll(coming => coming.IsCompleted);
        }
        while (IsLog || _wait > 0 || IsReading || _pending.Count > 0);
        sound.StopVoice();
        window.Close();
    }

    private void Hurry()
    {
        if (window.Message.IsComplete) IsReading = false;
        else window.Message.Tap();
    }
}
