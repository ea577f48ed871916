/*
 * Turns each block of the decks file into a deck of card numbers. The first word of a line tells
 * its purpose, and the words after it are looked up by name among the cards. Unknown names and
 * colours become faults, while MasterValidator judges size, limits and commander later.
 */
using Kiban;
using Model;

namespace Server.Master;

/// <summary>Makes decks from lists of card names. A ＋ after a name means the second level of that general.</summary>
sealed class DeckReader(MasterFiles files, IEnumerable<MgCard> cards)
{
    private readonly Dictionary<string, MgCard> _byName = ByName(cards);

    /// <summary>
    /// DistinctBy keeps the first card of a name, so a repeated name does not throw here;
    /// MasterValidator reports it.
    /// </summary>
    public static Dictionary<string, MgCard> ByName(IEnumerable<MgCard> cards) => cards.DistinctBy(NameInDeck).ToDictionary(NameInDeck);

    public Dictionary<string, UgDeck> Read() => files.Blocks("decks").ToDictionary(block => block.Key, Deck);

    private static string NameInDeck(MgCard card) => card.card_level > 1 ? card.name + "＋" : card.name;

    private UgDeck Deck(Block block)
    {
        var deck = new UgDeck { id = MasterId.Of("deck", block.Key), name = block.Title, number = 1 };
        var numbers = new List<string>();
        foreach (var line in block.Lines)
        {
            // Blocks hands on only trimmed lines that are not empty, so there is a first word.
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "色")
            {
                files.Faults.Check(Words.Colors.TryGetValue(words.Last(), out var color), block.Where, $"unknown colour {words.Last()}");
                deck.mg_card_color_id = color ?? "";
                continue;
            }
            foreach (var entry in words.Skip(1))
            {
                var parts = entry.Split('×');
                // An entry such as "name＋×3" splits into "name＋" and 3. Without a readable count
                // it means one card.
                var count = parts.Length > 1 && int.TryParse(parts[1], out var n) ? n : 1;
                if (!_byName.TryGetValue(parts[0], out var card))
                {
                    files.Faults.Add(block.Where, $"no card is called {parts[0]}");
                    continue;
                }
                // The commander is also added to the numbers below, so it takes up a place in the
                // deck.
                if (words[0] == "大将")
                    deck.mg_card_id_general = card.card_number;
                numbers.AddRange(Enumerable.Repeat(card.card_number, count));
            }
        }
        deck.mg_card_ids = JsonHelper.ToJsonArray(numbers);
        return deck;
    }
}
