using Kiban;
using Model;

namespace Battle;

/// <summary>Makes the next battle out of what the screens before it have left: whose decks meet, where, and under which sky.</summary>
public sealed class BattlePreparation(Session session)
{
    private StaticVars Vars => session.StaticVars;

    /// <exception cref="Service.WebFailure">The decks or the weather can't be had.</exception>
    public async Task<BattleSettings> Prepare(ICommander player, ICommander enemy)
    {
        var random = new LocalRandom(session.Random.Next());
        var (own, others) = (Vars.PlayerInfo, Vars.EnemyInfo);
        var decks = await Task.WhenAll(
            session.Services.UgDeck.PlayerDeck(own.playerId, own.deckNumber),
            session.Services.UgDeck.PlayerDeck(others.playerId, others.deckNumber));
        var (color, otherColor) = Colors(decks[0], decks[1]);
        var local = Side(PlayerType.PLAYER, player, decks[0], random) with { Name = own.name, TeamColor = color };
        var other = Side(Vars.NetworkBattle ? PlayerType.ENEMY : PlayerType.NPC, enemy, decks[1], random) with { Name = others.name, TeamColor = otherColor };
        var isGuest = Vars.NetworkBattle && !own.isHost;
        var terrain = Vars.BattleMap?.mg_stage_map.fieldInfoData;
        return new()
        {
            First = isGuest ? other : local,
            Second = isGuest ? local : other,
            Terrain = terrain is { Count: 25 } ? [.. terrain.Select(type => (TerrainType)type)] : new TerrainType[25],
            Weather = Vars.TutorialBattle || isGuest ? WeatherTable.BuiltIn : WeatherTable.Of(await Weather()),
            Adjust = BattleAdjust.Of(session.Services.MgAdjust.Current),
            Lesson = Vars.TutorialBattle ? own.deckNumber : 0,
            LocalRandom = random,
            Log = session.Log.Write,
        };
    }

    private Task<List<MgWeatherRatio>> Weather() =>
        Vars.WeatherId != "" ? session.Services.MgWeatherRatio.Get(Vars.WeatherId)
        : Vars.NetworkBattle ? session.Services.MgWeatherRatio.Online()
        : session.Services.MgWeatherRatio.Invasion();

    private BattleSide Side(PlayerType type, ICommander commander, UgDeck deck, LocalRandom random)
    {
        var cards = session.Services.UgDeck.DeckCardParse(deck);
        var taisyo = cards.Find(card => card.card_number == deck.mg_card_id_general) ?? throw new Service.WebFailure("A deck without its leader.");
        cards.Remove(taisyo);
        random.Shuffle(cards);
        return new(type, commander, taisyo, cards);
    }

    /// <summary>Two decks of one colour are told apart by giving the other side a different one.</summary>
    private static (string Own, string Other) Colors(UgDeck own, UgDeck other)
    {
        var (color, otherColor) = (Config.colors.GetValueOrDefault(own.mg_card_color_id, "白"), Config.colors.GetValueOrDefault(other.mg_card_color_id, "白"));
        return (color, color != otherColor ? otherColor : color == "白" ? "黒" : "白");
    }
}
