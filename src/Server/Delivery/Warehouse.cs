using System.Globalization;
using System.Text.Json;
using Art.Delivery;
using Kiban;
using Model;

namespace Server.Delivery;

/// <summary>Hands out pictures and sounds, once the studio has made them, and the banner of the event that is on.</summary>
internal sealed class Warehouse : IAsyncDisposable
{
    public const string NewPacks = "news_packs.webp";

    // The game asks again, and shows how far the studio is.
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource _stop = new();
    private readonly Lock _turn = new();
    private readonly string _folder;
    private readonly Func<MgCampaign?> _event;
    private readonly Func<Task<byte[]>> _make;
    private Task<byte[]>? _manifest;
    private float _share;
    private (string Name, byte[] Picture) _banner = ("", []);

    public Warehouse(string folder, Func<string, Action<float>, CancellationToken, Task> fill, Func<MgCampaign?> currentEvent, ILogger log)
    {
        (_folder, _event) = (Directory.CreateDirectory(folder).FullName, currentEvent);
        _make = async () =>
        {
            try
            {
                await fill(_folder, share => _share = share, _stop.Token);
                return JsonSerializer.SerializeToUtf8Bytes(AssetInfo.OfFolder(_folder, endpoint: "."));
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                log.LogError(error, "The studio could not finish its work");
                throw;
            }
        };
    }

    /// <summary>Has the studio make what is missing, and lists all there is. After a failure it is tried again.</summary>
    public Task<byte[]> Fill()
    {
        lock (_turn) return _manifest is null or { IsFaulted: true } ? _manifest = Task.Run(_make) : _manifest;
    }

    public void Open(IEndpointRouteBuilder routes)
    {
        routes.MapGet("resources/android/fileinfo.json", Manifest);
        routes.MapGet("resources/android/{file}", (string file) => Deliver(_folder, file));
        routes.MapGet(Studio.Banners + "/{file}", (string file) => _event() is { } now && now.banner == file ? Results.Bytes(BannerOf(now)) : Deliver(Path.Combine(_folder, Studio.Banners), file));
    }

    public async ValueTask DisposeAsync()
    {
        await _stop.CancelAsync();
        if (_manifest is { } running) await ((Task)running).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        _stop.Dispose();
    }

    /// <summary>Drawn when it is first asked for: events change while the server runs.</summary>
    private byte[] BannerOf(MgCampaign now)
    {
        var (name, picture) = _banner;
        if (name != now.banner) _banner = (_, picture) = (now.banner, EventBanner.Draw(now));
        return picture;
    }

    private async Task<IResult> Manifest(CancellationToken gone)
    {
        try
        {
            return Results.Bytes(await Fill().WaitAsync(Patience, gone), "application/json");
        }
        catch (TimeoutException)
        {
            return Results.Json(new ErrorMessage { message = _share.ToString(CultureInfo.InvariantCulture) }, JsonHelper.Options, statusCode: StatusCodes.Status503ServiceUnavailable);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            return Results.StatusCode(StatusCodes.Status500InternalServerError); // the log knows why
        }
    }

    /// <summary>Only names that the folder itself lists lead to a file.</summary>
    private static IResult Deliver(string folder, string file) =>
        new DirectoryInfo(folder) is { Exists: true } shelf && shelf.EnumerateFiles().FirstOrDefault(known => known.Name == file) is { } found
            ? Results.File(found.FullName, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound();
}
