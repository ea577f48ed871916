namespace Kiban;

/// <summary>The names of all screens and overlays.</summary>
public static class SceneName
{
    public const string BOOT = "Title";
    public const string TITLE = "TitleSP";
    public const string MAIN_MENU = "MainMenuSP";
    public const string ADVENTURE = "AdventureSP";
    public const string TUTORIAL = "TutorialSP";
    public const string DECK_LIST = "DeckListSP";
    public const string DECK_EDIT = "DeckEditSP";
    public const string MATCHING = "MatchingSP";
    public const string INVASION = "InvasionSP";
    public const string CAMPAIGN = "CampaignSP";
    public const string BATTLE = "BattleSP";
    public const string LOADING = "LoadingSP";
    public const string NAISEI = "NaiseiSP";
    public const string CREATE_USER = "CreateUserSP";
    public const string MOVIE = "Movie";
    public const string CREDIT = "CreditSP";
    public const string SETTING = "SettingSP";
    public const string MANUAL = "ManualSP";
    public const string MISSION = "MissionSP";
    public const string INFORMATION = "InformationSP";
    public const string BATTLE_RESULT = "BattleResultSP";
    public const string SELL = "SellSP";
    public const string BUY = "BuySP";
    public const string FRIEND = "FriendSP";
    public const string ERROR = "ErrorSP";
    public const string VIEWER = "ViewerSP";
    public const string NOTIFICATION = "Notification";
    public const string KAIHATSU = "KaihatsuSP";
    public const string TAP_EFFECT = "TapEffect";
    public const string FRIEND_LIST = "FriendListSP";
    public const string DOWNLOAD = "Download";
    public const string WAITING = "Waiting";
    public const string FRAME_RATE = "FrameRate";
}
