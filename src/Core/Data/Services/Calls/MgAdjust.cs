using Kiban;

namespace Service.Calls;

/// <summary>The strength of the formations.</summary>
public sealed class MgAdjust(Session session)
{
    /// <summary>As last told; the boot asks for it.</summary>
    public Model.MgAdjust Current { get; private set; } = new();

    public async Task<Model.MgAdjust> Get() => Current = await session.Services.Http.Get<Model.MgAdjust>($"mg_adjust/get");
}
