using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>Makes a new database of all that can still be read of a damaged one, and of what its copy has besides.</summary>
internal static class Rescue
{
    private const int Constraint = 19; // as SQLite numbers it

    /// <summary>Keeps the damaged file aside, and the copy, too. Tells from when that is, if it could be read.</summary>
    /// <exception cref="SqliteException">The disk gives nothing back at all: perhaps it does the next time.</exception>
    public static DateTime? Run(string file, SqliteException damage)
    {
        var (rescued, copy) = (file + ".new", SpareCopy.Of(file));
        File.Delete(rescued);
        // What is newer replaces what is older.
        string[] sources = Damage.IsOutdated(damage) ? [file, copy] : [copy, file];
        string[] read;
        // A file that is unfinished is never used, so it needs no journal beside it.
        using (var to = Database.Connect(rescued, SqliteOpenMode.ReadWriteCreate, db => db.Execute("PRAGMA journal_mode = MEMORY")))
        {
            Tables.Prepare(to);
            using var transaction = to.BeginTransaction();
            read = [.. sources.Where(source => Bring(source, to))];
            transaction.Commit();
        }
        if (read.Length == 0 && Damage.IsOfDisk(damage)) throw damage;
        var made = read.Contains(copy) ? File.GetLastWriteTime(copy) : (DateTime?)null;
        if (made is { } time) File.SetLastWriteTime(rescued, time);
        // It waits in the copy's place: there the next start finds it, should this one be stopped.
        WholeFile.KeepAside(copy, "bad", next: rescued);
        // The journal goes after its file, which would seem newer than it is without it.
        foreach (var part in new[] { file, file + "-wal", file + "-shm" }) WholeFile.KeepAside(part, "bad");
        File.Move(copy, file);
        return made;
    }

    private static bool Bring(string file, SqliteConnection to)
    {
        using var from = new Wreck(file);
        var any = false;
        foreach (var table in Tables.Columns)
        {
            foreach (var row in from.Rows(table.Key))
            {
                var missing = table.Where(column => column.CanBeBlank == 1 && !row.ContainsKey(column.Name)).ToArray(); // an older file may lack some
                foreach (var column in missing) row[column.Name] = "";
                var columns = table.Where(column => row.ContainsKey(column.Name)).ToArray();
                if (columns.Length == 0) continue;
                Put(columns, row, to, missing.Length == 0 ? "REPLACE" : "IGNORE"); // better an hour old than blank
                any = true;
            }
        }
        return any;
    }

    /// <param name="known">What becomes of a row that has been brought already, as SQLite names it.</param>
    private static void Put(Column[] columns, object row, SqliteConnection to, string known)
    {
        var names = string.Join(", ", columns.Select(column => column.Name));
        var values = string.Join(", ", columns.Select(column => $"CAST(@{column.Name} AS {column.Type})")); // a damaged row may hold a text as bytes
        try
        {
            to.Execute($"INSERT OR {known} INTO {columns[0].Table} ({names}) VALUES ({values})", row);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == Constraint)
        {
            // It makes no sense, or its player is lost.
        }
    }
}
