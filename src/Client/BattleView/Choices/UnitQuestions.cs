namespace Battle.View;

/// <summary>Where a unit goes. The first tap chooses a cell, the second one sends the unit there; its own cell means that it stays.</summary>
internal sealed class MoveUnit(Person person, BattleCharacter unit, BoardGrid cells) : Question<CellPosition>(person, unit.Player)
{
    private static readonly string[] Lines = ["移動先のマスをタップするとユニットが移動します", "動かない場合は実行ボタンをタップしてください"];
    private static readonly string[] Again = ["もう一度タップすると移動します"], Stay = ["もう一度実行をタップすると動かずに待機します"];

    public BattleCharacter Unit => unit;
    public override IReadOnlyList<string> Guide => !Chosen.IsOnBoard ? Lines : Chosen == unit.Pos ? Stay : Again;
    public override BoardGrid Cells => cells;

    public override void Tap(CellPosition cell)
    {
        if (!cells[cell]) return;
        if (cell == Chosen) Give(cell);
        else Person.Sound.PlaySE(Config.SE.CURSOR);
        Chosen = cell;
    }

    public override void Execute() => Tap(unit.Pos);
}

/// <summary>Whom a unit attacks. The first tap on a target tells how it would go, the second one attacks.</summary>
internal sealed class AttackTarget(Person person, BattleCharacter unit, BoardGrid targets) : Question<CellPosition>(person, unit.Player)
{
    private static readonly string[] Lines =
        ["攻撃対象のユニットをタップすると戦闘予測がでます", "もう一度タップすると敵ユニットに攻撃を行います", "攻撃しない場合は実行ボタンをタップしてください"];

    public BattleCharacter Unit => unit;
    public override IReadOnlyList<string> Guide => Chosen.IsOnBoard ? [Lines[1]] : Lines;
    public override BoardGrid Cells => targets;
    public Forecast? Forecast { get; private set; }

    public override void Tap(CellPosition cell)
    {
        if (!targets[cell]) return;
        if (cell == Chosen)
        {
            Give(cell);
            return;
        }
        Person.Sound.PlaySE(Config.SE.CURSOR);
        Chosen = cell;
        Forecast = new(unit, Battle.BattleMap.GetCharacter(cell)!);
    }

    public override void Execute() => Give(CellPosition.None);
}
