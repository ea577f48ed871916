namespace Battle;

/// <summary>
/// The turn's stratagems, one after another. Each may be countered, and the counter countered in turn;
/// the last counter has the first say on what still stands.
/// </summary>
internal sealed class KeiryakuSteps(Battle battle)
{
    public async Task Run()
    {
        while (battle.KeiryakuQueue.HasQueue && !battle.Outcome.IsFinished)
        {
            var keiryaku = battle.KeiryakuQueue.Next();
            battle.HankeiStack.Clear();
            await battle.Show(new KeiryakuOffered(keiryaku));
            await Offers(keiryaku);
            await Resolve(keiryaku);
        }
    }

    /// <summary>The sides answer in turn, until one has no answer.</summary>
    private async Task Offers(ReserveCard keiryaku)
    {
        for (var side = keiryaku.Player.Foe; !keiryaku.Canceled; side = side.Foe)
        {
            await side.ChooseHankei();
            if (side.Hand.Cards.Find(card => card.IsUseReserve) is not { } card) return;
            var hankei = new ReserveCard(side, card.Card);
            battle.HankeiStack.Add(hankei);
            side.Hand.Discard(card);
            await battle.Show(new HankeiAnim(hankei));
            if (CardEffectRegistry.Create<CardEffectHankei>(card.Card) is { IsLastWord: true }) return;
        }
    }

    private async Task Resolve(ReserveCard keiryaku)
    {
        var stack = battle.HankeiStack;
        int[] latestFirst = [.. Enumerable.Range(0, stack.Count).Reverse()];
        await battle.Together(latestFirst, battle.Effects.PrepareHankei);
        await battle.Show(new HankeiResult(keiryaku, [.. stack]));
        for (var i = 0; i < stack.Count; i++)
            if (!stack[i].Canceled) await battle.Effects.ExecuteHankei(i);
        if (!keiryaku.Canceled) await battle.Effects.ExecuteKeiryaku(keiryaku);
        await battle.EffectResult();
        if (keiryaku.ToDiscard) keiryaku.Player.Deck.Discard.Add(keiryaku.Card);
    }
}
