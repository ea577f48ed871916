using System.Collections.Concurrent;
using Core.Tests;
using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Server.Master;
using Service;

namespace Server.Tests;

/// <summary>A whole server on free ports, and players' games that call it.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gojin");
    private readonly List<Session> _players = [];
    private GameServer? _server;

    public TestServer(Func<string, CancellationToken, Task>? studio = null)
    {
        var secrets = Settings.LoadOrCreate(_folder.FullName);
        Settings = secrets with { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free() };
        Options = new(Settings, Path.Combine(_folder.FullName, "server"), _ => Master) { Time = Time, Studio = (folder, _, _, stop) => studio?.Invoke(folder, stop) ?? Task.CompletedTask };
        _server = Start();
    }

    public FakeTimeProvider Time { get; } = new(new DateTimeOffset(2026, 5, 6, 12, 0, 0, TimeSpan.Zero)); // a Wednesday

    public MainLoop Loop { get; } = new(new JumpClock());

    public Settings Settings { get; }

    public MasterData Master { get; } = TinyMaster.Create();

    public Guests Guests => _server!.Guests;

    public string File => Path.Combine(Options.Folder, "game.db");

    private ServerOptions Options { get; }

    /// <summary>Lets time pass; what it brings about on the server has happened afterwards.</summary>
    public Task Pass(TimeSpan time) => Loop.Outside(() =>
    {
        Time.Advance(time);
        return Task.CompletedTask;
    });

    public void Restart()
    {
        Stop();
        _server = Start();
    }

    /// <summary>Starts anew without any account.</summary>
    public void Reset()
    {
        Stop();
        Directory.Delete(Options.Folder, recursive: true);
        _server = Start();
    }

    public void Stop()
    {
        var server = _server;
        _server = null;
        if (server is not null) Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
    }

    /// <summary>Changes the server's file behind its back.</summary>
    public void Sql(string command)
    {
        using var file = new SqliteConnection($"Data Source={File};Pooling=False");
        file.Execute(command);
    }

    /// <summary>A game on a new device, or the next one on the device of another.</summary>
    public Session Game(Session? before = null, StoreAnswer till = StoreAnswer.Pay)
    {
        var folder = before?.Files.GetDataPath() ?? Path.Combine(_folder.FullName, $"player{_players.Count}");
        Session player = null!;
        var line = new ForgetfulLine(() => player.Handover.IsBoot);
        player = new Session(Loop, Settings, folder, new() { AtTheTill = _ => Task.FromResult(till), WakeServer = _ => Task.CompletedTask, Web = line });
        _players.Add(player);
        return player;
    }

    /// <summary>A game with a new account and the master data loaded.</summary>
    public async Task<Session> Player(string name = "武蔵")
    {
        var player = Game();
        player.Handover.IsBoot = false; // past the title
        await player.Services.MgCard.All();
        await player.Services.MgAbilityRank.All();
        await player.Services.SaveData.Create(name, Config.COLOR_BLUE, "sp");
        await player.Services.UgCard.All();
        return player;
    }

    public void Dispose()
    {
        foreach (var player in _players) player.Dispose();
        Stop();
        _folder.Delete(recursive: true);
    }

    private GameServer Start() => Task.Run(() => GameServer.Start(Options)).GetAwaiter().GetResult();

    /// <summary>Loses the first reply to whatever may change something: the game has to ask again, and all must count once.</summary>
    private sealed class ForgetfulLine(Func<bool> isSound) : DelegatingHandler(new SocketsHttpHandler())
    {
        private readonly ConcurrentDictionary<string, bool> _known = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            var reply = await base.SendAsync(request, cancel);
            var isLost = request.Method == HttpMethod.Post && !isSound() && _known.TryAdd(request.Headers.GetValues("number").Single(), true);
            return isLost ? throw new HttpRequestException(HttpRequestError.ResponseEnded) : reply;
        }
    }
}
