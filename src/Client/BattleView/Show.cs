namespace Battle.View;

internal interface IShow
{
    /// <summary>The kind of event that it shows.</summary>
    Type Event { get; }
    void Join(Table table);
    Task Play(BattleEvent shown);
}

/// <summary>
/// How one kind of event looks and sounds. There is one object for each kind and battle; events that happen together are played side by side.
/// The battle goes on when <see cref="Play(TEvent)"/> ends.
/// </summary>
internal abstract class Show<TEvent> : IShow where TEvent : BattleEvent
{
    protected Table Table { get; private set; } = null!;
    protected Battle Battle => Table.Battle;
    protected BoardView Board => Table.Board;
    protected Hud Hud => Table.Hud;
    protected Node Overlay => Table.Overlay;
    protected ISound Sound => Table.Stage!.Sound;
    protected Random Random => Table.Stage!.Session.Random;

    protected abstract Task Play(TEvent shown);

    /// <summary>Waits, but no longer than until the player taps.</summary>
    protected Task Pause(double seconds) => Table.Haste.Pause(seconds);

    Type IShow.Event => typeof(TEvent);

    void IShow.Join(Table table) => Table = table;

    Task IShow.Play(BattleEvent shown) => Play((TEvent)shown);
}
