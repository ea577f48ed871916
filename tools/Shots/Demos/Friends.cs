using Kiban;
using Model;

namespace Shots;

/// <summary>A player of this machine's real server who has friends there: some online, one in a battle, some asleep, and one who wants to be a friend.</summary>
internal static class Friends
{
    private static readonly (string Name, string Color, Config.OnlineStatus Status, bool IsFavorite)[] People =
    [
        ("海道一の弓", Config.COLOR_BLUE, Config.OnlineStatus.ONLINE, false), ("さくら", Config.COLOR_YELLOW, Config.OnlineStatus.MATCH, true),
        ("こじろう", Config.COLOR_GREEN, Config.OnlineStatus.ONLINE, false), ("独眼竜の右目", Config.COLOR_BLACK, Config.OnlineStatus.ONLINE, true),
        ("越後の龍", Config.COLOR_GREEN, Config.OnlineStatus.OFFLINE, false), ("甲州の古狸", Config.COLOR_RED, Config.OnlineStatus.OFFLINE, false),
    ];

    [Demo]
    internal static Task FriendBattles(App app) => Player.Enter(app, SceneName.FRIEND, prepare: Befriend);

    [Demo]
    internal static Task FriendList(App app) => Player.Enter(app, SceneName.FRIEND_LIST, prepare: Befriend);

    /// <summary>The first friend invites the player after two seconds, and says yes when he is invited.</summary>
    [Demo]
    internal static Task FriendInvites(App app) => Player.Enter(app, SceneName.FRIEND, prepare: async session =>
    {
        await Befriend(session);
        var friend = await Join(session, "誘い上手", Config.COLOR_RED);
        await BecomeFriends(friend, session);
        _ = InviteLater();

        async Task InviteLater()
        {
            await session.Loop.Delay(2);
            await Invite(friend, session, FriendTopic.REQUEST);
        }
    });

    /// <summary>A friend asks for a battle as soon as the player is in.</summary>
    [Demo]
    internal static async Task Invited(App app)
    {
        await Player.Enter(app, SceneName.MAIN_MENU);
        var session = app.Session;
        var friend = await Join(session, "お市", Config.COLOR_BLUE);
        await BecomeFriends(friend, session);
        while (!session.Handover.IsLogin) await session.Loop.NextFrame();
        await Invite(friend, session, FriendTopic.NOTIFICATION);
    }

    private static Task Invite(Session friend, Session session, string topic)
    {
        var request = FriendDataSP.Of(friend.Services.SaveData.Account);
        (request.token, request.requestTime) = ("demo", DateTimeOffset.UtcNow);
        return friend.Mqtt.Publish(MqttTopic.FriendBattle, $"{session.Services.SaveData.Account.ug_root_id}/{topic}", IndexedRecord.Serialize(request));
    }

    private static async Task Befriend(Session session)
    {
        if ((await session.Services.UpFriend.List()).Count > 0) return;
        foreach (var (name, color, status, isFavorite) in People)
        {
            var friend = await Join(session, name, color);
            await BecomeFriends(friend, session);
            await friend.Services.UpFriend.OnlineStatus(status);
            if (isFavorite) await session.Services.UpFriend.Favorite(friend.Services.SaveData.Account.ug_root_id);
        }
        await (await Join(session, "村上水軍", Config.COLOR_BLUE)).Services.UpFriend.Request(session.Services.SaveData.UserID);
    }

    internal static async Task<Session> Join(Session session, string name, string color)
    {
        var friend = new Session(session.Loop, session.Settings, Directory.CreateTempSubdirectory("friend").FullName);
        await new Boot(friend).Run();
        await friend.Services.SaveData.Create(name, color, "");
        return friend;
    }

    private static async Task BecomeFriends(Session friend, Session session)
    {
        await friend.Services.UpFriend.Request(session.Services.SaveData.UserID);
        await session.Services.UpFriend.Accept(friend.Services.SaveData.Account.ug_root_id);
    }
}
