using Dapper;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;

namespace Server.Cards;

/// <summary>The cards that players own: one row for each copy.</summary>
internal static class CardShelf
{
    public static List<UgCard> All(SqliteConnection db, Player player) =>
        db.Query<UgCard>("SELECT ug_root_id, id, mg_card_id, created, created AS modified FROM ug_card WHERE ug_root_id = @Id ORDER BY created, id", player).AsList();

    public static bool Owns(SqliteConnection db, Player player, MgCard card) =>
        db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM ug_card WHERE ug_root_id = @root AND mg_card_id = @id)", new { root = player.Id, card.id });

    /// <summary>How many copies of each card the player owns, by master id.</summary>
    public static Dictionary<string, int> Counts(SqliteConnection db, Player player) =>
        All(db, player).CountBy(card => card.mg_card_id).ToDictionary();

    public static List<UgCard> Add(SqliteConnection db, Player player, IEnumerable<MgCard> cards, DateTime now)
    {
        var added = cards.Select(card => new UgCard
        {
            id = Secret.NewId().Text(),
            created = now.Text(),
            modified = now.Text(),
            ug_root_id = player.Id.Text(),
            mg_card_id = card.id,
        }).ToList();
        db.Execute("INSERT INTO ug_card (ug_root_id, id, mg_card_id, created) VALUES (@ug_root_id, @id, @mg_card_id, @created)", added);
        return added;
    }

    public static void Remove(SqliteConnection db, IEnumerable<UgCard> cards) =>
        db.Execute("DELETE FROM ug_card WHERE ug_root_id = @ug_root_id AND id = @id", cards);
}
