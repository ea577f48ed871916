using Model;

namespace Battle;

/// <summary>How a side answers a stratagem.</summary>
public sealed partial class BattlePlayer
{
    private MgCard? _hankeiBannedBy;

    /// <summary>Marks the one counter-stratagem of this offer. False when the rules forbid it.</summary>
    public bool SetHankei(HandCard card)
    {
        if (!card.Card.IsHankei() || !Hand.Cards.Contains(card) || Hand.Cards.Exists(other => other.IsReserve)) return false;
        card.SetReserve();
        return true;
    }

    /// <summary>The side can't counter for so many turns, this one included.</summary>
    internal void BanHankei(int turns, MgCard by) => (BanHankeiTurn, _hankeiBannedBy) = (Math.Max(BanHankeiTurn, turns), by);

    /// <summary>
    /// Against another person the side is asked for a counter as long as it holds any card,
    /// so that the time it takes doesn't tell whether there is a counter among them.
    /// </summary>
    public bool IsAskedForHankei => Hand.Cards.Exists(card => card.Card.IsHankei()) || Battle.Link.IsOnline && Hand.Count > 0;

    /// <summary>Offers the side a counter.</summary>
    internal async Task ChooseHankei()
    {
        Hand.Clear();
        if (BanHankeiTurn > 0) await Battle.Show(new Notice(this, "反計できません", _hankeiBannedBy));
        else if (IsAskedForHankei)
        {
            await Battle.Ask(() => Commander.UseHankei(this));
            return;
        }
        await Battle.Link.Deck(DeckSync.USE_HANKEI, this);
    }
}
