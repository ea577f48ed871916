using System.Text;
using Kiban;

namespace Battle;

/// <summary>Carries the messages of one battle between its two clients. A message waits for its reader, so neither has to be in time.</summary>
internal sealed class Courier(MainLoop loop, MqttManager broker, NetworkManager network, BattleTopics topics, Action<string> log)
{
    public const string Lost = "対戦相手との通信が切断されました";

    private const int Longest = 256 * 1024;
    /// <summary>How far the other client may lie behind with its pictures. What its person has to decide takes time of its own.</summary>
    private const double Margin = 30;

    private static readonly byte[] Success = "success"u8.ToArray();

    public bool IsConnect => broker.IsConnect && network.IsConnect;

    /// <summary>Finds out whether it is this client that can't be reached.</summary>
    public Task<bool> TestConnection() => broker.TestConnection();

    /// <summary>
    /// Has both clients know what one side decides: its own client asks <paramref name="decide"/> and sends the result, the other reads it.
    /// A message that can't be true in this battle ends it, and the honest side has won.
    /// </summary>
    /// <param name="owner">Whose id the message bears, where the topic doesn't tell.</param>
    public async Task<T> Share<T>(BattleTopic topic, BattlePlayer sender, Func<Task<T>> decide, Func<BattleCodec, T, byte[]> write, Func<BattleCodec, byte[], T> read,
        BattlePlayer? owner = null)
    {
        var (battle, codec) = (sender.Battle, new BattleCodec(sender));
        battle.Outcome.Ended.ThrowIfCancellationRequested();
        try
        {
            if (sender.IsLocal)
            {
                var decided = await decide();
                battle.Outcome.Ended.ThrowIfCancellationRequested();
                await Tell(topic, write(codec, decided), owner?.IsLocal);
                return decided;
            }
            return await Hear(topic, message => read(codec, message), owner?.IsLocal);
        }
        catch (Exception error) when (error is InvalidDataException or TimeoutException)
        {
            log($"{topic.Name} in {battle.CurrentPhase} of turn {battle.CurrentTurn}: {error.Message}");
            battle.Outcome.WinByConcession(Lost);
            throw new OperationCanceledException("The other client can't be trusted.", error);
        }
    }

    /// <summary>The same for what the sender's client has decided already.</summary>
    public Task Share(BattleTopic topic, BattlePlayer sender, Func<BattleCodec, byte[]> write, Action<BattleCodec, byte[]> read, BattlePlayer? owner = null) =>
        Share(topic, sender, () => Task.FromResult(true), (codec, _) => write(codec), (codec, message) =>
        {
            read(codec, message);
            return true;
        }, owner);

    /// <summary>A side's cards, after their owner has decided what to do with them.</summary>
    public Task ShareDeck(BattleTopic topic, BattlePlayer owner, Func<Task>? decide = null, Func<HandCard, CellPosition[], bool>? play = null,
        BattlePlayer? sender = null) =>
        Share(topic, sender ?? owner, async () =>
        {
            if (decide != null) await decide();
            return true;
        }, (codec, _) => codec.Deck(owner), (codec, message) =>
        {
            codec.ReadDeck(message, owner, play);
            return true;
        }, owner);

    /// <summary>One client goes on only when the other has come as far.</summary>
    public Task Confirm(BattleTopic topic, BattlePlayer sender) => Share(topic, sender, _ => Success, (_, message) => CheckSuccess(message));

    /// <summary>Sends a message and waits for its answer, if it has one.</summary>
    public async Task Tell(BattleTopic topic, byte[]? message = null, bool? onOwnId = null)
    {
        var isOwn = onOwnId ?? topic.Id == IdOf.Sender;
        Send(Name(topic, isOwn), message ?? Success);
        if (topic.Answer != null) await Receive(Name(topic.Answer, !isOwn), Margin);
    }

    /// <summary>Waits for a message, takes it in and answers, if it wants an answer.</summary>
    /// <exception cref="InvalidDataException">The message makes no sense.</exception>
    /// <exception cref="TimeoutException">There is none.</exception>
    public async Task<T> Hear<T>(BattleTopic topic, Func<byte[], T> read, bool? onOwnId = null)
    {
        var isOwn = onOwnId ?? topic.Id == IdOf.Receiver;
        var result = read(await Receive(Name(topic, isOwn), Margin + topic.Time));
        if (topic.Answer != null) Send(Name(topic.Answer, !isOwn), Success);
        return result;
    }

    /// <summary>Signs of life go out under one name for the whole battle, so that only the last one waits for its reader. None goes out after the end.</summary>
    public Action Pulse(BattleTopic topic, string text, CancellationToken end = default)
    {
        var (name, message) = (Name(topic, isOwn: true), Encoding.UTF8.GetBytes(text));
        return () => broker.Publish(MqttTopic.Battle, name, message, cancel: end);
    }

    public void Listen(BattleTopic topic, Action heard) => broker.Subscribe(MqttTopic.Battle, Name(topic, isOwn: false), _ => heard());

    /// <summary>Nothing of the battle is heard any more, and nobody waits for it.</summary>
    public void Close() => broker.UnSubscribeCategory(MqttTopic.Battle);

    private static void CheckSuccess(byte[] message)
    {
        if (!message.SequenceEqual(Success)) throw new InvalidDataException($"No success: {Encoding.UTF8.GetString(message)}");
    }

    private string Name(BattleTopic topic, bool isOwn)
    {
        if (topic.UsesBoth) _ = Name(topic.Name, !isOwn);
        return Name(topic.Name, isOwn);
    }

    private string Name(string word, bool isOwn) => isOwn ? topics.GetPlayerTopic(word) : topics.GetEnemyTopic(word);

    private void Send(string name, byte[] message)
    {
        log($"battle sends {name}");
        _ = broker.Publish(MqttTopic.Battle, name, message);
    }

    private async Task<byte[]> Receive(string name, double seconds)
    {
        var message = await loop.InTime(seconds, cancel => broker.Receive(MqttTopic.Battle, name, cancel));
        log($"battle reads {name}");
        return message.Length <= Longest ? message : throw new InvalidDataException("A message without end.");
    }
}
