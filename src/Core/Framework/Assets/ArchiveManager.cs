using Service;

namespace Kiban;

/// <summary>
/// Keeps the delivered pictures, sounds and scripts on this device in step with the server's list, and opens them.
/// Who asks for one that is still on its way waits; who asks for one that will not come gets an error.
/// </summary>
public sealed class ArchiveManager(Session session) : IDisposable
{
    private enum Pass { None, Running, Done, Failed }

    private const double PreviewPause = 2;

    private readonly InstalledFiles _files = new(session.Files.GetDataPath());
    private readonly FileFetcher _fetcher = new(session);
    private readonly HashSet<string> _inPlace = [];
    private readonly Dictionary<string, Task<AssetPack>> _open = [];
    private readonly Dictionary<string, Task> _renewals = [];
    private AssetInfo? _manifest;
    private Pass _pass;
    private Task _running = Task.CompletedTask;
    private CancellationTokenSource _stop = new();
    private TaskCompletionSource _change = new();

    /// <summary>All was closed and deleted; whoever keeps pictures should let go of them.</summary>
    public event Action? Cleared;

    public bool IsDownloadStarted => _pass != Pass.None;

    public bool IsInstalling => _pass == Pass.Running;

    public bool IsResourceDownloaded => _pass == Pass.Done;

    /// <summary>Which share of its files a server has made that is new itself, from 0 to 1.</summary>
    public float MadeByServer => _fetcher.Made;

    /// <summary>How many bytes this pass has installed so far.</summary>
    public long DownloadedSize => _fetcher.Received;

    /// <summary>How many bytes this pass installs in all.</summary>
    public long PassSize { get; private set; }

    /// <summary>Asks the server for its list; tells how many bytes of it are missing here or have changed.</summary>
    public async Task<long> GetDownloadSize()
    {
        var manifest = _manifest = await _fetcher.List();
        return await session.Loop.Outside(() =>
        {
            _files.Load();
            return Task.FromResult(Missing(manifest).Sum(file => file.size));
        });
    }

    /// <summary>Fetches one file alone while the server still makes the others; it comes again with them. False when the list of all was there first.</summary>
    public async Task<bool> Preview(string name, Task list)
    {
        while (!list.IsCompleted)
        {
            try
            {
                var file = await session.Services.Http.GetFile($"resources/android/{name}");
                if (!_inPlace.Contains(name)) await session.Loop.Outside(() => Task.Run(() => _files.Put(name, file)));
                _inPlace.Add(name);
                Tell();
                return true;
            }
            catch (WebFailure)
            {
                await session.Loop.Delay(PreviewPause);
            }
        }
        return false;
    }

    /// <summary>Installs what is missing. What was installed before a failure stays.</summary>
    public Task InstallResources() =>
        _pass == Pass.Running ? _running : _running = Install(_manifest ?? throw new InvalidOperationException("asset error"));

    /// <summary>Makes ready at once what an earlier game has installed, if nothing is missing or new.</summary>
    public async Task Resume()
    {
        try
        {
            if (!IsDownloadStarted && await GetDownloadSize() == 0) await InstallResources();
        }
        catch (WebFailure)
        {
            // The player is told when he goes on from the title.
        }
    }

    /// <summary>Closes and deletes everything that was installed.</summary>
    public async Task Uninstall()
    {
        await _stop.CancelAsync();
        await _running.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        _stop = new();
        _pass = Pass.None;
        _inPlace.Clear();
        _renewals.Clear();
        var waiting = _change;
        _change = new();
        waiting.SetException(new IOException("file loader exits"));
        foreach (var name in _open.Keys.ToArray()) await Close(name);
        session.CueSheets.Clear();
        Cleared?.Invoke();
        _files.Delete();
    }

    /// <summary>A whole file out of the archives.</summary>
    public async Task<byte[]> Load(string fileName)
    {
        while (_pass is Pass.None or Pass.Running) await _change.Task;
        var archives = _inPlace.Where(name => Path.GetExtension(name) == ".cpk").Order(StringComparer.Ordinal).ToArray();
        if (archives.Length == 0) throw new FileNotFoundException("cpk bind error");
        return await AssetPack.Twice(async () =>
        {
            foreach (var name in archives)
            {
                var archive = await Open(name);
                if (archive.Contains(fileName)) return (await session.Loop.Outside(() => Task.FromResult(archive.Read(fileName))))!;
            }
            throw new FileNotFoundException($"{fileName} file not found");
        });
    }

    /// <summary>A bundle or archive; each is opened once, when it is first needed, and stays open.</summary>
    public async Task<AssetPack> Open(string name)
    {
        if (!_open.TryGetValue(name, out var pack)) _open[name] = pack = OpenInstalled(name);
        try
        {
            return await pack;
        }
        catch
        {
            if (_open.GetValueOrDefault(name) == pack) _open.Remove(name);
            throw;
        }
    }

    public void Dispose()
    {
        _stop.Cancel();
        _fetcher.Dispose();
        foreach (var pack in _open.Values.Where(pack => pack.IsCompletedSuccessfully)) pack.Result.Dispose();
    }

    private async Task Install(AssetInfo manifest)
    {
        session.Log.Write("download start");
        (_pass, _fetcher.Received) = (Pass.Running, 0);
        try
        {
            var missing = Missing(manifest);
            PassSize = missing.Sum(file => file.size);
            foreach (var file in missing) await Release(file.name);
            _inPlace.UnionWith(manifest.Files().Except(missing).Select(file => file.name));
            Tell();
            await session.Loop.Outside(() => Fetch(missing, manifest));
            foreach (var sheet in manifest.cuesheet)
            {
                if (Register(sheet)) continue;
                await FetchAgain(sheet.acb, manifest);
                Register(sheet);
            }
            _pass = Pass.Done;
        }
        catch (Exception error)
        {
            session.Log.Error("download", error);
            _pass = Pass.Failed;
            if (error is WebFailure) session.Handover.IsBootError = true;
            throw;
        }
        finally
        {
            Tell();
        }
    }

    /// <summary>False when its list is damaged. That is no reason to stop: without it the game lacks some sounds.</summary>
    private bool Register(CueSheetInfo sheet)
    {
        try
        {
            session.CueSheets.Register(sheet.name, _files.PathOf(sheet.acb), sheet.awb == "" ? null : _files.PathOf(sheet.awb));
            return true;
        }
        catch (InvalidDataException damage)
        {
            session.Log.Error(sheet.name, damage);
            return false;
        }
    }

    private CpkFileInfo[] Missing(AssetInfo manifest) => [.. manifest.Files().Where(_files.NeedDownload)];

    /// <summary>Closes a file that is about to be replaced.</summary>
    private async Task Release(string name)
    {
        if (_inPlace.Remove(name)) await Close(name);
        session.CueSheets.Close(_files.PathOf(name));
    }

    // Away from the main thread as a whole: with hundreds of small files, a frame's wait for each would be most of the time.
    private async Task Fetch(CpkFileInfo[] files, AssetInfo manifest)
    {
        foreach (var file in files)
        {
            await _fetcher.Fetch(manifest, file, _files.PathOf(file.name), _stop.Token).ConfigureAwait(false);
            _files.Record(file);
            session.Loop.Post(_ =>
            {
                _inPlace.Add(file.name);
                Tell();
            }, null);
        }
    }

    private async Task<AssetPack> OpenInstalled(string name)
    {
        if (_renewals.TryGetValue(name, out var renewal)) await renewal;
        while (!_inPlace.Contains(name))
        {
            if (_pass is Pass.Done or Pass.Failed) throw new FileNotFoundException($"{name} was not delivered.");
            await _change.Task;
        }
        var (path, password) = (_files.PathOf(name), session.Settings.AssetPassword);
        try
        {
            var pack = await session.Loop.Outside(() => Task.FromResult(Path.GetExtension(name) == ".cpk" ? AssetPack.OpenArchive(path) : AssetPack.OpenBundle(path, password)));
            pack.Damaged += () => session.Loop.Post(_ => Renew(name), null);
            return pack;
        }
        catch (InvalidDataException) when (!_renewals.ContainsKey(name))
        {
            Renew(name);
            return await OpenInstalled(name);
        }
    }

    /// <summary>Fetches a damaged file anew, once in a game. Who asks for it meanwhile waits.</summary>
    private void Renew(string name)
    {
        if (_manifest is { } manifest && !_renewals.ContainsKey(name)) _renewals[name] = Run();

        async Task Run()
        {
            _inPlace.Remove(name);
            if (_open.GetValueOrDefault(name) is { IsCompletedSuccessfully: true }) await Close(name);
            await FetchAgain(name, manifest);
        }
    }

    private Task FetchAgain(string name, AssetInfo manifest)
    {
        session.Log.Write($"{name} is damaged and fetched anew");
        _files.Forget(name);
        return session.Loop.Outside(() => Fetch([.. manifest.Files().Where(file => file.name == name)], manifest));
    }

    private async Task Close(string name)
    {
        if (!_open.Remove(name, out var pack)) return;
        await ((Task)pack).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (pack.IsCompletedSuccessfully) pack.Result.Dispose();
    }

    private void Tell()
    {
        var waiting = _change;
        _change = new();
        waiting.SetResult();
    }
}
