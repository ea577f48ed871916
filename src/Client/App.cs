/// <summary>One game in one window: everything that lives as long as it does.</summary>
public sealed class App : IDisposable
{
    private readonly CancellationTokenSource _stop = new();

    public App(int width = Config.SCREEN_WIDTH, int height = Config.SCREEN_HEIGHT, params IEnumerable<System.Reflection.Assembly> moreScenes)
    {
        Loop = new MainLoop(new RealClock());
        Fonts = new Fonts();
        var pictures = new Pictures(Loop, Path.Combine(AppContext.BaseDirectory, "Images"));
        pictures.Open();
        Stage = new Stage(Loop, Fonts, pictures, new Silence());
        Scenes = new SceneManager(Stage, [typeof(App).Assembly, .. moreScenes]);
        Window = new GameWindow(Stage, "五陣采配", width, height);
    }

    public MainLoop Loop { get; }
    public Fonts Fonts { get; }
    public Stage Stage { get; }
    public SceneManager Scenes { get; }
    public GameWindow Window { get; }

    /// <summary>Starts the game and returns when its window is closed.</summary>
    public void Run(Func<Task> start)
    {
        Loop.Post(_ => _ = Stage.Run(_stop.Token), null);
        Loop.Post(_ => _ = Stage.Run(start), null);
        Window.Run();
    }

    public void Dispose()
    {
        _stop.Cancel();
        Window.Dispose();
        Fonts.Dispose();
    }
}
