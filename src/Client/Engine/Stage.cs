using Microsoft.Xna.Framework.Graphics;

namespace Engine;

/// <summary>
/// Holds the scenes of one game, the lowest first, and moves them in every frame.
/// It needs no window: tests touch it and look at its nodes.
/// </summary>
public sealed class Stage
{
    /// <summary>Nobody has read a question sooner.</summary>
    private static readonly TimeSpan DoubleClick = TimeSpan.FromSeconds(0.5);

    private readonly List<Scene> _scenes = [];
    /// <summary>Since when the player is being asked whether he wants to leave.</summary>
    private TimeSpan? _asked;

    public Stage(Session session, Fonts fonts, Pictures pictures, ISound sound)
    {
        (Session, Fonts, Pictures, Sound) = (session, fonts, pictures, sound);
        Textures = new(pictures, session.Log);
        Motions = new(this);
        Input = new(this);
        pictures.Arrived += Redraw;
    }

    public Session Session { get; }
    public MainLoop Loop => Session.Loop;
    public Fonts Fonts { get; }
    /// <summary>The pictures that come with the program.</summary>
    public Pictures Pictures { get; }
    /// <summary>The pictures that the server has delivered.</summary>
    public TextureLoader Textures { get; }
    public ISound Sound { get; }
    public Input Input { get; }
    /// <summary>The time of this frame.</summary>
    public TimeSpan Now { get; private set; }
    /// <summary>In pixels.</summary>
    public Vector2 Window { get; private set; } = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT);
    public IReadOnlyList<Scene> Scenes => _scenes;
    /// <summary>The scene that has the keys, once nothing holds them back.</summary>
    public Scene? Top => _scenes.LastOrDefault(scene => scene is { Modal: true, Visible: true });
    /// <summary>Off while the player is in another window.</summary>
    public bool IsInFront { get; internal set; } = true;

    internal event Action? Leaving;

    /// <summary>Called in the dark before a new screen: nobody sees a halt.</summary>
    internal event Action? Darkened;

    internal Motions Motions { get; }
    internal GraphicsDevice? Device { get; set; }
    internal Canvas? Canvas { get; set; }
    internal bool Changed { get; private set; } = true;

    public void Redraw() => Changed = true;

    /// <summary>Ends the game, whatever the player is at.</summary>
    public void Quit() => Leaving?.Invoke();

    /// <summary>
    /// What closing the window does: who would lose something is asked first. But the window is never hard to close:
    /// nobody is asked who couldn't answer, and closing it again is an answer, too.
    /// </summary>
    public async Task Close()
    {
        if (Loop.Now - _asked < DoubleClick) return;
        if (_asked is null && !Input.IsLocked && Top is { } top)
        {
            _asked = Loop.Now;
            try
            {
                if (!await top.MayLeave()) return;
            }
            catch (Exception error)
            {
                // The screen has gone, and with it what the player was asked about.
                Session.Log.Error("Closing", error);
            }
            finally
            {
                _asked = null;
            }
        }
        Quit();
    }

    internal void Darken() => Darkened?.Invoke();

    public void Resize(float width, float height)
    {
        if (width <= 0 || height <= 0 || Window == new Vector2(width, height)) return;
        Window = new(width, height);
        Redraw();
    }

    /// <summary>Puts a scene on top, or below those with a greater layer.</summary>
    public void Add(Scene scene)
    {
        var at = _scenes.Count;
        while (at > 0 && _scenes[at - 1].Layer > scene.Layer) at--;
        _scenes.Insert(at, scene);
        scene.Begin(this);
    }

    public void Remove(Scene scene)
    {
        if (_scenes.Remove(scene)) scene.End();
    }

    /// <summary>Moves everything, frame by frame, until cancelled.</summary>
    public async Task Run(CancellationToken stop = default)
    {
        while (!stop.IsCancellationRequested)
        {
            Now = Loop.Now;
            await Run(Touches.Async(Input.Advance));
            Motions.Advance();
            await Loop.NextFrame();
        }
    }

    /// <summary>Runs something that nobody awaits: it ends silently with its scene, and a failure goes to the log.</summary>
    public async Task Run(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception e)
        {
            Session.Log.Error("Screen", e);
        }
    }

    /// <summary>One turn of the main loop. What fails there at once, such as the handler of a key, goes to the log, and the game goes on.</summary>
    internal void Frame() => _ = Run(Touches.Async(Loop.Frame));

    internal void Draw(Canvas canvas)
    {
        Changed = false;
        canvas.Begin(Window);
        canvas.Fill(new(default, Window), Color.Black);
        foreach (var scene in _scenes) scene.Render(canvas);
        canvas.End();
    }

    internal void Left(Node node)
    {
        Motions.End(node);
        Input.Left(node);
    }
}
