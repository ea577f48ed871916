using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Kiban;
using Microsoft.Data.Sqlite;
using Server;
using Server.Delivery;
using Server.Master;

// Usage: Gojin.Server [--listen ADDRESS] [--while-played]
// Only this machine is let in unless another address is given. The game starts its server --while-played:
// it then ends after its last player has left, and not with the terminal of the one who came first.
var address = IPAddress.Loopback;
if (Array.IndexOf(args, "--listen") is >= 0 and var listen && !IPAddress.TryParse(args.ElementAtOrDefault(listen + 1), out address!))
{
    Console.Error.WriteLine("--listen needs an address of this machine, or 0.0.0.0 for all of them.");
    return 2;
}
var whilePlayed = args.Contains("--while-played");
var home = UserFolder.Home;
var folder = Directory.CreateDirectory(Path.Combine(home, "server")).FullName;

using var stop = new CancellationTokenSource();
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => End(signal, true));
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, signal => End(signal, !whilePlayed));
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => End(signal, !whilePlayed));
try
{
    // Nobody reads what a server says that a game has started.
    if (whilePlayed) Console.SetOut(new LogFile(Path.Combine(folder, "log.txt"), largest: 1 << 20));
    // The studio keeps all cores busy at first; players are to be served all the same.
    ThreadPool.SetMinThreads(4 * Environment.ProcessorCount, Environment.ProcessorCount);
    var settings = Settings.LoadOrCreate(home);
    await using var server = await GameServer.Start(new(settings, folder, MasterData.Load)
    {
        Studio = (shelf, master, progress, end) => Orders.Fill(shelf, settings.AssetPassword, master, progress, end),
        Address = address,
    });
    // Who has changed a card or a price, and starts the game again at once, finds it changed.
    using var program = new ProgramFiles();
    var end = whilePlayed ? server.Guests.AllGone(TimeSpan.FromMinutes(1), program.Replaced, stop.Token) : Task.Delay(Timeout.Infinite, stop.Token);
    await end.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    return 0;
}
catch (Exception error) when (error is IOException or SocketException or SqliteException or InvalidDataException or MasterDataException)
{
    Console.Error.WriteLine($"The server can't start: {error.Message}");
    return 1;
}

void End(PosixSignalContext signal, bool obey)
{
    signal.Cancel = true;
    if (obey) stop.Cancel();
}
