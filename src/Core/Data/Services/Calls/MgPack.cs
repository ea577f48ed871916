using Kiban;

namespace Service.Calls;

/// <summary>The packs for sale.</summary>
public sealed class MgPack(Session session)
{
    public Task<List<Model.MgPack>> All() => session.Services.Http.Get<List<Model.MgPack>>($"mg_pack/all");
}
