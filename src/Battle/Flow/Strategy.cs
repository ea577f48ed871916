using Kiban;

namespace Battle;

/// <summary>The first half of a turn: cards are drawn, chosen unseen by the other side, and carried out.</summary>
internal sealed class Strategy(Battle battle)
{
    private readonly KeiryakuSteps _keiryaku = new(battle);

    public async Task TurnStart()
    {
        if (battle.CurrentTurn > 1) await battle.BusyoOrder.Create();
        foreach (var unit in battle.GetAllCharacter()) unit.IsMoved = false;
    }

    public async Task TerrainEffect()
    {
        await battle.Together(battle.GetAllCharacter(), async unit =>
        {
            var recover = battle.BattleMap.GetTerrainEffect(unit.Pos).Recover;
            if (recover == 0) return;
            var change = unit.AddLife(recover);
            await battle.Show(change < 0 ? new BusyoDamageAnim(unit, change) : new BusyoHealAnim(unit, change));
        });
        await battle.EffectResult();
    }

    /// <summary>In the first turn both sides still have their opening hands.</summary>
    public Task Draw() => battle.CurrentTurn == 1 ? Task.CompletedTask : battle.Together(battle.Sides, side => side.TurnDraw());

    public Task Discard() => Task.WhenAll(battle.Sides.Select(side => side.Discard()));

    public async Task UseHand()
    {
        battle.KeiryakuQueue.Clear();
        await battle.AskBoth(side => side.Commander.UseHand(side));
    }

    public async Task ExecuteHand()
    {
        battle.Reservations.Decide();
        await battle.Link.Board();
        foreach (var side in battle.Sides) TakeFromHand(side);
        List<ReservedBusyo> busyo = [.. battle.Reservations.Busyo[0], .. battle.Reservations.Busyo[1]];
        var units = busyo.ConvertAll(one => one.Player.CreateBusyo(one.Card, one.Pos));
        battle.UpdateVision();
        await battle.Together(units, unit => battle.Show(new SetAnim(unit)));
        foreach (var (_, card, side) in battle.Reservations.Beaten) await battle.Show(new Notice(side, $"配置先に敵がいたため、{card.name}は捨て札になりました"));
        if (battle.Outcome.Check()) return;
        if (battle.Link.Decides) battle.KeiryakuQueue.Sort();
        await battle.Link.KeiryakuOrder(battle.KeiryakuQueue);
        await battle.Link.Board();
    }

    public async Task RankUp()
    {
        foreach (var (pos, card, side) in battle.Reservations.RankUps)
        {
            if (battle.BattleMap.GetCharacter(pos) is not { } unit) continue;
            if (unit.IsVisible) await battle.Show(new UseCard(card, side, UseCardEffect.LEVEL_UP));
            await battle.Show(new RankUpBusyo(unit));
            await unit.RankUp(card);
        }
        if (!battle.Outcome.Check()) await battle.BattleMap.MoveCommit();
    }

    /// <summary>A formation works once in a battle.</summary>
    public async Task UseJinkei()
    {
        foreach (var side in battle.Sides)
        {
            if (side.UseJinkei && !side.UsedJinkei)
            {
                side.UsedJinkei = true;
                await battle.Show(new UseJinkei(side, side.JinkeiType));
                await Jinkei.Use(side);
            }
            side.UseJinkei = false;
        }
        await battle.EffectResult();
    }

    public Task ExecuteKeiryaku() => _keiryaku.Run();

    private void TakeFromHand(BattlePlayer side)
    {
        foreach (var card in side.Hand.Cards)
            if (card.IsUseReserve && card.Card.type == Config.CardType.KEIRYAKU) battle.KeiryakuQueue.Add(side, card.Card, card.KeiryakuTarget);
        side.Hand.UseReserveCard();
        side.Hand.Clear();
    }
}
