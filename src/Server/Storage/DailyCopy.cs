using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// Each day puts a whole copy of the database beside it, for the day on which that can't be read any more.
/// A damaged one never takes the place of a good copy.
/// </summary>
internal sealed class DailyCopy : IAsyncDisposable
{
    private static readonly TimeSpan Look = TimeSpan.FromMinutes(1);

    private readonly string _file;
    private readonly ILogger _log;
    private readonly ITimer _round;

    public DailyCopy(string file, TimeProvider time, ILogger log)
    {
        (_file, _log) = (file, log);
        _round = time.CreateTimer(_ => Make(), null, Timeout.InfiniteTimeSpan, Look);
    }

    private string Copy => Of(_file);

    public static bool IsAllThatIsLeft(string file) => new FileInfo(file) is not { Exists: true, Length: > 0 } && File.Exists(Of(file));

    /// <summary>Keeps the damaged database aside and puts the copy into its place. Tells from when that is, if there is one.</summary>
    public static DateTime? TakeOver(string file)
    {
        foreach (var part in new[] { "", "-wal", "-shm" }) WholeFile.KeepAside(file + part, "bad");
        if (!File.Exists(Of(file))) return null;
        var made = File.GetLastWriteTime(Of(file));
        File.Move(Of(file), file);
        return made;
    }

    public void Begin() => _round.Change(TimeSpan.Zero, Look);

    public ValueTask DisposeAsync() => _round.DisposeAsync();

    private static string Of(string file) => file + ".copy";

    private void Make()
    {
        if ((DateTime.UtcNow - File.GetLastWriteTimeUtc(Copy)).Duration() < TimeSpan.FromDays(1)) return;
        var unfinished = Copy + ".new";
        try
        {
            File.Delete(unfinished);
            // A connection of its own: nobody has to wait for it.
            using var reader = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = _file, Mode = SqliteOpenMode.ReadWrite, Pooling = false }.ToString());
            if (!reader.ExecuteScalar<bool>("SELECT EXISTS (SELECT * FROM player)")) return; // a copy of nothing would be good for a day
            Database.Check(reader);
            reader.Execute("VACUUM INTO @unfinished", new { unfinished });
            File.Move(unfinished, Copy, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            _log.LogError(error, "The database could not be copied");
        }
    }
}
