using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;

namespace Server.Friends;

/// <summary>Brings players together who know each other.</summary>
internal static class FriendCalls
{
    private const int NoSuchId = -1001, AlreadyFriends = -1002, AlreadyAsked = -1003, AskedByThem = -1004, TheirListFull = -1005, OwnListFull = -1006;

    public static object Friends(Ask ask) => Rows(ask, "SELECT friend_id, favorite FROM friend WHERE player_id = @Id AND accepted");

    public static object Sent(Ask ask) => Rows(ask, "SELECT friend_id, favorite FROM friend WHERE player_id = @Id AND NOT accepted");

    public static object Received(Ask ask) => Rows(ask, "SELECT player_id, 0 FROM friend WHERE friend_id = @Id AND NOT accepted");

    public static object Find(Ask ask) => Other(ask, Players.OfView(ask.Db, ask.Id("friend_id"))).Friend(ask.UtcNow);

    /// <summary>Tells, after a battle, whether the opponent may be asked.</summary>
    public static object Offer(Ask ask)
    {
        var other = Other(ask, Players.OfRoot(ask.Db, ask.Id("friend_id")));
        CheckRequest(ask, other);
        return other.Friend(ask.UtcNow);
    }

    public static object Request(Ask ask)
    {
        var other = Other(ask, Players.OfView(ask.Db, ask.Id("friend_id")));
        CheckRequest(ask, other);
        ask.Db.Execute("INSERT INTO friend VALUES (@me, @other, 0, 0)", new { me = ask.Player.Id, other = other.Id });
        return Sent(ask);
    }

    public static object? Accept(Ask ask)
    {
        var other = Other(ask, Players.OfRoot(ask.Db, ask.Id("friend_id")));
        var pair = new { me = ask.Player.Id, other = other.Id };
        if (!Exists(ask.Db, other, ask.Player, accepted: false)) return null; // taken back meanwhile, as the lists show
        CheckRoom(ask, other);
        ask.Db.Execute("UPDATE friend SET accepted = 1 WHERE player_id = @other AND friend_id = @me", pair);
        ask.Db.Execute("INSERT INTO friend VALUES (@me, @other, 1, 0)", pair);
        return null;
    }

    /// <summary>Ends a friendship, takes a request back or turns one down.</summary>
    public static object? Delete(Ask ask)
    {
        ask.Db.Execute(
            "DELETE FROM friend WHERE (player_id = @me AND friend_id = @other) OR (player_id = @other AND friend_id = @me)",
            new { me = ask.Player.Id, other = ask.Id("friend_id") });
        return null;
    }

    public static object? Favorite(Ask ask)
    {
        ask.Db.Execute(
            "UPDATE friend SET favorite = NOT favorite WHERE player_id = @me AND friend_id = @other AND accepted",
            new { me = ask.Player.Id, other = ask.Id("friend_id") });
        return null;
    }

    public static object? SayOnline(Ask ask)
    {
        ask.Player.OnlineStatus = ask.Choice<Config.OnlineStatus>("status");
        ask.Player.LastSign = ask.UtcNow;
        return null;
    }

    public static bool AreFriends(SqliteConnection db, long one, long other) => Exists(db, one, other, accepted: true);

    private static List<FriendData> Rows(Ask ask, string sql) =>
        [.. ask.Db.Query<(long Id, long Favorite)>(sql, ask.Player).Select(row => Players.OfRoot(ask.Db, row.Id)!.Friend(ask.UtcNow, row.Favorite == 1))];

    /// <summary>Nobody is his own friend.</summary>
    private static Player Other(Ask ask, Player? player) => player is not null && player.Id != ask.Player.Id ? player : throw Refusal.Numbered(NoSuchId, player?.Name ?? "");

    private static void CheckRequest(Ask ask, Player other)
    {
        if (Exists(ask.Db, ask.Player, other, accepted: true)) throw Refusal.Numbered(AlreadyFriends, other.Name);
        if (Exists(ask.Db, ask.Player, other, accepted: false)) throw Refusal.Numbered(AlreadyAsked, other.Name);
        if (Exists(ask.Db, other, ask.Player, accepted: false)) throw Refusal.Numbered(AskedByThem, other.Name);
        CheckRoom(ask, other);
    }

    private static void CheckRoom(Ask ask, Player other)
    {
        if (Count(ask.Db, other) >= Config.FRIEND_LIMIT) throw Refusal.Numbered(TheirListFull, other.Name);
        if (Count(ask.Db, ask.Player) >= Config.FRIEND_LIMIT) throw Refusal.Numbered(OwnListFull, other.Name);
    }

    private static bool Exists(SqliteConnection db, Player from, Player to, bool accepted) => Exists(db, from.Id, to.Id, accepted);

    private static bool Exists(SqliteConnection db, long from, long to, bool accepted) => db.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM friend WHERE player_id = @from AND friend_id = @to AND accepted = @accepted)",
        new { from, to, accepted });

    private static int Count(SqliteConnection db, Player player) =>
        db.ExecuteScalar<int>("SELECT count(*) FROM friend WHERE player_id = @Id AND accepted", player);
}
