using Model;

namespace Screens.Menu;

/// <summary>The player's missions, in categories, and the claim of their rewards.</summary>
public sealed class Missions(IScreen screen)
{
    /// <summary>The category that holds all missions.</summary>
    public const int All = -1;

    private static readonly Dictionary<int, string> Captions = new()
    {
        [(int)MissionCategory.DAILY] = "デイリー\n0:00更新",
        [(int)MissionCategory.WEEKLY] = "ウィークリー\n月曜0:00更新",
        [(int)MissionCategory.STANDING] = "常設",
        [(int)MissionCategory.EVENT] = "期間限定",
        [All] = "すべて",
    };

    private List<UgMissionLog> _logs = [];
    private List<UgMissionLog> _ordered = [];
    private bool _isBusy;

    /// <summary>The categories that hold missions, and the one for all.</summary>
    public IReadOnlyList<int> Categories { get; private set; } = [All];

    public int Category { get; private set; } = All;
    public string Caption => Captions.GetValueOrDefault(Category, "");
    public int Koban => screen.Session.Services.SaveData.Point;

    /// <summary>The missions of the chosen category as they are to be listed.</summary>
    public IReadOnlyList<Mission> Shown { get; private set; } = [];

    public async Task Load()
    {
        await screen.Session.Services.UgMission.UpdateProgress();
        _logs = await screen.Session.Services.UgMission.All();
        _ordered = Order(_logs);
        Categories = [.. _logs.Select(CategoryOf).Distinct().Order(), All];
        List(Categories.FirstOrDefault(category => Ready(category) > 0, Categories[0]));
    }

    /// <summary>How many rewards wait in a category.</summary>
    public int Ready(int category) => Of(category).Count(mission => mission.IsComplete);

    public bool Choose(int category)
    {
        if (_isBusy || !Categories.Contains(category)) return false;
        screen.Sound.PlaySE(Config.SE.ADD);
        List(category);
        return true;
    }

    /// <summary>Takes the reward of a mission. The list keeps its order until a category is chosen again.</summary>
    /// <param name="received">Shows the mission as done and what the player has now.</param>
    public async Task Claim(Mission mission, Func<Task> received)
    {
        if (_isBusy) return;
        if (!mission.IsComplete)
        {
            screen.Sound.PlaySE(Config.SE.BEEP);
            return;
        }
        _isBusy = true;
        try
        {
            screen.Sound.PlaySE(Config.SE.OK);
            if (!await screen.Online(() => Receive(mission))) return;
            mission.Log.status = UgMissionLog.Received;
            await received();
            _ordered = Order(_logs);
        }
        finally
        {
            _isBusy = false;
        }
    }

    public void Leave()
    {
        if (_isBusy) return;
        _isBusy = true;
        screen.Session.Handover.KnownMissions.UnionWith(_logs.Select(log => log.id));
        screen.Sound.PlaySE(Config.SE.CANCEL);
        screen.ChangeScene(SceneName.MAIN_MENU);
    }

    /// <summary>Rewards first, then what is open, then what is done. Of a ladder of open missions only the next step shows.</summary>
    public static List<UgMissionLog> Order(IEnumerable<UgMissionLog> logs)
    {
        var steps = new HashSet<(int, int)>();
        return
        [
            .. logs.Where(log => log.status != UgMissionLog.Open || CategoryOf(log) == (int)MissionCategory.EVENT || steps.Add((CategoryOf(log), log.mg_mission.mission_number)))
                .OrderBy(log => log.status switch { UgMissionLog.Achieved => 0, UgMissionLog.Open => 1, _ => 2 })
                .ThenBy(CategoryOf).ThenBy(log => log.mg_mission.mission_number).ThenBy(log => log.mg_mission.number),
        ];
    }

    private static int CategoryOf(UgMissionLog log) => log.mg_mission.mg_mission_category.sort;

    private IEnumerable<Mission> Of(int category) =>
        _ordered.Where(log => category == All || CategoryOf(log) == category).Select(log => new Mission(log, screen.Session));

    private void List(int category) => (Category, Shown) = (category, [.. Of(category)]);

    private async Task Receive(Mission mission)
    {
        var services = screen.Session.Services;
        await services.UgMission.Complete(mission.Log.id);
        await services.SaveData.UpdateUser();
        if (mission.IsCard) await services.UgCard.All();
    }
}
