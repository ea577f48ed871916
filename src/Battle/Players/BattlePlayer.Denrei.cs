using Kiban;
using Model;

namespace Battle;

/// <summary>How a side sends messengers into a combat.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>The side marks messengers that its fighting unit can pay. Without a choice it only shows why.</summary>
    internal async Task ChooseDenrei()
    {
        Hand.Clear();
        var info = Battle.Combat.GetCardInfo(this);
        var canUse = CanUseDenrei && !info[CombatFlag.BanDenrei];
        var hasDenrei = Hand.Cards.Exists(card => card.Card.type == Config.CardType.DENREI);
        if (!canUse) await Battle.Show(new Notice(this, "伝令カードを使用できません", BanDenrei.By ?? info.By(CombatFlag.BanDenrei)));
        else if (!hasDenrei) await Battle.Show(new Notice(this, "伝令カードがありません"));
        // Another person isn't to learn from the time it takes that there are no messengers.
        if (canUse && (hasDenrei || Battle.Link.IsOnline && Hand.Count > 0)) await Battle.Ask(() => Commander.UseDenrei(this));
        else await Battle.Link.Deck(DeckSync.USE_DENREI, this);
    }

    /// <summary>Marks a messenger for the combat now running. Gives the reason when the rules forbid it.</summary>
    public string? SetDenreiReserve(HandCard card)
    {
        if (card.Card.type != Config.CardType.DENREI) return "伝令カードではありません";
        if (card.IsReserve || !Hand.Cards.Contains(card)) return "";
        var info = Battle.Combat.GetCardInfo(this);
        if (info.FreeAction < info.DenreiCost(card.Card)) return "行動力が不足しています";
        card.SetReserve();
        return null;
    }

    /// <summary>Takes the marked messengers out of the hand, the last card first.</summary>
    internal List<MgCard> GetReserveDenrei()
    {
        var cards = new List<MgCard>();
        for (var i = Hand.Count - 1; i >= 0; i--)
            if (Hand.Cards[i].IsUseReserve) cards.Add(Hand.Use(Hand.Cards[i]));
        Hand.Clear();
        return cards;
    }
}
