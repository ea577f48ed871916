namespace Battle;

/// <summary>Drawing, throwing away, and morale, which is the number of cards left to draw.</summary>
public sealed partial class BattlePlayer
{
    private int _shownMorale;

    /// <summary>Draws as many cards as there are, at most so many.</summary>
    public async Task DrawCard(int num)
    {
        var cards = Deck.GetTop(num);
        if (cards.Count == 0) return;
        Hand.Add(cards);
        await Battle.Show(new PlayerDraw(this, cards));
        await ShowMorale();
    }

    /// <summary>The draw of a turn fills the hand up to five; a full hand still gets one card.</summary>
    internal async Task TurnDraw()
    {
        await Battle.Link.Deck(DeckSync.DRAW, this);
        if (BanTurnStartDrawTurn > 0) return;
        var most = BattleAdjust.HandLimit + Buffs.Sum(SideBuff.Draw);
        await DrawCard(Hand.Count >= BattleAdjust.HandLimit ? 1 : Math.Min(BattleAdjust.HandLimit - Hand.Count, most));
    }

    /// <summary>The owner throws cards away until five are left. Both clients call it for the same side at the same point.</summary>
    public async Task Discard()
    {
        await Battle.Ask(() => Commander.Discard(this));
        DiscardSurplus();
    }

    /// <summary>Who doesn't choose leaves it to chance.</summary>
    internal void DiscardSurplus()
    {
        while (Hand.Count > BattleAdjust.HandLimit) Hand.Discard(Battle.LocalRandom.Pick(Hand.Cards));
    }

    /// <summary>Throws these cards of the hand away, the last first.</summary>
    public async Task DiscardHand(IReadOnlyCollection<HandCard> cards)
    {
        if (cards.Count == 0) return;
        List<HandCard> thrown = [.. Hand.Cards.Where(cards.Contains)];
        for (var i = thrown.Count - 1; i >= 0; i--) Hand.Discard(thrown[i]);
        await Battle.Show(new DiscardEffect(this, thrown));
    }

    /// <summary>Cards of the draw pile go to the discard pile.</summary>
    public async Task DecreaseMorale(int num)
    {
        var cards = Deck.GetTop(Math.Abs(num));
        if (cards.Count == 0) return;
        Deck.Discard.AddRange(cards);
        await ShowMorale();
    }

    /// <summary>Cards of the discard pile come back by chance.</summary>
    public async Task RecoverMorale(int num)
    {
        var count = Math.Abs(num);
        while (count > 0 && Deck.ReviveDiscard()) count--;
        if (count > 0 && count == Math.Abs(num)) await Battle.Show(new Notice(this, "捨て札がないため士気は回復しません"));
        await ShowMorale();
    }

    /// <summary>Tells what has become of the morale since it was last told. A card that only passes through the draw pile changes nothing.</summary>
    internal Task ShowMorale()
    {
        var change = Morale - _shownMorale;
        _shownMorale = Morale;
        return change == 0 ? Task.CompletedTask : Battle.Show(new MoraleEffect(this, change));
    }
}
