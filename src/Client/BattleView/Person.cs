namespace Battle.View;

/// <summary>The local person's choices.</summary>
internal sealed class Person : ICommander
{
    private readonly Computer _computer = new();

    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => _computer.PlaceTaisyo(side, cells);
    public Task Discard(BattlePlayer side) => _computer.Discard(side);
    public Task UseHand(BattlePlayer side) => _computer.UseHand(side);
    public Task UseHankei(BattlePlayer side) => _computer.UseHankei(side);
    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => _computer.Move(unit, cells);
    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => _computer.Attack(unit, targets);
    public Task UseDenrei(BattlePlayer side) => _computer.UseDenrei(side);
}
