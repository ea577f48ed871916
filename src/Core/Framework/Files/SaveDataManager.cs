namespace Kiban;

/// <summary>The player's small files, read and written one after the other in the order asked for.</summary>
public sealed class SaveDataManager(MainLoop loop, string folder) : IDisposable
{
    /// <summary>Somewhat more than the largest file that is delivered.</summary>
    private const long LeastRoom = 16 << 20;

    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(3);

    private Task _last = Task.CompletedTask;

    /// <summary>The name a player gets who types none.</summary>
    public const string NickName = "蒼雷丸";

    public string GetDataPath() => folder;

    /// <summary>The disk is full, or as good as full: then the download, the account and a local server all fail.</summary>
    public bool HasNoRoom => Directory.Exists(folder) && new DriveInfo(folder).AvailableFreeSpace < LeastRoom;

    /// <summary>The whole file; null when there is none.</summary>
    public Task<byte[]?> Load(string fileName) => InTurn(() =>
    {
        var path = PathOf(fileName);
        return File.Exists(path) ? File.ReadAllBytes(path) : null;
    });

    public Task Save(string fileName, byte[] bytes) => InTurn(() =>
    {
        Directory.CreateDirectory(folder);
        WholeFile.Write(PathOf(fileName), bytes);
        return true;
    });

    public Task KeepAside(string fileName, string ending) => InTurn(() =>
    {
        WholeFile.KeepAside(PathOf(fileName), ending);
        return true;
    });

    /// <summary>The names of the files that were kept aside so.</summary>
    public Task<string[]> KeptAside(string fileName, string ending) => InTurn(() =>
        WholeFile.KeptAside(PathOf(fileName), ending).Select(path => Path.GetFileName(path)).ToArray());

    /// <summary>What is still being written when the game ends isn't lost, unless the disk hangs.</summary>
    public void Dispose() => Task.WaitAny([_last], LongestEnd);

    private string PathOf(string fileName) => Path.Combine(folder, Path.GetFileName(fileName));

    private Task<T> InTurn<T>(Func<T> work)
    {
        var before = _last;
        var mine = Task.Run(async () =>
        {
            // A failed file is its own caller's trouble, not the next one's.
            await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return work();
        });
        _last = mine;
        return loop.Outside(() => mine);
    }
}
