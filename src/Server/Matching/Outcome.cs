using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;
using Server.Master;
using Server.Missions;
using static Kiban.Config;

namespace Server.Matching;

/// <summary>What a battle does to the class, the points and the purse of the one who fought it.</summary>
internal static class Outcome
{
    private static readonly Dictionary<BattleResult, (int Koban, int Point)> Invasion = new()
    {
        [BattleResult.WIN] = (50, 100),
        [BattleResult.DRAW] = (20, 20),
        [BattleResult.LOSE] = (10, -30),
    };

    private static readonly Dictionary<BattleResult, int> OnlineKoban = new()
    {
        [BattleResult.WIN] = 100,
        [BattleResult.DRAW] = 50,
        [BattleResult.LOSE] = 30,
    };

    public static void Book(SqliteConnection db, MasterData master, Battle battle, DateTime now)
    {
        if (battle.Online) BookOnline(battle.Player, battle.Result, master);
        else BookInvasion(battle.Player, battle.Result, master);
        new MissionBook(db, master, battle.Player, now).Count(battle);
    }

    private static void BookInvasion(Player player, BattleResult result, MasterData master)
    {
        var (koban, point) = Invasion[result];
        player.FreePoint += koban;
        player.InvasionPoint = Math.Max(0, player.InvasionPoint + point);
        player.InvasionClassId = master.InvasionClass(player.InvasionPoint).id;
    }

    /// <summary>Enough wins within a class lead up, enough losses down; then the counting starts again.</summary>
    private static void BookOnline(Player player, BattleResult result, MasterData master)
    {
        player.FreePoint += OnlineKoban[result];
        player.Log(result);
        var rank = master.Class(player.OnlineClassId);
        if (result == BattleResult.WIN)
        {
            player.OnlineWinTotal++;
            if (++player.OnlineWin >= rank.win) Enter(master.Step(rank, 1)); // at the top it is the same again
        }
        else if (result == BattleResult.LOSE)
        {
            player.OnlineLoseTotal++;
            if (++player.OnlineLose >= rank.lose && master.Step(rank, -1) is var lower && lower != rank) Enter(lower);
        }

        void Enter(MgClass next) => (player.OnlineClassId, player.OnlineWin, player.OnlineLose) = (next.id, 0, 0);
    }
}
