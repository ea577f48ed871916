namespace Battle;

/// <summary>Where a unit is to stand, and whom it is to attack from there; none for either that isn't wanted.</summary>
internal readonly record struct AttackCand(CellPosition Pos, CellPosition EnemyPos, int Weight = 0);

/// <summary>What the computer does with a unit in its turn: the best attack within its reach, or else a plain move.</summary>
internal sealed class TacticsChoice(BattleCharacter unit, BoardGrid cells, bool isCareless = false)
{
    private const int Refused = -1;
    /// <summary>So near to an enemy that it sees a leader doesn't go by itself.</summary>
    private const int Danger = 3;

    /// <summary>What the ground is worth to who attacks from it. Water is nothing to sailors.</summary>
    private static readonly int[] TerrainWeight = Array.ConvertAll(Enum.GetValues<TerrainType>(), terrain => terrain switch
    {
        TerrainType.CASTLE => 2,
        TerrainType.BRIDGE => 1,
        TerrainType.FLAME => -2,
        _ => TerrainEffect.Of(terrain).Sign(),
    });

    private readonly Battle _battle = unit.Battle;
    private readonly BattlePlayer _side = unit.Player;
    private readonly CellPosition _home = unit.Pos;
    /// <summary>Where its own side's skills make it a bad place to stand.</summary>
    private BoardGrid _avoided = Drawbacks.BadCompany(unit.Player, unit.CardNumber, unit);

    public AttackCand Choose()
    {
        if (IsAilingLeader) _avoided |= Endangered();
        return ChooseAttack() ?? new(unit.CanMove ? ChooseMove() : CellPosition.None, CellPosition.None);
    }

    /// <summary>Tries every cell with the unit on it. Afterwards the board is as it was.</summary>
    private AttackCand? ChooseAttack()
    {
        AttackCand? best = null;
        try
        {
            foreach (var cell in _side.FromBehind(cells))
            {
                // Where somebody hides, the unit stays on the cell tried before.
                _battle.BattleMap.MoveCharacter(unit.Pos, cell);
                foreach (var target in _side.FromBehind(_battle.BattleMap.GetAttackTargets(unit)))
                {
                    var weight = Weigh(_battle.BattleMap.GetCharacter(target)!);
                    if (weight == 0) weight = OneIn(2) ? 3 : Refused;
                    if (weight < 0) continue;
                    if (best is { } taken ? weight > taken.Weight : weight > 4 || OneIn(2)) best = new(unit.Pos, target, weight);
                }
            }
        }
        finally
        {
            _battle.BattleMap.MoveCharacter(unit.Pos, _home);
        }
        return best;
    }

    private int Weigh(BattleCharacter enemy)
    {
        var fight = FightEstimate.Of(unit, enemy);
        if (!fight.CanDamage) return Refused;
        if (unit.IsTaisyo && IsAhead && !(fight.Attack >= fight.EnemyDefence && (enemy.IsTaisyo || !Endangered(enemy.Pos)[unit.Pos]))) return Refused;
        var survives = fight.Defence > fight.EnemyAttack;
        var weight = fight.IsOutSide ? 8 : survives ? 3 : 0;
        if (fight.Attack >= fight.EnemyDefence)
        {
            weight += enemy.IsTaisyo ? 18 : 8;
        }
        else if (!fight.IsOutSide)
        {
            if (!survives && (unit.IsTaisyo || _side.CharacterCount < BattleAdjust.BusyoLimit)) return Refused;
            if (unit.IsTaisyo && !enemy.IsTaisyo) weight -= 2;
            if (unit.IsTaisyo && enemy.IsTaisyo && fight.Attack > fight.EnemyAttack && OneIn(3)) weight += 2;
        }
        if (enemy.IsTaisyo) weight += 4;
        if (ActsBefore(enemy)) weight += 2;
        if (unit.IsTaisyo && IsAhead) weight--;
        if (_avoided[unit.Pos]) weight -= 4;
        return weight + GroundWeight();
    }

    /// <summary>A leader leaves its men behind only for the other leader's head, or for a blow that kills with nobody else around.</summary>
    private bool IsAhead => (unit.Pos.Y - _home.Y) * _side.Forward > 0;

    private BoardGrid Endangered(CellPosition? except = null)
    {
        var near = BoardGrid.Empty;
        foreach (var enemy in _side.SeenEnemies())
            if (enemy != except) near |= BoardGrid.Within(enemy, Danger);
        return near;
    }

    private bool ActsBefore(BattleCharacter enemy) => _battle.BusyoOrder.MoveOrder.IndexOf(unit) < _battle.BusyoOrder.MoveOrder.IndexOf(enemy);

    private int GroundWeight() => _battle.BattleMap.GetCell(unit.Pos).IsWater && unit.IsSuigun ? 0 : TerrainWeight[(int)unit.Terrain];

    /// <summary>To the side of an own unit, or now and then a step towards the enemy; none when it stays.</summary>
    private CellPosition ChooseMove()
    {
        var (free, others) = (cells - unit.Pos - _avoided, _side.Cells() - unit.Pos);
        if (unit.IsTaisyo && !isCareless) free -= Endangered();
        // Away from where it does harm, or comes to harm.
        if (_avoided[unit.Pos])
            foreach (var cell in _side.FromBehind(free))
                if (!_battle.BattleMap.HasCharacter(cell)) return cell;
        if ((BoardGrid.Beside(unit.Pos) & others).IsEmpty)
            foreach (var cell in _side.FromBehind(free))
                if (!_battle.BattleMap.HasCharacter(cell) && !(BoardGrid.Beside(cell) & others).IsEmpty) return cell;
        if (IsAilingLeader) return CellPosition.None;
        if (_side.Foe.CharacterCount - 1 < _side.CharacterCount && !OneIn(Patience())) return CellPosition.None;
        foreach (var ahead in _side.FromBehind(free & BoardGrid.Rows(unit.Pos.Y + _side.Forward)))
            if (OneIn(2)) return ahead;
        return CellPosition.None;
    }

    private bool IsAilingLeader => unit.IsTaisyo && Drawbacks.HasAilingLeader(_side);

    /// <summary>How seldom it goes forward while its side isn't outnumbered.</summary>
    private int Patience() => unit.IsTaisyo ? 5 : Drawbacks.HasAilingLeader(_side) ? 1 : unit.CharacterType == Kiban.Config.CharacterType.YUMISYU ? 4 : 3;

    /// <summary>Online only the client that leads the unit thinks about it, and sends what it chose.</summary>
    private bool OneIn(int n) => _battle.Link.IsOnline ? _battle.LocalRandom.OneIn(n) : _battle.Random.OneIn(n);
}
