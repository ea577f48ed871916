namespace Shots;

/// <summary>The programs that open the game's window, built in the same way as the one that asks.</summary>
internal static class Built
{
    /// <param name="project">The program's project, seen from the asking one's.</param>
    public static string Program(string project, string name)
    {
        // That one is in bin/Release/net10.0, say; players have what is compiled beforehand.
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var kind = here.Parent!.Name;
        return Path.GetFullPath(Path.Combine(here.FullName, "../../..", project, "bin", kind, kind == "Release" ? "game" : here.Name, name));
    }
}
