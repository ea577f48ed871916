using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>Each day puts a whole copy of the database beside it. A damaged one never takes the place of a good copy.</summary>
internal sealed class DailyCopy : IAsyncDisposable
{
    private static readonly TimeSpan Look = TimeSpan.FromHours(1);

    private readonly string _file;
    private readonly ILogger _log;
    private readonly ITimer _round;

    public DailyCopy(string file, TimeProvider time, ILogger log)
    {
        (_file, _log) = (file, log);
        _round = time.CreateTimer(_ => Make(), null, Timeout.InfiniteTimeSpan, Look);
    }

    private string Copy => _file + ".copy";

    public void Begin() => _round.Change(TimeSpan.Zero, Look);

    public ValueTask DisposeAsync() => _round.DisposeAsync();

    private void Make()
    {
        if ((DateTime.UtcNow - File.GetLastWriteTimeUtc(Copy)).Duration() < TimeSpan.FromDays(1)) return;
        var unfinished = Copy + ".new";
        try
        {
            File.Delete(unfinished);
            // A connection of its own: nobody has to wait for it.
            using var reader = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = _file, Mode = SqliteOpenMode.ReadWrite, Pooling = false }.ToString());
            if (reader.ExecuteScalar<string>("PRAGMA quick_check(1)") is not "ok" and var damage) throw new InvalidDataException($"The database is damaged: {damage}");
            reader.Execute("VACUUM INTO @unfinished", new { unfinished });
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException or InvalidDataException)
        {
            _log.LogError(error, "The database could not be copied");
        }
    }
}
