using System.Text;
using System.Text.Json;
using Model;
using Service;

namespace Screens.Versus;

/// <summary>Looks for another person to fight, and for nobody any longer as soon as the player or the clock says so.</summary>
public sealed class MatchingModel(IScreen screen, IPost post)
{
    public enum Phase { NONE, DECK_SELECT, RANK_SELECT, MATCHING, MISSING, BATTLE_START }

    private const double SearchTime = 60, FoundTime = 3;
    private const string BanText = "デッキにオンライン対戦時の\n使用禁止カードが含まれています。";

    private CancellationTokenSource? _search;
    private bool _isBanTold;

    public DeckChoice Decks { get; } = new(screen);
    public OnlineRecord Record { get; private set; } = new(null, 0, 0, 0, []);
    public Phase State { get; private set; }

    /// <summary>0: opponents of a near class, 1: all.</summary>
    public int RankType { get; private set; }

    /// <summary>Who has been found.</summary>
    public Contender? Enemy { get; private set; }

    public bool CanSearch => State is Phase.DECK_SELECT or Phase.RANK_SELECT or Phase.MISSING;
    public event Action? Changed;

    private Session Session => screen.Session;
    private Service.Services Services => Session.Services;
    private DateTimeOffset Now => Session.Platform.Calendar.GetUtcNow();

    public async Task Load()
    {
        _ = screen.Sound.PlayBGM("M04");
        await Decks.Load();
        await Services.SaveData.UpdateUser(); // who lost his connection in a match hasn't heard of its result
        Record = await OnlineRecord.Load(Session);
        if (Record.Class is null) throw new WebFailure("The player's class isn't known.");
        Enter(Phase.DECK_SELECT);
    }

    /// <summary>Tells once that a deck can't be used here.</summary>
    public async Task WarnOfBan()
    {
        if (_isBanTold || Decks.Current is not { IsBanCard: true }) return;
        _isBanTold = true;
        await screen.Tell(BanText);
    }

    /// <param name="meet">Shows the two who will fight.</param>
    public async Task Search(int rankType, Func<Contender, Contender, Task> meet)
    {
        if (!CanSearch) return;
        if (Decks.Current is not { IsBanCard: false, Deck: { } deck })
        {
            await screen.Refuse(Decks.Current is null ? "" : BanText);
            return;
        }
        RankType = rankType;
        Enter(Phase.MATCHING);
        var request = JsonHelper.ToJson(new MatchingPublish
        {
            id = Services.SaveData.Account.ug_root.id, name = Services.SaveData.Account.name,
            deckNumber = deck.number, general = deck.mg_card_id_general, rank = Record.Class!.class_number, rankType = rankType,
        });
        if (await Find(request) is not { } found) return;
        // The opponent is on his way to the battle: nothing leads away from here any more.
        using var noInput = screen.Lock();
        await Session.Loop.Delay(FoundTime);
        Enter(Phase.NONE);
        var own = new Contender(Services.SaveData.Account.name, Decks.Current.General, Icon.GetOnlineRankBig(Record.Class.class_number),
            $"{Record.Class.name}　通算 {Commons.ToCommaNumber(Record.WinTotal)}勝", Record.Log);
        await meet(Enemy!, own);
        screen.Begin(new(BattlePlayerInfo.Of(Services.SaveData.Account, deck.number), new(found.Match.id, found.Match.name, found.Match.deckNumber), found.Stage)
        {
            Token = found.Match.matchingId, IsHost = found.Match.host,
        });
    }

    /// <summary>Ends the search, or leads back to the menu.</summary>
    public void Back()
    {
        if (State == Phase.MATCHING) _search?.Cancel();
        else if (CanSearch)
        {
            Enter(Phase.NONE);
            screen.Sound.PlaySE(Config.SE.CANCEL);
            screen.ChangeScene(SceneName.MAIN_MENU);
        }
    }

    /// <summary>The screen has gone, and with it whoever was looked for.</summary>
    public void Stop() => _search?.Cancel();

    private void Enter(Phase phase)
    {
        State = phase;
        Decks.IsOpen = CanSearch;
        Changed?.Invoke();
    }

    /// <summary>Nothing when the search has ended otherwise: the state tells how. The server forgets the player in any case.</summary>
    private async Task<(MatchingResult Match, MgStage Stage)?> Find(string request)
    {
        using var search = _search = new CancellationTokenSource();
        try
        {
            var match = Read(await Session.Loop.InTime(SearchTime, over => Ask(request, over, search.Token)));
            var stage = await Services.MgStage.Get(match.map) ?? throw new InvalidDataException($"There is no stage {match.map}.");
            var rank = Services.MgClass.GetOnline(match.rank);
            Enemy = new(match.name, Services.MgCard.GetMgCard(match.general), rank is null ? "" : Icon.GetOnlineRankBig(match.rank), rank?.name ?? "");
            Enter(Phase.BATTLE_START);
            return (match, stage);
        }
        catch (TimeoutException)
        {
            Fail(Phase.MISSING);
        }
        catch (OperationCanceledException)
        {
            Fail(Phase.RANK_SELECT);
        }
        catch (WebFailure)
        {
            Enter(Phase.NONE);
            await screen.Disconnected();
        }
        catch (Exception error) when (error is JsonException or InvalidDataException)
        {
            Session.Log.Error("Matching", error);
            Fail(Phase.RANK_SELECT);
        }
        finally
        {
            _search = null;
            _ = Withdraw(request);
        }
        return null;
    }

    private void Fail(Phase phase)
    {
        screen.Sound.PlaySE(Config.SE.CANCEL);
        Enter(phase);
    }

    /// <summary>Asks before it listens. The answer waits; what has waited before, for a game that broke off, the server then takes away.</summary>
    private async Task<byte[]> Ask(string request, CancellationToken over, CancellationToken ended)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(over, ended);
        await Publish(MqttTopic.MatchingAdd, request).WaitAsync(end.Token);
        var answer = new TaskCompletionSource<byte[]>();
        using var mail = post.Subscribe(MqttTopic.Matching, Services.SaveData.Account.ug_root.id, letter => answer.TrySetResult(letter));
        return await await Task.WhenAny(answer.Task.WaitAsync(end.Token), Forgotten(over));
    }

    /// <summary>The server forgets who has searched for so long. While the machine sleeps, only the calendar tells.</summary>
    private async Task<byte[]> Forgotten(CancellationToken over)
    {
        for (var end = Now.AddSeconds(SearchTime); Now < end;) await Session.Loop.Delay(1, over);
        throw new TimeoutException("Nobody has come.");
    }

    private async Task Withdraw(string request)
    {
        try
        {
            await Publish(MqttTopic.MatchingReset, request);
        }
        catch (WebFailure)
        {
            // Whom the server doesn't hear any longer it forgets by itself.
        }
    }

    private Task Publish(string topic, string request) => post.Publish(MqttTopic.Matching, topic, Encoding.UTF8.GetBytes(request), retain: false);

    /// <summary>The words of the answer become topics and paths: nothing else may be in them.</summary>
    private static MatchingResult Read(byte[] answer)
    {
        var match = JsonHelper.FromJson<MatchingResult>(answer);
        return MqttTopic.IsId(match.id) && MqttTopic.IsId(match.map) && MqttTopic.IsToken(match.matchingId) ? match : throw new InvalidDataException("The answer names no match.");
    }
}
