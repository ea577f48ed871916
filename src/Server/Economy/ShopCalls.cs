using Dapper;
using Model;
using Server.Cards;
using Server.Master;
using Service;

namespace Server.Economy;

/// <summary>Sells packs of cards for koban, and koban for what the store was paid.</summary>
internal static class ShopCalls
{
    private const int LongestReceipt = 4000;

    public static object BuyPack(Ask ask)
    {
        var pack = ask.Master.Packs.Find(pack => pack.id == ask.Text("mg_pack_id")) ?? throw Refusal.Unknown("pack");
        if (!pack.active_flag || !Period.Holds(pack.publish_date_start, pack.publish_date_end, ask.Now)) throw Refusal.Because("not on sale");
        ask.Player.Pay(pack.ms_purchase_item.point);
        return CardShelf.Add(ask.Db, ask.Player, PackOpening.Draw(pack, ask.Master, Random.Shared), ask.Now);
    }

    /// <summary>Credits a receipt of the store once, however often the game sends it.</summary>
    public static object Charge(Ask ask)
    {
        if (!StoreReceipt.TryRead(ask.Settings, ask.Text("receipt", LongestReceipt), out var koban, out var purchase)) return new ChargeResult { result = 1 };
        var isNew = ask.Db.Execute(
            "INSERT OR IGNORE INTO receipt VALUES (@purchase, @player, @koban, @now)",
            new { purchase, player = ask.Player.Id, koban, now = ask.Now }) == 1;
        if (isNew) ask.Player.PurchasePoint += koban;
        return new ChargeResult { result = 0 };
    }
}
