using Kiban;
using Model;

namespace Service.Calls;

/// <summary>The ranks of invaders and of online players.</summary>
public sealed class MgClass(Session session)
{
    private readonly Held<List<Model.MgClass>> _classes = new(() => session.Services.Http.Get<List<Model.MgClass>>($"mg_class/all"));

    public IReadOnlyList<Model.MgClass> classList => _classes.Value ?? [];

    public Task<List<Model.MgClass>> All() => _classes.Get();

    public async Task<Model.MgClass?> Get(string id) => (await All()).Find(each => each.id == id);

    public Model.MgClass? GetOnline(int number) => Find(ClassType.ONLINE, number);

    /// <summary>How many victories lead out of an online class, and how many defeats; nothing at the ladder's ends.</summary>
    public (int? Wins, int? Losses) WaysOut(Model.MgClass? rank)
    {
        return (Has(1) ? rank!.win : null, Has(-1) ? rank!.lose : null);

        bool Has(int step) => rank is not null && GetOnline(rank.class_number + step) is not null;
    }

    /// <summary>What it takes to leave a class, under the name of the one that follows; null at the top.</summary>
    public Model.MgClass? NextClass(string id, bool isOnline)
    {
        var current = classList.FirstOrDefault(each => each.id == id);
        if (current is null || Find(isOnline ? ClassType.ONLINE : ClassType.INVASION, current.class_number + 1) is not { } next) return null;
        return new()
        {
            id = current.id, name = next.name, battle_type = current.battle_type, class_number = current.class_number,
            class_point = current.class_point, win = current.win, lose = current.lose,
        };
    }

    private Model.MgClass? Find(ClassType type, int number) => classList.FirstOrDefault(each => each.battle_type == (int)type && each.class_number == number);
}
