using Kiban;
using Model;
using Service;
using static Battle.BattleTopic;

namespace Battle;

/// <summary>Two clients meet for a battle: they agree on chance and weather, and learn each other's shuffled deck. Nobody waits for long.</summary>
/// <exception cref="WebFailure">The other client doesn't come, or makes no sense.</exception>
internal sealed class Meeting
{
    private const double ChanceTime = 10 + NetworkManager.Absence, AnswerTime = 20, ArrivalTime = 30, DeckTime = 10 + NetworkManager.Absence;

    private readonly Session _session;
    private readonly Courier _courier;

    public Meeting(Session session)
    {
        var battle = session.Handover.Battle;
        try
        {
            _courier = new(session.Loop, session.Mqtt, session.Network, new(battle.Player.Id, battle.Enemy.Id, battle.Token), session.Log.Write);
        }
        catch (ArgumentException error)
        {
            throw Failure(error);
        }
        _session = session;
    }

    public ICommander Commander(ICommander person) => new OnlineCommander(_courier, new(_session.Loop, _courier, person));

    public IBattleLink Link(Battle battle, Action<Outcome> announce) => new OnlineLink(_session.Loop, _courier, battle, announce);

    /// <summary>Both play with the host's table of chance, under the sky that the host draws.</summary>
    public async Task<(BattleRandom Random, WeatherTable Weather)> ShareChance(LocalRandom chance, Func<Task<WeatherTable>> weather)
    {
        var shared = _session.Handover.Battle.IsHost ? await SendChance(new(chance), weather) : await InTime(ChanceTime, ReadChance());
        await InTime(ArrivalTime, Exchange(INIT, _courier.Tell(INIT), message => message));
        return shared;
    }

    /// <summary>Puts the other deck into the order in which it lies there.</summary>
    public Task ShareDecks(List<MgCard> own, List<MgCard> other) => InTime(DeckTime, Exchange(INIT_DECK_SYNC, _courier.Tell(INIT_DECK_SYNC, BattleCodec.Deck(own)), message =>
    {
        BattleCodec.ReadDeck(message, other);
        return other;
    }));

    private async Task<(BattleRandom, WeatherTable)> SendChance(BattleRandom random, Func<Task<WeatherTable>> weather)
    {
        await _courier.Tell(INIT_RANDOM_SYNC, BattleCodec.Random(random));
        var table = await weather();
        return await InTime(AnswerTime, Send());

        async Task<(BattleRandom, WeatherTable)> Send()
        {
            await _courier.Tell(WHETHER_SYNC, BattleCodec.Weather([table.Initial]));
            return (random, table);
        }
    }

    private async Task<(BattleRandom, WeatherTable)> ReadChance()
    {
        var random = await _courier.Hear(INIT_RANDOM_SYNC, BattleCodec.ReadRandom);
        var weather = await _courier.Hear(WHETHER_SYNC, BattleCodec.ReadWeatherQueue);
        return (random, WeatherTable.BuiltIn with { Initial = weather[0] });
    }

    private async Task<T> Exchange<T>(BattleTopic topic, Task telling, Func<byte[], T> read)
    {
        var heard = await _courier.Hear(topic, read);
        await telling;
        return heard;
    }

    private async Task<T> InTime<T>(double seconds, Task<T> step)
    {
        try
        {
            return await _session.Loop.InTime(seconds, _ => step);
        }
        catch (Exception error) when (error is InvalidDataException or TimeoutException or OperationCanceledException)
        {
            _courier.Close();
            throw Failure(error);
        }
    }

    private static WebFailure Failure(Exception cause) => new("対戦相手との通信に失敗しました", cause: cause);
}
