namespace Battle.View;

/// <summary>What a unit does on the board. The first tap on a cell chooses it, the second one does it; the first one on an enemy tells how a fight would go.</summary>
internal abstract class UnitQuestion(Person person, BattleCharacter unit) : Question<CellPosition>(person, unit.Player)
{
    public BattleCharacter Unit => unit;

    /// <summary>The cells of the enemies that the unit can attack from where it stands.</summary>
    public abstract BoardGrid Targets { get; }

    public Forecast? Forecast { get; private set; }

    public override void Tap(CellPosition cell)
    {
        if (!Cells[cell]) return;
        if (cell == Chosen)
        {
            Do(cell);
            return;
        }
        Person.Sound.PlaySE(Config.SE.CURSOR);
        Chosen = cell;
        Forecast = Targets[cell] ? new(unit, Battle.BattleMap.GetCharacter(cell)!) : null;
    }

    protected abstract void Do(CellPosition cell);
}

/// <summary>Where a unit goes. Its own cell means that it stays, and so does an enemy whom it can attack from there.</summary>
internal sealed class MoveUnit(Person person, BattleCharacter unit, BoardGrid cells) : UnitQuestion(person, unit)
{
    private static readonly string[] Lines = ["移動先のマスをタップするとユニットが移動します", "動かない場合は実行ボタンをタップしてください"];

    public override IReadOnlyList<string> Guide => !Chosen.IsOnBoard ? Lines : [$"もう一度{(Chosen == Unit.Pos ? "実行を" : "")}タップすると{Outcome}"];

    /// <summary>What becomes of the chosen cell when it is touched again.</summary>
    public string Outcome =>
        Targets[Chosen] ? "動かずに攻撃します" : Chosen != Unit.Pos ? "移動します" : Targets.IsEmpty ? "動かずに待機します" : "動かずに攻撃へ移ります";

    public override BoardGrid Cells => cells | Targets;
    public override BoardGrid Targets { get; } = unit.AttackRestriction > 0 ? BoardGrid.Empty : unit.Battle.BattleMap.GetAttackTargets(unit);

    /// <summary>The enemy whom the player has told the unit to attack already.</summary>
    public CellPosition Target { get; private set; } = CellPosition.None;

    public override void Execute() => Tap(Unit.Pos);

    protected override void Do(CellPosition cell)
    {
        if (Targets[cell]) Target = cell;
        Give(Targets[cell] ? Unit.Pos : cell);
    }
}

/// <summary>Whom a unit attacks.</summary>
internal sealed class AttackTarget(Person person, BattleCharacter unit, BoardGrid targets) : UnitQuestion(person, unit)
{
    private static readonly string[] Lines =
        ["攻撃対象のユニットをタップすると戦闘予測がでます", "もう一度タップすると敵ユニットに攻撃を行います", "攻撃しない場合は実行ボタンをタップしてください"];

    public override IReadOnlyList<string> Guide => Chosen.IsOnBoard ? [Lines[1]] : Lines;
    public override BoardGrid Cells => targets;
    public override BoardGrid Targets => targets;

    public override void Execute() => Give(CellPosition.None);

    protected override void Do(CellPosition cell) => Give(cell);
}
