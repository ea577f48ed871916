using Core.Tests;

namespace Client.Tests.Screens;

/// <summary>The window in which a screen's model is tested: the test answers for the player and for the server.</summary>
internal class FakeScreen : IScreen, IDisposable
{
    private readonly string _home = Directory.CreateTempSubdirectory("gojin").FullName;

    public FakeScreen(FakeServer? server = null, TimeProvider? calendar = null, MainLoop? loop = null)
    {
        Server = server ?? FakeServer.WithMasterData();
        Session = new(loop ?? new MainLoop(new JumpClock()), new Settings(), _home, new Platform { Web = Server, Calendar = calendar ?? TimeProvider.System });
    }

    public FakeServer Server { get; }
    public Session Session { get; }
    public Game.Ears Sound { get; } = new();

    /// <summary>What the player says to the next question; yes when the test doesn't care.</summary>
    public Func<string, Task<bool>> Answer { get; set; } = _ => Task.FromResult(true);
    public List<string> Asked { get; } = [];
    public List<string> Told { get; } = [];
    public List<string> Went { get; } = [];
    public bool IsDisconnected { get; private set; }

    /// <summary>A screen that the player has left knows no session any more.</summary>
    public bool HasLeft { private get; set; }

    Session IScreen.Session => HasLeft ? throw new InvalidOperationException() : Session;
    ISound IScreen.Sound => Sound;

    public Task<bool> Ask(string question, int price = 0)
    {
        Asked.Add(question);
        return Answer(question);
    }

    public Task Tell(string message)
    {
        Told.Add(message);
        return Task.CompletedTask;
    }

    public void ChangeScene(string name, bool showLoading = false) => Went.Add(name);

    /// <summary>Whether the player can do anything now.</summary>
    public bool IsLocked { get; private set; }

    public IDisposable Lock()
    {
        IsLocked = true;
        return new OnDispose(() => IsLocked = false);
    }

    public Task Sent { get; set; } = Task.CompletedTask;

    public Task Disconnected()
    {
        IsDisconnected = true;
        return Task.CompletedTask;
    }

    /// <summary>Runs a test for a player who has logged in.</summary>
    public void Play(Func<Task> test) => Session.Loop.Run(async () =>
    {
        await Session.Services.SaveData.Create("信長", "", "");
        await Session.Services.MgCard.All();
        await test();
    });

    public void Dispose()
    {
        Session.Dispose();
        Directory.Delete(_home, true);
    }
}
