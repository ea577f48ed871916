using Model;
using Service;

namespace Screens.Friends;

/// <summary>The player's friends, to be invited to a battle.</summary>
public sealed class FriendRoom(IFriendScreen screen, IPost post, MailStyle style)
{
    private const double ReloadPause = 5, LookTime = 6;

    private IReadOnlyList<FriendData> _friends = [];
    private TimeSpan _nextReload;

    public FriendBattle Battle => field ??= new(screen, new(screen.Session, post, style))
    {
        Find = id => _friends.FirstOrDefault(friend => friend.ug_root_id == id),
    };

    /// <summary>Only those are listed who could fight now.</summary>
    public bool IsOnlineOnly { get; private set; } = true;

    /// <summary>The listed friends, favourites first.</summary>
    public IReadOnlyList<FriendData> Shown => IsOnlineOnly ? [.. _friends.Where(CanFight)] : _friends;

    /// <summary>All of them: favourites first, then who could fight now.</summary>
    public IReadOnlyList<FriendData> Ordered => [.. _friends.OrderBy(friend => !friend.favorite_flag).ThenBy(Readiness).ThenBy(friend => friend.name, StringComparer.Ordinal)];

    public int Count => _friends.Count;
    public int OnlineCount => _friends.Count(CanFight);
    public bool IsAnyoneFighting => _friends.Any(friend => friend.online_status == Config.OnlineStatus.MATCH);

    public event Action? Changed;

    public static bool CanFight(FriendData friend) => friend.online_status == Config.OnlineStatus.ONLINE;

    public async Task Load()
    {
        _ = screen.Sound.PlayBGM("M04");
        await Fetch();
    }

    /// <summary>From now on friends can invite the player, and he sees who comes and goes.</summary>
    public void Open()
    {
        Battle.Open();
        screen.Start(Watch);
    }

    /// <summary>False when something else goes on.</summary>
    public bool Choose(bool isOnlineOnly)
    {
        if (!Battle.IsFree) return false;
        screen.Sound.PlaySE(Config.SE.ADD);
        IsOnlineOnly = isOnlineOnly;
        Changed?.Invoke();
        return true;
    }

    public Task Reload() => screen.Session.Loop.Now < _nextReload ? Task.CompletedTask : Battle.Alone(() =>
    {
        _nextReload = screen.Session.Loop.Now + TimeSpan.FromSeconds(ReloadPause);
        return screen.Await(Fetch());
    });

    public Task Tap(FriendData friend) => Battle.Alone(async () =>
    {
        if (!CanFight(friend))
        {
            screen.Sound.PlaySE(Config.SE.BEEP);
            return;
        }
        screen.Sound.PlaySE(Config.SE.OK);
        switch (await screen.Ask(new(friend, "に対戦を申し込みます\nよろしいですか？", friend.favorite_flag ? AnswerType.MATCH_RELEASE : AnswerType.MATCH), Battle.Aside()))
        {
            case FriendAnswer.YES:
                await Battle.Invite(friend);
                break;
            case FriendAnswer.NO:
                await screen.Await(screen.Session.Services.UpFriend.Favorite(friend.ug_root_id));
                await screen.Await(Fetch());
                break;
        }
    });

    /// <summary>Asks no more than whether to invite him.</summary>
    public Task Invite(FriendData friend) => Battle.Alone(async () =>
    {
        screen.Sound.PlaySE(CanFight(friend) ? Config.SE.OK : Config.SE.BEEP);
        if (CanFight(friend) && await screen.AskAside($"{friend.name}に対戦を申し込みますか？", Battle.Aside())) await Battle.Invite(friend);
    });

    private static int Readiness(FriendData friend) => friend.online_status switch
    {
        Config.OnlineStatus.ONLINE => 0,
        Config.OnlineStatus.MATCH => 1,
        _ => 2,
    };

    /// <summary>After a battle the friend comes back a little later than the player.</summary>
    private async Task Watch()
    {
        while (!Battle.Left.IsCancellationRequested)
        {
            await screen.Session.Loop.Delay(LookTime, Battle.Left);
            if (!Battle.IsFree) continue;
            try
            {
                await Fetch(isNewsOnly: true);
            }
            catch (WebFailure)
            {
                // The next look may see more.
            }
        }
    }

    /// <param name="isNewsOnly">Tells of a change only if there is any: nothing shall move under the player's hand for nothing.</param>
    private async Task Fetch(bool isNewsOnly = false)
    {
        var known = _friends;
        _friends = [.. (await screen.Session.Services.UpFriend.List()).OrderByDescending(friend => friend.favorite_flag)];
        if (!isNewsOnly || !_friends.Select(News).SequenceEqual(known.Select(News))) Changed?.Invoke();

        static (string, Config.OnlineStatus, bool) News(FriendData friend) => (friend.ug_root_id, friend.online_status, friend.favorite_flag);
    }
}
