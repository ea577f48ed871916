using System.Net;
using System.Text;
using System.Text.Json;
using Kiban;

namespace Service;

/// <summary>
/// The one way to the game's server. Values within a path are escaped, so each stays the one segment it is meant to be.
/// Every failure is a <see cref="WebFailure"/>.
/// </summary>
public sealed class Http(Session session) : IDisposable
{
    private const int LongestReply = 64 * 1024 * 1024;
    private const double RetryTime = 0.5;

    // The tokens in the headers are for this server alone, which is on this machine or in its network: no proxy, no redirects.
    private readonly HttpClient _client = new(session.Platform.Web ?? new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(2), // an older one may be dead
        UseProxy = false,
    })
    {
        Timeout = session.Platform.Patience,
        MaxResponseContentBufferSize = LongestReply,
    };

    /// <summary>A request is under way; the end of any request clears it.</summary>
    public bool isConnect { get; private set; }

    public IReadOnlyList<(string Name, string Value)> Header =>
    [
        ("authtoken", session.Settings.AccessToken),
        ("appver", Config.APP_VER),
        ("android", "1"),
        ("sptoken", session.Services.SaveData.AuthToken),
    ];

    public Task<T> Get<T>(FormattableString path) => Send(HttpMethod.Get, session.Settings.HttpHost, path, null, Json<T>);

    public Task<string> GetText(FormattableString path) => Send(HttpMethod.Get, session.Settings.HttpHost, path, null, Encoding.UTF8.GetString);

    /// <summary>What there may be none of: an empty reply.</summary>
    public Task<T?> GetOrNothing<T>(FormattableString path) where T : class => Send(HttpMethod.Get, session.Settings.HttpHost, path, null, JsonOrNothing<T>);

    /// <summary>A file beside the game's calls.</summary>
    public Task<byte[]> GetFile(FormattableString path) => Send(HttpMethod.Get, session.Settings.HttpRoot, path, null, body => body);

    public Task<T> Post<T>(FormattableString path, params (string Name, object Value)[] form) =>
        Send(HttpMethod.Post, session.Settings.HttpHost, path, form, Json<T>);

    public Task<string> Post(FormattableString path, params (string Name, object Value)[] form) =>
        Send(HttpMethod.Post, session.Settings.HttpHost, path, form, Encoding.UTF8.GetString);

    public Task<T?> PostOrNothing<T>(FormattableString path, params (string Name, object Value)[] form) where T : class =>
        Send(HttpMethod.Post, session.Settings.HttpHost, path, form, JsonOrNothing<T>);

    public void Dispose() => _client.Dispose();

    private async Task<T> Send<T>(HttpMethod method, string host, FormattableString path, (string Name, object Value)[]? form, Func<byte[], T> read)
    {
        // The ids within a path are nobody else's business, so the log shows only its pattern.
        var name = $"{method} {path.Format}";
        var address = host + Escape(path);
        (string Name, string Value)[] headers = [.. Header, ("number", Settings.NewSecret(32))];
        isConnect = true;
        try
        {
            var result = await Reach(Write, read);
            session.Handover.IsMaintenance = false;
            session.Log.Write(name);
            return result;
        }
        catch (WebFailure failure)
        {
            if (failure.Status == HttpStatusCode.BadGateway) session.Handover.IsMaintenance = true;
            if (failure.Status == HttpStatusCode.Forbidden) session.Handover.IsOutdated = true;
            if (failure.Status is null or HttpStatusCode.Unauthorized) session.Handover.IsBootError = true;
            session.Log.Error(name, failure);
            throw;
        }
        finally
        {
            isConnect = false;
        }

        HttpRequestMessage Write()
        {
            var request = new HttpRequestMessage(method, address);
            foreach (var (header, value) in headers) request.Headers.TryAddWithoutValidation(header, value);
            if (form is not null) request.Content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Name, $"{field.Value}")));
            return request;
        }
    }

    /// <summary>
    /// Asks again while the server is gone for a moment. It is the very same request, number and all, so the server knows what it has done already:
    /// nothing is bought twice. The boot finds out at once whether there is a server.
    /// </summary>
    private async Task<T> Reach<T>(Func<HttpRequestMessage> write, Func<byte[], T> read)
    {
        var limit = session.Loop.Now + TimeSpan.FromSeconds(NetworkManager.Absence);
        while (true)
        {
            try
            {
                using var request = write();
                return await session.Loop.Outside(() => Ask(request, read));
            }
            catch (WebFailure failure) when (failure.IsBrokenLine && !session.Handover.IsBoot && session.Loop.Now < limit)
            {
                await session.Loop.Delay(RetryTime);
            }
        }
    }

    private async Task<T> Ask<T>(HttpRequestMessage request, Func<byte[], T> read)
    {
        try
        {
            using var reply = await _client.SendAsync(request).ConfigureAwait(false);
            var body = await reply.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            return reply.IsSuccessStatusCode
                ? read(body)
                : throw new WebFailure($"The server answered {(int)reply.StatusCode}.", reply.StatusCode, Encoding.UTF8.GetString(body));
        }
        catch (JsonException error)
        {
            throw new WebFailure("The reply can't be read.", cause: error);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            throw new WebFailure("The server does not answer.", cause: error);
        }
    }

    private static T Json<T>(byte[] body) => JsonHelper.FromJson<T>(body);

    private static T? JsonOrNothing<T>(byte[] body) where T : class => body.Length == 0 ? null : Json<T>(body);

    /// <summary>Whatever is put into a path stays one part of it.</summary>
    public static string Escape(FormattableString path) =>
        string.Format(path.Format, [.. path.GetArguments().Select(value => Segment($"{value}"))]);

    private static string Segment(string value) =>
        value is "." or ".." ? throw new WebFailure("No such address.") : Uri.EscapeDataString(value);
}
