/*
 * Fetches the game's master data over the session's Http service, with one class for each kind of
 * record. Stages, classes and ability ranks go through a Held list: the async methods await its
 * Get, while the synchronous lookups read its Value and see an empty list as long as that is null.
 * So await All before relying on a synchronous lookup. The other classes send requests directly,
 * and some keep the last answer in a property. Several services share their record's name, which
 * is why the records are written as Model.X.
 */
using Kiban;
using Model;

namespace Service.Calls;

/// <summary>The stages to battle at.</summary>
public sealed class MgStage(Session session)
{
    private readonly Held<List<Model.MgStage>> _stages = new(() => session.Services.Http.Get<List<Model.MgStage>>($"mg_stage/all"));

    public Task<List<Model.MgStage>> All() => _stages.Get();

    /// <summary>
    /// Gives null, not an exception, when no stage has this id.
    /// </summary>
    public async Task<Model.MgStage?> Get(string id) => (await All()).Find(stage => stage.id == id);

    public async Task<Model.MgStage?> GetName(string name) => (await All()).Find(stage => stage.name == name);

    public async Task<Model.MgStage?> GetRandom() => OneOf(await All());

    /// <summary>A stage that suits two people.</summary>
    public async Task<Model.MgStage?> GetRandomOnline() => OneOf((await All()).FindAll(stage => stage.online));

    /// <summary>
    /// The empty list is caught first because it has no element to index; otherwise the index is
    /// drawn below Count.
    /// </summary>
    private Model.MgStage? OneOf(List<Model.MgStage> stages) => stages.Count == 0 ? null : stages[session.Random.Next(stages.Count)];
}

/// <summary>The ranks of invaders and of online players.</summary>
public sealed class MgClass(Session session)
{
    /// <summary>
    /// These two match ClassType.INVASION and ClassType.ONLINE, and are ints because battle_type is
    /// one.
    /// </summary>
    private const int Invasion = 0;
    private const int Online = 1;
    private readonly Held<List<Model.MgClass>> _classes = new(() => session.Services.Http.Get<List<Model.MgClass>>($"mg_class/all"));

    /// <summary>
    /// Doesn't wait for a load, so an empty list can mean that the classes aren't there yet.
    /// </summary>
    public IReadOnlyList<Model.MgClass> classList => _classes.Value ?? [];

    public string maxClassInvasion => Top(Invasion);

    public string maxClassOnline => Top(Online);

    public Task<List<Model.MgClass>> All() => _classes.Get();

    public async Task<Model.MgClass?> Get(string id) => (await All()).Find(each => each.id == id);

    /// <summary>What it takes to leave a class, under the name of the one that follows; null at the top.</summary>
    public Model.MgClass? NextClass(string id, bool isOnline)
    {
        // An unknown id leaves current null; the lifted comparison below then matches no class,
        // and the result is null.
        var current = classList.FirstOrDefault(each => each.id == id);
        var next = classList.FirstOrDefault(each => each.battle_type == (isOnline ? Online : Invasion) && each.class_number == current?.class_number + 1);
        // Builds a new record so that the held ones stay untouched. From class 3 to class 4, for
        // example, it has the id, number, points, wins and losses of class 3 but the name of class
        // 4.
        return current is null || next is null ? null : new()
        {
            id = current.id, name = next.name, battle_type = current.battle_type, class_number = current.class_number,
            class_point = current.class_point, win = current.win, lose = current.lose,
        };
    }

    /// <summary>
    /// MaxBy gives null for an empty sequence of records, so a ladder without classes yields an
    /// empty id.
    /// </summary>
    private string Top(int battleType) => classList.Where(each => each.battle_type == battleType).MaxBy(each => each.class_number)?.id ?? "";
}

/// <summary>The steps in which city, village and castle grow.</summary>
public sealed class MgAbilityRank(Session session)
{
    private readonly Held<List<Model.MgAbilityRank>> _ranks = new(() => session.Services.Http.Get<List<Model.MgAbilityRank>>($"mg_ability_rank/all"));

    public IReadOnlyList<Model.MgAbilityRank> abilityList => _ranks.Value ?? [];

    public Task<List<Model.MgAbilityRank>> All() => _ranks.Get();

    public async Task<Model.MgAbilityRank?> Get(Config.AbilityType type, int rank)
    {
        // Awaited only for its effect: CurrentRank reads the held list and can't wait for it
        // itself.
        await All();
        return CurrentRank(type, rank);
    }

    public Model.MgAbilityRank? CurrentRank(Config.AbilityType type, int rank) => abilityList.FirstOrDefault(each => each.type == type && each.rank == rank);

    /// <summary>
    /// Null at the highest rank, and also where the numbering has a gap, since only rank + 1 is
    /// looked for.
    /// </summary>
    public Model.MgAbilityRank? NextRank(Config.AbilityType type, int rank) => CurrentRank(type, rank + 1);

    /// <summary>
    /// Max throws on an empty sequence of ints, so -1 stands in when the type has no ranks; ranks
    /// 0, 1 and 2 give 2.
    /// </summary>
    public int MaxRank(Config.AbilityType type) => abilityList.Where(each => each.type == type).Select(each => each.rank).DefaultIfEmpty(-1).Max();
}

/// <summary>The strength of the formations.</summary>
public sealed class MgAdjust(Session session)
{
    /// <summary>As last told; the boot asks for it.</summary>
    public Model.MgAdjust Current { get; private set; } = new();

    /// <summary>
    /// Current is replaced only once the request succeeds; if it throws, the earlier values stay.
    /// </summary>
    public async Task<Model.MgAdjust> Get() => Current = await session.Services.Http.Get<Model.MgAdjust>($"mg_adjust/get");
}

/// <summary>How the weather changes in each kind of battle.</summary>
public sealed class MgWeatherRatio(Session session)
{
    /// <summary>
    /// Nothing is kept here, so each call sends a new request.
    /// </summary>
    public Task<List<Model.MgWeatherRatio>> Get(string id) => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/get/{id}");

    public Task<List<Model.MgWeatherRatio>> Invasion() => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/invasion");

    public Task<List<Model.MgWeatherRatio>> Online() => session.Services.Http.Get<List<Model.MgWeatherRatio>>($"mg_weather/online");
}

/// <summary>The stories.</summary>
public sealed class MgScenario(Session session)
{
    /// <summary>
    /// Turns a missing story into a WebFailure, so callers never receive null.
    /// </summary>
    public async Task<Model.MgScenario> Get(string id) =>
        await session.Services.Http.GetOrNothing<Model.MgScenario>($"mg_scenario/get/{id}") ?? throw new WebFailure("mg_scenario");
}

/// <summary>The packs for sale.</summary>
public sealed class MgPack(Session session)
{
    public Task<List<Model.MgPack>> All() => session.Services.Http.Get<List<Model.MgPack>>($"mg_pack/all");
}

/// <summary>The event that runs now, if one does.</summary>
public sealed class MgCampaign(Session session)
{
    /// <summary>
    /// Banners by file name. An entry is written only after its download has finished, so a failed
    /// one is tried again at the next call. Callers get the stored array itself and mustn't change
    /// it.
    /// </summary>
    private readonly Dictionary<string, byte[]> _banners = [];

    public Model.MgCampaign? mgCampaign { get; private set; }

    public IReadOnlyList<MgMission> mgMission { get; private set; } = [];

    public Task<Model.MgCampaign?> Get() => Get("");

    /// <summary>
    /// An answer of nothing sets mgCampaign to null, which clears an event remembered from before.
    /// </summary>
    public async Task<Model.MgCampaign?> Get(string id) =>
        mgCampaign = await session.Services.Http.GetOrNothing<Model.MgCampaign>($"mg_campaign/get/{id}");

    /// <summary>
    /// No answer becomes an empty list, so mgMission is never null.
    /// </summary>
    public async Task<IReadOnlyList<MgMission>> GetMission(string campaignId) =>
        mgMission = await session.Services.Http.GetOrNothing<List<MgMission>>($"mg_campaign/mission/{campaignId}") ?? [];

    /// <summary>The event's picture as the bytes of a PNG or JPEG file.</summary>
    public async Task<byte[]> LoadBanner(string fileName) =>
        _banners.TryGetValue(fileName, out var known) ? known : _banners[fileName] = await session.Services.Http.GetFile($"tmp/{fileName}");
}
