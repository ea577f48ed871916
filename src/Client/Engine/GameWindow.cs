using System.Diagnostics;
using System.Runtime;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Microsoft.Xna.Framework.Input;

namespace Engine;

/// <summary>The window: one turn of the main loop and one picture a frame, input from the system to the stage.</summary>
public sealed class GameWindow : Game
{
    /// <summary>In pixels: few are higher.</summary>
    private const int TitleBar = 40;

    /// <summary>A picture in which nothing moved is drawn again only so often.</summary>
    private static readonly TimeSpan LongestStill = TimeSpan.FromSeconds(1);

    /// <summary>So long a player may think, or watch a story, before the screen may go dark.</summary>
    private static readonly TimeSpan LongestThought = TimeSpan.FromMinutes(5);

    /// <summary>The more often, the less there is to do: so short a halt fits into a frame.</summary>
    private static readonly TimeSpan TidyTime = TimeSpan.FromSeconds(10);
    /// <summary>A battle is one screen for a long time.</summary>
    private static readonly TimeSpan TidyUpTime = TimeSpan.FromMinutes(1);

    private readonly GraphicsDeviceManager _graphics;
    private readonly Stage _stage;
    private readonly Sdl _sdl;
    private readonly Pads _pads = new(Path.Combine(UserFolder.Home, "pad"), GamePad.GetState);
    private Canvas? _canvas;
    private bool _keepsPicture, _isOver;
    private long _frameStart;
    private TimeSpan _lastDrawn, _lastTidied, _lastTidiedUp;

    public GameWindow(Stage stage, string title, System.Numerics.Vector2 size)
    {
        _stage = stage;
        NativeHeap.Tighten();
        // When the long collections come is the window's choice.
        GCSettings.LatencyMode = GCLatencyMode.LowLatency;
        Sdl.Prepare();
        _graphics = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredBackBufferWidth = (int)size.X,
            PreferredBackBufferHeight = (int)size.Y,
            PreferredDepthStencilFormat = DepthFormat.None,
        };
        _graphics.PreparingDeviceSettings += (_, e) => e.GraphicsDeviceInformation.PresentationParameters.RenderTargetUsage = RenderTargetUsage.PreserveContents;
        IsFixedTimeStep = false;
        IsMouseVisible = true;
        InactiveSleepTime = TimeSpan.Zero;
        Window.Title = title;
        Window.AllowUserResizing = true;
        _stage.Leaving += () =>
        {
            _isOver = true;
            Exit();
        };
        _stage.Darkened += TidyUp;
        _sdl = new Sdl();
        Connect(_stage.Input);
    }

    /// <summary>Called when a picture is complete, before it is shown.</summary>
    public event Action? Drawn;

    /// <summary>Called after each frame: whether there was need for a new picture.</summary>
    public event Action<bool>? Framed;

    /// <summary>So long a frame takes at least, where the display sets no pace.</summary>
    public TimeSpan ShortestFrame { get; set; } = TimeSpan.FromSeconds(1 / 65.0);

    /// <summary>So many windows of the game are open already.</summary>
    public int Others { get; set; }

    public int Batches => _canvas?.Batches ?? 0;

    /// <summary>Without one the system has the window drawn where nobody sees it.</summary>
    public bool HasScreen => Sdl.Driver != "offscreen";

    /// <summary>Has the next picture drawn as a whole.</summary>
    public void Forget()
    {
        if (_canvas != null) _canvas.Changes = null;
        _stage.Redraw();
    }

    public void Resize(int width, int height)
    {
        (_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight) = (width, height);
        _graphics.ApplyChanges();
    }

    protected override void LoadContent()
    {
        // Which screen the window opens on is known only now.
        Fit(Sdl.RoomOf(Window.Handle));
        _canvas = new Canvas(GraphicsDevice, _stage.Loop);
        _keepsPicture = Sdl.HasNoCard && KeepsPicture();
        (_stage.Device, _stage.Canvas) = (GraphicsDevice, _canvas);
        _stage.Pictures.Use(GraphicsDevice);
        // Until there is something to write in, the keys are the game's and no input method's.
        Sdl.Write(null);
    }

    private void Fit(Rect room)
    {
        var window = Place(new(_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight), room, Others);
        Resize((int)window.Width, (int)window.Height);
        Window.Position = new((int)window.X, (int)window.Y);
    }

    /// <summary>
    /// Not under the panels of a desktop, nor under its own title bar. Upright windows stand side by side, three at most;
    /// where there is no room for that, the next one stands lower and leaves the others' title bars to be seen.
    /// </summary>
    internal static Rect Place(System.Numerics.Vector2 size, Rect room, int others)
    {
        var lower = others / (size.X > size.Y ? 1 : 3) * TitleBar;
        room = room with { Y = room.Y + lower, Height = room.Height - lower };
        size *= Math.Min(1, Math.Min(room.Width / size.X, (room.Height - TitleBar) / size.Y));
        var (free, aside) = (room.Width - size.X, size.X * (others % 3) switch { 1 => 1, 2 => -1, _ => 0 });
        return new(room.X + Math.Clamp(free / 2 + aside, 0, free), room.Y + (room.Height - TitleBar - size.Y) / 2, size.X, size.Y);
    }

    protected override void OnActivated(object sender, EventArgs args)
    {
        base.OnActivated(sender, args);
        _stage.IsInFront = true;
    }

    protected override void OnDeactivated(object sender, EventArgs args)
    {
        base.OnDeactivated(sender, args);
        _stage.IsInFront = false;
    }

    /// <summary>Who closes the window may be asked first; the stage then ends the game itself.</summary>
    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        args.Cancel = !_isOver;
        if (args.Cancel) _stage.Loop.Post(_ => _ = _stage.Run(_stage.Close), null);
        base.OnExiting(sender, args);
    }

    protected override void Update(GameTime gameTime)
    {
        Pace();
        _stage.Resize(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var isMatch = _stage.Session.Handover is { IsBattle: true, Battle.IsOnline: true };
        foreach (var (key, isRepeated) in _pads.Read(isMatch, _stage.Input is { HasKeys: true, IsPad: true }, IsActive, _stage.Loop.Now))
            Tell(() => _stage.Input.Press(key, isRepeated, isPad: true));
        Sdl.AllowsSaver = _stage.Loop.Now - _stage.Input.LastUse > LongestThought && !_stage.Session.Archives.IsInstalling;
        _stage.Pictures.NextFrame();
        _stage.Frame();
        var isStill = !_stage.Changed && _stage.Loop.Now - _lastDrawn <= LongestStill;
        if (isStill && _stage.Loop.Now - _lastTidiedUp > TidyUpTime) TidyUp();
        else if (_stage.Loop.Now - _lastTidied > TidyTime) Tidy(GCCollectionMode.Forced);
        if (!isStill) return;
        SuppressDraw();
        Framed?.Invoke(false);
    }

    protected override void Draw(GameTime gameTime)
    {
        _lastDrawn = _stage.Loop.Now;
        if (_keepsPicture && _canvas!.Changes?.Size != _stage.Window) _canvas.Changes = new(_stage.Window);
        _stage.Draw(_canvas!);
        Drawn?.Invoke();
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        Framed?.Invoke(true);
    }

    /// <summary>Writes the next picture on the window as PNG.</summary>
    public async Task Save(string path)
    {
        var saved = new TaskCompletionSource();
        void Save()
        {
            Drawn -= Save;
            using (var file = File.Create(path)) this.Save(file);
            saved.SetResult();
        }
        Drawn += Save;
        _stage.Redraw();
        await saved.Task;
    }

    private void Save(Stream png)
    {
        var (width, height) = (GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        var pixels = new Color[width * height];
        GraphicsDevice.GetBackBufferData(pixels);
        for (var i = 0; i < pixels.Length; i++) pixels[i].A = 255;
        using var picture = new Texture2D(GraphicsDevice, width, height);
        picture.SetData(pixels);
        picture.SaveAsPng(png, width, height);
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            _pads.Dispose();
            _sdl.Dispose();
            _canvas?.Dispose();
        }
        base.Dispose(disposing);
    }

    /// <summary>
    /// Lets unused pictures go. The collector wouldn't come by itself: it sees only the small handles of pictures that may be many megabytes.
    /// </summary>
    private void Tidy(GCCollectionMode mode)
    {
        _lastTidied = _stage.Loop.Now;
        GC.Collect(GC.MaxGeneration, mode, blocking: true, compacting: mode == GCCollectionMode.Aggressive);
    }

    /// <summary>Takes longer than a frame: for moments in which nobody sees a halt.</summary>
    private void TidyUp()
    {
        _lastTidiedUp = _stage.Loop.Now;
        Tidy(GCCollectionMode.Aggressive);
        NativeHeap.Trim();
    }

    /// <summary>
    /// Where the processor draws there is mostly no second picture to change with the one that is shown: what was drawn is still there the next time.
    /// Some shades of black show whether it is so.
    /// </summary>
    private bool KeepsPicture()
    {
        var pixel = new Color[1];
        var isKept = false;
        // The first one is lost while the window appears.
        for (byte shade = 1; shade <= 4 && (isKept || shade <= 2); shade++)
        {
            GraphicsDevice.Clear(new Color(shade, (byte)0, (byte)0));
            GraphicsDevice.Present();
            GraphicsDevice.GetBackBufferData(new Rectangle(0, 0, 1, 1), pixel, 0, 1);
            isKept = pixel[0].R == shade;
        }
        return isKept;
    }

    /// <summary>Where the display doesn't set the pace, the window does; a still picture waits here, too.</summary>
    private void Pace()
    {
        var rest = ShortestFrame - Stopwatch.GetElapsedTime(_frameStart);
        if (rest > TimeSpan.Zero) Thread.Sleep(rest);
        _frameStart = Stopwatch.GetTimestamp();
    }

    /// <summary>The system's events come between frames; the stage hears of them within the next one.</summary>
    private void Tell(Action what) => _stage.Loop.Post(_ => what(), null);

    private void Connect(Engine.Input input)
    {
        var pointer = System.Numerics.Vector2.Zero;
        _sdl.Moved += at =>
        {
            pointer = at;
            Tell(() => input.Move(at));
        };
        _sdl.Pressed += (at, down) => Tell(() =>
        {
            if (down) input.Down(at);
            else input.Up(at);
        });
        _sdl.Wheeled += turns =>
        {
            var at = pointer;
            Tell(() => input.Wheel(at, turns));
        };
        _sdl.Composed += (text, caret) => Tell(() => input.Compose(text, caret));
        _sdl.Typed += text => Tell(() => input.Type(text));
        _sdl.Exposed += _stage.Redraw;
        var held = new HashSet<Keys>();
        Window.KeyUp += (_, e) => held.Remove(e.Key);
        Window.KeyDown += (_, e) =>
        {
            var isRepeated = !held.Add(e.Key);
            // With Alt they are the desktop's: many open a full screen by Alt and Enter.
            if (held.Contains(Keys.LeftAlt) || held.Contains(Keys.RightAlt)) return;
            var isCommand = held.Contains(Keys.LeftControl) || held.Contains(Keys.LeftWindows);
            if (isCommand && e.Key == Keys.V) Tell(() => input.Type(Sdl.Clipboard));
            else if (isCommand && e.Key == Keys.A) Tell(() => input.Press(Key.SelectAll));
            else if (KeyName.Of(e.Key) is { } key) Tell(() => input.Press(key, isRepeated));
        };
        input.FocusChanged += () => Sdl.Write(input.Focus is Node field ? new Rect(default, field.Size).Transform(field.ToWindow) : null);
    }
}
