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
