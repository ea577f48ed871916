using Kiban;

namespace Server.Tests;

public sealed class FriendTests : IDisposable
{
    private readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Two_players_become_friends() => _server.Loop.Run(async () =>
    {
        var (a, b) = (await _server.Player("武蔵"), await _server.Player("小次郎"));
        var (friendsOfA, friendsOfB) = (a.Services.UpFriend, b.Services.UpFriend);
        var (viewOfA, viewOfB) = (a.Services.SaveData.UserID, b.Services.SaveData.UserID);
        var (rootOfA, rootOfB) = (a.Services.SaveData.Account.ug_root_id, b.Services.SaveData.Account.ug_root_id);

        foreach (var nobody in new[] { "5", viewOfA }) await Expect.Refused(-1001, () => friendsOfA.GetUserData(nobody));
        Assert.Equal("小次郎", (await friendsOfA.GetUserData(viewOfB)).name);
        Assert.Equal(viewOfB, (await friendsOfA.PreRequest(rootOfB)).view_id);
        Assert.Equal(rootOfB, Assert.Single(await friendsOfA.Request(viewOfB)).ug_root_id);
        await Expect.Refused(-1003, () => friendsOfA.Request(viewOfB));
        await Expect.Refused(-1004, () => friendsOfB.Request(viewOfA));
        Assert.Equal(rootOfA, Assert.Single(await friendsOfB.AcceptList()).ug_root_id);

        await friendsOfA.Delete(rootOfB);
        await friendsOfB.Accept(rootOfA); // too late
        Assert.Empty(await friendsOfB.List());
        await friendsOfA.Request(viewOfB);

        await friendsOfB.Accept(rootOfA);
        await Expect.Refused(-1002, () => friendsOfA.PreRequest(rootOfB));
        Assert.Empty(await friendsOfA.ApplicateList());
        await friendsOfA.Favorite(rootOfB);
        await friendsOfB.OnlineStatus(Config.OnlineStatus.MATCH);
        Assert.Equal((true, Config.OnlineStatus.MATCH), await Friend(friendsOfA));
        Assert.Equal((false, Config.OnlineStatus.OFFLINE), await Friend(friendsOfB)); // has never said to be online
        await _server.Pass(TimeSpan.FromMinutes(3));
        Assert.Equal((true, Config.OnlineStatus.OFFLINE), await Friend(friendsOfA));

        await friendsOfB.Delete(rootOfA);
        Assert.Empty(await friendsOfA.List());

        static async Task<(bool, Config.OnlineStatus)> Friend(Service.Calls.UpFriend of)
        {
            var friend = Assert.Single(await of.List());
            return (friend.favorite_flag, friend.online_status);
        }
    });

    [Fact]
    public void The_last_login_is_told_in_universal_time() => _server.Loop.Run(async () =>
    {
        _server.Time.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("Japan", TimeSpan.FromHours(9), null, null));
        var player = await _server.Player();
        var seen = await (await _server.Player()).Services.UpFriend.GetUserData(player.Services.SaveData.UserID);
        Assert.Equal("2026-05-06 12:00:00", seen.last_login);
        Assert.Equal(seen.last_login, player.Services.SaveData.Account.modified);
    });

    [Fact]
    public void A_list_holds_thirty_friends() => _server.Loop.Run(async () =>
    {
        var (popular, late) = (await _server.Player(), await _server.Player());
        var (viewOfPopular, rootOfPopular) = (popular.Services.SaveData.UserID, popular.Services.SaveData.Account.ug_root_id);
        await late.Services.UpFriend.Request(viewOfPopular);
        for (var i = 0; i < Config.FRIEND_LIMIT; i++)
        {
            var friend = await _server.Player();
            await friend.Services.UpFriend.Request(viewOfPopular);
            await popular.Services.UpFriend.Accept(friend.Services.SaveData.Account.ug_root_id);
        }
        var stranger = await _server.Player();
        await Expect.Refused(-1005, () => stranger.Services.UpFriend.Request(viewOfPopular));
        await Expect.Refused(-1006, () => popular.Services.UpFriend.Request(stranger.Services.SaveData.UserID));
        await Expect.Refused(-1006, () => popular.Services.UpFriend.Accept(late.Services.SaveData.Account.ug_root_id));
        Assert.Equal(Config.FRIEND_LIMIT, (await popular.Services.UpFriend.List()).Count);
    });
}
