using Dapper;
using Microsoft.Data.Sqlite;
using Model;
using Server.Accounts;
using Server.Master;
using Server.Storage;

namespace Server.Missions;

/// <summary>
/// The missions of one player: gives out those of the day, the week or the event, counts battles towards them
/// and forgets what was not done in time. What was achieved can still be claimed for a while.
/// </summary>
internal sealed class MissionBook(SqliteConnection db, MasterData master, Player player, DateTime now)
{
    private const int DaysToClaim = 7;

    private readonly Dictionary<string, MgMission> _missions = master.Missions.ToDictionary(mission => mission.id);
    private readonly int _eventPoint = CampaignBook.Point(db, master, player);

    /// <summary>The player's missions, easier ones first.</summary>
    public List<UgMissionLog> All() =>
    [
        .. Logs().Select(log => (Log: log, Mission: _missions[log.MissionId]))
            .OrderBy(row => row.Mission.mg_mission_category.sort).ThenBy(row => row.Mission.mission_number).ThenBy(row => row.Mission.number)
            .Select(row => new UgMissionLog
            {
                id = row.Log.Id.Text(),
                created = row.Log.Date.Text(),
                modified = row.Log.Date.Text(),
                ug_root_id = player.Id.Text(),
                mg_mission_id = row.Mission.id,
                status = Status(row.Log),
                date = row.Log.Date.ToString("yyyy-MM-dd"),
                limit_date = row.Log.LimitDate.Text(),
                progress_count = Value(row.Log),
                mg_mission = row.Mission,
            }),
    ];

    /// <summary>What was counted in each category, one row for each.</summary>
    public List<UgMissionProgress> Progress() =>
    [
        .. OneOfEachCategory().Select(mission => (Category: mission.mg_mission_category, Row: Counted(mission))).Select(count => new UgMissionProgress
        {
            id = count.Category.id,
            created = count.Row.Date.Text(),
            modified = now.Text(),
            ug_root_id = player.Id.Text(),
            mg_mission_category_id = count.Category.id,
            online_win = count.Row.OnlineWin,
            invasion_win = count.Row.InvasionWin,
            online_rank = master.Class(player.OnlineClassId).class_number,
            invasion_rank = player.InvasionPoint,
            date = count.Row.Date.ToString("yyyy-MM-dd"),
            mg_mission_category = count.Category,
        }),
    ];

    /// <summary>Books a battle that the player has fought.</summary>
    public void Count(Battle battle)
    {
        var current = Logs().FindAll(IsCurrent);
        foreach (var log in current) log.Progress = Value(log) + (MissionRules.Counts(_missions[log.MissionId], battle) ? 1 : 0);
        db.Execute("UPDATE mission_log SET progress = @Progress WHERE id = @Id AND progress <> @Progress", current);
        foreach (var mission in OneOfEachCategory()) Counted(mission);
        db.Execute("UPDATE mission_progress SET online_win = online_win + @online, invasion_win = invasion_win + @invasion WHERE player_id = @player", new
        {
            online = battle is { Won: true, Online: true },
            invasion = battle is { Won: true, Online: false },
            player = player.Id,
        });
    }

    /// <summary>Marks the reward of an achieved mission as received, and tells which mission it is.</summary>
    public MgMission Claim(long id)
    {
        var log = Logs().Find(log => log.Id == id) ?? throw Refusal.Unknown("mission");
        if (Status(log) != UgMissionLog.Achieved) throw Refusal.Because("nothing to claim");
        log.Received = true;
        Row<MissionLog>.Update(db, log);
        return _missions[log.MissionId];
    }

    private int Status(MissionLog log) => log.Received ? UgMissionLog.Received
        : Value(log) >= Target(_missions[log.MissionId]) ? UgMissionLog.Achieved
        : UgMissionLog.Open;

    private int Target(MgMission mission) => (MissionType)mission.mission_number is MissionType.TUTORIAL or MissionType.ONLINE_RANK ? 1 : mission.number;

    /// <summary>What has been achieved stays so until the reward is claimed, though the player may have fallen back since.</summary>
    private int Value(MissionLog log)
    {
        var mission = _missions[log.MissionId];
        return IsCurrent(log) && log.Progress < Target(mission) ? Standing(mission) ?? log.Progress : log.Progress;
    }

    /// <summary>For missions that ask where the player stands, not what the player has done since.</summary>
    private int? Standing(MgMission mission) => (MissionType)mission.mission_number switch
    {
        MissionType.TUTORIAL => player.Tutorial > mission.number ? 1 : 0,
        MissionType.ONLINE_RANK => master.Class(player.OnlineClassId).class_number >= mission.number ? 1 : 0,
        MissionType.SCORE => player.InvasionPoint,
        MissionType.CAMPAIGN => _eventPoint,
        _ => null,
    };

    private IEnumerable<MgMission> OneOfEachCategory() => master.Missions.DistinctBy(mission => mission.mg_mission_category_id);

    private List<MissionLog> Logs()
    {
        var logs = db.Query<MissionLog>("SELECT * FROM mission_log WHERE player_id = @Id", player).AsList();
        var past = logs.Where(IsPast).ToArray();
        db.Execute("DELETE FROM mission_log WHERE id = @Id", past);
        var given = logs.Except(past).Where(IsCurrent).Select(log => log.MissionId).ToHashSet();
        var added = master.Missions.Where(mission => !given.Contains(mission.id) && IsOn(mission))
            .GroupBy(mission => mission.mg_mission_category_id)
            .SelectMany(missions => Give(missions, Counted(missions.First())))
            .ToArray();
        Row<MissionLog>.Insert(db, added);
        return [.. logs.Except(past), .. added];
    }

    private bool IsPast(MissionLog log) =>
        !_missions.ContainsKey(log.MissionId) || (!IsCurrent(log) && (now.Date > log.LimitDate || Status(log) != UgMissionLog.Achieved));

    private bool IsCurrent(MissionLog log) => IsCurrent(log.EndDate, _missions[log.MissionId]);

    /// <summary>Begun and not over. What ends later than it would if it began now comes from a clock that was ahead.</summary>
    private bool IsCurrent(DateTime end, MgMission mission) => end > now && end <= MissionRules.Span(mission, now).End;

    private bool IsOn(MgMission mission) => mission.active_flag && Period.Holds(mission.misson_date_start, mission.misson_date_end, now);

    private IEnumerable<MissionLog> Give(IEnumerable<MgMission> missions, MissionProgress counted) => missions.Select(mission =>
    {
        var (_, end) = MissionRules.Span(mission, now);
        return new MissionLog
        {
            Id = Secret.NewId(),
            PlayerId = player.Id,
            MissionId = mission.id,
            Date = now.Date,
            EndDate = end,
            LimitDate = end < DateTime.MaxValue.Date.AddDays(-DaysToClaim) ? end.Date.AddDays(DaysToClaim - 1) : DateTime.MaxValue.Date,
            // A mission that appears later counts from the same moment as its category.
            Progress = (MissionType)mission.mission_number switch
            {
                MissionType.ONLINE_WIN => counted.OnlineWin,
                MissionType.INVASION_WIN => counted.InvasionWin,
                MissionType.TOTAL_WIN => counted.OnlineWin + counted.InvasionWin,
                _ => Standing(mission) ?? 0,
            },
        };
    });

    /// <summary>The wins that count for the mission's category, from 0 again when its day, week or event is over.</summary>
    private MissionProgress Counted(MgMission mission)
    {
        var category = mission.mg_mission_category_id;
        var row = db.QueryFirstOrDefault<MissionProgress>(
            "SELECT * FROM mission_progress WHERE player_id = @player AND category_id = @category", new { player = player.Id, category });
        if (row is not null && IsCurrent(row.EndDate, mission)) return row;
        var (start, end) = MissionRules.Span(mission, now);
        if (row is not null) db.Execute("DELETE FROM mission_progress WHERE player_id = @PlayerId AND category_id = @CategoryId", row);
        row = new MissionProgress { PlayerId = player.Id, CategoryId = category, Date = start, EndDate = end };
        Row<MissionProgress>.Insert(db, row);
        return row;
    }
}
