using Dapper;
using Model;

namespace Server.Accounts;

/// <summary>Takes an account to another device, by way of an outside login that it was linked to.</summary>
internal static class TransferCalls
{
    public static object NewToken(Ask ask)
    {
        // A new device has no account yet: its token can fetch one, but not link one.
        var player = ask.Has("id") ? ask.Player : null;
        if (player is not null && player.ViewId != ask.Id("id")) throw Refusal.BadToken();
        var token = Secret.NewToken();
        ask.Db.Execute("DELETE FROM transfer WHERE created < @old", new { old = ask.Now - Links.TimeToLogIn });
        ask.Db.Execute("INSERT INTO transfer (token, created, player_id) VALUES (@token, @now, @player)", new { token, now = ask.Now, player = player?.Id });
        return new InheritToken { token = token, end_point = ask.Settings.HttpRoot };
    }

    /// <summary>The account gets a new key: the device that it was on can't open it any more.</summary>
    public static object? TakeOver(Ask ask)
    {
        var found = ask.Db.ExecuteScalar<long?>(
            "DELETE FROM transfer WHERE token = @token AND created >= @old AND found_id IS NOT NULL RETURNING found_id",
            new { token = ask.Text("token"), old = ask.Now - Links.TimeToLogIn });
        if (found is null) return null;
        var player = Players.OfRoot(ask.Db, found.Value)!;
        player.AccountId = Secret.NewId();
        var token = Players.NewSession(player, ask.UtcNow);
        Players.Save(ask.Db, player);
        return player.Account(token, Links.Of(ask.Db, player));
    }

    public static object? Unlink(Ask ask)
    {
        ask.Db.Execute("DELETE FROM link WHERE player_id = @player AND service = @service", new { player = ask.Player.Id, service = ask.Text("service") });
        return null;
    }
}
