using Kiban;
using Model;

namespace Service.Calls;

/// <summary>The event that runs now, if one does.</summary>
public sealed class MgCampaign(Session session)
{
    private readonly Dictionary<string, byte[]> _banners = [];

    public Model.MgCampaign? mgCampaign { get; private set; }

    public IReadOnlyList<MgMission> mgMission { get; private set; } = [];

    public Task<Model.MgCampaign?> Get() => Get("");

    public async Task<Model.MgCampaign?> Get(string id) =>
        mgCampaign = await session.Services.Http.GetOrNothing<Model.MgCampaign>($"mg_campaign/get/{id}");

    public async Task<IReadOnlyList<MgMission>> GetMission(string campaignId) =>
        mgMission = await session.Services.Http.GetOrNothing<List<MgMission>>($"mg_campaign/mission/{campaignId}") ?? [];

    /// <summary>The event's picture as the bytes of a PNG or JPEG file.</summary>
    public async Task<byte[]> LoadBanner(string fileName) =>
        _banners.TryGetValue(fileName, out var known) ? known : _banners[fileName] = await session.Services.Http.GetFile($"tmp/{fileName}");
}
