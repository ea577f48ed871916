using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Shots;

namespace Play.Tests;

/// <summary>
/// The game as players meet it: real windows under a screen without a monitor, the server that the first of them starts, a new data folder.
/// </summary>
public sealed class GameTests : IDisposable
{
    private readonly string _folder = Path.Combine(AppContext.BaseDirectory, "played");
    private readonly Display _display = Display.Open();

    public GameTests()
    {
        // All but the pictures, which only a change in the studio makes new: drawing them takes minutes of work.
        var home = Path.Combine(_folder, "home");
        var pictures = Path.Combine(_folder, "pictures");
        if (Directory.Exists(home)) Directory.Delete(home, recursive: true);
        Directory.CreateDirectory(pictures);
        Directory.CreateDirectory(Path.Combine(home, "server"));
        Directory.CreateSymbolicLink(Path.Combine(home, "server", "resources"), pictures);
        var settings = new Settings { HttpHost = $"http://127.0.0.1:{FreePort()}/app/", MqttPort = FreePort(), AssetPassword = "the same in every run" };
        File.WriteAllText(Path.Combine(home, Settings.FileName), JsonSerializer.Serialize(settings));
    }

    [Fact]
    public async Task A_new_player_finds_his_way()
    {
        await Play("Newcomer");
    }

    public void Dispose() => _display.Dispose();

    /// <summary>A window of its own; ends when its player has closed it.</summary>
    private async Task Play(string walk)
    {
        var picture = Path.Combine(_folder, walk + ".png");
        File.Delete(picture);
        using var game = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gojin.Play.Tests"), [walk, picture])
        {
            RedirectStandardError = true,
            Environment = { [UserFolder.Variable] = Path.Combine(_folder, "home") },
        })!;
        var log = await game.StandardError.ReadToEndAsync();
        await game.WaitForExitAsync();
        await File.WriteAllTextAsync(Path.ChangeExtension(picture, "log"), log);
        Assert.True(game.ExitCode == 0, $"{log}\nThe last picture, and this log: {picture}\nThe server's log: {Path.Combine(_folder, "home", "server", "log.txt")}");
    }

    private static int FreePort()
    {
        using var any = new TcpListener(IPAddress.Loopback, 0);
        any.Start();
        return ((IPEndPoint)any.LocalEndpoint).Port;
    }
}
