using System.Net;
using System.Net.Sockets;
using Kiban;
using Microsoft.Extensions.Time.Testing;
using Server.Master;

namespace Server.Tests;

/// <summary>A whole server on free ports, and players' games that call it.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gojin");
    private readonly List<Session> _players = [];
    private GameServer _server;

    public TestServer(Delivery.Studio? studio = null)
    {
        Settings = Settings.LoadOrCreate(_folder.FullName) with { HttpHost = $"http://127.0.0.1:{FreePort()}/app/", MqttPort = FreePort() };
        Options = new(Settings, Path.Combine(_folder.FullName, "server"), TinyMaster.Create()) { Time = Time, Studio = studio ?? ((_, _) => Task.CompletedTask) };
        _server = Start();
    }

    public FakeTimeProvider Time { get; } = new(new DateTimeOffset(2026, 5, 6, 12, 0, 0, TimeSpan.Zero)); // a Wednesday

    public MainLoop Loop { get; } = new(new JumpClock());

    public Settings Settings { get; }

    public MasterData Master => Options.Master;

    public Guests Guests => _server.Guests;

    private ServerOptions Options { get; }

    public void Restart()
    {
        Stop();
        _server = Start();
    }

    /// <summary>A game on a new device.</summary>
    public Session Game()
    {
        var player = new Session(Loop, Settings, Path.Combine(_folder.FullName, $"player{_players.Count}"));
        _players.Add(player);
        return player;
    }

    /// <summary>A game with a new account and the master data loaded.</summary>
    public async Task<Session> Player(string name = "武蔵")
    {
        var player = Game();
        await player.Services.MgCard.All();
        await player.Services.MgAbilityRank.All();
        await player.Services.SaveData.Create(name, Config.COLOR_BLUE, "sp");
        await player.Services.UgCard.All();
        return player;
    }

    public void Dispose()
    {
        foreach (var player in _players) player.Services.Dispose();
        Stop();
        _folder.Delete(recursive: true);
    }

    private GameServer Start() => Task.Run(() => GameServer.Start(Options)).GetAwaiter().GetResult();

    private void Stop() => Task.Run(async () => await _server.DisposeAsync()).GetAwaiter().GetResult();

    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
