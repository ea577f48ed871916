using Kiban;

namespace Service.Calls;

/// <summary>The stages to battle at.</summary>
public sealed class MgStage(Session session)
{
    private readonly Held<List<Model.MgStage>> _stages = new(() => session.Services.Http.Get<List<Model.MgStage>>($"mg_stage/all"));

    public Task<List<Model.MgStage>> All() => _stages.Get();

    public async Task<Model.MgStage?> Get(string id) => (await All()).Find(stage => stage.id == id);

    public async Task<Model.MgStage?> GetName(string name) => (await All()).Find(stage => stage.name == name);

    /// <summary>Any real battlefield.</summary>
    public async Task<Model.MgStage?> GetRandom() => OneOf((await All()).FindAll(stage => !stage.IsLesson));

    /// <summary>A stage that suits two people.</summary>
    public async Task<Model.MgStage?> GetRandomOnline() => OneOf((await All()).FindAll(stage => stage.online));

    private Model.MgStage? OneOf(List<Model.MgStage> stages) => stages.Count == 0 ? null : stages[session.Random.Next(stages.Count)];
}
