using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>A database of which perhaps only a part can be read, or nothing.</summary>
internal sealed class Wreck(string file) : IDisposable
{
    private const int Passes = 4;

    private readonly SqliteConnection? _file = File.Exists(file) ? Open(file) : null;

    public List<IDictionary<string, object>> Rows(string table)
    {
        var rows = new List<IDictionary<string, object>>();
        for (var pass = 0; pass < Passes; pass++)
        {
            try
            {
                // What lies behind a damaged place is reached from the other end.
                _file?.Execute($"PRAGMA reverse_unordered_selects = {pass % 2}");
                foreach (var row in _file?.Query($"SELECT * FROM {table}", buffered: false) ?? []) rows.Add(row);
                break;
            }
            catch (SqliteException error) when (Damage.Is(error))
            {
                // What could not be read once may be read the next time.
            }
        }
        return rows;
    }

    public void Dispose() => _file?.Dispose();

    private static SqliteConnection? Open(string file)
    {
        try
        {
            return Damage.Exclude(() => Begin("SELECT * FROM sqlite_schema"));
        }
        catch (SqliteException whole) when (Damage.Is(whole))
        {
            try
            {
                return Begin("PRAGMA writable_schema = ON"); // has it open what is cut short, and read the tables that it can make out
            }
            catch (SqliteException part) when (Damage.Is(part))
            {
                return null;
            }
        }

        SqliteConnection Begin(string command) => Database.Connect(file, SqliteOpenMode.ReadOnly, db => db.Execute(command));
    }
}
