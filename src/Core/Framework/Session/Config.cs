namespace Kiban;

/// <summary>What never changes while the game runs.</summary>
public static class Config
{
    /// <summary>Raise it whenever the rules of a battle change: games with other rules part in the middle of it, so the server turns away whoever has another version.</summary>
    public const string APP_VER = "4.0.2";
    public const string VERSION = "Ver." + APP_VER;

    public const string USER_FILE = "user_data";
    public const string TUTORIAL_FILE = "tutorial_data";
    public const string SETTING_FILE = "setting_data";
    public const string RESULT_FILE = "result_data";

    public const int MQTT_PORT = 1883;

    public const string TUTORIAL_PLAYER_ID = "4687362998087916293";
    public const string TUTORIAL_ENEMY_ID = "4687371947512764628";

    public const string COLOR_RED = "4655568123506864847";
    public const string COLOR_BLUE = "4655568205447757321";
    public const string COLOR_BLACK = "4655568384133824558";
    public const string COLOR_GREEN = "4655568250224699546";
    public const string COLOR_YELLOW = "4655568384133824590";
    public const string COLOR_WHITE = "4655568344539623771";

    public const string RARITY_COMMON = "4655568635355506762";
    public const string RARITY_UNCOMMON = "4655569191289181457";
    public const string RARITY_RARE = "4655569236716106652";
    public const string RARITY_LEGEND = "4655569236716106660";

    public const int SCREEN_WIDTH = 720;
    public const int SCREEN_HEIGHT = 1280;

    public const int DECK_LIMIT = 30;
    public const int DECK_EQ_CARD_LIMIT = 2;
    public const int UNCOMMON_LIMIT = 8;
    public const int RARE_LIMIT = 4;
    public const int LEGEND_LIMIT = 2;
    public const int FRIEND_LIMIT = 30;
    public const int REQUEST_LIMIT = 1000; // ids in one request

    public const float LONG_TAP_TIME = 1;

    public static readonly IReadOnlyDictionary<string, string> colors = new Dictionary<string, string>
    {
        [COLOR_RED] = "赤", [COLOR_BLUE] = "青", [COLOR_BLACK] = "黒", [COLOR_GREEN] = "緑", [COLOR_YELLOW] = "黄", [COLOR_WHITE] = "白",
    };

    public static readonly IReadOnlyDictionary<AbilityType, string> abilityName = new Dictionary<AbilityType, string>
    {
        [AbilityType.CITY] = "町発展", [AbilityType.VILLAGE] = "開墾", [AbilityType.CASTLE] = "築城",
    };

    public static readonly IReadOnlyList<string> jinkei = ["鶴翼の陣", "魚鱗の陣", "雁行の陣", "方円の陣"];

    public static class CardType
    {
        public const int BUSYO = 0;
        public const int DENREI = 1;
        public const int KEIRYAKU = 2;
    }

    public enum CharacterType { ASHIGARU, KIHEI, YUMISYU, TEPPOU, SOUHEI, KOSHIMOTO, NINJA, TAISYO }

    public static class CharacterSex
    {
        public const int MALE = 0;
        public const int FEMALE = 1;
    }

    public enum BattleResult { LOSE, WIN, DRAW }

    public enum AbilityType { CITY = 1, VILLAGE, CASTLE }

    public enum OnlineStatus { OFFLINE, ONLINE, MATCH }

    /// <summary>Names of the sounds that every screen uses.</summary>
    public static class SE
    {
        public const string CURSOR = "se_216";
        public const string OK = "se_002";
        public const string CANCEL = "se_003";
        public const string BEEP = "se_018";
        public const string PAGE = "se_007";
        public const string ADD = "se_034";
        public const string REMOVE = "se_019";
    }
}
