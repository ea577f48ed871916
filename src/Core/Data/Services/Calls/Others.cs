using Kiban;
using Model;

namespace Service.Calls;

/// <summary>Friends. Other players are named by their view id where one is typed or shown, by their root id in a list.</summary>
public sealed class UpFriend(Session session)
{
    private Http Http => session.Services.Http;

    private string RootId => session.Services.SaveData.Account.ug_root.id;

    public Task<List<FriendData>> List() => Http.Get<List<FriendData>>($"up_friend/list/{RootId}");

    /// <summary>Requests sent and still open.</summary>
    public Task<List<FriendData>> ApplicateList() => Http.Get<List<FriendData>>($"up_friend/applicate_list/{RootId}");

    /// <summary>Requests received and still open.</summary>
    public Task<List<FriendData>> AcceptList() => Http.Get<List<FriendData>>($"up_friend/accept_list/{RootId}");

    public Task<FriendData> GetUserData(string viewId) => Http.Post<FriendData>($"up_friend/user_data/", ("friend_id", viewId));

    /// <summary>Whether the opponent of a battle can be asked to be a friend.</summary>
    public Task<FriendData> PreRequest(string rootId) => Http.Post<FriendData>($"up_friend/pre_request/", ("id", RootId), ("friend_id", rootId));

    /// <summary>Asks to be friends; brings all requests sent.</summary>
    public Task<List<FriendData>> Request(string viewId) => Http.Post<List<FriendData>>($"up_friend/request/", ("id", RootId), ("friend_id", viewId));

    public Task Accept(string rootId) => Http.Post($"up_friend/accept/", ("id", RootId), ("friend_id", rootId));

    /// <summary>Ends a friendship or a request of either side.</summary>
    public Task Delete(string rootId) => Http.Post($"up_friend/delete/", ("id", RootId), ("friend_id", rootId));

    public Task Favorite(string rootId) => Http.Post($"up_friend/favorite/", ("id", RootId), ("friend_id", rootId));

    public Task OnlineStatus(Config.OnlineStatus status) => Http.Post($"up_friend/online/", ("id", RootId), ("status", (int)status));
}

/// <summary>Opponents whose decks the computer plays.</summary>
public sealed class Matching(Session session)
{
    private Http Http => session.Services.Http;

    private StaticVars Vars => session.StaticVars;

    public Task<List<InvasionResult>> Invasion(string accountId) => Http.Post<List<InvasionResult>>($"matching/invasion", ("id", accountId));

    public Task<List<InvasionResult>> Campaign(string campaignId) => Http.Get<List<InvasionResult>>($"mg_campaign/invasion/{campaignId}");

    public Task<UgBattleInvasion> InvasionBattleResult(string rootId, string enemyId, Config.BattleResult result) =>
        Http.Post<UgBattleInvasion>($"matching/invasion/result", Result(rootId, enemyId, result));

    public Task<UgBattleInvasion> CampaignBattleResult(string rootId, string enemyId, Config.BattleResult result) =>
        Http.Post<UgBattleInvasion>($"matching/invasion/result_campaign",
        [
            .. Result(rootId, enemyId, result),
            ("mg_campaign_id", Vars.CampaignId), ("mg_campaign_progress_id", Vars.CampaignProgressId), ("enemy_deck_number", Vars.EnemyInfo.deckNumber),
        ]);

    private (string, object)[] Result(string rootId, string enemyId, Config.BattleResult result) =>
        [("id", rootId), ("ug_player_id", enemyId), ("result", (int)result), ("deck_number", Vars.PlayerInfo.deckNumber)];
}

/// <summary>Notices.</summary>
public sealed class MpInfo(Session session)
{
    public Task<List<Model.MpInfo>> All() => session.Services.Http.Get<List<Model.MpInfo>>($"mp_info/all/{session.Services.SaveData.Account.id}");

    /// <summary>Whether there is something new to read; the server says "true" when there is nothing.</summary>
    public async Task<bool> Unread() => await session.Services.Http.GetText($"mp_info/unread/{session.Services.SaveData.Account.id}") != "true";
}
