using Kiban;
using Model;

namespace Battle;

/// <summary>What a unit in a combat can pay for messengers.</summary>
public interface IDenreiBudget
{
    bool EnoughDenreiCost(MgCard card);
    void ReserveDenrei(MgCard card);
    void CancelDenrei(MgCard card);
}

/// <summary>How a side sends messengers into a combat.</summary>
public sealed partial class BattlePlayer
{
    private IDenreiBudget? _denreiBudget;

    /// <summary>
    /// The side marks messengers that its fighting unit can pay. Both sides choose at the same time;
    /// a side without a choice only shows why. The marked cards are then taken with <see cref="GetReserveDenrei"/>.
    /// </summary>
    public async Task ChooseDenrei(IDenreiBudget budget)
    {
        _denreiBudget = budget;
        Hand.Clear();
        var hasDenrei = Hand.Cards.Exists(card => card.Card.type == Config.CardType.DENREI);
        if (!CanUseDenrei) await Battle.Show(new Notice(this, "伝令カードを使用できません"));
        else if (!hasDenrei) await Battle.Show(new Notice(this, "伝令カードがありません"));
        // Another person isn't to learn from the time it takes that there are no messengers.
        if (CanUseDenrei && (hasDenrei || Battle.Link.IsOnline && Hand.Count > 0)) await Battle.Ask(() => Commander.UseDenrei(this));
        else await Battle.Link.Deck(DeckSync.USE_DENREI, this);
    }

    /// <summary>Marks a messenger and sets its cost aside. Gives the reason when the rules forbid it.</summary>
    public string? SetDenreiReserve(HandCard card)
    {
        if (card.Card.type != Config.CardType.DENREI) return "伝令カードではありません";
        if (card.IsReserve || !Hand.Cards.Contains(card) || _denreiBudget == null) return "";
        if (!_denreiBudget.EnoughDenreiCost(card.Card)) return "行動力が不足しています";
        card.SetReserve();
        _denreiBudget.ReserveDenrei(card.Card);
        return null;
    }

    public void CancelDenreiReserve(HandCard card)
    {
        if (!card.IsUseReserve || _denreiBudget == null) return;
        card.CancelReserve();
        _denreiBudget.CancelDenrei(card.Card);
    }

    /// <summary>Takes the marked messengers out of the hand, the last card first.</summary>
    public List<MgCard> GetReserveDenrei()
    {
        var cards = new List<MgCard>();
        for (var i = Hand.Count - 1; i >= 0; i--)
            if (Hand.Cards[i].IsUseReserve) cards.Add(Hand.Use(Hand.Cards[i]));
        return cards;
    }
}
