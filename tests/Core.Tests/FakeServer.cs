using System.Net;
using System.Text;
using Kiban;
using Model;

namespace Core.Tests;

/// <summary>Answers a game's requests by a table, and remembers them.</summary>
public sealed class FakeServer : HttpMessageHandler
{
    public sealed record Request(string Path, string Form, IReadOnlyDictionary<string, string> Headers);

    /// <summary>Status and body by the path after the server's root.</summary>
    public Dictionary<string, Func<string, (int Status, string Body)>> Replies { get; } = [];

    public List<Request> Requests { get; } = [];

    public IEnumerable<string> Paths => Requests.Select(request => request.Path);

    public string this[string path]
    {
        set => Replies[path] = _ => (200, value);
    }

    public static FakeServer WithMasterData(params MgCard[] cards) => new()
    {
        ["app/mqtt/host"] = """{"host":"127.0.0.1"}""",
        ["app/mg_card/all"] = JsonHelper.ToJson(cards.ToList()),
        ["app/mg_stage/all"] = "[]",
        ["app/mg_class/all"] = "[]",
        ["app/mg_card/rarity"] = "[]",
        ["app/mg_adjust/get"] = "{}",
        ["app/up_root/login_mobile/"] = "token2",
        ["app/up_root/init/"] = Account,
        ["app/up_root/get_mobile/"] = Account,
        ["app/ug_card/all/root/"] = "[]",
    };

    public const string Account = """{"id":"account","name":"信長","ug_root_id":"root","ug_root":{"id":"root"},"up_root_ex":{"user_id":"view","token":"token1","tutorial":1}}""";

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var path = request.RequestUri!.GetComponents(UriComponents.Path, UriFormat.UriEscaped);
        var form = request.Content is null ? "" : Uri.UnescapeDataString((await request.Content.ReadAsStringAsync(cancel)).Replace('+', ' '));
        Requests.Add(new(path, form, request.Headers.ToDictionary(header => header.Key, header => header.Value.Single())));
        if (!Replies.TryGetValue(path, out var reply)) return new(HttpStatusCode.NotFound);
        var (status, body) = reply(form);
        if (status == 0) await Task.Delay(Timeout.Infinite, cancel);
        return new((HttpStatusCode)status) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)) };
    }
}
