namespace Battle;

/// <summary>The second half of a turn: the units of both sides move and fight one after another.</summary>
internal sealed class Tactics(Battle battle)
{
    /// <summary>The combat that the acting unit has begun.</summary>
    private (CombatType Type, BattleCharacter Other)? _combat;

    private BattleMap Map => battle.BattleMap;

    public async Task Order()
    {
        battle.CurrentChara = null;
        if (battle.Sides.All(side => side.GetActiveBusyo().Count == 0)) battle.BusyoOrder.MoveOrder.Clear();
        else await battle.BusyoOrder.Update();
    }

    /// <summary>The next unit in the order, which stays at its head while it acts.</summary>
    public BattleCharacter? NextUnit()
    {
        if (battle.Outcome.IsFinished) return null;
        var order = battle.BusyoOrder.MoveOrder;
        order.RemoveAll(unit => unit == battle.CurrentChara || unit.IsDead || Map.GetCharacter(unit.CharacterNum) != unit);
        battle.CurrentChara = order.FirstOrDefault();
        return battle.CurrentChara;
    }

    public async Task Act(BattleCharacter unit)
    {
        _combat = null;
        await battle.Show(new UnitTurn(unit));
        if (unit.Flags[UnitFlag.CantControl]) await Tell(unit, "操作できません");
        if (await Move(unit)) await Attack(unit);
        battle.UpdateVision();
    }

    public async Task Fight(BattleCharacter unit)
    {
        if (_combat is not var (type, other))
        {
            await battle.Show(new NoCombat(unit));
            return;
        }
        var cell = other.Pos;
        await battle.Combat.BattleStart(type, unit, other);
        await battle.EffectResult();
        if (battle.Outcome.IsFinished) return;
        if (type == CombatType.SURPRISE) await AfterSurprise(unit, other, cell);
        battle.UpdateVision();
    }

    /// <summary>False when the unit's turn ends here: nothing left to do, or it has run into someone.</summary>
    private async Task<bool> Move(BattleCharacter unit)
    {
        var canMove = unit.CanMove;
        if (!canMove) await Tell(unit, "移動できません");
        if (!canMove && Targets(unit).IsEmpty && !battle.Link.IsOnline) return false;
        var cells = canMove ? Map.GetMovableCell(unit) : BoardGrid.Of(unit.Pos);
        var to = await battle.Ask(() => unit.Player.Commander.Move(unit, cells));
        if (to.IsOnBoard && cells[to] && to != unit.Pos)
        {
            unit.IsMoved = true;
            await battle.Show(new MoveBusyo(unit, to));
            if (Map.GetCharacter(to) is { } hidden)
            {
                _combat = (CombatType.SURPRISE, hidden);
                return false;
            }
            Map.MoveCharacter(unit.Pos, to);
        }
        // Who stays has made a move as well, unless the computer had none to make.
        if (to.IsOnBoard || battle.Link.IsOnline) await Map.MoveCommit();
        battle.UpdateVision();
        return true;
    }

    private async Task Attack(BattleCharacter unit)
    {
        if (unit is { AttackRestriction: > 0, IsDead: false } && !Map.GetAttackTargets(unit).IsEmpty) await Tell(unit, "攻撃できません");
        var targets = Targets(unit);
        var at = await battle.Ask(() => unit.Player.Commander.Attack(unit, targets));
        if (at.IsOnBoard && targets[at]) _combat = (CombatType.NORMAL, Map.GetCharacter(at)!);
    }

    /// <summary>Why the side isn't asked about its unit.</summary>
    private Task Tell(BattleCharacter unit, string reason) => battle.Show(new Notice(unit.Player, $"{unit.Card.name}は{reason}"));

    private BoardGrid Targets(BattleCharacter unit) => unit.IsDead || unit.AttackRestriction > 0 ? BoardGrid.Empty : Map.GetAttackTargets(unit);

    /// <summary>Who alone survives a surprise takes the cell; if both live, the mover goes back to where it came from.</summary>
    private async Task AfterSurprise(BattleCharacter mover, BattleCharacter other, CellPosition cell)
    {
        if (!mover.IsGone && !other.IsGone) await battle.Show(new MoveBusyo(mover, mover.Pos));
        else if (!mover.IsGone || !other.IsGone)
        {
            var survivor = mover.IsGone ? other : mover;
            Map.MoveCharacter(survivor.Pos, cell);
            battle.UpdateVision();
            await battle.Show(new ResetPosition(survivor));
            await Map.MoveCommit();
        }
    }
}
