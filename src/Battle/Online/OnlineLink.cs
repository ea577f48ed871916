using Kiban;
using static Battle.BattleTopic;

namespace Battle;

/// <summary>Two clients in lockstep: the host decides what both need to know and the guest takes it over; each sends its own cards.</summary>
internal sealed class OnlineLink(MainLoop loop, Courier courier, Battle battle, Action<Outcome>? announce = null) : IBattleLink
{
    private BattlePlayer Host => battle.Sides[0];

    public bool IsOnline => true;
    public bool Decides => Host.IsLocal;

    public void Decided() => announce?.Invoke(battle.Outcome);

    public IDisposable Open() => new Presence(loop, courier, battle.Outcome);

    public Task Deck(DeckSync occasion, BattlePlayer owner) => occasion switch
    {
        DeckSync.DRAW => courier.ShareDeck(DRAW_DECK_SYNC, owner),
        DeckSync.USE_HANKEI => courier.ShareDeck(USE_HANKEI, owner),
        DeckSync.USE_DENREI => courier.ShareDeck(USE_DENREI, owner),
        _ => courier.ShareDeck(SU10_DECK_SYNC, owner, sender: Host),
    };

    public Task Board() => FromHost(MAP_CHARACTER, codec => codec.Board(), (codec, message) => codec.ReadBoard(message));

    public Task Weather() => FromHost(WHETHER_SYNC, codec => codec.Weather(battle.BattleWeather), (codec, message) => codec.ReadWeather(message));

    public Task ActionOrder(List<BattleCharacter> order) => Order(ACTION_ORDER, order);

    public Task KeiryakuOrder(KeiryakuQueue queue) =>
        FromHost(KEIRYAKU_ORDER, codec => codec.Keiryaku(queue.All), (codec, message) => codec.ReadKeiryaku(message, queue));

    public Task ExecuteOrder(List<ReservedBusyo> order) =>
        FromHost(CARD_EXECUTE_SYNC, codec => codec.Busyo(order), (codec, message) => codec.ReadBusyo(message, order));

    public Task SkillOrder(List<BattleCharacter> order) => Order(CARD_EFFECT_SKILL_SYNC, order);

    private Task Order(BattleTopic topic, List<BattleCharacter> order) =>
        FromHost(topic, codec => codec.Units(order), (codec, message) => codec.ReadUnits(message, order));

    private Task FromHost(BattleTopic topic, Func<BattleCodec, byte[]> write, Action<BattleCodec, byte[]> read) => courier.Share(topic, Host, write, read);
}
