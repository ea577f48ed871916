namespace Battle;

/// <summary>A person whose units do as they please while an effect has them out of control: those the computer leads.</summary>
public sealed class SelfWilled(ICommander person, ICommander computer) : ICommander
{
    public void StartTimer(double seconds) => person.StartTimer(seconds);
    public void TimeUp() => person.TimeUp();
    public Task<InitTaisyoData> PlaceTaisyo(BattlePlayer side, BoardGrid cells) => person.PlaceTaisyo(side, cells);
    public Task<IReadOnlyList<MgCardPosition>> PlaceBusyo(BattlePlayer side) => person.PlaceBusyo(side);
    public Task Discard(BattlePlayer side) => person.Discard(side);
    public Task UseHand(BattlePlayer side) => person.UseHand(side);
    public Task UseHankei(BattlePlayer side) => person.UseHankei(side);
    public Task UseDenrei(BattlePlayer side) => person.UseDenrei(side);
    public Task<CellPosition> Move(BattleCharacter unit, BoardGrid cells) => LeaderOf(unit).Move(unit, cells);
    public Task<CellPosition> Attack(BattleCharacter unit, BoardGrid targets) => LeaderOf(unit).Attack(unit, targets);

    private ICommander LeaderOf(BattleCharacter unit) => unit.Flags[UnitFlag.CantControl] ? computer : person;
}
