/*
 * Plays out invitations to a battle between friends, from the tap on a friend through question,
 * answer and choice of deck to the battle scene or a message of failure. Five FriendPlayers share
 * one MainLoop and one FakePost, so their letters and waits run on the same clock. Play lets all
 * of them enter, runs the test and lets them leave. A test sets Say, Answer or Pick to script a
 * player, or changes the post, before it taps; afterwards it reads End, Asked, Told and the
 * Handover. What is set on the post stays so until the test is over.
 */
using Model;
using Screens.Friends;

namespace Client.Tests.Screens;

public sealed class FriendBattleTests : IDisposable
{
    /// <summary>
    /// Refused follows a no or silence from the one who was asked, Failed a meeting that never came
    /// about, and Broken a connection lost after the other had agreed.
    /// </summary>
    private const string Refused = "対戦申し込みが拒否されました", Failed = "対戦申し込みに失敗しました", Broken = "通信に失敗しました";

    private readonly MainLoop _loop = new(new JumpClock());
    private readonly FakePost _post;
    /// <summary>
    /// The wide players have the same ids as _a and _b. Only the style given to their rooms keeps
    /// their letters apart.
    /// </summary>
    private readonly FriendPlayer _a, _b, _c, _wideA, _wideB;

    public FriendBattleTests()
    {
        // The post must exist before the players, whose rooms are built on it. The name of _b
        // holds a placeholder and a tag, which must come through questions and handover unchanged.
        _post = new(_loop);
        (_a, _b, _c) = (new(_loop, _post, "11", "武蔵", MailStyle.Upright), new(_loop, _post, "12", "{0}<color>", MailStyle.Upright), new(_loop, _post, "13", "小次郎", MailStyle.Upright));
        (_wideA, _wideB) = (new(_loop, _post, "11", "武蔵", MailStyle.Wide), new(_loop, _post, "12", "お市", MailStyle.Wide));
    }

    private FriendPlayer[] All => [_a, _b, _c, _wideA, _wideB];

    public void Dispose()
    {
        foreach (var player in All) player.Dispose();
    }

    private void Play(Func<Task> test) => _loop.Run(async () =>
    {
        // The five enter one after the other, so a test starts with open rooms for both styles.
        // Leave comes last and brings up failures of work that ran beside the test; it isn't
        // reached when the test itself throws.
        foreach (var player in All) await player.Enter();
        await test();
        foreach (var player in All) await player.Leave();
    });

    private async Task<double> Time(Task work)
    {
        // Measured on the loop's clock, on which the post also waits. A letter takes 0.016 seconds
        // there, which is why the tests allow half a second of difference.
        var start = _loop.Now;
        await work;
        return (_loop.Now - start).TotalSeconds;
    }

    [Fact]
    public void Two_friends_come_to_the_same_battle() => Play(async () =>
    {
        // Turn(1) goes from deck 2 to deck 5, and Decide is never called. The guest must therefore
        // come to the battle with 5, while the host takes the first deck, 2, by default.
        _b.Pick = decks => decks.Begun += () => decks.Decks.Turn(1); // and he lets the time run out
        await _a.Room.Tap(_b.AsFriend);
        await _loop.Delay(1);

        Assert.Equal("武蔵に対戦を申し込まれました\n対戦しますか？", _b.Asked.Single());
        var (host, guest) = (_a.Session.Handover.Battle, _b.Session.Handover.Battle);
        Assert.Equal((SceneName.BATTLE, SceneName.BATTLE), (_a.End, _b.End));
        // Both must hold the same token and stage. Stage 3 is the only one that FriendPlayer's
        // server marks as online.
        Assert.Equal((host.Token, "3", "3"), (guest.Token, host.Stage!.id, guest.Stage!.id));
        Assert.True(MqttTopic.IsToken(host.Token));
        Assert.Equal((true, false), (host.IsHost, guest.IsHost));
        Assert.Equal((2, 5, 5, 2), (host.Player.DeckNumber, host.Enemy.DeckNumber, guest.Player.DeckNumber, guest.Enemy.DeckNumber));
        Assert.Equal(("12", "{0}<color>", true, true), (host.Enemy.Id, host.Enemy.Name, host.IsFriend, host.IsOnline));
        Assert.False(_a.Room.Battle.IsFree);
    });

    /// <summary>
    /// A spoken no ends the wait almost at once, silence after ten seconds, and the one who invited
    /// reads the same words in both cases.
    /// </summary>
    [Theory]
    [InlineData(FriendAnswer.NO, Refused, 0)]
    [InlineData(null, Refused, 10)] // he says nothing
    public void Who_is_refused_learns_it_and_can_go_on(FriendAnswer? answer, string told, double seconds) => Play(async () =>
    {
        // A task that nobody completes stands for silence, so only the time limit of the code
        // under test can end the question.
        _b.Say = _ => answer is { } word ? Task.FromResult(word) : new TaskCompletionSource<FriendAnswer>().Task;
        Assert.Equal(seconds, await Time(_a.Room.Tap(_b.AsFriend)), 0.5);
        Assert.Equal(told, _a.End);
        await _loop.Delay(0.1);
        Assert.True(_a.Room.Battle.IsFree && _b.Room.Battle.IsFree);
    });

    [Fact]
    public void Nobody_waits_for_a_program_that_has_been_closed() => Play(async () =>
    {
        // With his battle disposed _b answers no more, and the wait ends after 20 seconds. Play
        // calls Leave on him once more at the end.
        await _b.Leave();
        Assert.Equal(20, await Time(_a.Room.Tap(_b.AsFriend)), 0.5);
        Assert.Equal(Failed, _a.End);

        // _c has agreed by now but never decides, and from here on the post swallows what is sent.
        // The other 20 seconds therefore end in Broken instead of Failed.
        _c.Pick = _ => _post.IsAlive = false; // while they choose
        Assert.Equal(20, await Time(_a.Room.Tap(_c.AsFriend)), 0.5);
        Assert.Equal(Broken, _a.End);
        Assert.True(_a.Room.Battle.IsFree);
    });

    [Fact]
    public void Two_who_invite_each_other_at_once_both_learn_it_at_once() => Play(async () =>
    {
        // Both taps start before either letter has arrived, so the requests cross. Both must end
        // at once instead of waiting out the 20 seconds.
        Assert.Equal(0, await Time(Task.WhenAll(_a.Room.Tap(_b.AsFriend), _b.Room.Tap(_a.AsFriend))), 0.5);
        Assert.Equal((Failed, Failed), (_a.End, _b.End));
        // The crossing must leave nothing behind: the same invitation succeeds right afterwards.
        // End prefers a scene to a message, so the earlier Failed doesn't hide it.
        await _a.Room.Tap(_b.AsFriend);
        Assert.Equal(SceneName.BATTLE, _a.End);
    });

    [Fact]
    public void A_third_friend_is_turned_away_and_disturbs_nothing() => Play(async () =>
    {
        // _c tries the one who is waiting for an answer and then the one who is being asked, all
        // before _b says yes.
        _b.Say = async _ =>
        {
            await _c.Room.Tap(_a.AsFriend);
            await _c.Room.Tap(_b.AsFriend);
            return FriendAnswer.YES;
        };
        // The third attempt falls into the choice of decks. Decide comes only after it has failed,
        // so the meeting is surely still going on.
        _b.Pick = decks => decks.Begun += async () =>
        {
            await _c.Room.Tap(_a.AsFriend);
            decks.Decide();
        };
        await _a.Room.Tap(_b.AsFriend);
        Assert.Equal([Failed, Failed, Failed], _c.Told);
        Assert.Equal(SceneName.BATTLE, _a.End);
    });

    [Fact]
    public void An_answer_counts_only_from_who_was_asked() => Play(async () =>
    {
        _b.Say = async _ =>
        {
            // The refusal reaches the topic on which _a waits for _b, but carries the id 13. The
            // second of delay lets it arrive before the real yes; if it counted, _a would never
            // reach the battle.
            await _post.Publish("", "11/answer_sp", IndexedRecord.Serialize(new FriendDataSP { ugRootId = "13", answer = RequestAnswer.NG }));
            await _loop.Delay(1);
            return FriendAnswer.YES;
        };
        await _a.Room.Tap(_b.AsFriend);
        Assert.Equal(SceneName.BATTLE, _a.End);
    });

    [Fact]
    public void An_old_request_is_turned_away_and_a_damaged_one_ignored() => Play(async () =>
    {
        // The time comes from the same calendar that the room of _a uses, so the request is ten
        // seconds old whatever the real date is.
        var request = new FriendDataSP { ugRootId = "12", token = "t", requestTime = _a.Session.Platform.Calendar.GetUtcNow().AddSeconds(-10) };
        var letter = IndexedRecord.Serialize(request);
        await _post.Publish("", "11/request_sp", letter);
        await _loop.Delay(0.1);
        // The first entry is the test's own letter, the second the answer of _a. An old request is
        // answered, so that its sender needn't wait, but the player isn't asked.
        Assert.Equal(["11/request_sp", "12/answer_sp"], _post.Sent);

        // The spread makes a copy, so that the next line leaves the good letter as it was.
        byte[] endless = [.. letter];
        BitConverter.TryWriteBytes(endless.AsSpan(60), int.MaxValue);
        // One letter is cut short, one has four bytes overwritten, and two can be read but hold
        // '#' or '/', which have a meaning of their own in MQTT topics. None may raise a question
        // or, as the last tap shows, keep _a from meeting somebody.
        foreach (var damaged in new[] { letter[..40], endless, IndexedRecord.Serialize(new FriendDataSP { ugRootId = "#", token = "t" }), IndexedRecord.Serialize(new FriendDataSP { ugRootId = "12", token = "a/b" }) })
            await _post.Publish("", "11/request_sp", damaged);
        Assert.Empty(_a.Asked);
        await _b.Room.Tap(_a.AsFriend);
        Assert.Equal(SceneName.BATTLE, _b.End);
    });

    [Fact]
    public void A_request_can_be_taken_back() => Play(async () =>
    {
        _b.Say = async _ =>
        {
            // The test sends the cancellation itself, so _a knows nothing of it and goes on
            // waiting. That is why his tap isn't awaited until _b has been checked.
            await _post.Publish("", "12/cancel", "cancel"u8.ToArray());
            return await new TaskCompletionSource<FriendAnswer>().Task;
        };
        var invited = _a.Room.Tap(_b.AsFriend);
        await _loop.Delay(1);
        Assert.Equal(("対戦申し込みがキャンセルされました", true), (_b.End, _b.Room.Battle.IsFree));
        await invited;
        Assert.Equal(Failed, _a.End);
    });

    [Fact]
    public void Wide_screens_meet_only_each_other() => Play(async () =>
    {
        // AsFriend carries only the id 12, which _b and _wideB share. The style of the inviting
        // room decides which of them gets the letter.
        await _wideA.Room.Tap(_b.AsFriend);
        await _loop.Delay(0.1);
        Assert.Equal((SceneName.BATTLE, SceneName.BATTLE), (_wideA.End, _wideB.End));
        Assert.Empty(_b.Asked);
        // Wide screens add 2^63 to the id in the topic: 9223372036854775808 + 12 =
        // 9223372036854775820. The handover still holds the plain id, as the "11" below shows.
        Assert.Contains("9223372036854775820/request_sp", _post.Sent);
        Assert.Equal(("お市", "11", 2), (_wideA.Session.Handover.Battle.Enemy.Name, _wideB.Session.Handover.Battle.Enemy.Id, _wideB.Session.Handover.Battle.Enemy.DeckNumber));
    });

    [Fact]
    public void An_invitation_takes_the_place_of_a_question() => Play(async () =>
    {
        // Neither question is ever answered: the wide one goes through AskAside to Answer, the
        // upright one through Ask to Say.
        _wideB.Answer = _ => new TaskCompletionSource<bool>().Task;
        _b.Say = question => question.Type == AnswerType.MATCH ? new TaskCompletionSource<FriendAnswer>().Task : Task.FromResult(FriendAnswer.YES);
        // Building the array already opens both questions, before the first invitation is sent.
        // Awaiting each one at the end proves that it was closed and doesn't hang.
        foreach (var (a, b, question) in new[] { (_wideA, _wideB, _wideB.Room.Invite(_a.AsFriend)), (_a, _b, _b.Room.Tap(_a.AsFriend)) })
        {
            await a.Room.Tap(_b.AsFriend);
            await _loop.Delay(1); // one of them is there first
            Assert.Equal((SceneName.BATTLE, SceneName.BATTLE), (a.End, b.End));
            await question;
        }
    });

    [Fact]
    public void A_short_loss_of_the_connection_parts_nobody_who_has_agreed() => Play(async () =>
    {
        _b.Say = question =>
        {
            // Not awaited, so the yes is sent while 11 is away. The post keeps it and hands it
            // over when he is back two seconds later.
            _ = _post.Cut("11", 2);
            return Task.FromResult(FriendAnswer.YES);
        };
        _a.Pick = decks => decks.Begun += () =>
        {
            _ = _post.Cut("12", 2);
            decks.Decide();
        };
        await _a.Room.Tap(_b.AsFriend);
        // Longer than the cut of 12, so that _b too can get what was kept for him.
        await _loop.Delay(3);
        Assert.Equal((SceneName.BATTLE, SceneName.BATTLE), (_a.End, _b.End));
    });

    [Fact]
    public void What_came_too_late_for_one_meeting_means_nothing_in_the_next() => Play(async () =>
    {
        // The cut outlasts the 20 seconds that _a waits, so the yes of _b is kept until second 22.
        // The next tap comes at about 21 and its no at about 24, which brings the old yes right
        // into the second wait, where it must not count.
        _ = _post.Cut("11", 22);
        await _a.Room.Tap(_b.AsFriend); // who says yes
        Assert.Equal(Failed, _a.End);
        await _loop.Delay(1);
        _b.Say = async _ =>
        {
            await _loop.Delay(3);
            return FriendAnswer.NO;
        };
        await _a.Room.Tap(_b.AsFriend);
        Assert.Equal(Refused, _a.End);
    });

    [Fact]
    public void A_letter_that_comes_twice_counts_once() => Play(async () =>
    {
        // Each letter is now brought twice, requests as well as answers, yet _b may be asked only
        // once.
        _post.Copies = 2;
        await _a.Room.Tap(_b.AsFriend);
        Assert.Equal((SceneName.BATTLE, 1), (_a.End, _b.Asked.Count));
    });

    [Fact]
    public void Who_has_said_no_is_left_alone_for_half_a_minute() => Play(async () =>
    {
        _b.Say = _ => Task.FromResult(FriendAnswer.NO);
        // Pairs of seconds to wait and questions _b has had by then. One second after his no he
        // isn't asked again, though _a still reads a refusal; 30 seconds later he is.
        foreach (var (wait, asked) in new[] { (0, 1), (1, 1), (30, 2) })
        {
            await _loop.Delay(wait);
            await _a.Room.Tap(_b.AsFriend);
            Assert.Equal((Refused, asked), (_a.End, _b.Asked.Count));
        }
    });

    [Fact]
    public void A_friend_who_comes_back_is_seen_by_himself() => Play(async () =>
    {
        // Only the server's list changes, after the room has loaded an empty one. The test calls
        // no Reload, so the room must fetch it by itself within ten seconds.
        _a.SetFriends([_b.AsFriend]);
        await _loop.Delay(10);
        Assert.Equal(1, _a.Room.OnlineCount);
    });

    [Fact]
    public void Who_closes_the_question_takes_his_request_back() => Play(async () =>
    {
        _wideB.Say = _ => new TaskCompletionSource<FriendAnswer>().Task;
        _wideA.Say = async question =>
        {
            // The question of type NONE is the one shown while waiting for the friend. Closing it
            // after three seconds must send the cancellation, and the one who closed it is told
            // nothing.
            if (question.Type == AnswerType.NONE) await _loop.Delay(3);
            return question.Type == AnswerType.NONE ? FriendAnswer.CLOSE : FriendAnswer.YES;
        };
        Assert.Equal(3, await Time(_wideA.Room.Tap(_b.AsFriend)), 0.5);
        await _loop.Delay(0.1);
        Assert.Equal(("", "対戦申し込みがキャンセルされました"), (_wideA.End, _wideB.End));
    });

    [Fact]
    public void Without_a_broker_everything_ends_all_the_same() => Play(async () =>
    {
        _b.Say = _ =>
        {
            // The no is spoken but never leaves, so _a ends with Failed after the full wait
            // instead of Refused, and _b learns that he is cut off.
            _post.IsAlive = false;
            return Task.FromResult(FriendAnswer.NO);
        };
        Assert.Equal(20, await Time(_a.Room.Tap(_b.AsFriend)), 0.5);
        Assert.Equal((Failed, true), (_a.End, _b.IsDisconnected));
    });

    [Fact]
    public void Favourites_come_first_and_only_who_is_online_can_be_invited() => Play(async () =>
    {
        FriendData Friend(string name, Config.OnlineStatus status, bool isFavorite = false) => new() { ug_root_id = "12", name = name, online_status = status, favorite_flag = isFavorite };
        _a.SetFriends([Friend("い", Config.OnlineStatus.ONLINE), Friend("ろ", Config.OnlineStatus.MATCH), Friend("は", Config.OnlineStatus.ONLINE, true), Friend("に", Config.OnlineStatus.OFFLINE, true)]);
        await _a.Room.Reload();
        // By default only who is online is shown. With the rest, favourites lead even when
        // offline, and within each group who is online comes first.
        Assert.Equal("はい", string.Concat(_a.Room.Shown.Select(friend => friend.name)));
        Assert.True(_a.Room.Choose(isOnlineOnly: false));
        Assert.Equal("はにいろ", string.Concat(_a.Room.Shown.Select(friend => friend.name)));

        // The second one shown is に, a favourite who is offline: a beep and no question.
        await _a.Room.Tap(_a.Room.Shown[1]);
        Assert.Equal(Config.SE.BEEP, _a.Sound.Heard[^1]);
        Assert.Empty(_a.Asked);

        _a.SetFriends([]);
        await _a.Room.Reload(); // too soon
        // The server's list is empty by now, so four friends prove that this Reload fetched
        // nothing.
        Assert.Equal(4, _a.Room.Count);
        // In this question a no changes the favourite. Afterwards the list is fetched in spite of
        // the short time, which is why the count falls to zero.
        _a.Say = _ => Task.FromResult(FriendAnswer.NO);
        await _a.Room.Tap(_a.Room.Shown[0]);
        Assert.Equal((0, true), (_a.Room.Count, _a.Server.Paths.Contains("app/up_friend/favorite/")));
    });
}
