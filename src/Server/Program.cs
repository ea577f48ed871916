using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Kiban;
using Server;
using Server.Delivery;
using Server.Master;

// Usage: Gojin.Server [--listen ADDRESS] [--while-played]
// Only this machine is let in unless another address is given. The game starts its server --while-played:
// it then ends after its last player has left, and not with the terminal of the one who came first.
var listen = args.SkipWhile(argument => argument != "--listen").Skip(1).FirstOrDefault();
var whilePlayed = args.Contains("--while-played");
var home = UserFolder.Home;

using var stop = new CancellationTokenSource();
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => End(signal, true));
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, signal => End(signal, !whilePlayed));
using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => End(signal, !whilePlayed));
try
{
    // The studio keeps all cores busy at first; players are to be served all the same.
    ThreadPool.SetMinThreads(4 * Environment.ProcessorCount, Environment.ProcessorCount);
    var settings = Settings.LoadOrCreate(home);
    await using var server = await GameServer.Start(new(settings, Path.Combine(home, "server"), MasterData.Load)
    {
        Studio = (folder, master, end) => Orders.Fill(folder, settings.AssetPassword, master, end),
        Address = listen is null ? IPAddress.Loopback : IPAddress.Parse(listen),
    });
    var end = whilePlayed ? server.Guests.AllGone(TimeSpan.FromMinutes(1), stop.Token) : Task.Delay(Timeout.Infinite, stop.Token);
    await end.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    return 0;
}
catch (Exception error) when (error is IOException or SocketException or InvalidDataException or MasterDataException)
{
    Console.Error.WriteLine($"The server can't start: {error.Message}");
    return 1;
}

void End(PosixSignalContext signal, bool obey)
{
    signal.Cancel = true;
    if (obey) stop.Cancel();
}
