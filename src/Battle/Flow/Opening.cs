namespace Battle;

/// <summary>How both sides take the field. Each chooses unseen by the other.</summary>
internal sealed class Opening(Battle battle)
{
    public async Task SetTaisyo()
    {
        await battle.Tutorial.Update();
        foreach (var side in battle.Sides) side.Taisyo = new(battle, side, side.TaisyoCard, true) { IsInitialBusyo = true };
        var chosen = await battle.AskBoth(side => side.Commander.PlaceTaisyo(side, side.HomeRows));
        foreach (var side in battle.Sides)
        {
            var (pos, jinkei) = chosen[side.Index];
            side.JinkeiType = jinkei;
            battle.BattleMap.SetCharacter(side.Taisyo!, pos.IsOnBoard && side.HomeRows[pos] ? pos : side.HomeRows.First);
        }
        battle.UpdateVision();
        foreach (var side in battle.Sides) await battle.Show(new SetAnim(side.Taisyo!));
    }

    public async Task SetBusyo()
    {
        var chosen = await battle.AskBoth(side => side.Commander.PlaceBusyo(side));
        foreach (var side in battle.Sides)
        {
            foreach (var (card, pos) in chosen[side.Index]) side.CreateBusyo(card, pos).IsInitialBusyo = true;
            await battle.Show(new MoraleEffect(side, -chosen[side.Index].Count));
        }
        battle.UpdateVision();
        await battle.Together([.. battle.Sides.SelectMany(side => side.BusyoList)], unit => battle.Show(new SetAnim(unit)));
        await battle.Link.Board();
    }

    public async Task DrawCards()
    {
        await battle.BusyoOrder.Create();
        await battle.Together(battle.Sides, async side =>
        {
            await battle.Link.Deck(DeckSync.DRAW, side);
            await side.DrawCard(BattleAdjust.HandLimit);
        });
    }
}
