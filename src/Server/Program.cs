using System.Net;
using Kiban;
using Server;
using Server.Master;

// Usage: Gojin.Server [--listen ADDRESS] [--stay]
// Started by the game when none runs on this machine; ends after its last player has left, unless it is to stay.
var listen = args.SkipWhile(argument => argument != "--listen").Skip(1).FirstOrDefault();
var home = UserFolder.Home;
try
{
    await using var server = await GameServer.Start(new(Settings.LoadOrCreate(home), Path.Combine(home, "server"), MasterData.Load())
    {
        Address = listen is null ? IPAddress.Loopback : IPAddress.Parse(listen),
    });
    using var stop = new CancellationTokenSource();
    Console.CancelKeyPress += (_, key) =>
    {
        key.Cancel = true;
        stop.Cancel();
    };
    using var terminated = System.Runtime.InteropServices.PosixSignalRegistration.Create(System.Runtime.InteropServices.PosixSignal.SIGTERM, signal =>
    {
        signal.Cancel = true;
        stop.Cancel();
    });
    var end = args.Contains("--stay") ? Task.Delay(Timeout.Infinite, stop.Token) : server.Guests.AllGone(TimeSpan.FromSeconds(60), stop.Token);
    await end.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
    return 0;
}
catch (IOException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
