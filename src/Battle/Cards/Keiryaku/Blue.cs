namespace Battle;

/// <summary>No counter may answer it.</summary>
sealed class SU05 : CardEffectHankei { public override Task HankeiPrepare() => Cancel(Countered); }

sealed class SU10 : CardEffectHankei
{
    public override Task HankeiPrepare() => Cancel(Countered);

    /// <summary>Back into its owner's draw pile.</summary>
    public override async Task Execution()
    {
        var owner = Countered.Player;
        if (TakeKeiryaku())
        {
            owner.Deck.Cards.Add(Countered.Card);
            owner.Deck.Shuffle();
            await Battle.Show(new MoraleEffect(owner, 1));
        }
        await Battle.Link.Deck(DeckSync.SU10, owner);
    }
}
