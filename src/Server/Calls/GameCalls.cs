using Server.Accounts;
using Server.Cards;
using Server.Decks;
using Server.Economy;
using Server.Friends;
using Server.Matching;
using Server.Missions;
using Server.News;
using static Server.Calls.Caller;

namespace Server.Calls;

/// <summary>Every call about players that the game makes, and who answers it. The game's own data are in <see cref="Master.MasterCalls"/>.</summary>
internal static class GameCalls
{
    public static readonly GameCall[] All =
    [
        Post("up_root/init", Anyone, "", AccountCalls.Create),
        Post("up_root/login_mobile", Anyone, "", AccountCalls.LogIn),
        Post("up_root/get_mobile", WithAccountId, "id", AccountCalls.Get),
        Post("up_root/update", WithAccountId, "id", AccountCalls.Rename),
        Post("up_root/favorite", WithRootId, "id", AccountCalls.ChooseFavorite),
        Post("up_root/update_tutorial", WithAccountId, "id", AccountCalls.ReachLesson),
        Post("inherit/token", Anyone, "", TransferCalls.NewToken),
        Post("inherit/inherit", Anyone, "", TransferCalls.TakeOver),
        Post("inherit/release/{service}", WithAccountId, "id", TransferCalls.Unlink),

        Get("ug_card/all/{root}", WithRootId, "root", CardCalls.All),
        Post("ug_card/buy", WithRootId, "ug_root_id", CardCalls.Buy, CardCalls.All),
        Post("ug_card/sell", WithRootId, "ug_root_id", CardCalls.Sell, CardCalls.All),

        Get("ug_deck/get/{root}", WithRootId, "root", DeckCalls.All),
        Get("ug_deck/deck/{root}/{number}", LoggedIn, "", DeckCalls.Get),
        Post("ug_deck/upsert", LoggedIn, "", DeckCalls.Save),
        Post("ug_deck/delete", LoggedIn, "", DeckCalls.Delete),

        Post("charge/android", WithAccountId, "up_root_id", ShopCalls.Charge),
        Post("ug_pack/purchase", WithAccountId, "up_root_id", ShopCalls.BuyPack),
        Get("ug_ability_rank/get/{root}", WithRootId, "root", LandCalls.Get),
        Post("ug_ability_rank/rank_up", WithRootId, "ug_root_id", LandCalls.RankUp),

        Get("ug_mission/all/{root}", WithRootId, "root", MissionCalls.All),
        Get("ug_mission/progress/{root}", WithRootId, "root", MissionCalls.Progress),
        Post("ug_mission/complete", WithRootId, "ug_root_id", MissionCalls.Claim),
        Post("ug_campaign/get", WithRootId, "ug_root_id", CampaignCalls.Get),
        Get("ug_campaign_progress/get/{root}/{campaign}", WithRootId, "root", CampaignCalls.Progress),

        Get("up_friend/list/{root}", WithRootId, "root", FriendCalls.Friends),
        Get("up_friend/applicate_list/{root}", WithRootId, "root", FriendCalls.Sent),
        Get("up_friend/accept_list/{root}", WithRootId, "root", FriendCalls.Received),
        Post("up_friend/user_data", LoggedIn, "", FriendCalls.Find),
        Post("up_friend/pre_request", WithRootId, "id", FriendCalls.Offer),
        Post("up_friend/request", WithRootId, "id", FriendCalls.Request),
        Post("up_friend/accept", WithRootId, "id", FriendCalls.Accept),
        Post("up_friend/delete", WithRootId, "id", FriendCalls.Delete),
        Post("up_friend/favorite", WithRootId, "id", FriendCalls.Favorite),
        Post("up_friend/online", WithRootId, "id", FriendCalls.SayOnline),

        Post("matching/invasion", WithAccountId, "id", InvasionCalls.Opponents),
        Post("matching/invasion/result", WithRootId, "id", InvasionCalls.Result),
        Post("matching/invasion/result_campaign", WithRootId, "id", InvasionCalls.CampaignResult),

        Get("mp_info/all/{account}", WithAccountId, "account", NewsCalls.All),
        Get("mp_info/unread/{account}", WithAccountId, "account", NewsCalls.NothingUnread),
    ];

    private static GameCall Get(string path, Caller caller, string idField, Func<Ask, object?> answer) => new("GET", path, caller, idField, answer);

    private static GameCall Post(string path, Caller caller, string idField, Func<Ask, object?> answer, Func<Ask, object?>? view = null) => new("POST", path, caller, idField, answer, view);
}
