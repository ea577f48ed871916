using static Battle.BattlePhase;

namespace Battle;

/// <summary>Leads a battle from the placing of the leaders to its end. Read it from top to bottom.</summary>
public sealed class BattleFlow(Battle battle)
{
    private readonly Opening _opening = new(battle);
    private readonly Strategy _strategy = new(battle);
    private readonly Tactics _tactics = new(battle);
    private readonly TimeAdvance _time = new(battle);

    public async Task<Outcome> Play()
    {
        using var open = battle.Link.Open();
        try
        {
            await Open();
            while (!battle.Outcome.IsFinished) await Turn();
        }
        catch (OperationCanceledException) when (battle.Outcome.IsFinished)
        {
            // Someone has left in the middle of something.
        }
        await End();
        return battle.Outcome;
    }

    private async Task Open()
    {
        await Phase(INIT_SET_TAISYO, _opening.SetTaisyo);
        await Phase(INIT_SET_BUSYO, _opening.SetBusyo);
        await Phase(INIT_DRAW_CARD, _opening.DrawCards);
        await Phase(INIT_FIGHT_START, () => battle.Show(new FightStart()));
    }

    private async Task Turn()
    {
        await Phase(TURN_START, _strategy.TurnStart);
        await Phase(TURN_START_BUSYO_SKILL, () => Skills(battle.Effects.TurnStart));
        await Phase(TURN_START_TERRAIN_EFFECT, _strategy.TerrainEffect);
        await Phase(DRAW, _strategy.Draw);
        await Phase(DISCARD, _strategy.Discard);
        await Phase(USE_HAND, _strategy.UseHand);
        await Phase(EXECUTE_HAND, _strategy.ExecuteHand);
        await Phase(EXECUTE_HAND_RANKUP, _strategy.RankUp);
        await Phase(JINKEI, _strategy.UseJinkei);
        await Phase(EXECUTE_HAND_BUSYO_SKILL, () => Skills(battle.Effects.BusyoExecute));
        await Phase(AFTER_EXECUTE_BUSYO_SKILL, () => Skills(battle.Effects.AfterExecuteBusyoSkill));
        await Phase(EXECUTE_HAND_STRATAGEM, _strategy.ExecuteKeiryaku);

        await Phase(BEFORE_TACTICS, battle.Effects.BeforeTacticsSkill);
        await Phase(ACTION_ORDER, _tactics.Order);
        if (battle.BusyoOrder.MoveOrder.Count > 0)
        {
            while (_tactics.NextUnit() is { } unit)
            {
                await Phase(TACTICS, () => _tactics.Act(unit));
                await Phase(COMBAT, () => _tactics.Fight(unit));
            }
            await Phase(TURN_END_BUSYO_SKILL, () => Skills(battle.Effects.TurnEnd));
        }
        await Phase(ADVANCE_TIME, _time.Advance);
    }

    /// <summary>Once the battle is decided, the phases still to come fall away.</summary>
    private async Task Phase(BattlePhase phase, Func<Task> run)
    {
        if (battle.Outcome.IsFinished) return;
        battle.CurrentPhase = phase;
        // The pages about combats wait until two have met.
        if (phase != COMBAT) await battle.Tutorial.Update();
        await battle.Show(new PhaseStart(phase));
        await run();
    }

    private async Task Skills(Func<Task> pass)
    {
        await pass();
        await battle.EffectResult();
    }

    private async Task End()
    {
        battle.Link.Decided();
        battle.CurrentPhase = battle.Outcome.Phase;
        await battle.ShowEnd(new Result(battle.Outcome.Phase, battle.Outcome.Text, Banner()));
        battle.CurrentPhase = END;
        await battle.ShowEnd(new PhaseStart(END));
        battle.CurrentPhase = WAIT;
    }

    /// <summary>The words under which the battle ends.</summary>
    private string Banner() => battle.Outcome.Phase switch
    {
        RESULT_PLAYER_WIN => battle.Enemy.Taisyo is { IsDead: true } ? "勝利_大将撃破" : "勝利_敵軍崩壊",
        RESULT_ENEMY_WIN => battle.Player.Taisyo is { IsDead: true } ? "敗北_大将敗走" : "敗北_士気崩壊",
        RESULT_DRAW => battle.Sides.All(side => side.Taisyo is { IsDead: true }) ? "引分" : "引分_士気崩壊",
        _ => "",
    };
}
