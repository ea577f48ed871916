using System.Globalization;
using Model;

namespace Server.Accounts;

/// <summary>A player in the records that the game reads.</summary>
internal static class PlayerRecords
{
    private static readonly TimeSpan SilentTooLong = TimeSpan.FromMinutes(2);

    public static string Text(this long id) => id.ToString(CultureInfo.InvariantCulture);

    public static string Text(this int number) => number.ToString(CultureInfo.InvariantCulture);

    public static string Text(this DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>The whole account, for its owner alone.</summary>
    public static UpRoot Account(this Player player, string token, IReadOnlyCollection<string> links)
    {
        var account = player.Stranger();
        account.id = player.AccountId.Text();
        account.purchase_point = player.PurchasePoint;
        account.free_point = player.FreePoint;
        account.up_root_ex = new UpRootEx
        {
            id = player.ViewId.Text(),
            created = account.created,
            modified = account.modified,
            up_root_id = account.id,
            user_id = player.ViewId.Text(),
            twitter_flag = links.Contains("twitter"),
            facebook_flag = links.Contains("facebook"),
            token = token,
            tutorial = player.Tutorial,
        };
        return account;
    }

    /// <summary>What anybody may know: nothing that opens the account.</summary>
    public static UpRoot Stranger(this Player player) => new()
    {
        created = player.Created.Text(),
        modified = player.LastLogin.Text(),
        name = player.Name,
        ug_root_id = player.Id.Text(),
        ug_root = player.Root(),
    };

    public static UgRoot Root(this Player player) => new()
    {
        id = player.Id.Text(),
        created = player.Created.Text(),
        modified = player.LastLogin.Text(),
        mg_card_color_id = player.ColorId,
        favorite = player.Favorite,
        ug_ability_rank = player.Land(),
        ug_battle_online = player.Online(),
        ug_battle_invasion = player.Invasion(),
        ug_setting = new UgSetting { id = player.Id.Text(), ug_root_id = player.Id.Text() },
        online_log = player.LatestResults,
    };

    public static UgAbilityRank Land(this Player player) => new()
    {
        id = player.Id.Text(),
        ug_root_id = player.Id.Text(),
        mg_ability_rank_id_01 = player.City.Text(),
        mg_ability_rank_id_02 = player.Village.Text(),
        mg_ability_rank_id_03 = player.Castle.Text(),
    };

    public static UgBattleOnline Online(this Player player) => new()
    {
        id = player.Id.Text(),
        ug_root_id = player.Id.Text(),
        mg_class_id = player.OnlineClassId,
        win = player.OnlineWin,
        lose = player.OnlineLose,
        win_total = player.OnlineWinTotal,
        lose_total = player.OnlineLoseTotal,
    };

    public static UgBattleInvasion Invasion(this Player player) => new()
    {
        id = player.Id.Text(),
        ug_root_id = player.Id.Text(),
        mg_class_id = player.InvasionClassId,
        class_point = player.InvasionPoint,
    };

    public static FriendData Friend(this Player player, DateTime now, bool favorite = false) => new()
    {
        ug_root_id = player.Id.Text(),
        view_id = player.ViewId.Text(),
        name = player.Name,
        favorite = player.Favorite,
        invasion_rank_id = player.InvasionClassId,
        online_rank_id = player.OnlineClassId,
        last_login = player.LastSign.Text(),
        online_status = (now - player.LastSign).Duration() > SilentTooLong ? Kiban.Config.OnlineStatus.OFFLINE : player.OnlineStatus,
        favorite_flag = favorite,
    };
}
