using Dapper;
using Kiban;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;

namespace Server.Decks;

/// <summary>The decks of all players, computer accounts among them.</summary>
internal static class DeckShelf
{
    public static List<UgDeck> All(SqliteConnection db, long playerId) =>
        db.Query<UgDeck>("SELECT * FROM ug_deck WHERE ug_root_id = @playerId ORDER BY number", new { playerId }).AsList();

    public static UgDeck? InSlot(SqliteConnection db, long playerId, int number) =>
        db.QueryFirstOrDefault<UgDeck>("SELECT * FROM ug_deck WHERE ug_root_id = @playerId AND number = @number", new { playerId, number });

    public static UgDeck? Find(SqliteConnection db, Player owner, long id) =>
        db.QueryFirstOrDefault<UgDeck>("SELECT * FROM ug_deck WHERE id = @id AND ug_root_id = @owner", new { id, owner = owner.Id });

    /// <summary>Puts a copy of the deck into the player's slot of that number.</summary>
    public static UgDeck Add(SqliteConnection db, Player player, UgDeck deck, DateTime now)
    {
        var added = new UgDeck
        {
            id = Secret.NewId().Text(),
            created = now.Text(),
            modified = now.Text(),
            ug_root_id = player.Id,
            number = deck.number,
            name = deck.name,
            mg_card_ids = deck.mg_card_ids,
            mg_card_id_general = deck.mg_card_id_general,
            mg_card_color_id = deck.mg_card_color_id,
        };
        db.Execute("""
            INSERT INTO ug_deck (id, created, modified, ug_root_id, number, name, mg_card_ids, mg_card_id_general, mg_card_color_id)
            VALUES (@id, @created, @modified, @ug_root_id, @number, @name, @mg_card_ids, @mg_card_id_general, @mg_card_color_id)
            """, added);
        return added;
    }

    public static void Save(SqliteConnection db, UgDeck deck) => db.Execute("""
        UPDATE ug_deck SET modified = @modified, name = @name, mg_card_ids = @mg_card_ids,
            mg_card_id_general = @mg_card_id_general, mg_card_color_id = @mg_card_color_id
        WHERE id = @id
        """, deck);

    public static void Delete(SqliteConnection db, UgDeck deck) => db.Execute("DELETE FROM ug_deck WHERE id = @id", deck);

    /// <summary>The most copies of each card number that any one deck of the player holds.</summary>
    public static Dictionary<string, int> Needed(SqliteConnection db, Player player) => DeckRules.Needed(All(db, player.Id));
}
