using Kiban;
using Server.Decks;

namespace Server.Cards;

/// <summary>Recruits single cards and takes spare ones back.</summary>
internal static class CardCalls
{
    public static object All(Ask ask) => CardShelf.All(ask.Db, ask.Player);

    public static object? Buy(Ask ask)
    {
        var cards = ask.List("mg_card_ids").Select(id => ask.Master.Card(id) ?? throw Refusal.Unknown("card")).ToArray();
        var owned = CardShelf.Counts(ask.Db, ask.Player);
        if (cards.CountBy(card => card.id).Any(wish => wish.Value + owned.GetValueOrDefault(wish.Key) > Config.DECK_EQ_CARD_LIMIT))
            throw Refusal.Because("no more copies of this card");

        var price = cards.Sum(card => ask.Master.BuyPrice(card));
        var discount = ask.Master.Rank(ask.Player, Config.AbilityType.CITY).value;
        ask.Player.Pay(price - price * discount / 100);
        CardShelf.Add(ask.Db, ask.Player, cards, ask.Now);
        return null;
    }

    public static object? Sell(Ask ask)
    {
        var owned = CardShelf.All(ask.Db, ask.Player);
        var sold = ask.List("ug_card_ids").Distinct().Select(id => owned.Find(card => card.id == id) ?? throw Refusal.Unknown("card")).ToArray();
        var left = owned.Except(sold).CountBy(card => card.mg_card_id).ToDictionary();
        var needed = DeckShelf.Needed(ask.Db, ask.Player);
        foreach (var id in sold.Select(card => card.mg_card_id).Distinct())
            if (left.GetValueOrDefault(id) < needed.GetValueOrDefault(ask.Master.Card(id)?.card_number ?? "")) throw Refusal.Because("a deck needs this card");

        CardShelf.Remove(ask.Db, sold);
        ask.Player.FreePoint += sold.Sum(card => ask.Master.Card(card.mg_card_id) is { } known ? ask.Master.SellPrice(known) : 0);
        return null;
    }
}
