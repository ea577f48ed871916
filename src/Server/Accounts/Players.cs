using System.Security.Cryptography;
using Dapper;
using Microsoft.Data.Sqlite;
using Server.Storage;

namespace Server.Accounts;

/// <summary>Finds and keeps players.</summary>
public static class Players
{
    public static Player? OfSession(SqliteConnection db, string token) =>
        token == "" ? null : db.QueryFirstOrDefault<Player>("SELECT * FROM player WHERE session = @hash", new { hash = Secret.Hash(token) });

    public static Player? OfAccount(SqliteConnection db, long id) =>
        db.QueryFirstOrDefault<Player>("SELECT * FROM player WHERE account_id = @id", new { id });

    public static Player? OfView(SqliteConnection db, long id) =>
        db.QueryFirstOrDefault<Player>("SELECT * FROM player WHERE view_id = @id", new { id });

    public static Player? OfRoot(SqliteConnection db, long id) =>
        db.QueryFirstOrDefault<Player>("SELECT * FROM player WHERE id = @id", new { id });

    /// <summary>One that nobody has, and short enough to be told a friend and typed.</summary>
    public static long NewViewId(SqliteConnection db)
    {
        while (true)
        {
            var id = RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000);
            if (OfView(db, id) is null) return id;
        }
    }

    public static void Add(SqliteConnection db, Player player) => Row<Player>.Insert(db, player);

    public static void Save(SqliteConnection db, Player player) => Row<Player>.Update(db, player);

    /// <summary>Opens a new session; the player's older one ends.</summary>
    public static string NewSession(Player player, DateTime now)
    {
        var token = Secret.NewToken();
        player.Session = Secret.Hash(token);
        player.LastLogin = player.LastSign = now;
        return token;
    }
}
