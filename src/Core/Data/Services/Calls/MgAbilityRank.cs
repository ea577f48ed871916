using Kiban;

namespace Service.Calls;

/// <summary>The steps in which city, village and castle grow.</summary>
public sealed class MgAbilityRank(Session session)
{
    private readonly Held<List<Model.MgAbilityRank>> _ranks = new(() => session.Services.Http.Get<List<Model.MgAbilityRank>>($"mg_ability_rank/all"));

    public IReadOnlyList<Model.MgAbilityRank> abilityList => _ranks.Value ?? [];

    public Task<List<Model.MgAbilityRank>> All() => _ranks.Get();

    public Model.MgAbilityRank? CurrentRank(Config.AbilityType type, int rank) => abilityList.FirstOrDefault(each => each.type == type && each.rank == rank);

    public Model.MgAbilityRank? NextRank(Config.AbilityType type, int rank) => CurrentRank(type, rank + 1);

    public int MaxRank(Config.AbilityType type) => abilityList.Where(each => each.type == type).Select(each => each.rank).DefaultIfEmpty(-1).Max();
}
