using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// The one file that keeps everything the players have. All work is done in transactions, one after the other:
/// no call ever sees half of another one, and each takes far less than a millisecond.
/// </summary>
public sealed class Database : IDisposable
{
    private const int Corrupt = 11, NotADatabase = 26; // as SQLite numbers them

    private readonly SqliteConnection _connection;
    private readonly Lock _turn = new();

    static Database() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    /// <summary>A damaged file is kept aside, and its copy takes its place; if that is damaged as well, a new one.</summary>
    public Database(string file)
    {
        while (_connection is null)
        {
            try
            {
                _connection = Open(file);
            }
            catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NotADatabase)
            {
                Repair = new(damage, DailyCopy.TakeOver(file));
            }
        }
    }

    /// <summary>What was wrong with the file when it was opened; nothing, as a rule.</summary>
    public Repair? Repair { get; }

    /// <summary>Does the work whole or, when it throws, not at all.</summary>
    public T Transact<T>(Func<SqliteConnection, T> work)
    {
        lock (_turn)
        {
            using var transaction = _connection.BeginTransaction();
            var result = work(_connection);
            transaction.Commit();
            return result;
        }
    }

    public void Dispose()
    {
        lock (_turn) _connection.Dispose();
    }

    /// <exception cref="SqliteException">It is damaged.</exception>
    internal static void Check(SqliteConnection connection)
    {
        if (connection.ExecuteScalar<string>("PRAGMA quick_check(1)") is not "ok" and var damage) throw new SqliteException(damage, Corrupt);
    }

    private static SqliteConnection Open(string file)
    {
        if (DailyCopy.IsAllThatIsLeft(file)) throw new SqliteException("It is empty.", Corrupt);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            connection.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA cache_size = -65536");
            Check(connection);
            Tables.Prepare(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
