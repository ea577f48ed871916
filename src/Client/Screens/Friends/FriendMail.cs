using System.Security.Cryptography;
using System.Text;
using Model;
using Service;

namespace Screens.Friends;

/// <summary>
/// The letters between friends who arrange a battle. All that is for the player is read from the first moment to the last;
/// what nobody waits for, or what somebody else says, has no effect.
/// </summary>
public sealed class FriendMail(Session session, IPost post, MailStyle style) : IDisposable
{
    /// <summary>How long a friend has to answer, and then to choose a deck.</summary>
    public const double AnswerTime = 20, DeckTime = 20;

    private readonly List<IDisposable> _boxes = [];
    private string _invited = "", _heard = "";
    private TaskCompletionSource<FriendDataSP> _answer = new();
    private TaskCompletionSource<DeckData> _deck = new();
    private CancellationTokenSource _withdrawal = new();

    private UpRoot Account => session.Services.SaveData.Account;
    private DateTimeOffset Now => session.Platform.Calendar.GetUtcNow();

    /// <param name="invited">Hears every request that can be answered, fresh or not, but each once: the broker may bring a letter again.</param>
    public void Open(Action<FriendDataSP> invited)
    {
        Listen(FriendTopic.REQUEST, letter =>
        {
            if (Read(letter) is not { token: { } token } request || token == _heard || !MqttTopic.IsId(request.ugRootId) || !MqttTopic.IsToken(token)) return;
            _heard = token;
            invited(request);
        });
        Listen(FriendTopic.ANSWER, letter =>
        {
            if (Read(letter) is { } answer && answer.ugRootId == _invited) _answer.TrySetResult(answer);
        });
        Listen(FriendTopic.DECK_SELECT, letter =>
        {
            if (IndexedRecord.Deserialize<DeckData>(letter) is { } deck) _deck.TrySetResult(deck);
        });
        Listen(FriendTopic.CANCEL, _ => _withdrawal.Cancel());
    }

    public bool IsFresh(FriendDataSP request) => request.CanAnswer(Now);

    /// <summary>Asks a friend for a battle and brings what was asked and what he answers: nothing, if he doesn't in time.</summary>
    public async Task<(FriendDataSP Request, FriendDataSP? Answer)> Invite(string friend)
    {
        (_invited, _answer, _deck) = (friend, new(), new());
        var request = FriendDataSP.Of(Account);
        (request.token, request.requestTime) = (NewToken(), Now);
        try
        {
            return (request, await session.Loop.InTime(AnswerTime, async _ =>
            {
                ThrowAway(FriendTopic.ANSWER, FriendTopic.DECK_SELECT);
                await Task.WhenAll(Send(friend, FriendTopic.REQUEST, Write(request), retain: true), Send(friend, FriendTopic.NOTIFICATION, Write(request), retain: true));
                return await _answer.Task;
            }));
        }
        catch (TimeoutException)
        {
            _ = Send(friend, FriendTopic.REQUEST, [], retain: true);
            return (request, null);
        }
        finally
        {
            _invited = "";
        }
    }

    /// <summary>Takes a request back that hasn't been answered.</summary>
    public Task Withdraw(string friend)
    {
        _answer.TrySetCanceled();
        return Task.WhenAll(Send(friend, FriendTopic.REQUEST, [], retain: true), Send(friend, FriendTopic.CANCEL, Encoding.UTF8.GetBytes(FriendTopic.CANCEL)));
    }

    /// <summary>From now on the friend may take his request back.</summary>
    public CancellationToken ExpectWithdrawal() => (_withdrawal = new()).Token;

    /// <param name="stage">Where to fight, if the answer is yes.</param>
    /// <exception cref="WebFailure">It can't be sent in time.</exception>
    public async Task Answer(FriendDataSP request, string word, string? stage = null)
    {
        if (word == RequestAnswer.OK)
        {
            _deck = new();
            ThrowAway(FriendTopic.DECK_SELECT);
        }
        var answer = FriendDataSP.Of(Account);
        (answer.answer, answer.mapId) = (word, stage);
        var sending = Send(request.ugRootId, FriendTopic.ANSWER, Write(answer), retain: true);
        if (await Task.WhenAny(sending, session.Loop.Delay(NetworkManager.Absence)) != sending) throw new WebFailure("The friend gets no answer.");
        await sending;
    }

    /// <summary>Tells the friend the chosen deck, and brings his.</summary>
    public async Task<DeckData> ExchangeDecks(string friend, UgDeck deck)
    {
        await Send(friend, FriendTopic.DECK_SELECT, IndexedRecord.Serialize(new DeckData { number = deck.number, taisyo = deck.mg_card_id_general }), retain: true);
        return await _deck.Task;
    }

    public void Dispose()
    {
        foreach (var box in _boxes) box.Dispose();
    }

    private void Listen(string topic, Action<byte[]> read) => _boxes.Add(post.Subscribe(MqttTopic.FriendBattle, $"{style.MailboxOf(Account.ug_root.id)}/{topic}", letter =>
    {
        try
        {
            read(letter);
        }
        catch (InvalidDataException damage)
        {
            session.Log.Error(topic, damage);
        }
    }));

    /// <summary>What a friend said too late for an earlier meeting still waits at the broker, and would be taken for this one's.</summary>
    private void ThrowAway(params string[] topics)
    {
        foreach (var topic in topics) _ = Send(Account.ug_root.id, topic, [], retain: true);
    }

    private byte[] Write(FriendDataSP letter) => style.Write(letter, session.Services);

    private FriendDataSP? Read(byte[] letter) => style.Read(letter, session.Services);

    private Task Send(string friend, string topic, byte[] letter, bool retain = false) =>
        post.Publish(MqttTopic.FriendBattle, $"{style.MailboxOf(friend)}/{topic}", letter, retain);

    // Who knows the token can listen to the battle, so it can't be guessed.
    private string NewToken() => $"{style.TokenStart}{style.MailboxOf(Account.ug_root.id)}{Now:yyyyMMddHmmss}{RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyz", 20)}";
}
