namespace Battle;

/// <summary>On which occasion an owner's piles and hand are sent.</summary>
public enum DeckSync
{
    DRAW,
    /// <summary>A side that has no choice to make sends its cards all the same, so that nothing shows from outside.</summary>
    USE_HANKEI, USE_DENREI,
    /// <summary>The card SU-10 has put a stratagem back into the deck.</summary>
    SU10,
}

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

    /// <summary>Opens the way for the time of a battle.</summary>
    IDisposable? Open();

    /// <summary>The battle has come to its end; the persons have yet to see how.</summary>
    void Decided() { }

    Task Deck(DeckSync occasion, BattlePlayer owner);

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
public sealed class NoLink(Action? decided = null) : IBattleLink
{
    public bool IsOnline => false;
    public bool Decides => true;
    public void Decided() => decided?.Invoke();
    public IDisposable? Open() => null;
    public Task Deck(DeckSync occasion, BattlePlayer owner) => Task.CompletedTask;
    public Task Board() => Task.CompletedTask;
    public Task Weather() => Task.CompletedTask;
    public Task ActionOrder(List<BattleCharacter> order) => Task.CompletedTask;
    public Task KeiryakuOrder(KeiryakuQueue queue) => Task.CompletedTask;
    public Task ExecuteOrder(List<ReservedBusyo> order) => Task.CompletedTask;
    public Task SkillOrder(List<BattleCharacter> order) => Task.CompletedTask;
}
