using System.Diagnostics;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;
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
        var settings = new Settings { HttpHost = $"http://127.0.0.1:{Ports.Free()}/app/", MqttPort = Ports.Free(), AssetPassword = "the same in every run" };
        File.WriteAllText(Path.Combine(home, Settings.FileName), JsonSerializer.Serialize(settings));
    }

    [Fact]
    public async Task Two_new_players_learn_invade_trade_and_meet()
    {
        await OpenAsPlayersDo();
        await Task.WhenAll(Play("Host"), Play("Guest"));
    }

    public void Dispose() => _display.Dispose();

    /// <summary>Starts the very program that ./play starts, until its title is there. It leaves behind the server that all others play on.</summary>
    private async Task OpenAsPlayersDo()
    {
        var program = Built.Program("../../src/Client", "Gojin.Client");
        // What an earlier build has left there would start just as well.
        using (var code = new PEReader(File.OpenRead(program + ".dll")))
        {
            var module = code.GetMetadataReader();
            Assert.Equal(typeof(App).Module.ModuleVersionId, module.GetGuid(module.GetModuleDefinition().Mvid));
        }
        using var game = Start(program);
        using var late = new CancellationTokenSource(TimeSpan.FromMinutes(2));
        using var ended = late.Token.Register(game.Kill);
        var log = new StringBuilder();
        while (await game.StandardError.ReadLineAsync() is { } line)
        {
            log.AppendLine(line);
            if (line.EndsWith("TitleSP", StringComparison.Ordinal)) break;
        }
        Assert.False(game.HasExited, $"The game ended before its title:\n{log}");
        game.Kill();
        await game.WaitForExitAsync();
    }

    private Process Start(string program, params string[] arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        RedirectStandardError = true,
        Environment = { [UserFolder.Variable] = Path.Combine(_folder, "home") },
    })!;

    /// <summary>A window of its own; ends when its player has closed it, or when another one has failed.</summary>
    private async Task Play(string walk)
    {
        var picture = Path.Combine(_folder, walk + ".png");
        File.Delete(picture);
        using var game = Start(Path.Combine(AppContext.BaseDirectory, "Gojin.Play.Tests"), walk, picture);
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
