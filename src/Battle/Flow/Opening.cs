namespace Battle;

/// <summary>How both sides take the field. Each chooses unseen by the other.</summary>
internal sealed class Opening(Battle battle)
{
    public async Task SetTaisyo()
    {
        foreach (var side in battle.Sides)
        {
            side.Taisyo = new(battle, side, side.TaisyoCard, true) { IsInitialBusyo = true };
            battle.BattleMap.Enlist(side.Taisyo);
        }
        // The local person sees the own leader at once, the other one when both have chosen.
        var chosen = await battle.AskBoth(async side =>
        {
            var place = await side.Commander.PlaceTaisyo(side, side.HomeRows);
            if (side.IsLocal) await Place(side, place);
            return place;
        });
        foreach (var side in battle.Sides)
            if (!side.IsLocal) await Place(side, chosen[side.Index]);
    }

    public async Task SetBusyo()
    {
        var chosen = await battle.AskBoth(side => side.Commander.PlaceBusyo(side));
        foreach (var side in battle.Sides)
        {
            foreach (var (card, pos) in chosen[side.Index]) side.CreateBusyo(card, pos).IsInitialBusyo = true;
            await side.ShowMorale();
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

    private Task Place(BattlePlayer side, InitTaisyoData place)
    {
        side.JinkeiType = place.JinkeiType;
        battle.BattleMap.SetCharacter(side.Taisyo!, place.Pos.IsOnBoard && side.HomeRows[place.Pos] ? place.Pos : side.HomeRows.First);
        battle.UpdateVision();
        return battle.Show(new SetAnim(side.Taisyo!));
    }
}
