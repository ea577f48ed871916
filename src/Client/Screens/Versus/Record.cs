using Model;

namespace Screens.Versus;

/// <summary>How far the player has come among invaders.</summary>
/// <param name="Next">The class that follows; empty in the highest.</param>
/// <param name="Missing">The koku that still lack.</param>
public sealed record InvasionRecord(int Class, int Kokudaka, string Next, int Missing)
{
    public static async Task<InvasionRecord> Load(Session session)
    {
        var mine = session.Services.SaveData.Account.ug_root.ug_battle_invasion;
        var now = await session.Services.MgClass.Get(mine.mg_class_id);
        var next = session.Services.MgClass.NextClass(mine.mg_class_id, isOnline: false);
        return new(now?.class_number ?? 0, mine.class_point, next?.name ?? "", next is null ? 0 : next.class_point - mine.class_point);
    }
}

/// <summary>How the player has fared against people.</summary>
/// <param name="Win">Victories to the next class; nothing in the highest.</param>
/// <param name="Lose">Defeats that bring the player back to the last one; nothing in the lowest.</param>
/// <param name="Log">Whether the latest battles were won, the last one first.</param>
public sealed record OnlineRecord(MgClass? Class, int WinTotal, int? Win, int? Lose, IReadOnlyList<bool> Log)
{
    public static async Task<OnlineRecord> Load(Session session)
    {
        var root = session.Services.SaveData.Account.ug_root;
        var mine = root.ug_battle_online;
        var now = await session.Services.MgClass.Get(mine.mg_class_id);
        var (wins, losses) = session.Services.MgClass.WaysOut(now);
        return new(now, mine.win_total, wins - mine.win, losses - mine.lose, [.. (root.online_log ?? []).Select(result => result == 1)]);
    }
}
