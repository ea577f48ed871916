using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Kiban;
using Server.Master;

namespace Server.Calls;

/// <summary>Answers as the game reads them: records and lists as JSON, texts as they are, nothing as an empty reply.</summary>
internal static class Reply
{
    public static byte[] Write(object? answer) => answer switch
    {
        null => [],
        byte[] written => written,
        string text => Encoding.UTF8.GetBytes(text),
        _ => JsonSerializer.SerializeToUtf8Bytes(answer, JsonHelper.Options.GetTypeInfo(answer.GetType())),
    };
}

/// <summary>The replies about the game's own data. They are the same for everybody, so each is written once.</summary>
internal sealed class MasterReplies(MasterData master)
{
    private readonly ConcurrentDictionary<(string Call, string Id), byte[]> _known = [];

    public MasterData Master => master;

    public byte[] To(string call, string id, Func<MasterData, string, object?> answer)
    {
        if (_known.TryGetValue((call, id), out var known)) return known;
        var reply = Reply.Write(answer(master, id));
        return reply.Length == 0 ? reply : _known.GetOrAdd((call, id), reply);
    }
}
