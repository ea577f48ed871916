using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;
using Server.Master;

namespace Shots;

/// <summary>Screens of decks and cards as a player sees them who owns nearly everything, on the real local server.</summary>
internal static class Rich
{
    [Demo]
    internal static Task Decks(App app) => Open(app, SceneName.DECK_LIST);

    [Demo]
    internal static Task Collection(App app) => Open(app, SceneName.VIEWER);

    [Demo]
    internal static Task Recruiting(App app) => Open(app, SceneName.BUY);

    [Demo]
    internal static Task Selling(App app) => Open(app, SceneName.SELL);

    [Demo]
    internal static Task OldDeck(App app) => Open(app, SceneName.DECK_EDIT);

    [Demo]
    internal static Task NewDeck(App app)
    {
        (app.Session.Handover.CreateDeck, app.Session.Handover.EditDeckNumber) = (true, 7);
        return Open(app, SceneName.DECK_EDIT);
    }

    private static async Task Open(App app, string scene)
    {
        var services = app.Session.Services;
        await new Boot(app.Session).Run();
        if (app.Session.Handover.CreateUser) await Begin(app.Session);
        await services.UgAbilityRank.Get();
        await app.Session.Archives.GetDownloadSize(); // a new server still draws
        await Delivery.Show(app, scene);
    }

    /// <summary>An account whose riches the server has never given.</summary>
    private static async Task Begin(Session session)
    {
        var services = session.Services;
        var starters = MasterData.Load(new(2026, 1, 1)).Starters;
        var needed = starters.Values.SelectMany(deck => deck.CardNumbers()).ToHashSet();
        var player = await services.SaveData.Create("真田幸村", Config.COLOR_RED, "shots");
        using (var db = new SqliteConnection($"Data Source={Path.Combine(UserFolder.Home, "server", "game.db")};Pooling=False"))
        {
            db.Open();
            db.Execute("UPDATE player SET free_point = 12850, village = 6, city = 3, favorite = 'GR-01' WHERE id = @ug_root_id", player);
            db.Execute("DELETE FROM ug_card WHERE ug_root_id = @ug_root_id", player);
            db.Execute("INSERT INTO ug_card (ug_root_id, id, mg_card_id, created) VALUES (@root, @id, @card, '2026-01-01 00:00:00')",
                services.MgCard.mgCardList.SelectMany((card, i) => Enumerable.Range(0, needed.Contains(card.card_number) ? 2 + i % 7 / 4 : i % 3).Select(copy => new { root = player.ug_root_id, id = i * 10 + copy, card = card.id })));
        }
        await services.SaveData.UpdateUser();
        await services.SaveData.SetPhase(4);
        await services.UgCard.All();
        foreach (var (i, (color, deck)) in starters.Where(starter => starter.Key is not (Config.COLOR_RED or Config.COLOR_WHITE)).Index())
            await services.UgDeck.UpsertDeck(null, deck.name, i + 2, color, deck.mg_card_id_general, services.UgDeck.DeckCardParse(deck));
    }
}
