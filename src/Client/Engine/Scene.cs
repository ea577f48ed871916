namespace Engine;

/// <summary>
/// Names a scene: <see cref="SceneManager.ChangeScene"/> finds it by this. A name may have two scenes, an upright one
/// and a wide one for the game pad.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SceneAttribute(string name) : Attribute
{
    public string Name => name;
    /// <summary>The wide scene of this name.</summary>
    public bool IsPad { get; init; }
}

/// <summary>
/// A screen or an overlay. It builds its nodes in <see cref="Load"/>, while the screen is still dark;
/// whatever it started ends with it.
/// </summary>
public abstract class Scene : Node
{
    public static readonly Vector2 Upright = new(Config.SCREEN_WIDTH, Config.SCREEN_HEIGHT), Wide = new(1920, 1080);

    private readonly CancellationTokenSource _life = new();

    /// <param name="size"><see cref="Upright"/>, if nothing else is said.</param>
    protected Scene(Vector2? size = null)
    {
        Size = size ?? Upright;
        Clip = true;
        Modal = true;
        Lifetime = _life.Token;
    }

    public string Name { get; internal set; } = "";
    /// <summary>Off for a scene that is as dark as the fade itself.</summary>
    public bool Fades { get; protected init; } = true;
    /// <summary>
    /// Covers the whole window, whatever its shape, where other scenes have bars: at least 720 × 1280 units, or 1920 × 1080
    /// in a wide window. It places by <see cref="Node.Width"/>, <see cref="Node.Height"/> and <see cref="IsWide"/>.
    /// </summary>
    public bool FillsWindow { get; protected init; }
    public bool IsWide => Width > Height;
    /// <summary>Gets input even while a scene change has taken it from all others.</summary>
    public bool Urgent { get; protected init; }

    protected Session Session => Stage!.Session;
    protected ISound Sound => Stage!.Sound;
    protected SceneManager Scenes { get; private set; } = null!;

    /// <summary>Builds the scene and awaits whatever it must not be seen without.</summary>
    public virtual Task Load() => Task.CompletedTask;

    /// <summary>Called once the scene is to be seen.</summary>
    public virtual void Shown() { }

    /// <summary>Who is called away from here, or closes the window, is asked first if that costs him something.</summary>
    public virtual Task<bool> MayLeave() => Task.FromResult(true);

    /// <summary>Starts something that goes on beside the scene and ends with it.</summary>
    protected void Start(Func<Task> work) => _ = Stage!.Run(work);

    internal void Join(SceneManager scenes) => Scenes = scenes;

    /// <summary>Takes the window's present shape.</summary>
    protected void Fit()
    {
        if (!FillsWindow) return;
        var window = Stage!.Window;
        var least = window.X > window.Y ? Wide : Upright;
        Size = window / Math.Min(window.X / least.X, window.Y / least.Y);
    }

    internal void Begin(Stage stage)
    {
        Enter(stage, Lifetime);
        Fit();
    }

    internal void End()
    {
        _life.Cancel();
        Leave();
    }

    /// <summary>The scene as large as the window allows, with bars where the shapes differ.</summary>
    internal override Matrix3x2 Matrix
    {
        get
        {
            if (Stage is not { Window: var window }) return base.Matrix;
            var scale = Math.Min(window.X / Width, window.Y / Height);
            var corner = (window - Size * scale) / 2;
            return base.Matrix * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(MathF.Round(corner.X), MathF.Round(corner.Y));
        }
    }

    internal Vector2 FromWindow(Vector2 pixel) =>
        Matrix3x2.Invert(Matrix, out var back) ? Vector2.Transform(pixel, back) : pixel;
}

/// <summary>A scene can't open, and tells why and which screen follows instead.</summary>
public sealed class SceneFailure(string message, string next, Exception? cause = null) : Exception(message, cause)
{
    public string Next => next;
}
