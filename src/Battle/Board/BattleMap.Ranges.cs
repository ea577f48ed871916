using Kiban;

namespace Battle;

/// <summary>Where units may go, whom they may attack, and who stands by them.</summary>
public sealed partial class BattleMap
{
    private static readonly (int X, int Y)[] Directions = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    /// <summary>
    /// The cells the unit may move to; its own is always one. A hidden enemy neither blocks nor shows: who steps on it is surprised.
    /// Terrain never stops a move.
    /// </summary>
    public BoardGrid GetMovableCell(BattleCharacter unit)
    {
        var cells = (unit.MoveRange & unit.Player.SettableCells()) | unit.Pos;
        if (unit.Flags[UnitFlag.ThroughEnemy]) return cells;
        var blockers = unit.Player.KnownEnemies();
        if (blockers.IsEmpty) return cells;
        foreach (var (dx, dy) in Directions)
        {
            var blocked = false;
            for (var pos = Step(unit.Pos, dx, dy); pos.IsOnBoard; pos = Step(pos, dx, dy))
            {
                if (blocked) cells -= pos;
                blocked |= blockers[pos];
            }
        }
        return cells;
    }

    /// <summary>The cells of the units it may attack. A gunner's line ends at the first enemy in it, seen or not.</summary>
    public BoardGrid GetAttackTargets(BattleCharacter unit)
    {
        var enemies = unit.Player.Foe.Cells();
        var targets = unit.CharacterType == Config.CharacterType.TEPPOU ? LinesOfFire(unit, enemies) : unit.AttackRange & enemies;
        if (targets.IsEmpty) return targets;
        targets &= unit.Player.SeenEnemies();
        foreach (var pos in targets)
            if (GetCharacter(pos)!.Flags[UnitFlag.InvalidAttackTarget]) targets -= pos;
        return targets;
    }

    /// <summary>Units next to the defender that help the attacker.</summary>
    public List<BattleCharacter> GetAttackSupporter(CellPosition attackPos, CellPosition defencePos) =>
        Beside(defencePos, GetCharacter(defencePos)!.Player.Foe, attackPos);

    /// <summary>Units next to the defender that stand by it.</summary>
    public List<BattleCharacter> GetDefenceSupporter(CellPosition defencePos) =>
        Beside(defencePos, GetCharacter(defencePos)!.Player, CellPosition.None);

    private List<BattleCharacter> Beside(CellPosition pos, BattlePlayer side, CellPosition except)
    {
        var units = new List<BattleCharacter>(4);
        foreach (var (dx, dy) in Directions)
            if (Step(pos, dx, dy) is { IsOnBoard: true } next && next != except && GetCharacter(next) is { } unit && unit.Player == side)
                units.Add(unit);
        return units;
    }

    private BoardGrid LinesOfFire(BattleCharacter gunner, BoardGrid enemies)
    {
        var targets = BoardGrid.Empty;
        if (_battle.IsRaining && !gunner.Flags[UnitFlag.IgnoreWeatherAttack]) return targets;
        var reach = gunner.AttackRange;
        foreach (var (dx, dy) in Directions)
            for (var pos = Step(gunner.Pos, dx, dy); pos.IsOnBoard && reach[pos]; pos = Step(pos, dx, dy))
                if (enemies[pos])
                {
                    targets |= pos;
                    break;
                }
        return targets;
    }

    private static CellPosition Step(CellPosition pos, int dx, int dy) => CellPosition.Raw(pos.X + dx, pos.Y + dy);
}
