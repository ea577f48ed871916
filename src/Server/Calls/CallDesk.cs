using System.Collections.Concurrent;
using System.Text.Json;
using Kiban;
using Model;
using Server.Master;
using Server.Storage;

namespace Server.Calls;

/// <summary>Takes the game's calls: checks who asks, has them answered in one transaction and writes the reply.</summary>
internal sealed class CallDesk(Database database, MasterData master, Settings settings, TimeProvider time, ILogger log)
{
    private readonly ConcurrentDictionary<string, byte[]> _masterReplies = [];

    public void Open(IEndpointRouteBuilder routes)
    {
        var game = routes.MapGroup("/app");
        game.MapGet("mqtt/host", http => Reply(http, () => Write(new MqttHost { host = settings.MqttHost })));
        foreach (var (path, answer) in MasterCalls.All)
            game.MapGet(path, http => Reply(http, () => MasterReply(http, answer)));
        foreach (var call in GameCalls.All)
            game.MapMethods(call.Path, [call.Method], http => Reply(http, () => Write(Answer(call, http))));
    }

    /// <summary>What is the same for everybody is written once.</summary>
    private byte[] MasterReply(HttpContext http, Func<MasterData, string, object?> answer)
    {
        var path = http.Request.Path.Value!;
        if (_masterReplies.TryGetValue(path, out var known)) return known;
        var reply = Write(answer(master, http.Request.RouteValues["id"] as string ?? ""));
        return reply.Length == 0 ? reply : _masterReplies.GetOrAdd(path, reply);
    }

    private object? Answer(GameCall call, HttpContext http)
    {
        var form = call.Method == HttpMethods.Post && http.Request.HasFormContentType ? http.Request.Form : FormCollection.Empty;
        string? Field(string name) => http.Request.RouteValues[name] as string ?? form[name];
        var now = time.GetLocalNow().DateTime;
        return database.Transact(db =>
        {
            var ask = new Ask(db, master, settings, now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond)), http.Request.Headers["sptoken"].ToString(), Field);
            var answer = call.AnswerTo(ask);
            if (call.Method == HttpMethods.Post) ask.Keep();
            return answer;
        });
    }

    private async Task Reply(HttpContext http, Func<byte[]> answer)
    {
        byte[] reply;
        try
        {
            CheckGame(http.Request.Headers);
            if (http.Request.HasFormContentType) await http.Request.ReadFormAsync();
            reply = answer();
        }
        catch (Refusal refusal)
        {
            http.Response.StatusCode = refusal.Status;
            reply = Write(new ErrorMessage { message = refusal.Message });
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

    private static byte[] Write(object? answer) => answer switch
    {
        null => [],
        string text => System.Text.Encoding.UTF8.GetBytes(text),
        _ => JsonSerializer.SerializeToUtf8Bytes(answer, JsonHelper.Options.GetTypeInfo(answer.GetType())),
    };
}
