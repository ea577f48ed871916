using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// Each hour puts a whole copy of the database beside it, for the day on which that can't be read any more.
/// A damaged one never takes the place of a good copy.
/// </summary>
internal sealed class SpareCopy : IAsyncDisposable
{
    private static readonly TimeSpan Look = TimeSpan.FromMinutes(1), Age = TimeSpan.FromHours(1);

    private readonly string _file;
    private readonly ILogger _log;
    private readonly ITimer _round;

    public SpareCopy(string file, TimeProvider time, ILogger log)
    {
        (_file, _log) = (file, log);
        _round = time.CreateTimer(_ => Make(), null, Timeout.InfiniteTimeSpan, Look);
    }

    private string Copy => Of(_file);

    public static string Of(string file) => file + ".copy";

    /// <summary>Whether the copy knows players whom the database doesn't. One that is damaged itself knows nothing.</summary>
    public static bool HasOthers(SqliteConnection db)
    {
        if (!File.Exists(Of(db.DataSource))) return false;
        var known = db.Query<long>("SELECT id FROM player").ToHashSet();
        try
        {
            return Damage.Exclude(() =>
            {
                using var copy = Database.Connect(Of(db.DataSource), SqliteOpenMode.ReadOnly, _ => { });
                if (copy.Query<long>("SELECT id FROM player").All(known.Contains)) return false;
                Database.CheckPages(copy);
                return true;
            });
        }
        catch (SqliteException)
        {
            return false;
        }
    }

    public void Begin() => _round.Change(TimeSpan.Zero, Look);

    public ValueTask DisposeAsync() => _round.DisposeAsync();

    private void Make()
    {
        if ((DateTime.UtcNow - File.GetLastWriteTimeUtc(Copy)).Duration() < Age) return;
        var unfinished = Copy + ".new";
        try
        {
            File.Delete(unfinished);
            // A connection of its own: nobody has to wait for it.
            using var reader = Database.Connect(_file, SqliteOpenMode.ReadWrite, Database.Check);
            if (!reader.ExecuteScalar<bool>("SELECT EXISTS (SELECT * FROM player)")) return; // a copy of nothing would be of no use for an hour
            reader.Execute("VACUUM INTO @unfinished", new { unfinished });
            reader.Execute("PRAGMA wal_checkpoint"); // should the journal ever be lost, the file alone is not older than its copy
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            _log.LogError(error, "The database could not be copied");
        }
    }
}
