using Kiban;
using Model;

namespace Battle;

/// <summary>Makes the next battle out of what the screens before it have left: whose decks meet, where, and under which sky.</summary>
/// <param name="report">Hears at once how the battle has ended.</param>
public sealed class BattlePreparation(Session session, BattleReport report)
{
    private readonly NextBattle _next = session.Handover.Battle;

    /// <param name="person">Decides for the local side.</param>
    /// <param name="enemy">Decides for the other side. In a battle against a person that one's own client does.</param>
    /// <exception cref="Service.WebFailure">The decks or the weather can't be had, or the other person's client can't be reached.</exception>
    public async Task<BattleSettings> Prepare(ICommander person, ICommander? enemy = null)
    {
        var random = new LocalRandom(session.Random.Next());
        var meeting = _next.IsOnline ? new Meeting(session) : null;
        var (chance, weather) = meeting == null ? (new(random), await Weather()) : await meeting.ShareChance(random, Weather);
        var decks = await Task.WhenAll(
            session.Services.UgDeck.PlayerDeck(_next.Player.Id, _next.Player.DeckNumber),
            session.Services.UgDeck.PlayerDeck(_next.Enemy.Id, _next.Enemy.DeckNumber));
        var (deck, otherDeck) = (Shuffled(decks[0], random), Shuffled(decks[1], random));
        var (color, otherColor) = Colors(decks[0], decks[1]);
        person = new SelfWilled(person, new Computer());
        if (meeting != null)
        {
            await meeting.ShareDecks(deck.Cards, otherDeck.Cards);
            person = enemy = meeting.Commander(person);
        }
        var local = new BattleSide(PlayerType.PLAYER, person, deck.Taisyo, deck.Cards) { Name = _next.Player.Name, TeamColor = color };
        var other = new BattleSide(_next.IsOnline ? PlayerType.ENEMY : PlayerType.NPC, enemy ?? new Computer(_next.HasCarelessEnemy), otherDeck.Taisyo, otherDeck.Cards)
        {
            Name = _next.Enemy.Name,
            TeamColor = otherColor,
        };
        var isGuest = _next.IsOnline && !_next.IsHost;
        var terrain = _next.Stage?.mg_stage_map.fieldInfoData;
        return new()
        {
            First = isGuest ? other : local,
            Second = isGuest ? local : other,
            Terrain = terrain is { Count: 25 } ? [.. terrain.Select(type => (TerrainType)type)] : new TerrainType[25],
            Weather = weather,
            Adjust = BattleAdjust.Of(session.Services.MgAdjust.Current),
            Lesson = _next.Lesson,
            Link = meeting == null ? battle => new NoLink(() => report.Announce(battle.Outcome)) : battle => meeting.Link(battle, report.Announce),
            LocalRandom = random,
            Random = chance,
            Log = session.Log.Write,
        };
    }

    private async Task<WeatherTable> Weather() => _next.Lesson > 0 ? WeatherTable.BuiltIn : WeatherTable.Of(
        _next.WeatherId != "" ? await session.Services.MgWeatherRatio.Get(_next.WeatherId)
        : _next.IsOnline ? await session.Services.MgWeatherRatio.Online()
        : await session.Services.MgWeatherRatio.Invasion());

    /// <summary>A deck's leader, and its other cards as they lie on the table.</summary>
    private (MgCard Taisyo, List<MgCard> Cards) Shuffled(UgDeck deck, LocalRandom random)
    {
        var cards = session.Services.UgDeck.DeckCardParse(deck);
        var taisyo = cards.Find(card => card.card_number == deck.mg_card_id_general) ?? throw new Service.WebFailure("A deck without its leader.");
        cards.Remove(taisyo);
        random.Shuffle(cards);
        return (taisyo, cards);
    }

    /// <summary>Two decks of one colour are told apart by giving the other side a different one.</summary>
    private static (string Own, string Other) Colors(UgDeck own, UgDeck other)
    {
        var (color, otherColor) = (Config.colors.GetValueOrDefault(own.mg_card_color_id, "白"), Config.colors.GetValueOrDefault(other.mg_card_color_id, "白"));
        return (color, color != otherColor ? otherColor : color == "白" ? "黒" : "白");
    }
}
