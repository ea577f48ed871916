using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>Writes rows of a table whose columns are named like the properties of its class.</summary>
internal static partial class Row<T> where T : class
{
    private static readonly PropertyInfo[] Fields = [.. typeof(T).GetProperties().Where(field => field.CanWrite)];
    private static readonly string Table = Column(typeof(T).Name);

    private static readonly string InsertSql =
        $"INSERT INTO {Table} ({string.Join(", ", Fields.Select(field => Column(field.Name)))}) VALUES ({string.Join(", ", Fields.Select(field => "@" + field.Name))})";

    private static readonly string FindSql = $"SELECT * FROM {Table} WHERE id = @Id";

    public static void Insert(SqliteConnection db, params IEnumerable<T> rows) => db.Execute(InsertSql, rows);

    /// <summary>Writes only what differs. That is little as a rule, and each index left alone saves more time than a look at the old row takes.</summary>
    public static void Update(SqliteConnection db, T row)
    {
        var old = db.QueryFirst<T>(FindSql, row);
        var changes = Fields
            .Where(field => !StructuralComparisons.StructuralEqualityComparer.Equals(field.GetValue(old), field.GetValue(row)))
            .Select(field => $"{Column(field.Name)} = @{field.Name}").ToArray();
        if (changes.Length > 0) db.Execute($"UPDATE {Table} SET {string.Join(", ", changes)} WHERE id = @Id", row);
    }

    private static string Column(string name) => WordStart().Replace(name, "_$0").ToLowerInvariant();

    [GeneratedRegex("(?<!^)[A-Z]")]
    private static partial Regex WordStart();
}
