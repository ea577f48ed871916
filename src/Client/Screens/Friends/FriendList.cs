using System.Globalization;
using Model;
using Service;
using Service.Calls;

namespace Screens.Friends;

public enum FriendStatus { FRIEND, APPLICATE, ACCEPT }

/// <summary>Friends, requests that the player has sent, and those that others have sent to him.</summary>
public sealed class FriendList(IFriendScreen screen)
{
    private const double FreshTime = 5;

    private readonly Dictionary<FriendStatus, (IReadOnlyList<FriendData> Rows, TimeSpan Time)> _lists = [];
    private bool _isBusy;

    public FriendStatus Tab { get; private set; }
    public IReadOnlyList<FriendData> Shown => Of(Tab);
    public string Id => $"ID：{screen.Session.Services.SaveData.Account.up_root_ex?.user_id}";

    public event Action? Changed;

    private UpFriend Friends => screen.Session.Services.UpFriend;

    public IReadOnlyList<FriendData> Of(FriendStatus tab) => _lists.GetValueOrDefault(tab).Rows ?? [];

    public async Task Load()
    {
        _ = screen.Sound.PlayBGM("M05");
        await Fetch(FriendStatus.FRIEND, FriendStatus.APPLICATE, FriendStatus.ACCEPT);
    }

    /// <summary>False when something else goes on.</summary>
    public async Task<bool> Choose(FriendStatus tab)
    {
        if (_isBusy) return false;
        screen.Sound.PlaySE(Config.SE.ADD);
        Tab = tab;
        Changed?.Invoke();
        var isOld = screen.Session.Loop.Now - _lists[tab].Time >= TimeSpan.FromSeconds(FreshTime);
        if (isOld && tab != FriendStatus.FRIEND) await Alone(() => Fetch(tab));
        return true;
    }

    public Task Tap(FriendData friend) => Alone(async () =>
    {
        screen.Sound.PlaySE(Config.SE.OK);
        var answer = await screen.Ask(Tab switch
        {
            FriendStatus.FRIEND => new(friend, "をフレンドから削除します\nよろしいですか？", AnswerType.NORMAL),
            FriendStatus.APPLICATE => new(friend, "への申請を取り消します\nよろしいですか？", AnswerType.NORMAL),
            _ => new(friend, "の申請を受諾します\nよろしいですか？", AnswerType.ACCEPT),
        });
        if (Tab == FriendStatus.ACCEPT && answer == FriendAnswer.YES) await Accept(friend);
        else if (answer == (Tab == FriendStatus.ACCEPT ? FriendAnswer.NO : FriendAnswer.YES))
        {
            await screen.Await(Friends.Delete(friend.ug_root_id));
            await Fetch(Tab);
        }
    });

    /// <summary>Looks for the player of an ID and asks him to be a friend.</summary>
    /// <returns>False when this can't be an ID, or something else goes on.</returns>
    public async Task<bool> Find(string text)
    {
        // Japanese keyboards write wide digits, too.
        var digits = string.Concat(text.Select(sign => sign is >= '０' and <= '９' ? (char)(sign - '０' + '0') : sign));
        if (_isBusy || !int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number)) return false;
        var id = number.ToString(CultureInfo.InvariantCulture);
        await Alone(() => Explained(async () =>
        {
            var found = await screen.Await(Friends.GetUserData(id));
            if (await screen.Ask(FriendQuestion.Request(found)) != FriendAnswer.YES) return;
            Put(FriendStatus.APPLICATE, await screen.Await(Friends.Request(id)));
            Tab = FriendStatus.APPLICATE;
        }));
        return true;
    }

    public void Leave()
    {
        if (_isBusy) return;
        _isBusy = true;
        screen.Sound.PlaySE(Config.SE.CANCEL);
        screen.ChangeScene(SceneName.MAIN_MENU);
    }

    private Task Accept(FriendData friend) => Explained(async () =>
    {
        await screen.Await(Friends.Accept(friend.ug_root_id));
        await Fetch(FriendStatus.FRIEND, FriendStatus.ACCEPT);
        var isGone = !Of(FriendStatus.FRIEND).Concat(Of(FriendStatus.ACCEPT)).Any(row => row.ug_root_id == friend.ug_root_id);
        if (isGone) await screen.Tell("この申請は取り消されていました");
    });

    /// <summary>Does what the server may refuse, and tells why it has.</summary>
    private async Task Explained(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (WebFailure failure) when (FriendRefusal.Text(failure) is { Length: > 0 } reason)
        {
            await screen.Tell(reason);
        }
    }

    private async Task Fetch(params FriendStatus[] tabs)
    {
        var lists = await screen.Await(Task.WhenAll(tabs.Select(tab => tab switch
        {
            FriendStatus.FRIEND => Friends.List(),
            FriendStatus.APPLICATE => Friends.ApplicateList(),
            _ => Friends.AcceptList(),
        })));
        foreach (var (tab, list) in tabs.Zip(lists)) Put(tab, list);
    }

    private void Put(FriendStatus tab, IReadOnlyList<FriendData> rows) => _lists[tab] = (rows, screen.Session.Loop.Now);

    private async Task Alone(Func<Task> work)
    {
        if (_isBusy) return;
        _isBusy = true;
        var isDone = false;
        try
        {
            await work();
            isDone = true;
        }
        catch (WebFailure)
        {
            await screen.Disconnected();
        }
        finally
        {
            _isBusy = !isDone;
        }
        Changed?.Invoke();
    }
}
