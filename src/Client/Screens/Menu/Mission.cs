using System.Globalization;
using Model;

namespace Screens.Menu;

/// <summary>One mission as its row shows it today.</summary>
public sealed class Mission
{
    private const int LastLesson = 5;

    private readonly Session _session;
    private readonly DateTime _today;
    private readonly MgMission _mission;

    public Mission(UgMissionLog log, Session session)
    {
        (Log, _mission, _session) = (log, log.mg_mission, session);
        _today = session.Platform.Calendar.GetLocalNow().Date;
        Target = Type is MissionType.TUTORIAL or MissionType.ONLINE_RANK ? 1 : _mission.number;
    }

    public UgMissionLog Log { get; }
    public MissionCategory Category => (MissionCategory)_mission.mg_mission_category.sort;
    public string Name => _mission.name;
    public int Count => IsReceived ? Target : Math.Min(Target, Counted());
    public int Target { get; }
    public float Share => IsReceived ? 1 : Target >= 1 ? (float)Count / Target : 0;

    /// <summary>It came today, and the player hasn't been here since.</summary>
    public bool IsNew => Log.date == _today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) && !_session.Handover.KnownMissions.Contains(Log.id);
    public bool IsReceived => Log.status == UgMissionLog.Received;
    /// <summary>The reward may be claimed. The window may know so before the server says it.</summary>
    public bool IsComplete => !IsReceived && (Log.status == UgMissionLog.Achieved || Share >= 1);

    /// <summary>Until when the reward can be claimed, or how long an event's mission is open; empty for what never ends.</summary>
    public string Term =>
        IsReceived || Category == MissionCategory.STANDING ? ""
        : IsComplete ? Left("受取期限", Log.limit_date)
        : Category == MissionCategory.EVENT ? Left("開催期間", _mission.misson_date_end)
        : "";

    public int Koban => _mission.ms_purchase_item?.point ?? 0;

    /// <summary>Null for a reward in koban.</summary>
    public MgCard? Card => IsCard ? _session.Services.MgCard.GetMgCardId(_mission.mg_reward.mg_card_id) : null;
    public bool IsCard => _mission.mg_reward.mg_card_id != "";

    private MissionType Type => (MissionType)_mission.mission_number;

    private int Counted()
    {
        var done = _session.Services.UgMission.GetProgressCategory(_mission.mg_mission_category_id);
        return Type switch
        {
            MissionType.TUTORIAL => _mission.number is >= 1 and <= LastLesson && _session.Services.SaveData.TutorialParam.phase > _mission.number ? 1 : 0,
            MissionType.ONLINE_RANK => 0, // only the server knows
            MissionType.ONLINE_WIN => done?.online_win ?? 0,
            MissionType.INVASION_WIN => done?.invasion_win ?? 0,
            MissionType.TOTAL_WIN => done?.online_win + done?.invasion_win ?? 0,
            MissionType.SCORE => done?.invasion_rank ?? 0,
            _ => Log.progress_count,
        };
    }

    private string Left(string what, string date)
    {
        if (!Commons.TryDate(date, out var end)) return "";
        var days = (int)(end - _today).TotalDays;
        return days < 1 ? $"{what}：本日まで" : $"{what}：残り{days}日";
    }
}
