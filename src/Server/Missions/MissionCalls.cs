using Server.Cards;
using Server.Economy;

namespace Server.Missions;

/// <summary>Shows missions and hands out their rewards.</summary>
internal static class MissionCalls
{
    public static object All(Ask ask) => Book(ask).All();

    public static object Progress(Ask ask) => Book(ask).Progress();

    public static object? Claim(Ask ask)
    {
        var mission = Book(ask).Claim(ask.Id("id"));
        var reward = mission.mg_reward;
        if (ask.Master.Card(reward.mg_card_id) is { } card)
            CardShelf.Add(ask.Db, ask.Player, [card], ask.Now);
        else if (ask.Master.Packs.Find(pack => pack.id == reward.mg_pack_id) is { } pack)
            CardShelf.Add(ask.Db, ask.Player, PackOpening.Draw(pack, ask.Master, Random.Shared), ask.Now);
        else
            ask.Player.FreePoint += mission.ms_purchase_item?.point ?? 0;
        return null;
    }

    private static MissionBook Book(Ask ask) => new(ask.Db, ask.Master, ask.Player, ask.Now);
}
