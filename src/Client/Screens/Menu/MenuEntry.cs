namespace Screens.Menu;

/// <summary>What the main menu is doing, or which of its sub menus is open.</summary>
public enum MainMenuStatus { NONE, BOOT, MAIN, SYUTSUJIN, NAISEI, SINAN, JOUHOU, SETTEI }

/// <summary>An entry of a sub menu and the screen that it opens.</summary>
public sealed record MenuEntry(MainMenuStatus Menu, string Scene, string Name, string Note, string Sign, bool ShowLoading = false, bool StopsMusic = true)
{
    public static readonly IReadOnlyList<MenuEntry> All =
    [
        new(MainMenuStatus.SYUTSUJIN, SceneName.INVASION, "侵攻", "城を攻め取る", "entry_invasion"),
        new(MainMenuStatus.SYUTSUJIN, SceneName.MATCHING, "対戦", "ほかの殿と競う", "entry_online"),
        new(MainMenuStatus.SYUTSUJIN, SceneName.FRIEND, "友戦", "友を招いて戦う", "entry_friend", ShowLoading: true),
        new(MainMenuStatus.SYUTSUJIN, SceneName.TUTORIAL, "指南", "戦い方を学ぶ", "entry_lesson"),

        new(MainMenuStatus.NAISEI, SceneName.DECK_LIST, "編成", "デッキを組む", "entry_deck"),
        new(MainMenuStatus.NAISEI, SceneName.NAISEI, "商人", "パックを買う", "entry_merchant"),
        new(MainMenuStatus.NAISEI, SceneName.BUY, "登用", "カードを迎える", "entry_recruit", ShowLoading: true),
        new(MainMenuStatus.NAISEI, SceneName.KAIHATSU, "開発", "領地を富ませる", "entry_develop"),

        new(MainMenuStatus.JOUHOU, SceneName.INFORMATION, "報せ", "知らせを読む", "entry_notice", StopsMusic: false),
        new(MainMenuStatus.JOUHOU, SceneName.MISSION, "任務", "褒美を受け取る", "entry_mission"),
        new(MainMenuStatus.JOUHOU, SceneName.VIEWER, "名鑑", "カードを眺める", "entry_viewer", ShowLoading: true),
        new(MainMenuStatus.JOUHOU, SceneName.FRIEND_LIST, "友", "友の縁を結ぶ", "entry_friends", ShowLoading: true),

        new(MainMenuStatus.SETTEI, SceneName.SETTING, "設定", "音と名前", "entry_sound"),
        new(MainMenuStatus.SETTEI, SceneName.MANUAL, "手引", "遊び方を読む", "entry_manual", StopsMusic: false),
        new(MainMenuStatus.SETTEI, SceneName.CREDIT, "作者", "作った人々", "entry_credit"),
        new(MainMenuStatus.SETTEI, SceneName.TITLE, "表紙", "タイトルへ戻る", "entry_title"),
    ];

    /// <summary>The sub menu that leads to a screen; none opens again for a player who comes from anywhere else.</summary>
    public static MainMenuStatus MenuOf(string scene) =>
        All.FirstOrDefault(entry => entry.Scene == scene && scene != SceneName.TITLE)?.Menu ?? MainMenuStatus.MAIN;
}
