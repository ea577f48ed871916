namespace Screens.Menu;

/// <summary>How the menu for keys moves.</summary>
public interface IKeyMenuView
{
    /// <summary>Shows which entry has the keys.</summary>
    void Point();

    /// <summary>Leaves only the chosen great entry and brings in those below it.</summary>
    /// <param name="rate">0 for at once.</param>
    Task Open(double rate = 1);

    /// <summary>Brings the great entries back.</summary>
    Task Close();

    /// <summary>Ends the game.</summary>
    void Quit();
}

/// <summary>The main menu as keys lead through it: six great entries, three of which open others.</summary>
public sealed class KeyMenu(IScreen screen, IKeyMenuView view)
{
    private const string Welcome = "『蒼雷丸争覇』を遊んでいただき、ありがとうございます\nまずは「指南」でゲームのルールを学んでみましょう";

    /// <summary>Those that lead to no screen open the entries of their menu.</summary>
    public static readonly IReadOnlyList<MenuEntry> Great =
    [
        new(MainMenuStatus.SYUTSUJIN, "", "出陣", "侵攻・対戦・友との戦", ""),
        new(MainMenuStatus.NONE, SceneName.CAMPAIGN, "決戦", "月替わりの戦い", "", StopsMusic: false),
        new(MainMenuStatus.NAISEI, SceneName.NAISEI, "内政", "編成・商人・登用・開発", "", StopsMusic: false),
        new(MainMenuStatus.SINAN, SceneName.TUTORIAL, "指南", "戦い方を学ぶ", "", StopsMusic: false),
        new(MainMenuStatus.JOUHOU, "", "情報", "報せ・任務・名鑑", ""),
        new(MainMenuStatus.SETTEI, "", "設定", "音・手引・作者", ""),
    ];

    private bool _isBusy = true;

    public MainMenu Menu { get; } = new(screen);

    /// <summary>The great entry that the cursor is on, or whose entries are open.</summary>
    public int Selected { get; private set; }

    /// <summary>The entries below it; none while the cursor is on the great ones.</summary>
    public IReadOnlyList<MenuEntry> Below { get; private set; } = [];

    public int SelectedBelow { get; private set; }

    /// <summary>A beginner who has never been to the lessons is sent there first.</summary>
    private bool IsGuided => Menu.IsGuided && !screen.Session.Services.SaveData.TutorialParam.firstOpen;

    public bool IsEnabled(MenuEntry entry) =>
        IsGuided ? entry.Scene == SceneName.TUTORIAL : entry.Scene != SceneName.CAMPAIGN || Menu.IsEvent;

    /// <summary>Begins where the player left.</summary>
    public async Task Begin()
    {
        Menu.Open();
        var from = screen.Session.Handover.PrevSceneName;
        if (IsGuided) from = SceneName.TUTORIAL;
        else if (from == SceneName.BATTLE_RESULT) from = SceneName.INVASION;
        else if (from == SceneName.FRIEND_LIST) from = SceneName.FRIEND;
        foreach (var (i, great) in Great.Index())
        {
            if (from != "" && great.Scene == from) Selected = i;
            if (EntriesOf(great).ToList() is var below && below.FindIndex(entry => entry.Scene == from) is var at and >= 0)
                (Selected, Below, SelectedBelow) = (i, below, at);
        }
        if (Below.Count > 0) await view.Open(0);
        view.Point();
    }

    /// <summary>The menu is to be seen and takes keys.</summary>
    public async Task Start()
    {
        if (IsGuided) await screen.Tell(Welcome);
        _isBusy = false;
    }

    public async Task Press(Key key)
    {
        if (_isBusy) return;
        if (key is Key.Up or Key.Down) Move(key == Key.Up ? -1 : 1);
        else if (key.IsOk) await Choose();
        else if (key.IsCancel && Below.Count > 0) await Close();
        else if (key.IsCancel && await Menu.AskQuit()) view.Quit();
    }

    private static IEnumerable<MenuEntry> EntriesOf(MenuEntry great) => great.Scene != "" ? [] :
        MenuEntry.All.Where(entry => entry.Menu == great.Menu && entry.Scene is not (SceneName.TUTORIAL or SceneName.FRIEND_LIST or SceneName.TITLE))
            .Select(entry => entry with { ShowLoading = entry.Scene == SceneName.VIEWER, StopsMusic = entry.Scene is SceneName.VIEWER or SceneName.CREDIT });

    private void Move(int by)
    {
        if (Below.Count > 0) SelectedBelow = (SelectedBelow + by + Below.Count) % Below.Count;
        else Selected = (Selected + by + Great.Count) % Great.Count;
        screen.Sound.PlaySE(Config.SE.CURSOR);
        view.Point();
    }

    private async Task Choose()
    {
        var entry = Below.Count > 0 ? Below[SelectedBelow] : Great[Selected];
        if (Below.Count == 0 && !IsEnabled(entry)) await screen.Refuse(IsGuided ? "まずは「指南」で\n戦い方を学んでください" : "今は決戦がありません");
        else if (entry.Scene != "")
        {
            _isBusy = true;
            Menu.Enter(entry);
        }
        else
        {
            screen.Sound.PlaySE(Config.SE.OK);
            (Below, SelectedBelow) = ([.. EntriesOf(entry)], 0);
            await Slide(view.Open());
        }
    }

    private Task Close()
    {
        screen.Sound.PlaySE(Config.SE.CANCEL);
        Below = [];
        return Slide(view.Close());
    }

    /// <summary>No key counts until all has come to rest.</summary>
    private async Task Slide(Task slide)
    {
        _isBusy = true;
        try
        {
            await slide;
        }
        finally
        {
            _isBusy = false;
        }
        view.Point();
    }
}
