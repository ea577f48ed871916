using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text.Json;
using Service;

namespace Kiban;

/// <summary>Brings files from the web to this device. A file is there whole or not at all.</summary>
internal sealed class FileFetcher(Session session) : IDisposable
{
    // A server that starts for the first time draws all its pictures first.
    private static readonly TimeSpan ManifestTime = TimeSpan.FromMinutes(15);

    private static readonly TimeSpan RetryTime = TimeSpan.FromSeconds(0.5);

    private readonly HttpClient _client = new(session.Platform.Web ?? new SocketsHttpHandler { UseProxy = false }, disposeHandler: session.Platform.Web is null)
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private long _received;
    private Task<AssetInfo>? _list;

    /// <summary>How many bytes have come since this was last set to zero.</summary>
    public long Received
    {
        get => Interlocked.Read(ref _received);
        set => Interlocked.Exchange(ref _received, value);
    }

    /// <summary>Which share of its files a new server has made, from 0 to 1.</summary>
    public float Made { get; private set; }

    /// <summary>The server's list of all there is. Who asks while another waits for it waits for the same.</summary>
    public Task<AssetInfo> List() => _list is { IsCompleted: false } ? _list : _list = AskForList();

    /// <summary>What breaks off comes anew: the server may be gone for a moment only.</summary>
    public async Task Fetch(AssetInfo manifest, CpkFileInfo file, string path, CancellationToken stop)
    {
        for (var tries = NetworkManager.Absence / RetryTime.TotalSeconds; ; tries--)
        {
            try
            {
                await Bring(manifest, file, path, stop).ConfigureAwait(false);
                return;
            }
            catch (WebFailure failure) when (failure.IsBrokenLine && tries > 0)
            {
                await Task.Delay(RetryTime, CancellationToken.None).ConfigureAwait(false);
            }
        }
    }

    public void Dispose() => _client.Dispose();

    private async Task Bring(AssetInfo manifest, CpkFileInfo file, string path, CancellationToken stop)
    {
        var source = SourceOf(manifest, file);
        var length = 0L;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var unfinished = path + ".new";
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        try
        {
            silence.CancelAfter(session.Platform.Patience);
            using var reply = await _client.GetAsync(source, HttpCompletionOption.ResponseHeadersRead, silence.Token).ConfigureAwait(false);
            reply.EnsureSuccessStatusCode();
            await using (var from = await reply.Content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false))
            await using (var to = File.Create(unfinished))
            {
                var buffer = new byte[128 * 1024];
                while (await from.ReadAsync(buffer, silence.Token).ConfigureAwait(false) is > 0 and var count)
                {
                    await to.WriteAsync(buffer.AsMemory(0, count), silence.Token).ConfigureAwait(false);
                    hash.AppendData(buffer, 0, count);
                    Interlocked.Add(ref _received, count);
                    if ((length += count) > file.size) break;
                    silence.CancelAfter(session.Platform.Patience);
                }
            }
            if (length != file.size) throw new IOException($"{length} bytes came instead of {file.size}.");
            if (Convert.ToHexStringLower(hash.GetHashAndReset()) != file.hash) throw new IOException("It was changed on its way.");
            File.Move(unfinished, path, overwrite: true);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            Interlocked.Add(ref _received, -length);
            throw new WebFailure($"{Path.GetFileName(path)} did not arrive: {error.Message}", cause: error);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private async Task<AssetInfo> AskForList()
    {
        var limit = session.Loop.Now + ManifestTime;
        while (true)
        {
            try
            {
                var manifest = JsonHelper.FromJson<AssetInfo>(await session.Services.Http.GetFile($"resources/android/fileinfo.json"));
                return manifest.IsSafe() ? manifest : throw new WebFailure("The list of files names one that may not be installed.");
            }
            catch (WebFailure failure) when (failure.Status == HttpStatusCode.ServiceUnavailable && session.Loop.Now < limit)
            {
                Made = float.TryParse(failure.Reason, CultureInfo.InvariantCulture, out var share) ? share : 0;
                await session.Loop.Delay(1);
            }
            catch (JsonException error)
            {
                throw new WebFailure("The list of files can't be read.", cause: error);
            }
        }
    }

    // Only the web delivers: a list can't have this device copy its own files.
    private Uri SourceOf(AssetInfo manifest, CpkFileInfo file)
    {
        var server = new Uri(session.Settings.HttpRoot + "resources/android/");
        return Uri.TryCreate(server, manifest.endpoint.TrimEnd('/') + "/" + Uri.EscapeDataString(file.name), out var source) && source.Scheme is "http" or "https"
            ? source
            : throw new WebFailure("The list of files names no address to get them from.");
    }
}
