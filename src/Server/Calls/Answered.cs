using System.Security.Cryptography;
using Dapper;
using Server.Storage;
using SQLitePCL;

namespace Server.Calls;

/// <summary>
/// Keeps for a minute or two what was replied when something was booked. A game that has missed its reply sends the very same request again:
/// it is given that reply, and nothing happens twice. A reply may hold a login, so it is locked with the request, which the file doesn't know.
/// </summary>
internal sealed class Answered
{
    // Apart from the players' own tables: there is nothing in it to be rescued, and an older server can do without it.
    private const string Begin = """
        CREATE TABLE IF NOT EXISTS answered (
            id BLOB PRIMARY KEY,
            created TEXT NOT NULL,
            reply BLOB NOT NULL
        )
        """;

    private static readonly TimeSpan Age = TimeSpan.FromMinutes(1);

    private DateTime _tidied;

    public Answered(Database database) => database.Transact(db => db.Execute(Begin));

    /// <param name="request">Nobody can guess it, and it is the same only when it is sent again.</param>
    public byte[] Once(string request, Ask ask, Func<Ask, object?> answer)
    {
        using var safe = Aes.Create();
        safe.Key = Secret.Hash(request);
        var (id, start, now) = (SHA256.HashData(safe.Key), new byte[16], ask.UtcNow); // each key locks one reply alone, so all may start alike
        if (ask.Db.ExecuteScalar<byte[]>("SELECT reply FROM answered WHERE id = @id", new { id }) is { } known) return safe.DecryptCbc(known, start);

        var changes = raw.sqlite3_total_changes(ask.Db.Handle);
        var reply = Reply.Write(answer(ask));
        ask.Keep();
        if (raw.sqlite3_total_changes(ask.Db.Handle) == changes) return reply;
        ask.Db.Execute("INSERT INTO answered VALUES (@id, @now, @kept)", new { id, now, kept = safe.EncryptCbc(reply, start) });
        if ((now - _tidied).Duration() < Age) return reply;
        ask.Db.Execute("DELETE FROM answered WHERE created < @old OR created > @now", new { old = now - Age, now }); // the clock may have been ahead
        _tidied = now;
        return reply;
    }
}
