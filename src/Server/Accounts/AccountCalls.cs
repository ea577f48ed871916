using Model;
using Server.Cards;
using Server.Decks;
using Server.Master;

namespace Server.Accounts;

/// <summary>Creates accounts, lets their owners in and keeps what they say about themselves.</summary>
internal static class AccountCalls
{
    public static object Create(Ask ask)
    {
        var color = ask.Text("mg_card_color_id");
        if (!ask.Master.Starters.TryGetValue(color, out var starter)) throw Refusal.BadField("mg_card_color_id");
        var player = new Player
        {
            Id = Secret.NewId(),
            AccountId = Secret.NewId(),
            ViewId = Players.NewViewId(ask.Db),
            Created = ask.Now,
            NewsRead = DateTime.MinValue,
            Name = ask.Name(),
            ColorId = color,
            Favorite = starter.mg_card_id_general,
            FreePoint = ask.Master.StartingKoban,
            OnlineClassId = ask.Master.FirstClass(ClassType.ONLINE).id,
            InvasionClassId = ask.Master.FirstClass(ClassType.INVASION).id,
        };
        var token = Players.NewSession(player, ask.UtcNow);
        Players.Add(ask.Db, player);
        var cards = starter.CardNumbers();
        CardShelf.Add(ask.Db, player, cards.Select(number => ask.Master.CardOfNumber(number)!), ask.Now);
        DeckShelf.Add(ask.Db, player, starter, ask.Now);
        return player.Account(token, []);
    }

    public static object LogIn(Ask ask)
    {
        var player = Players.OfAccount(ask.Db, ask.Id("id")) ?? throw Refusal.Unknown("account");
        // Without a class that exists, be it for a damaged file or for a new table of classes, the player could do next to nothing.
        player.InvasionClassId = ask.Master.InvasionClass(player.InvasionPoint).id;
        if (!ask.Master.Classes.Exists(rank => rank.id == player.OnlineClassId)) player.OnlineClassId = ask.Master.FirstClass(ClassType.ONLINE).id;
        var token = Players.NewSession(player, ask.UtcNow);
        Players.Save(ask.Db, player);
        return token;
    }

    public static object Get(Ask ask) =>
        ask.Player.Account(ask.Token, Links.Of(ask.Db, ask.Player));

    public static object? Rename(Ask ask)
    {
        ask.Player.Name = ask.Name();
        return null;
    }

    public static object? ChooseFavorite(Ask ask)
    {
        if (ask.Text("favorite") == ask.Player.Favorite) return null; // it may have been sold since
        var card = ask.Master.CardOfNumber(ask.Text("favorite")) ?? throw Refusal.Unknown("card");
        if (!CardShelf.Owns(ask.Db, ask.Player, card)) throw Refusal.Because("not your card");
        ask.Player.Favorite = card.card_number;
        return null;
    }

    /// <summary>Lessons are only ever opened, one after the other.</summary>
    public static object? ReachLesson(Ask ask)
    {
        var lesson = ask.Number("status", 1, Words.Lessons);
        ask.Player.Tutorial = Math.Max(ask.Player.Tutorial, lesson);
        return null;
    }
}
