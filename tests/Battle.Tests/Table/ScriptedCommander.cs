namespace Battle.Tests;

/// <summary>Plays what it was told, and where nothing was told the least it can: its units stay and its cards too.</summary>
public class ScriptedCommander : ICommander
{
    public CellPosition Taisyo { get; init; } = CellPosition.None;
    public JinkeiType Jinkei { get; set; }
    public List<MgCardPosition> Busyo { get; } = [];

    /// <summary>How long it takes over its leader, and over its hand.</summary>
    public Task Placing { get; set; } = Task.CompletedTask;
    public Task Thinking { get; set; } = Task.CompletedTask;

    /// <summary>What happens in the strategy phase of a turn.</summary>
    public Dictionary<int, Action<BattlePlayer>> Hand { get; } = [];
    public Func<BattlePlayer, HandCard?> Hankei { get; set; } = _ => null;
    public Action<BattlePlayer> Denrei { get; set; } = _ => { };
    public Func<BattleCharacter, BoardGrid, CellPosition> Moves { get; set; } = (unit, _) => unit.Pos;
    public Func<BattleCharacter, BoardGrid, CellPosition> Attacks { get; set; } = (_, _) => CellPosition.None;

    public async Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells)
    {
        await Placing;
        return new(Taisyo.IsOnBoard ? Taisyo : cells.First, Jinkei);
    }

    public Task<IReadOnlyList<MgCardPosition>> PlaceBusyo(BattlePlayer side) => Task.FromResult<IReadOnlyList<MgCardPosition>>(Busyo);

    public async Task Discard(BattlePlayer side)
    {
        if (side.Hand.Count > BattleAdjust.HandLimit) await side.DiscardHand(side.Hand.Cards[BattleAdjust.HandLimit..]);
    }

    public Task UseHand(BattlePlayer side)
    {
        if (Hand.TryGetValue(side.Battle.CurrentTurn, out var play)) play(side);
        return Thinking;
    }

    public Task UseHankei(BattlePlayer side)
    {
        if (Hankei(side) is { } card) Assert.True(side.SetHankei(card));
        return Task.CompletedTask;
    }

    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => Task.FromResult(Moves(unit, cells));

    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => Task.FromResult(Attacks(unit, targets));

    public Task UseDenrei(BattlePlayer side)
    {
        Denrei(side);
        return Task.CompletedTask;
    }
}
