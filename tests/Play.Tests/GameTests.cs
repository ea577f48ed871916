using System.Diagnostics;
using System.Text.Json;
using Shots;

namespace Play.Tests;

/// <summary>
/// The game as players meet it: real windows under a screen without a monitor, the server that the first of them starts, a new data folder.
/// </summary>
public sealed class GameTests : IDisposable
{
    private readonly string _folder = Path.Combine(AppContext.BaseDirectory, "played");
    private readonly CancellationTokenSource _failed = new();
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
        var settings = new Settings { HttpHost = $"http://127.0.0.1:{FaultTests.FreePort()}/app/", MqttPort = FaultTests.FreePort(), AssetPassword = "the same in every run" };
        File.WriteAllText(Path.Combine(home, Settings.FileName), JsonSerializer.Serialize(settings));
    }

    [Fact]
    public Task Two_new_players_learn_invade_trade_and_meet() => Task.WhenAll(Play("Host"), Play("Guest"));

    public void Dispose() => _display.Dispose();

    /// <summary>A window of its own; ends when its player has closed it, or when another one has failed.</summary>
    private async Task Play(string walk)
    {
        var picture = Path.Combine(_folder, walk + ".png");
        File.Delete(picture);
        using var game = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Gojin.Play.Tests"), [walk, picture])
        {
            RedirectStandardError = true,
            Environment = { [UserFolder.Variable] = Path.Combine(_folder, "home") },
        })!;
        using var ended = _failed.Token.Register(game.Kill);
        // Line by line, so that it tells something even of a game that hangs.
        var logPath = Path.ChangeExtension(picture, "log");
        await using (var log = new StreamWriter(logPath) { AutoFlush = true })
            while (await game.StandardError.ReadLineAsync() is { } line) await log.WriteLineAsync(line);
        await game.WaitForExitAsync();
        if (_failed.IsCancellationRequested) return;
        if (game.ExitCode != 0) _failed.Cancel();
        Assert.True(game.ExitCode == 0, $"{File.ReadAllText(logPath)}\nThe last picture, and this log: {picture}\nThe server's log: {Path.Combine(_folder, "home", "server", "log.txt")}");
    }
}
