using System.Diagnostics;
using System.Net.Sockets;

namespace Kiban;

/// <summary>Starts the server of this machine when the game needs one and none runs. It ends by itself after the last player has left.</summary>
public static class LocalServer
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan PatienceWithAnother = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan LookAgain = TimeSpan.FromMilliseconds(30);

    /// <summary>Where the build puts the server: in a folder beside the game, or right beside a tool that uses it itself.</summary>
    private static readonly string? Program = new[] { "server", "" }
        .Select(folder => Path.Combine(AppContext.BaseDirectory, folder, OperatingSystem.IsWindows() ? "Gojin.Server.exe" : "Gojin.Server"))
        .FirstOrDefault(File.Exists);

    /// <summary>Waits until the server answers. For work outside the main thread.</summary>
    /// <exception cref="IOException">It could not be started.</exception>
    public static async Task Wake(Settings settings)
    {
        var host = new Uri(settings.HttpHost);
        if (!host.IsLoopback || await Answers(host) || Program is null) return;

        // Another game may start one in the same moment: whichever comes first serves both, and the other ends at once.
        using var server = Process.Start(new ProcessStartInfo(Program, "--while-played") { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true })!;
        var started = Stopwatch.StartNew();
        while (!await Answers(host))
        {
            if (started.Elapsed > (server.HasExited ? PatienceWithAnother : Patience))
                throw new IOException($"The local server does not answer. {(server.HasExited ? await server.StandardError.ReadToEndAsync() : "")}");
            await Task.Delay(LookAgain);
        }
    }

    private static async Task<bool> Answers(Uri host)
    {
        using var socket = new TcpClient();
        try
        {
            await socket.ConnectAsync(host.Host, host.Port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
