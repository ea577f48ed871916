using Dapper;
using Kiban;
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

    /// <summary>The ids of all whom the copy knows; a copy that can't be read knows nobody.</summary>
    public static IEnumerable<long> Players(string file)
    {
        if (!File.Exists(Of(file))) return [];
        try
        {
            var players = new List<long>();
            Damage.Exclude(() => Database.Connect(Of(file), SqliteOpenMode.ReadOnly, db => players = db.Query<long>("SELECT id FROM player NOT INDEXED").AsList())).Dispose();
            return players;
        }
        catch (SqliteException)
        {
            return [];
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
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            _log.LogError(error, "The database could not be copied");
        }
    }
}
