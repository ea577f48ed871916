using System.Security.Cryptography;
using Service;

namespace Kiban;

/// <summary>Brings files from the web to this device. A file is there whole or not at all.</summary>
internal sealed class FileFetcher(Session session) : IDisposable
{
    private readonly HttpClient _client = new(session.Platform.Web ?? new SocketsHttpHandler(), disposeHandler: session.Platform.Web is null)
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private long _received;

    /// <summary>How many bytes have come since this was last set to zero.</summary>
    public long Received
    {
        get => Interlocked.Read(ref _received);
        set => Interlocked.Exchange(ref _received, value);
    }

    public async Task Fetch(Uri source, string path, CpkFileInfo file, CancellationToken stop)
    {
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
            throw new WebFailure($"{Path.GetFileName(path)} did not arrive: {error.Message}", cause: error);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    public void Dispose() => _client.Dispose();
}
