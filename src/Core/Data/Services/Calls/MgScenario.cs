using Kiban;

namespace Service.Calls;

/// <summary>The stories.</summary>
public sealed class MgScenario(Session session)
{
    public async Task<Model.MgScenario> Get(string id) =>
        await session.Services.Http.GetOrNothing<Model.MgScenario>($"mg_scenario/get/{id}") ?? throw new WebFailure("mg_scenario");
}
