using System.Text.RegularExpressions;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>Writes whole rows of a table whose columns are named like the properties of its class.</summary>
internal static partial class Row<T> where T : class
{
    private static readonly string[] Fields = [.. typeof(T).GetProperties().Where(field => field.CanWrite).Select(field => field.Name)];
    private static readonly string Table = Column(typeof(T).Name);

    private static readonly string InsertSql =
        $"INSERT INTO {Table} ({string.Join(", ", Fields.Select(Column))}) VALUES ({string.Join(", ", Fields.Select(field => "@" + field))})";

    private static readonly string UpdateSql =
        $"UPDATE {Table} SET {string.Join(", ", Fields.Where(field => field != "Id").Select(field => $"{Column(field)} = @{field}"))} WHERE id = @Id";

    public static void Insert(SqliteConnection db, params IEnumerable<T> rows) => db.Execute(InsertSql, rows);

    public static void Update(SqliteConnection db, T row) => db.Execute(UpdateSql, row);

    private static string Column(string name) => WordStart().Replace(name, "_$0").ToLowerInvariant();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex WordStart();
}
