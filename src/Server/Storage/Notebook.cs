using Dapper;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server.Storage;

/// <summary>
/// What the server has in mind for a while: who fights whom, who has an appointment, and what one player has said and the other hasn't read yet.
/// Should it be killed, the next one goes on with that. Its file is apart from the players' own: there is nothing in it to be rescued.
/// </summary>
public sealed class Notebook : IDisposable
{
    private const string Begin = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = OFF;
        CREATE TABLE IF NOT EXISTS note (
            kind TEXT NOT NULL,
            name TEXT NOT NULL,
            written INTEGER NOT NULL,
            text BLOB NOT NULL,
            PRIMARY KEY (kind, name)
        ) WITHOUT ROWID
        """;

    private readonly TimeProvider _time;
    private readonly SqliteConnection _file;

    public Notebook(string file, TimeProvider time)
    {
        _time = time;
        try
        {
            _file = Open(file);
        }
        catch (SqliteException)
        {
            foreach (var part in new[] { file, file + "-wal", file + "-shm" }) File.Delete(part);
            _file = Open(file);
        }
    }

    private long Now => _time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Writes a note in place of the one of that name; an empty one only crosses it out.</summary>
    public void Write(string kind, string name, byte[] text)
    {
        try
        {
            lock (_file)
                _file.Execute(text.Length == 0 ? "DELETE FROM note WHERE kind = @kind AND name = @name" : "INSERT OR REPLACE INTO note VALUES (@kind, @name, @Now, @text)", new { kind, name, Now, text });
        }
        catch (SqliteException)
        {
            // It would be missed only after a second misfortune.
        }
    }

    /// <summary>All notes of a kind that are no older than that. The others are thrown away.</summary>
    public List<(string Name, byte[] Text)> Read(string kind, TimeSpan age)
    {
        lock (_file)
        {
            _file.Execute("DELETE FROM note WHERE kind = @kind AND written < @since", new { kind, since = Now - (long)age.TotalSeconds });
            return [.. _file.Query<(string, byte[])>("SELECT name, text FROM note WHERE kind = @kind", new { kind })];
        }
    }

    public void Dispose()
    {
        lock (_file) _file.Dispose();
    }

    private static SqliteConnection Open(string file) => Database.Connect(file, SqliteOpenMode.ReadWriteCreate, db =>
    {
        db.Execute(Begin);
        if (raw.sqlite3_db_readonly(db.Handle, "main") == 1) throw Damage.Found("It can't be written."); // root has played here
        Database.CheckPages(db);
    });
}
