using Kiban;

namespace Service.Calls;

/// <summary>Opens packs.</summary>
public sealed class UgPack(Session session)
{
    /// <summary>The cards that were in the pack; they are the player's now.</summary>
    public async Task<List<Model.MgCard>> Purchase(Model.MgPack pack)
    {
        var account = session.Services.SaveData.Account.id;
        var cards = await session.Services.Http.Post<List<Model.UgCard>>($"ug_pack/purchase", ("up_root_id", account), ("mg_pack_id", pack.id));
        cards.ForEach(session.Services.UgCard.Add);
        await session.Services.SaveData.UpdateUser();
        return [.. cards.Select(card => card.mg_card).OfType<Model.MgCard>()];
    }
}
