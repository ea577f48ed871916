/*
 * Maps the path of each call to a function that takes the master data and the id from the path and
 * returns the answer. Calls without an id ignore the second argument. An id that is not found
 * gives null, while the two fixed weather calls index directly and need their tables to exist.
 */
namespace Server.Master;

/// <summary>Every call for the game's own data. They ask for no login: the game needs them first.</summary>
internal static class MasterCalls
{
    public static readonly IReadOnlyDictionary<string, Func<MasterData, string, object?>> All = new Dictionary<string, Func<MasterData, string, object?>>
    {
        ["mg_card/all"] = (master, _) => master.Cards,
        ["mg_card/rarity"] = (master, _) => master.Rarities,
        ["mg_stage/all"] = (master, _) => master.Stages,
        ["mg_class/all"] = (master, _) => master.Classes,
        ["mg_adjust/get"] = (master, _) => master.Adjust,
        ["mg_ability_rank/all"] = (master, _) => master.AbilityRanks,
        ["mg_pack/all"] = (master, _) => master.Packs,
        ["mg_scenario/get/{id}"] = (master, id) => master.Scenarios.Find(scenario => scenario.id == id),
        ["mg_weather/get/{id}"] = (master, id) => master.Weather.GetValueOrDefault(id),
        ["mg_weather/invasion"] = (master, _) => master.Weather["invasion"],
        ["mg_weather/online"] = (master, _) => master.Weather["online"],
        ["mg_campaign/get"] = (master, _) => master.Campaign,
        ["mg_campaign/get/{id}"] = (master, id) => IsOn(master, id) ? master.Campaign : null,
        ["mg_campaign/mission/{id}"] = (master, id) => IsOn(master, id) ? master.CampaignMissions : null,
        ["mg_campaign/invasion/{id}"] = (master, id) => IsOn(master, id) ? master.CampaignStages : null,
    };

    /// <summary>
    /// Only the event that is on can be asked for by id. Without an event the left side is null,
    /// which no given id equals.
    /// </summary>
    private static bool IsOn(MasterData master, string campaign) => master.Campaign?.id == campaign;
}
