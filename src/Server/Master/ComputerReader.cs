/*
 * Builds one opponent per row of the computers table, each with its own root, invasion record and
 * deck. It looks decks up in MasterFiles, so those must be read before it runs.
 */
using Model;

namespace Server.Master;

/// <summary>Makes the opponents that the computer plays. Those without a class only appear in events.</summary>
static class ComputerReader
{
    public static Dictionary<string, InvasionResult> Read(MasterFiles files, IEnumerable<MgClass> classes)
    {
        // Rows name a class by its number, so the key is that number as text. Online classes are
        // left out because they may carry the same numbers.
        var ranks = classes.Where(rank => rank.battle_type == (int)ClassType.INVASION).ToDictionary(rank => $"{rank.class_number}");
        return files.Table("computers").ToDictionary(row => row["name"], row =>
        {
            // One hashed number links root, invasion record and deck. An opponent without a class
            // gets an empty class id, by which MasterFiles keeps it out of ComputerPlayers.
            var (root, deck) = (MasterId.Number("computer", row["name"]), row.Word("deck", files.Decks));
            return new InvasionResult
            {
                up_root = new() { name = row["name"], cpu_flag = true, ug_root_id = $"{root}" },
                ug_root = new()
                {
                    id = $"{root}", mg_card_color_id = deck.mg_card_color_id, favorite = deck.mg_card_id_general,
                    ug_battle_invasion = new()
                    {
                        ug_root_id = $"{root}", mg_class_id = row.Has("class") ? row.Word("class", ranks).id : "", class_point = row.Number("points"),
                    },
                    ug_deck = new()
                    {
                        id = MasterId.Of("computer deck", row["name"]), ug_root_id = root, number = 1, name = deck.name,
                        mg_card_ids = deck.mg_card_ids, mg_card_id_general = deck.mg_card_id_general, mg_card_color_id = deck.mg_card_color_id,
                    },
                },
            };
        });
    }
}
