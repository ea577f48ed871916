using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// The one file that keeps everything the players have. All work is done in transactions, one after the other:
/// no call ever sees half of another one, and each takes far less than a millisecond.
/// </summary>
public sealed class Database : IDisposable
{
    private readonly SqliteConnection _connection;
    private readonly Lock _turn = new();

    static Database() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    public Database(string file)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        _connection.Open();
        _connection.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA cache_size = -65536");
        Tables.Prepare(_connection);
    }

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
}
