using Kiban;
using Model;
using Server.Master;
using Server.Storage;

namespace Server.Calls;

/// <summary>Takes the game's calls: checks who asks, has them answered in one transaction and sends the reply.</summary>
internal sealed class CallDesk(Database database, Almanac almanac, Settings settings, TimeProvider time, ILogger log)
{
    private readonly Answered _answered = new(database);
    private MasterReplies _master = new(almanac.Today);

    public void Open(IEndpointRouteBuilder routes)
    {
        var game = routes.MapGroup("/app");
        game.MapGet("mqtt/host", http => Send(http, () => Reply.Write(new MqttHost { host = SettingsFor(http.Request).MqttHost })));
        foreach (var (path, answer) in MasterCalls.All)
            game.MapGet(path, http => Send(http, () => MasterOfToday().To(path, http.Request.RouteValues["id"] as string ?? "", answer)));
        foreach (var call in GameCalls.All)
            game.MapMethods(call.Path, [call.Method], http => Send(http, () => Reply.Write(Answer(call, http.Request))));
    }

    private MasterReplies MasterOfToday()
    {
        var today = almanac.Today;
        return _master.Master == today ? _master : _master = new(today);
    }

    /// <summary>Others reach this machine under another name than it has for itself.</summary>
    private Settings SettingsFor(HttpRequest request)
    {
        var own = new UriBuilder(settings.HttpHost);
        if (!request.Host.HasValue || request.Host.Host == own.Host) return settings;
        own.Host = request.Host.Host;
        return settings with { HttpHost = own.Uri.AbsoluteUri, MqttHost = own.Host };
    }

    private object? Answer(GameCall call, HttpRequest request)
    {
        var form = request.HasFormContentType ? request.Form : FormCollection.Empty;
        string? Field(string name) => request.RouteValues[name] as string ?? form[name];
        var now = time.GetLocalNow();
        var (master, second) = (almanac.Today, now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond)));
        var number = request.Headers["number"].FirstOrDefault() ?? Secret.NewToken(); // who sends none never asks again
        return database.Transact(db =>
        {
            var ask = new Ask(db, master, SettingsFor(request), second, request.Headers["sptoken"].ToString(), Field);
            if (call.Method == HttpMethods.Get) return call.AnswerTo(ask);
            var reply = _answered.Once($"{number} {request.Path} {ask.Token}", ask, call.AnswerTo);
            return call.View is { } view ? view(ask) : reply;
        });
    }

    private async Task Send(HttpContext http, Func<byte[]> answer)
    {
        byte[] reply;
        try
        {
            CheckGame(http.Request.Headers);
            reply = answer();
        }
        catch (Refusal refusal)
        {
            http.Response.StatusCode = refusal.Status;
            reply = Reply.Write(new ErrorMessage { message = refusal.Message });
        }
        catch (Exception error) when (error is not (BadHttpRequestException or OperationCanceledException))
        {
            log.LogError(error, "{Method} {Call} failed", http.Request.Method, (http.GetEndpoint() as RouteEndpoint)?.RoutePattern.RawText);
            http.Response.StatusCode = StatusCodes.Status500InternalServerError;
            reply = [];
        }
        http.Response.ContentLength = reply.Length;
        await http.Response.Body.WriteAsync(reply);
    }

    private void CheckGame(IHeaderDictionary headers)
    {
        if (!Secret.Same(headers["authtoken"], settings.AccessToken)) throw Refusal.BadToken();
        if (headers["appver"] != Config.APP_VER) throw Refusal.OldGame();
    }
}
