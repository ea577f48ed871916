using Kiban;

namespace Service.Calls;

/// <summary>Notices.</summary>
public sealed class MpInfo(Session session)
{
    public Task<List<Model.MpInfo>> All() => session.Services.Http.Get<List<Model.MpInfo>>($"mp_info/all/{session.Services.SaveData.Account.id}");

    /// <summary>Whether there is something new to read; the server says "true" when there is nothing.</summary>
    public async Task<bool> Unread() => await session.Services.Http.GetText($"mp_info/unread/{session.Services.SaveData.Account.id}") != "true";
}
