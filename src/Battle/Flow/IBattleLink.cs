namespace Battle;

/// <summary>
/// Keeps the two clients' copies of one battle equal. Both call the same operations in the same order.
/// On the host each sends what it holds; on the guest each waits and puts the host's in its place.
/// </summary>
public interface IBattleLink
{
    /// <summary>Whether there is another client.</summary>
    bool IsOnline { get; }

    /// <summary>Whether this client draws what is decided for both: true for the host and for a battle alone.</summary>
    bool Decides { get; }

    /// <summary>Each owner sends its piles and hand before it draws.</summary>
    Task Deck(BattlePlayer owner);

    /// <summary>The numbers of the units and the generals about to be placed.</summary>
    Task Board();

    Task Weather();

    Task ActionOrder(List<BattleCharacter> order);

    Task KeiryakuOrder(KeiryakuQueue queue);

    /// <summary>The order in which this turn's generals use their skills.</summary>
    Task ExecuteOrder(List<ReservedBusyo> order);

    /// <summary>The order of a pass in which all skills act together.</summary>
    Task SkillOrder(List<BattleCharacter> order);
}

/// <summary>A battle on one client.</summary>
public sealed class NoLink : IBattleLink
{
    public bool IsOnline => false;
    public bool Decides => true;
    public Task Deck(BattlePlayer owner) => Task.CompletedTask;
    public Task Board() => Task.CompletedTask;
    public Task Weather() => Task.CompletedTask;
    public Task ActionOrder(List<BattleCharacter> order) => Task.CompletedTask;
    public Task KeiryakuOrder(KeiryakuQueue queue) => Task.CompletedTask;
    public Task ExecuteOrder(List<ReservedBusyo> order) => Task.CompletedTask;
    public Task SkillOrder(List<BattleCharacter> order) => Task.CompletedTask;
}
