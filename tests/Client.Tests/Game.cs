namespace Client.Tests;

/// <summary>A whole client without a window: its clock jumps, its player is the test.</summary>
internal sealed class Game : IDisposable
{
    private readonly string _home = Directory.CreateTempSubdirectory("gojin").FullName;
    private readonly Session _session;
    private readonly Fonts _fonts = new();

    /// <param name="scenes">Those of the test itself.</param>
    public Game(params Type[] scenes)
    {
        _session = new(new MainLoop(new JumpClock()), new Settings(), _home);
        Stage = new(_session, _fonts, new Pictures(Loop, ""), Sound);
        Scenes = new(Stage, isPad: false, [.. typeof(App).Assembly.GetTypes(), typeof(First), typeof(Second), typeof(Broken), typeof(Closed), .. scenes]);
    }

    public MainLoop Loop => _session.Loop;
    public Stage Stage { get; }
    public SceneManager Scenes { get; }
    public Ears Sound { get; } = new();
    public Input Input => Stage.Input;
    public IEnumerable<string> Shown => Stage.Scenes.Select(scene => scene.Name);

    public void Play(Func<Task> test) => Loop.Run(async () =>
    {
        using var stop = new CancellationTokenSource();
        var moving = Stage.Run(stop.Token);
        await test();
        stop.Cancel();
        await moving;
    });

    /// <summary>Opens a bare screen for a test to fill.</summary>
    public async Task<Scene> Open(string name = "First")
    {
        Scenes.ChangeScene(name);
        await Settled();
        return Stage.Scenes.Last(scene => scene.Name == name);
    }

    public async Task Settled()
    {
        while (Scenes.IsChangeScene) await Loop.NextFrame();
    }

    public async Task Tap(float x, float y)
    {
        Input.Down(new(x, y));
        await Loop.Delay(0.05);
        Input.Up(new(x, y));
        await Loop.NextFrame();
    }

    public async Task Drag(Vector2 from, Vector2 to)
    {
        Input.Down(from);
        for (var i = 1; i <= 10; i++)
        {
            await Loop.NextFrame();
            Input.Move(Vector2.Lerp(from, to, i / 10f));
        }
        Input.Up(to);
    }

    public void Dispose()
    {
        _session.Dispose();
        _fonts.Dispose();
        Directory.Delete(_home, true);
    }

    /// <summary>Hears what would have been played.</summary>
    internal sealed class Ears : Rehearsal.Silence
    {
        public List<string> Heard { get; } = [];
        /// <summary>The piece that was begun last.</summary>
        public string Music { get; private set; } = "";

        public override void PlaySE(string cue, string sheet = "SE", bool loop = false) => Heard.Add(cue);

        public override Task PlayBGM(string cue, bool loop = true, bool goOn = false)
        {
            Music = cue;
            return Task.CompletedTask;
        }
    }
}

[Scene("First")]
internal sealed class First : Scene;

[Scene("Second")]
internal sealed class Second : Scene;

[Scene("Broken")]
internal sealed class Broken : Scene
{
    public override Task Load() => throw new InvalidDataException("The screen has nothing to show.");
}

[Scene("Closed")]
internal sealed class Closed : Scene
{
    public override Task Load() => throw new SceneFailure("Nobody is in.", "Second");
}
