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

    static Database()
    {
        DefaultTypeMap.MatchNamesWithUnderscores = true;
        SqlMapper.AddTypeHandler(new Dates());
    }

    /// <summary>A damaged file is kept aside, and what can be read of it and of its copy goes on in a new one.</summary>
    public Database(string file)
    {
        try
        {
            _connection = Damage.Exclude(() => Open(file));
        }
        catch (SqliteException damage) when (Damage.Is(damage))
        {
            Repair = new(damage, Rescue.Run(file, damage));
            _connection = Damage.Exclude(() => Open(file));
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

    /// <exception cref="SqliteException">It is damaged, or has lost what was written last.</exception>
    internal static void Check(SqliteConnection db)
    {
        CheckPages(db);
        foreach (var table in Tables.Columns)
        {
            var isWrong = table.Select(column => $"typeof({column.Name}) NOT IN ('null', '{column.Type.ToLowerInvariant()}')");
            if (db.ExecuteScalar<bool>($"SELECT EXISTS (SELECT * FROM {table.Key} WHERE {string.Join(" OR ", isWrong)})")) throw Damage.Found($"A row of {table.Key} can't be read.");
        }
        if (SpareCopy.HasOthers(db)) throw Damage.Found("Players are missing whom its copy has.", isOutdated: true); // nobody is ever deleted
    }

    internal static void CheckPages(SqliteConnection db)
    {
        if (db.ExecuteScalar<string>("PRAGMA integrity_check(1)") is not "ok" and var damage) throw Damage.Found(damage ?? "It can't be checked.");
    }

    /// <summary>A connection that has begun with this, or none.</summary>
    internal static SqliteConnection Connect(string file, SqliteOpenMode mode, Action<SqliteConnection> begin)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false }.ToString());
        try
        {
            connection.Open();
            begin(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private static SqliteConnection Open(string file) => Connect(file, SqliteOpenMode.ReadWriteCreate, db =>
    {
        db.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON; PRAGMA cache_size = -65536");
        Tables.Prepare(db);
        Check(db);
    });
}
