using System.Diagnostics;
using Kiban;
using Shots;

namespace Bench;

/// <summary>What only a real window shows.</summary>
internal static class Window
{
    /// <summary>How fast every screen opens and is drawn, and what it costs when nothing happens.</summary>
    public static async Task<string> Screens() => string.Join('\n', (await Shots("Costs")).Prepend(""));

    /// <summary>
    /// The computer plays itself for a minute; then the busiest moments, one blow after another.
    /// Nobody is in a battle within seconds after the start, so the game has had its time to prepare.
    /// </summary>
    public static async Task<string> Battle() => $"{await Measure("wait 8; scene Battle; measure; wait 60")}\nblows: {await Measure("wait 8; scene Strike; measure; wait 20")}";

    /// <summary>
    /// An hour of such battles, frame by frame, as fast as they come. Each ends with a tap, and the next one begins.
    /// A frame that is slow at the same moment in two runs is slow by itself; a machine halts where it likes.
    /// </summary>
    public static Task<string> Hour() => Measure("wait 8; scene Battle; rush; measure; " + string.Concat(Enumerable.Repeat("wait 30; tap 360 1262; ", 120)), "--steps");

    /// <summary>From the start of the program until the title begins to be seen.</summary>
    public static async Task<string> Title(string home)
    {
        using var display = Display.Open();
        var best = long.MaxValue;
        for (var i = 0; i < 3; i++)
        {
            var watch = Stopwatch.StartNew();
            using var game = Run("../../src/Client", "Gojin.Client", home);
            while (await game.StandardError.ReadLineAsync() is { } line && !line.EndsWith("TitleSP", StringComparison.Ordinal)) { }
            best = Math.Min(best, watch.ElapsedMilliseconds);
            game.Kill();
            await game.WaitForExitAsync();
        }
        return $"title after {best} ms";
    }

    private static async Task<string> Measure(string script, params string[] more) =>
        (await Shots(["Engine", "--script", script, .. more]))[^1].Replace("frames: ", "");

    /// <summary>What it tells, without the names of its pictures.</summary>
    private static async Task<string[]> Shots(params string[] arguments)
    {
        using var display = Display.Open();
        var picture = Path.GetTempFileName();
        using var shots = Run("../Shots", "Gojin.Shots", UserFolder.Home, [.. arguments, "--out", picture]);
        shots.ErrorDataReceived += (_, _) => { };
        shots.BeginErrorReadLine();
        var lines = (await shots.StandardOutput.ReadToEndAsync()).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        File.Delete(picture);
        return [.. lines.Where(line => line != picture)];
    }

    private static Process Run(string project, string program, string home, params string[] arguments) =>
        Process.Start(new ProcessStartInfo(Built.Program(project, program), arguments)
        {
            RedirectStandardOutput = true, RedirectStandardError = true, Environment = { [UserFolder.Variable] = home, ["BATTLE"] = "auto seed=3" },
        })!;
}
