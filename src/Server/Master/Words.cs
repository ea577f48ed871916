/*
 * Ties the words of the data files to the ids, numbers and enum values the models carry. Row.Word
 * looks cells up here, so a key must match the file's spelling exactly. Order counts as well: the
 * first entry stands in for an unknown word, the rarities are compared in sequence, and a
 * terrain's number is its position. The tables are filled once, when the class is first used, and
 * a repeated key in one built by ToDictionary would make every use of the class fail.
 */
using Model;
using static Kiban.Config;

namespace Server.Master;

/// <summary>What the words in the data files stand for.</summary>
static class Words
{
    /// <summary>
    /// MissionReader allows targets up to one less than this, so tutorial missions go from 1 to 5.
    /// </summary>
    public const int Lessons = 6;

    /// <summary>A story before each lesson's battle and one after it, but none between the last two.</summary>
    public static readonly IReadOnlyList<string> LessonStories =
    [
        "sinan_01", "sinan_01_end", "sinan_02", "sinan_02_end", "sinan_03", "sinan_03_end", "sinan_04", "sinan_04_end", "sinan_05", "sinan_06", "sinan_06_end",
    ];

    /// <summary>
    /// Config's table turned round, from name to id. This needs each colour name to be there only
    /// once.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> Colors = colors.ToDictionary(c => c.Value, c => c.Key);

    /// <summary>
    /// U is blue and B is black. W and C share a value, so this table can't simply be turned round
    /// to get a letter from a colour.
    /// </summary>
    public static readonly IReadOnlyDictionary<char, string> ColorLetters = new Dictionary<char, string>
    {
        ['R'] = COLOR_RED, ['U'] = COLOR_BLUE, ['B'] = COLOR_BLACK, ['G'] = COLOR_GREEN, ['Y'] = COLOR_YELLOW, ['W'] = COLOR_WHITE,
        ['C'] = COLOR_WHITE, // Without a colour: at home in every deck, like the white ones
    };

    /// <summary>Colours as the keys of the starter decks tell them.</summary>
    public static readonly IReadOnlyDictionary<string, string> ColorKeys = new Dictionary<string, string>
    {
        [COLOR_RED] = "red", [COLOR_BLUE] = "blue", [COLOR_GREEN] = "green", [COLOR_BLACK] = "black", [COLOR_YELLOW] = "yellow", [COLOR_WHITE] = "white",
    };

    public static readonly IReadOnlyDictionary<string, string> Rarities = new Dictionary<string, string>
    {
        ["C"] = RARITY_COMMON, ["UC"] = RARITY_UNCOMMON, ["R"] = RARITY_RARE, ["L"] = RARITY_LEGEND,
    };

    /// <summary>
    /// Must rise from common to legend: RuleTables compares the rows of its table with these values
    /// in this very order.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> RarityNames = new Dictionary<string, string>
    {
        ["コモン"] = RARITY_COMMON, ["アンコモン"] = RARITY_UNCOMMON, ["レア"] = RARITY_RARE, ["レジェンド"] = RARITY_LEGEND,
    };

    /// <summary>Whether a card is banned from online battles.</summary>
    public static readonly IReadOnlyDictionary<string, int> Bans = new Dictionary<string, int> { [""] = 0, ["禁止"] = 1 };

    /// <summary>
    /// Packs use these words beside those of CardTypes and the colour names. A word standing in
    /// more than one of them would bring in the cards of each.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, CharacterType> UnitTypes = new Dictionary<string, CharacterType>
    {
        ["足軽"] = CharacterType.ASHIGARU, ["騎馬"] = CharacterType.KIHEI, ["弓"] = CharacterType.YUMISYU, ["鉄砲"] = CharacterType.TEPPOU,
        ["僧兵"] = CharacterType.SOUHEI, ["腰元"] = CharacterType.KOSHIMOTO, ["忍者"] = CharacterType.NINJA,
    };

    public static readonly IReadOnlyDictionary<string, int> CardTypes = new Dictionary<string, int>
    {
        ["武将"] = CardType.BUSYO, ["伝令"] = CardType.DENREI, ["計略"] = CardType.KEIRYAKU,
    };

    public static readonly IReadOnlyDictionary<string, int> Sexes = new Dictionary<string, int>
    {
        ["男"] = CharacterSex.MALE, ["女"] = CharacterSex.FEMALE,
    };

    /// <summary>
    /// The numbers run in the same order as the columns of the weather table: sunny, cloudy, rainy,
    /// thunderstorm, fog.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int> Weather = new Dictionary<string, int>
    {
        ["晴れ"] = 0, ["曇り"] = 1, ["雨"] = 2, ["雷雨"] = 3, ["霧"] = 4,
    };

    /// <summary>
    /// The place of a sign is its number: ・ is 0, 森 is 1, 炎 is 11. These numbers go into the maps,
    /// so a new sign belongs at the end; put in between, it would shift all that follow.
    /// </summary>
    public static readonly IReadOnlyDictionary<char, int> Terrain =
        "・森城村川枯橋海櫓壁雪炎".Select((sign, number) => (sign, number)).ToDictionary(t => t.sign, t => t.number);

    public static readonly IReadOnlyDictionary<string, AbilityType> Abilities = abilityName.ToDictionary(a => a.Value, a => a.Key);

    /// <summary>
    /// The word 侵攻 is also in CampaignKinds, but there it stands for a value of another enum. The
    /// two tables can't take each other's place.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int> Battles = new Dictionary<string, int> { ["侵攻"] = (int)ClassType.INVASION, ["オンライン"] = (int)ClassType.ONLINE };

    public static readonly IReadOnlyDictionary<string, int> CampaignKinds = new Dictionary<string, int>
    {
        ["侵攻"] = (int)CampaignType.INVASION, ["強敵"] = (int)CampaignType.OWN, ["物語"] = (int)CampaignType.STORY,
    };

    /// <summary>
    /// The number behind a category becomes its id and its sort order in MissionReader, and イベント is
    /// the one that gives a mission dates.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, MissionCategory> MissionCategories = new Dictionary<string, MissionCategory>
    {
        ["デイリー"] = MissionCategory.DAILY, ["ウィークリー"] = MissionCategory.WEEKLY, ["常設"] = MissionCategory.STANDING, ["イベント"] = MissionCategory.EVENT,
    };

    /// <summary>
    /// The kinds about winning and those about merely fighting are separate values. A new kind that
    /// needs a card or a colour must also be entered in MissionReader's IsAboutCard or
    /// IsAboutColour, or that cell only goes into the key and the mission's field stays empty.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, MissionType> MissionKinds = new Dictionary<string, MissionType>
    {
        ["名声"] = MissionType.CAMPAIGN, ["指南"] = MissionType.TUTORIAL, ["対戦階級"] = MissionType.ONLINE_RANK, ["石高"] = MissionType.SCORE,
        ["対戦勝利"] = MissionType.ONLINE_WIN, ["侵攻勝利"] = MissionType.INVASION_WIN, ["合計勝利"] = MissionType.TOTAL_WIN,
        ["カードで勝利"] = MissionType.CARD_DECK, ["大将で勝利"] = MissionType.CARD_GENERAL,
        ["色で勝利"] = MissionType.DECK_COLOR, ["相手の色に勝利"] = MissionType.DECK_COLOR_ENEMY,
        ["戦う"] = MissionType.MATCH, ["カードで戦う"] = MissionType.CARD_DECK_MATCH, ["大将で戦う"] = MissionType.CARD_GENERAL_MATCH,
        ["色で戦う"] = MissionType.DECK_COLOR_MATCH, ["相手の色と戦う"] = MissionType.DECK_COLOR_ENEMY_MATCH,
    };
}
