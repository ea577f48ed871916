using Kiban;
using Server.Accounts;

namespace Server.Economy;

/// <summary>Lets city, village and castle grow.</summary>
internal static class LandCalls
{
    public static object Get(Ask ask) => ask.Player.Land();

    public static object RankUp(Ask ask)
    {
        var type = ask.Choice<Config.AbilityType>("type");
        var next = ask.Master.FindRank(type, ask.Player.Rank(type) + 1) ?? throw Refusal.Because("already at the top");
        ask.Player.Pay(next.ms_purchase_item.point);
        ask.Player.RankUp(type);
        return ask.Player.Land();
    }
}
