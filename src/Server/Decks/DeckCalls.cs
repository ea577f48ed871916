using Kiban;
using Model;
using Server.Accounts;
using Server.Cards;
using Server.Master;

namespace Server.Decks;

/// <summary>Shows decks to all who may fight them, and lets their owners change them.</summary>
internal static class DeckCalls
{
    public static object All(Ask ask) => DeckShelf.All(ask.Db, ask.Player.Id);

    public static object Get(Ask ask) => Find(ask, ask.Id("root"), ask.Number("number", 1, DeckRules.Slots)) ?? throw Refusal.Unknown("deck");

    /// <summary>The deck of any player, be it a person or the computer.</summary>
    public static UgDeck? Find(Ask ask, long player, int number) =>
        ask.Master.ComputerDecks.Find(deck => deck.ug_root_id == player && deck.number == number) ?? DeckShelf.InSlot(ask.Db, player, number);

    /// <summary>Saves a whole deck, into an empty slot or over the deck that is named; with a name alone the deck is only renamed.</summary>
    public static object Save(Ask ask)
    {
        var old = ask.Has("id") ? Own(ask) : null;
        if (old is not null && !ask.Has("mg_card_ids")) return Keep(ask, old, old);

        var deck = new UgDeck
        {
            number = old?.number ?? ask.Number("number", 1, DeckRules.Slots),
            mg_card_ids = JsonHelper.ToJsonArray(ask.List("mg_card_ids")),
            mg_card_id_general = ask.Text("mg_card_id_general"),
            mg_card_color_id = ask.Text("mg_card_color_id"),
        };
        if (deck.number > ask.Master.Rank(ask.Player, Config.AbilityType.VILLAGE).value) throw Refusal.Because("this slot is locked");
        if (Broken(deck, ask.Master, CardShelf.Counts(ask.Db, ask.Player)) is { } rule) throw Refusal.Because(rule);
        return Keep(ask, deck, old ?? DeckShelf.InSlot(ask.Db, ask.Player.Id, deck.number));
    }

    public static object? Delete(Ask ask)
    {
        DeckShelf.Delete(ask.Db, Own(ask));
        return null;
    }

    /// <summary>The first rule that the deck breaks: those that its player has seen, and those that only a forged deck can break.</summary>
    internal static string? Broken(UgDeck deck, MasterData master, IReadOnlyDictionary<string, int> owned)
    {
        var cards = deck.CardNumbers().Select(master.CardOfNumber).OfType<MgCard>().ToArray();
        if (DeckRules.Broken(cards, deck.mg_card_color_id, deck.mg_card_id_general) is { } rule) return rule;
        if (deck.CardNumbers().Length != cards.Length) return "there is no such card";
        if (master.CardOfNumber(deck.mg_card_id_general) is not { type: Config.CardType.BUSYO, card_level: 1 }) return "a deck is led by a general";
        if (deck.mg_card_color_id == Config.COLOR_WHITE || !Config.colors.ContainsKey(deck.mg_card_color_id)) return "a deck has a colour";
        var copies = cards.CountBy(card => card.id).ToArray();
        if (copies.Any(card => card.Value > Config.DECK_EQ_CARD_LIMIT)) return "too many copies of a card";
        return copies.Any(card => card.Value > owned.GetValueOrDefault(card.Key)) ? "not your card" : null;
    }

    private static UgDeck Own(Ask ask) => DeckShelf.Find(ask.Db, ask.Player, ask.Id("id")) ?? throw Refusal.Unknown("deck");

    private static UgDeck Keep(Ask ask, UgDeck deck, UgDeck? old)
    {
        deck.name = ask.Name();
        if (old is null) return DeckShelf.Add(ask.Db, ask.Player, deck, ask.Now);
        (deck.id, deck.created, deck.modified, deck.ug_root_id) = (old.id, old.created, ask.Now.Text(), old.ug_root_id);
        DeckShelf.Save(ask.Db, deck);
        return deck;
    }
}
