using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>Tells a file that can't be read any more from a disk that has failed for a moment.</summary>
internal static class Damage
{
    // As SQLite numbers them.
    private const int Senseless = 1, Corrupt = 11, NotADatabase = 26;
    private const int ReadError = 266, ShortRead = 522, DamagedDisk = 8458;
    private const int Outdated = Corrupt | 0xff00; // a number of our own

    private const int Tries = 3;
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.5);

    /// <summary>About a file that is being opened: there nothing is asked that a sound one couldn't answer.</summary>
    public static bool Is(SqliteException error) => error.SqliteErrorCode is Senseless or Corrupt or NotADatabase || IsOfDisk(error);

    public static bool IsOfDisk(SqliteException error) => error.SqliteExtendedErrorCode is ReadError or ShortRead or DamagedDisk;

    /// <summary>The file itself is sound, but older than its copy.</summary>
    public static bool IsOutdated(SqliteException error) => error.SqliteExtendedErrorCode == Outdated;

    public static SqliteException Found(string what, bool isOutdated = false) => new(what, Corrupt, isOutdated ? Outdated : Corrupt);

    /// <summary>Reads again what seems damaged: SQLite says so after a single failed read, too.</summary>
    public static T Exclude<T>(Func<T> read)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                return read();
            }
            catch (SqliteException error) when (Is(error) && tries < Tries)
            {
                Thread.Sleep(Pause);
            }
        }
    }
}
