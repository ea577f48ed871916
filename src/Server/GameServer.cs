using System.Net;
using Kiban;
using Server.Accounts;
using Server.Delivery;
using Server.Friends;
using Server.Master;
using Server.Matching;
using Server.Pages;
using Server.Storage;

namespace Server;

/// <summary>What a server runs with.</summary>
public sealed record ServerOptions(Settings Settings, string Folder, Func<DateOnly, MasterData> Master)
{
    /// <summary>Where to listen; nobody outside this machine is let in unless told so.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>Fills a folder with all that the game installs, and tells how far it is. Called at each start; makes only what is new.</summary>
    public Func<string, MasterData, Action<float>, CancellationToken, Task> Studio { get; init; } = (_, _, _, _) => Task.CompletedTask;

    public TimeProvider Time { get; init; } = TimeProvider.System;
}

/// <summary>The whole server of the game: calls, messages, deliveries and pages around one database.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private const int LargestRequest = 64 * 1024; // a long list of cards
    private const int MostConnections = 500;

    private readonly IDisposable _alone;
    private readonly WebApplication _web;
    private readonly Database _database;
    private readonly Notebook _notebook;
    private readonly SpareCopy _copy;
    private readonly MessageBroker _broker;
    private readonly Mailboxes _mailboxes;
    private readonly Referee _referee;
    private readonly Warehouse _warehouse;

    private GameServer(ServerOptions options)
    {
        var (settings, folder) = (options.Settings, options.Folder);
        var master = new Almanac(options.Master, options.Time);
        _ = master.Today; // broken data are told at the start
        _alone = Occupy(folder);
        var builder = WebApplication.CreateSlimBuilder(["--hostBuilder:reloadConfigOnChange=false"]); // other programs may have taken all watchers
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        builder.Logging.AddFilter("Microsoft.AspNetCore.Server.Kestrel.Connections", LogLevel.Error); // it would tell of each one that is turned away
        builder.WebHost.ConfigureKestrel(web =>
        {
            web.Listen(options.Address, new Uri(settings.HttpHost).Port);
            web.Limits.MaxRequestBodySize = LargestRequest;
            web.Limits.MaxConcurrentConnections = MostConnections;
        });
        _web = builder.Build();
        var log = _web.Logger;

        var file = Path.Combine(folder, "game.db");
        _database = new Database(file);
        _database.Repair?.Note(folder, options.Time, log);
        Repair.Announce(folder, master);
        _copy = new SpareCopy(file, options.Time, log);
        _notebook = new Notebook(Path.Combine(folder, "notes.db"), options.Time);
        _broker = new MessageBroker(
            new(options.Address, settings.MqttPort), settings,
            login => _database.Transact(db => Players.OfSession(db, login))?.Id,
            (one, other) => _database.Transact(db => FriendCalls.AreFriends(db, one, other)), _notebook, options.Time, log);
        _mailboxes = new Mailboxes(_broker, options.Time, log);
        _referee = new Referee(_database, _notebook, master, _broker, _mailboxes, options.Time, log);
        _ = new MatchMaker(_database, _notebook, master, _broker, _referee, options.Time);
        Guests = new Guests(_broker, options.Time);
        _warehouse = new Warehouse(
            Path.Combine(folder, "resources"), (shelf, progress, stop) => options.Studio(shelf, master.Today, progress, stop), () => master.Today.Campaign, log);

        _web.Use(Guests.Notice);
        _web.Use(Forms.Read);
        new CallDesk(_database, master, settings, options.Time, log).Open(_web);
        _warehouse.Open(_web);
        new SitePages(master, options.Time).Open(_web);
        new LinkPages(new Links(_database, options.Time)).Open(_web);
    }

    public Guests Guests { get; }

    /// <exception cref="IOException">Another server is at work here, or has the port already.</exception>
    public static async Task<GameServer> Start(ServerOptions options)
    {
        var server = new GameServer(options);
        try
        {
            await server._broker.Start();
            await server._web.StartAsync(); // last: who finds this open finds all the rest
            WholeFile.ClearUnfinished(options.Folder);
            server._copy.Begin();
            _ = server._warehouse.Fill();
            return server;
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        await _web.DisposeAsync();
        _referee.Dispose();
        _mailboxes.Dispose();
        await _broker.DisposeAsync();
        await _warehouse.DisposeAsync();
        await _copy.DisposeAsync();
        _notebook.Dispose();
        _database.Dispose();
        _alone.Dispose();
    }

    private static IDisposable Occupy(string folder)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        try
        {
            return WholeFile.Lock(path);
        }
        catch (IOException error)
        {
            throw new IOException("Another one is at work. If a game has started it, it ends by itself a minute after the last window is closed.", error);
        }
    }
}
