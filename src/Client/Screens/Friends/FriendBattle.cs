using Model;
using Screens.Versus;
using Service;

namespace Screens.Friends;

/// <summary>
/// How two friends come to a battle: one invites, the other accepts, both choose a deck. The player does one thing at a time;
/// who invites him meanwhile is turned away at once.
/// </summary>
public sealed class FriendBattle(IFriendScreen screen, FriendMail mail) : IDisposable
{
    private const double QuestionTime = 10, LookTime = 0.5, LongestPause = 20, RefusalTime = 30;
    private const string Broken = "通信に失敗しました";

    private readonly Session _session = screen.Session;
    private readonly CancellationTokenSource _left = new();
    /// <summary>Friends whom the player has said no to, and until when that holds.</summary>
    private readonly Dictionary<string, TimeSpan> _refused = [];
    private CancellationTokenSource _aside = new();
    private bool _isBusy, _isLeaving;

    /// <summary>Finds a friend by his game-data id: he is better known here than from his letter.</summary>
    public Func<string, FriendData?> Find { get; init; } = _ => null;

    /// <summary>The player does nothing that an invitation would disturb.</summary>
    public bool IsFree => !_isBusy && !_isLeaving;

    public event Action? Changed;

    /// <summary>The player has left the screen.</summary>
    public CancellationToken Left => _left.Token;

    private Service.Services Services => _session.Services;

    /// <summary>From now on friends can invite the player.</summary>
    public void Open()
    {
        mail.Open(Hear);
        screen.Start(Watch);
    }

    public void Dispose()
    {
        _isLeaving = true;
        _left.Cancel();
        mail.Dispose();
    }

    /// <summary>Does something during which no invitation is taken. Does nothing while something else goes on.</summary>
    public async Task Alone(Func<Task> work)
    {
        if (!IsFree) return;
        _isBusy = true;
        Changed?.Invoke();
        try
        {
            await work();
        }
        catch (WebFailure)
        {
            _isLeaving = true;
            await screen.Disconnected();
        }
        catch (OperationCanceledException) when (_aside.IsCancellationRequested)
        {
            // An invitation comes first.
        }
        finally
        {
            _isBusy = false;
            Changed?.Invoke();
        }
    }

    public void Leave(string scene)
    {
        if (!IsFree) return;
        _isLeaving = true;
        Changed?.Invoke();
        screen.Sound.PlaySE(Config.SE.CANCEL);
        screen.ChangeScene(scene);
    }

    /// <summary>Something small is shown to the player: an invitation may end it.</summary>
    public CancellationToken Aside() => (_aside = new()).Token;

    /// <summary>Ends when all is agreed, when nothing comes of it, or when the player has closed the question and so taken it back. To be done alone.</summary>
    public async Task Invite(FriendData friend)
    {
        using var over = new CancellationTokenSource();
        var waiting = screen.Ask(new(friend, "の返事を待っています", AnswerType.NONE, FriendMail.AnswerTime), over.Token);
        var invitation = mail.Invite(friend.ug_root_id);
        if (await Task.WhenAny(waiting, invitation) == waiting)
        {
            await waiting;
            _ = mail.Withdraw(friend.ug_root_id);
            return;
        }
        over.Cancel();
        await waiting;
        var (request, answer) = await invitation;
        if (answer?.answer == RequestAnswer.OK) await Prepare(answer, request.token!, answer.mapId ?? "", isHost: true);
        else await Tell(answer?.answer == RequestAnswer.NG ? "対戦申し込みが拒否されました" : "対戦申し込みに失敗しました");
    }

    private void Hear(FriendDataSP request) => screen.Start(async () =>
    {
        if (_refused.GetValueOrDefault(request.ugRootId) > _session.Loop.Now)
        {
            await mail.Answer(request, RequestAnswer.NG);
            return;
        }
        var isFresh = mail.IsFresh(request);
        if (isFresh && !IsFree)
        {
            _aside.Cancel();
            await _session.Loop.NextFrame();
        }
        if (isFresh && IsFree) await Alone(() => Answer(request));
        else await mail.Answer(request, RequestAnswer.ERROR);
    });

    private Task Tell(string message) => screen.TellAside(message, Aside());

    private async Task Answer(FriendDataSP request)
    {
        var withdrawn = mail.ExpectWithdrawal();
        var answer = await Ask(new(FriendOf(request), "に対戦を申し込まれました\n対戦しますか？", AnswerType.NORMAL, QuestionTime), withdrawn);
        if (answer == FriendAnswer.NO) _refused[request.ugRootId] = _session.Loop.Now + TimeSpan.FromSeconds(RefusalTime);
        if (withdrawn.IsCancellationRequested) await Tell("対戦申し込みがキャンセルされました");
        else if (answer != FriendAnswer.YES) await mail.Answer(request, RequestAnswer.NG);
        else if (await FindStage() is not { } stage) await Tell(Broken);
        else
        {
            await mail.Answer(request, RequestAnswer.OK, stage.id);
            await Prepare(request, request.token!, stage.id, isHost: false);
        }
    }

    private FriendData FriendOf(FriendDataSP letter) => Find(letter.ugRootId) ?? letter.Convert();

    private async Task<FriendAnswer> Ask(FriendQuestion question, CancellationToken withdrawn)
    {
        using var over = CancellationTokenSource.CreateLinkedTokenSource(withdrawn);
        var answer = screen.Ask(question, over.Token);
        await Task.WhenAny(answer, _session.Loop.Delay(question.Seconds, over.Token));
        over.Cancel();
        return await answer;
    }

    private async Task<MgStage?> FindStage()
    {
        try
        {
            return await Services.MgStage.GetRandomOnline();
        }
        catch (WebFailure)
        {
            return null;
        }
    }

    /// <summary>Both have said yes.</summary>
    private async Task Prepare(FriendDataSP friend, string token, string stageId, bool isHost)
    {
        var decks = await ChooseDecks(friend, isHost);
        if (_isLeaving) return; // the connection is gone
        if (decks is not var (own, his) || await Services.MgStage.Get(stageId) is not { } stage)
        {
            await Tell(Broken);
            return;
        }
        _isLeaving = true;
        var me = FriendDataSP.Of(Services.SaveData.Account);
        await screen.Meet(await ContenderOf(friend, his.taisyo), await ContenderOf(me, own.mg_card_id_general));
        screen.Begin(new(BattlePlayerInfo.Of(Services.SaveData.Account, own.number), new(friend.ugRootId, friend.name, his.number), stage) { Token = token, IsHost = isHost, IsFriend = true });
    }

    private async Task<(UgDeck Own, DeckData His)?> ChooseDecks(FriendDataSP friend, bool isHost)
    {
        using var over = new CancellationTokenSource();
        var decks = new DeckSelect(screen, FriendOf(friend), isHost);
        screen.Show(decks, over.Token);
        try
        {
            return await _session.Loop.InTime<(UgDeck, DeckData)?>(FriendMail.DeckTime, async _ =>
                await decks.Choose() is { } own ? (own, await mail.ExchangeDecks(friend.ugRootId, own)) : null).WaitAsync(_left.Token);
        }
        catch (TimeoutException)
        {
            return null;
        }
        finally
        {
            over.Cancel();
        }
    }

    private async Task<Contender> ContenderOf(FriendDataSP who, string general)
    {
        var rank = await Services.MgClass.Get(who.onlineRankId);
        return new(who.name, Services.MgCard.GetMgCard(general), rank is null ? "" : Icon.GetOnlineRankBig(rank.class_number), rank?.name ?? "");
    }

    /// <summary>Without a network, or after the machine has slept, nobody knows any more what has been agreed.</summary>
    private async Task Watch()
    {
        var (online, awake) = (_session.Loop.Now, _session.Loop.Now);
        while (!_isLeaving)
        {
            await _session.Loop.Delay(LookTime, _left.Token);
            var now = _session.Loop.Now;
            if (_session.Network.IsConnect) online = now;
            if (!_isLeaving && ((now - online).TotalSeconds >= NetworkManager.Absence || (now - awake).TotalSeconds >= LongestPause))
            {
                _isLeaving = true;
                await screen.Disconnected();
            }
            awake = now;
        }
    }
}
