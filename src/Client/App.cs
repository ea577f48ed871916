using System.Reflection;
using Overlays;
using Service;

/// <summary>One game in one window: everything that lives as long as it does.</summary>
public sealed class App : IDisposable
{
    /// <summary>No two go the same way.</summary>
    private const int TrialBattles = 2;

    private readonly CancellationTokenSource _stop = new();
    private readonly Fonts _fonts = new();

    /// <param name="isPad">Played with a game pad or keys, on wide screens.</param>
    /// <param name="size">The window's, where it isn't that of the screens.</param>
    public App(Session session, bool isPad = false, Vector2? size = null, params IEnumerable<Assembly> moreScenes)
    {
        Session = session;
        session.Platform.AtTheTill = AtTheTill;
        session.Log.Written += line => Console.Error.WriteLine($"{session.Loop.Now.TotalSeconds:0.00} {line}");
        _ = Task.Run(() => _fonts.Load(Face.Text));
        var builtIn = Path.Combine(AppContext.BaseDirectory, "Images");
        var pictures = new Pictures(session.Loop, builtIn);
        pictures.Open();
        foreach (var sounds in new[] { "music", "clicks" }) session.CueSheets.AddBuiltIn(Path.Combine(builtIn, sounds));
        Stage = new Stage(session, _fonts, pictures, new SoundManager(session, new Speakers()));
        Stage.Textures.Bundles = session.Bundles;
        session.Archives.Cleared += Stage.Textures.Clear;
        Scenes = new SceneManager(Stage, isPad, moreScenes.Prepend(typeof(App).Assembly).SelectMany(assembly => assembly.GetTypes()));
        if (isPad) Scenes.Opening += Sides.Flank;
        Window = new GameWindow(Stage, "五陣采配 蒼雷丸争覇", size ?? (isPad ? Scene.Wide : Scene.Upright));
    }

    public Session Session { get; }
    public Stage Stage { get; }
    public SceneManager Scenes { get; }
    public GameWindow Window { get; }

    /// <summary>Runs the game and returns when its window is closed.</summary>
    public void Run(Func<Task> start)
    {
        Session.Loop.Post(_ => _ = Stage.Run(_stop.Token), null);
        Session.Loop.Post(_ => _ = Stage.Run(start), null);
        Session.Loop.Post(_ => _ = Stage.Run(() => OnlineSign.Run(Session, _stop.Token)), null);
        Session.Loop.Post(_ => _ = Stage.Run(() => Waiting.Run(Scenes, Stage, _stop.Token)), null);
        Session.Loop.Post(_ => _ = Stage.Run(Rehearse), null);
        Window.Run();
    }

    /// <summary>Not before the title is there.</summary>
    private async Task Rehearse()
    {
        await Session.Loop.Delay(3, _stop.Token);
        await Stage.Canvas!.Rehearse();
        new Thread(RehearseBattle) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    private void RehearseBattle()
    {
        try
        {
            for (var i = 0; i < TrialBattles; i++) Rehearsal.TrialBattle.Play();
        }
        catch (Exception e)
        {
            // Then the first battle stumbles now and then.
            Session.Loop.Post(_ => Session.Log.Error("Rehearsal", e), null);
        }
    }

    /// <summary>The stand-in store asks like any other, though it takes no money.</summary>
    private async Task<StoreAnswer> AtTheTill(string product)
    {
        var screen = Stage.Scenes.First(scene => scene.Name == Scenes.CurrentSceneName);
        var koban = int.Parse(product[(product.LastIndexOf('.') + 1)..]);
        return await screen.Ask($"小判 {Commons.ToCommaNumber(koban)} 枚を買いますか？\n\nここはお試しの店です。\nお金はかかりません。") ? StoreAnswer.Pay : StoreAnswer.Cancel;
    }

    public void Dispose()
    {
        _stop.Cancel();
        Window.Dispose();
        _fonts.Dispose();
    }
}
