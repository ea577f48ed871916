using Service;

namespace Screens.Menu;

/// <summary>The hub between battles: who the player is, what waits for him, and where he may go.</summary>
public sealed class MainMenu(IScreen screen)
{
    private const string TestScenario = "5093261380013102278";

    private bool _isLeaving;

    public MainMenuStatus Status { get; private set; } = MainMenuStatus.BOOT;

    /// <summary>A sub menu is on its way in: no other can be chosen.</summary>
    public bool IsSliding { get; set; }

    public string Name => Account.name;
    public int Koban => Services.SaveData.Point;

    /// <summary>The class number; 0 while it is not known.</summary>
    public int OnlineRank { get; private set; }
    public string OnlineClass { get; private set; } = "";
    public int InvasionRank { get; private set; }
    public int Kokudaka { get; private set; }

    public bool HasUnread { get; private set; }
    /// <summary>How many missions wait for the player to take their reward.</summary>
    public int Rewards { get; private set; }

    /// <summary>An event runs.</summary>
    public bool IsEvent => Services.MgCampaign.mgCampaign != null;
    public string Banner => Services.MgCampaign.mgCampaign?.banner ?? "";

    /// <summary>The first lesson comes before all else.</summary>
    public bool IsGuided => Services.SaveData.IsTutorial;

    private Services Services => screen.Session.Services;
    private Model.UpRoot Account => Services.SaveData.Account;

    /// <summary>Learns all that the menu shows, and for the screens behind it how far the land has grown.</summary>
    public async Task Load()
    {
        await LoadRanks();
        await Services.MgCampaign.Get();
        await Services.MgAbilityRank.All();
        await Services.UgAbilityRank.Get();
        HasUnread = await Services.MpInfo.Unread();
        await Services.UgMission.UpdateProgress();
        Rewards = (await Services.UgMission.All()).Count(mission => mission.status == Model.UgMissionLog.Achieved);
    }

    /// <summary>Begins where the player left: with the sub menu that led to the screen he comes from.</summary>
    public void Open()
    {
        Status = MenuEntry.MenuOf(screen.Session.Handover.PrevSceneName);
        screen.Session.Handover.IsLogin = true;
    }

    /// <summary>True when the sub menu is to be shown now.</summary>
    public bool Choose(MainMenuStatus menu)
    {
        if (!CanAction(menu)) return false;
        Status = menu;
        screen.Sound.PlaySE(Config.SE.OK);
        return true;
    }

    public void Enter(MenuEntry entry)
    {
        if (entry.Scene == SceneName.TITLE && !_isLeaving) screen.Session.Handover.IsLogin = false;
        Leave(entry.Scene, entry.ShowLoading, entry.StopsMusic);
    }

    public void EnterEvent()
    {
        if (!IsEvent || !CanAction(MainMenuStatus.NONE)) return;
        Status = MainMenuStatus.NONE;
        Leave(SceneName.CAMPAIGN, showLoading: false, stopsMusic: true);
    }

    /// <summary>True when the player wants to end the game.</summary>
    public Task<bool> AskQuit() => Aside(screen.AskQuit);

    /// <summary>Tells a short story over the menu.</summary>
    /// <param name="tell">Plays its script to the end.</param>
    public Task TellStory(Func<string, Task> tell) => Aside(async () =>
    {
        string? script = null;
        if (await screen.Online(async () => script = (await Services.MgScenario.Get(TestScenario)).script_sp)) await tell(script!);
        return true;
    });

    private bool CanAction(MainMenuStatus next) => Status != MainMenuStatus.BOOT && !IsSliding && !_isLeaving && next != Status;

    /// <summary>Something that covers the menu; afterwards it is as it was.</summary>
    private async Task<bool> Aside(Func<Task<bool>> work)
    {
        if (!CanAction(MainMenuStatus.NONE)) return false;
        var status = Status;
        Status = MainMenuStatus.NONE;
        try
        {
            return await work();
        }
        finally
        {
            Status = status;
        }
    }

    private void Leave(string scene, bool showLoading, bool stopsMusic)
    {
        if (_isLeaving) return;
        _isLeaving = true;
        if (stopsMusic) _ = screen.Sound.StopBGM();
        screen.Sound.PlaySE(Config.SE.OK);
        screen.ChangeScene(scene, showLoading);
    }

    private async Task LoadRanks()
    {
        var root = Account.ug_root;
        if (await Services.MgClass.Get(root.ug_battle_online.mg_class_id) is { } online) (OnlineRank, OnlineClass) = (online.class_number, online.name);
        if (await Services.MgClass.Get(root.ug_battle_invasion.mg_class_id) is not { } invasion) return;
        (InvasionRank, Kokudaka) = (invasion.class_number, root.ug_battle_invasion.class_point);
    }
}
