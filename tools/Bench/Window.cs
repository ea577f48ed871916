using System.Diagnostics;
using Kiban;
using Shots;

namespace Bench;

/// <summary>What only a real window shows.</summary>
internal static class Window
{
    /// <summary>A busy and a quiet screen.</summary>
    public static async Task<string> Frames()
    {
        using var display = Display.Open();
        return $"busy: {await Measure("Crowd")}; quiet: {await Measure("Ui")}";
    }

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

    private static async Task<string> Measure(string scene)
    {
        var picture = Path.GetTempFileName();
        using var shots = Run("../Shots", "Gojin.Shots", UserFolder.Home, scene, "--measure", "--script", "wait 5", "--out", picture);
        shots.ErrorDataReceived += (_, _) => { };
        shots.BeginErrorReadLine();
        var lines = (await shots.StandardOutput.ReadToEndAsync()).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        File.Delete(picture);
        return lines[^1].Replace("frames: ", "");
    }

    private static Process Run(string project, string program, string home, params string[] arguments)
    {
        // Beside this program's folder, built in the same way: tools/Bench/bin/Release/net10.0.
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var folder = Path.Combine(here.FullName, "../../..", project, "bin", here.Parent!.Name, here.Name);
        return Process.Start(new ProcessStartInfo(Path.Combine(folder, program), arguments)
        {
            RedirectStandardOutput = true, RedirectStandardError = true, Environment = { [UserFolder.Variable] = home },
        })!;
    }
}
