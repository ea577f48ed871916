namespace Server;

/// <summary>Notices that the server has been built anew while it runs.</summary>
internal sealed class ProgramFiles : IDisposable
{
    private readonly TaskCompletionSource _replaced = new();
    private readonly FileSystemWatcher? _folder;

    public ProgramFiles()
    {
        try
        {
            _folder = new(AppContext.BaseDirectory) { IncludeSubdirectories = true };
            _folder.Created += (_, _) => _replaced.TrySetResult();
            _folder.EnableRaisingEvents = true;
        }
        catch (IOException)
        {
            // The system has too many folders to watch already. The new server then comes a minute later.
        }
    }

    public Task Replaced => _replaced.Task;

    public void Dispose() => _folder?.Dispose();
}
