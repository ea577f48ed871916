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
            try
            {
                return new(folder, new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException) when (File.Exists(Path.Combine(folder, "lock")))
            {
                // Another window plays here.
            }
        }
    }

    public void Dispose() => _lock.Dispose();
}
