using Dapper;
using Kiban;
using Model;
using Server.Accounts;
using Server.Decks;
using Server.Missions;
using static Kiban.Config;

namespace Server.Matching;

/// <summary>Offers decks of others to beat, and books how the battles against them went.</summary>
internal static class InvasionCalls
{
    private const int Offered = 3;
    private const int People = 2;

    /// <summary>People of about the same class, as far as there are any, and the computer's own accounts, one of them as near to the player's class as can be.</summary>
    public static object Opponents(Ask ask)
    {
        var people = Neighbours(ask).Select(player => Defence(ask, player)).OfType<InvasionResult>().Take(People);
        var computers = ask.Master.ComputerPlayers.Shuffle().ToList();
        var rank = ask.Master.Class(ask.Player.InvasionClassId).class_number;
        var peer = computers.MinBy(computer => Math.Abs(ask.Master.Class(computer.ug_root.ug_battle_invasion.mg_class_id).class_number - rank))!;
        List<InvasionResult> opponents = [.. people.Append(peer).Union(computers).Take(Offered).OrderBy(opponent => opponent.ug_root.ug_battle_invasion.class_point)];
        ask.Player.Offer(opponents);
        return opponents;
    }

    public static object Result(Ask ask)
    {
        var enemy = ask.Id("ug_player_id");
        if (ask.Player.OfferedDecks(enemy).FirstOrDefault() is > 0 and var number) Book(ask, DeckCalls.Find(ask, enemy, number));
        return ask.Player.Invasion();
    }

    public static object CampaignResult(Ask ask)
    {
        var (enemy, number, stage) = (ask.Id("ug_player_id"), ask.Number("enemy_deck_number", 1, DeckRules.Slots), ask.Text("mg_campaign_progress_id"));
        // An event may end during the battle, which counts like any other then.
        var campaign = ask.Master.Campaign is { } now && now.id == ask.Text("mg_campaign_id") ? now : null;
        var isOpen = campaign is null or { match_type: (int)CampaignType.INVASION } || CampaignBook.IsOpen(ask.Db, ask.Master, ask.Player, stage, enemy);
        if (!isOpen || !ask.Player.OfferedDecks(enemy).Contains(number)) return ask.Player.Invasion();
        if (campaign is not null) CampaignBook.Count(ask.Db, ask.Player, campaign, stage, ask.Choice<BattleResult>("result"), ask.Now);
        Book(ask, DeckCalls.Find(ask, enemy, number));
        return ask.Player.Invasion();
    }

    private static void Book(Ask ask, UgDeck? enemyDeck)
    {
        ask.Player.Opponents = "";
        var deck = DeckShelf.InSlot(ask.Db, ask.Player.Id, ask.Number("deck_number", 1, DeckRules.Slots));
        Outcome.Book(ask.Db, ask.Master, new(ask.Player, ask.Choice<BattleResult>("result"), Online: false, deck, enemyDeck), ask.Now);
    }

    private static IEnumerable<Player> Neighbours(Ask ask)
    {
        // Ids are random, so those that follow a random one are a fair draw.
        const string draw = """
            SELECT * FROM (SELECT * FROM player WHERE invasion_class_id = @id AND id >= @from ORDER BY id LIMIT 4)
            UNION ALL
            SELECT * FROM (SELECT * FROM player WHERE invasion_class_id = @id AND id < @from ORDER BY id LIMIT 4)
            """;
        var rank = ask.Master.Class(ask.Player.InvasionClassId);
        return new[] { rank, ask.Master.Step(rank, 1), ask.Master.Step(rank, -1) }
            .DistinctBy(near => near.id)
            .SelectMany(near => ask.Db.Query<Player>(draw, new { near.id, from = Secret.NewId() }))
            .Where(player => player.Id != ask.Player.Id);
    }

    private static InvasionResult? Defence(Ask ask, Player player)
    {
        var decks = DeckShelf.All(ask.Db, player.Id);
        if (decks.Count == 0) return null;
        var defence = new InvasionResult { up_root = player.Stranger(), ug_root = player.Root() };
        defence.ug_root.ug_deck = decks[Random.Shared.Next(decks.Count)];
        return defence;
    }
}
