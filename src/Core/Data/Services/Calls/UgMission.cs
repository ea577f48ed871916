using Kiban;
using Model;

namespace Service.Calls;

/// <summary>The player's missions.</summary>
public sealed class UgMission(Session session)
{
    private const int LastLesson = 5;

    /// <summary>What the player has done in each category of missions; null until asked for.</summary>
    public List<UgMissionProgress>? progress { get; private set; }

    private Http Http => session.Services.Http;

    private string RootId => session.Services.SaveData.Account.ug_root.id;

    public async Task<List<UgMissionLog>> All()
    {
        var missions = await Http.Get<List<UgMissionLog>>($"ug_mission/all/{RootId}/");
        // The lessons are won on this machine, so it knows first. The server has to know, too, before it gives a reward.
        var untold = missions.FindAll(log => log is { status: UgMissionLog.Open, mg_mission: { mission_number: (int)MissionType.TUTORIAL, number: >= 1 and <= LastLesson } lesson }
            && session.Services.SaveData.TutorialParam.phase > lesson.number);
        if (untold.Count > 0) await session.Services.SaveData.TellLessons();
        foreach (var log in untold) log.status = UgMissionLog.Achieved;
        return missions;
    }

    public async Task<List<UgMissionProgress>> UpdateProgress()
    {
        var now = await Http.Get<List<UgMissionProgress>>($"ug_mission/progress/{RootId}/");
        progress ??= [];
        progress.Clear();
        progress.AddRange(now);
        return progress;
    }

    public UgMissionProgress? GetProgressCategory(string categoryId) => progress?.Find(each => each.mg_mission_category_id == categoryId);

    /// <summary>Claims the reward.</summary>
    public Task Complete(string missionId) => Http.Post($"ug_mission/complete/", ("ug_root_id", session.Services.SaveData.Account.ug_root_id), ("id", missionId));
}
