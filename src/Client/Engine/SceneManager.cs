using System.Reflection;

namespace Engine;

/// <summary>
/// Owns the flow of the screens: one is current, overlays lie above it. Changes run one after the other;
/// of those asked for during a change only the newest follows.
/// </summary>
public sealed class SceneManager
{
    private const double FadeTime = 0.5;
    /// <summary>So long a new scene stays dark for its pictures' sake.</summary>
    private const double PictureTime = 1;

    private readonly Dictionary<string, Type> _known = [];
    private readonly Stage _stage;
    private Request? _next;
    private Task _loadingStep = Task.CompletedTask;

    /// <param name="isPad">The game is played with a pad: where a name has a wide scene, that one opens.</param>
    public SceneManager(Stage stage, bool isPad, params IEnumerable<Type> types)
    {
        _stage = stage;
        var scenes = types
            .Select(type => (Type: type, Scene: type.GetCustomAttribute<SceneAttribute>()!))
            .Where(known => known.Scene != null);
        foreach (var same in scenes.GroupBy(known => (known.Scene.Name, known.Scene.IsPad)))
        {
            if (same.Count() > 1) throw new InvalidOperationException($"{string.Join(" and ", same.Select(known => known.Type.FullName))} are both called {same.Key.Name}.");
            if (!same.Key.IsPad) _known.TryAdd(same.Key.Name, same.Single().Type);
            else if (isPad) _known[same.Key.Name] = same.Single().Type;
        }
    }

    public string CurrentSceneName { get; private set; } = "";
    public bool IsChangeScene { get; private set; }
    public bool IsLoading { get; private set; }
    public bool IsError { get; private set; }
    public IEnumerable<string> Known => _known.Keys;

    /// <summary>Called with the old and the new screen's names when a change begins.</summary>
    public event Action<string, string>? Changing;

    /// <summary>Called with a scene that is ready to be seen.</summary>
    public event Action<Scene>? Opening;

    public bool ContainsScene(string name) => Find(name) != null;

    /// <summary>
    /// Starts a change of the screen and returns at once. With <paramref name="showLoading"/> the loading overlay covers
    /// the new screen until that calls <see cref="CloseLoading"/>.
    /// </summary>
    public void ChangeScene(string sceneName, bool showLoading = false, double delayTime = 0)
    {
        _next = new(sceneName, showLoading, delayTime);
        if (!IsChangeScene) _ = _stage.Run(ChangeScenes);
    }

    /// <summary>Puts an overlay over the screen. Ends when it is to be seen.</summary>
    public async Task<Scene> SceneAdd(string sceneName, bool fadeIn = true)
    {
        if (!_known.TryGetValue(sceneName, out var type)) throw new InvalidOperationException($"There is no scene {sceneName}.");
        var scene = (Scene)Activator.CreateInstance(type)!;
        scene.Name = sceneName;
        scene.Visible = false;
        scene.Join(this);
        _stage.Add(scene);
        try
        {
            using var hurry = _stage.Pictures.Hurry();
            await scene.Load();
            Opening?.Invoke(scene);
            await Task.WhenAny(_stage.Pictures.Settled(), _stage.Loop.Delay(PictureTime));
            if (scene.Layer == 0) _stage.Darken();
        }
        catch
        {
            _stage.Remove(scene);
            throw;
        }
        scene.Visible = true;
        _stage.Session.Log.Write(sceneName);
        if (fadeIn) await SceneFade(scene, show: true);
        scene.Shown();
        return scene;
    }

    public async Task SceneRemove(string sceneName, bool fadeOut = true)
    {
        if (Find(sceneName) is not { } scene) return;
        if (fadeOut) await SceneFade(scene, show: false);
        _stage.Remove(scene);
    }

    public Task ShowLoading() => SetLoading(true);

    public Task CloseLoading() => SetLoading(false);

    /// <summary>Shows one message at a time; ends when the player has closed it. A message that comes while another is up is dropped.</summary>
    /// <param name="next">The screen that follows; empty to stay.</param>
    public async Task ShowError(string message, string next = SceneName.TITLE)
    {
        if (IsError) return;
        IsError = true;
        try
        {
            var scene = await SceneAdd(SceneName.ERROR, false);
            await ((IErrorDialog)scene).Show(message);
            _stage.Remove(scene);
        }
        finally
        {
            IsError = false;
        }
        if (next == "") return;
        _ = _stage.Sound.StopBGM();
        _ = _stage.Run(CloseLoading);
        ChangeScene(next);
    }

    private Scene? Find(string name) => _stage.Scenes.FirstOrDefault(scene => scene.Name == name);

    private async Task ChangeScenes()
    {
        IsChangeScene = true;
        try
        {
            while (_next is { } request)
            {
                _next = null;
                await Change(request);
            }
        }
        finally
        {
            IsChangeScene = false;
        }
    }

    private async Task Change(Request request)
    {
        using var noInput = _stage.Input.Lock();
        var handover = _stage.Session.Handover;
        (handover.PrevSceneName, handover.IsBattle) = (CurrentSceneName, request.SceneName == SceneName.BATTLE);
        Changing?.Invoke(CurrentSceneName, request.SceneName);
        if (Find(CurrentSceneName) is not null) await SceneRemove(CurrentSceneName, fadeOut: !IsLoading);
        // A battle is long, and needs the most memory of all.
        _stage.Pictures.Tidy(all: handover.IsBattle);
        await _stage.Loop.Delay(request.DelayTime);
        if (request.ShowLoading)
        {
            _ = _stage.Run(ShowLoading);
            await _stage.Loop.Delay(0.2);
        }
        CurrentSceneName = request.SceneName;
        if (ContainsScene(request.SceneName)) return;
        try
        {
            await SceneAdd(request.SceneName, fadeIn: !request.ShowLoading && !IsLoading);
        }
        catch (Exception e)
        {
            // A screen that can't open leads back to the title, unless it is the title or knows better.
            _stage.Session.Log.Error(request.SceneName, e);
            var failure = e as SceneFailure ?? new SceneFailure(
                _known.ContainsKey(request.SceneName) ? ErrorText.NETWORK_CONNECT : ErrorText.NO_SCREEN,
                request.SceneName == SceneName.TITLE ? "" : SceneName.TITLE);
            _ = _stage.Run(() => ShowError(failure.Message, failure.Next));
        }
    }

    /// <summary>Steps of the loading overlay wait for each other, so that it can't be closed before it has come.</summary>
    private Task SetLoading(bool shown)
    {
        return _loadingStep = Step(_loadingStep);

        async Task Step(Task before)
        {
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
            if (IsLoading == shown) return;
            IsLoading = true;
            try
            {
                if (shown) await SceneAdd(SceneName.LOADING);
                else await SceneRemove(SceneName.LOADING);
            }
            finally
            {
                IsLoading = ContainsScene(SceneName.LOADING);
            }
        }
    }

    /// <summary>A screen comes out of the dark and goes back into it; an overlay is a veil over the screen.</summary>
    private async Task SceneFade(Scene scene, bool show)
    {
        if (!scene.Fades) return;
        using var noInput = _stage.Input.Lock();
        var (from, to) = show ? (0, 1) : (1, 0);
        var fader = new Fader(scene.Size);
        try
        {
            if (scene.Layer > 0)
            {
                scene.Alpha = from;
                await scene.FadeTo(to, FadeTime, Eases.Linear);
            }
            else
            {
                scene.Add(fader).Alpha = to;
                await fader.FadeTo(from, FadeTime, Eases.Linear);
            }
        }
        finally
        {
            if (show) fader.Remove();
        }
    }

    private sealed record Request(string SceneName, bool ShowLoading, double DelayTime);

    private sealed class Fader : Box
    {
        public Fader(Vector2 size) : base(size.X, size.Y, Color.Black) => Layer = int.MaxValue;
    }
}
