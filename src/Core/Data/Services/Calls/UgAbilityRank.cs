using Kiban;

namespace Service.Calls;

/// <summary>How far the player's land has grown.</summary>
public sealed class UgAbilityRank(Session session)
{
    public Model.UgAbilityRank? ugAbilityRank { get; private set; }

    public Model.MgAbilityRank? city => CurrentRank(Config.AbilityType.CITY); // its value: per cent off the price of cards
    public Model.MgAbilityRank? village => CurrentRank(Config.AbilityType.VILLAGE); // its value: decks the player may use
    public Model.MgAbilityRank? castle => CurrentRank(Config.AbilityType.CASTLE); // its rank: the highest formation to use

    public Model.MgAbilityRank? CurrentRank(Config.AbilityType type) => session.Services.MgAbilityRank.CurrentRank(type, Rank(type));

    public Model.MgAbilityRank? NextRank(Config.AbilityType type) => session.Services.MgAbilityRank.NextRank(type, Rank(type));

    public async Task<Model.UgAbilityRank> Get() =>
        await Analyze(await session.Services.Http.Get<Model.UgAbilityRank>($"ug_ability_rank/get/{session.Services.SaveData.Account.ug_root.id}"));

    public async Task<Model.UgAbilityRank> RankUp(Config.AbilityType type)
    {
        var root = session.Services.SaveData.Account.ug_root_id;
        var grown = await Analyze(await session.Services.Http.Post<Model.UgAbilityRank>($"ug_ability_rank/rank_up/", ("ug_root_id", root), ("type", (int)type)));
        await session.Services.SaveData.UpdateUser();
        return grown;
    }

    private async Task<Model.UgAbilityRank> Analyze(Model.UgAbilityRank ability)
    {
        await session.Services.MgAbilityRank.All();
        ugAbilityRank = ability;
        return city is null || village is null || castle is null ? throw new WebFailure("Analize Ability") : ability;
    }

    private int Rank(Config.AbilityType type)
    {
        var text = type switch
        {
            Config.AbilityType.CITY => ugAbilityRank?.mg_ability_rank_id_01,
            Config.AbilityType.VILLAGE => ugAbilityRank?.mg_ability_rank_id_02,
            Config.AbilityType.CASTLE => ugAbilityRank?.mg_ability_rank_id_03,
            _ => null,
        };
        return int.TryParse(text, out var rank) ? rank : 0;
    }
}
