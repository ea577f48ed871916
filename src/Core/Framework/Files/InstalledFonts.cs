namespace Kiban;

/// <summary>The fonts of this machine: everybody's, and those that its user has put into his own folder.</summary>
public static class InstalledFonts
{
    private static IEnumerable<string> Folders =>
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts"),
    ];

    /// <summary>Where each of them is, by its file's name.</summary>
    public static IReadOnlyDictionary<string, string> Find()
    {
        var paths = new Dictionary<string, string>();
        foreach (var folder in Folders.Where(Directory.Exists))
            foreach (var path in Directory.EnumerateFiles(folder, "*.tt?", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
                paths.TryAdd(Path.GetFileName(path), path);
        return paths;
    }
}
