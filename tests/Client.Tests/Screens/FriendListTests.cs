/*
 * Checks the lists of friends, of requests sent and of requests received, the search by number,
 * and the words for refusals and last logins. The constructor prepares the server's replies for
 * one upright player, and Play logs him in and loads the lists before each test on them. A test
 * may then change the replies, and sees the change only if the list is really fetched again. The
 * player's room is never opened, because only his screen and server are needed here. The two tests
 * of LastLogin need neither and call it directly.
 */
using Model;
using Screens.Friends;

namespace Client.Tests.Screens;

public sealed class FriendListTests : IDisposable
{
    private readonly FriendPlayer _player;
    private readonly FriendList _list;

    public FriendListTests()
    {
        var loop = new MainLoop(new JumpClock());
        _player = new(loop, new FakePost(loop), "11", "武蔵", MailStyle.Upright);
        _list = new(_player);
        _player.SetFriends([Friend("お市")]);
        _player.Server["app/up_friend/applicate_list/11"] = "[]";
        // One request is waiting from the start, so that Tap has something to answer.
        _player.Server["app/up_friend/accept_list/11"] = JsonHelper.ToJson(new List<FriendData> { Friend("小次郎") });
        foreach (var call in new[] { "accept", "delete" }) _player.Server[$"app/up_friend/{call}/"] = "";
        _player.Server["app/up_friend/user_data/"] = JsonHelper.ToJson(Friend("半蔵"));
        // The sent list above is empty while this reply holds 半蔵. When he is shown after a
        // request, he comes from the reply itself.
        _player.Server["app/up_friend/request/"] = JsonHelper.ToJson(new List<FriendData> { Friend("半蔵") });
    }

    public void Dispose() => _player.Dispose();

    private static FriendData Friend(string name) => new() { ug_root_id = "12", name = name };

    /// <summary>
    /// The form of the newest request, so it must be read before anything else is sent.
    /// </summary>
    private string LastForm => _player.Server.Requests[^1].Form;

    private void Play(Func<Task> test) => _player.Play(async () =>
    {
        await _list.Load();
        await test();
    });

    [Theory]
    [InlineData(FriendAnswer.YES, "accept", 2)]
    [InlineData(FriendAnswer.NO, "delete", 1)]
    [InlineData(FriendAnswer.CLOSE, null, 1)]
    public void A_request_is_accepted_or_refused(FriendAnswer answer, string? call, int friends) => Play(async () =>
    {
        _player.Say = _ => Task.FromResult(answer);
        await _list.Choose(FriendStatus.ACCEPT);
        // The new lists are laid out before the tap. Two friends and an empty tab can thus only
        // come from fetching again after the call.
        if (call == "accept") _player.SetFriends([Friend("お市"), Friend("小次郎")]);
        if (call is not null) _player.Server["app/up_friend/accept_list/11"] = "[]";
        await _list.Tap(_list.Shown[0]);
        Assert.Equal(["小次郎の申請を受諾します\nよろしいですか？"], _player.Asked);
        // SingleOrDefault throws if both calls were made, and gives null if neither was, which is
        // what closing the question requires.
        Assert.Equal(call, new[] { "accept", "delete" }.SingleOrDefault(name => _player.Server.Paths.Contains($"app/up_friend/{name}/")));
        Assert.Equal((friends, call is null ? 1 : 0), (_list.Of(FriendStatus.FRIEND).Count, _list.Shown.Count));
    });

    /// <summary>
    /// Leading zeros go and full-width digits become plain ones. Empty text, letters, a sign and a
    /// number beyond 32 bits are turned down before the player is asked anything.
    /// </summary>
    [Theory]
    [InlineData("007", "7")]
    [InlineData("１２３", "123")]
    [InlineData("", null)]
    [InlineData("12a", null)]
    [InlineData("-1", null)]
    [InlineData("99999999999", null)]
    public void A_player_is_found_by_number(string text, string? id) => Play(async () =>
    {
        Assert.Equal(id is not null, await _list.Find(text));
        if (id is null) Assert.Empty(_player.Asked);
        else Assert.Equal((FriendStatus.APPLICATE, "半蔵", true), (_list.Tab, _list.Shown.Single().name, LastForm.Contains($"friend_id={id}", StringComparison.Ordinal)));
    });

    /// <summary>
    /// The reason is a code, a comma and a name. Only the first comma divides, so a name may hold
    /// commas, braces or tags. A code without words of its own, such as -7, is treated like a lost
    /// connection.
    /// </summary>
    [Theory]
    [InlineData("-1001,", "存在しないIDです\nIDを再度ご確認ください")]
    [InlineData("-1002,a,{0}<b>", "a,{0}<b>はフレンド登録されています")]
    [InlineData("-1003,半蔵", "半蔵にフレンド申請済みです")]
    [InlineData("-1004,半蔵", "半蔵からフレンド申請を受けています")]
    [InlineData("-1005,半蔵", "半蔵のフレンド枠がいっぱいです")]
    [InlineData("-1006,半蔵", "フレンド枠がいっぱいです")]
    [InlineData("-7,半蔵", null)]
    public void A_refusal_is_told_in_words(string reason, string? told) => Play(async () =>
    {
        // The search for the player still succeeds; only the request after it fails, with status
        // 400.
        _player.Server.Replies["app/up_friend/request/"] = _ => (400, JsonHelper.ToJson(new ErrorMessage { message = reason }));
        await _list.Find("5");
        Assert.Equal((told, told is null), (_player.Told.SingleOrDefault(), _player.IsDisconnected));
    });

    [Fact]
    public void A_list_is_fetched_again_only_when_it_is_old() => Play(async () =>
    {
        int Fetched(string list) => _player.Server.Paths.Count(path => path == $"app/up_friend/{list}/11");
        await _list.Choose(FriendStatus.ACCEPT);
        Assert.Equal(1, Fetched("accept_list"));
        // After five seconds the two lists of requests are old and are fetched once more. The last
        // choice of ACCEPT finds its list fresh again, and the list of friends stays at one fetch
        // throughout.
        await _player.Session.Loop.Delay(5);
        await _list.Choose(FriendStatus.FRIEND);
        await _list.Choose(FriendStatus.ACCEPT);
        await _list.Choose(FriendStatus.APPLICATE);
        await _list.Choose(FriendStatus.ACCEPT);
        Assert.Equal((1, 2, 2), (Fetched("list"), Fetched("accept_list"), Fetched("applicate_list")));
    });

    /// <summary>
    /// Counted to 12:00 UTC and rounded down: 10:30 is 90 minutes ago, so one hour; 13 April is 27
    /// days ago, so three weeks. A time without an offset is UTC, and 20:30+09:00 is 11:30. A time
    /// in the future counts as zero minutes, unreadable text as the longest span.
    /// </summary>
    [Theory]
    [InlineData("2026-05-10 11:59:59", "0分前")]
    [InlineData("2026-05-10 11:01:00", "59分前")]
    [InlineData("2026-05-10 10:30:00", "1時間前")]
    [InlineData("2026-05-10T20:30:00+09:00", "30分前")]
    [InlineData("2026-05-09 11:00:00", "1日前")]
    [InlineData("2026-05-02 11:00:00", "1週間前")]
    [InlineData("2026-04-13 11:00:00", "3週間前")]
    [InlineData("2026-04-12 11:00:00", "4週間以上前")]
    [InlineData("2026-05-10 12:05:00", "0分前")]
    [InlineData("tomorrow", "4週間以上前")]
    public void The_last_login_is_told_in_words(string login, string text) =>
        Assert.Equal("最終ログイン：" + text, LastLogin.Text(login, new(2026, 5, 10, 12, 0, 0, TimeSpan.Zero)));

    /// <summary>
    /// Five minutes still count as just now, a whole hour doesn't, and an empty time gives null
    /// instead of an error.
    /// </summary>
    [Theory]
    [InlineData("2026-05-10 11:55:00", "5分前")]
    [InlineData("2026-05-10 11:00:00", null)]
    [InlineData("", null)]
    public void Who_has_only_just_left_is_told_apart(string login, string? text) =>
        Assert.Equal(text, LastLogin.JustNow(login, new(2026, 5, 10, 12, 0, 0, TimeSpan.Zero)));
}
