using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Shots;

/// <summary>A screen without a monitor, where the machine has none.</summary>
internal sealed class Display(Process? server) : IDisposable
{
    public static Display Open()
    {
        // Whoever is ended from outside can't end his screen: it goes by itself once no window is left on it.
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 }) return new(null);
        var server = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 2560x2560x24 -nolisten tcp -terminate 5")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        server.BeginErrorReadLine();
        var number = server.StandardOutput.ReadLine() ?? throw new InvalidOperationException("Xvfb has not started.");
        // The window's library asks the C library, which doesn't see what .NET sets; programs started from here get the latter.
        setenv("DISPLAY", ":" + number, 1);
        Environment.SetEnvironmentVariable("DISPLAY", ":" + number);
        return new(server);
    }

    public void Dispose()
    {
        if (server == null) return;
        if (!server.HasExited) server.Kill();
        // The next one opens a screen of its own, instead of looking for this one.
        Environment.SetEnvironmentVariable("DISPLAY", null);
        unsetenv("DISPLAY");
    }

    [DllImport("libc")] private static extern int unsetenv(string name);
    [DllImport("libc")] private static extern int setenv(string name, string value, int overwrite);
}
