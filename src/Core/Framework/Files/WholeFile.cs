namespace Kiban;

/// <summary>Files that are there whole or not at all, whatever happens while they are written.</summary>
public static class WholeFile
{
    /// <param name="secret">Whether only this user of the machine may read the file.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool secret = false)
    {
        var beside = $"{path}.{Guid.NewGuid():N}.new";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (secret && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var file = new FileStream(beside, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        finally
        {
            File.Delete(beside);
        }
    }

    /// <summary>Deletes what was being written when a game or a server was killed.</summary>
    public static void ClearUnfinished(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.new", SearchOption.AllDirectories))
        {
            try
            {
                File.Delete(file);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // It does no harm there.
            }
        }
    }

    /// <summary>Keeps other games, and other threads of this one, waiting until the result is disposed.</summary>
    public static IDisposable Lock(string path)
    {
        for (var tries = 500; ; tries--)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(10);
            }
        }
    }

    /// <summary>Renames a file that can't be used any more, so that nothing new is written over it.</summary>
    public static void KeepAside(string path, string ending)
    {
        if (File.Exists(path)) File.Move(path, Aside(path, ending));
    }

    /// <summary>The same, while the next one takes its place: at no moment is there none.</summary>
    public static void KeepAside(string path, string ending, string next)
    {
        if (File.Exists(path)) File.Replace(next, path, Aside(path, ending));
        else File.Move(next, path);
    }

    /// <summary>What was renamed so, the first one first.</summary>
    public static IEnumerable<string> KeptAside(string path, string ending) => Names(path, ending).TakeWhile(File.Exists);

    private static string Aside(string path, string ending) => Names(path, ending).First(name => !File.Exists(name));

    private static IEnumerable<string> Names(string path, string ending) =>
        Enumerable.Range(1, int.MaxValue).Select(number => $"{path}.{ending}{(number > 1 ? number : "")}");
}
