namespace Kiban;

/// <summary>
/// The folder of one player's files. A second window on the same machine takes the next one,
/// so that two windows are two accounts; it is free again when its game ends, however it ends.
/// </summary>
public sealed class Profile : IDisposable
{
    private readonly FileStream _lock;

    private Profile(string folder, FileStream locked)
    {
        Folder = folder;
        _lock = locked;
    }

    public string Folder { get; }

    public static Profile Take(string home)
    {
        for (var number = 1; ; number++)
        {
            var folder = Directory.CreateDirectory(Path.Combine(home, $"player{number}")).FullName;
            if (TryLock(Path.Combine(folder, "lock")) is not { } locked) continue; // another window plays here
            WholeFile.ClearUnfinished(folder);
            return new(folder, locked);
        }
    }

    public void Dispose() => _lock.Dispose();

    private static FileStream? TryLock(string path)
    {
        try
        {
            return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }
}
