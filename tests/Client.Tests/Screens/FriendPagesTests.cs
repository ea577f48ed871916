/*
 * Checks the friends' list of a wide screen, which is shown in pages and worked with keys.
 * FriendPages gets its friends from the player's Room, so Play fills the server's list before
 * Enter loads it. Press then sends keys one by one, and the tests read the page, the cursor, the
 * sounds and the scene chosen.
 */
using Model;
using Screens.Friends;

namespace Client.Tests.Screens;

public sealed class FriendPagesTests : IDisposable
{
    private readonly MainLoop _loop = new(new JumpClock());
    private readonly FriendPlayer _player;
    private readonly FriendPages _pages;

    public FriendPagesTests()
    {
        _player = new(_loop, new FakePost(_loop), "11", "武蔵", MailStyle.Wide);
        _pages = new(_player, _player.Room);
    }

    public void Dispose() => _player.Dispose();

    private void Play(int friends, Func<Task> test) => _loop.Run(async () =>
    {
        // Friends 0 to 2 are in a match, 3 and 4 online and the rest offline; 5 is the favourite.
        // With fewer than four friends nobody can be invited.
        _player.SetFriends([.. Enumerable.Range(0, friends).Select(i => new FriendData
        {
            ug_root_id = $"{20 + i}", name = $"友{i}", favorite_flag = i == 5, online_status = i < 3 ? Config.OnlineStatus.MATCH : i < 5 ? Config.OnlineStatus.ONLINE : Config.OnlineStatus.OFFLINE,
        })]);
        await _player.Enter();
        await test();
        await _player.Leave();
    });

    private async Task Press(params Key[] keys)
    {
        // Each key is awaited before the next, so a later key meets the state that the earlier one
        // left.
        foreach (var key in keys) await _pages.Press(key);
    }

    [Fact]
    public void Favourites_come_first_then_who_can_fight() => Play(8, async () =>
    {
        // The favourite leads though he is offline, then come those online, in a match and
        // offline. Six fill the first page and two are left for the second.
        Assert.Equal("友5 友3 友4 友0 友1 友2", string.Join(' ', _pages.Shown.Select(friend => friend.name)));
        await Press(Key.Right);
        Assert.Equal("友6 友7", string.Join(' ', _pages.Shown.Select(friend => friend.name)));
    });

    [Fact]
    public void The_cursor_stays_at_the_ends_of_the_page() => Play(8, async () =>
    {
        // Up and Left change nothing at the start, nor do the last Down and Right on a second page
        // of two friends. With eight friends such keys still sound, hence seven sounds for seven
        // keys.
        await Press(Key.Up, Key.Left, Key.Down, Key.Right, Key.Down, Key.Down, Key.Right);
        Assert.Equal((1, 1), (_pages.Page, _pages.Selected));
        Assert.Equal(7, _player.Sound.Heard.Count(sound => sound == Config.SE.CURSOR));
    });

    [Fact]
    public void The_cursor_stays_with_its_friend_when_another_one_comes() => Play(2, async () =>
    {
        // The pages don't follow the room by themselves here; without this line the new lists
        // would not reach them.
        _player.Room.Changed += _pages.Update;
        await Press(Key.Down);
        var friend = _pages.Shown[1];
        // One friend goes and one who is online comes. The check goes by name, since the place in
        // the list may change.
        _player.SetFriends([friend, new() { ug_root_id = "1", online_status = Config.OnlineStatus.ONLINE }]);
        await _loop.Delay(10);
        Assert.Equal((2, friend.name), (_pages.Shown.Count, _pages.Shown[_pages.Selected].name));
        _player.SetFriends([]);
        await _loop.Delay(10);
        Assert.Equal(0, _pages.Selected);
    });

    [Fact]
    public void A_friend_who_is_away_can_not_be_invited() => Play(1, async () =>
    {
        // The only friend is in a match. Down and Right have nowhere to go and stay silent, so the
        // beep of A is the only sound.
        await Press(Key.Down, Key.Right, Key.A);
        Assert.Equal([Config.SE.BEEP], _player.Sound.Heard);
        Assert.Empty(_player.Asked);
    });

    /// <summary>Nobody is told that a key invites who can't be.</summary>
    [Fact]
    public void Only_who_could_fight_is_offered_to_be_invited() => Play(8, async () =>
    {
        var offered = new List<string?>();
        // Asks before each step down, so that each row of the first page is looked at once. The
        // offline favourite and those in a match must not be offered.
        for (var i = 0; i < FriendPages.Rows; i++)
        {
            if (_pages.CanInvite) offered.Add(_pages.Shown[_pages.Selected].name);
            await Press(Key.Down);
        }
        Assert.Equal(["友3", "友4"], offered);
    });

    [Fact]
    public void Without_friends_there_is_a_way_to_find_some() => Play(0, async () =>
    {
        // Of the four keys exactly one may lead away, and none may fail on the empty list.
        await Press(Key.A, Key.Up, Key.X, Key.B);
        Assert.Equal([SceneName.FRIEND_LIST], _player.Went);
    });
}
