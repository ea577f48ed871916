namespace Kiban;

/// <summary>
/// The folder of one player's files. A second window on the same machine takes the next one,
/// so that two windows are two accounts; it is free again when its game ends, however it ends.
/// </summary>
public sealed class Profile : IDisposable
{
    private readonly FileStream _lock;

    private Profile(string folder, int others, FileStream locked)
    {
        (Folder, Others) = (folder, others);
        _lock = locked;
    }

    public string Folder { get; }

    /// <summary>How many windows were there before this one.</summary>
    public int Others { get; }

    public static Profile Take(string home)
    {
        var folders = Enumerable.Range(1, int.MaxValue).Select(number => Path.Combine(home, $"player{number}"));
        // Whoever was impatient at the first start had two windows, and may have begun in the second one.
        var begun = folders.TakeWhile(Directory.Exists).Where(folder => Directory.EnumerateFiles(folder, $"{Config.USER_FILE}*").Any()).ToArray();
        // A new player comes after all others: so the first window stays the first one's, and he finds his account next day.
        var rest = folders.SkipWhile(folder => begun.Length > 0 && folder != begun[^1]);
        return begun.Union(rest).Select(TryTake).First(profile => profile is not null)!;
    }

    public void Dispose() => _lock.Dispose();

    /// <summary>Nothing when another window plays there.</summary>
    private static Profile? TryTake(string folder, int others)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, "lock");
        FileStream locked;
        try
        {
            locked = new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
        WholeFile.ClearUnfinished(folder);
        return new(folder, others, locked);
    }
}
